/*
 * Offers the next dungeon slot and passes on what the player chooses. The window turns its four
 * buttons into one click event; the presenter picks the slot data, fills the window and acts on
 * the click. Closing the window comes first for every choice, and only then does a purchase or the
 * next window start.
 */
#include "gui/dungeons/slots/BuyDungeonSlotWindow.h"

#include "engine/ui/Text.h"
#include "game/data/DealType.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/player/SlotTemplate.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/prices/LevelRequirement.h"

namespace dungeons_gui {

void BuyDungeonSlotWindow::OnCreated() {
  using enum BuyDungeonSlotClick;
  // The price that comes with the event is ignored: the presenter tells the purchase only which
  // kind of deal was chosen.
  _softBuy->onBuy.Add(this, [this](const PriceContainer&) { onCLick.Raise(Soft); });
  _hardBuy->onBuy.Add(this, [this](const PriceContainer&) { onCLick.Raise(Hard); });
  _openDungeon->AddClickListener(this, [this] { onCLick.Raise(Open); });
  _bigCloseButton->AddClickListener(this, [this] { onCLick.Raise(BuyDungeonSlotClick::Close); });
}

void BuyDungeonSlotWindow::Init(const SlotLevel* current, bool hasOpenDungeon, const SlotLevel* next,
                                bool isRequirementsAreMet) {
  SetShown(_openDungeon, hasOpenDungeon);
  _normalContent->SetActive(next);
  _maxLevelContent->SetActive(!next);
  // At the maximum level there is no size or price to show, and the code below reads `next`.
  if (!next) return;
  _currentSlotSize->SetText(std::to_string(current ? current->size : 0));
  _nextSlotSize->SetText(std::to_string(next->size));
  ShowSlotPrices(*_softBuy, *_hardBuy, *next, isRequirementsAreMet);
}

void BuyDungeonSlotWindowPresenter::ShowWindow(bool hasOpenDungeon) {
  const SlotLevel* next =
      _player.ExtractNextLevelSlot(player::SlotTypes::DungeonRuns, _player.DungeonSlotLevel());
  const Requirement* required = next ? LevelRequirementOf(next->reqs) : nullptr;

  _window = LoadWindow<BuyDungeonSlotWindow>();
  _window->onCLick.Add(this, &BuyDungeonSlotWindowPresenter::Click);
  _window->Init(_player.dungeonSlot(), hasOpenDungeon, next,
                required && _player.GetPlayer().level() >= required->goal);
  _window->Show();
}

void BuyDungeonSlotWindowPresenter::Click(BuyDungeonSlotClick result) {
  using enum BuyDungeonSlotClick;
  _window->Close();
  // Continuing without a purchase raises the event at once, while a purchase raises it from its
  // callback. Close does neither.
  if (result == Open) onOpenDungeonWindow.Raise();
  if (result != Hard && result != Soft) return;
  // The callback uses this presenter after its window has been closed, so `stay` is kept for as
  // long as the callback exists.
  _player.BuyNextDungeonSlot(result == Hard ? DealType::deal_hard : DealType::deal_soft,
                             [this, stay = Stay()] { onOpenDungeonWindow.Raise(); });
}

}  // namespace dungeons_gui
