#pragma once

#include <memory>
#include <span>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Ref.h"

namespace towndefence {

// Draws the hordes that the camera sees, and the corpses. The corpses are removed when this object is
// destroyed.
class TavrekDrawSystem {
 public:
  explicit TavrekDrawSystem(Ref<HordeCorpsesSystem> corpseSystem) : _corpseSystem(std::move(corpseSystem)) {}
  TavrekDrawSystem(const TavrekDrawSystem&) = delete;
  ~TavrekDrawSystem();

  void Draw(std::span<const std::shared_ptr<TownDefenceHorde>> hordes, float deltaTime) const;

 private:
  Ref<HordeCorpsesSystem> _corpseSystem;
};

}  // namespace towndefence
