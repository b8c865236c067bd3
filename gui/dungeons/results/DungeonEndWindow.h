#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/dungeons/results/DungeonEndWindowAnimationSettings.h"
namespace data {
struct Reward;
}
namespace dungeons {
struct DungeonEndFlowViewModel;
}
namespace engine {
class ScrollView;
}
namespace gui {
class CentratedGrid;
class ScrollBorderView;
}  // namespace gui

namespace dungeons_gui {

class DungeonResultsLocationWidget;
class DungeonRewardItemWidget;
class DungeonRunResultsCharactersWidget;

// The last of the three blocks in DungeonEndWindow: all rewards of the run.
class DungeonResultRewardPanelWidget final : public UIElement {
 public:
  Event<> onNext;

  void Show(std::span<const Reward> rewards, const DungeonEndWindowAnimationSettings& settings);
  // True if the player can't store all rewards.
  bool lacksRoom() const { return _lacksRoom; }

 private:
  AUTHORED(Text, _header);
  AUTHORED(CentratedGrid, _grid);
  AUTHORED(CanvasGroup, _buttonGroup);

  bool _lacksRoom = false;
};

// The results of a run, in three blocks that appear one below the other. A tap skips the animations of the
// first two blocks.
class DungeonEndWindow final : public GUIDialog {
 public:
  MEMBER_ENUM(State, int32_t, LocationExp = 0, CharactersExp, Rewards, Completed)

  Event<> onInfoClick, onGrabRewards;

  SETTING(DungeonEndWindowAnimationSettings, animationSettings);
  AUTHORED(DungeonResultsLocationWidget, locationWidget);
  AUTHORED(DungeonRunResultsCharactersWidget, charactersWidget);
  AUTHORED(DungeonResultRewardPanelWidget, rewardPanelWidget);

  void Init(const DungeonEndFlowViewModel& viewModel);
  // Call this when the block for `state` has appeared. The window then scrolls to the block.
  void InitState(State state);

 private:
  void OnCreated() override;
  void Skip();
  void CheckScroll();
  void Finished();

  AUTHORED(Text, _title);
  AUTHORED(Text, _difficultyText);
  AUTHORED(Image, _difficultyImage);
  AUTHORED(ButtonProxy, _tapButton);
  AUTHORED(ButtonProxy, _infoButton);
  AUTHORED(CanvasGroup, _infoGroup);
  AUTHORED(ButtonProxy, _grabButton);
  AUTHORED(ButtonProxy, _laterButton);  // shown when the player can't store all rewards
  AUTHORED(ScrollView, _scroll);
  AUTHORED(ScrollBorderView, _scrollBorder);

  State _state = State::LocationExp;
};

}  // namespace dungeons_gui
