/*
 * Lets the player prepare a run: he picks the room, the team and a booster, and the start button
 * passes them to the dungeon manager. Opening the preview resets the shared pending team, connects
 * the window, the picker and the map, and begins to load the room's view. From then on a change of
 * room, team or booster edits the pending team first and calls Refresh afterwards, which
 * recomputes the window from it. A new room also needs ReInitDungeonRun before that Refresh.
 * Events can still arrive when the window is closing, so the handlers check isOpen.
 */
#include "gui/dungeons/prepare/DungeonSettingsPresenter.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/GUISound.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/heroes/DungeonEnums.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/settings/DungeonData.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/audio/SoundGroup.h"
#include "engine/ui/Layout.h"
#include "game/data/CharacterType.h"
#include "game/data/FeatureType.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/dungeons/HazardTemplate.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/dungeons/CheckDifficulty.h"
#include "game/dungeons/DungeonUtils.h"
#include "game/dungeons/list/DungeonsRoomGroupService.h"
#include "game/dungeons/team/IDungeonCharacterSelectionManager.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/heroes/Character.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/consumables/ConsumableEnums.h"
#include "game/inventory/consumables/ConsumptionAction.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/player/IFeatureManager.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/GUITriggers.h"
#include "gui/dungeons/header/DungeonHeaderWidget.h"
#include "gui/dungeons/list/DungeonsListWindow.h"
#include "gui/dungeons/map/DungeonCheckView.h"
#include "gui/dungeons/milestones/DungeonMilestonePresenter.h"
#include "gui/dungeons/picker/DungeonSelectCharacterWindowPresenter.h"
#include "gui/dungeons/picker/SelectCharacterWindowBase.h"
#include "gui/dungeons/prepare/DungeonChooseBoosterPresenter.h"
#include "gui/dungeons/prepare/DungeonPreviewWindow.h"
#include "gui/dungeons/slots/BuyDungeonSlotWindow.h"
#include "gui/heroes/heal/HealPresenters.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

using heroes::CharacterState;

namespace {

void PlayJoined() {
  AudioHelper::PlaySound(AudioHelper::SoundGroup::BaseAdventures, GUISound::adv_add_team_member);
}

}  // namespace

DungeonSettingsPresenter::DungeonSettingsPresenter(
    IPendingRunService& team, IDungeonManager& dungeons, inventory::IConsumableService& consumables,
    IRKCommandDispatcher& dispatcher, player::IFeatureManager& features,
    IDungeonCharacterSelectionManager& selection, DungeonsRoomGroupService& roomGroups,
    ILocalUserSettings& settings, heroes::ICharacterManager& characters)
    : _team(team),
      _dungeons(dungeons),
      _consumables(consumables),
      _dispatcher(dispatcher),
      _features(features),
      _selection(selection),
      _roomGroups(roomGroups),
      _settings(settings),
      _characters(characters),
      _context(consumables.GetConsumptionActionContext(inventory::ConsumptionActionType::UseOnRun)) {}

// ---- opening and closing the window

void DungeonSettingsPresenter::OpenDungeonPreviewLastRoom(DungeonListItemData data) {
  // Falls back to the first room if the bookmarked one can't be selected.
  if (!data.TryChangeRoom(_settings.dungeonRoomBookmark.GetRoom(data.dungeonIdent(), data.group())) &&
      !data.rooms().empty())
    data.TryChangeRoom(data.rooms().front()->ident());
  OpenDungeonPreview(std::move(data));
}

void DungeonSettingsPresenter::ReopenDungeonPreview() {
  // A copy, because ClearDungeon below empties the stored value. Clearing it means that one saved
  // set-up is reopened once.
  const DungeonData setUp = _settings.dungeonData;
  if (!setUp.hasValue()) return;
  _settings.dungeonData.ClearDungeon();
  for (DungeonListItemData& data : _roomGroups.ConstructRoomsGroupList()) {
    if (data.dungeonIdent() != setUp.dungeonId || data.group() != setUp.groupId) continue;
    data.TryChangeRoom(setUp.roomId);
    OpenDungeonPreview(data);
    // The preview may have refused to open, and the booster may have run out since the set-up was
    // saved.
    if (const auto stack = _consumables.GetItem(setUp.consumableId); stack && isOpen())
      SelectConsumableItem(*stack->item);
    return;
  }
}

