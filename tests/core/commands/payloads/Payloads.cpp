// Writes commands as JSON, and reads them again.
#include <doctest/doctest.h>

#include "core/commands/developer/RawCommandSender.h"
#include "core/commands/developer/TestCommands.h"
#include "core/commands/payloads/AllCommands.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "core/commands/payloads/player/PlayerPayloads.h"
#include "core/commands/payloads/quests/BattlePassPayloads.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/payloads/store/AdPayloads.h"
#include "core/commands/payloads/town/TownPayloads.h"
#include "tests/core/commands/TestConnection.h"

using namespace payloads;

namespace {

// Reads a T and writes it again. The result shows which members were dropped, which got a default,
// and in what form values are written.
template <class T>
std::string Again(std::string_view text) {
  return ToJson(FromJson<T>(text));
}

// The type keeps its default, which is written as "resource".
PriceContainer Hard(int64_t count) { return {.item = "hard", .count = count}; }

}  // namespace

TEST_CASE("every command can be written and read") {
  AllCommands commands;
  for (const auto& [name, entry] : commands.all()) {
    // An entry without `make` can't create its command, so there is nothing to write.
    if (!entry.make) continue;
    CAPTURE(name);
    std::shared_ptr<IRKCommand> command = entry.make();
    // The name under which a command is registered has to be the one that it reports itself.
    CHECK(command->commandName() == name);
    std::string text, again;
    JsonWriter out(text), outAgain(again);
    // Writes the new command, reads that text into the same record and writes it once more.
    // Comparing the two texts means that payloads need no operator==.
    entry.table().Write(command->record(), out, GameJson);
    JsonReader in(text);
    entry.table().Read(command->record(), in, GameJson);
    entry.table().Write(command->record(), outAgain, GameJson);
    CHECK(again == text);
  }
}

// Each row goes through Again() for its own type. Members are written in the payload's order,
// whatever the order of the input, and unknown members such as "new" or "t" disappear.
TEST_CASE("unusual forms of payloads are read and written correctly") {
  struct Row {
    // Instances of Again() for different types share this signature, so one table can hold them
    // all.
    std::string (*again)(std::string_view text);
    std::string text, expected;
  };
  // Enums are read from names in either case or from numbers, so "SOFT" becomes "soft" and 50
  // becomes "energy". Big numbers travel as text in "s"; 9223372036854775807 is the largest
  // int64_t. Text that isn't a number makes a resource's value null, while a counter whose "s" is
  // null or missing becomes "0". For flags, 3 is 1 + 2 and so sets both names, which are written
  // in a fixed order. `broken_gear` keeps even the space in {"a": 1}, as it stays JSON text.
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
          // Keys that are C++ keywords, numbers as keys, and members that an update leaves out.
          {Again<GuildData>,
           R"({"id":7,"members":{"9007199254740993":"officer","4":0},"investors":{"4":{"mill":{"value":{"s":"1500"}}}}})",
           R"({"id":7,"name":"","private":-1,"settings":null,"min_level":0,"geo":"","members":{"9007199254740993":"officer","4":"leader"},)"
           R"("members_count":0,"members_max_count":0,"target_building":null,"helpers":null,)"
           R"("investors":{"4":{"mill":{"value":{"s":"1500"},"count":0}}},"town":null})"},
          {Again<RKTeamHero>,
           R"({"type":1,"class":"medic","stats":{"breakChance":3},"broken_gear":{"2":{"a": 1}}})",
           R"({"type":"champion","uid":0,"class":"medic","level":0,"injury":0,"stamina":0,"rest_duration":0,)"
           R"("stats":{"breakChance":3},"exp":0,"broken_gear":{"2":{"a": 1}}})"},
          // Sets of flags are numbers or names. A single flag may be 0 or 1.
          {Again<std::vector<BuildingFlag>>, R"([3,"unlocked, reqCompleted","unlocked",0])",
           R"(["reqCompleted, unlocked","reqCompleted, unlocked","unlocked",0])"},
          {Again<RKFinalReaward>, R"({"is_free_claim":1,"is_premium_claim":false})",
           R"({"free_rewards":[],"premium_rewards":[],"is_free_claim":true,"is_premium_claim":false})"},
          {Again<RKLoadHistoryCommand>, R"({"channel_name":"c"})", R"({"channel_name":"c","recipient":0})"},
          // Optional members that a request doesn't set are written as null.
          {Again<RKCustomerActionCommand>, R"({"ident":5,"action":"buy_item"})",
           R"({"ident":5,"action":"buy_item","item":null,"roll_type":null,"map_item_id":null})"},
          {Again<RKLockInventoryCommand>, R"({"item":{"rarity":"rare","socket":["gem"]}})",
           R"({"type":"inv_item","item":{"subtype":"","type":"","ident":"","last_adding_time":0.0,"tier":0,"locked":0,)"
           R"("enchant":null,"socket":["gem"],"rarity":"rare","count":0}})"},
          // The names of an offer's templates have defaults. "prefab_name" also stands for "template_name".
          {Again<RKOfferItem::ClientData::LayoutData>,
           R"({"type":"lootBox_pack","bank_template_name":{"small":"X"},"full_screen_offer_prefab_name":{"default":"Y"}})",
           R"({"type":"lootBox_pack","bank_template_name":{"default":"DefaultSpecialOffer","small":"X"},)"
           R"("widget_template_name":"DefaultWidget","full_screen_offer_template_name":{"default":"Y"},"meta":null})"},
          // Actions are records of different types, so each stays JSON until somebody reads it.
          {Again<RKDevProduceActions>, R"({"actions":{"add_marker":[{"ident":"m"},null]}})",
           R"({"actions":{"add_marker":[{"ident":"m"},null]}})"},
      }) {
    CAPTURE(row.text);
    // Compares the exact text, so the order of members and the spaces count too.
    CHECK(row.again(row.text) == row.expected);
  }
}

