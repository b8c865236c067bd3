#pragma once

#include <algorithm>
#include <cstdint>
#include <string_view>

#include "libs/base/Namespaces.h"
#include "libs/base/Text.h"

namespace utils {

namespace detail {
template <class Units>
constexpr uint32_t JenkinsHash(const Units& units) {
  uint32_t hash = 0;
  for (auto unit : units) {
    hash += uint16_t(unit);
    hash += hash << 10;
    hash ^= hash >> 6;
  }
  hash += hash << 3;
  hash ^= hash >> 11;
  hash += hash << 15;
  return hash;
}
}  // namespace detail

// Computes the hash of a command's name, which identifies the command in the protocol. Servers compute the
// same hash, over the UTF-16 units of the name.
struct JenkinsOneAtTimeCalculator {
  static constexpr uint32_t GetHashCode(std::string_view text) {
    bool plain = std::all_of(text.begin(), text.end(), [](char c) { return uint8_t(c) < 0x80; });
    return plain ? detail::JenkinsHash(text) : detail::JenkinsHash(ToUtf16(text));
  }
};

}  // namespace utils
