/*
 * Checks services that answer through events in later frames: ads, store, notifications, web view
 * and browser. A test subscribes a `Notes` to the events, calls the service and steps
 * TheFrameLoop(). The collected text then shows which events came and in which order. Fields such
 * as `outcome` and `visits` choose the answer, so they are set before the call.
 */
#include <doctest/doctest.h>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "engine/device/services/AnswerLater.h"
#include "engine/device/services/Browser.h"
#include "engine/device/services/LocalNotifications.h"
#include "engine/device/services/RewardedAds.h"
#include "engine/device/services/Store.h"
#include "engine/device/services/WebView.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/support/ExpectErrors.h"

using namespace engine;

namespace {

// Records the events of a service.
struct Notes : Tracked {
  std::string text;
  template <class... Args>
  void Hear(Event<Args...>& event, std::string name) {
    // The event's arguments are ignored, so one class can listen to events of different types.
    // `name` is copied because the listener runs long after Hear() has returned.
    event.Add([this, name](const Args&...) { text += name + " "; }).Keep();
  }
  // Also empties the text, so the next check sees only newer events.
  std::string Take() { return std::exchange(text, {}); }
};

}  // namespace

TEST_CASE("answers arrive in order and in a later frame, even if a listener fails") {
  ExpectErrors expected("broken answer");
  TheFrameLoop().Step();
  std::string heard;
  AnswerLater([&] { heard += "late "; }, 1);
  AnswerLater([&] {
    heard += "first ";
    // An answer requested by an answer waits for the following frame, so it can't join the round
    // that is running.
    AnswerLater([&] { heard += "next "; });
  });
  // The exception must not keep "second" from being delivered in the same frame.
  AnswerLater([] { throw IoError("broken answer"); });
  AnswerLater([&] { heard += "second "; });
  CHECK(heard == "");
  TheFrameLoop().Step();
  CHECK(heard == "first second ");
  TheFrameLoop().Step(0.5);
  CHECK(heard == "first second next ");
  // 0.5 and 0.6 seconds together pass the delay of 1, so the answer requested first arrives last.
  TheFrameLoop().Step(0.6);
  CHECK(heard == "first second next late ");
}

TEST_CASE("the ad service reports whether a video was watched, closed early or not shown") {
  struct {
    RewardedAds::Outcome outcome;
    const char* told;
  } const cases[] = {{RewardedAds::Outcome::rewarded, "opened impression closed rewarded "},
                     {RewardedAds::Outcome::closedEarly, "opened impression closed "},
                     {RewardedAds::Outcome::failed, "failed "}};
  for (const auto& [outcome, told] : cases) {
    // Comes before the service is fetched and subscribed to, so that each outcome starts with an
    // ad service that hasn't been started.
    ResetRun();
    RewardedAds& ads = TheRewardedAds();
    Notes notes;
    notes.Hear(ads.onOpened, "opened");
    notes.Hear(ads.onImpression, "impression");
    notes.Hear(ads.onClosed, "closed");
    notes.Hear(ads.onRewarded, "rewarded");
    notes.Hear(ads.onShowFailed, "failed");
    CHECK_FALSE(ads.IsAvailable());
    ads.Start("key");
    CHECK(ads.IsAvailable());
    ads.outcome = outcome;
    ads.Show("Home_Screen");
    CHECK(notes.text == "");
    TheFrameLoop().Step(1, 2);
    CHECK(notes.text == told);
  }
}

