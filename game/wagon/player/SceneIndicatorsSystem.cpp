/*
 * Keeps two floor marks in step with the player: one where he is walking now, one where he will
 * stand for the piece tapped next. UpdateDestinations polls the player and touches a mark only
 * when its target has to change, because SetTarget restarts the particles and would do so in every
 * update.
 */
#include "game/wagon/player/SceneIndicatorsSystem.h"

#include "engine/motion/Effects.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "game/wagon/player/WagonPlayer.h"
#include "game/wagon/simulation/WagonGameState.h"

namespace wagon {

void WagonSceneIndicator::SetTarget(const std::optional<Vector3>& nextTarget) {
  _target = nextTarget;
  // The mark is moved before it is switched on, so it does not show up at its old place.
  if (_target) transform().SetPosition(*_target);
  object().SetActive(_target.has_value());
  if (!_target || !_particleSystem) return;
  _particleSystem->Clear();
  _particleSystem->Play();
}

void SceneIndicatorsSystem::Create(const WagonGameSetup& setup) {
  _firstTarget = TheTemplates().Copy<WagonSceneIndicator>(FirstIndicatorRoot, setup.gameState.wagonRoot);
  _secondTarget = TheTemplates().Copy<WagonSceneIndicator>(SecondIndicatorRoot, setup.gameState.wagonRoot);
  _firstTarget->Hide();
  _secondTarget->Hide();
}

void SceneIndicatorsSystem::UpdateDestinations(const WagonPlayer& player) {
  const std::optional<Vector3>& goal = player.currentTargetPosition();
  if (_firstTarget->target() != goal) _firstTarget->SetTarget(goal);

  if (!player.unprocessedInput()) {
    if (_secondTarget->target()) _secondTarget->Hide();
  } else if (!_secondTarget->target() && goal) {
    // The point is chosen as seen from the current goal, not from where the player is now, because
    // he will set out from that goal.
    _secondTarget->SetTarget(
        player.unprocessedInput()->points().GetInteractionPointForPlayer(*goal).position);
  }
}

}  // namespace wagon
