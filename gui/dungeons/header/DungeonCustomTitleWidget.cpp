/*
 * Shows a button for each room of a dungeon, where a room stands for a difficulty. The title
 * widget matches buttons to rooms by index, sets the state of each and reports a click with that
 * index. A click on a locked button travels from the button's lock handler through onLockedClick
 * to Blink. Init has to come before SetDifficultySelected when the rooms change, because only Init
 * adds, hides and labels buttons.
 */
#include "gui/dungeons/header/DungeonCustomTitleWidget.h"

#include "core/commands/badges/NotificationHelper.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/dungeons/DungeonRoom.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/dungeons/ShowDifficulty.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace dungeons_gui {

void DungeonDifficultyButtonWidget::Created() {
  button->AddLockHandlerStrategy(this);
  _notification->SetManualRefreshSource(*button);
}

void DungeonDifficultyButtonWidget::Init(Difficulty difficulty) {
  ShowDifficulty(_title, _icon, difficulty, true);
}

void DungeonDifficultyButtonWidget::SetState(ButtonState state) {
  const bool isLocked = state == ButtonState::Locked, isSelected = state == ButtonState::Selected;
  _buttonBack->SetSprite(isLocked ? _lockedSkin : isSelected ? _selectedSkin : _notSelectedSkin);
  _lockIcon->SetActive(isLocked);
  // The lock is set in both directions, so a button that is reused for an open room becomes usable
  // again.
  button->SetLock(ButtonLockReasons::dungeon_room_lock, isLocked);
  Select(isSelected);
}

void DungeonDifficultyButtonWidget::Select(bool isSelected) {
  SetShown(_title, isSelected);
  // The spacers are 49.5 wide around a visible name and 24 if only the icon is left.
  for (const Ref<LayoutElement>& spacer : _spacers)
    spacer->SetPreferredWidth(isSelected ? SelectedSpacerWidth : SpacerWidth);
}

void DungeonDifficultyButtonWidget::SetNotificationPattern(std::string pattern) {
  _notification->SetPattern(std::move(pattern));
}

void DungeonDifficultyButtonWidget::OnButtonClicked(bool isLocked, ButtonLockReasons) {
  // Clicks on an open button are handled by the click listener that ListenTo adds.
  if (!isLocked) return;
  onLockedClick.Raise();
  AnimationHelper::ShakeToLock(_lockIcon);
}

void DungeonCustomTitleWidget::Created() {
  for (size_t i = 0; i < _buttons.size(); ++i) ListenTo(i);
}

void DungeonCustomTitleWidget::ListenTo(size_t i) {
  // The index is captured by value. It is also the room's index, because Init fills the buttons in
  // the order of the rooms.
  _buttons[i]->button->AddClickListener(this, [this, i] { onClickChooseDifficulty.Raise(i); });
  _buttons[i]->onLockedClick.Add(this, &DungeonCustomTitleWidget::Blink);
}

void DungeonCustomTitleWidget::Init(std::string difficultyTitle, const Rooms& dungeonRooms,
                                    const DungeonRoom& selectedRoom) {
  _difficultyTitle->SetText(std::move(difficultyTitle));
  const size_t known = _buttons.size();
  MakeAsMany(_buttons, dungeonRooms.size());
  // Only new buttons are connected, since a second listener would report each click twice. If 3
  // buttons grow to 5, these are the ones at 3 and 4.
  for (size_t i = known; i < _buttons.size(); ++i) ListenTo(i);
  for (size_t i = 0; i < _buttons.size(); ++i) {
    // Buttons left over from a dungeon with more rooms are hidden and kept for later.
    SetShown(_buttons[i], i < dungeonRooms.size());
    if (i >= dungeonRooms.size()) continue;
    const DungeonRoom& room = *dungeonRooms[i];
    _buttons[i]->Init(room.template_().client.difficulty);
    _buttons[i]->SetNotificationPattern(
        NotificationHelper::GetNameForSpecificDungeonRoom(room.dungeon(), room.group(), room.ident()));
  }
  SetDifficultySelected(dungeonRooms, selectedRoom);
}

void DungeonCustomTitleWidget::SetDifficultySelected(const Rooms& dungeonRooms,
                                                     const DungeonRoom& selectedRoom) {
  using enum DungeonDifficultyButtonWidget::ButtonState;
  // The two counts can differ, as spare buttons have no room.
  for (size_t i = 0; i < std::min(_buttons.size(), dungeonRooms.size()); ++i) {
    const DungeonRoom& room = *dungeonRooms[i];
    // Closed is tested first, so a closed room looks locked even if it is the selected one.
    _buttons[i]->SetState(room.status() == LockStatus::closed    ? Locked
                          : room.ident() == selectedRoom.ident() ? Selected
                                                                 : NotSelected);
  }
}

// The text changes its colour an even number of times, so that the original colour is back at the end.
void DungeonCustomTitleWidget::Blink() {
  // A blink that is still running jumps to its end, where the text has its original colour again.
  // Otherwise the next blink would start from a mixed colour and leave the text with it.
  _blink.Complete();
  // Six loops of 0.2 seconds make three changes there and back, 1.2 seconds in all.
  if (_lockBlinkText)
    _blink = TweenColor(_lockBlinkText, Rgb(0xFF6332), 0.2f)
                 .From(_lockBlinkText->color())
                 .SetLoops(6, LoopType::yoyo);
}

}  // namespace dungeons_gui
