/*
 * Works out the partner behind an install and passes it, with the adid, to the statistics and the
 * game server. Init starts the SDK and asks for the install referrer; both answers come back
 * through callbacks. An attribution that yields no partner makes its task wait for the referrer
 * and have that decoded. The game server is told once both the partner and the sync are there,
 * whichever comes last. The event methods stand apart from this: they need the tokens from Init
 * and a production server from UpdateAuthData.
 */
#include "external/adapters/AdjustBridge.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/store/AdPayloads.h"
#include "core/settings/ISettings.h"
#include "core/statistics/AttributionFlows.h"
#include "core/statistics/IBrambleStatService.h"
#include "core/statistics/StatDefaultFields.h"
#include "engine/device/Preferences.h"
#include "libs/analytics/AdjustHelper.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace external {
namespace {

constexpr const char* SAVED_USER_ID_KEY = "AdjustBridge_SAVED_USER_ID_KEY";
constexpr const char *Organic = "Organic", *Unknown = "unknown";

// The partner whose advertisement has brought the player, if the SDK knows it.
std::optional<std::string> GetPartner(const AttributionData& attribution) {
  // A campaign takes precedence over the network. The marker is cut out wherever it stands:
  // "Summer(campaign_id)" becomes "Summer".
  if (!attribution.campaign.empty()) return ReplaceAll(attribution.campaign, "(campaign_id)", "");
  // No value here tells OnAttributionChanged to fall back on the install referrer.
  if (attribution.network != Organic) return std::nullopt;
  return attribution.trackerName.empty() ? Organic : attribution.trackerName;
}

// The answer is searched as plain text, not parsed: either key counts, wherever it stands, if its
// colon follows the closing quote directly.
bool IsServerError(const std::string& answer) {
  return answer.find("\"error\":") != std::string::npos || answer.find("\"debug_id\":") != std::string::npos;
}

std::string OrUnknown(const std::string& text) { return text.empty() ? Unknown : text; }

}  // namespace

AdjustBridge::AdjustBridge(IRKCommandServer& server, IRKCommandDispatcher& dispatcher, ISettings& settings,
                           LazyInjection<IBrambleStatService> statService)
    : _server(server), _dispatcher(dispatcher), _settings(settings), _statService(statService) {
  dispatcher.onSyncReady.Add(this, &AdjustBridge::SendDataToGameServer);
}

std::string AdjustBridge::adJustId() const { return _tokens ? TheAttribution().adid() : ""; }

void AdjustBridge::Init(const AdJust& settings) {
  _tokens = settings;
  // The listener is added before Start, so that it can't miss an attribution reported during the
  // start.
  TheAttribution().onChanged.Add(this, &AdjustBridge::OnAttributionChanged);
  TheAttribution().Start(settings.AppToken, ThePreferences().GetText(SAVED_USER_ID_KEY));
  CustomLog::Log("Call GetInstallReferrerInfo");
  RequestInstallReferrer(Delegate<const std::optional<std::string>&>(this, &AdjustBridge::OnInstallReferrer));
}

void AdjustBridge::UpdateAuthData(const std::string& userId, const std::string& serverInstance) {
  // Stored for the next start of the client, when Init hands this id to the SDK.
  ThePreferences().SetText(SAVED_USER_ID_KEY, userId);
  ThePreferences().Save();
  _enableEvents = serverInstance.find("prod") != std::string::npos;
}

// ---- which advertisement has brought the player

void AdjustBridge::OnInstallReferrer(const std::optional<std::string>& referrer) {
  CustomLog::Log("OnInstallReferrerInfoReceived");
  // A missing referrer becomes "", not an empty optional, because PartnerOfInstallReferrer waits
  // for as long as the optional is empty.
  _installReferrer = referrer.value_or("");
  CustomLog::Log(_installReferrer->empty() ? "_installReferrer failed" : "_installReferrer:: " + *referrer);
  if (referrer)
    StatHelper::GetCustomFlow<AdjustInstallReferrerFlow>().SendRawInstallReferrerOneTime(*referrer);
}

