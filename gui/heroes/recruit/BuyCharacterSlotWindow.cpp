/*
 * Fills the window that sells hero slots and turns its button clicks into events, while ShowState
 * switches it between the sale and the notice that no more slots are left.
 */
#include "gui/heroes/recruit/BuyCharacterSlotWindow.h"

#include "engine/ui/Text.h"
#include "game/data/player/SlotTemplate.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/LevelRequirement.h"

namespace heroes_gui {

void BuyCharacterSlotWindow::OnCreated() {
  // The price in the event is dropped, because the listener needs to know only which currency was
  // chosen.
  _softBuy->onBuy.Add(this, [this](const PriceContainer&) { onSoftClick.Raise(); });
  _hardBuy->onBuy.Add(this, [this](const PriceContainer&) { onHardClick.Raise(); });
  _openCharacterWindow->AddClickListener(this, onHeroClick);
  _closeWindow->AddClickListener(this, [this] { Close(); });
}

void BuyCharacterSlotWindow::Init(const SlotLevel& currentSlot, const SlotLevel& nextSlot,
                                  bool isRequirementsAreMet) {
  ShowState(false);
  _currentSlotSize->SetText(std::to_string(currentSlot.size));
  _nextSlotSize->SetText(std::to_string(nextSlot.size));
  ShowSlotPrices(*_softBuy, *_hardBuy, nextSlot, isRequirementsAreMet);
}

void BuyCharacterSlotWindow::ShowState(bool isMax) {
  _title->SetText(Localized(isMax ? MaxStateTitle : NormalStateTitle));
  // Exactly one of the two states is switched on by each call.
  _normalState->SetActive(!isMax);
  _maxSlotsState->SetActive(isMax);
}

}  // namespace heroes_gui
