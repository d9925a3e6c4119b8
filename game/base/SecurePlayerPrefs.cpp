#include "base/SecurePlayerPrefs.h"

#include "core/letters.h"
#include "engine.h"
#include "plugins/core/Codec.h"
#include "plugins/core/Value.h"

#include <memory>

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace {

constexpr int blockLength = 8, iterations = 1000;
using Bytes = std::basic_string<unsigned char>;

// One key three times over makes triple DES the single one.
std::optional<std::string> crypt(const Bytes& vector, std::string_view text, const std::string& password,
                                 bool encrypt) {
    unsigned char key[3 * blockLength];
    PKCS5_PBKDF2_HMAC_SHA1(password.data(), int(password.size()), vector.data(), blockLength, iterations, blockLength,
                           key);
    for (int i = blockLength; i < 3 * blockLength; ++i) key[i] = key[i - blockLength];

    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    Bytes result(text.size() + blockLength, 0);
    int length = 0, rest = 0;
    if (!EVP_CipherInit_ex(cipher.get(), EVP_des_ede3_cbc(), nullptr, key, vector.data(), encrypt) ||
        !EVP_CipherUpdate(cipher.get(), result.data(), &length, reinterpret_cast<const unsigned char*>(text.data()),
                          int(text.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), result.data() + length, &rest))
        return {};
    return std::string(result.begin(), result.begin() + length + rest);
}

std::string stored(const std::string& key) {
    return SecurePlayerPrefs::UseSecurePlayerPref ? SecurePlayerPrefs::GenerateMD5(key) : key;
}

}   // namespace

std::string DESEncryption::Encrypt(const std::string& plainText, const std::string& password) {
    if (password.empty()) throw std::invalid_argument("password");
    Bytes vector(blockLength, 0);
    RAND_bytes(vector.data(), blockLength);
    return toBase64(std::string(vector.begin(), vector.end()) + crypt(vector, plainText, password, true).value());
}

std::optional<std::string> DESEncryption::TryDecrypt(const std::string& cipherText, const std::string& password) {
    const auto bytes = fromBase64(cipherText);
    if (password.empty() || !bytes || bytes->size() <= blockLength) return {};
    const Bytes vector(bytes->begin(), bytes->begin() + blockLength);
    return crypt(vector, std::string_view(*bytes).substr(blockLength), password, false);
}

std::string SecurePlayerPrefs::GenerateMD5(const std::string& text) { return inCapitals(md5(text)); }

void SecurePlayerPrefs::SetInt(const std::string& key, int value, const std::string& password) {
    SetString(key, std::to_string(value), password);
}

int SecurePlayerPrefs::GetInt(const std::string& key, int defaultValue, const std::string& password) {
    return parseNumber<std::int32_t>(GetString(key, "", password)).value_or(defaultValue);
}

void SecurePlayerPrefs::SetString(const std::string& key, const std::string& value, const std::string& password) {
    settings().set(stored(key), UseSecurePlayerPref ? DESEncryption::Encrypt(value, password) : value);
}

std::string SecurePlayerPrefs::GetString(const std::string& key, const std::string& defaultValue,
                                         const std::string& password) {
    if (!HasKey(key)) return defaultValue;
    const std::string text = settings().getText(stored(key));
    return UseSecurePlayerPref ? DESEncryption::TryDecrypt(text, password).value_or("") : text;
}

bool SecurePlayerPrefs::HasKey(const std::string& key) { return settings().has(stored(key)); }

int SecurePlayerPrefs::GetIntForPlayerPref(const std::string& key, int defaultValue, const std::string& password) {
    const auto text = DESEncryption::TryDecrypt(settings().getText(GenerateMD5(key)), password);
    return text ? parseNumber<std::int32_t>(*text).value_or(defaultValue) : defaultValue;
}
