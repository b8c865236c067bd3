/*
 * Plays out a rewarded video as a series of delayed events. Depending on `outcome`, Show reports a
 * failure, or opens the video and later closes it, with a reward if it was watched.
 */
#include "engine/device/services/RewardedAds.h"

#include "engine/device/services/AnswerLater.h"
#include "engine/device/services/VideoScreen.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void RewardedAds::Start(std::string) {
  isStarted = true;
  AnswerLater([] { TheRewardedAds().onAvailabilityChanged.Raise(TheRewardedAds().isAvailable); });
}

void RewardedAds::Show(std::string placement) {
  constexpr double step = 0.01;
  if (outcome == Outcome::failed) {
    AnswerLater([code = errorCode] { TheRewardedAds().onShowFailed.Raise(code, "No video"); }, step);
    return;
  }
  AnswerLater(
      [placement] {
        TheRewardedAds().onOpened.Raise();
        TheRewardedAds().onImpression.Raise({"stand-in", placement});
      },
      step);
  // The delays count from the call of `close`. If it is called at once, the video opens after 0.01
  // seconds, closes after 0.02 and gives the reward after 0.03, so listeners must expect
  // onRewarded after onClosed.
  auto close = [=](bool isWatched) {
    AnswerLater([] { TheRewardedAds().onClosed.Raise(); }, 2 * step);
    if (isWatched) AnswerLater([] { TheRewardedAds().onRewarded.Raise(); }, 3 * step);
  };
  // For `asked`, the result isn't known yet, so the video screen receives `close` itself.
  if (outcome == Outcome::asked)
    ShowVideoScreen(close);
  else
    close(outcome == Outcome::rewarded);
}

RewardedAds& TheRewardedAds() { return ResettableSingleton<RewardedAds>(); }

}  // namespace engine
