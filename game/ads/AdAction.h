#pragma once

#include "core/commands/payloads/store/AdPayloads.h"
#include "core/requests/ICancellableRequest.h"
#include "game/ads/IAdManager.h"

namespace ads {

class VideoAdsFlow;

// An offer to watch a video for a reward. The feature that shows the button creates the action, and gives it
// to the IAdManager when the player taps. The manager cancels the action when the request has ended.
// AdActions.h has all kinds.
//
//   _ad = std::make_shared<AdActionSkipRestTime>(uid, type, Callback(this, &HealPresenter::OnAdShown));
//   if (_ad->IsAvailable()) _ad->SendSuggestAdEvent();
//
// If the callback is a `StayingFor`, the presenter must create the action at the tap and not store it.
// Otherwise the action and the presenter would keep each other alive.
class AdAction : public ICancellableRequest {
 public:
  using Callback = Delegate<bool>;  // at most once per tap; true: the player got the reward
  static constexpr std::string_view PendingId = "pending_id";

  std::string ident{PendingId};  // replaced by the request's id when the server answers
  std::string status;
  Callback callBacks;

  AdActionType adActionType() const { return _type; }
  // Tells the server which reward to grant.
  virtual AnyRecord GetContext() const = 0;
  // Whether the server's request is the one that this action asked for.
  virtual bool SameRequest(const RKAdRequest& request) const = 0;
  RKAdRequest ToRequest() const { return {.id = ident, .action_type = _type, .context = GetContext()}; }
  void Update(const RKAdRequest& request);
  // Called by the manager before each request: an action can be used again after its request has ended.
  void ResetForTap();
  bool canceled() const final { return _canceled; }
  void Cancel() final;

  bool IsAvailable() const;
  // The statistics of the current video. All actions share this object; see VideoAdsFlow.
  static VideoAdsFlow& statEventFlow();
  // Call this when the button for the video is shown.
  void SendSuggestAdEvent();

 protected:
  AdAction(AdActionType type, Callback callback);
  AdAction(AdActionType type, const RKAdRequest& request, Callback callback);

  AdPlacementInfo GetPlacementInfo() const;

 private:
  void InitStatFlow() const;

  AdActionType _type;
  bool _canceled = false;
  bool _isSuggested = false;  // whether the offer was reported; reset when the request ends
};

}  // namespace ads
