#pragma once

#include "engine/device/services/GamesSignIn.h"
#include "social_sdk/providers/CommonComponents.h"
#include "social_sdk/providers/LoginParams.h"

namespace social_sdk {

// The player's Play Games account. Unknown values are empty.
class IGooglePlayGameServicesGateway : public IProviderGateway {
 public:
  virtual void InitPlatform(const GooglePlayInitAndLoginParams& parameters) = 0;
  virtual bool IsAuthenticated() const = 0;
  virtual void Authenticate(SignInInteractivity interactivity,
                            std::function<void(SignInStatus)> callback) = 0;
  // Gets a code with which the backend can find out, once, who the player is.
  virtual void GetAnotherServerAuthCode(bool reAuthenticateIfNeeded,
                                        std::function<void(const std::string&)> callback) = 0;
  virtual std::string GetUserImageUrl() const = 0;
  virtual std::string GetUserEmail() const = 0;
  virtual std::string GetUserDisplayName() const = 0;
  virtual void SignOut() = 0;
};

class GooglePlayGameServicesGateway final : public IGooglePlayGameServicesGateway {
 public:
  void InitPlatform(const GooglePlayInitAndLoginParams& parameters) override;
  bool IsAuthenticated() const override { return TheGamesSignIn().isSignedIn; }
  void Authenticate(SignInInteractivity interactivity, std::function<void(SignInStatus)> callback) override {
    TheGamesSignIn().SignIn(interactivity, std::move(callback));
  }
  void GetAnotherServerAuthCode(bool reAuthenticateIfNeeded,
                                std::function<void(const std::string&)> callback) override {
    TheGamesSignIn().RequestServerCode(reAuthenticateIfNeeded, std::move(callback));
  }
  std::string GetUserImageUrl() const override { return TheGamesSignIn().imageUrl; }
  std::string GetUserEmail() const override { return TheGamesSignIn().email; }
  std::string GetUserDisplayName() const override { return TheGamesSignIn().displayName; }
  void SignOut() override { TheGamesSignIn().SignOut(); }
};

// A web page can't reach Play Games: all functions but InitPlatform raise a NotImplementedError.
class CanvasGoogleGateway final : public IGooglePlayGameServicesGateway {
 public:
  void InitPlatform(const GooglePlayInitAndLoginParams&) override {}
  bool IsAuthenticated() const override { Refuse(); }
  void Authenticate(SignInInteractivity, std::function<void(SignInStatus)>) override { Refuse(); }
  void GetAnotherServerAuthCode(bool, std::function<void(const std::string&)>) override { Refuse(); }
  std::string GetUserImageUrl() const override { Refuse(); }
  std::string GetUserEmail() const override { Refuse(); }
  std::string GetUserDisplayName() const override { Refuse(); }
  void SignOut() override { Refuse(); }

 private:
  [[noreturn]] static void Refuse() {
    throw NotImplementedError("Play Games can't be reached from a web page");
  }
};

}  // namespace social_sdk