IBrambleTask<> AdjustBridge::OnAttributionChanged(AttributionData attribution) {
  CustomLog::Log(Format("Attribution changed:: {0}", attribution.trackerName));
  CustomLog::Log("Attribution adid:: " + attribution.adid);
  CustomLog::Log("Attribution campaign:: " + attribution.campaign);
  std::optional<std::string> partner = GetPartner(attribution);
  // The task may be suspended here for a while. It has its own copy of the attribution, and
  // _partner stays unset until the answer is there, which holds back SendDataToGameServer.
  if (!partner) partner = co_await PartnerOfInstallReferrer();
  _partner = partner;
  _adid = attribution.adid;
  if (!_partner->empty()) _statService->defaultFields().SetAdJustPartner(*_partner);
  if (!_adid.empty()) _statService->defaultFields().SetAdId(_adid);
  // If the sync isn't complete yet, nothing is lost: onSyncReady calls the same method later.
  if (_dispatcher.syncComplete() && _server.IsOpen(BackName::Game)) SendDataToGameServer();
}

IBrambleTask<std::string> AdjustBridge::PartnerOfInstallReferrer() {
  CustomLog::Log("Wait install referer");
  co_await BrambleTasksUtilities::WaitWhile(this, [this] { return !_installReferrer; });
  CustomLog::Log(Format("Wait install referer ended result: {0}", !_installReferrer->empty()));
  if (_installReferrer->empty()) co_return Unknown;
  CustomLog::Log("Wait TryDecodePartnerAndroid");
  try {
    const LocalServerSettings& servers = _settings.localServerSettings();
    CustomLog::Log(Format("projectId:: {0} clientType:: {1}", servers.vexaProjectId, servers.clientType));
    std::optional<std::string> answer = co_await analytics::GetCampaignGroupNameByInstallReferrer(
        false, *_installReferrer, servers.vexaProjectId, servers.clientType);
    CustomLog::Log("decoded partner:: " + answer.value_or(Unknown));
    // An answer without an error is the partner's name, and no answer means "unknown". An error
    // text is reported to the statistics and must not be taken for a name, so it goes on to the
    // last line.
    if (!answer || !IsServerError(*answer)) co_return answer.value_or(Unknown);
    StatHelper::GetCustomFlow<AdjustPartnerRaw>().SendRawPartnerError(*answer);
  } catch (...) {
    // An exception ends in "unknown" as well. If it left this task, OnAttributionChanged would
    // never set _partner, and the game server would get no data.
    CustomLog::LogException(ErrorPtr::Current());
  }
  co_return Unknown;
}

void AdjustBridge::SendDataToGameServer() {
  // The order of the two conditions matters: without a partner the exchange isn't evaluated, so a
  // call that comes too early doesn't use up the only send.
  if (!_partner || std::exchange(_dataSended, true)) return;
  _server.SendCommandToServer(RKUpdatePlayerMarketingData{.data = {OrUnknown(*_partner), OrUnknown(_adid)}});
  CustomLog::Log("client adjust_id:: " + OrUnknown(_adid) + " adjust_partner:: " + OrUnknown(*_partner));
}

// ---- reports to the SDK

void AdjustBridge::SendPurchaseEvent(const AttributedPurchase& paymentItem) {
  // _tokens is checked too, since it is dereferenced below and has no value before Init.
  if (!_enableEvents || !_tokens) return CustomLog::Log("SendPurchaseEventIfNotEditor disabled");
  CustomLog::Log("Try send aj_purchase");
  Track("aj_purchase", {.token = _tokens->aj_purchase,
                        .revenue = paymentItem.localPrice,
                        .currency = paymentItem.currencyId,
                        .partnerParameters = {{"aj_content_type", paymentItem.productId},
                                              {"aj_quantity", std::to_string(paymentItem.quantity)},
                                              {"aj_content_id", paymentItem.storeProductId}}});
}

void AdjustBridge::SendTutorialCompleteEvent() {
  CustomLog::Log("Try SendTutorialCompleteEvent");
  if (_enableEvents && _tokens) Track("aj_tutor_complete_event", {.token = _tokens->aj_tutor_complete_event});
}

void AdjustBridge::SendPlayer5LevelEvent() {
  CustomLog::Log("Try SendPlayer5LevelEvent");
  if (_enableEvents && _tokens) Track("aj_level_5_event", {.token = _tokens->aj_level_5_event});
}

void AdjustBridge::Track(const char* name, AttributionEvent event) {
  // The success line is written only if CatchAndLog returns true.
  if (CatchAndLog(name, [&] { TheAttribution().Track(std::move(event)); }))
    CustomLog::Log(Format("Sended {0} event", name));
}

}  // namespace external
