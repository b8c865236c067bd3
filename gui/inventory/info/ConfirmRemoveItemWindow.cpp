/*
 * Lets the player pick a number from 1 to the size of the stack. Taps and holds on plus and minus
 * both end in PlusInvest, which keeps the range and writes the text. Confirming raises the number
 * but doesn't close the window; that is left to the listener.
 */
#include "gui/inventory/info/ConfirmRemoveItemWindow.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {

void ConfirmRemoveItemWindow::OnCreated() {
  BindStep(*_minus, -1);
  BindStep(*_plus, 1);
  _confirm->AddClickListener(this, [this] { Confirm.Raise(_currentValue); });
  _cancel->AddClickListener(this, &ConfirmRemoveItemWindow::Close);
}

void ConfirmRemoveItemWindow::InitItem(const InventoryStack& stack) {
  const InventoryItem& item = *stack.item;
  // std::clamp needs a lower bound that isn't above the upper one, so an empty stack still gets a
  // maximum of 1.
  _maxValue = std::max(stack.count, 1);
  _currentValue = 1;
  PlusInvest(0);
  RarityImage::SetImageRarityMaterial(_icon, item.rarity(), RarityImage::OutlineWeight::thick);
  GUIConstants::LoadInventoryItemIcon(_icon, item.template_().sprite);
  std::string name = RarityHelpers::Colored(Localized(item.template_().client.title), item.rarity());
  _confirmItemCount->SetText(Localized(DESCRIPTION_KEY, name));
  RarityHelpers::ShowBadge(_rarityImage, item.rarity());
}

void ConfirmRemoveItemWindow::PlusInvest(int32_t count) {
  // In a stack of 5, a step of 10 from 3 stops at 5, and a step of -10 stops at 1.
  _currentValue = std::clamp(_currentValue + count, 1, _maxValue);
  _itemCount->SetText(std::to_string(_currentValue));
}

void ConfirmRemoveItemWindow::BindStep(ButtonProxy& button, int32_t direction) {
  button.AddClickListener(this, [this, direction] { PlusInvest(direction); });
  auto start = [this, direction] {
    // Stops an earlier hold, so that two routines never change the number at once.
    _hold.Stop();
    _hold = StartRoutine(this, PeriodicInvestProcess(direction));
  };
  button.AddHoldListener({this, start}, {this, [this] { _hold.Stop(); }});
}

// Changes the number, faster and faster, while the player holds down the plus or minus button.
Routine ConfirmRemoveItemWindow::PeriodicInvestProcess(int32_t direction) {
  // A copy in the routine's own frame, so that the references and the comparison with back() stay
  // valid between ticks.
  std::vector<InvestSpeedSettings> speeds = GUIConstants::settings().investHoldSpeeds;
  for (const InvestSpeedSettings& speed : speeds) {
    // With 4 ticks a second and 1 second until the next speed, the pause is 0.25 and the loop
    // makes 4 steps. The last speed goes on until _hold is stopped.
    float pause = 1.0f / float(std::max(speed.ticksInSecond, 1)), held = 0;
    do {
      PlusInvest(direction * speed.investCountPerTick);
      co_yield RealSeconds(pause);
      held += pause;
    } while (held < speed.secondsForNextSpeed || &speed == &speeds.back());
  }
}

}  // namespace inventory_gui
