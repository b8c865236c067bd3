/*
 * Tests the fake back end as a client sees it: commands go in, and the messages that come back are
 * compared as text. Each test writes its own data files, opens the back end on them, and reports
 * the client's state as the game would. Opening it again stands for a restart, and a new game
 * start shows which state has survived. The clock is set by hand, so times, ids and delays in the
 * expected texts are exact.
 */
#include "demo/FakeBackEnds.h"

#include <doctest/doctest.h>

#include <filesystem>
#include <set>

#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/Texts.h"
#include "demo/rules/Messages.h"
#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "tests/support/ExpectErrors.h"

using namespace demo;

namespace {

// Lays out a town, a dictionary and a ready-made save called "rich", with the clock at 1000.
// Nothing runs until a test calls Open.
struct Hall {
  Hall() {
    TheClock().SetByHand(1000);
    files.Write("files/dict/goods.json", R"({"sword": {"price": 5}})");
    files.Write("town/a/start.json", R"({
      "sync": { "name": "Ada", "runs": [], "mill": {"since": "$time-60"} },
      "answers": { "xserver.game_start": { "sync": "all" } },
    })");
    files.Write("saves/rich/name.json", R"({ "sync": { "name": "Croesus" } })");
  }
  // Starts or restarts the servers on the same files. Without a name they go on with the saved
  // shop, with "rich" they begin from that save, and with an empty name they begin anew. emplace
  // destroys the old back end before it makes the new one, which has to be so because only one may
  // hold the shop.
  void Open(std::optional<std::string> as = {}) {
    backEnds.emplace(FakeServerSettings{.data = files.PathOf("town"),
                                        .files = files.PathOf("files"),
                                        .saves = files.PathOf("saves"),
                                        .save = files.PathOf("shop.json"),
                                        .beginAs = as});
    backEnds->rules = {};  // the fake servers' rules need data that this test lacks
  }
  // Returns "name ARGS" for each answer, with "@2" before one that comes after 2 seconds, and "#3" behind one
  // that ends transaction 3.
  std::string Ask(std::string_view command, std::string args = "", uint16_t transaction = 0) {
    RKMessage message;
    message.cmd_id = command;
    message.args.text = args;
    message.transaction_id = transaction;
    std::vector<std::string> said;
    for (const Answer& answer : backEnds->AnswersTo(message))
      for (const auto& part : answer.messages.messages)
        said.push_back((answer.after > 0 ? Format("@{0} ", answer.after) : "") + part->cmd_id + " " +
                       part->args.text + (part->transaction_id ? Format(" #{0}", part->transaction_id) : ""));
    // Single quotes spare the expected texts their escapes.
    return ReplaceAll(Join(said, "; "), "\"", "'");
  }
  std::string Start() { return Ask("xserver.game_start"); }
  std::string Report(const std::string& sync) { return Ask(FakeBackEnds::Report, "{\"sync\":" + sync + "}"); }
  // Searches all console lines since the log was last cleared.
  bool Logged(std::string_view part) { return log.find(part) != std::string::npos; }

  FileRoot files{TheDevice().persistentFolder};
  std::optional<FakeBackEnds> backEnds;
  std::string log;
  // Declared after `log`, so it stops listening before the string is destroyed. The back end is
  // destroyed last of the three, and no line of it can reach a dead log.
  Subscription listening =
      TheConsole().onLine.Add([this](const ConsoleLine& line) { log += line.text + "\n"; });
  // The town's "$time-60" at time 1000 gives 940.
  const std::string fresh = "name 'Ada'; runs []; mill {'since':940.0}";
};

