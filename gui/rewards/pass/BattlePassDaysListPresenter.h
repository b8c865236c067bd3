#pragma once

#include "gui/rewards/pass/BattlePassDayItem.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace rewards_gui {

class BattlePassWindow;

// Controls the battle pass's list of days, and the buttons that buy a day or the premium pass. A tap on a
// reward claims it, opens a purchase, or shows a warning.
class BattlePassDaysListPresenter final : public Tracked {
 public:
  BattlePassDaysListPresenter(IBattlePassManager& battlePassManager, IRKCommandDispatcher& dispatcher)
      : _battlePassManager(battlePassManager), _dispatcher(dispatcher) {}

  // Bind and Refresh need a current battle pass. Bind also scrolls to today.
  void Bind(const Ref<BattlePassWindow>& window);
  void Refresh();

 private:
  using Day = BattleBassDayViewModel;

  std::vector<Day> LoadDays() const;
  std::vector<Day> DaysForSale() const;
  void UpdateWindowState();
  RewardSlotState StateOf(const Day& day, RewardTrack track) const;
  void Fill(BattlePassDayItem& row, const Day& day);
  void OnRewardClick(const Day& day, RewardTrack track);
  void ShowBuyDayWindow();
  void BuyPremiumPass() { _battlePassManager.BuyPremiumPass(); }

  IBattlePassManager& _battlePassManager;
  IRKCommandDispatcher& _dispatcher;
  Ref<BattlePassWindow> _window;
  Carousel<Day, BattlePassDayItem> _days;
};

}  // namespace rewards_gui
