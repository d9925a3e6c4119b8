#pragma once

#include <optional>
#include <string>

// Numbers as an earlier edition of the game kept them: enciphered, under hashed keys. They are only read, once.
struct SecurePlayerPrefs {
    static int GetIntForPlayerPref(const std::string& key, int defaultValue, const std::string& password);
    static std::string GenerateMD5(const std::string& text);   // 32 capital digits
    static std::optional<std::string> TryDecrypt(const std::string& cipherText, const std::string& password);
};
