#pragma once

#include "core/statics.h"

#include <optional>
#include <string>

// Numbers and texts of saved games that are enciphered, under hashed keys. They are read once; from then on they are
// plain.
struct SecurePlayerPrefs {
    STATIC(bool, UseSecurePlayerPref) = false;   // on: all is written and read enciphered

    static void SetInt(const std::string& key, int value, const std::string& password);
    static int GetInt(const std::string& key, int defaultValue, const std::string& password);
    static void SetString(const std::string& key, const std::string& value, const std::string& password);
    static std::string GetString(const std::string& key, const std::string& defaultValue, const std::string& password);
    static bool HasKey(const std::string& key);

    static int GetIntForPlayerPref(const std::string& key, int defaultValue, const std::string& password);
    static std::string GenerateMD5(const std::string& text);   // 32 capital digits
};

// A fresh vector and the DES of the text, in Base64.
struct DESEncryption {
    static std::string Encrypt(const std::string& plainText, const std::string& password);
    static std::optional<std::string> TryDecrypt(const std::string& cipherText, const std::string& password);
};
