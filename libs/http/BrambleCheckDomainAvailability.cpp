/*
 * Finds a reachable domain by sending a small check request to the known ones in turn, and keeps
 * the first good answer in memory and in the preferences. Callers share one completion source in a
 * resettable state, so a search that is running or has succeeded is handed out again. The address
 * functions compare hosts with the same domain list and put the found domain in; until a search is
 * over they change nothing.
 */
#include "libs/http/BrambleCheckDomainAvailability.h"

#include <algorithm>
#include <cmath>

#include "engine/device/Preferences.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/http/IBrambleHttpConnection.h"
#include "libs/http/MakerHosts.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace http {

namespace {

constexpr std::string_view PLAY_PREF_KEY = "BrambleCheckDomainAvailability_Key";
constexpr double NextSearch = 60;  // seconds after a failed search until a new one may start

struct State {
  std::vector<std::string> VALID_DOMAINS{std::begin(makerDomains), std::end(makerDomains)};
  std::string ResultDomain;
  UnsafeCompletionSource<std::string> search;  // empty before the first search
  double searchedInVain = INFINITY;            // when the last search failed; INFINITY if it didn't fail
  CancellationSource cancellation;
};
State& TheState() { return ResettableSingleton<State>(); }

void Log(std::string_view message) {
  TheConsole().Write(ConsoleKind::plain, "BrambleCheckDomainAvailability: " + std::string(message));
}

bool IsIn(std::string_view host, std::string_view domain) {
  return host == domain || (host.ends_with(domain) && host[host.size() - domain.size() - 1] == '.');
}

// The host of an address. A bare host is returned as it is.
std::string_view HostIn(std::string_view url) {
  // Slashes count as the end of a scheme only if no other delimiter comes before them, so the ones
  // in "a.com/x//y" are left alone.
  if (size_t slashes = url.find("//"); slashes != url.npos && slashes == url.find_first_of("/?#"))
    url.remove_prefix(slashes + 2);
  url = url.substr(0, url.find_first_of("/?#"));
  // The path is already gone, so an "@" in it can't mislead this. Without an "@", npos + 1 wraps
  // to 0 and nothing is removed. The port is cut last because a login may contain a colon too.
  url.remove_prefix(url.rfind('@') + 1);
  return url.substr(0, url.find(':'));
}

// The pointer leads into VALID_DOMAINS, so don't keep it across Search, AddDomains or
// ResetAndForget, which reorder, grow or replace the list.
const std::string* DomainOf(std::string_view host) {
  const auto& domains = TheState().VALID_DOMAINS;
  auto found =
      std::ranges::find_if(domains, [host](const std::string& domain) { return IsIn(host, domain); });
  return found == domains.end() ? nullptr : &*found;
}

// Numbers other than 0 count as true, and "TRUE" is as good as true. Other text raises an error
// instead of passing for false.
bool AsTruth(const Json& value) {
  if (value.kind() == JsonKind::boolean) return value.AsBool();
  if (value.isNumber()) return value.AsReal() != 0;
  if (EqualsIgnoreCase(value.AsText(), "true")) return true;
  if (EqualsIgnoreCase(value.AsText(), "false")) return false;
  throw FormatError("\"ok\" is neither true nor false");
}

// What is wrong with an answer; empty if the domain can be used.
std::string_view ProblemOf(const HttpResponse& response) {
  if (!response.content) return "Error getting content.";
  Json json;
  try {
    json = Json::Parse(response.text());
  } catch (const JsonError&) {
  }
  if (!json.isObject()) return "Response is not a json.";
  return AsTruth(json["ok"]) ? "" : "Response is json, but not as extected.";
}

// Moves the domain that worked last time to the front.
void MoveLastUsedToFront(std::vector<std::string>& domains) {
  auto last = std::ranges::find(domains, engine::ThePreferences().GetText(PLAY_PREF_KEY));
  // Only the remembered domain moves: with "c" stored, a, b, c becomes c, a, b. A stored domain
  // that isn't in the list changes nothing.
  if (last != domains.end()) std::rotate(domains.begin(), last, last + 1);
}

// The first domain that answers; empty when none does.
IBrambleTask<std::string> TryAll(std::vector<std::string> domains, std::shared_ptr<IHttpManager> httpManager,
                                 CancellationToken token) {
  // Works on its own copy of the list, because AddDomains, Search or ResetAndForget may change the
  // one in the state while this coroutine waits.
  for (const std::string& domain : domains) {
    try {
      HttpRequest request;
      // The random number makes each address new, so that a cache doesn't answer in place of the
      // server.
      request.uri = Uri(Format("https://kinsway.{0}/s/check_domain_availability.json?nocache={1}", domain,
                               Chance().Bits() >> 33));
      IBrambleTask<HttpResponse> answer = httpManager->RegisterRequest(std::move(request), token);
      // The domains take turns, so three that stay silent can delay the result by about 15
      // seconds.
      HttpResponse response = co_await BrambleTasksUtilities::OrTimeout(answer, 5s);
      std::string_view problem = ProblemOf(response);
      if (problem.empty()) {
        Log("Returning " + domain + " domain.");
        engine::ThePreferences().SetText(PLAY_PREF_KEY, domain);
        co_return domain;
      }
      Log(Format("Domain {0} failed. {1}", domain, problem));
    } catch (const CancellationError&) {
      Log("Task was cancelled.");
      // Cancelling must end the whole search; the handler below would go on to the next domain.
      throw;
    } catch (const Error& error) {
      Log("Domain " + domain + " failed.");
      Log("Exception=" + error.Describe());
    }
  }
  Log("Non of domains is available, returning default.");
  // Finding nothing is a result and not an error: Search replaces the empty text with the first of
  // makerDomains and notes the time.
  co_return "";
}

}  // namespace

