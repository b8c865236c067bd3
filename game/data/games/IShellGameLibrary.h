#pragma once

#include <string_view>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/library/ISingleDict.h"

namespace data {

// What a round of the shell game costs.
struct ShellGameTemplate {
  std::vector<PriceContainer> play_price, play_price_hard;
  FIELDS(play_price, play_price_hard)
};

class IShellGameLibrary : public ISingleDict<ShellGameTemplate> {
 public:
  static constexpr std::string_view dictName = "shell_game";
};

}  // namespace data
