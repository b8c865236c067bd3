#pragma once

#include <optional>
#include <string>
#include <tuple>
#include <variant>
#include <vector>

#include "libs/base/Delegate.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

// What the web page passes to a callback.
struct JSBridgeCallback {
  std::vector<Json> arguments;
  bool removeCallbackRequesed = false, removeAllCallbackRequesed = false;

  // Makes the bridge delete this callback when it has returned. `all` also deletes the others that were
  // passed in the same IJSBridge::Call.
  void RemoveCallback(bool all) { (all ? removeAllCallbackRequesed : removeCallbackRequesed) = true; }

  // Converts the arguments to `Types` for `action`. Missing ones get defaults, surplus ones are ignored.
  template <class... Types>
  void ApplyArguments(std::type_identity_t<Delegate<Types...>> action) const {
    if (sizeof...(Types) > 0 && arguments.size() != sizeof...(Types))
      Log::Warning("Arguments count mismatch; Got {0}, but delegate has only {1}working around...",
                   arguments.size(), sizeof...(Types));
    [[maybe_unused]] size_t next = 0;
    if (action)
      std::apply(action, std::tuple<Types...>{(next < arguments.size()
                                                   ? Tools::JSONDeserialize<Types>(arguments[next++])
                                                   : Types{})...});
  }
};

struct JSBridgeReturnValue {
  std::optional<std::string> jsNativeError;  // empty if the call succeeded
  Json jsResponseData;
  bool removePassedCallbackRequesed = false;

  void RemovePassedCallbacks() { removePassedCallbackRequesed = true; }
};

// An operation in the web page ends with a JSResult, in which `success`, `error` or `cancel` is set.
struct JSResultSuccess {
  Json data;
  FIELDS(data)
};
struct JSResultError {
  Json message;
  int32_t code = 0;
  FIELDS(message, code)
};
struct JSResult {
  std::optional<JSResultSuccess> success;
  std::optional<JSResultError> error;
  bool cancel = false;
  FIELDS(success, error, cancel)
};

// Calls the JavaScript functions of the web page that contains the game.
class IJSBridge {
 public:
  using Callback = Delegate<JSBridgeCallback&>;
  using Argument = std::variant<Json, Callback>;

  virtual ~IJSBridge() = default;
  virtual JSBridgeReturnValue Call(const std::string& method, std::vector<Argument> args,
                                   bool silentLog = false) = 0;
  virtual JSBridgeReturnValue Eval(const std::string& expression, bool silentLog = false) = 0;
  virtual void LoadScript(const std::string& scriptUrl, std::optional<std::string> id,
                          Delegate<> callback) = 0;
  // Deletes all callbacks that were passed to this bridge.
  virtual void Destroy() = 0;
};

}  // namespace social_sdk
