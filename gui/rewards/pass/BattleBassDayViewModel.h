#pragma once

#include "game/rewards/IBattlePassManager.h"

namespace rewards_gui {

// One day of the current battle pass, as the windows of the pass show it.
class BattleBassDayViewModel {
 public:
  MEMBER_ENUM(DayType, int32_t, passed = 0, current, future)
  BattleBassDayViewModel(BattlePassPtr pass, std::string dayTag);

  const RKBattlePass& pass() const { return *_pass; }
  const BattlePassDay& template_() const { return *_pass->days.Find(dayTag); }
  const RKFinalReaward& finalRewards() const { return _pass->final_rewards; }
  // The last day shows the final rewards of the pass instead of its own rewards.
  const std::vector<Reward>& shownRewards(bool isPremium) const;
  // Returns the ident of the day's main quest, or an empty text if the player doesn't have this quest now.
  std::string mainQuestIdent() const;
  // These functions return the prices of a day and of the premium track, for example "4.99 $". They return
  // "-1" if the store has no price.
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
