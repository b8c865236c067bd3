/*
 * Keeps the state of one advertising offer and reports it to the statistics. Questions about
 * availability and placement go to the ad manager, with harmless defaults if there is none.
 */
#include "game/ads/AdAction.h"

#include "core/container/LazyInjection.h"
#include "game/ads/VideoAdsFlow.h"

namespace ads {

namespace {

// Null if no IAdManager is registered.
Ref<IAdManager> Manager() { return LazyInjection<IAdManager>().instance(); }

}  // namespace

AdAction::AdAction(AdActionType type, Callback callback) : callBacks(std::move(callback)), _type(type) {
  InitStatFlow();
}

AdAction::AdAction(AdActionType type, const RKAdRequest& request, Callback callback)
    : AdAction(type, std::move(callback)) {
  ident = request.id;
  statEventFlow().SetSuggestAlreadySended();
}

void AdAction::Update(const RKAdRequest& request) {
  ident = request.id;
  status = request.status.value_or("");
  // Comes last, because the manager is given this action to find the placement's name and should
  // see the new id and status.
  InitStatFlow();
}

void AdAction::ResetForTap() {
  ident = PendingId;
  status.clear();
  _canceled = false;
}

void AdAction::Cancel() {
  // Both flags change before the event, so listeners see the cancelled state. The suggestion may
  // then be reported again.
  _canceled = true;
  _isSuggested = false;
  onCancel.Raise();
}

bool AdAction::IsAvailable() const { return Manager() && Manager()->IsAdAvailable(_type); }

AdPlacementInfo AdAction::GetPlacementInfo() const {
  return Manager() ? Manager()->GetPlacementInfo(_type) : AdPlacementInfo();
}

VideoAdsFlow& AdAction::statEventFlow() { return StatHelper::GetCustomFlow<VideoAdsFlow>(); }

void AdAction::SendSuggestAdEvent() {
  // Reports only the first suggestion until Cancel resets the flag.
  if (!std::exchange(_isSuggested, true)) statEventFlow().SendAdSuggested();
}

void AdAction::InitStatFlow() const {
  StatHelper::GetCustomFlow<VideoAdsFlow>(true).AddDefaultParameters(
      Manager() ? Manager()->GetPlacementNameForAction(*this).value_or("") : "");
}

}  // namespace ads