// A room without a run is refused before anything is closed or cleared, so a preview that is
// already open keeps its team.
void DungeonSettingsPresenter::OpenDungeonPreview(DungeonListItemData data) {
  if (!data.dungeon() || !data.defaultRoomData()->GetCurrentRunData())  // the room's next run isn't known yet
    return CustomLog::LogErrorWithRovlogs("Failed to find run for selected room",
                                          CustomLog::FullLog::attached);
  // Windows that prepare a run share one pending team, so only one may be open.
  guiManager().CloseAtOnce<SelectCharacterWindowBase, DungeonPreviewWindow>();
  // Comes after the old window has closed, because that window's closing handler cancels its
  // booster and clears the same team. The new preview must start after that.
  _team.ClearPendingTeam();
  _dungeonData = std::move(data);

  // These events come from objects that outlive the window, so their handlers must cope with a
  // closed one.
  _characters.onHeroRemoved.AddListener(this, &DungeonSettingsPresenter::OnRemoveHero);
  _dungeons.onDungeonLevelChanged.AddListener(this, &DungeonSettingsPresenter::OnLevelChanged);
  for (const CharacterPtr& character : _characters.GetAllCharacters())
    character->status().OnChangeStatus.Add(this, &DungeonSettingsPresenter::OnStatusChanged);

  _window = LoadWindow<DungeonPreviewWindow>();
  _window->OnInfoClick.Add(
      this, [this] { NewPresenter<DungeonMilestonePresenter>()->ShowDungeonMilestoneInfo(*_dungeonData); });
  _window->OnDungeonStart.Add(this, &DungeonSettingsPresenter::OnDungeonStart);
  _window->OnAutoSelectTeam.Add(this, [this] {
    _needRunAutoSelectAfterChangeRoom = true;
    AutoSelect();
  });
  _window->OnRoomChange.Add(this, &DungeonSettingsPresenter::OnRoomChange);
  _window->header->onAddConsumableClick.Add(this, &DungeonSettingsPresenter::OnAddConsumable);
  _window->onShow.Add(this, &DungeonSettingsPresenter::ShowTeam);
  _window->onClosing.Add(this, &DungeonSettingsPresenter::CloseDungeonPreview);
  CreatePicker();
  // The data and the listeners must be in place by now: Init raises OnRoomChange at once, and
  // through ReInitDungeonRun its handler sets _run, which DungeonViewLoaded needs.
  _window->Init(*_dungeonData, [self = Ref<DungeonSettingsPresenter>(this)] {
    return self ? self->GetCountConsumableItems() : 0;
  });
  _window->Show();

  RebuildLayout(_window);
  // Loads in the background. Until it is done the map may have no view for a slot, so code that
  // looks one up checks the result.
  _map.LoadDungeonRoom(room().template_().client.map_name, _window->dungeonMapContainer)
      .Done(this, &DungeonSettingsPresenter::DungeonViewLoaded)
      .Fail([](const Error& error) { CustomLog::LogException(error); });
}

void DungeonSettingsPresenter::CreatePicker() {
  _picker = NewPresenter<DungeonSelectCharacterWindowPresenter>(Ref<GUIDialog>(_window));
  _picker->OnCharacterSelected.Add(this, &DungeonSettingsPresenter::OnCharacterSelected);
  _picker->OnCharacterDeselected.Add(this, &DungeonSettingsPresenter::OnCharacterDeselected);
  _picker->onCharacterChanged.Add(this, [this](int32_t) { Refresh(); });
  _picker->onNeedRefreshHazards.Add(this, &DungeonSettingsPresenter::Refresh);
  _picker->onStartDungeon.Add(this, &DungeonSettingsPresenter::RememberSetUp);
}

// A window that has begun to close counts as closed, so late events don't change a team that is
// being cleared.
bool DungeonSettingsPresenter::isOpen() const { return _window && !_window->isClosing(); }

void DungeonSettingsPresenter::DungeonViewLoaded() {
  // The player may have closed the window while the room was loading.
  if (!isOpen()) return;
  _map.InitForRun(*_run, _dungeonData->group(), true, &_animationWatcher);
  for (const Ref<DungeonCheckView>& view : _map.GetAllCheckViews()) {
    // The slot is copied into the closure. Both buttons open the picker for it, where the player
    // can choose another character or remove the current one.
    auto pick = [this, slot = view->index()] { ShowSelectCharacterToDungeon(slot); };
    view->onSetCharactersButtonClick.Add(this, pick);
    view->onDeselectCharactersButtonClick.Add(this, pick);
  }
  _map.AnimateShowMap(&_animationWatcher);
}

