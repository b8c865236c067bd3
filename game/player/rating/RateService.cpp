/*
 * Decides when to ask for a rating, and runs the request. TryRateAfterBuy checks the settings, the
 * time since the last request, how long ago the player registered and the deals in a row, then
 * calls RequestShowRate. That asks the platform's review service first and launches the dialog if
 * there is no error. Success and failure both end in OnReviewEnded, which falls back to a web page
 * after an error.
 */
#include "game/player/rating/RateService.h"

#include <cmath>

#include "core/commands/time/IServerTimeModel.h"
#include "core/input/RaycastForwarder.h"
#include "core/statistics/GameEventsStatFlow.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/Browser.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/player/IPlayerManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

void RateService::TryRateAfterBuy(int32_t buyCount, int32_t gamblerTransactionsCountInRow) {
  constexpr std::string_view LastShown = "lastRateShow";
  CustomLog::Log(Format("[Rate] TryRateAfterBuy buyCount: {0} gamblerTransactionsCountInRow: {1}", buyCount,
                        gamblerTransactionsCountInRow));
  const SettingsTemplate::RateSettings& condition = _settings.template_().rate_condition;
  if (!condition.is_on) return CustomLog::Log("[Rate] failed to show: rate us disabled");

  // A stored 0 counts as never asked. With `spam_off` at 100 and `now` at 1050, a `last` of 1000
  // blocks the request and one of 1200 doesn't, as they are 50 and 150 away.
  double now = _time.GetTime(), last = ThePreferences().GetFloat(LastShown);
  // `last` may lie in the future, if the server's clock was ahead when the player was asked.
  bool isNoneSpam = last == 0 || std::abs(now - last) >= condition.spam_off;
  bool isOldReg = now - _player.regDate() >= condition.reg_off;
  bool enoughGamblers = gamblerTransactionsCountInRow >= condition.gambler_sells;
  bool needToShow = isNoneSpam && isOldReg && enoughGamblers;
  CustomLog::Log(
      Format("[Rate] rate us needToShow::{0} isNoneSpam::{1} isOldReg::{2} enoughGamblerTransactions::{3}",
             needToShow, isNoneSpam, isOldReg, enoughGamblers));
  if (!needToShow) return;
  RequestShowRate();
  // Saved here and not in RequestShowRate, so direct requests don't start the pause. The outcome
  // isn't awaited, so a failed dialog starts it too.
  ThePreferences().SetFloat(LastShown, float(now));
}

void RateService::RequestShowRate() {
  StatHelper::GetCustomFlow<GameEventsStatFlow>().SendRateUsRaise();
  CustomLog::Log("[Rate] [RateService] try show rating window");
  Delegate<ReviewError> end(this, &RateService::OnReviewEnded);
  TheAppReview().Request([end](ReviewError error) {
    if (error == ReviewError::NoError)
      TheAppReview().Launch(end);
    else
      end(error);
  });
}

void RateService::OnReviewEnded(ReviewError error) {
  if (error != ReviewError::NoError) {
    CustomLog::LogWarning(Format("[Rate] failed to show native window: reason {0} - fallback", error));
    if (const std::string* page = _settings.template_().social.Find(SocialType::google_url))
      TheBrowser().Open(*page);
  }
  // The game doesn't notice fingers that are lifted while the dialog is open, so it forgets all touches.
  if (auto touches = RaycastForwarder::instance()) touches->Reset();
}

}  // namespace player
