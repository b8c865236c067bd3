/*
 * Creates statistics events, fills them with common data and passes them to the analytics manager.
 * An event from CreateEvent returns to Send, where its level decides how much about the device,
 * account and game state is added. Reload creates the manager as soon as the settings name a
 * project, and events sent before that are dropped. Events without the player's consent wait in
 * memory instead. The default fields are filled in the constructor and completed by AddKinswayData
 * after the login.
 */
#include "core/statistics/BrambleStatService.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/platform/IGDPRService.h"
#include "core/start/IGameController.h"
#include "core/statistics/IStatSources.h"
#include "libs/analytics/BrambleAnalyticsBackend.h"
#include "libs/analytics/ValidatedAnalyticsEvent.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/logging/CustomLog.h"

namespace core {

namespace {

// The publisher's name for the platform.
std::string EnvironmentOf(std::string_view operatingSystem) {
  // The comparison is exact, case included: "IOS" is known, but "iOS" would give "Unknown".
  if (operatingSystem == "Android" || operatingSystem == "FireOs") return "Android";
  if (operatingSystem == "IOS") return "IOS";
  bool desktop = operatingSystem == "OSX" || operatingSystem == "Windows" || operatingSystem == "Linux";
  return desktop ? "Desktop" : "Unknown";
}

// Limit values to 16 bits, because others would be left out of the event.
int32_t FitSigned(int64_t value) { return int32_t(std::clamp<int64_t>(value, -32768, 32767)); }
// For example, 70000 becomes 65535 and -5 becomes 0.
int32_t FitUnsigned(int64_t value) { return int32_t(std::clamp<int64_t>(value, 0, 65535)); }

}  // namespace

BrambleStatService::BrambleStatService(
    Ref<IStatSettings> settings, Ref<IStatAdapters> adapters, Ref<IGDPRService> gdpr,
    LazyInjection<commands::IRKCommandDispatcher> dispatcher, LazyInjection<IGameController> session,
    LazyInjection<IStatPlayer> player, LazyInjection<IStatResources> resources,
    LazyInjection<IStatBlueprints> blueprints, LazyInjection<IStatHeroes> heroes)
    : _settings(settings),
      _gdpr(gdpr),
      _dispatcher(dispatcher),
      _session(session),
      _player(player),
      _resources(resources),
      _blueprints(blueprints),
      _heroes(heroes) {
  _defaultFields.Fill(settings.get(), adapters.get());
}

BrambleStatEventWrapper BrambleStatService::CreateEvent(TavrekStatEvent type) {
  // The data is added when the event is sent, not when it is created, because only then is the
  // level known.
  return {type, [self = Ref(this)](BrambleStatEventWrapper& wrapper, AnalyticRichData level) {
            if (self) self->Send(wrapper, level);
          }};
}

void BrambleStatService::AddKinswayData(int64_t userId, std::string extId,
                                        const QuorlithVexaProjectData& projectData, std::string provider) {
  _defaultFields.AddKinswayData(userId, std::move(extId), projectData, std::move(provider));
}

// ---- sending

void BrambleStatService::Reload() {
  std::string project = _settings ? _settings->statProjectName() : "";
  // Reload can be called after each change of account: the same project keeps its manager. A
  // change of the client version alone doesn't create a new one. An empty name leaves the current
  // manager in place.
  if (project.empty() || project == _currentProject) return;
  analytics::AnalyticsConfig config{project, EnvironmentOf(_defaultFields.env), _settings->clientVersion(),
                                    _settings->useProdStatAndRovlogs()};
  _manager = std::make_shared<analytics::AnalyticsManager>(config, CreateBackend(config));
  _currentProject = project;
}

std::shared_ptr<analytics::IAnalyticsBackend> BrambleStatService::CreateBackend(
    const analytics::AnalyticsConfig& config) const {
  return std::make_shared<analytics::BrambleAnalyticsBackend>(config,
                                                              std::make_shared<http::EngineHttpConnection>());
}

// The common data is added after the caller's own values. If both use the same key, the caller's
// value therefore stays and the common one is left out.
void BrambleStatService::Send(BrambleStatEventWrapper& wrapper, AnalyticRichData level) {
  switch (level) {
    case AnalyticRichData::Minimum:
      AddMinimum(wrapper);
      break;
    case AnalyticRichData::Default:
      AddDefault(wrapper);
      break;
    case AnalyticRichData::DefaultWithSessionData:
      AddDefault(wrapper);
      AddSession(wrapper);
      break;
  }
  // Without a project in the settings, nothing is sent. Checked only now, so that duplicate keys are always
  // logged.
  if (!_manager) return;
  // Queue the event even if it can go at once, so that older ones leave before it.
  _waiting.push_back(wrapper);
  // Consent alone sends nothing; the next event does. If three events wait and a fourth is sent
  // after the player agrees, all four go out, oldest first. Without a GDPR service, nothing is
  // held back.
  if (_gdpr && !_gdpr->CheckGDPRAgreed()) return;
  // The queue is emptied before the loop, so an event that is added meanwhile can't disturb it and
  // none is sent twice.
  for (const BrambleStatEventWrapper& waiting : std::exchange(_waiting, {}))
    _manager->SendEvent(waiting.event()).Fail([](const Error& error) {
      // Cut, because it contains the server's whole answer, and each event of a batch logs it.
      CustomLog::LogWarning(CutUtf8(error.message(), 200));
    });
}

// ---- data that is added to events

void BrambleStatService::AddAccount(BrambleStatEventWrapper& wrapper) const {
  const StatDefaultFields& fields = _defaultFields;
  wrapper.SetUID(fields.uid)
      .SetString("uuid", fields.uuid)
      .SetStringPD("realm", fields.realm)
      .SetUInt32("usuid", fields.sessionUint);
}

// Before the login the uid is empty, and the event carries only the client version.
void BrambleStatService::AddMinimum(BrambleStatEventWrapper& wrapper) const {
  if (!_defaultFields.uid.empty()) AddAccount(wrapper);
  wrapper.SetStringPD("client_version", _defaultFields.client_version);
}

// Don't combine this with AddMinimum: both set the account and client_version, and second values
// would be logged and left out.
void BrambleStatService::AddDefault(BrambleStatEventWrapper& wrapper) const {
  const StatDefaultFields& fields = _defaultFields;
  if (!fields.uid.empty()) {
    AddAccount(wrapper);
    wrapper.SetProvider(fields.provider).SetRegDate(fields.registered).SetVisits(fields.visits);
  }
  // Without a game controller, the elapsed time is sent as 0.
  Ref<IGameController> session = _session.instance();
  wrapper.SetStringPD("os_version", fields.os_version)
      .SetStringPD("device", fields.device)
      .SetStringPD("client_version", fields.client_version)
      .SetUInt("screen_width", fields.screen_width)
      .SetUInt("screen_height", fields.screen_height)
      .SetUInt("screen_dpi", fields.screen_dpi)
      .SetUInt("ram", fields.ram)
      .SetULong("session_elapsed_ms", session ? ToInt64(session->sessionTimeMs()) : 0)
      .SetPartner(CutUtf8(fields.ad_partner, 500))  // longer texts are rejected
      .SetString("adjust_id", fields.ad_id)
      .SetString("idfv", fields.idfv)
      .SetString("idfa", fields.idfa)
      .SetString("advertising_id", fields.advertising_id)
      .SetSite(fields.site)
      .SetDeviceId(fields.device_id);
}

void BrambleStatService::AddSession(BrambleStatEventWrapper& wrapper) const {
  Ref<commands::IRKCommandDispatcher> dispatcher = _dispatcher.instance();
  // Until the sync is complete, the player's figures can't be relied on, so the event goes out
  // without them.
  if (!dispatcher || !dispatcher->syncComplete()) return;
  Ref<IStatPlayer> player = _player.instance();
  Ref<IStatResources> resources = _resources.instance();
  Ref<IStatBlueprints> blueprints = _blueprints.instance();
  // These three are needed together: if one is missing, none of the session data is added. Heroes
  // are optional and are handled at the end.
  if (!player || !resources || !blueprints) return;

  wrapper.SetULong("player_level", player->level())
      .SetSoftCurrency(resources->soft())
      .SetHardCurrency(resources->hard())
      .SetInt("energy_balance", FitSigned(resources->energy()))
      .SetUInt("energy_limit", FitUnsigned(resources->energyLimit()))
      .SetUInt("prestige_value", FitUnsigned(player->prestige()));
  // The tiers {1, 4, 2} give a count of 3 and a maximum of 4. An empty list gives a count of 0 and
  // no maximum, because there is no element to read.
  std::vector<int32_t> tiers = blueprints->unlockedTiers();
  wrapper.SetULong("blueprints_unlocked", int64_t(tiers.size()));
  if (!tiers.empty()) wrapper.SetUInt("max_bp_tier", FitUnsigned(*std::ranges::max_element(tiers)));

  if (Ref<IStatHeroes> heroes = _heroes.instance()) {
    // Each member's name becomes a key of the event, so a new figure for heroes needs no change
    // here. Its name must differ from the keys set above, or its value is left out.
    Json figures = ToJsonValue(heroes->Refresh());
    for (const auto& [name, value] : figures.members()) wrapper.SetULong(name, value.AsWhole());
  }
}

}  // namespace core
