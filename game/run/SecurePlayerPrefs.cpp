#include "run/SecurePlayerPrefs.h"

#include "engine.h"

#include <algorithm>
#include <charconv>
#include <memory>

#include <openssl/evp.h>

namespace {

constexpr int blockLength = 8, iterations = 1000;
using Bytes = std::basic_string<unsigned char>;

std::optional<Bytes> fromBase64(const std::string& text) {
    Bytes bytes(text.size() / 4 * 3 + 1, 0);
    const auto* from = reinterpret_cast<const unsigned char*>(text.data());
    const int length = text.size() % 4 ? -1 : EVP_DecodeBlock(bytes.data(), from, int(text.size()));
    if (length < 0) return {};
    bytes.resize(std::size_t(length) - std::size_t(std::count(text.begin(), text.end(), '=')));
    return bytes;
}

}   // namespace

// The vector comes first, then what was enciphered. One key three times over makes triple DES the single one.
std::optional<std::string> SecurePlayerPrefs::TryDecrypt(const std::string& cipherText, const std::string& password) {
    const auto bytes = fromBase64(cipherText);
    if (password.empty() || !bytes || bytes->size() <= blockLength) return {};
    unsigned char key[3 * blockLength];
    PKCS5_PBKDF2_HMAC_SHA1(password.data(), int(password.size()), bytes->data(), blockLength, iterations, blockLength,
                           key);
    for (int i = blockLength; i < 3 * blockLength; ++i) key[i] = key[i - blockLength];

    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    Bytes plain(bytes->size(), 0);
    int length = 0, rest = 0;
    if (!EVP_DecryptInit_ex(cipher.get(), EVP_des_ede3_cbc(), nullptr, key, bytes->data()) ||
        !EVP_DecryptUpdate(cipher.get(), plain.data(), &length, bytes->data() + blockLength,
                           int(bytes->size()) - blockLength) ||
        !EVP_DecryptFinal_ex(cipher.get(), plain.data() + length, &rest))
        return {};
    return std::string(plain.begin(), plain.begin() + length + rest);
}

std::string SecurePlayerPrefs::GenerateMD5(const std::string& text) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    EVP_Digest(text.data(), text.size(), digest, &length, EVP_md5(), nullptr);
    std::string digits;
    for (unsigned i = 0; i < length; ++i) {
        char pair[3];
        std::snprintf(pair, sizeof pair, "%02X", digest[i]);
        digits += pair;
    }
    return digits;
}

int SecurePlayerPrefs::GetIntForPlayerPref(const std::string& key, int defaultValue, const std::string& password) {
    const auto text = TryDecrypt(settings().getText(GenerateMD5(key)), password);
    int value = 0;
    if (!text) return defaultValue;
    const auto [end, fault] = std::from_chars(text->data(), text->data() + text->size(), value);
    return fault == std::errc() && end == text->data() + text->size() ? value : defaultValue;
}
