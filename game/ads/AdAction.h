#pragma once

#include "core/commands/payloads/store/AdPayloads.h"
#include "core/requests/ICancellableRequest.h"
#include "game/ads/IAdManager.h"

namespace ads {

class VideoAdsFlow;

// One offer to watch a video for something. The feature that shows the button makes it, and at a tap hands it
// to the IAdManager, which cancels it when all is over. Its kinds stand in AdActions.h.
//
//   _ad = std::make_shared<AdActionSkipRestTime>(uid, type, Callback(this, &HealPresenter::OnAdShown));
//   if (_ad->IsAvailable()) _ad->SendSuggestAdEvent();
//
// A presenter that gives it a `StayingFor` callback does so at the tap, and lets go of the action.
class AdAction : public ICancellableRequest {
 public:
  using Callback = Delegate<bool>;  // told once, whether the player got the reward
  static constexpr std::string_view PendingId = "pending_id";

  std::string ident{PendingId};  // the server's, once it has answered
  std::string status;
  Callback callBacks;

  AdActionType adActionType() const { return _type; }
  // What tells the server what to grant.
  virtual AnyRecord GetContext() const = 0;
  // Whether the server's request is the one that this action asked for.
  virtual bool SameRequest(const RKAdRequest& request) const = 0;
  RKAdRequest ToRequest() const { return {.id = ident, .action_type = _type, .context = GetContext()}; }
  void Update(const RKAdRequest& request);
  // The manager calls it at the tap. An action may begin again once its outcome is known.
  void ResetForTap();
  bool canceled() const final { return _canceled; }
  void Cancel() final;

  bool IsAvailable() const;
  // The statistics of one video at a time: all actions share them, and each new action starts them afresh.
  static VideoAdsFlow& statEventFlow();
  // Call it when its button is shown.
  void SendSuggestAdEvent();

 protected:
  AdAction(AdActionType type, Callback callback);
  AdAction(AdActionType type, const RKAdRequest& request, Callback callback);

  AdPlacementInfo GetPlacementInfo() const;

 private:
  void InitStatFlow() const;

  AdActionType _type;
  bool _canceled = false;
  bool _isSuggested = false;  // until the action has ended
};

}  // namespace ads
