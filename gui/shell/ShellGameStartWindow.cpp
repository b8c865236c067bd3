/*
 * Turns the start window's three buttons into events, and shows the ones that fit the state. The
 * window doesn't close itself on a choice; that is left to the listeners.
 */
#include "gui/shell/ShellGameStartWindow.h"

#include "gui/controls/SetShown.h"
#include "gui/widgets/prices/BuyButton.h"

namespace shell_gui {

void ShellGameStartWindow::OnCreated() {
  _guildCoinPayButton->onBuy.Add(this, [this](const PriceContainer&) { onGuildCoinPay.Raise(); });
  _hardCoinPayButton->onBuy.Add(this, [this](const PriceContainer&) { onHardCoinPay.Raise(); });
  _continueButton->AddClickListener(this, onContinue);
}

void ShellGameStartWindow::Init(State state, const std::vector<PriceContainer>& guildCoinPrice,
                                const std::vector<PriceContainer>& hardCoinPrice) {
  auto offer = [&](const Ref<BuyButton>& button, const std::vector<PriceContainer>& price) {
    // A new game with an empty hard coin list shows just the guild coin button. In the state
    // Continue both are hidden, whatever the prices.
    SetShown(button, state == State::NewGame && !price.empty());
    if (!price.empty()) button->SetPrice(price.front(), BuyActionType::StartShellGame);
  };
  offer(_guildCoinPayButton, guildCoinPrice);
  offer(_hardCoinPayButton, hardCoinPrice);
  SetShown(_continueButton, state == State::Continue);
}

}  // namespace shell_gui
