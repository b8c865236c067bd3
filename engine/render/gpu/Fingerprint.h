#pragma once

#include <compare>
#include <cstdint>
#include <cstring>
#include <span>
#include <type_traits>

namespace engine {

// A hash of everything that was added to it, to compare whether two things look the same.
class Fingerprint {
 public:
  template <class T>
  void Add(const T& value) {
    static_assert(std::is_trivially_copyable_v<T>);
    AddBytes(&value, sizeof(T));
  }
  template <class T>
  void AddAll(std::span<T> list) {
    static_assert(std::is_trivially_copyable_v<T>);
    Add(list.size());
    AddBytes(list.data(), list.size_bytes());
  }
  auto operator<=>(const Fingerprint&) const = default;

 private:
  void AddBytes(const void* bytes, size_t size) {
    // Two separate hashes are faster than one, because the CPU can compute them at the same time.
    auto* at = static_cast<const char*>(bytes);
    for (; size >= 16; size -= 16, at += 16) {
      Mix(_first, at, 8);
      Mix(_second, at + 8, 8);
    }
    if (size > 8) {
      Mix(_first, at, 8);
      at += 8;
      size -= 8;
    }
    if (size > 0) Mix(_second, at, size);
  }
  static void Mix(uint64_t& number, const char* bytes, size_t size) {
    uint64_t part = 0;
    std::memcpy(&part, bytes, size);
    number = (number ^ part) * 0x9E3779B97F4A7C15;
    number ^= number >> 32;
  }

  uint64_t _first = 1, _second = 2;
};

}  // namespace engine
