/*
 * Decides which offers the side bar's widget shows and when one of them pops up. Payment events,
 * the end of a sync and the widget becoming visible lead to Update, which refills the widget and
 * then looks for a popup. A popup that is due waits for a calm moment before the command to show
 * it is dispatched. Its time is recorded only when SaveLastOfferShowTimeCommand arrives, and the
 * saved times per offer are read back in the constructor.
 */
#include "gui/offers/hud/GlobalOfferPresenter.h"

#include <cmath>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/payments/IPaymentManager.h"
#include "gui/core/IUserActivitySchedulerService.h"
#include "gui/offers/hud/OfferWidgetView.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

namespace {

std::vector<std::string> IdentsOf(const payments::IPaymentManager::Offers& offers) {
  std::vector<std::string> idents;
  for (const auto& offer : offers) idents.push_back(offer->ident);
  return idents;
}

}  // namespace

// The sync state is taken from the dispatcher, because the sync may already be complete when the
// presenter is created. Only the times per offer are restored. The time of the last popup of any
// offer starts at 0.
GlobalOfferPresenter::GlobalOfferPresenter(IRKCommandDispatcher& dispatcher,
                                           payments::IPaymentManager& paymentManager,
                                           IServerTimeModel& timeModel, ILocalUserSettings& localSettings,
                                           ISettingsDict& settingsDict,
                                           IUserActivitySchedulerService& calmMoments)
    : _dispatcher(dispatcher),
      _paymentManager(paymentManager),
      _timeModel(timeModel),
      _localSettings(localSettings),
      _settingsDict(settingsDict),
      _calmMoments(calmMoments),
      _isSyncReady(dispatcher.syncComplete()) {
  constexpr auto persistent = TavrekEventListenerStrategy::Persistent;
  paymentManager.onOfferActivated.AddListener(this, &GlobalOfferPresenter::OnOfferActivated, persistent);
  paymentManager.onOfferDeactivated.AddListener(this, &GlobalOfferPresenter::OnOfferDeactivated, persistent);
  paymentManager.onPaymentProductReceived.AddListener(this, &GlobalOfferPresenter::Update, persistent);
  dispatcher.onSyncReady.Add(this, &GlobalOfferPresenter::OnSyncReady);
  ReadShowTimes();
}

void GlobalOfferPresenter::BindHandlers(Handlers& on) {
  on(&GlobalOfferPresenter::BindWidget, CreateInstance);
  on(&GlobalOfferPresenter::OnFullScreenOfferShown, CreateInstance);
}

void GlobalOfferPresenter::OnReConnect() {
  if (_widget) _widget->ClearTimer();
  // Closes the gate in Update until OnSyncReady, so no offers are shown from data that may be out
  // of date.
  _isSyncReady = false;
}

void GlobalOfferPresenter::OnSyncReady() {
  // A new connection lets each offer pop up again, though the minimum times between popups still
  // apply.
  _shownOffers.clear();
  _isSyncReady = true;
  Update();
}

// ---- the side bar's widget

void GlobalOfferPresenter::BindWidget(const BindOfferWidgetCommand& command) {
  // The first widget stays bound. A later command would otherwise subscribe the handlers again.
  if (_widget) return;
  _widget = command.widgetView;
  _widget->onClick.Add(this, &GlobalOfferPresenter::OnWidgetClick);
  _widget->onTryShow.Add(this, &GlobalOfferPresenter::Update);
}

void GlobalOfferPresenter::OnOfferDeactivated(const std::string& ident) {
  // An offer that isn't in the widget can end without a refresh.
  if (std::ranges::count(_offersToShow, ident) > 0) Update();
}

void GlobalOfferPresenter::Update() {
  // All four conditions must hold, for popups too. An update missed while the widget is hidden is
  // made up for by onTryShow, which calls this again.
  if (!_isSyncReady || !_paymentManager.paymentInitialized() || !_widget || !_widget->IsVisible()) return;
  payments::IPaymentManager::Offers offers = _paymentManager.GetHudOffers();
  // An offer for money can't be opened until the app store has sent the price.
  std::erase_if(offers, [this](const auto& offer) { return !_paymentManager.GetOffer(offer->ident); });
  // Taken after the filter, so a click on the widget passes on just the offers that are in it.
  _offersToShow = IdentsOf(offers);
  // Setup comes before Show, because Show starts the rotation according to the number of cards.
  _widget->Setup(offers);
  if (offers.empty())
    _widget->Hide();
  else
    _widget->Show();
  TryShowFullScreenOffer();
}