TEST_CASE("the store reports a purchase again until it is confirmed") {
  Notes notes;
  // Acts as a new start of the program. ResetRun() comes first because listeners have to be added
  // to the new store, and Start() comes last so that they hear what it reports. `notes` lives
  // outside and survives the resets.
  auto start = [&] {
    ResetRun();
    notes.Hear(TheStore().onStarted, "started");
    notes.Hear(TheStore().onPurchased, "bought");
    notes.Hear(TheStore().onDeferred, "deferred");
    notes.Hear(TheStore().onPurchaseFailed, "failed");
    TheStore().Start({"town.gems.5", "no product"});
    TheFrameLoop().Step();
    return notes.Take();
  };
  CHECK(start() == "started ");
  CHECK_FALSE(TheStore().Find("no product"));
  // The price is in millionths, so this is 4.99.
  CHECK(TheStore().Find("town.gems.5")->priceMicros == 4'990'000);
  TheStore().SetAccountId("77");
  TheStore().Purchase("town.gems.5");
  CHECK(notes.text == "");
  TheFrameLoop().Step();
  CHECK(notes.Take() == "bought ");
  std::string transaction = TheStore().Find("town.gems.5")->transactionId;

  // An unconfirmed purchase in an unknown format is skipped, but stays in the store's file.
  const FileRoot files(TheDevice().persistentFolder);
  // The file is a JSON array. substr(1) removes its "[", and the added text brings a new one along
  // with the strange entry, which now stands before the real purchase.
  files.Write("store.json", R"([{"deferred": "until Monday"},)" + files.Read("store.json")->substr(1));
  ExpectErrors unreadable("JsonError");
  CHECK(start() == "started bought ");
  // Fetched after start(), which has replaced the store. The reference also shows the change that
  // Confirm() makes below.
  const StoreProduct& open = *TheStore().Find("town.gems.5");
  CHECK(open.transactionId == transaction);
  // The receipt is nested three deep: its "Payload" is a text with JSON, whose "json" is again a
  // text with JSON, the order.
  Json order = Json::Parse(Json::Parse(Json::Parse(open.receipt)["Payload"].AsText())["json"].AsText());
  CHECK(order["orderId"] == Json(transaction));
  CHECK(order["obfuscatedAccountId"] == Json("77"));
  TheStore().Confirm("town.gems.5");
  CHECK(open.receipt == "");
  CHECK(start() == "started ");
  // Confirming the known purchase must not drop the entry that couldn't be read.
  CHECK(files.Read("store.json")->find("until Monday") != std::string::npos);

  TheStore().outcome = Store::Outcome::cancelled;
  TheStore().Purchase("town.gems.5");
  TheFrameLoop().Step();
  CHECK(notes.Take() == "failed ");
  TheStore().outcome = Store::Outcome::deferred;
  TheStore().Purchase("town.gems.5");
  TheFrameLoop().Step();
  CHECK(notes.Take() == "deferred ");
  // A deferred purchase isn't reported as bought after a new start, but it is remembered until it
  // is paid.
  CHECK(start() == "started ");
  TheStore().PayDeferred("town.gems.5");
  TheFrameLoop().Step();
  CHECK(notes.Take() == "bought ");
}

TEST_CASE("notifications wait for their time and can be cancelled") {
  TheFrameLoop().Step();
  LocalNotifications& notifications = TheLocalNotifications();
  Notes notes;
  notes.Hear(notifications.onDelivered, "delivered");
  DateTime soon = DateTime::FromUnix(TheClock().utcNow() + 10, 3600);
  int cancelled = notifications.Schedule({.title = "a", .deliveryTime = soon}).id;
  int kept = notifications.Schedule({.title = "b", .deliveryTime = soon}).id;
  notifications.Cancel(cancelled);
  CHECK(notifications.pending().size() == 1);
  // 9 seconds are too few for the 10 of `soon`, and 2 more make 11.
  TheFrameLoop().Step(9);
  CHECK(notes.text == "");
  TheFrameLoop().Step(2);
  CHECK(notes.text == "delivered ");
  CHECK(notifications.pending().empty());
  CHECK(notifications.shown()[0].id == kept);
}

TEST_CASE("a web view visits the test's pages until one of them closes it") {
  Notes notes;
  notes.Hear(TheWebView().onPageStarted, "page");
  notes.Hear(TheWebView().onClosed, "closed");
  notes.Hear(TheWebView().onError, "error");
  TheWebView().Show("https://login.example/", {});
  TheFrameLoop().Step(1, 2);
  CHECK(notes.Take() == "error ");
  // The start page and the first two visits give three "page" events. The second visit closes the
  // view although "?code=1" follows the listed address, so the last one isn't reached.
  TheWebView().visits = {"https://login.example/password", "https://game.example/done?code=1",
                         "https://never.example/"};
  TheWebView().Show("https://login.example/", {"https://game.example/done"});
  TheFrameLoop().Step(1, 5);
  CHECK(notes.Take() == "page page page closed ");
}

TEST_CASE("addresses that aren't web pages are recorded, but not opened") {
  ExpectErrors expected("Not a web address");
  TheBrowser().hasDesktop = true;
  for (const char* address : {"file:///etc/passwd", "market://details?id=x", "--help", ""})
    TheBrowser().Open(address);
  // `opened` records each request, even the refused and the empty one.
  CHECK(TheBrowser().opened.size() == 4);
}
