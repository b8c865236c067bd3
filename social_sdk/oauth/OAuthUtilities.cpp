/*
 * Builds the addresses that a login uses: the provider's page with its query, and the places to
 * which the browser returns afterwards. The functions keep no state.
 */
#include "social_sdk/oauth/OAuthUtilities.h"

#include "libs/base/Text.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/KinswayConstants.h"

namespace social_sdk {

std::string OAuthUtilities::GetOAuthRedirectUri(bool isDev, std::string_view sandbox,
                                                bool isUsingPostFormProxy) {
  using namespace KinswayConstants::ApiRequests;
  // IsResponsePage in the web view's controller knows both of these paths, so the two places must
  // change together.
  return "https://" + HttpExtentions::BuildHost(isDev, sandbox) +
         (isUsingPostFormProxy ? LOGIN_SUCCESS_PROXY_REDIRECT : LOGIN_SUCCESS_REDIRECT);
}

std::string OAuthUtilities::OAuthRedirectLocalhost(int port) {
  return Format("http://localhost:{0}{1}", port, LOCALHOST_PATH);
}

std::string OAuthUtilities::BuildOAuthUri(const OAuthConnectionSettings& settings) {
  QueryPairs entries{{"client_id", settings.appId}};
  if (!settings.redirectUrl.empty()) entries.Set("redirect_uri", settings.redirectUrl);
  // UrlEncode would turn a plus sign into %2B, so it becomes a space first: {"a+b", "c"} gives the
  // scope "a b c".
  if (!settings.permissions.empty())
    entries.Set("scope", ReplaceAll(Join(settings.permissions, " "), "+", " "));
  if (!settings.state.empty()) entries.Set("state", settings.state);
  entries.Set("response_type", settings.responseType == OAuthResponseType::Token ? "token" : "code");
  for (const auto& [key, value] : settings.additionalQueryData) entries.Set(key, value);
  std::vector<std::string> pairs;
  for (const auto& [key, value] : entries)
    pairs.push_back(Tools::UrlEncode(key) + "=" + Tools::UrlEncode(value));

  // Parameters are appended to the address's fragment, if it has one. But a fragment that begins with "B" is
  // a text from the PayloadSerializer and must not change, so they are put before it.
  const std::string& url = settings.authorizationUrl;
  // Without a fragment, find returns npos, which substr would reject. So the mark is put at the
  // end, and the fragment is empty.
  size_t mark = std::min(url.find('#'), url.size());
  std::string page = url.substr(0, mark), fragment = url.substr(mark);
  if (!fragment.empty() && !fragment.starts_with("#B")) return url + "&" + Join(pairs, "&");
  // With the pair "k=v", "page?a=1#Bx" becomes "page?a=1&k=v#Bx", while "page#x" has already
  // become "page#x&k=v" above.
  return page + (page.find('?') == page.npos ? "?" : "&") + Join(pairs, "&") + fragment;
}

bool OAuthUtilities::IsValidJson(std::string_view text) {
  try {
    Json::Parse(text);
    return true;
  } catch (const JsonError&) {
    return false;
  }
}

}  // namespace social_sdk
