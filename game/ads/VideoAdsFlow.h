#pragma once

#include "core/statistics/StatHelper.h"

namespace ads {

// Reports each step of a video to the statistics. All actions share one object. It is reset for each action
// that is created, and again when the server allows the action's video.
class VideoAdsFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::video_ad_flow; }
  void ResetState() override { *this = {}; }
  void AddDefaultParameters(std::string placement) { _placement = std::move(placement); }

  // Tells the statistics that a video was offered. Further calls do nothing until ResetState is called.
  void SendAdSuggested();
  void SetSuggestAlreadySended() { _suggestedSended = true; }

  void SendAdStart();
  void SendAdFinish(std::string_view adNetwork) const;
  void SendAdFinishFailed(int32_t errorCode) const;
  // Tells the statistics that a subscriber gets the reward without watching a video.
  void SendAdSkip() const;

 private:
  BrambleStatEventWrapper PrepareEvent(std::string_view reason) const;

  std::string _placement;
  double _startTime = 0;
  bool _suggestedSended = false;
};

}  // namespace ads
