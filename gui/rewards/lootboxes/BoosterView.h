#pragma once

#include "engine/motion/Routines.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ClipPlayer;
}

namespace rewards_gui {

// The model of a loot box: it drops in, bursts open and leaves, and reports when its rewards may fly.
class BoosterView final : public Component {
 public:
  void Show();
  // Destroys the box: at once after a grand opening, else when it has closed in its place.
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
