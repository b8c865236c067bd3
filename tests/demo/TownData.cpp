/*
 * Holds the data in demo/town against the game's own command list: each message sent at the start
 * must be a known command, and each of its arguments must be in that command's table.
 */
#include "demo/TownData.h"

#include <doctest/doctest.h>

#include "core/commands/payloads/AllCommands.h"

using namespace demo;

TEST_CASE("the game understands every word of the first sync") {
  RKMessage start;
  start.cmd_id = "xserver.game_start";
  payloads::AllCommands commands;
  size_t messages = 0;
  for (const Answer& answer : TownData("demo/town").AnswersTo(start)) {
    for (const std::shared_ptr<RKMessage>& message : answer.messages.messages) {
      CAPTURE(message->cmd_id);
      ++messages;
      const commands::CommandList::Entry* entry = commands.Find(message->cmd_id);
      REQUIRE(entry);
      Json args = Json::Parse(message->args.text);
      for (const auto& [key, value] : args.members()) {
        CAPTURE(key);
        CHECK(entry->table().Find(key));
      }
    }
  }
  // Without this, a start that gets no answers would pass.
  CHECK(messages > 5);
}
