#pragma once

#include "game/dungeons/list/DungeonListItemData.h"
#include "game/dungeons/team/RunForecast.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/UIMode.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace dungeons_gui {

class DungeonCustomTitleWidget;
class DungeonHeaderWidget;
class DungeonReagentRewardWidget;

// The window in which a run is prepared: the difficulty, the header, the room's map, the expected rewards,
// and the button to start.
class DungeonPreviewWindow final : public GUIDialog {
 public:
  Event<> OnInfoClick, OnDungeonStart, OnAutoSelectTeam;
  Event<const DungeonRoom&> OnRoomChange;  // the player has chosen this room

  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::Block3dInput; }
  WarningMode warningMode() const override { return WarningMode::bottom_middle; }
  BubbleTag visibleBubbles() const override { return BubbleTag::DungeonTeamAdd | BubbleTag::DungeonTeamInfo; }

  // Raises OnRoomChange for the selected room. `getSlotCountFunc` returns how many boosters the player has.
  void Init(const DungeonListItemData& data, std::function<int()> getSlotCountFunc);
  // Shows the dungeon's level, and which rooms are open and selected.
  void ShowLevel(const DungeonListItemData& data);
  void ChangeSelectRoom(size_t index);

  void SetReward(int32_t min, int32_t max, BuffValueVisualState state);
  void SetDuration(double duration, BuffValueVisualState state);
  void UpdateBoostTitle(bool boostActive);
  void SetLocks(bool isRoomOpen, bool hasTeam, bool canAutoSelect);

  AUTHORED(DungeonHeaderWidget, header);
  AUTHORED(RectTransform, dungeonMapContainer);

 private:
  void OnCreated() override;
  void RefreshSafeZone(int indentSize) override;

  AUTHORED(DungeonCustomTitleWidget, _dungeonCustomTitle);
  AUTHORED(ButtonProxy, _infoButton);
  AUTHORED(ButtonProxy, _goDungeonButton);
  AUTHORED(ButtonProxy, _autoselectTeamButton);
  AUTHORED(DungeonReagentRewardWidget, _rewardWidget);
  AUTHORED(Text, _duration);
  AUTHORED(GUIAnimationSetter, _timeAnimation);
  AUTHORED(SceneObject, _durationBuffIcon);
  AUTHORED(SceneObject, _durationDebuffIcon);
  AUTHORED(Text, _boostTitle);
  SETTING(Color, _normalParametrColor);
  SETTING(Color, _buffedParametrColor);
  SETTING(Color, _deBuffedParametrColor, 1, 0, 0, 1);
  AUTHORED(RectTransform, _showAnimationRootRect);  // slides in from below
  SETTING(float, _maxOffset, 0);
  SETTING(float, _showAnimationDuration, 1);

  DungeonListItemData::Rooms _dungeonRooms;
  std::string _reagent;
  double _prevDuration = 0;
  BuffValueVisualState _prevBuffed = BuffValueVisualState::buffed;
};

}  // namespace dungeons_gui
