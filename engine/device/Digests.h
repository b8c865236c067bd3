#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Return the digest in lower-case hexadecimal. Don't use MD5 for security.
std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);
// The digest as 20 raw bytes, for the WebSocket handshake.
std::string Sha1Bytes(std::string_view bytes);

// A random id like "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string NewGuid();

// A hash that is the same in every run and on every device. To hash a text in parts, pass the result for one
// part as the `hash` of the next.
constexpr uint32_t StableHash(std::string_view text, uint32_t hash = 2166136261) {
  for (char letter : text) hash = (hash ^ uint8_t(letter)) * 16777619;
  return hash;
}

}  // namespace engine
