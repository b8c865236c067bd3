// Messages whose JSON needs special treatment. The tests check what the handlers receive.
#include <doctest/doctest.h>

#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "core/commands/payloads/quests/QuestPayloads.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/commands/payloads/social/MailPayloads.h"
#include "core/commands/payloads/store/AdPayloads.h"
#include "core/commands/payloads/store/OfferPayloads.h"
#include "tests/core/commands/TestConnection.h"
#include "tests/support/ExpectErrors.h"

using namespace payloads;

namespace {

// Keeps a copy of the latest command that its handler got, so an empty `heard` means that the
// command never reached a handler.
template <class T>
struct Listener : Tracked {
  void Hear(const T& command) { heard = command; }
  std::optional<T> heard;
};

struct Messages : TestConnection {
  Messages() {
    // The braced list deduces a single pointer type, so each function in it needs the same
    // signature.
    for (auto list : {RegisterCustomerPayloads, RegisterMapPayloads, RegisterChatPayloads,
                      RegisterGuildPayloads, RegisterMailPayloads, RegisterAdPayloads, RegisterOfferPayloads,
                      RegisterQuestPayloads, RegisterRunGamePayloads})
      list(commandList);
    Connect();
    server->Say("xclient.sync.end");
  }

  // Returns nullopt if the message couldn't be read.
  template <class T>
  std::optional<T> TryReceive(std::string args) {
    // A new listener for each call makes sure that an earlier message of the same type can't pass
    // for this one. `heard` is read straight after Say(), without a frame in between, so the
    // handler has to run during Say().
    Listener<T> listener;
    dispatcher().AddHandler(&listener, &Listener<T>::Hear);
    // Throws away older complaints, so that what a test takes afterwards belongs to this message
    // alone.
    TakeComplaints();
    server->Say(std::string(T::COMMAND_NAME), std::move(args));
    return listener.heard;
  }
  // For messages that must arrive. REQUIRE ends the test case if there is no command, so the
  // optional is never dereferenced while empty. A command may arrive and still have empty data,
  // which is why many tests check its members as well.
  template <class T>
  T Receive(std::string args) {
    std::optional<T> command = TryReceive<T>(std::move(args));
    REQUIRE(command);
    return *command;
  }
  // Looks for a part of the text, and empties the complaints while doing so. A second call for the
  // same message would find nothing.
  bool Complained(std::string_view words) { return TakeComplaints().find(words) != std::string::npos; }
};

}  // namespace

TEST_CASE_FIXTURE(Messages, "how a customer's target is read depends on his type") {
  ExpectErrors expected("in xclient.customers.spawn");
  // Customer 1 has `target` before `type`, so the reader can't rely on meeting the type first.
  // Customer 4 gives its type as the number 4, and gets the same kind of target as "seller".
  auto sync = Receive<RKCustomerSyncCommand>(R"({"data":{
      "1":{"target":{"item":{"filters":[{"type":["weapon"]}]}},"type":"buyer"},
      "2":{"type":"seller","target":{"item":{"ident":"axe","rarity":"rare","count":2}}},
      "3":{"type":"buyer","target":null},
      "4":{"type":4,"target":{"item":{"ident":"cap"}}}}})");
  auto* buyer = sync.data.At("1").target.As<RKCustomerData::BuyerTarget>();
  auto* seller = sync.data.At("2").target.As<RKCustomerData::SellerTarget>();
  // The second pair of parentheses is needed because doctest can't split an expression with &&
  // into its operands.
  REQUIRE((buyer && seller));
  CHECK(buyer->item.filters.at(0).At("type").at(0) == "weapon");
  CHECK(seller->item.rarity == Rarity::rare);
  // As() returns null if the record holds another type, so asking for the wrong target is
  // harmless.
  CHECK_FALSE(sync.data.At("2").target.As<RKCustomerData::BuyerTarget>());
  CHECK(sync.data.At("3").target.isNull());
  CHECK(sync.data.At("4").target.As<RKCustomerData::SellerTarget>());
  // Without arguments the command still arrives, but has no data.
  CHECK_FALSE(Receive<RKSpawnCustomerCommand>("").data);

  // The same unreadable customer is sent in two ways. As the only content of a spawn message it
  // costs the whole message, while in a sync only its own entry "1" is lost and "2" stays.
  for (std::string customer : {R"({"type":"quest","target":{}})", R"({"type":"seller","target":[]})"}) {
    CAPTURE(customer);
    CHECK_FALSE(TryReceive<RKSpawnCustomerCommand>(R"({"data":)" + customer + "}"));
    auto others =
        Receive<RKCustomerSyncCommand>(R"({"data":{"1":)" + customer + R"(,"2":{"type":"gambler"}}})");
    CHECK((others.data.size() == 1 && others.data.Contains("2")));
    CHECK(TakeComplaints() != "");
  }
}

