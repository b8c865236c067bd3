#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/oauth/OAuthParsers.h"

namespace social_sdk {

class IKinswayHttpListener;
class IUrlOpener;

// Brings the game's window back to the front after the login in the browser.
class IActiveWindowSelector {
 public:
  virtual ~IActiveWindowSelector() = default;
  virtual uintptr_t GetActiveWindow() = 0;
  virtual void BringWindowToFront(uintptr_t window) = 0;
};

struct LocalhostOAuthSettings {
  int port = 0;
  // Whether the browser finally shows the page of the development backend.
  bool isDev = false;
  // For tests: if not empty, the browser gets this instead of the usual page.
  std::string testReturnData;
};

// Opens the provider's page in the system's browser. After the login, the backend redirects the browser to a
// listener on this machine. Browsers don't send the address's fragment (after "#"), which may contain the
// result. So the listener answers with a page whose script sends it in a second request.
class LocalhostOAuthController final : public IOAuthController, public Tracked {
 public:
  // Null means the SDK's default; without a `windowSelector`, the game's window stays in the background.
  explicit LocalhostOAuthController(LocalhostOAuthSettings settings,
                                    std::shared_ptr<IOAuthResultParser> parser = nullptr,
                                    std::shared_ptr<IKinswayHttpListener> httpListener = nullptr,
                                    std::shared_ptr<IUrlOpener> urlOpener = nullptr,
                                    std::shared_ptr<IActiveWindowSelector> windowSelector = nullptr);
  ~LocalhostOAuthController() override { EndLife(); }

  // Both cancel an earlier login that hasn't ended yet.
  void Login(OAuthConnectionSettings connection, Callback callback, CancellationToken token) override;
  void Logout() override;

 private:
  IBrambleTask<OAuthResult> LoginAsync(OAuthConnectionSettings connection, CancellationToken token);
  std::string LocalPage() const;
  void StopHttpListener();

  LocalhostOAuthSettings _settings;
  std::shared_ptr<IOAuthResultParser> _parser;
  std::shared_ptr<IKinswayHttpListener> _httpListener;
  std::shared_ptr<IUrlOpener> _urlOpener;
  std::shared_ptr<IActiveWindowSelector> _windowSelector;
  uintptr_t _window = 0;
  CancellationSource _login;
  Subscription _cancelling;
};

}  // namespace social_sdk
