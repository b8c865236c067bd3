/*
 * Declares a floor mark that is visible only while it has a target, and the system that holds two
 * of them. The system's Create must run before the first Update, which uses both marks unchecked.
 */
#pragma once

#include <optional>
#include <string_view>

#include "engine/Math.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/wagon/simulation/WagonSystem.h"
#include "libs/base/Ref.h"

namespace engine {
class ParticleSystem;
}

namespace wagon {

class WagonPlayer;
struct WagonGameState;

// A mark on the kitchen's floor.
class WagonSceneIndicator final : public Component {
 public:
  const std::optional<Vector3>& target() const { return _target; }
  void SetTarget(const std::optional<Vector3>& nextTarget);
  // An empty target is what hides a mark, so target() also tells whether it is shown.
  void Hide() { SetTarget({}); }

 private:
  // May be missing; SetTarget then only moves the mark and switches it on.
  OPTIONAL(ParticleSystem, _particleSystem);
  std::optional<Vector3> _target;
};

// Marks where the player is going, and where he will go next.
class SceneIndicatorsSystem final : public WagonSystem {
 public:
  static constexpr std::string_view FirstIndicatorRoot = "WagonGame/SceneIndicators/MainPathPoint",
                                    SecondIndicatorRoot = "WagonGame/SceneIndicators/SecondaryPathPoint";

  void Create(const WagonGameSetup& setup) override;
  void Update(WagonGameState& gameState) override { UpdateDestinations(*gameState.player); }
  // Lets go of the marks without destroying their objects itself. No Update may follow until
  // Create has filled both references again.
  void Clear(WagonGameState&) override { _firstTarget = _secondTarget = {}; }

 private:
  void UpdateDestinations(const WagonPlayer& player);

  Ref<WagonSceneIndicator> _firstTarget, _secondTarget;
};

}  // namespace wagon
