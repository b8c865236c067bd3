#pragma once

#include <string_view>

#include "game/wagon/simulation/WagonSystem.h"

namespace wagon {

struct WagonGameState;

// Puts the player into the kitchen, and sends him to what is tapped.
class WagonPlayerSystem final : public WagonSystem {
 public:
  static constexpr std::string_view RESOURCE_PATH = "WagonGame/Characters/WagonPlayer";

  void Create(const WagonGameSetup& setup) override;
  void Update(WagonGameState& gameState) override;
  void Clear(WagonGameState& gameState) override;
};

}  // namespace wagon