TEST_CASE_FIXTURE(Hall, "answers fill their placeholders, and end the transaction") {
  files.Write("town/b/one.json", R"({ "answers": {
    // Comments are welcome.
    "craft": [
      { "first": { "what": "$args.items.1", "end": "$time+60", "id": "$id", "price": "$4.99" } },
      { "after": 2.5, "second": "job_$id" },
    ],
    "refused": { "xclient.transaction_rollback": { "fatal": 0 } },
    "roll": { "die": { "$oneOf": [1, { "$oneOf": [2, "$args"] }] } },
  }})");
  // Another file answers the same command, and its messages follow those of the first file.
  files.Write("town/c/two.json", R"({ "answers": { "craft": { "third": {} } } })");
  Open();
  // "$args.items.1" takes the second item and "$time+60" gives 1060. "$4.99" is no placeholder and
  // stays. Both uses of "$id" in one answer get the same number, and the next command gets 1001.
  CHECK(Ask("craft", R"({"items": [0, "sword"]})") ==
        "first {'what':'sword','end':1060.0,'id':1000,'price':'$4.99'}; @2.5 second 'job_1000'; third {}");
  CHECK(Ask("craft", "", 3).ends_with("'job_1001'; third {}; xclient.transaction_commit {} #3"));
  // An answer that already ends the transaction itself gets the number, but no commit behind it.
  CHECK(Ask("refused", "", 3) == "xclient.transaction_rollback {'fatal':0} #3");
  // An unknown command is still committed if it has a transaction, so the client isn't left
  // waiting; without one there is no answer.
  CHECK(Ask("unknown", "", 3) == "xclient.transaction_commit {} #3");
  CHECK(Ask("unknown") == "");
  std::set<std::string> rolls;
  // If the choices are equally likely, 2 and 3 each come up in a quarter of the rolls, so it is
  // practically impossible that 200 rolls miss one.
  for (int i = 0; i < 200; ++i) rolls.insert(Ask("roll", "3"));
  CHECK(rolls == std::set<std::string>{"die 1", "die 2", "die 3"});
}

TEST_CASE_FIXTURE(Hall,
                  "the next first sync contains exactly what the client has reported, also after a restart") {
  Open();
  CHECK(Start() == fresh);
  // The client's "$time" is a plain text here and must come back unfilled, unlike the same word in
  // a town file.
  Report(R"({"name": "$time", "hat": 1})");
  // Replaces only the hat; parts that a report doesn't name stay as they were.
  Report(R"({"hat": 2})");
  const std::string kept = "name '$time'; runs []; mill {'since':940.0}; hat 2";
  CHECK(Start() == kept);
  Open();
  CHECK(Start() == kept);

  Open("rich");
  Report("{}");
  Open();
  // The save has only a name, so runs and mill come from the town's files.
  CHECK(Start().starts_with("name 'Croesus'; runs []; mill"));
  // A name that leads out of the folder of saves is refused.
  CHECK_THROWS_AS(Open("../town"), ArgumentError);
  Open("");
  CHECK(Start() == fresh);
  // Each start from another state sets the shop before it aside under the next number: first the
  // one with "$time", then the rich one.
  CHECK(files.Read("shop.old-1.json")->find("$time") != std::string::npos);
  CHECK(files.Read("shop.old-2.json")->find("rich") != std::string::npos);
}

TEST_CASE_FIXTURE(Hall, "the servers' time never runs back after this computer's clock was ahead") {
  TheClock().SetByHand(9000);
  Open();
  Report("{}");
  TheClock().SetByHand(1000);
  // The empty subcase makes doctest run the rest once without the extra report.
  SUBCASE("the clock is corrected while nobody plays") {}
  SUBCASE("the clock is corrected during the game") { Report("{}"); }
  // The clock now shows 1000, but the servers go on from the saved 9000. Advancing the clock by 50
  // and then by 10 between two starts gives 9050 and 9060, so time also passes while the servers
  // are closed.
  for (double time : {9000, 9050, 9060}) {
    Open();
    CHECK(Start() == Format("name 'Ada'; runs []; mill {{'since':{0:F1}}}", time - 60));
    Report("{}");
    TheClock().Advance(time == 9000 ? 50 : 10);
  }
  TheClock().SetByHand(9500);  // the computer's clock is past the servers' time again
  Open();
  CHECK(Start() == "name 'Ada'; runs []; mill {'since':9440.0}");
}

TEST_CASE_FIXTURE(Hall, "only one process at a time can save a shop") {
  Open();
  // The second back end is refused although it is in the same process as the first.
  CHECK_THROWS_AS(FakeBackEnds(FakeServerSettings{.save = files.PathOf("shop.json")}), InvalidOperationError);
}

