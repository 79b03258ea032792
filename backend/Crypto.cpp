/*
 * Wraps OpenSSL for digests, request signatures, random ids, Base64 and passwords. Digests, ids
 * and keys leave as lowercase hexadecimal text. A password hash is the salt's digits followed by
 * those of the scrypt key, so passwordMatches() can cut the salt off the front and compute the
 * rest again. A failing library call throws, but malformed Base64 just gives nothing.
 */
#include "backend/Crypto.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <semaphore>
#include <stdexcept>
#include <thread>

namespace backend {
namespace {

// As text these are 32 digits. With another number, passwordMatches() would cut the hashes stored
// so far in the wrong place.
constexpr int SALT_BYTES = 16;

const unsigned char* bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

std::string hexadecimal(const unsigned char* data, std::size_t size) {
    static constexpr char DIGITS[] = "0123456789abcdef";
    std::string text;
    text.reserve(size * 2);
    // The high half of a byte comes first: 0xA7 gives "a7".
    for (std::size_t i = 0; i < size; ++i) {
        text += DIGITS[data[i] >> 4];
        text += DIGITS[data[i] & 15];
    }
    return text;
}

std::string scrypt(const std::string& password, const std::string& salt) {
    // scrypt needs 128 * BLOCK * COST bytes, here 32 MB. MEMORY is the limit above which OpenSSL
    // refuses, so it has to grow along with COST.
    constexpr std::uint64_t COST = 1 << 15, BLOCK = 8, PARALLEL = 1, MEMORY = 64 << 20;
    // Each takes 32 MB, and more at once than there are processors finish no sooner.
    static std::counting_semaphore places(std::max(1u, std::thread::hardware_concurrency()));
    unsigned char key[32];
    // The result is checked only after release(), so that a failure gives its place back too.
    places.acquire();
    const bool isHashed = EVP_PBE_scrypt(password.data(), password.size(), bytes(salt), salt.size(), COST,
                                         BLOCK, PARALLEL, MEMORY, key, sizeof key);
    places.release();
    if (!isHashed) throw std::runtime_error("a password can't be hashed");
    return hexadecimal(key, sizeof key);
}

}

std::string sha256(std::string_view text) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_Digest(text.data(), text.size(), digest, &size, EVP_sha256(), nullptr))
        throw std::runtime_error("SHA-256 isn't available");
    return hexadecimal(digest, size);
}

std::string signature(std::string_view key, std::string_view message) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), bytes(message), message.size(), digest,
              &size))
        throw std::runtime_error("HMAC-SHA256 isn't available");
    return hexadecimal(digest, size);
}

// The size counts bytes, and the text is twice as long: 12 bytes give 24 digits.
std::string randomId(int size) {
    std::string random(static_cast<std::size_t>(size), '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(random.data()), size) != 1)
        throw std::runtime_error("there are no random numbers");
    return hexadecimal(bytes(random), random.size());
}

std::optional<std::string> fromBase64(std::string_view text) {
    if (text.empty() || text.size() % 4 != 0) return std::nullopt;
    std::string decoded(text.size() / 4 * 3, '\0');
    const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(decoded.data()), bytes(text),
                                     static_cast<int>(text.size()));
    if (size < 0) return std::nullopt;
    // EVP_DecodeBlock() counts padding as decoded zero bytes. "QQ==" gives a size of 3, and taking
    // off 2 leaves the single byte "A".
    const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    decoded.resize(static_cast<std::size_t>(size) - padding);
    return decoded;
}

bool same(std::string_view one, std::string_view other) {
    return one.size() == other.size() && CRYPTO_memcmp(one.data(), other.data(), one.size()) == 0;
}

std::string hashPassword(const std::string& password) {
    const std::string salt = randomId(SALT_BYTES);
    return salt + scrypt(password, salt);
}

bool passwordMatches(const std::string& password, const std::string& hash) {
    // An empty hash matches no password, because the text it is compared with has the 64 digits of
    // the key.
    const std::string salt = hash.substr(0, SALT_BYTES * 2);
    return same(hash, salt + scrypt(password, salt));
}

}
