#include "engine/device/Digests.h"

#include <openssl/evp.h>

#include "libs/base/Random.h"
#include "libs/base/Text.h"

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

std::string ToBase64(std::string_view bytes) {
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // with room for the closing zero
  auto* from = reinterpret_cast<const unsigned char*>(bytes.data());
  text.resize(size_t(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), from, int(bytes.size()))));
  return text;
}

std::string ToBase64Url(std::string_view bytes) {
  std::string text = ReplaceAll(ReplaceAll(ToBase64(bytes), "+", "-"), "/", "_");
  return text.substr(0, text.find('='));
}

std::optional<std::string> FromBase64(std::string_view text) {
  std::string plain = ReplaceAll(ReplaceAll(text, "-", "+"), "_", "/");
  while (plain.size() % 4) plain += '=';
  // OpenSSL skips blanks at both ends, takes "=" anywhere, and counts what it stands for as bytes.
  size_t end = std::min(plain.find('='), plain.size());
  if (plain.find_first_of(" \t\r\n") != std::string::npos || plain.size() - end > 2 ||
      plain.find_first_not_of('=', end) != std::string::npos)
    return std::nullopt;
  std::string bytes(plain.size() / 4 * 3, '\0');
  auto* from = reinterpret_cast<const unsigned char*>(plain.data());
  if (EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), from, int(plain.size())) < 0) return std::nullopt;
  bytes.resize(bytes.size() - (plain.size() - end));
  return bytes;
}

std::string NewGuid() {
  std::string bytes(16, '\0');
  for (size_t i = 0; i < bytes.size(); ++i) bytes[i] = char(Chance().Bits());
  bytes[6] = char((bytes[6] & 0x0f) | 0x40);  // version 4: by chance
  bytes[8] = char((bytes[8] & 0x3f) | 0x80);
  std::string text = ToHex(bytes);
  for (size_t place : {20, 16, 12, 8}) text.insert(place, "-");
  return text;
}

}  // namespace engine
