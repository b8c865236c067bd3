#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
struct InventoryItemTemplate;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace inventory {
class InventoryItem;
template <class T>
class IStashLimitService;
}  // namespace inventory
namespace player {
class IFeatureManager;
}

namespace inventory_gui {

class CheckBoxPopupWidget;
class StatPanelView;

// A short description of an item that a hero wears, with a button to lock it and one to take it off.
class InventoryItemInfoPopupWindow final : public GUIDialog {
 public:
  Event<> OnRemoveItem;
  Event<bool> onLock;

  void Init(const InventoryItem& item, bool isInDungeon, bool isLock, bool isLockAvailable);

 private:
  void OnCreated() override;
  void ChangeLock(bool isLock) { onLock.Raise(isLock); }

  AUTHORED(Image, _inventoryItemIcon);
  AUTHORED(Image, _inventoryItemRarityIcon);
  AUTHORED(Image, _inventoryItemSubtypeIcon);
  AUTHORED(Text, _inventoryItemName);
  AUTHORED(Text, _inventoryItemTier);
  AUTHORED(Text, _inventoryItemSubtype);
  AUTHORED(Text, _breakdownChanceValue);
  AUTHORED(Text, _heroPowerValue);
  AUTHORED(ButtonProxy, _onRemoveButton);
  AUTHORED(StatPanelView, _statPanel);
  AUTHORED(CheckBoxPopupWidget, _lockPopup);
};

// Shows the popup. Only raises events when the player locks the item or takes it off; the listener changes
// the item. OnRemoveItem isn't raised if the inventory is full.
class InventoryItemInfoPopupWindowPresenter final : public Presenter {
 public:
  InventoryItemInfoPopupWindowPresenter(IStashLimitService<InventoryItemTemplate>& inventoryLimits,
                                        player::IFeatureManager& featureManager,
                                        IRKCommandDispatcher& dispatcher)
      : _inventoryLimits(inventoryLimits), _featureManager(featureManager), _dispatcher(dispatcher) {}

  Event<> OnRemoveItem;
  Event<bool> onLock;
  void ShowWindow(const InventoryItem& item, bool isInDungeon, bool isLock);

 private:
  void SendLock(bool isLock) { onLock.Raise(isLock); }
  void TryRemoveItem();

  IStashLimitService<InventoryItemTemplate>& _inventoryLimits;
  player::IFeatureManager& _featureManager;
  IRKCommandDispatcher& _dispatcher;
  const InventoryItemTemplate* _good = nullptr;
  Ref<InventoryItemInfoPopupWindow> _window;
};

}  // namespace inventory_gui
