#pragma once

#include "engine/scene/Component.h"
#include "social_sdk/web/IJSBridge.h"

namespace social_sdk {

// This build doesn't run in a web page: every call keeps its callbacks, and answers that it isn't supported.
class JSBridge final : public IJSBridge, public Tracked {
 public:
  JSBridge();

  // Whether to log also the calls that ask not to be logged.
  static void SetDebugLog(bool debugLog);
  // Called with a message of the page: {"cbid": 3, "args": {"0": …}}.
  static void OnCallback(std::string_view message);

  JSBridgeReturnValue Call(const std::string& method, std::vector<Argument> args,
                           bool silentLog = false) override;
  JSBridgeReturnValue Eval(const std::string& expression, bool silentLog = false) override;
  void LoadScript(const std::string& scriptUrl, std::optional<std::string> id, Delegate<> callback) override;
  void Destroy() override;
};

// Receives the page's messages.
class KinswayJSBridge final : public Component {
 public:
  void OnCallback(std::string_view message) { JSBridge::OnCallback(message); }
};

}  // namespace social_sdk
