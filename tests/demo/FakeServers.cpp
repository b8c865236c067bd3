/*
 * Plays a whole login over sockets: the login answer names the host of the data files and the back
 * ends, the revision list names the files to load, and the connection then receives the first
 * sync. GameInTown must exist before the first Load, since its constructor points all host names
 * at the town.
 */
#include "demo/FakeServers.h"

#include "core/network/RKMessage.h"
#include "engine/net/WebRequest.h"
#include "libs/base/Text.h"
#include "tests/demo/GameInTown.h"

using namespace demo;

namespace {

// Loads an internet address from the fake servers, as the game does.
std::string Load(const std::string& uri, const char* method = "GET") {
  engine::WebRequest request(uri, method);
  request.Send();
  RunUntil([&] { return request.isDone(); });
  CHECK(request.status() == 200);
  return request.body();
}

}  // namespace

TEST_CASE("A player who logs in finds his data files and back ends, and gets the first sync") {
  GameInTown game;
  Json login = Json::Parse(Load("https://account.town.test/v3/auth", "POST"));
  const Json& project = login["project"];
  std::string files = "https://" + project["dynamic_host"].AsText();
  int count = 0;
  for (const std::string& line : Split(Load(files + "/s/revisions.txt"), '\n')) {
    std::vector<std::string> words = Split(line, ' ');
    // Lines with fewer than four words are no entries, such as the empty piece that a final line
    // break can leave.
    if (words.size() < 4) continue;
    ++count;
    std::string file = Load(files + "/" + words[1]);
    CHECK((words[1].ends_with(".txt") ? !file.empty() : Json::Parse(file).isObject()));
    CHECK(words[1].starts_with(words[2] + "/"));
    // The English texts fill the gaps of every other language.
    CHECK(words[3] == (words[2] != "l10n" || words[1].ends_with("en_US.loc") ? "1" : "0"));
  }
  // Fails if the list is empty, which the loop alone would let pass.
  CHECK(count > 1);
  Json texts = Json::Parse(Load(files + "/l10n/client.en_US.loc"));
  CHECK(texts["resource/soft/name"] == "Coins");
  CHECK(texts["level/heroes"] == "3");

  RKConnectionSettings settings(login["social"]["auth"]["request_auth"].AsText(), "word");
  for (const auto& [name, back] : project["backends"].members())
    settings.Add(back["id"].AsText(), back["host"].AsText(), name == "Game");
  REQUIRE(game.Connect(settings) == "");
  game.Send("game", "xserver.game_start", Json::Object());
  // The emptiness test comes first because back() needs an element. Waiting for the end message
  // lets the checks below see the whole sync.
  game.Wait([&] { return !game.received.empty() && game.received.back()->cmd_id == "xclient.sync.end"; });
  CHECK(game.received.front()->cmd_id == "xclient.sync.begin");
  for (const auto& message : game.received)
    if (message->cmd_id != "xclient.dev.town_mark") CHECK(message->cmd_id.starts_with("xclient.sync"));
  CHECK(game.received.size() > 2);
}
