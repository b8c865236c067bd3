#pragma once

#include "engine/scene/Component.h"
#include "social_sdk/web/IJSBridge.h"

namespace social_sdk {

// For builds that don't run in a web page: Call stores the callbacks, but returns an error.
class JSBridge final : public IJSBridge, public Tracked {
 public:
  JSBridge();

  // If `debugLog` is true, calls with `silentLog` are logged, too.
  static void SetDebugLog(bool debugLog);
  // Calls the callback with the number "cbid" in the page's message: {"cbid": 3, "args": {"0": …}}.
  static void OnCallback(std::string_view message);

  JSBridgeReturnValue Call(const std::string& method, std::vector<Argument> args,
                           bool silentLog = false) override;
  JSBridgeReturnValue Eval(const std::string& expression, bool silentLog = false) override;
  void LoadScript(const std::string& scriptUrl, std::optional<std::string> id, Delegate<> callback) override;
  void Destroy() override;
};

// Receives the web page's messages.
class KinswayJSBridge final : public Component {
 public:
  void OnCallback(std::string_view message) { JSBridge::OnCallback(message); }
};

}  // namespace social_sdk
