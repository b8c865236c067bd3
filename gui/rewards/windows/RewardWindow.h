#pragma once

#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"
#include "gui/rewards/RewardEffects.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace rewards_gui {

// The base class of the windows that announce a reward. In templates it is `rewardWindow`.
class RewardWindow : public GUIDialog {
 public:
  Event<> onCommit;

 protected:
  // Makes a click on `button` raise `onCommit`.
  void CommitBy(const Ref<ButtonProxy>& button);
  // Adds a halo, which is removed when the window closes.
  Ref<PoolObject> SpawnHalo(std::string_view effect, const Ref<SceneObject>& parent);
  // Plays the animations one after the other. Before its turn, each stays in its start state.
  void PlayInTurn(const std::vector<Ref<GUIAnimationSetter>>& animations);

 private:
  Sequence _turns;
};

}  // namespace rewards_gui