TEST_CASE("a paid request contains a copy of its price, and is invalid without a price") {
  TheConsole().printing = false;
  RKRefillResourcesCommand command{.resource = "energy", .deal_type = DealType::deal_hard};
  // The deal is paid with hard currency, but no price has been added yet.
  CHECK_FALSE(command.IsValid());
  PriceContainer price = Hard(30);
  command.AddPrice(price);
  // Changes the caller's price after it was added. The JSON below still has the count 30, which
  // proves that the command has its own copy.
  price.count = 0;
  command.AddPrice({.type = RewardType::advertisement,
                    .item = "video",
                    .count = 1,
                    .adAction = AdActionType::free_repair});
  command.AddResourcesState("hard", 5);
  // A second state for the same resource replaces the first, so only "hard":"7" is written, as
  // text.
  command.AddResourcesState("hard", 7);
  CHECK(command.IsValid());
  // `adAction` is written only for the price that sets it, whereas an unset `filters` is written
  // as null.
  CHECK(ToJson(command) ==
        R"({"price":[{"type":"resource","item":"hard","filters":null,"count":30},)"
        R"({"type":"advertisement","item":"video","filters":null,"count":1,"adAction":"free_repair"}],)"
        R"("resources_state":{"hard":"7"},"resource":"energy","deal_type":"deal_hard"})");
  // States on purpose that there is no price. This also removes the two prices added above, and it
  // makes the command valid where merely leaving out the price did not.
  command.SetWithoutPrice();
  CHECK(command.IsValid());
  CHECK(ToJson(command).starts_with(R"({"price":null,)"));
}

TEST_CASE("healing needs a price unless a consumable does it") {
  TheConsole().printing = false;
  RKHealCharacterCommand one;
  // Init() alone doesn't add a price, so a deal in hard currency is still invalid here.
  one.Init(4, CharacterType::champion, DealType::deal_hard);
  CHECK_FALSE(one.IsValid());
  // The same object is set up again. With a consumable no price is needed, and `price` and
  // `resources_state` are written as null.
  one.Init(4, CharacterType::champion, DealType::deal_consumable, "tonic");
  CHECK(one.IsValid());
  CHECK(
      ToJson(one) ==
      R"({"price":null,"resources_state":null,"uid":4,"character_type":"champion","deal_type":"deal_consumable","consumable":"tonic"})");
  RKHealAllCharactersCommand all;
  // The same rule holds for healing everybody, where Init() takes no character.
  all.Init(DealType::deal_consumable, "feast");
  CHECK(all.IsValid());
}

TEST_CASE_FIXTURE(TestConnection, "developers can send commands as text") {
  RegisterTestCommands(commandList);
  Connect();
  // Without "args" the wrapped command is null.
  RawCommandSender::SendRawCommand(R"({"cmd_name":"xserver.sync_resources"})");
  // The arguments are passed on as text inside a JSON string. The quotes get escaped, and the
  // space after the colon survives because the text isn't written anew.
  RawCommandSender::SendRawCommand(R"({"cmd_name":"xserver.buy","args":{"item": [1, 2]}})");
  // A command without a name is refused at once. The count of 2 below shows that nothing was sent
  // for it.
  CHECK_THROWS_AS(RawCommandSender::SendRawCommand("{}"), JsonError);
  Frame();
  REQUIRE(server->sent.size() == 2);
  CHECK(server->sent[0]->cmd_id == "xserver.dev_produce_cmd");
  CHECK(server->sent[0]->args.text == R"({"cmd_name":"xserver.sync_resources","command":null})");
  CHECK(server->sent[1]->args.text == R"({"cmd_name":"xserver.buy","command":"{\"item\": [1, 2]}"})");
}
