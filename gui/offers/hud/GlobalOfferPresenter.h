#pragma once

#include <set>
#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/offers/ShowFullscreenOfferCommand.h"
#include "gui/hud/sidebar/SideBarCommands.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class IServerTimeModel;
}
namespace core {
class ILocalUserSettings;
}
namespace data {
class ISettingsDict;
}
namespace gui {
class IUserActivitySchedulerService;
}
namespace payments {
class IPaymentManager;
}

namespace offers_gui {

// Puts offers into the side bar's widget, and shows offers as popups when the player isn't busy. Each offer
// pops up at most once per connection, and there is a minimum time between two popups.
class GlobalOfferPresenter final : public BaseRKCommandSubscriber {
 public:
  GlobalOfferPresenter(IRKCommandDispatcher& dispatcher, payments::IPaymentManager& paymentManager,
                       IServerTimeModel& timeModel, ILocalUserSettings& localSettings,
                       ISettingsDict& settingsDict, IUserActivitySchedulerService& calmMoments);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

 private:
  void BindWidget(const BindOfferWidgetCommand& command);
  void OnSyncReady();
  void Update();
  void OnOfferActivated(const std::string& ident) { Update(); }
  void OnOfferDeactivated(const std::string& ident);
  void OnWidgetClick(const std::string& ident) { ShowFullScreenOffer(ident, _offersToShow); }

  void TryShowFullScreenOffer();
  void ShowFullScreenOffer(const std::string& ident, const std::vector<std::string>& all);
  void OnFullScreenOfferShown(const SaveLastOfferShowTimeCommand& command);
  void ReadShowTimes();

  IRKCommandDispatcher& _dispatcher;
  payments::IPaymentManager& _paymentManager;
  IServerTimeModel& _timeModel;
  ILocalUserSettings& _localSettings;
  ISettingsDict& _settingsDict;
  IUserActivitySchedulerService& _calmMoments;

  Ref<OfferWidgetView> _widget;
  std::vector<std::string> _offersToShow;  // the offers in the widget
  bool _isSyncReady, _isWaitingForCalm = false;
  std::set<std::string> _shownOffers;                        // offers that popped up since the last sync
  OrderedMap<std::string, double> _lastSingleOfferShowTime;  // for each offer; saved on the device
  double _lastOfferShowTime = 0;
};

}  // namespace offers_gui
