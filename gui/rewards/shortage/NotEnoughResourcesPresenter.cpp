/*
 * Collects the prices that the player can't pay, pages through them in a window, and drops those
 * that he can pay after a change of resources or limits. ShowWindow filters the prices and
 * connects the events. After that, Select is the one place that picks a price and draws it. The
 * methods share _prices and _selectedItemIndex, and the index has a meaning only for the current
 * list. NotEnoughResourcesOpener starts a new presenter for each command.
 */
#include "gui/rewards/shortage/NotEnoughResourcesPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/economy/prices/IPriceService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/craft/info/BlueprintItemInfoPresenter.h"
#include "gui/dungeons/DungeonEntrancePresenter.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "gui/rewards/pass/BattlePassWindowPresenter.h"
#include "gui/rewards/shortage/NotEnoughResourcesWindow.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void NotEnoughResourcesPresenter::ShowWindow(const std::vector<PriceContainer>& prices) {
  for (const PriceContainer& price : prices) {
    if (_priceService.CanPay(price)) continue;
    if (NotEnoughResourcesWindow::CanShow(price))
      _prices.push_back(price);
    else
      CustomLog::LogError("Can't show window for " + price.Print());
  }
  if (_prices.empty()) return CustomLog::LogWarning("nothing to show");
  // A shortage of hard coin alone isn't shown here, but hard coin next to another missing price
  // is.
  if (_prices.size() == 1 && _prices[0].isHardPrice())
    return CustomLog::LogWarning("Can't show window for hard coin");

  _window = LoadWindow<NotEnoughResourcesWindow>();
  _window->OnScrollRight.Add(this, [this] { Select(_selectedItemIndex + 1); });
  // The size is added before 1 is subtracted because the index is unsigned and must not drop below
  // zero. With 3 prices, index 0 gives 0 + 3 - 1 = 2, the last one.
  _window->OnScrollLeft.Add(this, [this] { Select(_selectedItemIndex + _prices.size() - 1); });
  _window->onOpenCraft.Add(this, &NotEnoughResourcesPresenter::OpenCraft);
  _window->onOpenBattlePass.Add(this, [] { NewPresenter<BattlePassWindowPresenter>()->Show(false); });
  _window->onOpenDungeon.Add(
      this, [this] { dungeons_gui::DungeonEntrancePresenter::OpenDungeonsInPlaceOf(_window); });
  _resourceService.OnChangeResource.Add(this, &NotEnoughResourcesPresenter::OnChangeResource);
  _limitService.OnResourceLimitChange.Add(this, &NotEnoughResourcesPresenter::OnChangeResource);
  _battlePassManager.battlePassChanged.AddListener(this, [this](const auto&) { OnBattlePassChanged(); });
  // Sets the button's state before the window appears. It uses _window, so LoadWindow must come
  // first.
  OnBattlePassChanged();
  // The player may get resources in other windows, so the amounts are updated when he returns to this window.
  _window->onShow.Add(this, [this] { Select(_selectedItemIndex); });
  _window->Show();
}

void NotEnoughResourcesPresenter::Select(size_t index) {
  if (_prices.empty()) return;
  // The remainder makes the pages go round: with 3 prices, index 3 leads back to 0.
  _selectedItemIndex = index % _prices.size();
  const PriceContainer& price = _prices[_selectedItemIndex];
  _window->Init(price, _priceService.CountByPlayer(price));
  _window->UpdatePriceCount(_selectedItemIndex, _prices.size());
}

void NotEnoughResourcesPresenter::OnChangeResource(ResourceType, int64_t) {
  if (!_window || _window->isClosing()) return;
  std::vector<PriceContainer> missing;
  // Shows the same price as before, if the player still can't pay it, or else the first one.
  size_t selected = 0;
  for (size_t i = 0; i < _prices.size(); ++i) {
    if (_priceService.CanPay(_prices[i])) continue;
    // The size so far is the place that this price is about to take in the shorter list. If prices
    // 0 and 2 of three remain and 2 was selected, `missing` holds one price here, so the selection
    // becomes 1.
    if (i == _selectedItemIndex) selected = missing.size();
    missing.push_back(_prices[i]);
  }
  // No price was removed, so the selection stays. The widget for a resource follows its own amount
  // and needs no call from here.
  if (missing.size() == _prices.size()) return;
  _prices = std::move(missing);
  if (_prices.empty())
    _window->Close();
  else
    Select(selected);
}

void NotEnoughResourcesPresenter::OnBattlePassChanged() {
  _window->RefreshBattlePassAvaliable(bool(_battlePassManager.current()));
}

void NotEnoughResourcesPresenter::OpenCraft(const std::string& itemIdent) {
  for (const BlueprintTemplate* blueprint : LazyInjection<IBlueprintLibrary>()->entries()) {
    if (blueprint->product.item != itemIdent) continue;
    // Several blueprints can make the same item, so the search goes on until it finds one that the
    // player has bought. If there is none, he gets the warning after the loop.
    if (auto bought = LazyInjection<craft::IBlueprintManager>()->GetPurchasedBlueprint(blueprint->ident))
      return NewPresenter<craft_gui::BlueprintItemInfoPresenter>()->ShowWindow(bought, {bought});
  }
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      WarningHelper::GetWarningByRequirement({.type = RequirementType::bp_status_open}));
}

void NotEnoughResourcesOpener::BindHandlers(Handlers& on) {
  on(&NotEnoughResourcesOpener::Open, CreateInstance);
}

void NotEnoughResourcesOpener::Open(const ShowNotEnoughResourcesCommand& command) {
  NewPresenter<NotEnoughResourcesPresenter>()->ShowWindow(command.prices);
}

}  // namespace rewards_gui
