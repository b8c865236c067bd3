/*
 * Covers how requests and their answers are put into text and read back: backend addresses, query
 * strings, purchase payloads, the local listener for browser redirects and callbacks from a web
 * page. Most checks compare exact text, since the other side has to understand it. The payload and
 * listener tests also depend on order, because one step must wait until another has been answered.
 */
#include "engine/net/WebRequest.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/api/PayloadSerializer.h"
#include "social_sdk/web/JSBridge.h"
#include "social_sdk/web/KinswayHttpListener.h"
#include "tests/engine/net/Waiting.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

TEST_CASE("requests are sent to their backend with the session, in order") {
  // The paths begin with two slashes, one or none, and each gives a single slash in the address.
  // The session's id is escaped and comes last. It is missing in the second address although the
  // session has one, and in the third because it is empty.
  struct {
    ApiRequestSession session;
    const char *path, *address;
  } cases[] = {
      {{"qa", false, "S+"},
       "//v3/profile/get?x=1",
       "https://kinsway.bramblewick.example/v3/profile/get?x=1&y=a%20b&sid=S%2B"},
      {{"qa", true, "S"}, "/v3/auth", "https://qa-kinsway.dev.bramblewick.example/v3/auth?y=a%20b"},
      {{"", true, ""}, "v4/gdpr", "https://kinsway.dev.bramblewick.example/v4/gdpr?y=a%20b"},
  };
  for (const auto& one : cases) {
    ApiRequest request(std::make_shared<ApiRequestSession>(one.session), one.path);
    request.additionalQuery.Set("y", "a b");
    http::HttpRequest built = HttpExtentions::ToHttpRequest(request);
    CHECK(built.uri.ToText() == one.address);
    CHECK((built.method == "POST" && !built.content));
  }
  // Booleans become 1 and 0, while null and the array are left out.
  CHECK(HttpExtentions::ToQueryString(Json::Parse(R"({"a":true,"b":false,"c":null,"d":[1],"e":"x y"})"),
                                      true) == "a=1&b=0&e=x%20y");
  // A plus sign and the incomplete "%2" stay as they are, and a pair with a second equals sign
  // gets an empty value.
  CHECK(ToJson(HttpExtentions::ParseQueryString("http://a/?code=a%2fb+%2&state=&a=b=c", true)) ==
        R"({"code":"a/b+%2","state":"","a":""})");
  CHECK_THROWS_AS(HttpExtentions::ParseQueryString("a=1&a=2", false), ArgumentError);
}

// The first letter tells the kind of payload: plain values get A, and Json gets B. The two forms
// of true therefore differ.
TEST_CASE("a short payload is sent inside the purchase's text") {
  CHECK(*PayloadSerializer::SerizalizeInPlace("abc") == "AYWJj");
  CHECK(*PayloadSerializer::SerizalizeInPlace(5) == "ANQ");
  CHECK(*PayloadSerializer::SerizalizeInPlace(true) == "AVHJ1ZQ");
  CHECK(*PayloadSerializer::SerizalizeInPlace(Json(true)) == "BdHJ1ZQ");
  CHECK_FALSE(PayloadSerializer::SerizalizeInPlace(""));

  PayloadSerializer serializer;
  CHECK(serializer.Deserialize<std::string>(*serializer.Serialize("Привет?>", 99))->result->data ==
        "Привет?>");
  CHECK(serializer.Deserialize<int32_t>("ANQ")->result->data == 5);
  CHECK(serializer.Deserialize<bool>("AVHJ1ZQ")->result->data);
  // The letter alone is a valid empty payload when read, although an empty text isn't written in
  // place.
  CHECK(serializer.Deserialize("A")->result->success);
  for (const char* broken : {"", "Q1", "A*", "BeA"})
    CHECK_FALSE(serializer.Deserialize(broken)->result.value().success);
}

