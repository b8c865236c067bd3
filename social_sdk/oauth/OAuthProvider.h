#pragma once

#include "social_sdk/oauth/IOAuthController.h"
#include "social_sdk/providers/Provider.h"
#include "social_sdk/session/StoredToken.h"

namespace social_sdk {

// A provider's login page.
class IOAuthGateway : public IProviderGateway {
 public:
  // Fails if the settings contain no client id.
  virtual Result<> Init() = 0;
  // The result's data prove to the backend who the player is.
  virtual IBrambleTask<Result<>> Login(std::vector<std::string> scopes, CancellationToken token) = 0;
  virtual void Logout() = 0;
};

// Opens the login page through a controller. Derived classes choose the page's settings, and the part of the
// answer that proves who the player is.
class OAuthGateway : public IOAuthGateway, public Tracked {
 public:
  Result<> Init() final;
  IBrambleTask<Result<>> Login(std::vector<std::string> scopes, CancellationToken token) final;
  void Logout() final { _oAuth->Logout(); }

 protected:
  // If `controller` is null, makes one: for the system's browser if `inBrowser`, otherwise for a web view.
  OAuthGateway(std::string appId, std::shared_ptr<IOAuthController> controller, bool isDev, bool inBrowser);

  virtual std::string_view WhenNoClientId() const = 0;
  // Returns all settings except the client id and the scopes.
  virtual OAuthConnectionSettings Connection() const = 0;
  virtual Result<> ProofOf(const OAuthTokenData& answer) const = 0;

  const int _port;  // to which the browser is redirected after the login
  const bool _isDev;

 private:
  IBrambleTask<Result<>> LoginInner(std::vector<std::string> scopes, CancellationToken token);

  std::string _appId;
  std::shared_ptr<IOAuthController> _oAuth;
};

// Logs in on a provider's page once, and from then on with the token that the backend has returned.
class OAuthProvider : public Provider {
 protected:
  OAuthProvider(ProviderType id, std::shared_ptr<IProviderGateway> gateway, StoredToken token)
      : Provider(id, std::move(gateway)), _token(token) {}

  InitAndLoginResultPtr LoginSilently(Json proof);
  IBrambleTask<InitAndLoginResultPtr> LoginOnPage(std::vector<std::string> scopes, CancellationToken token);

  const StoredToken _token;

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr) final;
  void DoLogout() final;
  // Deletes the stored token. If the backend has refused it, a login on the provider's page may succeed.
  ProviderAuthFeedBack DoKinswayAuthorizedWithError(const ApiError& error) final;

  bool _wasSilentLogin = false;
};

}  // namespace social_sdk