// Called when the window closes for any reason.
void DungeonSettingsPresenter::CloseDungeonPreview() {
  _animationWatcher.KillAll();
  // Cancels the booster while the pending team that it was used on is still there. After a
  // successful start the handle is already null, so nothing is returned.
  UseBooster(nullptr);
  _team.ClearDraftTeamMember();
  _team.ClearPendingTeam();
}

// ---- the room

void DungeonSettingsPresenter::OnRoomChange(const DungeonRoom& next) {
  // Without a run there is nothing to prepare, so the player gets a warning and the current room
  // and team stay.
  if (!next.GetCurrentRunData())
    return _dispatcher.DispatchCommand(ShowWarningTrigger{.code = Localized("error/message/default")});
  // Must come first, since the bookmark and ReInitDungeonRun both read the selected room.
  _dungeonData->TryChangeRoom(next.ident());
  _window->ShowLevel(*_dungeonData);
  SaveRoomBookmark();
  _dispatcher.DispatchCommand(
      DisposeNotificationCommand{.pattern = NotificationHelper::GetNameForSpecificDungeonRoom(
                                     next.dungeon(), next.group(), next.ident())});
  ReInitDungeonRun();
  Refresh();
  // After the player has pressed the auto-select button, each new room gets a fresh selection,
  // until he opens the picker for a slot himself.
  if (_needRunAutoSelectAfterChangeRoom) AutoSelect();
}

// The dungeon may reach a new level while this window is open, because the player can collect another run's
// rewards from a hero's card.
void DungeonSettingsPresenter::OnLevelChanged(const DungeonPtr&) {
  if (!isOpen()) return;
  _window->ShowLevel(*_dungeonData);
  Refresh();
}

void DungeonSettingsPresenter::SaveRoomBookmark() {
  _settings.dungeonRoomBookmark.SaveRoom(room().dungeon(), room().group(), room().ident());
}

// Prepares the run of the selected room. The booster stays if it has an effect there, and the characters if
// their level is high enough.
void DungeonSettingsPresenter::ReInitDungeonRun() {
  // The booster and the slots are copied here because the three calls below reset them.
  const MiscItemTemplate* booster = _booster;
  const auto slots = _team.charactersInSlots();
  UseBooster(nullptr);
  _team.ClearDraftTeamMember();
  _team.ClearPendingTeam();

  _run = room().GetCurrentRunData();
  _map.UpdateChecks(*_run);
  const auto hazards = _team.AddHazards(_run->hazards);
  // Whether a booster has an effect depends on the hazards, so they must be in the pending team
  // first. The header's effects are set after it, as they ask the team which hazards are active.
  UseBooster(booster);
  _window->header->SetEffects(
      hazards, [this](const HazardTemplate& hazard) { return IsHazardActive(hazard); },
      [&characters = _characters](const HazardTemplate& hazard) {
        return characters.GetPossibleHeroCountToAffectHazard(hazard);
      },
      true);
  for (const Ref<DungeonCheckView>& view : _map.GetAllCheckViews()) {
    view->ClearCharacter();
    // Characters return to the slot they had. Going from three checks to two, the one in slot 2 is
    // dropped, because Seat refuses a slot without a check. The caller must call Refresh
    // afterwards.
    if (const CharacterPtr* character = slots.Find(view->index())) Seat(*character, view->index());
  }
}

// ---- the team

void DungeonSettingsPresenter::ShowSelectCharacterToDungeon(int32_t slot) {
  // Slots count from 0, so a run with two checks accepts 0 and 1.
  if (slot >= std::ssize(_run->checks)) return;
  // Choosing by hand ends the automatic selection on room changes, which would otherwise replace
  // the player's choice.
  _needRunAutoSelectAfterChangeRoom = false;
  _picker->ShowWindow(_dungeonData->defaultRoomData(), slot, &_map, _run);
}

void DungeonSettingsPresenter::OnCharacterSelected(const CharacterPtr& character, int32_t slot) {
  if (!Seat(character, slot)) return;
  PlayJoined();
  Refresh();
}

