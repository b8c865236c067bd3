/*
 * Offers outpost income in return for a video, for the current outpost or for all open ones.
 * `OfferFor` builds the view model together with the ad action that pays the reward, and the
 * presenters show the model and start its action on a click. When ad availability changes, offers
 * are built anew, so a click must use the latest action.
 */
#include "gui/outposts/skip/SkipTimePresenters.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "game/ads/AdActions.h"
#include "libs/base/Numbers.h"

namespace outposts_gui {
namespace {

// Offers some hours of an outpost's income for watching a video. The player gets them even if he closes the
// window.
OutpostSkipTimeViewModel OfferFor(const OutpostState& state, IOutpostsManager& outposts,
                                  const ads::IAdManager& adManager, Delegate<> afterwards) {
  // Calculated once and captured below, so the player is paid what this offer showed.
  const IOutpostsManager::Amounts amounts = outposts.CalculateSkippedResources(state.name);
  // Copies the id and the amounts, because the state may have changed by the end of the video. The
  // manager is captured by reference and must still exist then.
  auto onShowAdComplete = [&outposts, id = state.name, amounts, afterwards](bool success) {
    if (success) {
      outposts.UpdateLastAdvertisement(id);
      outposts.TakeAdReward(amounts);
    }
    // Done even if the video failed, as is the call to `afterwards`; only the reward depends on
    // success.
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        DisposeNotificationCommand{.pattern = NotificationHelper::GetOutpostSkipTimeAd(id)});
    afterwards();
  };
  auto action = std::make_shared<ads::AdActionSkipTimeOutpost>(
      RKAdRequest{.action_type = AdActionType::outpost_skip,
                  .context = RKAdRequest::AdSkipOutpostContext{state.name}},
      onShowAdComplete);
  ads::AdActionSkipTimeOutpost::Rewards rewards;
  // The action receives whole numbers, while `TakeAdReward` gets the amounts as calculated.
  for (const auto& [name, amount] : amounts) rewards.emplace_back(name, ToInt64(amount));
  action->SetReward(std::move(rewards));

  // `canShow` needs both the server's consent for this outpost and an available video.
  return {.outpostIcon = state.name,
          .skippedResources = amounts,
          .skipTime = state.template_.reward_hours,
          .canShow =
              outposts.CanShowAdByServer(state.name) && adManager.IsAdAvailable(AdActionType::outpost_skip),
          .adSkipAction = std::move(action)};
}

}  // namespace

// ---- OutpostSkipTimePresenter

void OutpostSkipTimePresenter::Show() {
  _window = LoadWindow<OutpostSkipTimeWindow>();
  _window->InitForOutpost(*_outposts.currentOutpostState());
  ShowOffer();
  // Reads `_action` at the time of the click, so it starts the action of the offer on display even
  // after a refresh.
  _window->onSkipTimeClick.Add(this, [this] { _ads.ShowAdForAction(_action); });
  _ads.onRewardedVideoStatusChanged.Add(this, &OutpostSkipTimePresenter::ShowOffer);
  _window->Show();
}

void OutpostSkipTimePresenter::ShowOffer() {
  const OutpostState* state = _outposts.currentOutpostState();
  // Ad availability can change when there is no window to fill or no current outpost.
  if (!_window || !state) return;
  const OutpostSkipTimeViewModel offer =
      OfferFor(*state, _outposts, _ads, {this, &OutpostSkipTimePresenter::Close});
  _action = offer.adSkipAction;
  _window->Init(offer);
}

void OutpostSkipTimePresenter::Close() {
  // The player may have closed the window before the video ended.
  if (_window) _window->Close();
}

// ---- AllOutpostsSkipTimePresenter

void AllOutpostsSkipTimePresenter::ShowWindow() {
  auto window = LoadWindow<AllOutpostsSkipTimeWindow>();
  _rows.Init(window->carouselView);
  // One handler serves all rows; it receives the model of the row that was clicked.
  _rows.On(&OutpostSkipTimeView::onSkipTimeClick, {this, &AllOutpostsSkipTimePresenter::ShowAd});
  _rows.Show(LoadData());
  // Each of these events rebuilds the whole list, since amounts, open outposts and available
  // videos can all change.
  _outposts.onStateUpdated.AddListener(this, &AllOutpostsSkipTimePresenter::RefreshWindow);
  _ads.onRewardedVideoStatusChanged.Add(this, &AllOutpostsSkipTimePresenter::RefreshWindow);
  window->Show();
}

std::vector<OutpostSkipTimeViewModel> AllOutpostsSkipTimePresenter::LoadData() {
  std::vector<OutpostSkipTimeViewModel> offers;
  // Outposts that aren't open get no row.
  for (const OutpostState* state : _outposts.GetOutpostStates())
    if (state->isOpened)
      offers.push_back(
          OfferFor(*state, _outposts, _ads, {this, &AllOutpostsSkipTimePresenter::RefreshWindow}));
  return offers;
}

void AllOutpostsSkipTimePresenter::ShowAd(const OutpostSkipTimeViewModel& viewModel) {
  _ads.ShowAdForAction(viewModel.adSkipAction);
}

}  // namespace outposts_gui
