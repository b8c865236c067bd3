#pragma once

#include "game/data/DealType.h"
#include "gui/core/Presenter.h"

namespace craft {
class ICraftManager;
}
namespace player {
class IPlayerManager;
}

namespace craft_gui {

class BuyCraftSlotWindow;

// Sells the player his next craft slot, and then opens BlueprintWindow.
class BuyCraftSlotPresenter final : public Presenter {
 public:
  BuyCraftSlotPresenter(player::IPlayerManager& playerManager, ICraftManager& craftManager)
      : _playerManager(playerManager), _craftManager(craftManager) {}

  // `suppressCraftWindow`: BlueprintWindow isn't opened after the purchase.
  void ShowWindow(bool suppressCraftWindow);

 private:
  void Buy(DealType dealType);
  void OnCraftClick();

  player::IPlayerManager& _playerManager;
  ICraftManager& _craftManager;
  Ref<BuyCraftSlotWindow> _window;
  bool _suppressCraftWindow = false;
};

}  // namespace craft_gui
