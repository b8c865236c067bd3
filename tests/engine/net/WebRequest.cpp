/*
 * Sends WebRequests to HttpServers in the same process and checks what arrives on both sides. The
 * servers' handlers echo the call, fail on purpose or hold their answer back until a promise is
 * fulfilled. Requests complete through work posted to the main thread, so each test has to keep
 * RunUntil() going until they are done, mostly by way of Run().
 */
#include <doctest/doctest.h>

#include <algorithm>
#include <filesystem>
#include <future>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/net/HostMap.h"
#include "engine/net/HttpServer.h"
#include "engine/net/WebRequest.h"
#include "libs/base/Errors.h"
#include "tests/engine/net/Waiting.h"

using namespace engine;

namespace {

// Also checks that Send() returns before the request is done, even when the request is bound to
// fail.
void Run(WebRequest& request) {
  request.Send();
  CHECK_FALSE(request.isDone());
  RunUntil([&] { return request.isDone(); });
}

// Answers with the request's method, address, content and some headers.
HttpReply Echo(const HttpCall& call) {
  // The space after the address stays when the content is empty, which is why the expected texts
  // below have one before the line break.
  std::string text = call.method + " " + call.target + " " + call.body;
  for (const char* name : {"host", "content-type", "x-note"})
    if (const std::string* value = call.headers.Find(name)) text += std::string("\n") + name + "=" + *value;
  // The same header in two spellings: the client must find both under any spelling and join them
  // to "echo, again".
  return {.body = text, .headers = {{"X-Kind", "echo"}, {"x-kind", "again"}}};
}

}  // namespace

