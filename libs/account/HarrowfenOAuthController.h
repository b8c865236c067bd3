#pragma once

#include "social_sdk/oauth/IOAuthController.h"
#include "social_sdk/web/IJSBridge.h"

namespace account {

// For the game in a browser: logs in through the web page that contains the game.
class HarrowfenOAuthController final : public social_sdk::IOAuthController {
 public:
  // If `jsBridge` is null, the SDK's own bridge is used.
  explicit HarrowfenOAuthController(std::shared_ptr<social_sdk::IJSBridge> jsBridge = nullptr);

  void Login(social_sdk::OAuthConnectionSettings settings, Callback callback,
             CancellationToken token) override;
  void Logout() override {}

 private:
  std::shared_ptr<social_sdk::IJSBridge> _jsBridge;
};

}  // namespace account