// The position alone gives each value its meaning. In `good`, position 6 is null and becomes an
// empty nickname, hence the "||" in the expected text, and the 1 at position 10 becomes `banned`.
TEST_CASE_FIXTURE(Messages, "a chat message is a list of eleven values") {
  std::string good = R"(["m1","g_en","hello",12.5,77,2,null,"Owls","a3",9,1])";
  RKChatMessage message = Receive<RKNewMessageCommand>(R"({"msg":)" + good + "}").message;
  CHECK(Format("{0}|{1}|{2}|{3}|{4}|{5}|{6}|{7}|{8}|{9}", message.id, message.channel_name, message.msg,
               message.time, message.user_id, message.flag, message.nickname, message.guildname,
               message.avatar_code, message.level) == "m1|g_en|hello|12.5|77|2||Owls|a3|9");
  CHECK((message.banned && message.isValid));

  // An empty complaint marks a list that must be accepted.
  struct Row {
    std::string list, complaint;
  };
  // The first row shows that a time may be a whole number. The others each break one rule: null as
  // the user's id, a fraction as the level, a number as the message's id, ten values instead of
  // eleven, and no list at all.
  for (const Row& row :
       std::initializer_list<Row>{{R"(["m","g","t",12,7,0,"n","","",9,0])", ""},
                                  {R"(["m","g","t",12.5,null,0,"n","","",9,0])", "Position 4"},
                                  {R"(["m","g","t",12.5,7,0,"n","","",9.5,0])", "Position 9"},
                                  {R"([1,"g","t",12.5,7,0,"n","","",9,0])", "Position 0"},
                                  {R"(["m","g","t",12.5,7,0,"n","","",9])", "invalid data.count 10"},
                                  {"null", "data == null"}}) {
    CAPTURE(row.list);
    bool valid = row.complaint.empty();
    // An unreadable list doesn't stop the command. The handler gets a message whose `isValid` is
    // false, so Receive() can be used for the bad rows too.
    CHECK(Receive<RKUpdateMessageCommand>(R"({"msg":)" + row.list + "}").message.isValid == valid);
    // Has to come before the history is received, because that call drops the complaints about
    // this list.
    CHECK((valid ? TakeComplaints().empty() : Complained(row.complaint)));
    // The row stands between two good messages. A history leaves out an invalid message instead of
    // passing it on, so 2 of the 3 remain, and the one after the bad list is still read.
    CHECK(Receive<RKHistoryCommand>(R"({"messages":[)" + good + "," + row.list + "," + good + "]}")
              .history.size() == (valid ? 3 : 2));
  }
}

