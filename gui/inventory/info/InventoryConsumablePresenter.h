#pragma once

#include <vector>

#include "game/inventory/sorting/ItemViewModels.h"
#include "gui/core/Presenter.h"

namespace inventory_gui {

class InventoryConsumableWindow;

// Shows the player's consumables, and resources such as scrolls, one at a time.
class InventoryConsumablePresenter final : public Presenter {
 public:
  Event<> refreshView;  // raised when the player may have used consumables

  void ShowWindow(std::vector<ConsumableItemViewModel> list, int currentIndex);

 private:
  const ConsumableItemViewModel& current() const { return _miscItemsList.at(size_t(_currentIndex)); }
  void InitItem();
  void OnScroll(bool isForward);
  void OnUse();
  void RefreshView() { refreshView.Raise(); }

  Ref<InventoryConsumableWindow> _window;
  std::vector<ConsumableItemViewModel> _miscItemsList;
  int _currentIndex = 0;
};

}  // namespace inventory_gui
