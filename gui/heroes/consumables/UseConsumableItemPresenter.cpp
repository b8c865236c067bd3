/*
 * Runs a window with a carousel of consumables for one kind of action, and optionally the avatar
 * of the character who receives them. Show stores the action and the delegate, loads the window
 * and prepares the carousel before RefreshList fills it. A tap either opens the bank or goes to
 * the delegate, whose answer decides whether the avatar is redrawn or the window closes.
 * ShowAvatar draws into the window, so it depends on Show having loaded it.
 */
#include "gui/heroes/consumables/UseConsumableItemPresenter.h"

#include "game/heroes/ICharacterManager.h"
#include "game/offers/OpenBank.h"
#include "gui/heroes/consumables/UseConsumableWindows.h"

namespace heroes_gui {

using inventory::ConsumptionActionType;
using inventory_gui::ConsumableItemView;

void UseConsumableItemPresenter::Show(ConsumptionActionType actionType, TryUseDelegate useDelegate) {
  _action = _consumableService.GetConsumptionActionContext(actionType);
  _useDelegate = std::move(useDelegate);
  _window = LoadWindow<UseConsumableItemWindow>();
  // Without an avatar, RefreshAvatar does nothing, so character changes that arrive after closing
  // don't draw into the window.
  _window->onClosing.Add(this, [this] { _avatar.reset(); });
  _items.Init(_window->carouselView, {this, [this](ConsumableItemView& cell, const Item& item) {
                                        cell.InitFromConsumable(*item.template_, CountOf(item));
                                        cell.InfoButtonSetEnabled(false);
                                      }});
  _items.On(&ConsumableItemView::onClick, {this, &UseConsumableItemPresenter::SelectConsumableItem});
  RefreshList();
  _window->Show();
}

// Also lists books that the player doesn't have: a tap on them opens the bank.
void UseConsumableItemPresenter::RefreshList() {
  std::vector<Item> items = _action->possibleItems();
  std::erase_if(items, [&](const Item& item) {
    auto stack = _consumableService.GetItem(item.ident());
    // An item with a stack stays only if its count is positive. One without a stack stays only for
    // AddExperience.
    return stack ? stack->count <= 0 : _action->actionType() != ConsumptionActionType::AddExperience;
  });
  _window->ShowEmpty(items.empty());
  _items.Show(std::move(items));
}

int32_t UseConsumableItemPresenter::CountOf(const Item& item) const {
  auto stack = _consumableService.GetItem(item.ident());
  return stack ? stack->count : 0;
}

void UseConsumableItemPresenter::SelectConsumableItem(const Item& item) {
  // Checked first, so the delegate is never called for a book that the player doesn't have.
  if (_action->actionType() == ConsumptionActionType::AddExperience && CountOf(item) == 0)
    return offers::OpenBank(std::string(ExpBookOfferId));
  bool needToCloseWindow = false;
  if (_useDelegate(*item.template_, needToCloseWindow)) {
    RefreshAvatar();
    if (CountOf(item) <= 1) RefreshList();
  } else if (needToCloseWindow) {
    _window->Close();
  }
}

void UseConsumableItemPresenter::ShowAvatar(CharacterPtr character) {
  _character = std::move(character);
  if (_character->characterType() == CharacterType::champion)
    _avatar = std::make_unique<ChampionAvatarWidgetPresenter>(_photoService, _window->avatarWidgetView);
  else
    _avatar = std::make_unique<HeroAvatarWidgetPresenter>(_photoService, _characterManager,
                                                          _window->avatarWidgetView);
  _characterManager.onCharacterChanged.AddListener(this, [this](const CharacterPtr& changed) {
    // The event reports changes of other characters too, so they are filtered by uid.
    if (changed->uid() == _character->uid()) RefreshAvatar();
  });
  RefreshAvatar();
}

void UseConsumableItemPresenter::RefreshAvatar() {
  if (!_avatar) return;
  _avatar->Show(_character);
  _avatar->AllowEdit(false);
}

}  // namespace heroes_gui
