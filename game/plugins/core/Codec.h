// How texts and bytes are packed for files and servers.
#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

std::string toBase64(std::string_view bytes);
std::optional<std::string> fromBase64(std::string_view text);   // white space doesn't matter

inline constexpr std::size_t longestUnpacked = 16 << 20;   // more is no data of ours but an attack on the memory

std::string compress(std::string_view bytes);   // zlib, as small as it gets
std::optional<std::string> decompress(std::string_view data, std::size_t limit = longestUnpacked);

std::string md5(std::string_view bytes);   // 32 small digits
std::string hmacMd5(std::string_view key, std::string_view bytes);

// What was done to a text on its way, in the order zlib, AES, Base64. AES takes the deployment's own key.
struct Coded {
    bool base64 = false, aes = false, zlib = false;
};

std::optional<std::string> encode(std::string_view text, Coded how);
std::optional<std::string> decode(std::string_view data, Coded how);
