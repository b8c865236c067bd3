#pragma once

#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}
namespace gui {
class ScrollRectCarouselView;
}

namespace rewards_gui {

class BattlePassHeaderWidget;
class BattlePassQuestsListWidget;

class BattlePassDaysListWidget final : public UIElement {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
};

// The battle pass: its header, its days, and below them today's tasks.
class BattlePassWindow final : public GUIDialog {
 public:
  static constexpr std::string_view BuyPrem = "gui/window/battle_pass/button/buy_prem_pass";

  Event<> onBuyPrem, onBuyDay;
  AUTHORED(BattlePassHeaderWidget, battlePassHeaderWidget);
  AUTHORED(BattlePassDaysListWidget, battlePassDaysListWidget);
  AUTHORED(BattlePassQuestsListWidget, battlePassQuestsListWidget);

  // Without the list of quests, the list of days is longer.
  void SetQuestsListVisible(bool isVisible);
  void SetBuyDayButtonVisible(bool isVisible);
  void SetBuyPremButtonInteractive(bool isInteractive, const std::string& price);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _buyPremButton);
  AUTHORED(SceneObject, _buyPremButtonEnabledState);
  AUTHORED(SceneObject, _buyPremButtonDisabledState);
  AUTHORED(Text, _premButtonText);
  AUTHORED(ButtonProxy, _buyDayButton);
};

}  // namespace rewards_gui
