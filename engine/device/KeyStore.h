#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Encrypts secrets that the game stores on this device, such as login tokens. The key is in a file that only
// the user who runs the game can read. Main thread only.
struct KeyStore {
  // Returns a secret of 32 random hexadecimal digits. Unlike the numbers of Chance(), it can't be predicted.
  static std::string NewSecret();
  // Returns the encrypted text as Base64. The same text gives a different result each time. Disk errors raise
  // an IoError.
  static std::string Protect(std::string_view text);
  // Returns none if `sealed` was encrypted with another key or has been changed.
  static std::optional<std::string> Unprotect(std::string_view sealed);
};

}  // namespace engine
