#pragma once

#include "game/data/PriceContainer.h"
#include "gui/core/GUIDialog.h"

namespace gui {
class BuyButton;
}

namespace shell_gui {

// Offers a new game for a guild coin or for gems, or lets the player continue his unfinished game.
class ShellGameStartWindow final : public GUIDialog {
 public:
  MEMBER_ENUM(State, int32_t, NewGame = 0, Continue)
  Event<> onGuildCoinPay, onHardCoinPay, onContinue;

  TopBarMode uiTopBarMode() const override { return TopBarMode::hard | TopBarMode::vipcoin; }
  // Only the first price of each list is used. If a list is empty, its button is hidden.
  void Init(State state, const std::vector<PriceContainer>& guildCoinPrice,
            const std::vector<PriceContainer>& hardCoinPrice);

 private:
  void OnCreated() override;

  AUTHORED(BuyButton, _guildCoinPayButton);
  AUTHORED(BuyButton, _hardCoinPayButton);
  AUTHORED(ButtonProxy, _continueButton);
};

}  // namespace shell_gui
