/*
 * Fills the slot purchase window and passes its button clicks on as events, without making the
 * purchase itself. Init and InitMaxSlots are alternatives: one shows the offer, the other replaces
 * it with the content for the maximum.
 */
#include "gui/craft/slots/BuyCraftSlotWindow.h"

#include "engine/ui/Text.h"
#include "game/data/player/SlotTemplate.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/prices/LevelRequirement.h"

namespace craft_gui {

void BuyCraftSlotWindow::OnCreated() {
  _softBuy->onBuy.Add(this, [this](const PriceContainer&) { onSoftClick.Raise(); });
  _hardBuy->onBuy.Add(this, [this](const PriceContainer&) { onHardClick.Raise(); });
  _openCraft->AddClickListener(this, onCraftClick);
}

void BuyCraftSlotWindow::Init(int32_t realSlotCount, const SlotLevel& currentSlot,
                              const SlotLevel& nextCraftSlotData, bool isRequirementsAreMet) {
  const SlotLevel& next = nextCraftSlotData;
  _normalContent->SetActive(true);
  _currentSlotSize->SetText(std::to_string(realSlotCount));
  // The level's growth is added to the real count, which may differ from the level's size: with 5
  // real slots and sizes 4 and 6, it shows 5 + 6 - 4 = 7.
  _nextSlotSize->SetText(std::to_string(realSlotCount + next.size - currentSlot.size));
  ShowSlotPrices(*_softBuy, *_hardBuy, next, isRequirementsAreMet);
  if (!currentSlot.firstHardPrice()) SetShown(_hardBuy, false);
}

void BuyCraftSlotWindow::InitMaxSlots() {
  _normalContent->SetActive(false);
  _maxContent->SetActive(true);
}

void BuyCraftSlotWindow::ShowWayToCraft(bool isShown) { SetShown(_openCraft, isShown); }

}  // namespace craft_gui
