/*
 * Packs and unpacks bytes in up to three layers, and makes MD5 digests as hex text. encode puts
 * the chosen layers on from zlib over AES to Base64, and decode takes them off in the opposite
 * order, each step working on the result of the one before. A step that fails gives none, which
 * ends the chain. Unpacking also gives up once the workers are ending.
 */
#include "plugins/core/Codec.h"

#include "plugins/core/CryptoUtil.h"
#include "plugins/core/Workers.h"

#include <algorithm>
#include <array>
#include <cstdint>

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <zlib.h>

namespace {

constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// Built by the compiler: the value of a Base64 letter at its character code, and -1 for everything
// else, '=' and white space included. 'A' gives 0, '/' gives 63.
constexpr std::array<std::int8_t, 256> digits = [] {
    std::array<std::int8_t, 256> values{};
    values.fill(-1);
    for (std::size_t i = 0; i < letters.size(); ++i) values[static_cast<unsigned char>(letters[i])] = std::int8_t(i);
    return values;
}();

constexpr bool isSpace(char letter) { return letter == ' ' || (letter >= '\t' && letter <= '\r'); }

}   // namespace

std::string toBase64(std::string_view bytes) {
    // Three bytes become four letters, with a started group filled up: 4 bytes give (4 + 2) / 3 *
    // 4 = 8 letters. The resize below cuts off the ending again.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');   // one more for the ending that OpenSSL writes
    text.resize(std::size_t(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                            reinterpret_cast<const unsigned char*>(bytes.data()), int(bytes.size()))));
    return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    char* to = bytes.data();
    std::uint32_t group = 0;
    int count = 0, padding = 0;
    const auto digitAt = [&](std::size_t place) { return digits[static_cast<unsigned char>(text[place])]; };
    for (std::size_t i = 0; i < text.size(); ++i) {
        // Takes four letters at a time while a group starts cleanly. The strict comparison leaves
        // at least one letter over, so text[i] below stays inside the text and the last group,
        // which may have padding, goes the slow way.
        for (; count == 0 && padding == 0 && i + 4 < text.size(); i += 4) {   // nearly all of a long text
            const int a = digitAt(i), b = digitAt(i + 1), c = digitAt(i + 2), d = digitAt(i + 3);
            // One -1 among the four makes the whole negative; the slow way then sorts out whether
            // it is white space, padding or an error.
            if ((a | b | c | d) < 0) break;
            *to++ = char(a << 2 | b >> 4), *to++ = char(b << 4 | c >> 2), *to++ = char(c << 6 | d);
        }
        const char letter = text[i];
        if (isSpace(letter)) continue;
        const int digit = letter == '=' ? 0 : digitAt(i);
        padding += letter == '=';
        // After a '=' only another may follow, and never as first or second of a group, because a
        // single byte already needs two digits.
        if (digit < 0 || (padding > 0 && letter != '=') || (letter == '=' && count < 2)) return {};
        group = group << 6 | std::uint32_t(digit);
        if (++count < 4) continue;
        // Each '=' saves a byte at the low end. "TQ==" has padding 2, so only shift 16 runs and
        // gives "M"; with one '=' shifts 16 and 8 give two bytes.
        for (int shift = 16; shift >= 8 * padding; shift -= 8) *to++ = char(group >> shift);
        group = 0, count = 0;
    }
    // A group that isn't full is refused, so "TQ" without its padding gives none.
    if (count > 0 || padding > 2) return {};
    bytes.resize(std::size_t(to - bytes.data()));
    return bytes;
}

std::string compress(std::string_view bytes) {
    // The most that packing can need. compress2 then sets size to what it really wrote.
    uLongf size = compressBound(bytes.size());
    std::string data(size, '\0');
    compress2(reinterpret_cast<Bytef*>(data.data()), &size, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size(),
              Z_BEST_COMPRESSION);
    data.resize(size);
    return data;
}

std::optional<std::string> decompress(std::string_view data, std::size_t limit) {
    z_stream stream{};
    if (data.size() > UINT32_MAX || inflateInit(&stream) != Z_OK) return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data.data()));
    stream.avail_in = uInt(data.size());
    std::string bytes;
    std::array<char, 64 << 10> part;
    int state = Z_OK;
    // The limit is looked at after each part, so bytes may pass it by at most 64 KiB before the
    // loop stops. Data that break off too early end it as well, since inflate then reports an
    // error for want of progress.
    while (state == Z_OK && bytes.size() <= limit && !workers::areEnding()) {
        stream.next_out = reinterpret_cast<Bytef*>(part.data());
        stream.avail_out = uInt(part.size());
        state = inflate(&stream, Z_NO_FLUSH);
        bytes.append(part.data(), part.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    // Only a stream read to its proper end counts; exactly limit bytes are still allowed.
    if (state != Z_STREAM_END || bytes.size() > limit) return {};
    return bytes;
}

// Two digits a byte, the high half first: 10 becomes "0a". The 16 bytes of an MD5 thus give 32.
static std::string hex(const unsigned char* bytes, unsigned length) {
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        text += "0123456789abcdef"[bytes[i] >> 4];
        text += "0123456789abcdef"[bytes[i] & 15];
    }
    return text;
}

std::string md5(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest, &length, EVP_md5(), nullptr);
    return hex(digest, length);
}

std::string hmacMd5(std::string_view key, std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    HMAC(EVP_md5(), key.data(), int(key.size()), data, bytes.size(), digest, &length);
    return hex(digest, length);
}

std::optional<std::string> encode(std::string_view text, Coded how) {
    std::optional<std::string> data(text);
    // Packing has to come before AES, whose output hardly shrinks any more.
    if (how.zlib) data = compress(*data);
    if (how.aes) data = CryptoUtil::EncryptBytes(*data);
    if (how.base64 && data) data = toBase64(*data);
    return data;
}

// A large file takes some hundred milliseconds; the end of the game doesn't wait for them.
std::optional<std::string> decode(std::string_view data, Coded how) {
    auto text = how.base64 ? fromBase64(data) : std::string(data);
    if (how.aes && text && !workers::areEnding()) text = CryptoUtil::DecryptBytes(*text);
    if (how.zlib && text && !workers::areEnding()) text = decompress(*text);
    // Needed because the steps above are skipped at the end of the game: without it a text still
    // enciphered or packed would pass for a finished one.
    if (workers::areEnding()) return {};
    return text;
}