TEST_CASE_FIXTURE(Hall, "data that the client can't read stays in the saved shop") {
  files.Write("town/a/start.json", R"({
    "sync": { "purse": { "soft": {"value": {"s": "1000"}}, "hard": {"value": {"s": "5"}} },
              "heroes": { "places": 2, "data": { "1": {"gear": {"4": "axe", "5": "cap"}}, "2": {"level": 3} } },
              "goods": [{"ident": "axe", "count": 1}, {"ident": "cap", "count": 5}] },
    "answers": { "xserver.game_start": { "sync": "all" } } })");
  Open();
  Start();
  // The report lacks what the client couldn't read: "cap", hero 2, the number of places and the soft money.
  Ask(FakeBackEnds::Report,
      R"({"lacksSome": true, "sync": {"purse": {"soft": {"value": null}, "hard": {"value": {"s": "5"}}}, "heroes": {"places": 0, "data": {"1": {"gear": {"4": "axe"}}}},
                                                         "goods": [{"ident": "axe", "count": 1}]}})");
  Report(
      R"({"purse": {"soft": {"value": {"s": "50"}}, "hard": {"value": {"s": "7"}}}, "heroes": {"places": 0, "data": {"1": {"gear": {}}, "3": {}}}, "goods": []})");
  const std::string others = "'2':{'level':3}}}; goods [{'ident':'cap','count':5}]";
  // The unread soft money counts as 0 for the client, so its 50 is added to the kept 1000, while
  // the hard money is simply replaced by 7. The axe was read before and is now gone, so it is
  // removed from gear and goods; the unread cap stays in both. Hero 3 is new, hero 2 and the 2
  // places stay.
  CHECK(Start() ==
        "purse {'soft':{'value':{'s':'1050'}},'hard':{'value':{'s':'7'}}}; heroes "
        "{'places':2,'data':{'1':{'gear':{'5':'cap'}},'3':{}," +
            others);

  // Now the client can read all goods, so a report without goods removes them.
  Report(R"({"goods": []})");
  // The Start above began a new game, and no report since then had "lacksSome", so the cap now
  // counts as removed.
  CHECK(Start().ends_with("goods []"));
}

TEST_CASE_FIXTURE(Hall, "a rule's changes are saved only when the client has received them") {
  // Open empties the rules, so they must be registered again after each restart.
  auto open = [this] {
    Open();
    backEnds->rules.On("run", [](RuleContext& context) {
      context.Change("runs").Append(context.NewId());
      context.Notes("runs") = context.Dictionary("goods")["sword"]["price"];
      // Runs only after the client's next report, so it sees the name "Bo" from that report and
      // the price 5 that was noted before.
      context.AfterNextReport([](RuleContext& later) {
        later.Say("back", Json::Array{later.Kept("name"), later.Notes("runs")});
      });
    });
    backEnds->rules.On("faulty", [](RuleContext& context) {
      context.Say("half");
      context.Data("nothing");
    });
  };
  open();
  CHECK(Ask("run") == "");
  // The mark numbers this answer. The client later lists the number under "heard" to confirm that
  // the answer has arrived.
  CHECK(Report(R"({"name": "Bo"})") == "back ['Bo',5]; xclient.dev.town_mark {'number':1}");
  Report("{}");
  // Mark 1 was never confirmed, so the new start goes back to the saved shop, and the reported
  // name is lost with the run.
  CHECK(Start() == fresh);
  Ask("run");
  Report(R"({"name": "Bo"})");
  // Confirms mark 2, so the run and the name are saved, and a client that leaves is told so.
  CHECK(Ask(FakeBackEnds::Report, R"({"heard": [2], "leaves": true})") == "xclient.dev.town_saved {}");
  Ask("run");
  // The run asked for just before was not confirmed and is gone. The ids went back with the shop
  // as well, which is why the saved run has 1000 again.
  CHECK(Start().starts_with("name 'Bo'; runs [1000];"));
  // The dropped run has also taken its waiting "back" with it.
  CHECK(Report("{}") == "");

  // The shop isn't saved until the client has confirmed the last answer, or a minute has passed.
  open();
  Ask("run");
  Report("{}");
  // 61 seconds are just over the minute after which the shop is saved without a confirmation.
  TheClock().Advance(61);
  Report("{}");
  CHECK(Start().starts_with("name 'Bo'; runs [1000,1001];"));
  // If the last answer couldn't be sent at all, the next report saves the shop at once.
  backEnds->rules.On("news", [](RuleContext& context) { context.Say("news"); });
  RKMessage news;
  news.cmd_id = "news";
  for (const Answer& answer : backEnds->AnswersTo(news)) backEnds->Drop(answer.messages);
  Report(R"({"name": "Di"})");
  CHECK(Start().starts_with("name 'Di'"));
  // The rule fails after it has said "half", and the answer begins with the rollback instead of
  // that message.
  CHECK(Ask("faulty", "", 4).starts_with("xclient.transaction_rollback"));
  CHECK(Logged("The fake back end fails at faulty"));

  // KeepAtOnce saves only this change, and not what else the client has reported.
  backEnds->rules.On("loud", [](RuleContext& context) { context.KeepAtOnce("mill", "loud", true); });
  Ask("run");
  Report("{}");
  Report(R"({"mill": {"since": 7}})");
  Ask("loud");
  // The clock stands at 1061, so the town's "$time-60" gives 1001. The reported 7 was not saved,
  // but "loud" was.
  CHECK(Start().ends_with("mill {'since':1001.0,'loud':true}"));
}

