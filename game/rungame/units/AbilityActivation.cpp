/*
 * Runs one timed effect on a unit. The first Update starts it, later ones count the time down, and
 * the one that brings it below zero ends it. Each callback is taken out before it is called, so it
 * can run only once.
 */
#include "game/rungame/units/AbilityActivation.h"

#include "game/rungame/Announce.h"
#include "game/rungame/simulation/RunGameState.h"
#include "game/rungame/units/RunGameUnitEntity.h"

namespace rungame {

AbilityActivation::AbilityActivation(RunGameUnitEntity& target, const AbilityTemplate& template_,
                                     float duration, Effect onStart, Effect onEnd)
    : _target(&target),
      _template(template_),
      _duration(duration),
      _timeLeft(duration),
      _onStart(std::move(onStart)),
      _onEnd(std::move(onEnd)) {}

void AbilityActivation::Update(const RunGameState& gameState) {
  // This check comes first, so a dead target gets neither callback.
  if (!_target || _target->dead()) return Clear();
  if (_state == State::Created) return Start(gameState);
  _timeLeft -= gameState.deltaTime;
  if (_timeLeft < 0) Deactivate(gameState);
}

void AbilityActivation::Start(const RunGameState& gameState) {
  _state = State::Started;
  std::exchange(_onStart, {})(*_target);
  if (gameState.isVisible()) SendAbilityActivation();
}

void AbilityActivation::Deactivate(const RunGameState& gameState) {
  _state = State::Deactivated;
  std::exchange(_onEnd, {})(*_target);
  // Announced before Clear, so the target is still set at that moment.
  if (gameState.isVisible()) Announce(RKRunGameDeactivateEffect{.activation = shared_from_this()});
  Clear();
}

void AbilityActivation::ResetTime(float newDuration) {
  // Both values change, so the time left starts again from the full new duration.
  if (_state != State::Deactivated) _timeLeft = _duration = newDuration;
}

void AbilityActivation::Clear() {
  _state = State::Deactivated;
  _onStart = _onEnd = nullptr;
  _target = {};
}

void AbilityActivation::SendAbilityActivation() {
  Announce(RKRunGameActivateEffect{.activation = shared_from_this()});
}

}  // namespace rungame
