#pragma once

#include "engine/motion/Routines.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ClipPlayer;
}

namespace rewards_gui {

// The 3D model of a loot box. It drops in, bursts open and disappears, and reports when the rewards may come
// out.
class BoosterView final : public Component {
 public:
  void Show();
  // Destroys the box. Usually it closes first. After OpenWithMegaReward, or if the box is hidden, it is
  // destroyed at once.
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
