#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Stands in for the phone's protection of credentials: texts are sealed with a key that never leaves this
// device. Here the key lies in a file of its own, for its owner's eyes alone. Main thread only.
struct KeyStore {
  // A secret of 32 hexadecimal digits that nobody can foresee, whatever the seed of Chance().
  static std::string NewSecret();
  // The sealed text as Base64: a different one each time, even for the same text. What the disk refuses
  // raises an IoError.
  static std::string Protect(std::string_view text);
  // Returns none when it was sealed with another key, or changed since.
  static std::optional<std::string> Unprotect(std::string_view sealed);
};

}  // namespace engine