TEST_CASE_FIXTURE(Messages,
                  "each entry of a ranking is an id and a value; only the town's values may be fractions") {
  ExpectErrors expected("is not a valid entry of a ladder");
  // Ids may be text or numbers, as "12" and 13 show. 9007199254740993 is 2^53 + 1, which a double
  // can't hold, so the check of this value fails if whole numbers are ever read by way of a
  // double.
  GuildLadderData ladder =
      Receive<RKGuildGetLadderCommand>(
          R"({"data":{"networth":[["12",9007199254740993],[13,7]],"town_progress":[[12,5],[13,0.5]]}})")
          .parsed_data;
  REQUIRE((ladder.networth.size() == 2 && ladder.town_progress.size() == 2));
  CHECK((ladder.networth[0].id == 12 && ladder.networth[1].id == 13));
  CHECK(std::get<int64_t>(ladder.networth[0].value) == 9007199254740993);
  // The 5 was sent as a whole number but is stored as a double, so the ranking decides the type
  // and not the way the number is written.
  CHECK(ladder.town_progress[0].type() == LadderPlaceData::Type::Double);
  CHECK(std::get<double>(ladder.town_progress[1].value) == 0.5);
  CHECK(ladder.helps.empty());

  // A fraction outside the town's ranking, an id that isn't a number, a missing value and an entry
  // that isn't a list. Unlike in a chat history, one bad entry costs the whole message.
  for (std::string place : {"[12,5.5]", R"(["x",5])", "[12]", "7"}) {
    CAPTURE(place);
    CHECK_FALSE(TryReceive<RKGuildGetLadderCommand>(R"({"data":{"helps":[)" + place + "]}}"));
  }
}

TEST_CASE_FIXTURE(Messages, "another player's shop is received completely, or empty if it can't be read") {
  // Leaves the object `data` and the outermost object open, so each use below appends its own
  // `external_items` and the two closing braces.
  std::string both =
      R"({"data":{"sync.map":{"map_items":{"a":{"name":"shelf"}}},"sync.surface_kits":{"surface_kits":{"oak":{}}})";
  auto shop = Receive<RKUserShopInfo>(both + R"(,"external_items":{"sign":{"visible":1}}}})");
  REQUIRE((shop.map && shop.surfaces));
  CHECK(shop.map->map_items.At("a").name == "shelf");
  CHECK(shop.surfaces->surface_kits.Contains("oak"));
  CHECK(shop.external_items.At("sign").visible == 1);
  // null is accepted for `external_items`, whereas a missing member or a list makes the shop
  // unreadable, as the first two broken texts show.
  CHECK(Receive<RKUserShopInfo>(both + R"(,"external_items":null}})").map);

  for (std::string broken :
       {both + "}}", both + R"(,"external_items":[]}})", std::string("[]"), std::string()}) {
    CAPTURE(broken);
    shop = Receive<RKUserShopInfo>(broken);
    // The first two texts contain a readable map and readable surfaces, but these are dropped too,
    // so a handler never sees half a shop. The command itself still arrives.
    CHECK_FALSE((shop.map || shop.surfaces));
    CHECK(Complained("Error parse command xclient.view_state Error "));
  }
}

TEST_CASE_FIXTURE(Messages, "an unreadable mail is left out, and the others are kept") {
  // Has `l10n_injections` both outside and inside `message`, with different values, to show which
  // of them is used.
  std::string mail =
      R"({"id":12,"status":"read","l10n_injections":["outer"],"message":{"title":7,"message":"key","is_l10n":true,"l10n_injections":["a",2]}})";
  // The mails "x" and "12" both have the id 12 and end up as one entry, so the id counts more than
  // the key. Mail 14 has no id and takes its key instead. Mail 11 lacks a title and 13 has an id
  // that isn't a number, so both are left out, and 2 of 5 remain.
  auto box = Receive<RKSyncMailCommand>(
                 R"({"data":{"x":)" + mail + R"(,"11":{"message":{"message":"no title"}},"12":)" + mail +
                 R"(,"13":{"id":"many"},"14":{"message":{"title":"t","message":"m","is_l10n":"true"}}}})")
                 .data;
  REQUIRE(box.size() == 2);
  CHECK(box.At(12).subject + " " + box.At(12).text == "7 key");
  CHECK(box.At(12).status == MailStatus::Read);
  // A sync takes the injections inside `message`, and turns the number 2 into text. A single new
  // mail takes the outer ones, as the check further down shows.
  CHECK(box.At(12).l10n_injections == std::vector<std::string>{"a", "2"});
  // The text "true" doesn't count as true, so mail 14 isn't localised.
  CHECK((box.At(12).is_l10n && !box.At(14).is_l10n));

  CHECK(Receive<RKNewMailCommand>(R"({"data":)" + mail + "}").data.value().l10n_injections ==
        std::vector<std::string>{"outer"});
  // A new mail that can't be read leaves `data` empty, but the command is delivered.
  CHECK_FALSE(Receive<RKNewMailCommand>(R"({"data":{"id":1}})").data);
  CHECK(Receive<RKSyncMailCommand>("").data.empty());
  CHECK(Complained("xclient.sync.mail args == null"));
}

