/*
 * Enciphers and deciphers with AES-CBC through OpenSSL. The short overloads fill in the
 * deployment's pair and PKCS7 and call the long ones; those for texts add or remove Base64 around
 * those for bytes, and all of them end in transform. The file methods read a whole file, run it
 * through the text methods and write it back only after success. Failure comes back as none, which
 * differs from an empty text.
 */
#include "plugins/core/CryptoUtil.h"

#include "plugins/core/Codec.h"
#include "plugins/core/Deployment.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"

#include <memory>

#include <openssl/evp.h>

namespace {

constexpr std::size_t blockLength = 16;

// Expects a length that transform has checked; whatever is neither 32 nor 24 is taken as 16.
const EVP_CIPHER* cipherFor(std::size_t keyLength) {
    return keyLength == 32 ? EVP_aes_256_cbc() : keyLength == 24 ? EVP_aes_192_cbc() : EVP_aes_128_cbc();
}

const unsigned char* raw(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }

// OpenSSL gets these values as its own flag, 0 to decipher and 1 to encipher, so their order
// matters.
enum Direction { Decrypt, Encrypt };

CryptoUtil::Result failed(Direction direction, const char* why) {
    QxPluginsLogs::Log(direction == Encrypt ? "Error in Encryption {0}" : "Error in Decryption {0}", why);
    return {};
}

CryptoUtil::Result transform(Direction direction, std::string_view data, std::string_view key, std::string_view iv,
                             PaddingMode mode) {
    // OpenSSL gets bare pointers and reads as many bytes as the cipher wants. A shorter key or
    // vector would be read past its end, so the lengths are checked first.
    if (iv.size() != blockLength || (key.size() != 16 && key.size() != 24 && key.size() != 32))
        return failed(direction, "a key or vector of this length fits no cipher");
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // One block of room more, as PKCS7 always adds 1 to 16 bytes: 5 bytes become 16, and 16 become
    // 32.
    std::string result(data.size() + blockLength, '\0');
    auto* to = reinterpret_cast<unsigned char*>(result.data());
    int length = 0, rest = 0;
    EVP_CipherInit_ex(cipher.get(), cipherFor(key.size()), nullptr, raw(key), raw(iv), direction);
    EVP_CIPHER_CTX_set_padding(cipher.get(), mode == PaddingMode::PKCS7);
    // The final call handles the block held back. When deciphering PKCS7 it checks the padding and
    // takes it off, so damage may show only here. Without padding it refuses data that don't fill
    // whole blocks.
    if (!EVP_CipherUpdate(cipher.get(), to, &length, raw(data), int(data.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), to + length, &rest))
        return failed(direction, "the data are damaged, or of another key");
    result.resize(std::size_t(length + rest));
    return result;
}

}   // namespace

// Looked up at each call. A missing entry comes back empty, and transform then refuses its length.
std::string CryptoUtil::KEY() { return deployment("encryptionKey"); }
std::string CryptoUtil::IV() { return deployment("encryptionVector"); }

CryptoUtil::Result CryptoUtil::EncryptData(std::string_view data) {
    // Nothing to encipher is a success with an empty text, while DecryptData below answers empty
    // input with none.
    if (data.empty()) return "";
    return EncryptData(trimmed(data), KEY(), IV(), PaddingMode::PKCS7);
}

CryptoUtil::Result CryptoUtil::EncryptData(std::string_view normalText, std::string_view key, std::string_view iv,
                                           PaddingMode mode) {
    const Result bytes = EncryptBytes(normalText, key, iv, mode);
    return bytes ? Result(toBase64(*bytes)) : Result();
}

CryptoUtil::Result CryptoUtil::DecryptData(std::string_view encryptedData) {
    if (encryptedData.empty()) return {};
    return DecryptData(encryptedData, KEY(), IV(), PaddingMode::PKCS7);
}

CryptoUtil::Result CryptoUtil::DecryptData(std::string_view encryptedData, std::string_view key, std::string_view iv,
                                           PaddingMode mode) {
    const Result bytes = fromBase64(encryptedData);
    if (!bytes) return failed(Decrypt, "no Base64 text");
    Result text = DecryptBytes(*bytes, key, iv, mode);
    if (text && text->starts_with("\xef\xbb\xbf")) text->erase(0, 3);   // with which some editors begin a text
    // The filling can't be told from zero bytes of the text, so every one of them goes, inside the
    // text too. This mode is for texts without any.
    if (text && mode == PaddingMode::Zeros) std::erase(*text, '\0');
    return text;
}

CryptoUtil::Result CryptoUtil::EncryptBytes(std::string_view plainData) {
    return EncryptBytes(plainData, KEY(), IV(), PaddingMode::PKCS7);
}

CryptoUtil::Result CryptoUtil::EncryptBytes(std::string_view plainData, std::string_view key, std::string_view iv,
                                            PaddingMode mode) {
    // PKCS7 is left to OpenSSL; zeros have to be filled in here, as transform then runs without
    // padding.
    if (mode == PaddingMode::PKCS7) return transform(Encrypt, plainData, key, iv, mode);
    std::string padded(plainData);
    // Rounds up to whole blocks: 20 bytes become 32, while 16 stay 16 and get no extra block.
    padded.resize((padded.size() + blockLength - 1) / blockLength * blockLength);
    return transform(Encrypt, padded, key, iv, mode);
}

CryptoUtil::Result CryptoUtil::DecryptBytes(std::string_view encryptedBytes) {
    return DecryptBytes(encryptedBytes, KEY(), IV(), PaddingMode::PKCS7);
}

CryptoUtil::Result CryptoUtil::DecryptBytes(std::string_view encryptedBytes, std::string_view key, std::string_view iv,
                                            PaddingMode mode) {
    // In Zeros mode the filling is still on the result; only DecryptData takes it off.
    return transform(Decrypt, encryptedBytes, key, iv, mode);
}

// Files. Only what went well takes a file's place.

bool CryptoUtil::EncryptFile(const std::string& filePath) {
    const Result text = EncryptData(Util::ReadFile(filePath, "Qx_Util->>ReadFile_String->>"));
    // An empty file gives an empty text, which is not written and counts as false.
    return text && !text->empty() && Util::WriteFile(filePath, *text, false, "Qx_Util->>WriteFile_String->>");
}

bool CryptoUtil::DecryptFile(const std::string& filePath) {
    const Result text = DecryptData(Util::ReadFile(filePath, "Qx_Util->>ReadFile_String->>"));
    return text && Util::WriteFile(filePath, *text, false, "Qx_Util->>WriteFile_String->>");
}

CryptoUtil::Result CryptoUtil::DecryptDataFromFile(const std::string& filePath, const std::string& logPrefix) {
    const std::string data = filePath.empty() ? "" : Util::ReadFile(filePath);
    if (filePath.empty())
        QxPluginsLogs::Log("{0}filePath is empty", logPrefix);
    else if (data.empty())
        QxPluginsLogs::Log("{0}unable to read file from path: {1}", logPrefix, filePath);
    if (data.empty()) return {};
    Result text = DecryptData(data);
    // A text that comes out empty is logged like a failure but still returned as empty, not as
    // none.
    if (!text || text->empty())
        QxPluginsLogs::Log("{0}unable to decrypt data from filePath: {1}, data={2}", logPrefix, filePath, data);
    return text;
}
