/*
 * Opens the support desk's pages and supplies its staff with the log and facts about the player.
 * Init installs the desk and may ask for the number of unread messages, which is merely logged.
 * Both Show methods call Prepare first, so that the log and the facts are up to date before a page
 * opens. Facts are gathered one by one, and one that can't be found is reported as "unknown".
 */
#include "external/adapters/HelpshiftBridge.h"

#include "core/logging/IBrambleRovlogsService.h"
#include "core/login/IKinswayConnect.h"
#include "core/platform/IGDPRService.h"
#include "core/platform/IPlatformStuff.h"
#include "core/start/CallIfPresent.h"
#include "core/start/IGameController.h"
#include "engine/device/services/SupportDesk.h"
#include "external/SdkSettings.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"
#include "social_sdk/device/DeviceHelper.h"

namespace external {
namespace {

constexpr const char* InstallConfiguration = R"({
  "callbackObject": "HelpshiftBridge", "enableInAppNotification": "no", "enableDefaultFallbackLanguage": "yes",
  "disableEntryExitAnimations": "no", "enableInboxPolling": "no", "enableLogging": "no",
  "enableAutomaticThemeSwitching": "yes", "disableErrorReporting": "no", "screenOrientation": 1,
  "supportedFileFormats": ["token"]})";

constexpr const char* ConversationConfiguration = R"({
  "enableContactUs": "after_viewing_faqs", "gotoConversationAfterContactUs": "no", "requireEmail": "no",
  "hideNameAndEmail": "no", "enableFullPrivacy": "no", "showSearchOnNewConversation": "no",
  "showConversationResolutionQuestion": "yes", "enableTypingIndicator": "yes",
  "showConversationInfoScreen": "yes"})";

}  // namespace

void HelpshiftBridge::Init(const Helpshift& settings) {
  SupportDesk& desk = TheSupportDesk();
  desk.Install(settings.API_KEY, settings.DOMAIN, settings.APP_ID_ANDROID, Json::Parse(InstallConfiguration));
  CustomLog::Log("Helpshift successfully initialized");
  desk.onUnreadCount.Add(this, &HelpshiftBridge::OnUnreadCount);
  // This request identifies the device, so the player must have agreed to the privacy policy. Before that he
  // can't have any messages yet.
  Ref<IGDPRService> gdpr = _ioc.TryGetClass<IGDPRService>();
  // Without a GDPR service there is no consent to check, and the request is made. The listener was
  // added above, so it is there when the count arrives.
  if (!gdpr || gdpr->CheckGDPRAgreed()) desk.RequestUnreadCount();
}

void HelpshiftBridge::OnUnreadCount(int count) {
  CustomLog::Log(Format("Unread messages of the support desk: {0}", count));
}

void HelpshiftBridge::ShowFaq() {
  Prepare();
  TheSupportDesk().ShowFaq();
}

void HelpshiftBridge::ShowContactUs(const std::string& prefillMsg) {
  Prepare();
  // Parsed anew for each call, so the prefilled text of one conversation can't turn up in the
  // next. Without a text the key is left out altogether.
  Json configuration = Json::Parse(ConversationConfiguration);
  if (!prefillMsg.empty()) configuration.Member("conversationPrefillText") = prefillMsg;
  TheSupportDesk().ShowConversation(std::move(configuration));
}

void HelpshiftBridge::Prepare() {
  Tell(_ioc, &IBrambleRovlogsService::SendLogsFromMemory, IBrambleRovlogsService::HELPSHIFT_MEM_LOG);
  const Json facts = GetCommonMetaData();
  // Only the logged copy goes through WithoutSecrets; the desk gets the facts unchanged.
  CustomLog::Log("meta:: \n " + WithoutSecrets(facts.ToText()));
  TheSupportDesk().SetMetadata(facts);
}

Json HelpshiftBridge::GetCommonMetaData() const {
  Json facts;
  // Each fact has its own provider, run inside CatchAndLog under the fact's key. The value stays
  // null if the provider doesn't deliver one.
  auto add = [&](const char* key, const std::function<Json()>& provider) {
    Json value;
    CatchAndLog(key, [&] { value = provider(); });
    // Null and "" both become "unknown", but a 0 is kept: a payment_sum of 0 is a fact, not a gap.
    facts.Member(key) = value.isNull() || value == Json("") ? Json("unknown") : value;
  };
  add("device_id", [] { return social_sdk::DeviceHelper::deviceId(); });
  add("launch_duration", [] { return double(RoundToEven(TheClock().realTime())); });
  add("game_duration", [] { return double(RoundToEven(TheClock().time())); });
  // The services are fetched inside the providers, so that a failing Require concerns just the one
  // fact and not the whole list.
  add("load_state", [&] { return NameOf(_ioc.Require<IGameController>().lastGameState()); });
  add("device_model", [&] { return _ioc.Require<IPlatformStuff>().GetDeviceModel(); });
  add("os", [&] { return _ioc.Require<IPlatformStuff>().GetOperatingSystem(); });
  add("os_version", [&] { return _ioc.Require<IPlatformStuff>().GetOperatingSystemVersion(); });
  add("user_id", [&] { return _ioc.Require<IKinswayConnect>().stringUserId(); });
  add("payment_sum", [&] {
    const QuorlithVexaProjectData* project = _ioc.Require<IKinswayConnect>().projectData();
    // Without project data this returns null, which add turns into "unknown".
    return project ? Json(project->payment_sum) : Json();
  });
  return facts;
}

}  // namespace external
