/*
 * Declares a window with two states: a sale of the next slot level, or a notice that the maximum
 * is reached. Its owner calls one of the two Init methods before showing it and learns of clicks
 * through the events. The window itself buys nothing.
 */
#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace data {
struct SlotLevel;
}
namespace gui {
class BuyButton;
}

namespace heroes_gui {

// Sells slots for further heroes. If there are none left, says so.
class BuyCharacterSlotWindow final : public GUIDialog {
 public:
  static constexpr std::string_view NormalStateTitle = "gui/window/unlock_hero_slot/title",
                                    MaxStateTitle = "gui/window/unlock_hero_slot/title_no_more";
  Event<> onSoftClick, onHardClick, onHeroClick;

  void Init(const SlotLevel& currentSlot, const SlotLevel& nextSlot, bool isRequirementsAreMet);
  // Sets neither sizes nor prices, as there is no next level to describe.
  void InitMaxSlots() { ShowState(true); }
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

 private:
  void OnCreated() override;
  void ShowState(bool isMax);

  AUTHORED(Text, _title);
  AUTHORED(SceneObject, _normalState);
  AUTHORED(SceneObject, _maxSlotsState);
  AUTHORED(Text, _currentSlotSize);
  AUTHORED(Text, _nextSlotSize);
  AUTHORED(BuyButton, _softBuy);
  AUTHORED(BuyButton, _hardBuy);
  AUTHORED(ButtonProxy, _openCharacterWindow);
  AUTHORED(ButtonProxy, _closeWindow);
};

}  // namespace heroes_gui
