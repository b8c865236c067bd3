#pragma once

#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"
#include "gui/rewards/RewardEffects.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace rewards_gui {

// The base of the windows that celebrate something gained. Their root is the kit's `rewardWindow`.
class RewardWindow : public GUIDialog {
 public:
  Event<> onCommit;

 protected:
  // This button raises onCommit.
  void CommitBy(const Ref<ButtonProxy>& button);
  // The halo shines until the window closes.
  Ref<PoolObject> SpawnHalo(std::string_view effect, const Ref<SceneObject>& parent);
  // Each animation begins when the one before has ended; until then its parts wait in their first state.
  void PlayInTurn(const std::vector<Ref<GUIAnimationSetter>>& animations);

 private:
  Sequence _turns;
};

}  // namespace rewards_gui
