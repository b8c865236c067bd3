/*
 * Passes button clicks on as events and switches parts of the window on or off. It holds no rules
 * about the pass: its callers decide what is visible and for sale.
 */
#include "gui/rewards/pass/BattlePassWindow.h"

#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/Texts.h"
#include "gui/rewards/pass/BattlePassHeaderWidget.h"
#include "gui/rewards/pass/BattlePassQuestsListWidget.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace rewards_gui {

void BattlePassWindow::OnCreated() {
  // The window buys nothing itself; whoever listens to these events makes the purchase.
  _buyPremButton->AddClickListener(this, onBuyPrem);
  _buyDayButton->AddClickListener(this, onBuyDay);
}

void BattlePassWindow::SetQuestsListVisible(bool isVisible) {
  battlePassQuestsListWidget->object().SetActive(isVisible);
}

void BattlePassWindow::SetBuyDayButtonVisible(bool isVisible) {
  _buyDayButton->object().SetActive(isVisible);
}

void BattlePassWindow::SetBuyPremButtonInteractive(bool isInteractive, const std::string& price) {
  _buyPremButtonEnabledState->SetActive(isInteractive);
  _buyPremButtonDisabledState->SetActive(!isInteractive);
  _buyPremButton->SetInteractive(isInteractive);
  // The price appears only while the pass can be bought. Otherwise the argument is ignored and the
  // label stands alone.
  _premButtonText->SetText(Localized(BuyPrem) + (isInteractive ? " " + price : ""));
}

}  // namespace rewards_gui
