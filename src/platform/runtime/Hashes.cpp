/*
 * Turns bytes into printable text with OpenSSL: both digests come from the library as raw bytes
 * and share one conversion to hexadecimal, while base64 is written straight into its string.
 */
#include "platform/runtime/Hashes.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

namespace runtime {

namespace {

std::string hexadecimal(const unsigned char* bytes, unsigned count) {
    constexpr char DIGITS[] = "0123456789abcdef";
    std::string text;
    for (unsigned i = 0; i < count; ++i) {
        // The high half of a byte comes first, so 0x3f gives "3f".
        text += DIGITS[bytes[i] >> 4];
        text += DIGITS[bytes[i] & 15];
    }
    return text;
}

const unsigned char* raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

}

std::string md5(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr);
    // The buffer fits the longest digest; size tells the part in use, 16 bytes here.
    return hexadecimal(digest, size);
}

std::string hmacSha256(std::string_view key, std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), raw(bytes), bytes.size(), digest, &size);
    return hexadecimal(digest, size);
}

std::string base64(std::string_view bytes) {
    // Each group of three bytes, even a started one, takes four characters: 4 bytes give 6 / 3 * 4
    // = 8.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    // The library ends its text with a zero, where the string has one anyway.
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), raw(bytes),
                    static_cast<int>(bytes.size()));
    return text;
}

}