// Puts a character into the pending team and onto the map, or returns false and changes neither.
// He must reach the room's minimum level, and the slot must have a check in the current run. Sound
// and Refresh are left to the callers, so AutoSelect can fill several slots and do both once.
bool DungeonSettingsPresenter::Seat(const CharacterPtr& character, int32_t slot) {
  if (!isOpen() || slot >= std::ssize(_run->checks) || character->level() < room().template_().min_char_level)
    return false;
  // Looked up before the team changes, so that a missing view can't leave a member who isn't on
  // the map.
  const Ref<DungeonCheckView> view = _map.GetCheck(slot);
  if (!view) {
    CustomLog::LogError(Format("StatIndex (statIndex={0})  > checkViews.Count - 1 (checkViews.Count = {1})",
                               slot, _map.GetSlotsCount()));
    return false;
  }
  // The team can refuse him; the view then stays as it was.
  if (!_team.AddToPendingTeam(character, slot)) return false;
  view->SetCharacter(*character, DungeonUtils::CalculateCheckDifficultyFor(*character, slot, _run.get()),
                     true);
  return true;
}

// Also called when a window above has closed, where a character's name or look may have changed.
void DungeonSettingsPresenter::ShowTeam() {
  for (const auto& [slot, character] : _team.charactersInSlots())
    if (Ref<DungeonCheckView> view = _map.GetCheck(slot))
      view->SetCharacter(*character, DungeonUtils::CalculateCheckDifficultyFor(*character, slot, _run.get()),
                         false);
}

void DungeonSettingsPresenter::OnCharacterDeselected(int32_t slot) {
  // If the slot had nobody to remove, there is nothing to redraw.
  if (!isOpen() || !_team.RemoveFromPendingTeam(slot)) return;
  if (Ref<DungeonCheckView> view = _map.GetCheck(slot)) view->ClearCharacter();
  Refresh();
}

void DungeonSettingsPresenter::OnRemoveHero(const heroes::HeroPtr& hero) {
  if (!isOpen()) return;
  for (const Ref<DungeonCheckView>& view : _map.GetAllCheckViews()) {
    // The type is compared as well as the uid, so a champion with the same number isn't removed.
    // The loop goes on after a match, because one character can hold several slots.
    if (view->characterId() != hero->uid() || view->characterType() != CharacterType::hero) continue;
    _team.ClearDraftTeamMember();
    OnCharacterDeselected(view->index());
  }
}

// A healed hero can join the team at once. If the server refuses the healing, he leaves the team again.
void DungeonSettingsPresenter::OnStatusChanged() {
  // Iterates over a copy, because OnCharacterDeselected removes entries from the team's own map.
  for (const auto& [slot, member] : OrderedMap(_team.charactersInSlots()))
    if (member->status().state == CharacterState::Resting) OnCharacterDeselected(slot);
  // Needed even if nobody left the team: a character who became ready can unlock the auto-select
  // button.
  UpdateLock();
}

// Replaces the whole team with the one that the selection manager suggests for this room and run.
// If nobody is ready but somebody could be healed, it offers the healing first and starts again
// once that was done.
void DungeonSettingsPresenter::AutoSelect() {
  if (!isOpen() || room().status() == LockStatus::closed ||
      !_features.IsFeatureUnlocked(FeatureType::auto_select_party))
    return;
  // This comes before the slots are cleared, so a player who declines the healing keeps his team.
  if (HasCharacterToHealAndNoCompleted() && !HasCharacterWhoIs(CharacterState::Ready)) {
    auto heal = NewPresenter<heroes_gui::HealAllCharactersWindowPresenter>();
    return heal->Show({this, [this, heal] {
                         if (heal->wasHealed()) AutoSelect();
                       }});
  }
  // Every slot is emptied first, so one without a suggestion doesn't keep its old character.
  for (const Ref<DungeonCheckView>& view : _map.GetAllCheckViews()) {
    _team.RemoveFromPendingTeam(view->index());
    view->ClearCharacter();
  }
  // The index in this list is the slot, and an empty entry means that nobody was found for it.
  const auto chosen = _selection.GetAutoSelectedCharacters(room(), *_run).charactersSelection;
  for (size_t slot = 0; slot < chosen.size(); ++slot)
    if (chosen[slot]) Seat(chosen[slot]->character, int32_t(slot));
  // One sound for the whole team. The team itself is checked, not the suggestions, because Seat
  // may have refused them all.
  if (!_team.charactersInSlots().empty()) PlayJoined();
  Refresh();
}

