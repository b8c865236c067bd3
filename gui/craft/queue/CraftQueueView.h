#pragma once

#include <map>

#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace craft {
class ICraftManager;
}
namespace gui {
class ButtonProxy;
class NotificationView;
class SlotCounterView;
class UIElasticQueue;
}  // namespace gui

namespace craft_gui {

class CraftSlotWidget;

// The part of the shop's screen with the running crafts, and buttons to start crafts and buy slots.
class CraftQueueView final : public UIElement {
 public:
  Event<> onBlueprintButtonClick, onBuySlotsClick;

  void Init(ICraftManager& craftManager);
  void SetHasSlotsState();
  void SetNoSlotsState(bool featureUnlocked);  // `featureUnlocked`: whether the player may buy slots

  AUTHORED(SceneObject, craftQueueLocation);

 private:
  void Created() override;
  void SetState(bool hasSlots, bool canBuy);

  AUTHORED(ButtonProxy, _blueprintButton);
  AUTHORED(ButtonProxy, _buySlotsButton);
  AUTHORED(NotificationView, _notification);
  AUTHORED(SlotCounterView, _slotCounterView);
};

// A row of tiles, one for each craft slot that is in use.
class CraftSlotQueueWidget final : public UIElement {
 public:
  Ref<CraftSlotWidget> GetOrCreateCraftSlot(int32_t slotId);
  // Removes the slot's tile, at once or with an animation.
  void RemoveCraftSlot(int32_t slotId, bool instant);

 private:
  AUTHORED(UIElasticQueue, _queue);
  std::map<int32_t, Ref<CraftSlotWidget>> _slots;
};

}  // namespace craft_gui
