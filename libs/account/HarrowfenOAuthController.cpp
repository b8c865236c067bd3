#include "libs/account/HarrowfenOAuthController.h"

#include "libs/account/BrambleConstants.h"
#include "libs/http/Uri.h"
#include "social_sdk/api/PayloadSerializer.h"
#include "social_sdk/oauth/OAuthParsers.h"
#include "social_sdk/oauth/OAuthUtilities.h"
#include "social_sdk/web/JSBridge.h"

namespace account {

using namespace social_sdk;

namespace {

// The address of the provider's login page. It sends the player on to `standalone`.
std::string LoginAddress(OAuthConnectionSettings settings, const std::string& standalone) {
  if (("." + http::Uri(settings.authorizationUrl).host).find(".vk.") != std::string::npos) {
    std::string address = OAuthUtilities::BuildOAuthUri(settings);
    return address.substr(0, address.find('#')) + "#" +
           *PayloadSerializer::SerizalizeInPlace(Json(Json::Object{{"redirtode", standalone}}));
  }
  settings.state.clear();
  settings.redirectUrl = standalone;
  return OAuthUtilities::BuildOAuthUri(settings);
}

OAuthResult ReadAnswer(const JSBridgeCallback& answer, OAuthResponseType wanted) {
  Json first = answer.arguments.empty() ? Json() : answer.arguments.front();
  std::string text = first.isObject() ? first.ToText() : Tools::PlainText(first);
  if (text.empty()) return OAuthResult::CanceledResult();
  return OAuthUtilities::IsValidJson(text) ? JsonOAuthParser().GetOAuthResult(text, wanted)
                                           : DefaultOAuthParser().GetOAuthResult(text, wanted);
}

}  // namespace

HarrowfenOAuthController::HarrowfenOAuthController(std::shared_ptr<IJSBridge> jsBridge)
    : _jsBridge(jsBridge ? std::move(jsBridge) : std::make_shared<JSBridge>()) {}

void HarrowfenOAuthController::Login(OAuthConnectionSettings settings, Callback callback, CancellationToken) {
  JSBridgeReturnValue page = _jsBridge->Eval("window.location.href");
  if (page.jsNativeError || page.jsResponseData.isNull()) {
    std::string error = page.jsNativeError.value_or("");
    return callback(OAuthResult::ErrorResult(error.empty() ? "got null result!" : error));
  }
  std::string standalone = "https://" + http::Uri(page.jsResponseData.AsText()).host +
                           BrambleConstants::ApiRequests::LOGIN_STANDALONE;
  IJSBridge::Callback onAnswer = [callback, wanted = settings.responseType](JSBridgeCallback& answer) {
    callback(ReadAnswer(answer, wanted));
  };
  JSBridgeReturnValue call =
      _jsBridge->Call("social.auth.execute", {Json(LoginAddress(settings, standalone)), onAnswer});
  if (call.jsNativeError) callback(OAuthResult::ErrorResult(*call.jsNativeError));
}

}  // namespace account