TEST_CASE_FIXTURE(Messages, "how an offer's `meta` is read depends on its layout") {
  // Sends the same `meta` with different layout types. `type` comes after `meta` in the text, so
  // the record's type can't be chosen while `meta` is being passed.
  auto meta = [&](std::string type) {
    std::string offer =
        R"({"ident":"o","client":{"layout":{"meta":{"title":"t","rewards_slots":[{}]},"type":")" + type +
        R"("}}})";
    return Receive<RKSyncOffersCommand>(R"({"data":{"o":)" + offer + "}}")
        .data.At("o")
        .client.layout.value()
        .meta;
  };
  CHECK(meta("subscribtion_pack").As<BasePackMetaType>());
  CHECK(meta("guild_pack").As<GuildPackMetaType>());
  CHECK(meta("doublePack").As<SpecialOfferMetaTypeBase>());
  AnyRecord special = meta("lootBox_pack");
  REQUIRE(special.As<SpecialOfferMetaType>());
  CHECK(special.As<SpecialOfferMetaType>()->title == "t");
  CHECK(special.As<SpecialOfferMetaType>()->rewards_slots.size() == 1);
  // For this type `meta` stays the JSON that was sent.
  CHECK(ToJson(meta("service")) == R"({"title":"t","rewards_slots":[{}]})");
  // Covers the "service" offer alone, since each call of meta() drops the complaints of the one
  // before.
  CHECK(TakeComplaints() == "");
  // The JSON is kept here as well, but with a complaint that names the offer.
  CHECK(ToJson(meta("adv_pack")) == R"({"title":"t","rewards_slots":[{}]})");
  CHECK(TakeComplaints() == "unexpected meta type in:: o\n");
  CHECK(Receive<RKActivateOfferCommand>(R"({"data":{"ident":"bare"}})").data.ident == "bare");
  CHECK(TakeComplaints() == "empty client.layout in offer:: bare\n");
}

TEST_CASE_FIXTURE(Messages, "the context of an ad request is read from the server's answer") {
  // Writes a request as JSON and returns it as the server's answer, so the context passes through
  // both the writer and the reader.
  auto echo = [&](AdActionType type, AnyRecord context) {
    return Receive<RKAdRequestedCommand>(R"({"data":)" +
                                         ToJson(RKAdRequest{.action_type = type, .context = context}) + "}")
        .data.context;
  };
  AnyRecord rest =
      echo(AdActionType::skip_character_recovery, RKAdRequest::AdSkipRestContext{4, CharacterType::champion});
  CHECK(rest.As<RKAdRequest::AdSkipRestContext>());
  CHECK(ToJson(rest) == R"({"id":4,"character_type":"champion"})");
  // The request did contain a context, but for this action it isn't read back.
  CHECK(echo(AdActionType::outpost_skip, RKAdRequest::AdSkipOutpostContext{"mine"}).isNull());
  CHECK(echo(AdActionType::rarity_up, {}).isNull());
}