IBrambleTask<std::string> BrambleCheckDomainAvailability::Search(std::shared_ptr<IHttpManager> httpManager) {
  State& state = TheState();
  // While a search runs, and after it succeeds, searchedInVain is INFINITY, so this stays true and
  // the task is shared. After a search that failed at 100, calls before 160 get the default
  // domain, and a call at 160 searches again.
  if (state.search && TheClock().realTime() < state.searchedInVain + NextSearch) {
    IBrambleTask<std::string> task = state.search.ResultTask();
    Log(task.isPending() ? "Task already in progress. Waiting..." : "Domain calculated, returning cached.");
    return task;
  }
  TheConsole().Write(ConsoleKind::plain, "BrambleCheckDomainAvailability.Search()");
  // The requests of an IBrambleHttpConnection would wait for this very search.
  if (!httpManager || dynamic_cast<IBrambleHttpConnection*>(httpManager.get()))
    httpManager = std::make_shared<EngineHttpConnectionWithLogging>();
  MoveLastUsedToFront(state.VALID_DOMAINS);

  // The source is stored and the time reset before TryAll starts, so a call of Search made
  // meanwhile gets this task and doesn't start a second search.
  auto search = state.search = UnsafeCompletionSource<std::string>::Create();
  state.searchedInVain = INFINITY;
  IBrambleTask<std::string> found =
      TryAll(state.VALID_DOMAINS, std::move(httpManager), state.cancellation.token());
  found.Done([search](const std::string& answering) {
    const std::string domain = answering.empty() ? std::string(makerDomains[0]) : answering;
    // After ResetAndForget the state belongs to a newer search or to none, and a late answer must
    // not write into it.
    if (State& state = TheState(); state.search == search) {
      state.ResultDomain = domain;
      if (answering.empty()) state.searchedInVain = TheClock().realTime();
    }
    // Comes after ResultDomain is set, because code waiting for the task may call
    // NormalizeHostDomain as soon as it continues.
    search.TrySetValue(domain);
  });
  found.Fail([search](const ErrorPtr& error) {
    // An empty source lets the next call search at once, without the pause that follows a search
    // in vain.
    if (TheState().search == search) TheState().search = {};
    search.TrySetError(error);
  });
  return search.ResultTask();
}

const std::string& BrambleCheckDomainAvailability::ResultDomain() { return TheState().ResultDomain; }

bool BrambleCheckDomainAvailability::HostIsValidBrambleDomain(std::string_view host) {
  return DomainOf(HostIn(host)) != nullptr;
}

std::string BrambleCheckDomainAvailability::NormalizeHostDomain(std::string_view url) {
  std::string_view host = HostIn(url);
  const std::string* domain = DomainOf(host);
  const std::string& result = ResultDomain();
  std::string text(url);
  if (!domain || result.empty() || IsIn(host, result)) return text;
  std::vector<std::string> labels = Split(host, '.');
  // Compares whole labels: "api.dev.a.com" is a development server, "devices.a.com" isn't.
  if (std::ranges::find(labels, "dev") != labels.end()) return text;
  size_t end = size_t(host.data() - url.data()) + host.size();
  return text.replace(end - domain->size(), domain->size(), result);
}

Uri BrambleCheckDomainAvailability::NormalizeHostDomain(Uri uri) {
  uri.host = NormalizeHostDomain(uri.host);
  return uri;
}

void BrambleCheckDomainAvailability::AddDomains(const std::vector<std::string>& domains) {
  auto& known = TheState().VALID_DOMAINS;
  // New domains go to the end, so they are tried after the others. A search that is already
  // running doesn't see them.
  for (const std::string& domain : domains)
    if (!domain.empty() && std::ranges::find(known, domain) == known.end()) known.push_back(domain);
}

void BrambleCheckDomainAvailability::ResetAndForget() {
  Log("Resetting task.");
  // Replace the state first: callbacks of the cancelled search may start a new one.
  State old = std::exchange(TheState(), State());
  engine::ThePreferences().Delete(PLAY_PREF_KEY);
  old.cancellation.Cancel();
  // Others may still be waiting for the shared task, so it is ended too, in case cancelling the
  // requests hasn't done that.
  if (old.search) old.search.TryCancelTask();
}

}  // namespace http
