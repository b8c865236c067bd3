#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/rewards/pass/BattlePassRewardWidgets.h"

namespace engine {
class ScrollView;
}

namespace rewards_gui {

// A row for a battle pass's day that the player can buy: the day's number, rewards and price.
class BattlePassBuyDayItemWidget final : public UIElement {
 public:
  Event<const std::string&> onClick;  // with the day's key in RKBattlePass::days
  void Init(const BattleBassDayViewModel& day);

 private:
  void Created() override;

  AUTHORED(Text, _dayNumTex);
  AUTHORED(Text, _price);
  AUTHORED(ButtonProxy, _selector);
  AUTHORED_LIST(BattlePassBuyDayItemRewardWidget, _slots, 4);
  std::string _dayTag;
};

// Lists the days that the player can buy. It opens over the window of the battle pass.
class BattlePassBuyDayWindow final : public GUIDialog {
 public:
  Event<const std::string&> onBuyDay;
  void Init(const std::vector<BattleBassDayViewModel>& days);

 private:
  static constexpr float MaxHeight = 1380;  // a longer list scrolls

  void OnDayClick(const std::string& dayTag) { onBuyDay.Raise(dayTag); }
  AUTHORED(ScrollView, _days);
  AUTHORED_LIST(BattlePassBuyDayItemWidget, _slots, 7);
};

class BattlePassBuyDayWindowPresenter final : public Presenter {
 public:
  explicit BattlePassBuyDayWindowPresenter(IBattlePassManager& battlePassManager)
      : _battlePassManager(battlePassManager) {}
  void Show(const Ref<GUIDialog>& rootDialog, const std::vector<BattleBassDayViewModel>& days);

 private:
  void OnBuyDay(const std::string& dayTag);
  void Close();

  IBattlePassManager& _battlePassManager;
  Ref<BattlePassBuyDayWindow> _window;
};

}  // namespace rewards_gui