// Characters below the room's minimum level don't count, as Seat would refuse them.
bool DungeonSettingsPresenter::HasCharacterWhoIs(CharacterState state) const {
  return std::ranges::any_of(_characters.GetAllCharacters(), [&](const CharacterPtr& character) {
    return character->level() >= room().template_().min_char_level && character->status().state == state;
  });
}

// A single finished run makes this false, however many characters are resting.
bool DungeonSettingsPresenter::HasCharacterToHealAndNoCompleted() const {
  return std::ranges::count(_dungeons.runs(), DungeonRunStatus::finished, &RKDungeonRun::status) == 0 &&
         HasCharacterWhoIs(CharacterState::Resting);
}

// ---- the booster

void DungeonSettingsPresenter::OnAddConsumable() {
  // The same button adds and removes: with a booster chosen, a click takes it back and opens no
  // list.
  if (_booster) return UnselectConsumableItem();
  auto chooser = NewPresenter<DungeonChooseBoosterPresenter>();
  chooser->onSelectItem.Add(this, &DungeonSettingsPresenter::SelectConsumableItem);
  chooser->Show(inventory::ConsumptionActionType::UseOnRun);
}

void DungeonSettingsPresenter::SelectConsumableItem(const MiscItemTemplate& item) {
  if (!isOpen()) return;
  UseBooster(&item);
  // UseBooster leaves _booster null if the item couldn't be used on this run. The player then sees
  // a message with the count 0.
  if (_booster)
    _window->header->SelectConsumableItem(item);
  else
    _dispatcher.DispatchCommand(
        ShowWarningTrigger{.code = Localized("gui/window/dungeon/hazards/block_count", 0)});
  Refresh();
}

void DungeonSettingsPresenter::UnselectConsumableItem() {
  UseBooster(nullptr);
  Refresh();
}

// Returns the chosen booster to the player's stock, and uses `item` instead, which may be null.
void DungeonSettingsPresenter::UseBooster(const MiscItemTemplate* item) {
  // The old booster is cancelled before the new one is used, so two are never held at once. The
  // handle is emptied before Cancel runs, so it can't be cancelled twice.
  if (auto used = std::exchange(_consumptionHandle, nullptr)) used->Cancel();
  if (item) _consumptionHandle = _context->Use(*item, Ref<inventory::IConsumableRun>(_team.pending()));
  // An item that gave no handle isn't remembered, so the rest of the code can test _booster to see
  // whether one is in use.
  _booster = _consumptionHandle ? item : nullptr;
}

// Adds up the stacks and leaves out hidden items: stacks of 3 and 2 and a hidden one of 4 give 5.
// The header uses this number.
int32_t DungeonSettingsPresenter::GetCountConsumableItems() const {
  int32_t count = 0;
  for (const inventory::ConsumableWrapper& item : _context->possibleItems())
    if (const auto stack = _consumables.GetItem(item.ident()); stack && !item.template_->hidden)
      count += stack->count;
  return count;
}

// ---- updating the window

bool DungeonSettingsPresenter::IsHazardActive(const HazardTemplate& hazard) const {
  return _team.pending()->IsHazardActive(hazard);
}

// Updates everything, because a champion's skill or a booster may change the values of all characters.
void DungeonSettingsPresenter::Refresh() {
  if (!isOpen()) return;
  _window->header->UpdateEffects([this](const HazardTemplate& hazard) { return IsHazardActive(hazard); });
  // Also clears a booster that ReInitDungeonRun couldn't use again in the new room.
  if (!_booster) _window->header->UnSelectConsumableItem();
  _window->UpdateBoostTitle(_booster);
  ChangeDungeonModifiers();
  UpdateChampionSkill();
  UpdateChecksDifficulties();
  UpdateLock();
}

// Does nothing if the forecast hasn't changed: showing the same numbers again would end their animation
// early.
void DungeonSettingsPresenter::ChangeDungeonModifiers() {
  const RunForecast forecast = RunForecast::Of(room(), *_run, _team);
  // The exchange stores the new forecast and returns the old one for the comparison.
  // OnDungeonStart later sends the stored rewards, so it must be kept up to date even when nothing
  // is redrawn.
  if (std::exchange(_forecast, forecast) == forecast) return;
  _window->SetReward(forecast.reward, forecast.maxReward, forecast.rewardState);
  _window->SetDuration(forecast.duration, forecast.durationState);
}

