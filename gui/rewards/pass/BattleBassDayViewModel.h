#pragma once

#include "game/rewards/IBattlePassManager.h"

namespace rewards_gui {

// One day of the current pass, as its windows show it. It follows claims, but not changes of the day's place
// among the others.
class BattleBassDayViewModel {
 public:
  MEMBER_ENUM(DayType, int32_t, passed = 0, current, future)
  BattleBassDayViewModel(BattlePassPtr pass, std::string dayTag);

  const RKBattlePass& pass() const { return *_pass; }
  const BattlePassDay& template_() const { return *_pass->days.Find(dayTag); }
  const RKFinalReaward& finalRewards() const { return _pass->final_rewards; }
  // The last day shows the final rewards in place of its own.
  const std::vector<Reward>& shownRewards(bool isPremium) const;
  // Empty when the player doesn't have the quest now. Nothing here calls it.
  std::string mainQuestIdent() const;
  // "4.99 $"; "-1" when the store has no such offer.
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
