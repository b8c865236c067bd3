#include "gui/rewards/windows/RewardWindow.h"

#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace rewards_gui {

void RewardWindow::CommitBy(const Ref<ButtonProxy>& button) {
  if (button) button->AddClickListener(this, onCommit);
}

Ref<PoolObject> RewardWindow::SpawnHalo(std::string_view effect, const Ref<SceneObject>& parent) {
  Ref<PoolObject> halo = SpawnEffect(effect, parent);
  onClosing.Add(this, [halo] { ReleaseEffect(halo); });
  return halo;
}

void RewardWindow::PlayInTurn(std::vector<Ref<GUIAnimationSetter>> animations) {
  Delegate<> playNext;
  for (size_t i = animations.size(); i-- > 0;) {
    animations[i]->SetAllElements();
    animations[i]->UnUseNotActiveElements();
    // One with nothing to play is over at once, and is passed by.
    auto isOver = std::make_shared<bool>(false), isDue = std::make_shared<bool>(false);
    animations[i]->Init(
        [=] {
          *isOver = true;
          if (*isDue) playNext();
        },
        {}, false);
    playNext = [=, animation = animations[i]] {
      *isDue = true;
      if (*isOver) return playNext();
      if (animation) animation->LitePlay();
    };
  }
  playNext();
}

}  // namespace rewards_gui
