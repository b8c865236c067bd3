/*
 * Drives the life cycle that login providers share. Init awaits the subclass's DoInit and stores
 * its result through InitComplete. Login needs that result to be successful, passes it to DoLogin
 * through RunLogin, and ends in LoginComplete. The flags `_initializing` and `_logging` make later
 * callers wait, and the attempt number tells the current login from an outdated one. Logout and
 * KinswayAuthorizedWithError clear the login state but keep the init result.
 */
#include "social_sdk/providers/Provider.h"

#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/providers/Factory.h"
#include "social_sdk/social/FeaturesExtensions.h"

namespace social_sdk {

namespace {
// InitComplete and LoginComplete dereference the result, so a null one has to become an error
// before it gets there.
InitAndLoginResultPtr Given(InitAndLoginResultPtr result) {
  return result ? result : throw NullReferenceError("The provider gave no result");
}
}  // namespace

Provider::Provider(ProviderType id, std::shared_ptr<IProviderGateway> gateway)
    : _id(id), _gateway(std::move(gateway)) {
  _mixin = Factory::CreateProviderMixin(*this);
}

void Provider::SetData(Json data) {
  _data = std::move(data);
  DataUpdated();
}

// Keys that are missing leave the earlier values in place. The id comes first, because the
// client's features and the photo limits are looked up by it. DataUpdated runs before `_features`
// is rebuilt, so a subclass still sees the old features there.
void Provider::Populate(const Json& description) {
  if (!description["id"].isNull()) _id = Tools::JSONDeserialize<ProviderType>(description["id"]);
  if (!description["data"].isNull()) SetData(description["data"]);
  if (!description["features"].isNull()) _serverFeatures = description["features"];
  _features =
      FeaturesExtensions::DeserializeFeatures(_serverFeatures, FeaturesExtensions::GetClientFeatures(_id));
  _features.allPhotoDimensions = FeaturesExtensions::GetAllPhotoDimensions(_id, _features.photoDimensions);
  _features.allPhotoInvalidSubstrings =
      FeaturesExtensions::GetAllInvalidSubstring(_id, _features.photoInvalidSubstrings);
}

IBrambleTask<InitAndLoginResultPtr> Provider::Init(Platform platform, Json applicationData,
                                                   InitAndLoginParamsPtr initParams) {
  Log::Trace("{0}.Init()", ClassName(*this));
  if (_initializing) Log::Warning("{0}: Init() Already Initializing, waiting...", ClassName(*this));
  while (_initializing) co_await BrambleTasksUtilities::WaitWhile(this, [this] { return _initializing; });
  // Set on each call, even when the stored result is returned below. With application data, Login
  // later reuses the init result and doesn't call DoLogin.
  _autoLogin = !applicationData.isNull();
  // InitComplete sets `_initialized` for an unsuccessful result too, so only an exception lets
  // DoInit run again.
  if (_initialized) {
    Log::Trace("{0}: Init() Already Initialized. Returning last init result", ClassName(*this));
    UpdateInitAndLoginParamsWithoutInit(initParams);
    co_return _lastInitResult;
  }

  if (_mixin) _mixin->Init(platform, applicationData, initParams);
  _initParams = initParams;
  _platform = platform;
  FeaturesSupported::SetCurrentPlatform(platform);
  // There is no co_await between the wait loop and this line, so on one thread two callers can't
  // both start DoInit.
  _initializing = true;
  try {
    if (!_gateway) _gateway = Factory::CreateGateway(*this, _commonComponents);
    InitComplete(Given(co_await DoInit(platform, applicationData, initParams)));
  } catch (...) {
    // Without this, callers in the wait loop would never get past it.
    _initializing = false;
    throw;
  }
  co_return _lastInitResult;
}

void Provider::InitComplete(InitAndLoginResultPtr result) {
  Log::Trace("{0}.InitComplete() {1}", ClassName(*this), WithoutSecrets(result->ToString()));
  if (_mixin) _mixin->InitComplete(*result);
  _initializing = false;
  _initialized = true;
  _lastInitResult = std::move(result);
  if (_permission) _permission->Init();
  if (_viral) _viral->Init();
  if (_layout) _layout->Init();
}

IBrambleTask<InitAndLoginResultPtr> Provider::Login(CancellationToken token) {
  Log::Trace("{0}.Login()", ClassName(*this));
  if (!_lastInitResult || !_lastInitResult->success)
    throw Error("Login called but last init result is null or failed");
  if (token.isCancelled()) {
    LoginComplete(InitAndLoginResult::ErrorResult("Cancellation token already canceled"));
    throw CancellationError(ClassName(*this) + ": Cancellation token already canceled, Logging became false");
  }
  if (_logging) Log::Warning("{0}: Init() login is already in proccess; waiting...", ClassName(*this));
  while (_logging) co_await BrambleTasksUtilities::WaitWhile(this, [this] { return _logging; }, token);

  _logging = true;
  // Suppose that Logout interrupts login 1 and login 2 starts. When DoLogin of login 1 returns,
  // `_logging` is true again, but 1 differs from `_lastAttempt`, which is 2, so RunLogin drops the
  // old result.
  uint64_t attempt = ++_lastAttempt;
  try {
    co_return co_await RunLogin(attempt, token);
  } catch (...) {
    // An outdated login must leave the flags alone, because they belong to the newer one.
    if (attempt != _lastAttempt) throw;
    _logging = false;
    if (token.isCancelled()) LoginComplete(InitAndLoginResult::ErrorResult("Cancellation token canceled"));
    throw;
  }
}

IBrambleTask<InitAndLoginResultPtr> Provider::RunLogin(uint64_t attempt, CancellationToken token) {
  if (_mixin) _mixin->Login(*_lastInitResult);
  if (_autoLogin) {
    Log::Trace("{0}.Login() autocomplete...", ClassName(*this));
    LoginComplete(_lastInitResult);
    co_return _lastLoginResult;
  }
  InitAndLoginResultPtr result = Given(co_await DoLogin(_lastInitResult, token));
  if (token.isCancelled())
    throw CancellationError(ClassName(*this) +
                            ": Cancellation token was canceled. Login process was aborted");
  if (!_logging || attempt != _lastAttempt)
    throw CancellationError(ClassName(*this) + ": while waiting for DoLogin, Logging became false");
  if (result->success) _needCallLogout = true;
  LoginComplete(result);
  co_return result;
}

void Provider::LoginComplete(InitAndLoginResultPtr result) {
  Log::Trace("{0}.LoginComplete() {1}", ClassName(*this), WithoutSecrets(result->ToString()));
  if (_mixin) _mixin->LoginComplete(*result);
  _logging = false;
  _loggedIn = result->success;
  _lastLoginResult = std::move(result);
}

void Provider::Logout() {
  Log::Trace("{0}.Logout() {1}", ClassName(*this), _needCallLogout ? "" : "no need. skipping.");
  if (_needCallLogout) DoLogout();
  // Cleared after DoLogout, so that if DoLogout throws, the next Logout calls it again.
  _needCallLogout = false;
  ResetlastLoginResult();
}

void Provider::ResetlastLoginResult() {
  _logging = _loggedIn = false;
  _lastLoginResult = nullptr;
}

// The state is reset first, so loggedIn() is already false in the subclass's hook.
// `_needCallLogout` stays as it was, so a later Logout can still call DoLogout.
ProviderAuthFeedBack Provider::KinswayAuthorizedWithError(const ApiError& error) {
  ResetlastLoginResult();
  return DoKinswayAuthorizedWithError(error);
}

ProviderAuthFeedBack Provider::DoKinswayAuthorizedWithError(const ApiError& error) {
  Log::Trace("{0}.DoKinswayAuthorizedWithError() message {1}. Code {2}", FullNameOfType<Provider>(),
             WithoutSecrets(error.message), error.code);
  return {};
}

}  // namespace social_sdk