TEST_CASE_FIXTURE(Messages,
                  "if a newer server sends an unknown word, only the entry that contains it is lost") {
  ExpectErrors expected("in xclient.offers.activate");
  // A requirement that can't be read becomes one that is never met.
  auto payment = Receive<RKApplyPaymentCommand>(
      R"({"data":[{"type":"moon"},{"item":"hard","count":5,"reqs":[{"type":"moon"}]}]})");
  REQUIRE(payment.data.size() == 1);
  CHECK((payment.data[0].count == 5 && payment.data[0].reqs.size() == 1));
  CHECK(Complained("xclient.payment.applied goes on without data/0"));

  auto ads = Receive<RKSyncAdSettingsCommand>(R"({"data":{"moon":{},"home_screen":{"available":true}}})");
  CHECK((ads.data.size() == 1 && ads.data.Contains(AdActionType::home_screen)));

  // "captain" is unknown both as a value in `members` and as a key in `rank_limits`. Neither costs
  // the guild.
  auto guild = Receive<RKGuildGetStartCommand>(
      R"({"data":{"my_guild":{"id":3,"members":{"1":"leader","2":"captain"}},"rank_limits":{"captain":2}}})");
  CHECK((guild.data.my_guild->id == 3 && guild.data.my_guild->members->size() == 1));

  // A quest is left out if an objective can't be read, and an offer if its layout or a part of its price or
  // contents can't be read.
  auto quests = Receive<RKGameActivateQuest>(R"({"quests":{
      "a":{"ident":"a","objectives":[{"type":"craft_item"},{"type":"fly"}]},
      "b":{"ident":"b","objectives":[{"type":"craft_item"}],"rewards":[{"type":"moon"}]}}})");
  CHECK((quests.quests.size() == 1 && quests.quests.At("b").rewards.empty()));

  // The third offer also has a readable part in `contents`, but an offer isn't delivered with a
  // part missing.
  for (std::string offer : {R"("client":{"layout":{"type":"moon"}})", R"("price":[{"type":"moon"}])",
                            R"("contents":[{"type":"moon"},{"type":"resource"}])"})
    CHECK_FALSE(TryReceive<RKActivateOfferCommand>(R"({"data":{)" + offer + "}}"));

  // A price of an unknown kind becomes one that nobody can pay.
  auto travel = Receive<RKRunUpdateFastTravelCommand>(
      R"({"fast_travel":{"encounters_count":4,"current_price":[{"type":"moon","item":"soft"}]}})");
  REQUIRE((travel.fast_travel->encounters_count == 4 && travel.fast_travel->current_price.size() == 1));
  const PriceContainer& price = travel.fast_travel->current_price[0];
  // The price was sent with the item "soft". The item that is stored must not parse as a resource,
  // or the price could be paid with that resource.
  CHECK((!price.IsFree() && !ParseEnum<ResourceType>(price.item)));
}

TEST_CASE_FIXTURE(Messages, "a character is read as a hero or a champion, or else as null") {
  // The type is "Hero" with a capital letter, so case doesn't matter. The next character has the
  // number 1, which means champion.
  AnyRecord hero = RKCharacterConverter::Read(R"({"uid":3,"type":"Hero","class":"medic"})");
  REQUIRE(hero.As<RKHero>());
  CHECK((hero.As<RKHero>()->uid == 3 && hero.As<RKHero>()->class_ == "medic"));
  CHECK(RKCharacterConverter::Read(R"({"type":1})").As<RKChampion>());
  TakeComplaints();
  // null is a normal way to say that there is no character and causes no complaint. The other two
  // cause one each, and for "{}" the word in the complaint is empty, hence its two spaces.
  for (const char* other : {"null", R"({"type":"worker"})", "{}"})
    CHECK(RKCharacterConverter::Read(other).isNull());
  CHECK(TakeComplaints() ==
        "character type worker is invalid value or null\ncharacter type  is invalid value or null\n");
  // Something that isn't an object at all throws instead of becoming null.
  CHECK_THROWS_AS(RKCharacterConverter::Read("[]"), FormatError);
}
