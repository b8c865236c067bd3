#pragma once

#include "game/economy/rewards/RewardCommands.h"
#include "gui/controls/previews/PreviewRewardPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/rewards/windows/RewardWindow.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace rewards_gui {

// Shows one reward with a halo: as a 3D model if it has one, otherwise as an icon.
class CommonRewardWindow final : public RewardWindow {
 public:
  void Init(const Reward& reward);

 private:
  void OnCreated() override { CommitBy(_commitButton); }
  void OnDestroyed() override { HideModel(); }
  void InitRewardIconOrReward3dModel();
  void PrepareForIcon();
  void SetTitles(std::string_view titleKey, std::string_view buttonKey);
  void HideModel() { _previewPresenter.Hide(); }

  AUTHORED(Image, _icon);
  AUTHORED(SceneObject, _background);
  AUTHORED(Text, _name);
  AUTHORED(Text, _description);
  AUTHORED(Text, _count);
  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(SceneObject, _previewFrame);
  AUTHORED(RectTransform, _iconRoot);
  AUTHORED(Text, _title);
  AUTHORED(Text, _titleButton);
  SETTING(bool, _is3x4Window, false);
  Ref<PoolObject> _halo;
  PreviewRewardPresenter _previewPresenter;
  Reward _reward;
};

// Shows a reward in a CommonRewardWindow. When the window closes, this presenter sends the
// CommonRewardHandledCommand for the reward.
class CommonRewardPresenter final : public Presenter {
 public:
  explicit CommonRewardPresenter(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  void EnqueueToShow(economy::SharedReward reward, const economy::RewardTaskContext& context,
                     MessagePriority priority);

 private:
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace rewards_gui
