/*
 * Runs the detail window for one blueprint and lets the player page through a list of others.
 * ShowWindow stores the blueprint and the list and connects the window's events; onShow then calls
 * Refresh, which fills the window from the current blueprint. Scrolling and a successful upgrade
 * replace the current blueprint and call Refresh again. The managers do the crafting, the
 * upgrading and the marking of favorites.
 */
#include "gui/craft/info/BlueprintItemInfoPresenter.h"

#include <algorithm>

#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "gui/craft/common/CraftMaterialsView.h"
#include "gui/craft/info/BlueprintItemInfoWindow.h"
#include "gui/widgets/lists/Paging.h"

namespace craft_gui {

void BlueprintItemInfoPresenter::ShowWindow(Blueprint blueprint, const std::vector<Blueprint>& list,
                                            bool closeOnCraft) {
  // The blueprint and the list must be in place before the window is shown, because Refresh reads
  // both.
  _currentBlueprintItem = std::move(blueprint);
  _closeOnCraft = closeOnCraft;
  SetUpdateBlueprintsList(list);
  _window = LoadWindow<BlueprintItemInfoWindow>();
  _window->onCraft.Add(this, &BlueprintItemInfoPresenter::Craft);
  _window->onUpgrade.Add(this, &BlueprintItemInfoPresenter::Upgrade);
  _window->onChangeFavorite.Add(this, &BlueprintItemInfoPresenter::SetFavorite);
  _window->onScrollBack.Add(this, [this] { Scroll(false); });
  _window->onScrollForward.Add(this, [this] { Scroll(true); });
  // Raised again when the player returns from the talents.
  _window->onShow.Add(this, &BlueprintItemInfoPresenter::Refresh);
  _craftManager.onSlotChanged.AddListener(this, &BlueprintItemInfoPresenter::OnSlotChanged);
  _window->materials->Init();
  _window->Show();
}

// Filters its own copy, so the caller's list keeps all its entries. The scroll buttons follow the
// new list only at the next Refresh.
void BlueprintItemInfoPresenter::SetUpdateBlueprintsList(const std::vector<Blueprint>& blueprints) {
  _selectedBlueprints = blueprints;
  std::erase_if(_selectedBlueprints,
                [](const Blueprint& each) { return each->status() != BluePrintStatus::Purchased; });
}

void BlueprintItemInfoPresenter::Refresh() {
  const BlueprintItem& blueprint = *_currentBlueprintItem;
  const InventoryItemTemplate* good = blueprint.template_().productItem();
  _window->Init(blueprint, good ? _inventoryManager.CreateItemPreview(*good, Rarity::common) : nullptr,
                _manager.IsBlueprintCanBeUpgraded(blueprint.ident()));
  _window->SetHasFreeSlots(_craftManager.HasFreeCraftSlots());
  _window->SetScrollButtonVisibility(_selectedBlueprints.size() > 1);
}

void BlueprintItemInfoPresenter::OnSlotChanged(CraftSlotModel&) {
  _window->SetHasFreeSlots(_craftManager.HasFreeCraftSlots());
}

void BlueprintItemInfoPresenter::Scroll(bool forward) {
  auto place = std::ranges::find(_selectedBlueprints, _currentBlueprintItem);
  // The current blueprint can be missing from the list, for example if it isn't purchased, and
  // TurnPage then gets -1. The search compares pointers, and at() throws if the resulting index is
  // outside the list.
  int index = place == _selectedBlueprints.end() ? -1 : int(place - _selectedBlueprints.begin());
  _currentBlueprintItem =
      _selectedBlueprints.at(size_t(TurnPage(index, _selectedBlueprints.size(), forward)));
  Refresh();
}

void BlueprintItemInfoPresenter::SetFavorite() { _manager.SetFavorite(_currentBlueprintItem->ident()); }

void BlueprintItemInfoPresenter::Craft() {
  _craftManager.CraftRequest(_currentBlueprintItem);
  // The slots are checked after the request. If one is still free and _closeOnCraft is false, the
  // window stays open for another craft.
  const bool hasFreeCraftSlots = _craftManager.HasFreeCraftSlots();
  if (_closeOnCraft || !hasFreeCraftSlots) _window->Close();
  blueprintCrafted.Raise(hasFreeCraftSlots);
}

void BlueprintItemInfoPresenter::Upgrade() {
  if (guiManager().isShowingMessage()) return;
  Delegate<const Blueprint&, bool> onResult(this, [this](const Blueprint& upgraded, bool isSuccess) {
    if (!isSuccess) return;
    // exchange makes the upgraded blueprint current and returns the old one, which replace then
    // looks for. With B current in the list A, B, C, the upgraded B takes the middle place, so
    // scrolling goes on from there.
    std::ranges::replace(_selectedBlueprints, std::exchange(_currentBlueprintItem, upgraded), upgraded);
    // Raised before Refresh, so that a new list set by a listener already counts for the scroll
    // buttons.
    blueprintListChanged.Raise(*this);
    Refresh();
  });
  _manager.UpgradeBlueprint(_currentBlueprintItem->ident())->OnResult(onResult);
}

}  // namespace craft_gui
