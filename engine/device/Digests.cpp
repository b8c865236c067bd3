/*
 * Computes digests with OpenSSL and makes random ids, with one helper that turns raw bytes into
 * hexadecimal text.
 */
#include "engine/device/Digests.h"

#include <openssl/evp.h>

#include "libs/base/Random.h"

namespace engine {
namespace {

std::string Digest(const EVP_MD* kind, std::string_view bytes) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  EVP_Digest(bytes.data(), bytes.size(), digest, &size, kind, nullptr);
  return std::string(reinterpret_cast<char*>(digest), size);
}

std::string ToHex(std::string_view bytes) {
  std::string text;
  // The bytes must be unsigned, because a negative char would give a negative index. 0xa7 becomes
  // "a7".
  for (unsigned char byte : bytes) {
    text += "0123456789abcdef"[byte >> 4];
    text += "0123456789abcdef"[byte & 15];
  }
  return text;
}

}  // namespace

std::string Md5(std::string_view bytes) { return ToHex(Digest(EVP_md5(), bytes)); }
std::string Sha1Bytes(std::string_view bytes) { return Digest(EVP_sha1(), bytes); }
std::string Sha256(std::string_view bytes) { return ToHex(Digest(EVP_sha256(), bytes)); }

std::string NewGuid() {
  std::string bytes(16, '\0');
  for (size_t i = 0; i < bytes.size(); ++i) bytes[i] = char(Chance().Bits());
  bytes[6] = char((bytes[6] & 0x0f) | 0x40);  // version 4: a random GUID
  // Sets the top two bits to 10, the usual GUID variant, so the fourth group begins with 8, 9, a
  // or b.
  bytes[8] = char((bytes[8] & 0x3f) | 0x80);
  std::string text = ToHex(bytes);
  // Goes from back to front, so that an inserted dash doesn't shift the places still to come.
  for (size_t place : {20, 16, 12, 8}) text.insert(place, "-");
  return text;
}

}  // namespace engine
