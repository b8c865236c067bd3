#pragma once

#include "core/container/LazyInjection.h"
#include "core/login/IKinswayConnect.h"
#include "core/statistics/TavrekStatEvent.h"
#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/http/HttpMessages.h"

namespace account {
struct BrambleAuthorizeResult;
struct BrambleManagerInitParams;
struct BrambleMergeResult;
struct BrambleUser;
}  // namespace account
namespace core {
class IApplicationHoldService;
class IBrambleStatService;
class IGDPRService;
class ILocalUserSettings;
class ISettings;
}  // namespace core
namespace social_sdk {
struct InitAndLoginParams;
}

namespace login {

class QuorlithBrambleManager;

// The game's login. It chooses the account like this:
//   - normally the guest account of this device. After the login, the start merges it with the account of a
//     provider that the player has linked
//   - if the merge finds another account: that one, with the session that the merge has returned
//   - from then on, also after a restart: the provider's account
//   - if the player has signed out of the provider: the guest again
//   - if the server refuses the account: the guest, but only for now, because the server may be wrong. If
//     the account was only just found, it is also unlinked. A lost connection doesn't count as a refusal
//   - while the provider can't be reached: the guest, if the player agrees, but only for now
class KinswayConnect final : public IKinswayConnect {
 public:
  using ProviderType = social_sdk::ProviderType;
  static constexpr double GUEST_LOGIN_TIMEOUT = 30, PLATFORM_LOGIN_TIMEOUT = 90;  // seconds

  KinswayConnect(ISettings& settings, IApplicationHoldService& applicationHoldService,
                 ILocalUserSettings& userSettings, LazyInjection<IGDPRService> gdpr,
                 LazyInjection<IBrambleStatService> brambleStat);
  ~KinswayConnect() override;

  // Tests set this to replace the engine's connection.
  std::shared_ptr<http::IHttpManager> network;

  IBrambleTask<KinswayLoginResult> Connect(uint32_t timeHash, CancellationToken cancellationToken) override;

  uint32_t sessionId() const override { return _sessionId; }
  std::string stringUserId() const override;
  int64_t userId() const override;
  double regDate() const override { return projectData() ? projectData()->regdate : 0; }
  std::string extUserId() const override;
  ProviderType provider() const override { return _provider; }
  social_sdk::Platform platform() const override;
  PlatformLoginState platformLoginState() const override { return _platformLoginState; }
  std::string serverInstance() const override;
  int32_t instanceId() const override;
  Ref<account::IBrambleManager> manager() const override;
  QuorlithVexaProjectData* projectData() const override;

  void RegisterPushToken(std::string token) override;
  bool tokenReceived() const { return !_pushToken.empty(); }

  void Merge() override;
  void Merge(const Variant& resolutionVariant) override;
  void ReLogin() override;
  void SaveLoginAsGuest() override;
  const std::vector<Variant>& openConflict() const override { return _openConflict; }
  void SetNextLogin(NextLogin next) override { _next = std::move(next); }
  void ReturnToOwnAccount() override;
  bool needRelogin() const override { return !_next.session.isNull(); }

 private:
  using LoginParams = std::shared_ptr<social_sdk::InitAndLoginParams>;

  IBrambleTask<bool> IsGDPRAccepted(CancellationToken token);
  void CreateManager();
  account::BrambleManagerInitParams CreateParameters() const;
  IBrambleTask<KinswayLoginResult> LogIn(NextLogin login, CancellationToken token);
  IBrambleTask<account::BrambleAuthorizeResult> TakeSession(const Json& session, CancellationToken token);
  IBrambleTask<account::BrambleAuthorizeResult> SignIn(ProviderType provider, CancellationToken token);
  Json StatFields();
  KinswayLoginResult OnAuthCallback(const account::BrambleAuthorizeResult& authResult);
  const account::BrambleUser* user() const;
  IBrambleTask<> SendPushTokenWhenAuthorized();
  void SendPushToken();

  void AwaitMerge(const IBrambleTask<account::BrambleMergeResult>& merge);
  void OnMerge(const account::BrambleMergeResult& result);
  void OnMergeError(const ErrorPtr& error);
  void EndWithoutLink();  // the player stays a guest; the next start asks him again to link an account
  void SetLink(PlatformLoginState state, ProviderType provider);
  void SendMergeEvent(TavrekStatEvent event) const;

  ISettings& _settings;
  IApplicationHoldService& _applicationHoldService;
  ILocalUserSettings& _userSettings;
  LazyInjection<IGDPRService> _gdpr;
  LazyInjection<IBrambleStatService> _brambleStat;

  std::unique_ptr<QuorlithBrambleManager> _manager;
  uint32_t _sessionId = 0, _initTimeHash = 0;
  NextLogin _next;
  NextLogin _last;     // the last login that worked; at first, the login of this device's own account
  std::string _ownId;  // the user who logged in; after a merge, the account client may return another id
  ProviderType _provider = ProviderType::Guest;  // the provider of the account that plays
  PlatformLoginState _platformLoginState = PlatformLoginState::WaitForLogin;
  CancellationSource _merging;
  std::vector<Variant> _openConflict;
  std::string _pushToken;
};

}  // namespace login
