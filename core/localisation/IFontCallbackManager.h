#pragma once

#include <string_view>

namespace localisation {

// For Chinese, Japanese and Korean, adds a second font with the characters that the game's font lacks.
class IFontCallbackManager {
 public:
  virtual ~IFontCallbackManager() = default;
  virtual void CheckFontCallback(std::string_view locale) = 0;
};

}  // namespace localisation
