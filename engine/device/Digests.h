#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Digests as small hexadecimal digits. MD5 names and compares files, it protects nothing.
std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);
// The 20 bytes of the digest as they are; the WebSocket handshake needs them.
std::string Sha1Bytes(std::string_view bytes);

// Random, as "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string NewGuid();

// A hash that is the same for the same text in every run and on every device: for names of states, presets
// and addresses. Given the hash of a text's beginning, it hashes the rest.
constexpr uint32_t StableHash(std::string_view text, uint32_t hash = 2166136261) {
  for (char letter : text) hash = (hash ^ uint8_t(letter)) * 16777619;
  return hash;
}

}  // namespace engine
