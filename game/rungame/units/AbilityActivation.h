#pragma once

#include <functional>
#include <memory>

#include "game/data/games/RunGameSettingsTemplate.h"
#include "libs/base/Ref.h"

namespace rungame {

class RunGameUnitEntity;
struct RunGameState;

// The effect of an ability on one unit, which lasts for a while. If the unit dies or the battle ends first,
// the effect ends without calling `onEnd`. Screens may still read this object after that.
class AbilityActivation final : public Tracked, public std::enable_shared_from_this<AbilityActivation> {
 public:
  MEMBER_ENUM(State, int32_t, Created = 0, Started, Deactivated)
  using Effect = std::function<void(RunGameUnitEntity& target)>;
  AbilityActivation(RunGameUnitEntity& target, const AbilityTemplate& template_, float duration,
                    Effect onStart, Effect onEnd);

  const Ref<RunGameUnitEntity>& target() const { return _target; }  // empty when the effect has ended
  const AbilityTemplate& abilityTemplate() const { return _template; }
  AbilityType type() const { return _template.type; }
  State state() const { return _state; }
  float duration() const { return _duration; }
  float timeLeft() const { return _timeLeft; }

  void Update(const RunGameState& gameState);
  void ResetTime(float newDuration);
  void Clear();
  void SendAbilityActivation();

 private:
  void Start(const RunGameState& gameState);
  void Deactivate(const RunGameState& gameState);

  Ref<RunGameUnitEntity> _target;
  const AbilityTemplate& _template;
  State _state = State::Created;
  float _duration, _timeLeft;
  Effect _onStart, _onEnd;
};

}  // namespace rungame
