/*
 * Finds out whether the player must be asked for consent, asks with a native dialog and stores the
 * outcome in the preferences. NeedToAskGDPR looks at the stored values first and then queries the
 * domains one after another; whenever no clear answer is found, the player is asked.
 * ShowGDPRCompliance opens the dialog and sleeps until the accept button resolves _gdprTask.
 */
#include "core/platform/GDPRService.h"

#include "core/localisation/Localized.h"
#include "core/native/NativeDialog.h"
#include "core/statistics/GameEventsStatFlow.h"
#include "core/web/AsyncHttpRequest.h"
#include "core/web/IAsyncHttpClient.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/Browser.h"
#include "engine/device/services/CrashReporter.h"
#include "libs/base/Json.h"
#include "libs/http/MakerHosts.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

using localisation::Localized;

constexpr const char *GDPR_AGREED_PREFS = "gdpr_agreed", *SERVER_GDPR_IGNORE_FLAG = "gdp_ignore";
constexpr int HttpOkStatus = 200;

std::string Page(std::string_view domain, std::string_view path) {
  return Format("https://{0}{1}", domain, path);
}
std::string PolicyUrl() { return Page(http::makerDomains[0], "/en/privacy-policy"); }
std::string AgreementUrl() { return Page(http::makerDomains[0], "/en/user-agreement"); }

// Whether the player must be asked for his consent, by the server's answer. True if the answer is unclear:
// each login tells the server that he has agreed, and that must be true.
bool IsConsentNeeded(const std::string& body) {
  try {
    const Json answer = Json::Parse(body);
    const Json* needed = answer.members().Find("gdpr");
    if (!needed) return true;
    // A value such as 0 or "false" ends in the catch block below and so counts as true.
    if (needed->kind() != JsonKind::boolean) throw InvalidCastError("\"gdpr\" is neither true nor false");
    CustomLog::LogWarning(Format("GDPR server response {0}", needed->AsBool()));
    // Only a clear "false" is stored. CheckGDPRAgreed then returns true, and later calls of
    // NeedToAskGDPR need no request.
    if (!needed->AsBool()) ThePreferences().SetInt(SERVER_GDPR_IGNORE_FLAG, 1);
    return needed->AsBool();
  } catch (const Error& error) {
    CustomLog::LogException(error);
    return true;
  }
}

}  // namespace

void GDPRService::ShowDialog() {
  // Captures the completion source by value and not `this`, so the callback doesn't depend on the
  // service still existing.
  auto onButton = [accepted = _gdprTask](NativeButtonType button) {
    // The two link buttons open a page and leave the dialog open, since only the neutral button
    // means consent.
    if (button != NativeButtonType::Neutral)
      return TheBrowser().Open(button == NativeButtonType::Positive ? PolicyUrl() : AgreementUrl());
    // Stored before the task is resolved, so that the code waiting for it already finds
    // CheckGDPRAgreed() true.
    ThePreferences().SetText(GDPR_AGREED_PREFS, "yes");
    ThePreferences().Save();
    CustomLog::Log("GDPR adopted by user");
    // Several dialogs can share one source, so it may already be resolved by another one.
    accepted.TryResolve();
  };
  NativeDialogHelper::Show({
      .Title = Localized("privacy_policy/title"),
      .Description =
          Localized("privacy_policy/description", '"' + PolicyUrl() + '"', '"' + AgreementUrl() + '"'),
      .PositiveButtonTitle = Localized("privacy_policy/button/privacy_policy"),
      .NeutralButtonTitle = Localized("privacy_policy/button/accept"),
      .NegativeButtonTitle = Localized("privacy_policy/button/eula"),
      .Cancelable = false,
      .CloseOnPositive = false,
      .CloseOnNegative = false,
      .ResultCallback = onButton,
  });
}

bool GDPRService::CheckGDPRAgreed() const {
  return ThePreferences().GetInt(SERVER_GDPR_IGNORE_FLAG) == 1 ||
         ThePreferences().GetText(GDPR_AGREED_PREFS, "no") == "yes";
}

IBrambleTask<bool> GDPRService::NeedToAskGDPR() {
  if (CheckGDPRAgreed()) co_return false;
  // The first domain that answers with status 200 decides, even if its body is unreadable. If the
  // first gives 500 and the second {"gdpr": false}, the result is false.
  for (std::string_view domain : http::makerDomains)
    if (std::optional<std::string> body = co_await Fetch(Page(domain, "/law")))
      co_return IsConsentNeeded(*body);
  co_return true;
}

// The link is taken by value, so that it lives in the coroutine while the request runs.
IBrambleTask<std::optional<std::string>> GDPRService::Fetch(std::string link) {
  CustomLog::Log("Checking GDPR link: " + link);
  try {
    HttpRequestResult answer = co_await _httpClient.sendAsyncAwaitable(AsyncHttpRequest::makeRequest(link));
    if (answer.code == HttpOkStatus) co_return std::move(answer.body);
    CustomLog::LogErrorWithRovlogs("Unable to connect to " + link);
  } catch (...) {
    // Errors end here, so that NeedToAskGDPR can go on with the next domain.
    CustomLog::LogException(ErrorPtr::Current());
  }
  co_return std::nullopt;
}

IBrambleTask<GDPRResult> GDPRService::ShowGDPRCompliance() {
  try {
    CustomLog::Log("Show GDPR window");
    StatHelper::GetCustomFlow<GameEventsStatFlow>().SendEulaRaise();
    // Each call needs a new source, because one that is already resolved would end the wait at
    // once. It must be set before ShowDialog, which copies it into the callback.
    _gdprTask = BrambleTaskCompletionSource<>::Create();
    TheCrashReporter().Log("show_gdpr");
    ShowDialog();
    co_await _gdprTask.Task();
    CustomLog::Log("Hide GDPR window");
    co_return GDPRResult{.isAgreed = true};
  } catch (...) {
    CustomLog::LogException(ErrorPtr::Current());
    co_return GDPRResult{};
  }
}

}  // namespace core
