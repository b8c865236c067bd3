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

// Shows offers in a widget of the side bar, and as popups when the player isn't busy. Each offer pops up by
// itself at most once per connection, with a minimum time between two popups.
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
  std::set<std::string> _shownOffers;  // offers shown as popups since the game last connected
  // When each offer was last shown as a popup, by ident. Saved on the device.
  OrderedMap<std::string, double> _lastSingleOfferShowTime;
  double _lastOfferShowTime = 0;
};

}  // namespace offers_gui
