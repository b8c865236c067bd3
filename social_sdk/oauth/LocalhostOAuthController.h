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
  // After the login, the browser shows a page of the backend: the development backend's page if this is true.
  bool isDev = false;
  // For tests: if this isn't empty, the listener sends it to the browser instead of the usual page.
  std::string testReturnData;
};

// Opens the provider's page in the system's browser. After the login, the backend redirects the browser to a
// listener on this machine. The result may be in the address's fragment (the part after "#"), which browsers
// don't send. So the listener answers with a page whose script sends the fragment in a second request.
class LocalhostOAuthController final : public IOAuthController, public Tracked {
 public:
  // For `parser`, `httpListener` and `urlOpener`, null means the SDK's default. Without a `windowSelector`,
  // the game's window isn't brought to the front.
  explicit LocalhostOAuthController(LocalhostOAuthSettings settings,
                                    std::shared_ptr<IOAuthResultParser> parser = nullptr,
                                    std::shared_ptr<IKinswayHttpListener> httpListener = nullptr,
                                    std::shared_ptr<IUrlOpener> urlOpener = nullptr,
                                    std::shared_ptr<IActiveWindowSelector> windowSelector = nullptr);
  ~LocalhostOAuthController() override { EndLife(); }

  // Login and Logout cancel an earlier login that hasn't ended yet.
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
