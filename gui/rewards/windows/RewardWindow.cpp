/*
 * Gives reward windows their commit click, halos that end with the window, and a queue of opening
 * animations.
 */
#include "gui/rewards/windows/RewardWindow.h"

#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace rewards_gui {

void RewardWindow::CommitBy(const Ref<ButtonProxy>& button) {
  if (button) button->AddClickListener(this, onCommit);
}

Ref<PoolObject> RewardWindow::SpawnHalo(std::string_view effect, const Ref<SceneObject>& parent) {
  Ref<PoolObject> halo = SpawnEffect(effect, parent);
  // The callback holds its own reference, so several halos can be spawned and each is released.
  onClosing.Add(this, [halo] { ReleaseEffect(halo); });
  return halo;
}

void RewardWindow::PlayInTurn(const std::vector<Ref<GUIAnimationSetter>>& animations) {
  // Stops an unfinished earlier run, so that two sequences don't drive the same elements.
  _turns.Kill();
  _turns = Sequence(this);
  for (const Ref<GUIAnimationSetter>& animation : animations) {
    animation->SetAllElements();
    animation->UnUseNotActiveElements();
    _turns.Append(animation->AsStep());
  }
}

}  // namespace rewards_gui
