/*
 * Shows one missing price at a time with the widget that fits its type, and passes clicks on
 * through events. A price must pass CanShow before it goes to Init, because Init treats whatever
 * is neither a resource nor an inventory item as a reagent. Init may run many times on one window
 * as the player pages through the prices, and UpdatePriceCount then sets the arrows and the
 * counter in the title.
 */
#include "gui/rewards/shortage/NotEnoughResourcesWindow.h"

#include "engine/ui/Text.h"
#include "game/data/items/IReagentLibrary.h"
#include "game/player/IFeatureManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/rewards/shortage/ShortageWidgets.h"

namespace rewards_gui {

void NotEnoughResourcesWindow::OnCreated() {
  _scrollLeft->AddClickListener(this, OnScrollLeft);
  _scrollRight->AddClickListener(this, OnScrollRight);
  // The ident is read at the click and not here, because Init changes the item with the price.
  _openCraftButton->AddClickListener(this, [this] { onOpenCraft.Raise(_itemWidget->itemIdent()); });
  _openDungeonButton->AddClickListener(this, onOpenDungeon);
  _openBattlePassButton->AddClickListener(this, onOpenBattlePass);
}

bool NotEnoughResourcesWindow::CanShow(const PriceContainer& price) {
  return price.type == RewardType::resource || price.type == RewardType::inv_item ||
         price.type == RewardType::reagent;
}

void NotEnoughResourcesWindow::Init(const PriceContainer& price, int64_t countByPlayer) {
  _unlockableFeatureRun.Bind(FeatureType::buy_run_slots,
                             {this, &NotEnoughResourcesWindow::OnRunSlotsFeatureLock});
  SetShown(_resourceWidget, price.type == RewardType::resource);
  SetShown(_itemWidget, price.type == RewardType::inv_item);
  SetShown(_reagentWidget, price.type == RewardType::reagent);
  if (price.type == RewardType::resource) return _resourceWidget->Init(price);
  if (price.type == RewardType::inv_item) return _itemWidget->Init(price, countByPlayer);

  _reagentWidget->Init(price, countByPlayer);
  const ReagentTemplate* reagent = LazyInjection<IReagentLibrary>()->GetEntryByName(price.item);
  // The source of the reagent decides which button appears. An unknown reagent, or one from
  // another source, gets neither.
  SetShown(_openDungeonButton, reagent && reagent->source_type == "dungeon");
  SetShown(_openBattlePassButton, reagent && reagent->source_type == "battle_pass");
}

void NotEnoughResourcesWindow::UpdatePriceCount(size_t selectedItemIndex, size_t pricesCount) {
  SetShown(_scrollLeft, pricesCount > 1);
  SetShown(_scrollRight, pricesCount > 1);
  // The index counts from 0 but the title from 1, so index 1 of 3 prices adds " 2/3". A single
  // price gets no counter.
  _title->SetText(Localized("gui/window/no_resources/title") +
                  (pricesCount > 1 ? Format(" {0}/{1}", selectedItemIndex + 1, pricesCount) : ""));
}

void NotEnoughResourcesWindow::RefreshBattlePassAvaliable(bool isAvailable) {
  // This only locks the button. Whether it is visible depends on the reagent, which Init checks.
  _openBattlePassButton->SetLock(ButtonLockReasons::feature_lock, !isAvailable);
}

void NotEnoughResourcesWindow::OnRunSlotsFeatureLock(bool isUnlocked) {
  _openDungeonButton->SetLock(ButtonLockReasons::feature_lock, !isUnlocked);
}

TopBarMode NotEnoughResourcesWindow::uiTopBarMode() const {
  bool hasGuilds = LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::guild);
  return hasGuilds ? TopBarMode::hard | TopBarMode::guildcoin : TopBarMode::hard;
}

}  // namespace rewards_gui