// ---- popups

void GlobalOfferPresenter::TryShowFullScreenOffer() {
  CustomLog::Log("TryShowFullScreenOffer");
  // Missing offer settings fall back to the defaults of the settings type.
  auto pauses = _settingsDict.template_().offers.value_or(SettingsTemplate::Offers());
  const std::vector<std::string> candidates = IdentsOf(_paymentManager.GetFullScreenOffers());
  double now = _timeModel.GetTime();
  for (const std::string& ident : candidates) {
    if (_shownOffers.contains(ident)) continue;
    // An offer that was never shown counts as shown at time 0. Both pauses must be exceeded: with
    // a shared pause of 300 and the last popup at 9800, nothing can pop up at 10000 or 10100, but
    // it can at 10101.
    double last = _lastSingleOfferShowTime.Contains(ident) ? _lastSingleOfferShowTime.At(ident) : 0;
    // The last popup's time can be far in the future if the server's clock was wrong, hence std::abs.
    bool canShow = std::abs(now - _lastOfferShowTime) > pauses.min_shared_popup_time_between_offers &&
                   std::abs(now - last) > pauses.popup_time_between_single_offers;
    CustomLog::Log(
        Format("TryShowFullScreenOffer time: {0} lastShownTime: {1} can show: {2}", now, last, canShow));
    // An offer for money can't be shown until the app store has sent the price.
    if (!canShow || !_paymentManager.GetOffer(ident) || std::exchange(_isWaitingForCalm, true)) continue;
    // The waiting flag is tested last in the condition above, so it is set only for an offer that
    // may really be shown. The first such offer gets the request and the rest are skipped while it
    // waits. The callback holds copies, since it may run after this method has returned.
    // Cancelling only frees the flag, and the next Update tries again.
    _calmMoments.TryScheduleForSafeTime(UserActivitySchedulerSenderType::Offer)
        ->OnReady({this, [this, ident, candidates] { ShowFullScreenOffer(ident, candidates); }})
        .OnCancel({this, [this] { _isWaitingForCalm = false; }});
  }
}

void GlobalOfferPresenter::ShowFullScreenOffer(const std::string& ident,
                                               const std::vector<std::string>& all) {
  // Serves both a click on the widget and the calm moment. The arguments may belong to the
  // scheduled callback, so they are used before Cancel, which may release it. Cancel also keeps a
  // waiting popup from following one the player opened, and the insert keeps that offer from
  // popping up again by itself.
  ShowFullscreenOfferCommand command{.selectedOfferIdent = ident, .allOffers = all};
  _shownOffers.insert(ident);
  _calmMoments.Cancel(UserActivitySchedulerSenderType::Offer);
  _isWaitingForCalm = false;
  _dispatcher.DispatchCommand(std::move(command));
}

void GlobalOfferPresenter::OnFullScreenOfferShown(const SaveLastOfferShowTimeCommand& command) {
  // One time goes into both records: the shared one for the pause between any two popups, and the
  // offer's own, which is also saved.
  _lastOfferShowTime = _timeModel.GetTime();
  CustomLog::Log(Format("save last offer show time: {0} ident: {1}", _lastOfferShowTime, command.offerIdent));
  _lastSingleOfferShowTime.Set(command.offerIdent, _lastOfferShowTime);
  _localSettings.offersShowTime.SetValue(ToJson(_lastSingleOfferShowTime));
  _localSettings.offersShowTime.Save();
}

void GlobalOfferPresenter::ReadShowTimes() {
  try {
    _lastSingleOfferShowTime =
        FromJson<OrderedMap<std::string, double>>(_localSettings.offersShowTime.value());
  } catch (const JsonError&) {
    _lastSingleOfferShowTime.Clear();  // if the saved times are damaged, no offer counts as shown yet
  }
}

}  // namespace offers_gui
