/*
 * Declares a purchase window that keeps no slot data of its own: the caller picks Init or
 * InitMaxSlots, and reacts to the three click events.
 */
#pragma once

#include "gui/core/GUIDialog.h"

namespace data {
struct SlotLevel;
}
namespace engine {
class Text;
}
namespace gui {
class BuyButton;
}

namespace craft_gui {

// Offers more craft slots, or says that the player has all.
class BuyCraftSlotWindow final : public GUIDialog {
 public:
  Event<> onSoftClick, onHardClick, onCraftClick;

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

  // `realSlotCount` is the number of slots the player has now; the two levels give the growth in
  // size and the prices.
  void Init(int32_t realSlotCount, const SlotLevel& currentSlot, const SlotLevel& nextCraftSlotData,
            bool isRequirementsAreMet);
  void InitMaxSlots();
  void ShowWayToCraft(bool isShown);

 private:
  void OnCreated() override;

  AUTHORED(SceneObject, _normalContent);
  AUTHORED(SceneObject, _maxContent);
  AUTHORED(Text, _currentSlotSize);
  AUTHORED(Text, _nextSlotSize);
  AUTHORED(BuyButton, _softBuy);
  AUTHORED(BuyButton, _hardBuy);
  AUTHORED(ButtonProxy, _openCraft);
};

}  // namespace craft_gui
