#pragma once

#include <string_view>

namespace localisation {

// Lends the game's font the letters that it lacks for Chinese, Japanese or Korean.
class IFontCallbackManager {
 public:
  virtual ~IFontCallbackManager() = default;
  virtual void CheckFontCallback(std::string_view locale) = 0;
};

}  // namespace localisation
