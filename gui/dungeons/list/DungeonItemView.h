#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/controls/Controls.h"
#include "game/dungeons/list/DungeonListItemData.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace dungeons_gui {

class DungeonBottomLineWidget;
class DungeonRewardWidget;

// The card of one place in a dungeon. Init removes all listeners, so add them after Init.
class DungeonItemView final : public BaseScrollElement {
 public:
  static constexpr float NormalAlpha = 1, LockedAlpha = 0.5f;

  Event<> onClick, onToggle;

  void Init(const DungeonListItemData& itemData);
  // Shows the locked card of a dungeon's boss, with the reagents of the other places (`groups`) and a picture
  // of the boss's room. If `boss` is null, the picture is the one for unknown bosses.
  void InitBoss(std::span<const DungeonListItemData> groups, const DungeonListItemData* boss);

  bool IsInit() const { return _isInit; }
  Transform& Button() const;

  void OnDispose() override;
  // Returns the card to its state before Init.
  void Reset();

 private:
  void OnCreated() override;
  void OnClick();

  void SetLook(bool isLocked);
  void ShowMap(const DungeonListItemData& itemData);
  void InitRewardWidget(const DungeonListItemData& itemData);
  void InitBottomLine(const std::string& reagent);
  void InitBadges(const DungeonListItemData& itemData);

  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _normalBackground);
  SETTING(Ref<Sprite>, _disabledBackground);
  AUTHORED(Image, _mapIcon);
  SETTING(std::string, _unknownMap);  // the address of the picture for unknown bosses
  AUTHORED(SceneObject, _reagentIconRoot);
  AUTHORED(Image, _reagentIcon);
  AUTHORED(SceneObject, _reagentIconRootBoss);
  AUTHORED_LIST(Image, _reagentIconsBoss, 3);
  AUTHORED(Text, _title);
  AUTHORED(Text, _rewardTitle);
  AUTHORED(ButtonProxy, _selector);
  AUTHORED(DungeonRewardWidget, _dungeonRewardWidget);
  AUTHORED(DungeonBottomLineWidget, _dungeonBottomLineWidget);
  AUTHORED(SceneObject, _lockIcon);
  AUTHORED(Toggle, _bookmarkToggle);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(NotificationView, _notification);
  AUTHORED(NotificationView, _newDifficultlyNotification);
  SETTING(float, _fadingTime, 0.5f);

  Tween _fading;
  bool _isInit = false, _isLocked = true;
};

}  // namespace dungeons_gui
