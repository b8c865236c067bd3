/*
 * Logs the player in and links his account with one at a provider. Connect asks for consent and
 * passes `_next` to LogIn, which builds a new manager, authorizes through SignIn or TakeSession,
 * and turns the outcome into a result. Merge works on the manager that a login has created, so a
 * Connect must come first. Its answer arrives later in OnMerge or OnMergeError. If the merge finds
 * another session, OnMerge only stores it in `_next` and raises an event; the switch happens in
 * the following Connect.
 */
#include "game/login/KinswayConnect.h"

#include "core/application/ApplicationHoldService.h"
#include "core/logging/RovlogHelper.h"
#include "core/platform/IGDPRService.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/settings/ISettings.h"
#include "core/statistics/GameEventsStatFlow.h"
#include "core/statistics/IBrambleStatService.h"
#include "core/statistics/StatDefaultFields.h"
#include "external/CrashlyticsService.h"
#include "game/login/QuorlithBrambleManager.h"
#include "libs/account/BrambleServerData.h"
#include "libs/account/consent/BrambleGdprHelper.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/device/DeviceHelper.h"
#include "social_sdk/providers/LoginParams.h"
#include "social_sdk/session/PushRegistrarExtension.h"

namespace login {

using namespace account;
using external::CrashlyticsService;
using social_sdk::ProviderType;

namespace {

constexpr char guestName[] = "GuestUser";

// Counts frames, not time: called with 5 at frame 100, it ends once the clock shows frame 105.
// With 0 the condition is false at once.
IBrambleTask<> WaitFrames(int frames, const CancellationToken& token = {}) {
  int64_t end = TheClock().frame() + frames;
  return BrambleTasksUtilities::WaitWhile([end] { return TheClock().frame() < end; }, token);
}

// Waits for the task's result, but stops waiting when the token is cancelled. The task itself goes on.
template <class T>
IBrambleTask<T> OrCancelled(const IBrambleTask<T>& task, const CancellationToken& token) {
  // The token can finish `first` before the task does. The callbacks therefore use the Try forms,
  // so that a late value or error is dropped.
  BrambleTaskCompletionSource<T> first(token);
  task.Done([first](const T& value) { first.TrySetValue(value); }).Fail([first](const ErrorPtr& error) {
    first.TrySetError(error);
  });
  return first.ResultTask();
}

// Cancels a login that takes too long. Otherwise the old login could still succeed during the next one.
IBrambleTask<BrambleAuthorizeResult> InTime(
    std::function<IBrambleTask<BrambleAuthorizeResult>(CancellationToken)> begin, double seconds,
    CancellationToken token) {
  // The login gets a token of its own instead of the caller's, because it must also be cancelled
  // on a timeout, when the caller has cancelled nothing.
  CancellationSource login;
  try {
    co_return co_await OrCancelled(BrambleTasksUtilities::OrTimeout(begin(login.token()), TimeSpan(seconds)),
                                   token);
  } catch (...) {
    // A timeout, the caller's cancellation and a failure of the login itself all arrive here. The
    // same exception is thrown on, because LogIn tells these cases apart by its type.
    login.Cancel();
    throw;
  }
}

bool IsOfProvider(BrambleAuthorizeError error) {
  using enum BrambleAuthorizeError;
  return error == LoginProviderCanceled || error == LoginProviderDisabled || error == LoginProviderFailed;
}

// Returns null for the guest, and for providers that the game doesn't offer.
social_sdk::InitAndLoginParamsPtr CreateLoginParameters(ProviderType provider) {
  // The callers treat null differently: SignIn falls back to guest parameters, while Merge gives
  // up with LoginFailed.
  if (provider == ProviderType::AppleID)
    return std::make_shared<social_sdk::AppleIDProviderInitAndLoginParams>(AppleLoginOptions::None);
  return provider == ProviderType::Google ? std::make_shared<social_sdk::GooglePlayInitAndLoginParams>()
                                          : nullptr;
}

}  // namespace

KinswayConnect::KinswayConnect(ISettings& settings, IApplicationHoldService& applicationHoldService,
                               ILocalUserSettings& userSettings, LazyInjection<IGDPRService> gdpr,
                               LazyInjection<IBrambleStatService> brambleStat)
    : _settings(settings),
      _applicationHoldService(applicationHoldService),
      _userSettings(userSettings),
      _gdpr(gdpr),
      _brambleStat(brambleStat) {
  // Both start with the saved provider. LogIn saves it only for logins that aren't temporary, so a
  // restart returns to the player's own account.
  _next = _last = {.provider = ProviderType(userSettings.loginProvider.value())};
}

// Removes this object's listeners first. Otherwise a merge that is still running would be reported as failed.
KinswayConnect::~KinswayConnect() { EndLife(); }

// ---- the account

Ref<IBrambleManager> KinswayConnect::manager() const { return _manager.get(); }

// Points into data reached through the current manager. Don't keep the pointer across a Connect,
// because CreateManager replaces that manager.
QuorlithVexaProjectData* KinswayConnect::projectData() const {
  return _manager && _manager->project ? &*_manager->project : nullptr;
}

const BrambleUser* KinswayConnect::user() const {
  return _manager && _manager->ServerData()->Social.User ? &*_manager->ServerData()->Social.User : nullptr;
}

std::string KinswayConnect::stringUserId() const { return user() ? user()->id : ""; }
std::string KinswayConnect::extUserId() const { return user() ? user()->extId : ""; }
std::string KinswayConnect::serverInstance() const {
  return _manager ? _manager->ServerData()->Instname.value_or("") : "";
}

// Before a login the id is an empty string, which isn't a number: the result is then 0, with an
// error in the log.
int64_t KinswayConnect::userId() const {
  std::optional<int64_t> id = ParseNumber<int64_t>(stringUserId());
  if (!id) CustomLog::LogError("Unable to get <long> userID from BrambleManager");
  return id.value_or(0);
}

social_sdk::Platform KinswayConnect::platform() const {
  return social_sdk::KinswayEngineUtils::GetPlatform();
}

// 0 means either that there is no manager yet or that the id can't be read as a number.
int32_t KinswayConnect::instanceId() const {
  if (!_manager) return 0;
  return ParseNumber<int32_t>(
             social_sdk::Tools::PlainText(_manager->ServerData()->Social.Auth["instance"]["id"]))
      .value_or(0);
}

// ---- the login

IBrambleTask<KinswayLoginResult> KinswayConnect::Connect(uint32_t timeHash,
                                                         CancellationToken cancellationToken) {
  // Cleared first, so that after a failed login the id of the previous session isn't reported.
  _sessionId = 0;
  _initTimeHash = timeHash;
  if (!co_await IsGDPRAccepted(cancellationToken)) co_return KinswayLoginResult();
  // Must be read before LogIn, because a successful login overwrites `_next` and so drops its
  // session.
  const bool wasFound = needRelogin();
  KinswayLoginResult result = co_await LogIn(_next, cancellationToken);
  // If the server refuses the player's account, he becomes a guest. If this fails too, the next call of
  // Connect tries his account again, because `_next` is unchanged.
  if (result.isRefused && !_next.isGuest()) {
    // The refusal may be a mistake. `isForNow` makes the player a guest only until the next start.
    const bool isForNow = !result.isSignedOut && !wasFound;
    // Example: the server refuses a Google account without a sign-out, and no session was pending.
    // `isForNow` is then true, and the saved provider stays Google. After a sign-out it is false,
    // and LogIn saves Guest as the provider.
    result = co_await LogIn({.isForNow = isForNow, .isRefused = isForNow}, cancellationToken);
    // Forgets the provider of the refused account. Otherwise the next merge would find this account again.
    if (result.isSuccess && wasFound) EndWithoutLink();
  }
  // If a temporary login as a guest fails, next try the account that worked last.
  if (!result.isSuccess && _next.isForNow) _next = _last;
  // If the guest is another player than before, the client starts anew and comes here again.
  if (result.login.isRefused) OnMergeEnded.Raise(false);
  co_return result;
}

// Works because a temporary login leaves the saved provider untouched. If `_next` isn't temporary,
// nothing changes, so a session waiting there is kept.
void KinswayConnect::ReturnToOwnAccount() {
  if (_next.isForNow) _next = _last = {.provider = ProviderType(_userSettings.loginProvider.value())};
}

IBrambleTask<bool> KinswayConnect::IsGDPRAccepted(CancellationToken token) {
  // The consent service takes no token, so OrCancelled ends the wait here and at the dialog below.
  if (!co_await OrCancelled(_gdpr->NeedToAskGDPR(), token)) co_return true;
  CustomLog::Log("GDPR start");
  co_await WaitFrames(5, token);  // the splash screen must be visible before the device's dialog covers it
  if (!(co_await OrCancelled(_gdpr->ShowGDPRCompliance(), token)).isAgreed) co_return false;
  StatHelper::GetCustomFlow<GameEventsStatFlow>().SendEulaAccept();
  CustomLog::Log("GDPR ended");
  co_return true;
}

// Runs for each login attempt, also for the second one as a guest within the same Connect. Nothing
// of the previous manager is carried over.
void KinswayConnect::CreateManager() {
  CrashlyticsService::ResetSession();
  CustomLog::Log("Kinsway connect");
  BrambleManagerInitParams params = CreateParameters();
  social_sdk::DeviceHelper::SetTestDeviceId(std::nullopt);
  BrambleGdprHelper::SetIsGdprAccepted(true);  // the game has already asked for the player's consent
  // These variants came from a merge on the old manager, which is about to be replaced.
  _openConflict.clear();
  _manager = std::make_unique<QuorlithBrambleManager>(std::move(params));
  // A token that arrived earlier was given to an older manager at best, so the new one has to get
  // it too. This must follow the assignment, because SendPushToken dereferences `_manager`.
  if (tokenReceived()) SendPushToken();
}

BrambleManagerInitParams KinswayConnect::CreateParameters() const {
  const LocalServerSettings& server = _settings.localServerSettings();
  // Any positive `debug` passes true; 0 and negative values pass false.
  BrambleManagerInitParams params(server.vexaProjectId, server.debug > 0, server.clientType);
  CustomLog::Log(Format("[KINSWAY] INIT AS DEV: {0}", params.Dev));
  params.MobileParams = {.Sandbox = server.sandbox, .PaymentInitSKU = {_settings.initSku()}};
  params.Http = network;
  params.LockDevParameter = true;
  // Removes blanks around the version: " 1.2 " is sent as "1.2".
  params.Version = Trim(_settings.localSettings().clientVersion);
  return params;
}

// Turns exceptions into a result, so that Connect can decide what to try next. `login` is a copy,
// which matters because Connect passes `_next` and this method overwrites `_next`.
IBrambleTask<KinswayLoginResult> KinswayConnect::LogIn(NextLogin login, CancellationToken token) {
  try {
    // Stands inside the try block, so an early cancellation also becomes a result, and the
    // existing manager isn't replaced.
    token.ThrowIfCancelled();
    CreateManager();
    // A session takes precedence over the provider. The provider then only says what to record
    // after success.
    KinswayLoginResult result = OnAuthCallback(co_await (
        login.session.isNull() ? SignIn(login.provider, token) : TakeSession(login.session, token)));
    // Leaves before anything is remembered, so `_next`, `_last` and the saved provider still
    // describe the earlier state.
    if (!result.isSuccess) co_return result;
    _ownId = stringUserId();
    // The session is left out on purpose of this assignment: it serves for one login, and the
    // following ones go through the provider.
    _next = _last = {.provider = login.provider, .isForNow = login.isForNow};
    if (!login.isForNow) {
      _userSettings.loginProvider.SetValue(int32_t(login.provider));
      _userSettings.loginProvider.Save();
    }
    // A guest login doesn't touch the link state, so a failed or unfinished merge stays visible in
    // it.
    if (login.provider != ProviderType::Guest) SetLink(PlatformLoginState::LoginSuccess, login.provider);
    result.login = std::move(login);
    co_return result;
  } catch (...) {
    ErrorPtr error = ErrorPtr::Current();
    if (!token.isCancelled()) CustomLog::LogException(error);
    KinswayLoginResult result = KinswayLoginResult::FromException(*error);
    // A cancellation or a timeout isn't an answer from the server, so it must not make the player
    // a guest in Connect. Any other exception counts as a refusal.
    result.isRefused = !error.As<CancellationError>() && !error.As<TimeoutError>();
    // Example: a Google login without a session that times out gives `canBeGuest` true and
    // `isRefused` false. With a session, or for a guest, both are false.
    result.canBeGuest = error.As<TimeoutError>() && login.session.isNull() && !login.isGuest();
    co_return result;
  }
}

// Uses the 30-second guest limit whatever the provider, because the session is passed straight to
// the manager without provider parameters.
IBrambleTask<BrambleAuthorizeResult> KinswayConnect::TakeSession(const Json& session,
                                                                 CancellationToken token) {
  RovlogHelper::AddConnectionStep("kinsway_force_auth_start", "device_id: " + RovlogHelper::DeviceTag());
  return InTime([this, session](CancellationToken login) { return _manager->Authorize(session, login); },
                GUEST_LOGIN_TIMEOUT, token);
}

IBrambleTask<BrambleAuthorizeResult> KinswayConnect::SignIn(ProviderType provider, CancellationToken token) {
  LoginParams params = CreateLoginParameters(provider);
  if (!params) params = std::make_shared<social_sdk::GuestProviderInitAndLoginParams>(guestName);
  params->extraProjectData = StatFields();
  // The member is added only when a branch is set, so without one the key is absent instead of
  // empty.
  if (const std::string& branch = _settings.localSettings().tutorialBranch; !branch.empty())
    params->extraProjectData.Member("force_tutorial_branch") = branch;
  RovlogHelper::AddConnectionStep(
      "kinsway_auth_start", Format("user_name: {0}, device_id: {1}", guestName, RovlogHelper::DeviceTag()));
  // The limit follows the parameters, not the argument: a provider that the game doesn't offer has
  // become a guest above and gets 30 seconds instead of 90.
  return InTime(
      [this, params](CancellationToken login) { return _manager->AuthorizeWithLogin(params, login); },
      params->provider == ProviderType::Guest ? GUEST_LOGIN_TIMEOUT : PLATFORM_LOGIN_TIMEOUT, token);
}

Json KinswayConnect::StatFields() {
  StatDefaultFields& fields = _brambleStat->defaultFields();
  // The fields object is shared and keeps its last time, so it must be updated before it is turned
  // into JSON.
  fields.UpdateLocalTime();
  return ToJsonValue(fields);
}

KinswayLoginResult KinswayConnect::OnAuthCallback(const BrambleAuthorizeResult& authResult) {
  if (!authResult.Success) {
    std::string message = WithoutSecrets(authResult.ErrorMessage);
    const bool isMaintenance = authResult.ErrorType == BrambleAuthorizeError::MaintenanceMode;
    RovlogHelper::SendFailConnectionLogs("kinsway_auth_failed", message);
    CustomLog::LogError("Authentication failed: " + message);
    // Three examples: MaintenanceMode isn't a refusal, so the player's account is kept. An
    // answered LoginProviderCanceled sets both `isRefused` and `isSignedOut`, so Connect makes him
    // a lasting guest. An unanswered LoginProviderFailed sets only `canBeGuest`, which leaves the
    // choice to the player.
    return {.isRefused = !isMaintenance && !authResult.IsUnanswered,
            .isSignedOut = IsOfProvider(authResult.ErrorType) && !authResult.IsUnanswered,
            .canBeGuest =
                authResult.IsUnanswered && authResult.ErrorType == BrambleAuthorizeError::LoginProviderFailed,
            .error = Format("{0} : {1}", authResult.ErrorType, message)};
  }
  // LogIn catches this and reports it as a refusal, so a provider login without project data also
  // falls back to the guest.
  if (!projectData()) throw BrambleException("QuorlithVexaProjectData is null");
  const QuorlithVexaProjectData& project = *projectData();
  CustomLog::Log(Format("Logged in as {0}", userId()));
  _settings.AddProjectData(project);
  CustomLog::LogWarning("vexaPartner is: " + project.partner);
  RovlogHelper::AddConnectionStep("kinsway_auth_success",
                                  "game_host:" + (project.game() ? project.game()->host : ""));
  _sessionId = project.usuid;
  CrashlyticsService::StartSession(stringUserId(), std::to_string(_sessionId));
  return {.isSuccess = true,
          .authString = _manager->ServerData()->Social.Auth["request_auth"].AsText(),
          .data = project};
}

// ---- notifications

void KinswayConnect::RegisterPushToken(std::string token) {
  // Stored before the wait, because CreateManager reads it too and may run before the player is
  // authorized.
  _pushToken = std::move(token);
  SendPushTokenWhenAuthorized();
}

// Checks `_manager` anew in each frame, because it may be null at first and a login may replace
// it. The token is read only when it is sent, so if a newer one arrives during the wait, that one
// goes out.
IBrambleTask<> KinswayConnect::SendPushTokenWhenAuthorized() {
  while (!_manager || !_manager->Authorized()) co_await NextFrame;
  co_await WaitFrames(3);
  CustomLog::Log("Register push token");
  SendPushToken();
}

void KinswayConnect::SendPushToken() {
  social_sdk::PushRegistrarExtension::RegisterPushToken(*_manager->Kinsway(), _pushToken,
                                                        social_sdk::PushTokenType::PUSH_TOKEN_FIREBASE);
}

// ---- merging accounts

void KinswayConnect::ReLogin() {
  // Replaces whatever provider was chosen before. It must be set before Merge, which takes its
  // provider from this setting.
  _userSettings.socialProvider.SetValue(int32_t(ProviderType::Google));
  _userSettings.SaveCommonSettings();
  Merge();
}

// Also cancels a merge that is still under way, because it might switch the account later.
void KinswayConnect::SaveLoginAsGuest() {
  // Raises no event and leaves the saved social provider as it is. Only the link state in memory
  // changes.
  _merging.Cancel();
  SetLink(PlatformLoginState::LoginSuccess, ProviderType::Guest);
}

void KinswayConnect::Merge() {
  int32_t linked = _userSettings.socialProvider.value();
  // EndWithoutLink stores -1, so after a failed merge this line ends the next attempt until a
  // provider is chosen again.
  if (linked < 1) return void(_platformLoginState = PlatformLoginState::NoLoginFound);
  _platformLoginState = PlatformLoginState::WaitForLogin;
  if (ProviderType(linked) == ProviderType::Guest) return SaveLoginAsGuest();

  LoginParams params = CreateLoginParameters(ProviderType(linked));
  if (!params) {
    CustomLog::LogError("Merge providerParams creation failed");
    return SetLink(PlatformLoginState::LoginFailed, ProviderType::Guest);
  }
  // The provider's login screen pauses the game. `hold` keeps the game from reconnecting after this pause,
  // until ten seconds after Cancel.
  auto hold = std::make_shared<IgnoreHoldRequest>();
  _applicationHoldService.WaitFor(hold);
  hold->Cancel();
  params->extraProjectData = StatFields();
  SendMergeEvent(TavrekStatEvent::merge_start);
  // A cancelled source stays cancelled. Without a new one, a merge after SaveLoginAsGuest would
  // get a token that is already cancelled.
  _merging = CancellationSource();
  AwaitMerge(manager()->MergeWithLogin(params, _merging.token()));
}

// The second step after OnMergeConflict. The answer goes through OnMerge again, so it may end the
// merge, ask for a new login or bring another conflict.
void KinswayConnect::Merge(const Variant& resolutionVariant) {
  _platformLoginState = PlatformLoginState::WaitForLogin;
  IBrambleTask<BrambleMergeResult> merge = manager()->ResolveMerge(resolutionVariant);
  _openConflict.clear();  // not earlier, because `resolutionVariant` may be an element of this list
  AwaitMerge(merge);
}

void KinswayConnect::AwaitMerge(const IBrambleTask<BrambleMergeResult>& merge) {
  merge.Done(this, &KinswayConnect::OnMerge).Fail(this, &KinswayConnect::OnMergeError);
}

void KinswayConnect::OnMerge(const BrambleMergeResult& result) {
  CustomLog::Log("KinswayConnect OnMerge() result:" + WithoutSecrets(result.ToString()));
  if (!result.Success) return EndWithoutLink();
  // The provider comes from the setting that Merge read at the start. It must be linked before the
  // switch below, because Reauthorize uses `_provider`.
  SetLink(PlatformLoginState::LoginSuccess, ProviderType(_userSettings.socialProvider.value()));
  _userSettings.socialProvider.Save();
  CustomLog::Log("Active provider now " + NameOf(_provider));
  SendMergeEvent(TavrekStatEvent::merge_success);
  switch (result.SuccessInstructions) {
    case BrambleMergeSuccessInstructions::None:
      return OnMergeEnded.Raise(true);
    case BrambleMergeSuccessInstructions::ResolveConflict:
      // Kept as well as sent, so that openConflict can still return the variants after the event,
      // until one is chosen or a new manager is created.
      _openConflict = result.ResolutionVariants;
      return OnMergeConflict.Raise(result.ResolutionVariants);
    case BrambleMergeSuccessInstructions::Reauthorize: {
      // If the merge has found the guest's own account, the player stays a guest.
      const Json& user = result.ReauthorizeData["social"]["user"]["id"];
      // Example: with `_ownId` "7", a found id of 7 is the guest's own account, and the next login
      // is recorded as Guest. With an id of 9 it is recorded under the linked provider.
      bool isGuest = social_sdk::Tools::PlainText(user) == _ownId;
      _next = {result.ReauthorizeData, isGuest ? ProviderType::Guest : _provider};
      return OnReauthRequest.Raise(result.ReauthorizeData);
    }
  }
}

void KinswayConnect::OnMergeError(const ErrorPtr& error) {
  // Returning here keeps the state that SaveLoginAsGuest has set. Going on would replace its
  // LoginSuccess with LoginFailed.
  if (error.As<CancellationError>())
    return;  // the merge was cancelled, for example by a newer one: that isn't a failure
  CustomLog::Log("KinswayConnect OnMerge() result: failed: " + WithoutSecrets(error->message()));
  SendMergeEvent(TavrekStatEvent::merge_failed);
  EndWithoutLink();
}

void KinswayConnect::EndWithoutLink() {
  SetLink(PlatformLoginState::LoginFailed, ProviderType::Guest);
  _userSettings.socialProvider.SetValue(-1);
  _userSettings.socialProvider.Save();
  // Comes last, so that listeners already find the failed state and the cleared setting.
  OnMergeEnded.Raise(false);
}

void KinswayConnect::SetLink(PlatformLoginState state, ProviderType provider) {
  _platformLoginState = state;
  _provider = provider;
}

void KinswayConnect::SendMergeEvent(TavrekStatEvent event) const {
  // The key is the hash from the latest Connect, which ties the merge events to that start.
  StatHelper::CreateStandardEvent(event).SetInitKey(_initTimeHash).Send(AnalyticRichData::Default);
}

}  // namespace login
