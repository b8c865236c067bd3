/*
 * Tells the container which class stands behind each SDK interface, and enters AdJustEventsManager
 * in the list of subscribers for the start. StatAdapters joins two of the bridges, so that
 * statistics can get both ids from one interface.
 */
#include "external/ExternalSDkServiceInitializer.h"

#include "core/commands/SubscriberList.h"
#include "core/statistics/IStatSources.h"
#include "external/ExternalSdkInitializer.h"
#include "external/adapters/AdJustEventsManager.h"
#include "external/adapters/AdjustBridge.h"
#include "external/adapters/FirebaseBridge.h"
#include "external/adapters/HelpshiftBridge.h"
#include "external/adapters/IronSourceBridge.h"
#include "external/adapters/MobileNotificationsBridge.h"
#include "external/adapters/UniqueAdsIDPermissionBridge.h"

namespace external {
namespace {

// Holds only references, so both bridges must outlive it. Each id is asked for anew on every call.
class StatAdapters final : public IStatAdapters {
 public:
  StatAdapters(IIronSourceBridge& ads, IAdjustBridge& attribution) : _ads(ads), _attribution(attribution) {}
  std::string GetAdvertiserId() const override { return _ads.GetAdvertiserId(); }
  std::string adJustId() const override { return _attribution.adJustId(); }

 private:
  IIronSourceBridge& _ads;
  IAdjustBridge& _attribution;
};

}  // namespace

void ExternalSDkServiceInitializer::RegisterServices(IIoC& ioc) {
  ioc.Register<IExternalSdkInitializer, ExternalSdkInitializer>();
  ioc.Register<IFirebaseBridge, FirebaseBridge>();
  ioc.RegisterAs<IPlayTimeReport, IFirebaseBridge>();
  ioc.Register<IMobileNotificationsBridge, MobileNotificationsBridge>();
  ioc.Register<IAdjustBridge, AdjustBridge>();
  // This class is registered under its own type, the one that RegisterExternalSubscribers names.
  ioc.Register<AdJustEventsManager, AdJustEventsManager>();
  ioc.Register<IHelpshiftBridge, HelpshiftBridge>();
  ioc.Register<IIronSourceBridge, IronSourceBridge>();
  ioc.Register<IUniqueAdsIDPermissionBridge, UniqueAdsIDPermissionBridge>();
  // The constructor of StatAdapters takes the ad and attribution bridges, so their interfaces need
  // a registration too.
  ioc.Register<IStatAdapters, StatAdapters>();
}

void RegisterExternalSubscribers(SubscriberList& list) { list.AtStart<AdJustEventsManager>(); }

}  // namespace external
