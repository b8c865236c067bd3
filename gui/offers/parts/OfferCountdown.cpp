/*
 * Writes the remaining time of an offer's timer whenever the timer reports progress, and plays,
 * pauses and aligns the clock beside it. Follow() replaces the timer followed before, and a null
 * timer hides the whole countdown.
 */
#include "gui/offers/parts/OfferCountdown.h"

#include "core/commands/time/TimeUtils.h"
#include "core/commands/time/Timer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/payments/OffersTimersHelper.h"
#include "gui/widgets/effects/SmallEffects.h"

namespace offers_gui {

void OfferCountdown::Follow(const std::shared_ptr<Timer>& timer, Wording wording) {
  Stop();
  object().SetActive(timer != nullptr);
  if (!timer) return;
  auto write = [this, &running = *timer, wording](float) {
    // A timer that has run out counts as 0 seconds left, before the extra seconds are added.
    std::string time = TimeUtils::ToTimeString(std::max(running.duration(), 0.0) + _extraSeconds, false);
    _timerText->SetText(wording ? wording(time) : time);
    onChanged.Raise();
  };
  _following = timer->onProgressCallback.Add(Delegate<float>(this, write));
  // Shows the time now, without waiting for the timer's next progress.
  write(0);
}

void OfferCountdown::FollowOffer(const std::string& ident) {
  Follow(payments::OffersTimersHelper::GetTimer(ident));
}

void OfferCountdown::PlayClock() {
  if (_arrow && object().isActive()) _arrow->Play();
}

void OfferCountdown::PauseClock() {
  if (_arrow) _arrow->Pause();
}

// Rotates the hand's parent, because the clock's animation overwrites the hand's own angle. The animation
// moves in steps of 90 degrees, so this does the same.
void OfferCountdown::TakeOverFrom(OfferCountdown& old) {
  PauseClock();
  old.PauseClock();
  if (!_arrow || !old._arrow) return;
  auto angleOf = [](const OfferCountdown& clock) {
    return std::fmod(clock._arrow->transform().localEuler().z + 360, 360.f);
  };
  // If this hand is at 300 degrees and the old one at 100, it is 200 ahead, which rounds up to 3
  // steps, so the parent is set to -270. If the old one has the larger angle, the parent is set to
  // 0.
  float ahead = std::max(angleOf(*this) - angleOf(old), 0.f);
  _arrow->object().parent()->transform().SetLocalEuler({0, 0, -90 * std::ceil(ahead / 90)});
}

}  // namespace offers_gui