// The first champion in the team decides: his first skill is shown. Without a champion, or if he
// has no skill, the header's skill info is removed.
void DungeonSettingsPresenter::UpdateChampionSkill() {
  for (const CharacterPtr& member : _team.pending()->members()) {
    if (member->characterType() != CharacterType::champion) continue;
    if (!member->skills().skills().empty())
      return _window->header->SetSkillInfo(member->skills().skills().front());
    CustomLog::LogError(Format("Skill not found for champion {0}", member->uid()));
    break;
  }
  _window->header->RemoveSkillInfo();
}

void DungeonSettingsPresenter::UpdateChecksDifficulties() {
  for (const auto& [slot, character] : _team.charactersInSlots()) {
    const CheckDifficulty difficulty =
        DungeonUtils::CalculateCheckDifficultyFor(*character, slot, _run.get());
    // A view that already shows this difficulty is left alone.
    if (Ref<DungeonCheckView> view = _map.GetCheck(slot); view && view->checkDifficulty() != difficulty)
      view->UpdateCheckDiffuculty(difficulty);
  }
}

void DungeonSettingsPresenter::UpdateLock() {
  if (!isOpen()) return;
  // Auto-select is unlocked if somebody is ready or can be offered healing, the same two cases
  // that AutoSelect handles.
  _window->SetLocks(room().status() == LockStatus::open, !_team.pending()->members().empty(),
                    HasCharacterWhoIs(CharacterState::Ready) || HasCharacterToHealAndNoCompleted());
}

// ---- starting the run

void DungeonSettingsPresenter::OnDungeonStart() {
  if (!_dungeonData->opened() || room().status() != LockStatus::open)
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::roomLock));
  if (_team.charactersInSlots().empty())
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::empty_squad));
  if (_dungeons.GetFreeRunSlotCount() < 1)
    return NewPresenter<BuyDungeonSlotWindowPresenter>()->ShowWindow(false);
  // If the server has replaced the run, the player should first see the checks and rewards of the new one.
  if (const RunPtr& offer = room().GetCurrentRunData(); offer && offer->ident != _run->ident) {
    ReInitDungeonRun();
    return Refresh();
  }

  // The rewards are those of the last forecast, the same numbers that the window shows.
  const ClientPayload payload{.RoomDifficult = NameOf(room().template_().client.difficulty),
                              .RewardResult = _forecast->reward,
                              .MaxRewardResult = _forecast->maxReward,
                              .RoomItem = room().GetPossibleDropForStatCheck(0).item};
  // If the start is refused, the window stays open and the booster is still held, so the player
  // can try again.
  if (!_dungeons.StartRun(BindCharactersAndStatsChecks(), _booster ? _booster->ident : "", _run->ident,
                          payload))
    return;
  // Must come before Close, whose handler would otherwise cancel the handle and return a booster
  // that was spent.
  _consumptionHandle = nullptr;  // the booster is used up
  SaveRoomBookmark();
  // If this run took the last free slot, the list of dungeons behind the preview closes too.
  if (_dungeons.GetFreeRunSlotCount() < 1) guiManager().CloseAtOnce<DungeonsListWindow>();
  _window->Close();
}

// The team is stored by slot, but the command wants each character once with all his checks. If
// one character holds slots 0 and 2, the result has a single member with the checks 0 and 2.
IDungeonManager::Team DungeonSettingsPresenter::BindCharactersAndStatsChecks() const {
  IDungeonManager::Team team;
  for (const auto& [slot, character] : _team.charactersInSlots()) {
    auto member = std::ranges::find(team, character->uid(), &RKStartDungeonRunCommand::Character::uid);
    // The iterator that insert returns is used below, because an insertion can make the old one
    // invalid.
    if (member == team.end())
      member = team.insert(member, {.type = character->characterType(), .uid = character->uid()});
    member->checks.push_back(slot);
  }
  return team;
}

// Saves what ReopenDungeonPreview needs to open the same room with the same booster. The booster
// is released last, because the saved data still reads _booster.
void DungeonSettingsPresenter::RememberSetUp() {
  std::vector<uint32_t> members;
  for (const CharacterPtr& member : _team.pending()->members()) members.push_back(member->uid());
  _settings.dungeonData.Save(room().dungeon(), room().group(), room().ident(),
                             _booster ? _booster->ident : "", std::move(members));
  UnselectConsumableItem();
}

}  // namespace dungeons_gui
