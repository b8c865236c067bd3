/*
 * Completes short addresses from the environment and sends requests through the wrapped manager,
 * adding the cookie, the signature and the working domain where the host calls for them. The
 * overloads that take an address as text build an HttpRequest and pass it to the one that takes a
 * request, so these additions are made in one place. Short addresses need SetEnvironment first;
 * those with a scheme can be formatted without it.
 */
#include "libs/http/BrambleHttpConnection.h"

#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/http/BrambleCheckDomainAvailability.h"
#include "libs/http/HttpUtils.h"

namespace http {

namespace {

using Domains = BrambleCheckDomainAvailability;

// The two exceptions also begin with "/s/", so they must be tested first. Pass the path without
// its query, or the test for ".lng" at the end fails.
bool IsStaticHostResource(std::string_view path) {
  if (path.starts_with("/s/revision") || path.starts_with("/s/kinsway.json")) return false;
  return path.starts_with("/s/") || path.starts_with("/m/") || path.ends_with(".lng");
}

bool BrambleHostsAreEqualWithRespectToDomains(std::string_view host1, std::string_view host2) {
  return Domains::NormalizeHostDomain(ToLower(host1)) == Domains::NormalizeHostDomain(ToLower(host2));
}

// Makes double slashes single, except after a colon and in the query: "a.b//c?d//e" becomes "a.b/c?d//e".
std::string WithoutDoubleSlashes(std::string_view text) {
  size_t end = std::min(text.find_first_of("?#"), text.size());
  std::string cleaned;
  for (char c : text.substr(0, end))
    if (c != '/' || !cleaned.ends_with('/') || cleaned.ends_with(":/")) cleaned += c;
  return cleaned.append(text.substr(end));
}

}  // namespace

Uri BrambleUriFormatter::FormatUri(std::string_view uriString) const {
  if (uriString.empty())
    throw ArgumentError("Sending an empty uriString to the FormatUri method!", "uriString");
  if (size_t colon = uriString.find("://"); colon < uriString.find_first_of("/?#"))
    return Domains::NormalizeHostDomain(Uri(uriString));

  std::string text(uriString.substr(uriString.starts_with("//") ? 2 : 0));
  // Text with a dot is taken to begin with a host, as in "a.com/x". Without one, "shop" becomes
  // "/shop" and is sent to the environment's host.
  if (!text.starts_with("http") && !text.starts_with('/') && text.find('.') == std::string::npos) {
    TheConsole().Write(
        ConsoleKind::warning,
        Format("BrambleUriFormatter.FormatUri WRONG SHORTENED FORM!!! Please change {0} to /{0}", text));
    text = "/" + text;
  }
  if (!_environment)
    throw FormatError(
        Format("Exception while formatting request '{0}'. Set Environment before calling FormatUri", text));
  if (text.starts_with('/')) {
    // The query is cut off for the test only; `text` keeps it.
    bool isStatic = IsStaticHostResource(text.substr(0, text.find_first_of("?#")));
    const std::string& host = isStatic ? _environment->StaticHost : _environment->Host;
    if (host.empty())
      throw InvalidOperationError(
          Format("Environment.{0} must be set to format uri '{1}'", isStatic ? "StaticHost" : "Host", text));
    text = host + text;
  }
  Uri uri(WithoutDoubleSlashes(text));
  // The environment decides the scheme, also for addresses that began with "//". A port written in
  // the host or the address is dropped.
  uri.scheme = _environment->Scheme.empty() ? "http" : _environment->Scheme;
  uri.port = 0;
  return Domains::NormalizeHostDomain(std::move(uri));
}

BrambleHttpConnection::BrambleHttpConnection(std::shared_ptr<IHttpManager> httpMananger,
                                             std::unique_ptr<IUriFormatter> uriFormatter)
    : _httpMananger(std::move(httpMananger)), _uriFormatter(std::move(uriFormatter)) {
  // The parameters have been moved from by now, so the members are tested.
  if (!_httpMananger) throw ArgumentMissingError("httpMananger");
  if (!_uriFormatter) throw ArgumentMissingError("uriFormatter");
}

void BrambleHttpConnection::SetEnvironment(BrambleHttpEnvironment environment) {
  if (!environment.Sandbox.empty()) {
    std::string project = environment.ProjectIdent.empty() ? "" : "." + ToLower(environment.ProjectIdent);
    // Project "Shop" with sandbox "s1" gives "Virelm_dsand.shop=s1;". Without a project, the dot
    // is left out as well.
    _cookie = "Virelm_dsand" + project + "=" + environment.Sandbox + ";";
  }
  // Must stay last, because it moves away the fields that the cookie is made from.
  _uriFormatter->SetEnvironment(std::move(environment));
}

bool BrambleHttpConnection::IsForBackend(const Uri& uri) const {
  return Environment() && BrambleHostsAreEqualWithRespectToDomains(uri.host, Environment()->Host) &&
         !IsStaticHostResource(uri.path);
}

bool BrambleHttpConnection::IsPrivate(const Uri& uri) const {
  if (IsStaticHostResource(uri.path)) return false;
  return !Environment() || IsForBackend(uri) || Domains::HostIsValidBrambleDomain(uri.host);
}

void BrambleHttpConnection::Sign(Uri& uri) const {
  // This is also true while there is no environment, so the lines below can use Environment()
  // without a test.
  if (!IsForBackend(uri)) return;
  Pairs signature;
  if (!Environment()->RequestAuth.empty()) signature.emplace_back("request_auth", Environment()->RequestAuth);
  if (!Environment()->BuildVersion.empty()) signature.emplace_back("version", Environment()->BuildVersion);
  HttpUtils::AddQueryUnique(uri, signature);
}

void BrambleHttpConnection::AddCookie(HttpRequest& request) const {
  const BrambleHttpEnvironment* environment = Environment();
  if (_cookie.empty() || !environment) return;
  if (!BrambleHostsAreEqualWithRespectToDomains(request.uri.host, environment->Host) &&
      !BrambleHostsAreEqualWithRespectToDomains(request.uri.host, environment->StaticHost))
    return;
  // A request may already carry this very cookie, for example when it is sent again. A different
  // one raises an error and isn't overwritten.
  if (!request.headers.TryAdd("Cookie", _cookie) && request.headers.At("Cookie") != _cookie)
    throw Error(
        "Cookies for bramble server requests should be set automatically from Bramble.Data.Core.Sandbox");
}

Uri BrambleHttpConnection::FormatAndSignUri(std::string_view uriString, const Pairs& pairs) const {
  Uri uri = FormatUri(uriString);
  HttpUtils::AddQueryUnique(uri, pairs);
  Sign(uri);
  return uri;
}

IBrambleTask<HttpResponse> BrambleHttpConnection::RegisterRequestJson(std::string_view uriString,
                                                                      std::string json,
                                                                      CancellationToken token) {
  // This function isn't a coroutine, so an error in the address reaches the caller directly and
  // not through the task.
  HttpRequest request{"POST", FormatUri(uriString)};
  request.content = HttpContent{std::move(json), "application/json; charset=utf-8"};
  return RegisterRequest(std::move(request), token);
}

IBrambleTask<HttpResponse> BrambleHttpConnection::RegisterRequest(std::string_view uriString, Pairs pairs,
                                                                  CancellationToken token,
                                                                  std::string_view forceHttpMethod) {
  HttpRequest request;
  request.uri = FormatUri(uriString);
  // Unless the caller forces a method, the backend gets a POST with the pairs in the body, and
  // other addresses, static files among them, get a GET with the pairs in the query. A forced
  // method other than POST uses the query too.
  request.method = !forceHttpMethod.empty() ? forceHttpMethod : IsForBackend(request.uri) ? "POST" : "GET";
  if (request.method != "POST")
    HttpUtils::AddQueryUnique(request.uri, pairs);
  else if (!pairs.empty())
    request.content = HttpContent{HttpUtils::ToQueryString(pairs, true), "application/x-www-form-urlencoded"};
  return RegisterRequest(std::move(request), token);
}

IBrambleTask<HttpResponse> BrambleHttpConnection::RegisterRequest(HttpRequest request,
                                                                  CancellationToken token) {
  // This function is a coroutine, so an error such as a conflicting cookie arrives through the
  // task.
  AddCookie(request);
  Sign(request.uri);
  // Can only add privacy: a caller's own mark is kept for hosts that wouldn't need it.
  request.isPrivate = request.isPrivate || IsPrivate(request.uri);
  if (Domains::HostIsValidBrambleDomain(request.uri.host)) {
    // Passes the wrapped manager and not this object, whose requests to these hosts would wait for
    // the search themselves. Hosts of others skip the wait.
    IBrambleTask<std::string> search = Domains::Search(_httpMananger);
    co_await search;
    // The address may have been formatted before a domain was found, and was then left unchanged,
    // so the domain is put in now.
    request.uri = Domains::NormalizeHostDomain(std::move(request.uri));
  }
  IBrambleTask<HttpResponse> answer = _httpMananger->RegisterRequest(std::move(request), token);
  co_return co_await answer;
}

}  // namespace http
