#pragma once

#include "core/commands/payloads/store/AdPayloads.h"
#include "core/requests/ICancellableRequest.h"
#include "game/ads/IAdManager.h"

namespace ads {

class VideoAdsFlow;

// An offer to watch a video for a reward. The feature that shows the button creates the action, and gives it
// to the IAdManager at the tap.
//
//   _ad = std::make_shared<AdActionSkipRestTime>(uid, type, Callback(this, &HealPresenter::OnAdShown));
//   if (_ad->IsAvailable()) _ad->SendSuggestAdEvent();
//
// A callback made with Presenter::StayingFor keeps the presenter alive. Set it only at the tap, and don't
// store the action: otherwise the action and the presenter would keep each other alive.
class AdAction : public ICancellableRequest {
 public:
  using Callback = Delegate<bool>;  // called at most once per tap; true: the server has granted the reward
  static constexpr std::string_view PendingId = "pending_id";

  std::string ident{PendingId};  // replaced by the id that the server gives to the request
  std::string status;
  Callback callBacks;

  AdActionType adActionType() const { return _type; }
  // What the server must know to grant the reward, for example the hero's id.
  virtual AnyRecord GetContext() const = 0;
  // Whether `request`, which the server has sent, belongs to this action.
  virtual bool SameRequest(const RKAdRequest& request) const = 0;
  RKAdRequest ToRequest() const { return {.id = ident, .action_type = _type, .context = GetContext()}; }
  void Update(const RKAdRequest& request);
  // Forgets the previous video. Called before each request, because the player may tap the button again.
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
  bool _isSuggested = false;  // whether SendSuggestAdEvent was called since the last request ended
};

}  // namespace ads
