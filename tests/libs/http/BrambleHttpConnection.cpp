/*
 * Checks how requests to the publisher's servers are prepared, with FakeHttp in place of the
 * network. A domain search sends one check after another until a domain is available; requests to
 * the publisher wait for it, and their host is then moved to the domain found. The connection
 * completes short addresses and adds cookie and signature, and the revision controller puts file
 * versions into paths. The result of the search is shared state, so several cases set it up first
 * or reset it.
 */
#include "libs/http/BrambleHttpConnection.h"

#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/http/BrambleCheckDomainAvailability.h"
#include "libs/http/BrambleRevisionController.h"
#include "tests/libs/http/FakeHttp.h"

using namespace http;
using Domains = BrambleCheckDomainAvailability;

namespace {

const std::string first = "bramblewick.example", second = "bramblewick-games.example";

// The last value contains equals signs so that the signature shows whether it is escaped: "a=b=="
// must arrive as a%3Db%3D%3D.
BrambleHttpEnvironment Town() {
  return {"api." + first, "static." + first, "https", "box", "ShopTown", "1.0-7", "a=b=="};
}

// Answers the search for the publisher's domain: only `domain` is available.
void FindDomain(FakeHttp& network, const std::string& domain) {
  // Answering one check can make the search send the next, so the queue is looked at anew each
  // time. The loop stops at the first request of another kind, which stays in the queue for the
  // test to take.
  while (!network.sent.empty() && network.sent[0].request.uri.host.starts_with("kinsway.")) {
    FakeHttp::Sent check = network.Take();
    check.Answer(200, check.request.uri.host == "kinsway." + domain ? R"({"ok":true})" : R"({"ok":false})");
  }
}

}  // namespace

TEST_CASE("the publisher's domain is searched for once, beginning with the last one") {
  auto network = std::make_shared<FakeHttp>();
  CHECK(Domains::NormalizeHostDomain("api." + second) == "api." + second);
  // Both searches share one run, which is why a single request is expected for two tasks.
  auto search = Domains::Search(network), another = Domains::Search(network);
  REQUIRE(network->sent.size() == 1);
  CHECK(network->sent[0].uri().starts_with("https://kinsway." + first +
                                           "/s/check_domain_availability.json?nocache="));
  // The first domain fails because its body is not the expected JSON. The second is accepted in
  // spite of status 500: the body decides, and the number 1 counts as true.
  network->Take().Answer(500, "<html>");
  network->Take().Answer(500, R"({"ok":1})");
  CHECK(search.Result() == second);
  CHECK(another.Result() == second);

  // Only the host is moved, so the same name in the path stays. The match has to begin at a dot or
  // at the start of the host and reach its end; hosts under "dev." are left alone.
  const std::pair<std::string, std::string> hosts[] = {
      {first, second},
      {"a.b." + first, "a.b." + second},
      {"https://a." + first + ":81/" + first, "https://a." + second + ":81/" + first},
      {"//" + first + "?x", "//" + second + "?x"},
      {"a.dev." + first, "a.dev." + first},
      {"evil" + first, "evil" + first},  // a foreign domain with the same ending
      {first + ".evil.example", first + ".evil.example"},
  };
  for (const auto& [host, moved] : hosts) CHECK(Domains::NormalizeHostDomain(host) == moved);

  // The domain found last outlives ResetRun(), so the new search begins with `second` instead of
  // the default.
  base::ResetRun();  // like a restart
  base::TheConsole().HoldBack();
  Domains::Search(network);
  CHECK(network->sent.at(0).request.uri.host == "kinsway." + second);
}

TEST_CASE("a start without network uses the default domain for a minute") {
  TheClock().SetByHand();
  auto network = std::make_shared<FakeHttp>();
  auto search = Domains::Search(network);
  while (!network->sent.empty()) network->Take().Answer(0);
  CHECK(search.Result() == first);
  // Within the minute the default is handed out without a new check. After 61 seconds a search
  // asks the network again.
  CHECK(Domains::Search(network).Result() == first);
  TheClock().Advance(61);
  auto again = Domains::Search(network);
  FindDomain(*network, second);
  CHECK(again.Result() == second);
}

TEST_CASE("a domain that is invalid or doesn't answer is skipped") {
  TheClock().SetByHand();
  auto network = std::make_shared<FakeHttp>();
  Domains::AddDomains({"no address", "third.example"});
  auto search = Domains::Search(network);
  // The request is taken but left unanswered, so the search goes on only after the frame loop's
  // step has let the wait run out.
  network->Take();
  engine::TheFrameLoop().Step(5);
  FindDomain(*network, "third.example");
  CHECK(search.Result() == "third.example");
}

TEST_CASE("a cancelled search can be repeated, also from its own callbacks") {
  auto network = std::make_shared<FakeHttp>();
  IBrambleTask<std::string> again;
  // The callback runs inside ResetAndForget() and starts a new search there. The reset must not
  // wipe out that new search, which the checks below complete.
  auto search = Domains::Search(network).Fail([&] { again = Domains::Search(network); });
  Domains::ResetAndForget();
  CHECK(search.Error().As<TaskCancelledError>());
  FindDomain(*network, first);
  CHECK(again.Result() == first);
  CHECK(Domains::ResultDomain() == first);
}

