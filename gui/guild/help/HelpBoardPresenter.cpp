/*
 * Fills the board with the mates' requests, applies the kind of help that the player chooses, and
 * runs the window that asks before gems are spent. UpdateCarousel rebuilds the list when the
 * requests change, while new user info or a new ad status merely refills the rows. The free, ad
 * and gem clicks all end in Help, which hands the request to the help manager and calls PlayReward
 * when that succeeds. Requests are identified by `hkey` throughout, because the request objects
 * themselves can be replaced while a video or a window is open.
 */
#include "gui/guild/help/HelpBoardPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/ads/AdActions.h"
#include "game/ads/IAdManager.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/player/IUserInfoService.h"
#include "gui/core/GUITriggers.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "libs/logging/CustomLog.h"

namespace guild_gui {

void HelpBoardPresenter::ShowWindow() {
  _window = LoadWindow<HelpBoardWindow>();
  _window->onHelpAllClicked.Add(this, &HelpBoardPresenter::HelpAll);
  _rows.Init(_window->carouselView, {this, &HelpBoardPresenter::InitHelpDataView});
  _rows.On(&HelpDataView::onFreeClick, {this, [this](const GuildHelpRequest& request) {
                                          Help(request.hkey, DealHelpType::deal_free,
                                               ClickPositionOf(request));
                                        }});
  _rows.On(&HelpDataView::onAdsClick, {this, &HelpBoardPresenter::AdsClick});
  _rows.On(&HelpDataView::onHardClick, {this, &HelpBoardPresenter::HardClick});
  _rows.On(&HelpDataView::onTimerExpired, {this, [this](const GuildHelpRequest&) { UpdateCarousel(); }});

  _help.onHelpRequestsChanged.Add(this, &HelpBoardPresenter::UpdateCarousel);
  _users.onCustomUsersUpdated.AddListener(this, [this](const auto&) { _rows.Refill(); });
  _ads.onRewardedVideoStatusChanged.Add(this, [this] { _rows.Refill(); });
  // Shows the requests that are known already. The listeners are in place before
  // GetRequestHelpList is called, so a change that follows from it reaches the board.
  UpdateCarousel();
  _help.GetRequestHelpList();
  _window->Show();
}

// ---- the list of requests

void HelpBoardPresenter::UpdateCarousel() {
  // Stay() can keep this presenter alive after the board has closed, so events may still arrive
  // without a window.
  if (!_window) return;
  std::vector<GuildHelpRequest> running = _help.RequestsOfMates();
  std::vector<int64_t> strangers;
  for (const GuildHelpRequest& request : running)
    if (_askedUsers.insert(request.user_id).second) strangers.push_back(request.user_id);
  // Reads `running` before std::move hands it to the rows.
  _window->SetState(running.empty(), _help.GetAllFreeHelps().size());
  _rows.Show(std::move(running));
  _users.UpdateCustomUsersInfo(strangers);
}

void HelpBoardPresenter::InitHelpDataView(HelpDataView& view, const GuildHelpRequest& request) {
  view.Bind(request);
  // A request that has ended loses its free and ad buttons. Returning here also keeps SkipTimeByAd
  // from preparing an ad for it.
  if (!_help.HelpRequests().Contains(request.hkey)) return view.SetHelps(false, 0);
  view.SetHelps(_help.CanApplyHelpRequest(request.hkey, DealHelpType::deal_free), SkipTimeByAd(request.hkey));
}

double HelpBoardPresenter::SkipTimeByAd(const std::string& hkey) {
  if (!_help.CanApplyHelpRequest(hkey, DealHelpType::deal_ad)) return 0;
  auto& action = _adActions[hkey];
  if (!action) {
    action = std::make_shared<ads::AdActionGuildHelpRequest>(hkey, Delegate<bool>());
    // AdsClick takes the action out of the map and the next refill may create another for the same
    // `hkey`. `_suggested` outlives both, so the offer is reported once.
    if (_suggested.insert(hkey).second) action->SendSuggestAdEvent();
  }
  return action->CalculateSkipTime();
}

// ---- helping

Vector3 HelpBoardPresenter::ClickPositionOf(const GuildHelpRequest& request) const {
  // Falls back to a default Vector3 if the request has no row at the moment.
  auto row =
      _rows.CellOf(_rows.Find([&](const GuildHelpRequest& shown) { return shown.hkey == request.hkey; }));
  return row ? row->clickPosition() : Vector3();
}

void HelpBoardPresenter::HelpAll(const Vector3& position) {
  for (const std::string& hkey : _help.GetAllFreeHelps()) Help(hkey, DealHelpType::deal_free, position);
}

void HelpBoardPresenter::AdsClick(const GuildHelpRequest& request) {
  // Takes the offer out of the map, so this action and its callback belong to one video. The
  // Refill at the end can then prepare a fresh offer for the row. If the ad isn't available, the
  // offer goes back unchanged.
  auto offered = _adActions.extract(request.hkey);
  if (!offered) return CustomLog::LogError("Can't show ADS for help request " + request.hkey);
  if (!offered.mapped()->IsAvailable()) {
    _adActions.insert(std::move(offered));
    return CustomLog::LogError("Add is not available");
  }
  // Stay() keeps this presenter alive even if the board closes. So the help counts when the video ends.
  offered.mapped()->callBacks = [this, stay = Stay(), hkey = request.hkey,
                                 position = ClickPositionOf(request)](bool hasWatched) {
    if (hasWatched)
      Help(hkey, DealHelpType::deal_ad, position);
    else
      CustomLog::LogError("Showing ads failed");
  };
  _ads.ShowAdForAction(offered.mapped());
  _rows.Refill();
}

void HelpBoardPresenter::HardClick(const GuildHelpRequest& request) {
  // The position is taken at the click, because the row may have moved or gone by the time the
  // player agrees.
  auto buy = [this, hkey = request.hkey, position = ClickPositionOf(request)](const PriceContainer& price) {
    Help(hkey, DealHelpType::deal_hard, position, &price);
  };
  NewPresenter<HardHelpWindowPresenter>()->ShowWindow(request, {this, buy});
}

void HelpBoardPresenter::Help(const std::string& hkey, DealHelpType deal, Vector3 position,
                              const PriceContainer* price) {
  // Stay() keeps this presenter alive, to thank the player even if the board closes.
  auto thank = [this, stay = Stay(), deal, position] { PlayReward(deal, position); };
  // `price` is null for free and ad help; HardClick alone passes one.
  _help.ApplyGuildRequest(hkey, deal == DealHelpType::deal_free, deal, price, {this, thank});
}

void HelpBoardPresenter::PlayReward(DealHelpType deal, const Vector3& position) {
  // The animation needs a reward and an open board. The message below appears in either case.
  if (const Reward* reward = _help.GetRewardForDealType(deal); reward && _window)
    AnimationHelper::AnimateRewardClaim({reward, 1}, &_window->object(), position);
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::guild_help_provided));
}

void HardHelpWindowPresenter::ShowWindow(const GuildHelpRequest& request,
                                         Delegate<const PriceContainer&> onBuy) {
  _window = LoadWindow<HardHelpWindow>();
  _window->OnBuyButton.Add(this, [this, onBuy](const PriceContainer& price) {
    // The window closes before `onBuy` runs. The price stays valid, since HardHelpWindow raises
    // the event with its own copy.
    _window->Close();
    onBuy(price);
  });
  // Captures the key by value, as `request` is a reference that may not last until the event. A
  // changed request is bound again, which also updates the price.
  _help.onHelpRequestsChanged.Add(this, [this, hkey = request.hkey] {
    if (!_window) return;
    const GuildHelpRequest* now = _help.HelpRequests().Find(hkey);
    if (now)
      _window->Bind(*now);
    else
      _window->Close();
  });
  _window->Show();
  // Bind closes the window if the price is below 1, so it comes after Show.
  _window->Bind(request);
}

}  // namespace guild_gui
