/*
 * Checks the town from two sides. The first case logs in, loads the data files and receives the
 * first sync over sockets; GameInTown has to be there before any Load, because it maps the host
 * names. The second asks TownData directly and writes its answers as lines of text, so that order,
 * delay, arguments, session and transaction are compared together.
 */
#include "demo/Town.h"

#include <filesystem>

#include "core/network/RKMessage.h"
#include "engine/net/WebRequest.h"
#include "libs/base/Text.h"
#include "tests/demo/GameInTown.h"

using namespace demo;

namespace {

// As the game asks for it: by a host name of the internet.
std::string Load(const std::string& uri, const char* method = "GET") {
  engine::WebRequest request(uri, method);
  request.Send();
  // Status and body are read only after the request is done, so this has to run first.
  RunUntil([&] { return request.isDone(); });
  CHECK(request.status() == 200);
  return request.body();
}

}  // namespace

TEST_CASE("Whoever logs in finds his data files and his back ends, and gets the first sync") {
  GameInTown game;
  Json login = Json::Parse(Load("https://account.town.test/v3/auth", "POST"));
  const Json& project = login["project"];
  std::string files = "https://" + project["dynamic_host"].AsText();
  int count = 0;
  for (const std::string& line : Split(Load(files + "/s/revisions.txt"), '\n')) {
    std::vector<std::string> words = Split(line, ' ');
    if (words.size() < 4) continue;
    ++count;
    CHECK(Json::Parse(Load(files + "/" + words[1])).isObject());
    CHECK(words[2] == "dict");
    CHECK(words[3] == "1");
  }
  CHECK(count > 0);

  RKConnectionSettings settings(login["social"]["auth"]["request_auth"].AsText(), "word");
  for (const auto& [name, back] : project["backends"].members())
    settings.Add(back["id"].AsText(), back["host"].AsText(), name == "Game");
  REQUIRE(game.Connect(settings) == "");
  game.Send("game", "xserver.game_start", Json::Object());
  // back() may be called only once something has arrived, hence the order of the two conditions.
  game.Wait([&] { return !game.received.empty() && game.received.back()->cmd_id == "xclient.sync.end"; });
  CHECK(game.received.front()->cmd_id == "xclient.sync.begin");
  for (const auto& message : game.received) CHECK(message->cmd_id.starts_with("xclient.sync"));
  CHECK(game.received.size() > 2);
}

TEST_CASE("Answers take from the command what it carried, and end its transaction") {
  // The process id in the name keeps test runs at the same time out of each other's folders.
  engine::FileRoot files(std::filesystem::temp_directory_path() / ("town-data-" + std::to_string(getpid())));
  files.Write("a/one.json", R"({ "answers": {
    // Comments are welcome.
    "xserver.craft": [
      { "xclient.first": { "what": "$args.items.1.ident", "end": "$time+60" } },
      { "after": 2.5, "xclient.second": "$args.count" },
    ],
    "xserver.refused": { "xclient.transaction_rollback": { "fatal": 0 } },
  }})");
  files.Write("b/broken.json", "{");
  // This file is named after the broken one, and its answer is expected below: a file that can't
  // be parsed must not stop the others from loading.
  files.Write("b/two.json", R"({ "answers": { "xserver.craft": { "xclient.third": {} } } })");
  TheClock().SetByHand(1000);
  TheConsole().printing = false;
  TownData data(files.folder());
  // The files go before the first question, so TownData must have read everything in its
  // constructor.
  files.RemoveFolder("");

  auto answer = [&](const char* command, uint16_t transaction) {
    RKMessage message;
    message.cmd_id = command;
    message.args.text = R"({"items": [{}, {"ident": "sword"}], "count": 7})";
    message.transaction_id = transaction;
    message.session_id = 5;
    std::string text;
    for (const Answer& answer : data.AnswersTo(message))
      for (const auto& part : answer.messages.messages)
        text += Format("{0}s {1}{2} of {3} {4}\n", answer.after, part->cmd_id, part->args.text,
                       part->session_id, part->transaction_id);
    return text;
  };
  // The index in $args.items.1.ident counts from 0 and finds the sword; $time+60 gives 1000 + 60.
  // The lines follow the files and their entries, not the delays, so 2.5s stands before the last
  // 0s.
  CHECK(answer("xserver.craft", 0) ==
        "0s xclient.first{\"what\":\"sword\",\"end\":1060.0} of 5 0\n"
        "2.5s xclient.second7 of 5 0\n"
        "0s xclient.third{} of 5 0\n");
  CHECK(answer("xserver.craft", 3).ends_with("0s xclient.transaction_commit{} of 5 3\n"));
  // The rollback already ends the transaction, so no commit may follow it.
  CHECK(answer("xserver.refused", 3) == "0s xclient.transaction_rollback{\"fatal\":0} of 5 3\n");
  CHECK(answer("xserver.unknown", 3) == "0s xclient.transaction_commit{} of 5 3\n");
  CHECK(answer("xserver.unknown", 0) == "");
}
