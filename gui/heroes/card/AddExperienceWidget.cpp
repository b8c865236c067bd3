/*
 * Opens a list of experience items for the character on the card, uses the chosen one and notices
 * a level gained from it. A click reaches the presenter through the view's onClick, and the list
 * calls back into TryUseItem. The new level isn't read from the result of Use: TryUseItem notes
 * the old level in _level, and OnCharacterChanged compares it when the manager reports a change.
 * Show has to set the character before a click can be handled.
 */
#include "gui/heroes/card/AddExperienceWidget.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/roster/CharacterBadges.h"
#include "game/heroes/roster/CharacterLevelUpManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/GUITriggers.h"
#include "gui/heroes/consumables/UseConsumableItemPresenter.h"
#include "gui/hud/warnings/WarningHelper.h"

namespace heroes_gui {

void AddExperienceWidgetView::Created() { _button->AddClickListener(this, onClick); }

void AddExperienceWidgetView::SetLock(ButtonLockReasons reason, bool active) {
  _button->SetLock(reason, active);
}

// ---- AddExperienceWidgetPresenter

AddExperienceWidgetPresenter::AddExperienceWidgetPresenter(inventory::IConsumableService& consumableService,
                                                           ICharacterManager& characterManager,
                                                           CharacterLevelUpManager& levelUps,
                                                           IRKCommandDispatcher& dispatcher,
                                                           Ref<AddExperienceWidgetView> view)
    : _levelUps(levelUps),
      _dispatcher(dispatcher),
      _consumption(
          consumableService.GetConsumptionActionContext(inventory::ConsumptionActionType::AddExperience)),
      _view(std::move(view)) {
  _view->onClick.Add(this, &AddExperienceWidgetPresenter::OnClick);
  characterManager.onCharacterChanged.AddListener(this, &AddExperienceWidgetPresenter::OnCharacterChanged);
}

void AddExperienceWidgetPresenter::Show(const CharacterPtr& character) {
  // Another character stops the watch on the level, so that two characters' levels are never
  // compared. Showing the same one again, as a refresh of the card does, keeps the watch.
  if (std::exchange(_character, character) != character) _level = 0;
  _view->SetVisible(!character->isMaxLevel());
  // The widget is hidden at the maximum level, so its locks can stay as they are.
  if (character->isMaxLevel()) return;
  _view->SetLock(ButtonLockReasons::boot_camp_level_cap, character->cantTakeExp());
  _view->SetLock(ButtonLockReasons::character_in_dungeon,
                 character->status().state == CharacterState::InDungeon);
}

void AddExperienceWidgetPresenter::OnClick() {
  auto books = NewPresenter<UseConsumableItemPresenter>();
  books->Show(inventory::ConsumptionActionType::AddExperience,
              [self = Ref<AddExperienceWidgetPresenter>(this)](const MiscItemTemplate& item,
                                                               bool& needToCloseWindow) {
                // An empty self counts as an item that wasn't used.
                return self && self->TryUseItem(item, needToCloseWindow);
              });
  books->ShowAvatar(_character);
}

bool AddExperienceWidgetPresenter::TryUseItem(const MiscItemTemplate& item, bool& needToCloseWindow) {
  // The list stays open by default, also at the level cap. It closes at the maximum level, where
  // no further item can help.
  needToCloseWindow = false;
  if (_character->cantTakeExp()) {
    ShowLevelCapWarning();
    return false;
  }
  if (_character->isMaxLevel()) {
    needToCloseWindow = true;
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::hero_reached_max_lvl));
    return false;
  }
  // Noted before Use, because the change may be reported during that call, and OnCharacterChanged
  // ignores changes while _level is 0.
  _level = _character->level();
  return _consumption->Use(item, _character) != nullptr;
}

void AddExperienceWidgetPresenter::ShowLevelCapWarning() {
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningHelper::GetBootcampNeedLevelupWarning()));
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = LevelCapBadgeOf(*_character)});
}

void AddExperienceWidgetPresenter::OnCharacterChanged(const CharacterPtr& changed) {
  // Levels gained before an item was used on this character are not announced here.
  if (_level == 0 || changed != _character) return;
  // Moves the noted level on, so that a gain is announced once. From level 4 to 6, before is 4 and
  // the window is shown. A further change at 6 gives before = 6 and shows nothing.
  const int32_t before = std::exchange(_level, changed->level());
  if (_level > before) _levelUps.ShowLevelUpWindow(*changed, before);
}

}  // namespace heroes_gui
