#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Stands in for the phone's protection of credentials: texts are encrypted with a key that never leaves this
// device. Here the key is in a file that only its owner can read. Main thread only.
struct KeyStore {
  // A secure random secret of 32 hexadecimal digits. The seed of Chance() doesn't influence it.
  static std::string NewSecret();
  // The encrypted text as Base64, which is different each time, even for the same text. Disk errors raise an
  // IoError.
  static std::string Protect(std::string_view text);
  // Returns none when the text was encrypted with another key, or has been changed.
  static std::optional<std::string> Unprotect(std::string_view sealed);
};

}  // namespace engine
