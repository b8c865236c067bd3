/*
 * Tells the container, the command system and the scene which classes of gui/common belong to
 * them. Each of the three functions fills one list: service types with their implementations,
 * command subscribers, and component types. A class can have more than one role:
 * NotificationManager is a service under an interface and also a subscriber, so it is named in two
 * functions.
 */
#include "gui/common/CommonGuiServices.h"

#include "core/application/IApplicationStatusService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "core/storage/IWritableStorage.h"
#include "engine/scene/ComponentList.h"
#include "game/player/IFeatureManager.h"
#include "gui/common/locks/UnlockableFeatureComponents.h"
#include "gui/common/locks/UnlockableFeaturePresentersContainer.h"
#include "gui/common/login/LoginButtonFormatting.h"
#include "gui/common/login/MergeAccountsPresenter.h"
#include "gui/common/login/MergeAccountsWindow.h"
#include "gui/common/notifications/NotificationChecks.h"
#include "gui/common/notifications/NotificationManager.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/common/notifications/NotificationsPresenter.h"
#include "gui/common/prices/InventoryItemsPriceServiceExtension.h"
#include "gui/common/settings/PushPermissionPopup.h"
#include "gui/common/settings/PushPermissionPopupService.h"
#include "gui/common/settings/SettingsWindows.h"
#include "gui/common/splash/SplashCanvasView.h"
#include "gui/common/splash/SplashScreenHelper.h"
#include "gui/common/splash/SplashScreenPresenter.h"
#include "gui/common/splash/WaitingSign.h"
#include "gui/common/splash/windows/ScreenBlockerWindow.h"
#include "gui/common/splash/windows/StartWindows.h"

namespace gui {

void CommonGuiServices::RegisterServices(IIoC& ioc) {
  ioc.Register<economy::IInventoryItemsPriceServiceExtension, InventoryItemsPriceServiceExtension>();
  ioc.Register<INotificationActualizeStrategy, NotificationChecks>();
  ioc.Register<ISplashScreenHelper, SplashScreenHelper>();
  ioc.Register<IPushPermissionPopupService, PushPermissionPopupService>();
  ioc.Register<INotificationManager, NotificationManager>();
  // This service has no separate interface, so it is registered under its own type.
  ioc.Register<UnlockableFeaturePresentersContainer, UnlockableFeaturePresentersContainer>();
}

// An AtStart entry names a service type and its implementation, an OnDemand entry only the class.
// Both AtStart pairs repeat a registration in RegisterServices, so change them together.
void RegisterCommonGuiSubscribers(SubscriberList& list) {
  list.AtStart<economy::IInventoryItemsPriceServiceExtension, InventoryItemsPriceServiceExtension>();
  // MergeAccountsPresenter has no entry in RegisterServices, since its BindHandlers passes
  // CreateInstance. UnlockableFeaturePresentersContainer passes CreateInIoC and has one.
  list.OnDemand<MergeAccountsPresenter>();
  list.OnDemand<SplashScreenPresenter>();
  list.OnDemand<PushPermissionPopupService>();
  list.OnDemand<NotificationManager>();
  list.OnDemand<NotificationsPresenter>();
  list.AtStart<UnlockableFeaturePresentersContainer, UnlockableFeaturePresentersContainer>();
}

void RegisterCommonGuiComponents(ComponentList& list) {
  // The widget is listed beside its window because the window makes further cards by copying the
  // first one and then looks up this type in the copy.
  list.Add<MergeAccountsWindow, MergeAccountWidget, LoginButtonFormatting>();
  list.Add<NotificationView, CraftSlotsNotificationView, NumberNotificationView,
           NotificationsViewPriorityController>();
  list.Add<SplashCanvasView, ScreenBlockerWindow, ButtonContainerView, HelpWindow, WaitingSign>();
  list.Add<FatalErrorWindow, StartCountdown, UserBannedWindow, DeletedAccountEnterWindow,
           RequestPermissionsWindow, ChooseLoginWindow>();
  list.Add<SettingsWindow, ContactUsWindow, ManageAccountWindow, ConfirmDeleteAccountWindow,
           PushPermissionPopupWindow>();
  // These are the three concrete kinds of lock. Their base, UnlockableFeatureComponent, has a pure
  // virtual Apply, so it can't be created and isn't listed.
  list.Add<UnlockableFeatureButtonInteractive, UnlockableFeatureSceneObject, UnlockableFeatureProxyButton>();
}

}  // namespace gui