TEST_CASE("short addresses are completed") {
  BrambleUriFormatter formatter;
  CHECK_THROWS_WITH(formatter.FormatUri("/user"),
                    "Exception while formatting request '/user'. Set Environment before calling FormatUri");
  formatter.SetEnvironment(Town());
  // Paths to .json and .lng files go to the static host, other paths to the API host. Double
  // slashes are merged in the path, but not in the query, after "#" or in an address that already
  // has a scheme. A first part with a dot is taken as a host, as in "host.example//a".
  const std::pair<std::string, std::string> cases[] = {
      {"/user/get?a=b//c", "https://api.bramblewick.example/user/get?a=b//c"},
      {"user/get", "https://api.bramblewick.example/user/get"},
      {"/s/dict/a.json", "https://static.bramblewick.example/s/dict/a.json"},
      {"/texts/en.lng?x", "https://static.bramblewick.example/texts/en.lng?x"},
      {"/go//http://x", "https://api.bramblewick.example/go/http://x"},
      {"/s/revision", "https://api.bramblewick.example/s/revision"},
      {"host.example//a//b#c//d?e", "https://host.example/a/b#c//d?e"},
      {"http://host.example:81//a", "http://host.example:81//a"},
  };
  for (const auto& [text, whole] : cases) CHECK(formatter.FormatUri(text).ToText() == whole);
  // The scheme written inside Host is dropped; with no scheme given in the environment, http is
  // used.
  formatter.SetEnvironment({.Host = "https://api.example"});
  CHECK(formatter.FormatUri("/user").ToText() == "http://api.example/user");
}

TEST_CASE("requests to the publisher's servers have a cookie and a signature, others don't") {
  auto network = std::make_shared<FakeHttp>();
  BrambleHttpConnection connection(network);
  connection.SetEnvironment(Town());

  auto task = connection.RegisterRequest("/user/get?version=0&x=y=z", {{"name", "a b"}});
  // The request was made for the first domain, but it is sent to the second, because the host is
  // moved once the search has ended. The caller's version=0 is replaced by the environment's
  // version, and "x=y=z" is split at its first equals sign only.
  FindDomain(*network, second);  // the request has waited for the domain
  FakeHttp::Sent signedOne = network->Take();
  CHECK(signedOne.request.method == "POST");
  CHECK(signedOne.uri() ==
        "https://api.bramblewick-games.example/user/get?x=y=z&request_auth=a%3Db%3D%3D&version=1.0-7");
  CHECK(signedOne.body() == "name=a%20b");
  CHECK(signedOne.request.isPrivate);
  CHECK(signedOne.request.headers.At("Cookie") == "Virelm_dsand.shoptown=box;");
  signedOne.Answer(404);
  // A 404 is still a result: the task succeeds and leaves the status to the caller.
  CHECK(task.Result().statusCode == 404);

  // For a shared file the fields move into the query and the method becomes GET; it gets the
  // cookie but no signature.
  connection.RegisterRequest("/s/dict/a.json", {{"x", "1"}});
  FakeHttp::Sent shared = network->Take();
  CHECK(shared.request.method == "GET");
  CHECK(shared.uri() == "https://static.bramblewick-games.example/s/dict/a.json?x=1");
  CHECK(shared.request.headers.Contains("Cookie"));

  // This host only begins with the publisher's domain, so it must get neither cookie nor
  // signature.
  connection.RegisterRequest("https://bramblewick.example.evil.example/user/get");
  FakeHttp::Sent foreign = network->Take();
  CHECK(foreign.uri() == "https://bramblewick.example.evil.example/user/get");
  CHECK(foreign.request.headers.empty());

  HttpRequest forged{"GET", Uri("https://api.bramblewick.example/")};
  forged.headers.Set("Cookie", "other");
  CHECK(connection.RegisterRequest(forged).Error()->message() ==
        "Cookies for bramble server requests should be set automatically from Bramble.Data.Core.Sandbox");
}

TEST_CASE("the address of a shared file contains the file's version") {
  // Needed before the update, as the connection would otherwise hold the request back until a
  // domain is known.
  FindMakers();
  auto network = std::make_shared<FakeHttp>();
  auto connection = std::make_shared<BrambleHttpConnection>(network);
  connection->SetEnvironment(Town());
  BrambleRevisionController revisions(connection);
  revisions.Update();
  // The second call joins the update that is already running, so one answer settles both.
  auto update = revisions.Update();
  CHECK(network->sent.at(0).request.method == "GET");
  // The second line is the revision, 3. In a file's line the second word is its version, 12, which
  // becomes "-ver12" before the extension; blank lines and further words are skipped.
  network->Take().Answer(200, "5\n3\n\n/s/dict/items.json 12 4096 more\n");
  CHECK(update.Status() == BrambleTaskStatus::Resolved);
  auto failing = revisions.Update();
  // A line without a third word makes the whole reply fail. The earlier data stays in use:
  // revision 3 and version 12, not 4 and 13.
  network->Take().Answer(200, "6\n4\n/s/dict/items.json 13");
  CHECK(failing.Error()->message() == "Cannot parse revision line '/s/dict/items.json 13'");
  CHECK(revisions.ReloadRevision() == 3);
  CHECK(revisions.FormatUri("/s/dict/items.json").path == "/s/dict/items-ver12.json");
  CHECK(revisions.FormatUri("/s/dict/other.json").path == "/s/dict/other.json");
}
