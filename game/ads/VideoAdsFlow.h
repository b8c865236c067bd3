#pragma once

#include "core/statistics/StatHelper.h"

namespace ads {

// What the statistics hear of a video. There is one for all, about the action that was prepared last.
class VideoAdsFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::video_ad_flow; }
  void ResetState() override { *this = {}; }
  void AddDefaultParameters(std::string placement) { _placement = std::move(placement); }

  // Once after each reset.
  void SendAdSuggested();
  void SetSuggestAlreadySended() { _suggestedSended = true; }

  void SendAdStart();
  void SendAdFinish(std::string_view adNetwork) const;
  void SendAdFinishFailed(int32_t errorCode) const;
  // A subscriber needn't watch.
  void SendAdSkip() const;

 private:
  BrambleStatEventWrapper PrepareEvent(std::string_view reason) const;

  std::string _placement;
  double _startTime = 0;
  bool _suggestedSended = false;
};

}  // namespace ads
