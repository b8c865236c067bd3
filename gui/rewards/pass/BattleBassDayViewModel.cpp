/*
 * Answers what the battle pass windows ask about one day: whether it is passed, current or future,
 * which rewards it shows, its main quest, and the store prices. The day's tag is both its key in
 * the pass's days and, parsed, its number. dayType is a stored result, so it is only as fresh as
 * the last UpdateDayData or UpdateInternalData.
 */
#include "gui/rewards/pass/BattleBassDayViewModel.h"

#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "game/goals/quests/IQuestService.h"
#include "game/payments/ProductWrapper.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

namespace {

std::string PriceOf(const std::shared_ptr<payments::ProductWrapper>& product, const char* complaint) {
  if (product) return ToStorePriceString(product->price()) + " " + product->currencySymbol();
  CustomLog::LogErrorWithRovlogs(complaint);
  return "-1";
}

}  // namespace

// The members are initialised in the order of their declaration: dayNumber reads dayTag, and
// isLastDay reads dayNumber. In a pass of 7 days, tag "7" is the last day. A tag that is not a
// number gives day 0.
BattleBassDayViewModel::BattleBassDayViewModel(BattlePassPtr pass, std::string tag)
    : dayTag(std::move(tag)),
      dayNumber(ParseNumber<int32_t>(dayTag).value_or(0)),
      isLastDay(dayNumber == std::ssize(pass->days)) {
  UpdateDayData(std::move(pass));
}

void BattleBassDayViewModel::UpdateDayData(BattlePassPtr pass) {
  _pass = std::move(pass);
  UpdateInternalData();
}

void BattleBassDayViewModel::UpdateInternalData() {
  int32_t today = _pass->current_day;
  // When current_day is 3, day 2 is passed, day 3 is current and day 4 is future.
  dayType = dayNumber == today ? DayType::current : dayNumber < today ? DayType::passed : DayType::future;
}

const std::vector<Reward>& BattleBassDayViewModel::shownRewards(bool isPremium) const {
  if (isLastDay) return isPremium ? finalRewards().premium_rewards : finalRewards().free_rewards;
  return isPremium ? template_().premium_rewards : template_().free_rewards;
}

std::string BattleBassDayViewModel::mainQuestIdent() const {
  // Quests that the service doesn't return are skipped, and the first one of the main type wins.
  for (const std::string& ident : template_().quests)
    if (goals::QuestPtr quest = LazyInjection<goals::IQuestService>()->GetQuest(ident);
        quest && quest->questType() == QuestType::battlePassMain)
      return ident;
  return "";
}

std::string BattleBassDayViewModel::GetBuyPriceFormatted() {
  return PriceOf(LazyInjection<IBattlePassManager>()->GetDayProduct(),
                 "Can not find battle pass day product");
}

std::string BattleBassDayViewModel::GetPremPriceFormatted() {
  return PriceOf(LazyInjection<IBattlePassManager>()->GetPremPassProduct(), "Can not find prem product");
}

}  // namespace rewards_gui
