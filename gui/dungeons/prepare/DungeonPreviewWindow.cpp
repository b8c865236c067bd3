/*
 * Shows the values of a run that is being prepared and passes the player's clicks on as events.
 * Init connects the window to a dungeon's data and at once raises OnRoomChange for the default
 * room, so the owner must have added its listeners by then. The owner answers through the setters,
 * which keep the last duration and buff state to decide when to animate.
 */
#include "gui/dungeons/prepare/DungeonPreviewWindow.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/dungeons/header/DungeonCustomTitleWidget.h"
#include "gui/dungeons/header/DungeonHeaderWidget.h"
#include "gui/dungeons/prepare/DungeonRewardWidgets.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace dungeons_gui {

using enum BuffValueVisualState;

void DungeonPreviewWindow::OnCreated() {
  _infoButton->AddClickListener(this, OnInfoClick);
  _goDungeonButton->AddClickListener(this, OnDungeonStart);
  _autoselectTeamButton->AddClickListener(this, OnAutoSelectTeam);
  _dungeonCustomTitle->onClickChooseDifficulty.Add(this, &DungeonPreviewWindow::ChangeSelectRoom);
}

void DungeonPreviewWindow::RefreshSafeZone(int indentSize) {
  GUIDialog::RefreshSafeZone(indentSize);
  header->RefreshSafeZone(indentSize);
}

void DungeonPreviewWindow::Init(const DungeonListItemData& data, std::function<int()> getSlotCountFunc) {
  _dungeonRooms = data.rooms();
  _reagent = data.group();
  _dungeonCustomTitle->Init(Localized("gui/window/preview_run/difficulty"), _dungeonRooms,
                            *data.defaultRoomData());
  // Must come before ChangeSelectRoom, whose listeners go on to fill the same header.
  header->InitSelectableBuff(std::move(getSlotCountFunc));
  _goDungeonButton->SetStatMeta(data.dungeonIdent());
  // If the default room isn't in the list, the index equals the list's size, and ChangeSelectRoom
  // ignores it.
  ChangeSelectRoom(size_t(std::ranges::find(_dungeonRooms, data.defaultRoomData()) - _dungeonRooms.begin()));

  // The authored position is the end of the slide; the start is _maxOffset lower.
  const float y = _showAnimationRootRect->anchoredPosition().y;
  TweenAnchored(_showAnimationRootRect, Axis::y, y, _showAnimationDuration)
      .From(y - _maxOffset)
      .SetEase(Ease::outExpo);
}

void DungeonPreviewWindow::ShowLevel(const DungeonListItemData& data) {
  header->InitTitleAndDescriptionOnly(data.group(), data.dungeonIdent(), data.dungeon()->level());
  _dungeonCustomTitle->SetDifficultySelected(_dungeonRooms, *data.defaultRoomData());
}

void DungeonPreviewWindow::ChangeSelectRoom(size_t index) {
  if (index < _dungeonRooms.size()) OnRoomChange.Raise(*_dungeonRooms[index]);
}

void DungeonPreviewWindow::SetReward(int32_t min, int32_t max, BuffValueVisualState state) {
  _rewardWidget->Init(_reagent, min, max, state,
                      state == buffed     ? _buffedParametrColor
                      : state == debuffed ? _deBuffedParametrColor
                                          : _normalParametrColor);
}

void DungeonPreviewWindow::SetDuration(double duration, BuffValueVisualState state) {
  // A count that is still running would overwrite the text set below.
  _timeAnimation->Cancel();
  _duration->SetText(TimeUtils::ToTimeString(duration, false));
  _duration->SetColor(_normalParametrColor);
  _durationBuffIcon->SetActive(state == buffed);
  _durationDebuffIcon->SetActive(state == debuffed);
  // Only a change of state is animated: going from 3600 to 5400 seconds in the same state just
  // replaces the text. _prevBuffed starts as buffed, so a first call with another state counts
  // from 0.
  if (state != _prevBuffed) ScrollDuration(*_timeAnimation, _prevDuration, duration);
  _prevDuration = duration;
  _prevBuffed = state;
}

void DungeonPreviewWindow::UpdateBoostTitle(bool boostActive) {
  _boostTitle->SetText(Localized(boostActive ? "gui/window/preview_run/button/boost_active"
                                             : "gui/window/preview_run/button/boost"));
}

void DungeonPreviewWindow::SetLocks(bool isRoomOpen, bool hasTeam, bool canAutoSelect) {
  // Each reason is set or cleared by itself, so opening the room doesn't hide that the team is
  // empty.
  _goDungeonButton->SetLock(ButtonLockReasons::dungeon_room_lock, !isRoomOpen);
  _goDungeonButton->SetLock(ButtonLockReasons::dungeon_empty_squad, !hasTeam);
  _autoselectTeamButton->SetLock(ButtonLockReasons::dungeon_unavailable_heroes, !canAutoSelect);
}

}  // namespace dungeons_gui
