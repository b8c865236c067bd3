#pragma once

#include <functional>
#include "gui/offers/parts/OfferParts.h"
#include "libs/base/Event.h"

namespace commands {
class Timer;
}
namespace gui {
class GUIPlayAnimationOneShot;
}

namespace offers_gui {

// Shows how long an offer is still available, beside an animated clock. Hidden if the offer has no time
// limit.
class OfferCountdown final : public UIElement {
 public:
  using Wording = std::function<std::string(const std::string& time)>;
  Event<> onChanged;

  void Follow(const std::shared_ptr<Timer>& timer, Wording wording = {});
  void FollowOffer(const std::string& ident);
  void Stop() { _following = {}; }

  void PlayClock();
  void PauseClock();
  // Call this when this countdown's page replaces the page with `old`. Pauses both clocks, and turns this one
  // in steps of 90 degrees to about the time of the old one.
  void TakeOverFrom(OfferCountdown& old);

 private:
  AUTHORED(Text, _timerText);
  OPTIONAL(GUIPlayAnimationOneShot, _arrow);
  SETTING(double, _extraSeconds, 0);
  Subscription _following;
};

}  // namespace offers_gui
