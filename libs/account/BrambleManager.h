#pragma once

#include "libs/account/BrambleManagerInitParams.h"
#include "libs/account/IBrambleManager.h"

namespace account {

class BramblePaymentManager;

// Setup and Destroy are in BrambleManager.cpp, the login is in Authorization.cpp, the merge in Merge.cpp.
class BrambleManager : public IBrambleManager {
 public:
  // Without parameters, the manager refuses logins and merges until Setup is called.
  BrambleManager();
  explicit BrambleManager(BrambleManagerInitParams initParams);
  ~BrambleManager() override;

  Ref<http::IBrambleHttpConnection> Http() const final;
  Ref<social_sdk::IKinswaySDK> Kinsway() const final;
  Ref<BrambleReferrer> Referrer() const final;
  Ref<IBramblePaymentManager> Payment() const final;
  std::shared_ptr<BrambleServerData> ServerData() const final { return _serverData; }
  const BrambleManagerInitParams& InitParams() const final { return _initParams; }
  bool Authorized() const final { return _authorized; }

  void Setup(BrambleManagerInitParams initParams) final;
  IBrambleTask<BrambleAuthorizeResult> AuthorizeWithLogin(social_sdk::InitAndLoginParamsPtr authParams,
                                                          CancellationToken token = {}) final;
  IBrambleTask<BrambleAuthorizeResult> Authorize(Json serverData, CancellationToken token = {}) final;
  IBrambleTask<BrambleMergeResult> MergeWithLogin(social_sdk::InitAndLoginParamsPtr authParams,
                                                  CancellationToken token = {}) final;
  IBrambleTask<BrambleMergeResult> ResolveMerge(MergeConflictResolutionVariant mergeParams,
                                                CancellationToken token = {}) final;
  void Destroy() final;
  void Logout() final;

 protected:
  // Override this to read this game's own part of new server data. If it raises an error, the login fails.
  virtual void ReadProject(const Json& project) {}

 private:
  using SdkPtr = std::shared_ptr<social_sdk::KinswaySDK>;
  using LoginParams = social_sdk::InitAndLoginParamsPtr;

  // A login or merge that is under way. It can be cancelled by the caller's token and by Cancel.
  class Chain {
   public:
    bool isStarted() const { return _source.has_value(); }
    // Cancels the login or merge that was under way, and returns the token for the next one.
    CancellationToken Start(const CancellationToken& foreignToken);
    void Cancel();

   private:
    std::optional<CancellationSource> _source;
    Subscription _foreign;
  };

  void ResetAuthorization(bool logout);
  CancellationToken StartAuthChain(const CancellationToken& token);
  // The reason why no login is possible now; empty if one is possible. `whenNotSetUp` is the text for a
  // manager that isn't set up.
  std::optional<BrambleAuthorizeResult> Refusal(const char* whenNotSetUp) const;
  static BrambleAuthorizeResult LoginFailure(std::string message);
  std::string UrlScheme() const;

  IBrambleTask<BrambleAuthorizeResult> AuthorizeWithLoginInner(LoginParams authParams,
                                                               CancellationToken token, bool secondAttempt);
  IBrambleTask<bool> NeedsConsent(social_sdk::ProviderType provider, CancellationToken token) const;
  void SetGdprEnabledAndResetAcceptedFlag(social_sdk::ProviderType provider) const;
  IBrambleTask<social_sdk::InitAndLoginResultPtr> InitAndLogin(SdkPtr kinsway, LoginParams authParams,
                                                               CancellationToken token);
  // The body of a login request: `loginData`, from the login provider, and facts about this client. If
  // `loginData` is neither a JSON object nor null, raises an error that names `caller`.
  Json AuthBody(const Json& loginData, const social_sdk::InitAndLoginParams& authParams,
                const char* caller) const;
  Json PrepareAuthParamsForServer(const social_sdk::InitAndLoginParams& authParams) const;
  IBrambleTask<social_sdk::ServerAuthorizeResult> ServerAuthorize(Json loginData, LoginParams authParams,
                                                                  CancellationToken token);
  IBrambleTask<BrambleAuthorizeResult> AuthorizeBrambleAndKinswayWithJson(Json serverData,
                                                                          CancellationToken token);
  void SetEnvironment();

  IBrambleTask<BrambleMergeResult> MergeWithLoginInner(SdkPtr kinsway, std::string requestAuth,
                                                       LoginParams params, CancellationToken token,
                                                       bool secondAttempt);
  IBrambleTask<BrambleMergeResult> GetMergeServerResponse(SdkPtr kinsway, Json data, CancellationToken token,
                                                          std::optional<social_sdk::ProviderType> provider);
  void TakeMergedUser(const Json& user);
  void EndMergeUnlessConflict(const BrambleMergeResult& result);
  void DestroyMergingKinsway(std::string_view logReason = {});

  BrambleManagerInitParams _initParams;
  std::shared_ptr<http::IBrambleHttpConnection> _http;
  SdkPtr _kinsway;
  SdkPtr _mergingKinsway;  // logs in to the second account during a merge; null otherwise
  std::shared_ptr<BrambleServerData> _serverData;
  std::unique_ptr<BrambleReferrer> _referrer;
  std::unique_ptr<BramblePaymentManager> _payment;
  Chain _authChain, _mergeChain;
  bool _needSetup = true, _destroyWasCalled = false, _authorized = false;
};

}  // namespace account
