#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/LayoutElement.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/controls/ILockHandleStrategy.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// The button for a difficulty. Only the selected one shows its name.
class DungeonDifficultyButtonWidget final : public UIElement, public ILockHandleStrategy {
 public:
  static constexpr float SpacerWidth = 24, SelectedSpacerWidth = 49.5f;
  MEMBER_ENUM(ButtonState, int32_t, Selected = 0, NotSelected, Locked)

  Event<> onLockedClick;
  AUTHORED(ButtonProxy, button);

  void Init(Difficulty difficulty);
  void SetState(ButtonState state);
  void SetNotificationPattern(std::string pattern);

 private:
  void Created() override;
  void Select(bool isSelected);
  void OnButtonClicked(bool isLocked, ButtonLockReasons) override;
  void OnChangeLockState(bool, ButtonLockReasons) override {}

  AUTHORED(Image, _buttonBack);
  AUTHORED(Text, _title);
  AUTHORED(Image, _icon);
  AUTHORED(SceneObject, _lockIcon);
  AUTHORED_LIST(LayoutElement, _spacers, 2);
  AUTHORED(NotificationView, _notification);
  SETTING(Ref<Sprite>, _selectedSkin);
  SETTING(Ref<Sprite>, _notSelectedSkin);
  SETTING(Ref<Sprite>, _lockedSkin);
};

// Lets the player choose the difficulty of a dungeon run: a room and a button for each. A tap on a locked
// button makes the dungeon's level blink.
class DungeonCustomTitleWidget final : public UIElement {
 public:
  using Rooms = std::vector<std::shared_ptr<DungeonRoom>>;

  Event<size_t> onClickChooseDifficulty;  // raised with the room's index

  void Init(std::string difficultyTitle, const Rooms& dungeonRooms, const DungeonRoom& selectedRoom);
  void SetDifficultySelected(const Rooms& dungeonRooms, const DungeonRoom& selectedRoom);

 private:
  void Created() override;
  void ListenTo(size_t button);
  void Blink();

  AUTHORED(Text, _difficultyTitle);
  AUTHORED_LIST(DungeonDifficultyButtonWidget, _buttons, 3);
  OPTIONAL(Text, _lockBlinkText);

  Tween _blink;
};

}  // namespace dungeons_gui
