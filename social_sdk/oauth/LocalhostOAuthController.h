#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/oauth/OAuthParsers.h"

namespace social_sdk {

class IKinswayHttpListener;
class IUrlOpener;

// Brings the game back to the front when the browser has done its part.
class IActiveWindowSelector {
 public:
  virtual ~IActiveWindowSelector() = default;
  virtual uintptr_t GetActiveWindow() = 0;
  virtual void BringWindowToFront(uintptr_t window) = 0;
};

struct LocalhostOAuthSettings {
  int port = 0;
  bool isDev = false;          // whether the browser ends on the development backend's page
  std::string testReturnData;  // sent to the browser in place of the usual page
};

// Opens the provider's page in the system's browser. After the login, the backend redirects the browser to a
// listener on this machine. A browser never sends an address's fragment, so the first request gets a page
// that sends the fragment again as a query.
class LocalhostOAuthController final : public IOAuthController, public Tracked {
 public:
  // Arguments that are null are replaced by the SDK's own objects, except for the window selector.
  explicit LocalhostOAuthController(LocalhostOAuthSettings settings,
                                    std::shared_ptr<IOAuthResultParser> parser = nullptr,
                                    std::shared_ptr<IKinswayHttpListener> httpListener = nullptr,
                                    std::shared_ptr<IUrlOpener> urlOpener = nullptr,
                                    std::shared_ptr<IActiveWindowSelector> windowSelector = nullptr);
  ~LocalhostOAuthController() override { EndLife(); }

  // Both cancel the login that is under way.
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
