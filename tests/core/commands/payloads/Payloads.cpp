// What the commands look like on the wire.
#include <doctest/doctest.h>

#include "core/commands/RawCommandSender.h"
#include "core/commands/TestCommands.h"
#include "core/commands/payloads/AllCommands.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "tests/core/commands/TestConnection.h"

using namespace payloads;

namespace {

template <class T>
std::string Again(std::string_view text) {
  return ToJson(FromJson<T>(text));
}

PriceContainer Hard(int64_t count) { return {.item = "hard", .count = count}; }

}  // namespace

TEST_CASE("every command can be written and read") {
  AllCommands commands;
  for (const auto& [name, entry] : commands.all()) {
    if (!entry.make) continue;
    CAPTURE(name);
    std::shared_ptr<IRKCommand> command = entry.make();
    CHECK(command->commandName() == name);
    std::string text, again;
    JsonWriter out(text), outAgain(again);
    entry.table().Write(command->record(), out, GameJson);
    JsonReader in(text);
    entry.table().Read(command->record(), in, GameJson);
    entry.table().Write(command->record(), outAgain, GameJson);
    CHECK(again == text);
  }
}

TEST_CASE("the odd forms of payloads, read and written again") {
  struct Row {
    std::string (*again)(std::string_view text);
    std::string text, expected;
  };
  for (
      const Row& row : std::initializer_list<Row>{
          {Again<RKGameResourcesChangeCommand>, R"({"value":{"s":"9223372036854775807"},"type":"SOFT"})",
           R"({"type":"soft","value":{"s":"9223372036854775807"}})"},
          {Again<RKGameResourcesChangeCommand>, R"({"type":50,"value":{"s":"x"}})",
           R"({"type":"energy","value":null})"},
          {Again<RKGameResourcesChangeCommand>, R"({"type":null,"value":null})",
           R"({"type":"defaultValue","value":null})"},
          {Again<RKGameSyncResourcesCommand>,
           R"({"resources":{"hard":{"type":"hard","value":{"s":"-3","t":1}}},"new":[]})",
           R"({"resources":{"hard":{"type":"hard","value":{"s":"-3"}}}})"},
          {Again<RKCountersSyncCommand>, R"({"counters":{"b":{"s":"12"},"a":{"s":null},"c":{}}})",
           R"({"counters":{"b":{"s":"12"},"a":{"s":"0"},"c":{"s":"0"}}})"},
          {Again<RKSyncRetargetingRewards>,
           R"({"data":[{"type":"inv_item","item":"sword","count":1,"args":{"rarity":"epic"},"reqs":[{"type":"marker","item":"m"}]}]})",
           R"({"data":[{"is_overlimit":false,"reqs":[{"type":"marker","goal":0,"action":"","item":"m"}],"type":"inv_item",)"
           R"("item":"sword","count":1,"args":{"rarity":"epic"},"client":{"tags":[],"icon":"","compensation":null}}]})"},
      }) {
    CAPTURE(row.text);
    CHECK(row.again(row.text) == row.expected);
  }
}

TEST_CASE("a paid request carries a copy of its price, and doesn't leave before somebody thought of it") {
  TheConsole().printing = false;
  RKRefillResourcesCommand command{.resource = "energy", .deal_type = DealType::deal_hard};
  CHECK_FALSE(command.IsValid());
  PriceContainer price = Hard(30);
  command.AddPrice(price);
  price.count = 0;
  command.AddPrice({.type = RewardType::advertisement,
                    .item = "video",
                    .count = 1,
                    .adAction = AdActionType::free_repair});
  command.AddResourcesState("hard", 5);
  command.AddResourcesState("hard", 7);
  CHECK(command.IsValid());
  CHECK(ToJson(command) ==
        R"({"price":[{"type":"resource","item":"hard","filters":null,"count":30},)"
        R"({"type":"advertisement","item":"video","filters":null,"count":1,"adAction":"free_repair"}],)"
        R"("resources_state":{"hard":"7"},"resource":"energy","deal_type":"deal_hard"})");
  command.SetWithoutPrice();
  CHECK(command.IsValid());
  CHECK(ToJson(command).starts_with(R"({"price":null,)"));
}

TEST_CASE_FIXTURE(TestConnection, "developers send what they write by hand") {
  ListTestCommands(commandList);
  Connect();
  RawCommandSender::SendRawCommand(R"({"cmd_name":"xserver.sync_resources"})");
  RawCommandSender::SendRawCommand(R"({"cmd_name":"xserver.buy","args":{"item": [1, 2]}})");
  CHECK_THROWS_AS(RawCommandSender::SendRawCommand("{}"), JsonError);
  Frame();
  REQUIRE(server->sent.size() == 2);
  CHECK(server->sent[0]->cmd_id == "xserver.dev_produce_cmd");
  CHECK(server->sent[0]->args.text == R"({"cmd_name":"xserver.sync_resources","command":null})");
  CHECK(server->sent[1]->args.text == R"({"cmd_name":"xserver.buy","command":"{\"item\": [1, 2]}"})");
}
