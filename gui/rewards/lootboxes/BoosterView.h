#pragma once

#include "engine/motion/Routines.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ClipPlayer;
}

namespace rewards_gui {

// The 3D model of a loot box. It drops in, bursts open, calls a listener for the rewards, and disappears.
class BoosterView final : public Component {
 public:
  void Show();
  // Plays the closing animation and then destroys the box. After OpenWithMegaReward, or if the box is
  // inactive, there is no animation.
  void Hide();
  void Open(Delegate<> onOpen);
  void OpenWithMegaReward(Delegate<> onGrandOpen);
  void SetIdle();

  AUTHORED(Transform, rewardSpawnPoint);

 private:
  void Created() override;
  void Disabled() override;
  void OnTrigger(const std::string& name);
  void Play(std::string_view clip, Delegate<> afterwards = {});
  Routine WhenStopped(Delegate<> action);

  Ref<ClipPlayer> _animation;
  RunningRoutine _waiting;
  Delegate<> _onOpen, _onGrandOpen;
  bool _exploded = false;
};

}  // namespace rewards_gui
