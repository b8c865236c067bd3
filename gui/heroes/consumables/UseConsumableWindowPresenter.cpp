/*
 * Runs the window in which the player picks a character for a consumable chosen beforehand. The
 * item's type decides the card template, the tap handler and when the list is filled.
 * ConsumablePresenterHelper supplies the characters. Teaching checks the character and the stock
 * and then uses the item directly, while healing is handed to a presenter of its own. The item
 * count is refreshed whenever the player's items change.
 */
#include "gui/heroes/consumables/UseConsumableWindowPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "gui/core/GUITriggers.h"
#include "gui/heroes/consumables/ConsumablePresenterHelper.h"
#include "gui/heroes/consumables/UseConsumableWindows.h"
#include "gui/heroes/heal/HealPresenters.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "libs/base/MainThread.h"

namespace heroes_gui {

void UseConsumableWindowPresenter::ShowWindow(const MiscItemTemplate& item) {
  // Only the address is kept, and it is read again on later refreshes and taps, so the template
  // must outlive this presenter's use of it.
  _template = &item;
  // The item must have consumableExtra. Any type other than heal_character gets the experience
  // cards and handler.
  const bool heals = item.consumableExtra.value().type == ConsumableType::heal_character;
  _window = LoadWindow<UseConsumableWindow>();
  _window->Init(item.ident);
  _window->onClosing.Add(this, [this] { onCloseWindow.Raise(); });
  _cards.Init(_window->carouselView);
  _cards.templateOf = [heals](const CharacterPtr&) {
    return std::string(heals ? CharacterUseHealMiscCarouselView::Path
                             : CharacterUseExpMiscCarouselView::Path);
  };
  _cards.On(&UseMiscCarouselView::onClick,
            {this, heals ? &UseConsumableWindowPresenter::Heal : &UseConsumableWindowPresenter::Teach});
  _cards.On(&UseMiscCarouselView::RefreshWindow, {this, [this](const CharacterPtr&) { RefreshCarousel(); }});
  _miscItemsManager.onChangeItems.Add(this, [this](const inventory::IMiscItemsManager::Stack&, int32_t,
                                                   inventory::ItemSource) { ShowCount(); });
  if (heals) {
    // onShow is also raised when the healing window has closed.
    _window->onShow.Add(this, &UseConsumableWindowPresenter::RefreshCarousel);
    // A character whom the server refuses to heal must appear again. The list is refilled later, because new
    // cards add listeners to this same event.
    LazyInjection<ICharacterManager>()->onCharacterChanged.AddListener(this, [this](const CharacterPtr&) {
      MainThread::Post(Delegate<>(this, &UseConsumableWindowPresenter::RefreshCarousel));
    });
  } else {
    // Experience mode doesn't listen to onShow, so the list has to be filled here; later refills
    // come from a card's RefreshWindow event.
    RefreshCarousel();
  }
  ShowCount();
  _window->Show();
}

void UseConsumableWindowPresenter::RefreshCarousel() {
  // An unsupported type gives an empty list, which puts the window in its empty state.
  _cards.Show(ConsumablePresenterHelper::GetCharacterListForUseConsumable(_template->consumableExtra->type));
  _window->SetEmptyState(_cards.items().empty());
}

void UseConsumableWindowPresenter::ShowCount() {
  if (_window) _window->UpdateItemCount(std::to_string(_miscItemsManager.GetCount(_template->ident)));
}

void UseConsumableWindowPresenter::Teach(const CharacterPtr& character) {
  auto warn = [this](WarningCode code) { _dispatcher.DispatchCommand(ShowWarningTrigger::Of(code)); };
  // The first failing check decides the only warning: a character at maximum level gets that
  // message even if the item has also run out. The stock is checked at each tap, since the window
  // can stay open after the last item is gone.
  if (character->isMaxLevel()) return warn(WarningCode::character_max_level_reached);
  if (character->cantTakeExp()) return warn(WarningHelper::GetBootcampNeedLevelupWarning());
  if (!_miscItemsManager.HasItem(_template->ident)) return warn(WarningCode::consumable_ended);
  _consumableService.GetConsumptionActionContext(inventory::ConsumptionActionType::AddExperience)
      ->Use(*_template, character);
}

void UseConsumableWindowPresenter::Heal(const CharacterPtr& character) {
  // Neither the stock nor the character is checked here; the tap only opens the healing presenter.
  NewPresenter<HealSingleCharacterPresenter>()->Show(character);
}

}  // namespace heroes_gui
