#pragma once

#include <string_view>

namespace localisation {

// Adds a second font with the characters that the game's font lacks in Chinese, Japanese or Korean.
class IFontCallbackManager {
 public:
  virtual ~IFontCallbackManager() = default;
  virtual void CheckFontCallback(std::string_view locale) = 0;
};

}  // namespace localisation
