#pragma once

#include "game/dungeons/DungeonBonusViewModel.h"
#include "gui/core/GUIDialog.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/DungeonLevel.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace dungeons_gui {

struct DungeonLevelUpViewModel;

// One level of a dungeon, and the reward for reaching it.
class DungeonMilestoneView final : public BaseScrollElement {
 public:
  void Init(const DungeonLevelUpViewModel& data, int32_t curRoomLvl, int32_t nextOpenMilestone);

 private:
  void SetTexts(const DungeonLevelUpViewModel& data);

  AUTHORED(Image, _icon);
  AUTHORED(Image, _subIcon);
  AUTHORED(Image, _cornerIcon);
  AUTHORED(Text, _title);
  AUTHORED(Text, _desc);
  AUTHORED(Text, _needLvlTitle);
  AUTHORED(Text, _needLvlCount);
  AUTHORED(CanvasGroup, _check);
  AUTHORED(CanvasGroup, _reqLvl);
  AUTHORED(SceneObject, _openBack);
  AUTHORED(SceneObject, _nextBack);
  AUTHORED(SceneObject, _closedBack);
};

// A dungeon's name, and its progress towards the next level.
class DungeonMilestoneTitleWidget final : public UIElement {
 public:
  void Init(const Dungeon& dungeon);
  void InitCustom(const std::string& dungeonIdent, const DungeonLevel& level);

 private:
  AUTHORED(Text, _dungeonName);
  AUTHORED(Text, _level);
  AUTHORED(Text, _nextLevel);
  AUTHORED(Text, _maxLevel);
  AUTHORED(CustomProgressBar, _progress);
};

// The icon of one kind of bonus that a dungeon has. A tap lists its places with this bonus.
class DungeonMilestoneSummaryItemWidget final : public UIElement {
 public:
  void Init(DungeonBonusViewModel model);

 private:
  void Created() override;

  AUTHORED(Image, _icon);
  AUTHORED(Image, _subIcon);
  AUTHORED(Text, _bonusValue);
  AUTHORED(ButtonProxy, _button);
  DungeonBonusViewModel _model;
};

// The icons of all kinds of bonuses that a dungeon has. Hidden if there are none.
class DungeonMilestoneSummaryWidget final : public UIElement {
 public:
  void Init(const std::vector<DungeonBonusViewModel>& bonuses);

 private:
  AUTHORED(SceneObject, _contentRoot);
};

// The levels of a dungeon, with their rewards.
class DungeonMilestoneWindow final : public GUIDialog {
 public:
  AUTHORED(DungeonMilestoneTitleWidget, dungeonTitleWidget);
  AUTHORED(DungeonMilestoneSummaryWidget, summaryWidget);
  AUTHORED(ScrollRectCarouselView, carouselView);
};

}  // namespace dungeons_gui
