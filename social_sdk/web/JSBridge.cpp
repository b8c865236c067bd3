/*
 * Numbers the callbacks passed to Call and runs one when a message from the page names its number.
 * Eval and LoadScript go through Call, which stores callbacks in a table that all bridges share.
 * OnCallback finds them there, and Destroy removes those of its own bridge. A stored callback
 * stays after it has run, unless it asks to be removed.
 */
#include "social_sdk/web/JSBridge.h"

#include <map>

#include "libs/base/ResettableSingleton.h"

namespace social_sdk {

namespace {

struct DelegateTypeHolder {
  IJSBridge::Callback callback;
  Ref<JSBridge> link;
  int64_t call;  // the number of the JSBridge::Call that passed this callback
};

// The data that all JSBridge objects share.
struct Bridges {
  bool debugLog = false;
  int32_t callbackID = 0;
  int64_t calls = 0;
  std::map<int64_t, DelegateTypeHolder> callbacks;
  std::vector<Ref<JSBridge>> links;
};

}  // namespace

JSBridge::JSBridge() { ResettableSingleton<Bridges>().links.push_back(this); }

void JSBridge::SetDebugLog(bool debugLog) { ResettableSingleton<Bridges>().debugLog = debugLog; }

JSBridgeReturnValue JSBridge::Call(const std::string& method, std::vector<Argument> args, bool silentLog) {
  Bridges& bridges = ResettableSingleton<Bridges>();
  ++bridges.calls;
  std::vector<std::string> texts;
  for (Argument& argument : args) {
    if (auto* callback = std::get_if<Callback>(&argument)) {
      // The number is raised before use, so the first callback gets 1 and its argument becomes
      // "jsbridge_cb_id1". All callbacks of one Call share the same `calls` number.
      bridges.callbacks[++bridges.callbackID] = {std::move(*callback), this, bridges.calls};
      argument = Json(Format("jsbridge_cb_id{0}", bridges.callbackID));
    }
    texts.push_back(WithoutSecrets(Tools::PlainText(std::get<Json>(argument))));
  }
  JSBridgeReturnValue result{.jsNativeError = "JSBridge supported only in WebGL"};
  if (!silentLog || bridges.debugLog) {
    Log::Trace("JSBridge.DoCall({0}, {{{1}}}, {2})", method, Join(texts, ","), silentLog);
    Log::Trace("JSBridge.DoCall returning result: error={0}; jsResponseData=", result.jsNativeError);
  }
  return result;
}

JSBridgeReturnValue JSBridge::Eval(const std::string& expression, bool silentLog) {
  return Call("eval", {Json(expression)}, silentLog);
}

void JSBridge::LoadScript(const std::string& scriptUrl, std::optional<std::string> id, Delegate<> callback) {
  Callback loaded = [callback](JSBridgeCallback& call) {
    // Without this the entry would stay in the table after the script has loaded.
    call.RemoveCallback(false);
    callback();
  };
  Call("loadScript", {Json(scriptUrl), id ? Json(Json::Object{{"id", *id}}) : Json(), loaded});
}

void JSBridge::OnCallback(std::string_view message) {
  Json parsed = Json::Parse(message);
  JSBridgeCallback call;
  for (const auto& [key, value] : parsed["args"].members()) {
    std::optional<int32_t> place = ParseNumber<int32_t>(key);
    // A key may be at most the number of arguments so far: 0, 1, 2 fit, but 0, 2 throws. A
    // negative key becomes a huge size_t and throws, too.
    if (!place || size_t(*place) > call.arguments.size()) throw OutOfRangeError("args");
    call.arguments.insert(call.arguments.begin() + *place, value);
  }
  auto& callbacks = ResettableSingleton<Bridges>().callbacks;
  int64_t id = Tools::JSONDeserialize<int64_t>(parsed["cbid"]);
  auto found = callbacks.find(id);
  if (found == callbacks.end() || !found->second.link) return;
  // A copy, because the callback may use the bridge and change the map while it runs. For the same
  // reason the entry is erased by its id, not through `found`.
  DelegateTypeHolder holder = found->second;
  holder.callback(call);
  if (call.removeAllCallbackRequesed)
    std::erase_if(callbacks, [&](const auto& other) { return other.second.call == holder.call; });
  else if (call.removeCallbackRequesed)
    callbacks.erase(id);
}

void JSBridge::Destroy() {
  Bridges& bridges = ResettableSingleton<Bridges>();
  // Links that have become empty are dropped along with this bridge's own.
  auto leaves = [this](const Ref<JSBridge>& link) { return !link || link == this; };
  std::erase_if(bridges.links, leaves);
  std::erase_if(bridges.callbacks, [&](const auto& entry) { return leaves(entry.second.link); });
  Log::Trace("JSBridge.Destroy() links left={0}{1}", bridges.links.size(),
             bridges.links.empty() ? ". Destroying..." : "");
}

}  // namespace social_sdk
