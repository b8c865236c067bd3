#pragma once

#include "game/rewards/IBattlePassManager.h"

namespace rewards_gui {

// One day of the current battle pass, as its windows show it.
class BattleBassDayViewModel {
 public:
  MEMBER_ENUM(DayType, int32_t, passed = 0, current, future)
  BattleBassDayViewModel(BattlePassPtr pass, std::string dayTag);

  const RKBattlePass& pass() const { return *_pass; }
  const BattlePassDay& template_() const { return *_pass->days.Find(dayTag); }
  const RKFinalReaward& finalRewards() const { return _pass->final_rewards; }
  // The last day shows the pass's final rewards instead of its own.
  const std::vector<Reward>& shownRewards(bool isPremium) const;
  // The ident of the day's main quest; empty if the player doesn't have it now.
  std::string mainQuestIdent() const;
  // The prices of a day and of the premium track, for example "4.99 $", or "-1" if the store has none.
  static std::string GetBuyPriceFormatted();
  static std::string GetPremPriceFormatted();

  void UpdateInternalData();
  void UpdateDayData(BattlePassPtr pass);

  std::string dayTag;
  int32_t dayNumber = 0;
  bool isLastDay = false;
  DayType dayType = DayType::future;

 private:
  BattlePassPtr _pass;
};

}  // namespace rewards_gui
