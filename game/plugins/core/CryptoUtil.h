// AES in blocks that hang together (CBC), over texts, bytes and files. Any thread may call; whatever fails gives none.
#pragma once

#include <optional>
#include <string>
#include <string_view>

enum class PaddingMode { PKCS7, Zeros };

struct CryptoUtil {
    using Result = std::optional<std::string>;

    static std::string KEY();   // the deployment's pair, which its servers and data files share
    static std::string IV();

    // Texts: plain on one side, Base64 on the other. With the deployment's pair they are trimmed first.
    static Result EncryptData(std::string_view data);
    static Result EncryptData(std::string_view normalText, std::string_view key, std::string_view iv, PaddingMode mode);
    static Result DecryptData(std::string_view encryptedData);
    static Result DecryptData(std::string_view encryptedData, std::string_view key, std::string_view iv,
                              PaddingMode mode);

    static Result EncryptBytes(std::string_view plainData);
    static Result EncryptBytes(std::string_view plainData, std::string_view key, std::string_view iv, PaddingMode mode);
    static Result DecryptBytes(std::string_view encryptedBytes);
    static Result DecryptBytes(std::string_view encryptedBytes, std::string_view key, std::string_view iv,
                               PaddingMode mode);

    // In place. What can't be enciphered or deciphered stays as it is.
    static bool EncryptFile(const std::string& filePath);
    static bool DecryptFile(const std::string& filePath);
    static Result DecryptDataFromFile(const std::string& filePath, const std::string& logPrefix);
};