TEST_CASE("a long payload is stored on the server before it is requested") {
  TheClock().SetByHand(1'700'000'002.5);
  FakeHttp network;
  PayloadSerializer serializer(&network, std::make_shared<ApiRequestSession>(), {"-2"});
  // The Json has 7 characters and the limit is 4, so the payload goes to the server and the text
  // holds only an id.
  std::string text = *serializer.Serialize(Json::Parse(R"({"a":1})"), 4);
  CHECK(text.size() == 33);
  // FFFFFFFE is the user's id -2 as a 32-bit number in hexadecimal.
  CHECK(text.starts_with("D0000FFFFFFFE0019F0A00002"));
  auto back = serializer.Deserialize(text);
  bool told = false;
  back->onReady = [&] { told = true; };
  // Only the storing request has been sent. The one that reads the payload back follows when that
  // is answered, or it could overtake it.
  REQUIRE(network.sent.size() == 1);
  CHECK(Json::Parse(network.sent[0].body())["data"].AsText() == R"({"a":1})");
  network.Take().Answer(200);
  network.Take().Answer(200, "{}");
  CHECK(told);
  CHECK(back->result->errorMessage == "Server does not contain data by requested ID " + text);

  // This id is above 2'147'483'647, so it doesn't fit the 32 bits reserved for it.
  serializer.settings().userId = "4000000000";
  CHECK_THROWS(serializer.Serialize("too long", 4));
}

TEST_CASE(
    "the listener reports the address that the browser opens, and stops when it isn't needed any more") {
  TheClock().SetByHand();
  KinswayHttpListener listener;
  int port = HttpExtentions::GetRandomUnusedPort();
  listener.Start({"oauth"}, port);
  CancellationSource cancel;
  auto heard = listener.Listen(5, cancel.token());
  WebRequest browser(Format("http://localhost:{0}/oauth/?code=1", port));
  browser.Send();
  RunUntil([&] { return TheFrameLoop().Step(0), !heard.isPending(); });
  CHECK(heard.Result().data == browser.uri());
  auto sent = listener.SendResponse("done", 1, {});
  // The browser's request stays open until the listener responds, so both ends are waited for
  // together.
  RunUntil([&] { return TheFrameLoop().Step(0), !sent.isPending() && browser.isDone(); });
  CHECK((sent.Result().success && browser.body() == "done"));
  // The one redirect has been answered already, so there is nothing left to respond to.
  CHECK(listener.SendResponse("again", 1, {}).Result().errorMessage == "Redirect was not received");

  heard = listener.Listen(5, cancel.token());
  SUBCASE("too late") {
    // The limit of 5 is in minutes, and 301 seconds is just past it.
    Pass(301);
    CHECK(heard.Result().errorMessage == "Listen: Operation timed out");
  }
  SUBCASE("cancelled") {
    cancel.Cancel();
    CHECK(heard.Error().As<CancellationError>());
  }
  // Both a timeout and a cancellation stop the listener, so it can't listen again without a new
  // start.
  CHECK(listener.Listen(5, {}).Error().As<InvalidOperationError>());
}

TEST_CASE("a page's callbacks are called until they or their bridge are removed") {
  JSBridge bridge, other;
  std::string heard;
  IJSBridge::Callback note = [&](JSBridgeCallback& call) {
    // Missing arguments get default values: text without a number is noted as "b0", and no
    // arguments at all as "0".
    call.ApplyArguments<std::string, int32_t>(
        [&](std::string text, int32_t number) { heard += Format("{0}{1} ", text, number); });
    if (call.arguments.size() == 1) call.RemoveCallback(true);
  };
  // The call reports an error outside a browser, yet its callbacks are registered and can be
  // called below.
  CHECK(bridge.Call("login", {note, note}).jsNativeError.value() == "JSBridge supported only in WebGL");
  bridge.Call("third", {note});
  other.Call("fourth", {note});
  JSBridge::OnCallback(R"({"cbid":1,"args":{"0":"a","1":2}})");
  JSBridge::OnCallback(R"({"cbid":1,"args":{"0":"b"}})");
  JSBridge::OnCallback(R"({"cbid":2})");
  bridge.Destroy();
  JSBridge::OnCallback(R"({"cbid":3})");
  JSBridge::OnCallback(R"({"cbid":4})");
  // Three callbacks came without arguments, but just one of them was heard.
  CHECK(heard == "a2 b0 0 ");
  CHECK_THROWS(JSBridge::OnCallback(R"({"cbid":4,"args":{"-1":0}})"));
}

}  // namespace

}  // namespace social_sdk
