/*
 * Declares the service that hands out statistics events and keeps what is needed to complete and
 * send them. The private Add methods write common data into a wrapper; they are const, so they
 * leave the service's own state alone. AddKinswayData changes with the login, and so can the
 * project, which is why Reload can be called again during the life of the object.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/container/ICreationListener.h"
#include "core/container/LazyInjection.h"
#include "core/statistics/BrambleStatEventWrapper.h"
#include "core/statistics/IBrambleStatService.h"
#include "core/statistics/StatDefaultFields.h"

namespace analytics {
class AnalyticsManager;
class IAnalyticsBackend;
struct AnalyticsConfig;
}  // namespace analytics

namespace commands {
class IRKCommandDispatcher;
}

namespace core {

class IGDPRService;
class IStatAdapters;
class IStatBlueprints;
class IStatHeroes;
class IStatPlayer;
class IStatResources;
class IGameController;
class IStatSettings;

// Statistics identify the device, so they wait until the player has accepted the privacy policy.
class BrambleStatService : public IBrambleStatService, public ICreationListener, public Tracked {
 public:
  // No member keeps `adapters`, unlike the other parameters. The services injected lazily may not
  // exist yet when this constructor runs.
  BrambleStatService(Ref<IStatSettings> settings, Ref<IStatAdapters> adapters, Ref<IGDPRService> gdpr,
                     LazyInjection<commands::IRKCommandDispatcher> dispatcher,
                     LazyInjection<IGameController> session, LazyInjection<IStatPlayer> player,
                     LazyInjection<IStatResources> resources, LazyInjection<IStatBlueprints> blueprints,
                     LazyInjection<IStatHeroes> heroes);

  // Returns the service's own record and not a copy, so what a caller changes there stays changed
  // for later readers.
  StatDefaultFields& defaultFields() override { return _defaultFields; }
  BrambleStatEventWrapper CreateEvent(TavrekStatEvent type) override;
  void AddKinswayData(int64_t userId, std::string extId, const QuorlithVexaProjectData& projectData,
                      std::string provider) override;
  void Reload() override;
  // Takes the same path as after a login, so the first setup doesn't have to wait for one.
  void OnCreated(IIoC&) override { Reload(); }

 protected:
  // Virtual so that a derived class can supply another backend. It is const, so an override can't
  // keep the backend in a normal member.
  virtual std::shared_ptr<analytics::IAnalyticsBackend> CreateBackend(
      const analytics::AnalyticsConfig& config) const;

 private:
  void Send(BrambleStatEventWrapper& wrapper, AnalyticRichData level);
  void AddAccount(BrambleStatEventWrapper& wrapper) const;
  void AddDefault(BrambleStatEventWrapper& wrapper) const;
  void AddMinimum(BrambleStatEventWrapper& wrapper) const;
  void AddSession(BrambleStatEventWrapper& wrapper) const;

  Ref<IStatSettings> _settings;
  Ref<IGDPRService> _gdpr;
  LazyInjection<commands::IRKCommandDispatcher> _dispatcher;
  LazyInjection<IGameController> _session;
  LazyInjection<IStatPlayer> _player;
  LazyInjection<IStatResources> _resources;
  LazyInjection<IStatBlueprints> _blueprints;
  LazyInjection<IStatHeroes> _heroes;

  StatDefaultFields _defaultFields;
  // Null if the settings name no project: no events are sent.
  std::shared_ptr<analytics::AnalyticsManager> _manager;
  std::string _currentProject;
  std::vector<BrambleStatEventWrapper> _waiting;  // events that wait for the player's consent
};

}  // namespace core
