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

// The game's login. A provider is a service such as Google, where the player has an account.
//   - At first, the player logs in as a guest: with an account that belongs to this device.
//   - Merge links this account with the player's account at a provider. If another game account is linked
//     there already, the next login may switch to it.
//   - After a switch, all logins go through the provider.
//   - If the player signs out of the provider, he is a guest again.
//   - If the server refuses an account that worked before, the player is a guest until the next start,
//     because the refusal may be a mistake.
//   - If the provider can't be reached, the player may choose to be a guest until the next start.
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
  // The player stays a guest. The next start asks him again to link an account.
  void EndWithoutLink();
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
  // The last successful login; at first, the login from the local settings.
  NextLogin _last;
  // The id of the account that logged in. After a merge, stringUserId may return the id of another account.
  std::string _ownId;
  ProviderType _provider = ProviderType::Guest;  // the linked provider; Guest if there is none
  PlatformLoginState _platformLoginState = PlatformLoginState::WaitForLogin;
  CancellationSource _merging;
  std::vector<Variant> _openConflict;
  std::string _pushToken;
};

}  // namespace login