TEST_CASE("a web request sends its data and returns the answer") {
  HttpServer server(Echo);
  std::string uri = "http://" + server.address() + "/a b?x=1", host = "\nhost=" + server.address();

  WebRequest get(uri);
  get.SetHeader("X-Note", "one");
  // Replaces the first value instead of adding to it, so the server sees only "two".
  get.SetHeader("X-Note", "two");
  Run(get);
  CHECK(get.status() == 200);
  CHECK(get.error() == "");
  CHECK(get.body() == "GET /a%20b?x=1 " + host + "\nx-note=two");
  CHECK(get.header("X-KIND") == "echo, again");

  WebRequest post(uri, "POST");
  post.SetBody(std::string(100'000, 'z'), "text/plain; charset=utf-8");
  Run(post);
  CHECK(post.body() ==
        "POST /a%20b?x=1 " + std::string(100'000, 'z') + host + "\ncontent-type=text/plain; charset=utf-8");

  WebRequest emptyPost(uri, "POST"), remove(uri, "DELETE"), head(uri, "HEAD");
  Run(emptyPost);
  CHECK(emptyPost.body() == "POST /a%20b?x=1 " + host);
  Run(remove);
  CHECK(remove.body() == "DELETE /a%20b?x=1 " + host);
  // The server's handler returns a text for HEAD too, but the client must end up with an empty
  // body.
  Run(head);
  CHECK(head.status() == 200);
  CHECK(head.body() == "");
}

TEST_CASE("every HTTP status counts as an answer, and a network failure has the status 0") {
  // Holds the answer to /slow back until the client has given up. A promise hands out its future
  // only once, so /slow may be requested only once.
  std::promise<void> never;
  HttpServer server([&](const HttpCall& call) -> HttpReply {
    if (call.target == "/moved")
      return {.status = 302, .headers = {{"Location", "/missing"}, {"X-Old", "1"}}};
    if (call.target == "/slow") never.get_future().wait();
    if (call.target == "/half")
      return {.body = "half", .headers = {{"Content-Length", "8"}}, .then = [](HttpPeer&) {}};
    return {.status = 404, .body = "no such page"};
  });
  std::string host = "http://" + server.address();

  WebRequest moved(host + "/moved");
  // The redirect is followed, so status, content and headers are those of /missing. `X-Old` came
  // with the 302 and must be gone.
  Run(moved);
  CHECK(moved.status() == 404);
  CHECK(moved.error() == "");
  CHECK(moved.body() == "no such page");
  CHECK(moved.header("X-Old") == "");

  // Three ways to get no full answer: 4 bytes where 8 were announced, a port where nobody listens,
  // and a reply that takes too long.
  WebRequest half(host + "/half"), nobody("http://127.0.0.1:1/"), slow(host + "/slow");
  slow.SetTimeout(0);  // means one second
  for (WebRequest* request : {&half, &nobody, &slow}) {
    Run(*request);
    CHECK(request->status() == 0);
    CHECK(request->error() != "");
    CHECK(request->body() == "");
  }
  // Lets the handler of /slow return, which the server's thread needs in order to finish.
  never.set_value();

  CHECK_THROWS_AS(WebRequest("ftp://host/"), ArgumentError);
  CHECK_THROWS_AS(WebRequest("no address"), ArgumentError);
  // With a line break in its value, one header could smuggle in a second.
  CHECK_THROWS_AS(moved.SetHeader("X", "a\r\nCookie: b"), ArgumentError);
}

TEST_CASE("an aborted request calls its listeners, a destroyed one doesn't") {
  std::promise<void> never;
  // Several calls wait for the same end, which a plain future doesn't allow.
  std::shared_future<void> end = never.get_future();
  HttpServer server([&](const HttpCall&) {
    end.wait();
    return HttpReply{};
  });
  int told = 0;
  WebRequest aborted("http://" + server.address());
  auto destroyed = std::make_unique<WebRequest>("http://" + server.address());
  for (WebRequest* request : {&aborted, destroyed.get()}) {
    request->onCompleted.Add([&](AsyncOperation&) { ++told; }).Keep();
    request->Send();
  }
  // The listener isn't called from within Abort() but later, by the main thread's work, so `told`
  // is still 0 on the next line.
  aborted.Abort();
  CHECK(told == 0);
  destroyed.reset();
  RunUntil([&] { return aborted.isDone(); });
  CHECK(aborted.status() == 0);
  CHECK(aborted.error() == "Request aborted");
  // Has to come before `last` is sent, whose handler waits for the same promise.
  never.set_value();
  WebRequest last("http://" + server.address());
  Run(last);  // by now the destroyed request would have called its listener
  CHECK(told == 1);
}

TEST_CASE("a request may be destroyed by its own completion") {
  HttpServer server(Echo);
  auto request = std::make_unique<WebRequest>("http://" + server.address());
  // Destroys the request while it is still calling its listeners, so it must not touch its own
  // members after that.
  request->onCompleted.Add([&](AsyncOperation&) { request.reset(); }).Keep();
  request->Send();
  RunUntil([&] { return !request; });
}

TEST_CASE("queued requests are sent one by one, even if some fail") {
  std::atomic<int> atOnce = 0;
  HttpServer server([&](const HttpCall& call) -> HttpReply {
    // True if no other call was being handled when this one came. Two requests that overlap make
    // the later one see a count above 0 and answer 500, which fails the status check at the end.
    bool alone = atOnce++ == 0;
    std::this_thread::yield();
    --atOnce;
    return {.status = alone ? 200 : 500};
  });
  std::vector<std::unique_ptr<WebRequest>> row;
  std::vector<size_t> ended;
  // Request 3 goes to a port where nobody listens and gets the status 0, and request 4 must be
  // sent all the same.
  for (size_t i = 0; i < 30; ++i) {
    row.push_back(
        std::make_unique<WebRequest>(i == 3 ? "http://127.0.0.1:1/" : "http://" + server.address()));
    row[i]->onCompleted.Add([&ended, i](AsyncOperation&) { ended.push_back(i); }).Keep();
    if (i == 0)
      row[i]->Send();
    else
      row[i]->SendAfter(*row[i - 1]);
  }
  row[7].reset();  // request 8 is sent although request 7 was destroyed
  RunUntil([&] { return row.back()->isDone(); });
  CHECK(std::ranges::is_sorted(ended));
  // All 30 but request 7, which was destroyed and must not call its listener.
  CHECK(ended.size() == 29);
  for (size_t i = 0; i < row.size(); ++i)
    if (row[i]) CHECK(row[i]->status() == (i == 3 ? 0 : 200));
}

TEST_CASE("a download replaces its file only when it is complete") {
  FileRoot folder(TheDevice().persistentFolder);
  std::string file = folder.PathOf("new/list.txt"), blocked = folder.PathOf("blocked");
  std::string large(3'000'000, 'x');
  HttpServer server([&](const HttpCall& call) -> HttpReply {
    if (call.target == "/half")
      return {.body = "half", .headers = {{"Content-Length", "8"}}, .then = [](HttpPeer&) {}};
    return call.target == "/large" ? HttpReply{.body = large} : HttpReply{.status = 500, .body = "broken"};
  });
  // Saves the answer to `path` and returns the status. The body stays empty because the data goes
  // to the file.
  auto download = [&](const char* target, const std::string& path) {
    WebRequest request("http://" + server.address() + target);
    request.SaveTo(path);
    Run(request);
    CHECK(request.body() == "");
    return request.status();
  };

  CHECK(download("/large", file) == 200);
  CHECK(folder.Read("new/list.txt") == large);
  // The server's status is passed on, but its error page must not replace the list saved before.
  CHECK(download("/broken", file) == 500);
  WebRequest tooLong("http://" + server.address() + "/large");
  tooLong.SaveTo(file + ".2");
  // One byte less than the file has, so the download fails only at its very end. It has a path of
  // its own, and the count of files below shows that nothing was left there.
  tooLong.SetSizeLimit(large.size() - 1);
  Run(tooLong);
  CHECK(tooLong.status() == 0);
  CHECK(download("/half", file) == 0);
  CHECK(folder.Read("new/list.txt") == large);
  folder.CreateFolder("blocked");  // a folder in the file's place
  // All the data arrives, but the file can't take its place, so the request counts as failed.
  CHECK(download("/large", blocked) == 0);
  // The failed downloads have left no files.
  CHECK(std::distance(std::filesystem::directory_iterator(folder.PathOf("new")), {}) == 1);
}

TEST_CASE("the host map leads the game's hosts to servers on this machine") {
  HttpServer files(Echo), others(Echo);
  // Set with capitals and requested without: the case of a host's name doesn't matter.
  TheHostMap().Set("Files.Example", files.address());
  WebRequest mapped("https://files.example/s/list.txt"), unmapped("http://nowhere.invalid/");
  Run(mapped);
  // The https address was served by a plain HTTP server, which still sees the host's original
  // name.
  CHECK(mapped.body() == "GET /s/list.txt \nhost=files.example");
  Run(unmapped);
  CHECK(unmapped.status() == 0);

  // The star stands for the hosts that have no entry of their own.
  TheHostMap().Set("*", others.address());
  WebRequest any("http://nowhere.invalid:8000/"), direct("http://" + files.address() + "/direct");
  Run(any);
  CHECK(any.body() == "GET / \nhost=nowhere.invalid");
  Run(direct);
  // An address on this machine isn't led elsewhere by the star: the host header still has its
  // port, which the mapped request above has lost.
  CHECK(direct.body() == "GET /direct \nhost=" + files.address());
  for (const char* server : {"example.com:80", "127.0.0.1.example.com:80", "10.0.0.1:80"})
    CHECK_THROWS_AS(TheHostMap().Set("files.example", server), ArgumentError);
}