TEST_CASE_FIXTURE(Hall, "a damaged save is set aside, not overwritten") {
  Open();
  Report(R"({"name": "Bo"})");
  const std::string good = *files.Read("shop.json");
  // Cut in the middle, empty, and readable but without the needed parts: each way of being damaged
  // must be noticed.
  const std::pair<std::string, const char*> cases[] = {
      {good.substr(0, good.size() / 2), "is damaged (line"},
      {"", "is damaged"},
      {R"({"sync": 7})", "is damaged (parts are missing)"},
  };
  int number = 0;
  for (const auto& [text, why] : cases) {
    CAPTURE(why);
    log.clear();
    files.Write("shop.json", text);
    Open();
    CHECK(Logged(why));
    CHECK(Start() == fresh);
    Report("{}");
    // The damaged text must be kept to the letter, each time under the next number, even after a
    // new shop has been saved.
    CHECK(files.Read(Format("shop.old-{0}.json", ++number)) == text);
  }

  // If the disk can't be written, the last saved shop stays intact, and the game goes on. The player is told
  // once.
  const std::string last = *files.Read("shop.json");
  // A save goes through shop.json~, so a folder with content at that name makes it fail before
  // shop.json is touched.
  files.CreateFolder("shop.json~/in the way");
  CHECK(Report(R"({"name": "Cy"})") ==
        "xclient.error {'type':'disk','local_key':'error/disk_full/description'}");
  CHECK(Report("{}") == "");
  CHECK(Logged("The shop can't be saved"));
  CHECK(files.Read("shop.json") == last);
  // The failed save loses nothing in the running game, which still knows the new name.
  CHECK(Start().starts_with("name 'Cy'"));
  files.RemoveFolder("shop.json~");
  CHECK(Report("{}") == "");
  files.CreateFolder("shop.json~/in the way");
  // The disk has worked in between and fails again, but the player isn't told a second time.
  CHECK(Report("{}") == "");
  // Before a payment the servers check whether the disk has room.
  CHECK(HasRoomFor(files.PathOf("shop.json")));
  // shop.json is a file, so nothing can be written beneath it.
  CHECK_FALSE(HasRoomFor(files.PathOf("shop.json/in a file")));
}

