/*
 * Declares a dialog that draws one price and reports clicks through events, so it holds no list of
 * prices itself. Its owner checks a price with CanShow, passes it to Init, and then gives its
 * place in the list to UpdatePriceCount.
 */
#pragma once

#include "game/data/PriceContainer.h"
#include "gui/common/locks/UnlockableFeatureAgent.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}

namespace rewards_gui {

class ItemWidgetView;
class MissingResourceWidgetView;
class ReagentWidgetView;

// Shows one price that the player can't pay, and where to get what is missing.
class NotEnoughResourcesWindow final : public GUIDialog {
 public:
  Event<> OnScrollRight, OnScrollLeft;
  Event<> onOpenDungeon, onOpenBattlePass;
  Event<const std::string&> onOpenCraft;  // the ident of the missing item

  static bool CanShow(const PriceContainer& price);
  // `countByPlayer` is how much the player has. It isn't used for a resource, whose widget reads
  // the amount itself.
  void Init(const PriceContainer& price, int64_t countByPlayer);
  // `selectedItemIndex` counts from 0.
  void UpdatePriceCount(size_t selectedItemIndex, size_t pricesCount);
  void RefreshBattlePassAvaliable(bool isAvailable);

  TopBarMode uiTopBarMode() const override;

 private:
  void OnCreated() override;
  void OnRunSlotsFeatureLock(bool isUnlocked);

  AUTHORED(ButtonProxy, _scrollLeft);
  AUTHORED(ButtonProxy, _scrollRight);
  AUTHORED(Text, _title);
  AUTHORED(ReagentWidgetView, _reagentWidget);
  AUTHORED(MissingResourceWidgetView, _resourceWidget);
  AUTHORED(ItemWidgetView, _itemWidget);
  AUTHORED(ButtonProxy, _openCraftButton);
  AUTHORED(ButtonProxy, _openDungeonButton);
  AUTHORED(ButtonProxy, _openBattlePassButton);
  UnlockableFeatureAgent _unlockableFeatureRun;
};

}  // namespace rewards_gui