TEST_CASE_FIXTURE(Hall, "a shop survives an update, and gets what the newer version has added") {
  // Writes the buildings of one version of the town, so calling it again stands for an update.
  auto build = [this](const std::string& buildings) {
    files.Write("town/b/town.json", R"({"sync": {"xclient.sync.town": {"data": )" + buildings + "}}}");
  };
  build(R"({"mill": {}})");
  Open();
  Report(R"({"name": "Bo", "xclient.sync.town": {"data": {"mill": {"level": 3}}}})");
  const std::string before = *files.Read("shop.json");

  files.Write("files/dict/goods.json", R"({"axe": {}})");
  build(R"({"mill": {}, "inn": {"level": 0}})");
  ExpectErrors missing("KeyNotFoundError");
  // The second round starts once more with the same new version, before anything has been
  // reported.
  for (int start = 0; start < 2; ++start) {
    Open();
    RegisterAllRules(backEnds->rules);  // most rules lack data here, but the player gets into the game
    CHECK(Start().starts_with("name 'Bo'"));
    // The player's level 3 wins over the town's empty mill, and the inn that the player has never
    // seen is added.
    CHECK(Start().find("'data':{'mill':{'level':3},'inn':{'level':0}}") != std::string::npos);
  }
  Report("{}");
  Open();
  CHECK(files.Read("shop.old-1.json") == before);
  // Three starts after the update have set the old shop aside only once.
  CHECK_FALSE(files.Exists("shop.old-2.json"));
}

TEST_CASE_FIXTURE(Hall, "rules skip entries that only another version can read, and these stay in the shop") {
  using Champions = payloads::RKSyncChampionsCommand;
  Open();
  backEnds->rules.OnReport([](RuleContext& context) {
    // Entry 2 is of a type that this payload can't read, so the rule sees one champion and the log
    // names the part that was skipped.
    auto champions = Kept<Champions>(context);
    CHECK(champions.data.size() == 1);
    champions.data.At(1).exp = 70;
    // Writes back only what was read, so the skipped entry has to be put back beside it, unchanged
    // and in its place.
    Change(context, champions);
  });
  const std::string stranger = R"("2":{"type":"companion","exp":5})";
  for (int report = 0; report < 2; ++report)
    Report(R"({"xclient.sync.champions": {"data": {"1": {"type": "champion"}, )" + stranger + "}}}");
  CHECK(Logged("goes on without xclient.sync.champions/data"));
  const Json kept = backEnds->shop().sync.At("xclient.sync.champions")["data"];
  CHECK(kept["1"]["exp"] == Json(70));
  CHECK(kept.ToText().ends_with(stranger + "}"));

  // A rule that expects a map of champions, but finds a list, reads no entries.
  std::optional<size_t> readable;
  backEnds->rules = {};
  backEnds->rules.OnReport([&](RuleContext& context) { readable = Kept<Champions>(context).data.size(); });
  Report(R"({"xclient.sync.champions": {"data": [{"type": "champion"}]}})");
  CHECK(readable == 0);
}

TEST_CASE_FIXTURE(Hall, "a mistake in a file is reported with its line, and the other files are still used") {
  // Each file text is paired with a part of the complaint it must cause. In the second one the
  // value follows the five characters of the key, hence column 6.
  const std::pair<const char*, const char*> cases[] = {
      {"{\n\"data\": {\n\"a\" 1 } }", "b/bad.json, line 3"},
      {"{ \"data\": {\n\"a\": \"$tiem\" } }",
       "b/bad.json, line 2, column 6, at data.a: there is no placeholder $tiem"},
      {"{ \"data\": { \"a\": 1,\n\"a\": 2 } }", "b/bad.json, line 2"},
      {"{ \"data\": { \"a\":\n{ \"$oneOf\": [] } } }", "needs a list to choose from"},
      {"[]", "b/bad.json, line 1"},
      {"{ \"answer\": {} }", "b/bad.json, at answer"},
      {"{ \"sync\": { \"name\": \"Ada\" } }", "b/bad.json: name is also defined in another file"},
  };
  for (auto [text, complaint] : cases) {
    log.clear();
    files.Write("town/b/bad.json", text);
    Open();
    CAPTURE(log);
    CHECK(Logged(complaint));
    // The bad file is left out, and the town's other file still gives the usual start.
    CHECK(Start() == fresh);
  }

  files.Write("texts/a.json", R"({"ok": "OK", "no": "No"})");
  files.Write("texts/b.json", R"({"ok": "OK", "no": "Never"})");
  log.clear();
  CHECK(JoinTexts(files.PathOf("texts")).At("no") == "No");
  // The text from the first file wins. "ok" is the same in both files and causes no complaint, so
  // the log has exactly one line.
  CHECK(log == files.PathOf("texts/b.json") + ": no has another text in another file\n");
}

}  // namespace
