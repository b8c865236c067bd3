/*
 * Follows crafts through their slots: request, payment, server answer, timer, completion, showcase
 * and claim. The fixture supplies the random numbers that decide rarity and multicraft, and
 * collects callbacks and shown products in one text and warnings in another, so that a check
 * covers both content and order. Sent takes the commands gathered since its last call, which is
 * why some tests call it just to empty the list. Time moves by Frame, and the server's side is
 * played by Commit, Refuse and raw messages. Syncs arrive in the middle of crafts and payments to
 * check that nothing relies on slots or blueprints that were replaced.
 */
#include "core/commands/server/ErrorCommands.h"
#include "game/craft/CraftCommands.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/CraftRolls.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/inventory/stock/IStockService.h"
#include "tests/game/inventory/GoodsGame.h"

using namespace craft;

namespace {

struct Crafting : inventory::GoodsGame {
  // Connects to a server whose pool of random numbers contains `numbers`.
  void Open(std::string numbers, Messages more = {}) {
    more.Set("xclient.sync.rnd_pool",
             R"({"default_pool": "p", "pools": [{"ident": "p", "data": [)" + numbers + "]}]}");
    Sync(more);
    // The handlers are added after the sync, and its complaints are dropped, so the texts start
    // with what the test itself causes.
    dispatcher().AddHandler(this, &Crafting::OnShow);
    dispatcher().AddHandler(this, &Crafting::OnError);
    TakeComplaints();
  }
  // The plus sign marks a product that the showcase offers to upgrade.
  void OnShow(const ShowCraftedInventoryItemCommand& show) {
    told += Format("show:{0}{1} ", NameOf(show.inventoryItem->rarity()), show.showUpgrade ? "+" : "");
  }
  void OnError(const RKCommonErrorCommand&) { warnings += "error "; }

  ICraftManager& crafts() { return Get<ICraftManager>(); }
  CraftSlotModel& slot(int32_t id) { return *crafts().GetCraftSlot(id); }
  // Nothing is written to told until one of the callbacks runs: "begun" with the slot's id once
  // the server has committed the request, or "refused" when the craft can't start.
  void Request(std::string_view ident = "bread_knife") {
    crafts().CraftRequest(
        Get<IBlueprintManager>().GetUnlockedBlueprint(ident),
        [this](int32_t id) { told += Format("begun:{0} ", id); }, [this] { told += "refused "; });
  }
  Payments& payments() {
    // The cast isn't checked at run time, so the game must have registered Payments for this
    // interface.
    return static_cast<Payments&>(Get<economy::IInventoryItemsPriceServiceExtension>());
  }
  double now() { return Get<IServerTimeModel>().GetTime(); }

  std::string told;
};

PriceContainer Gems(int64_t count) { return PriceContainer::FromResource(count, ResourceType::hard); }

}  // namespace

TEST_CASE("each rarity has its share of the server's random numbers") {
  using enum Rarity;
  using Weights = std::vector<CraftRolls::ValueWeight>;
  // The weights are listed out of order on purpose: shares are laid out by rarity, not by
  // position. Common reaches up to 70, uncommon up to 90 and rare up to 100, each bound included,
  // while zero and negative weights get no share.
  const Weights usual{{rare, 10}, {epic, 0}, {common, 70}, {legendary, -5}, {uncommon, 20}};
  // These weights add up to 3 and are scaled to 100: common ends at 33.3, so 33 is still common
  // and 34 is rare.
  const Weights thirds{{common, 1}, {rare, 2}};
  for (const auto& [weights, number, expected] :
       std::vector<std::tuple<Weights, int32_t, std::optional<Rarity>>>{{usual, 0, common},
                                                                        {usual, 70, common},
                                                                        {usual, 71, uncommon},
                                                                        {usual, 90, uncommon},
                                                                        {usual, 100, rare},
                                                                        {usual, 101, {}},
                                                                        {usual, -1, {}},
                                                                        {thirds, 33, common},
                                                                        {thirds, 34, rare},
                                                                        {{}, 5, {}}}) {
    CAPTURE(number);
    CHECK(CraftRolls::TakeWeights(weights, number) == expected);
  }
}

TEST_CASE_FIXTURE(Crafting, "a craft goes from its request to the showcase") {
  // The first number decides the rarity and the second the multicraft. Here 50 gives a common
  // knife, and 1 is low enough for a multicraft.
  Open("50, 1");
  int64_t metal = Amount(ResourceType::metal);
  Request();
  CHECK(Amount(ResourceType::metal) == metal - 3);
  CHECK(Sent() == "craft_request ");
  // The request reports the metal as it was before the price of 3 was taken.
  CHECK(ArgsOf("craft_request")["resources_state"]["metal"].AsText() == std::to_string(metal));
  // doctest runs the body again from the top for each subcase. The bare one keeps 3 seconds, the
  // other waits 8, which is longer than the craft's 5 seconds.
  double delay = 3;
  SUBCASE("") {}
  SUBCASE("its time is over before the server has answered") { delay = 8; }
  Frame(delay);
  CHECK(Sent() == "");
  // Even after 8 seconds the slot isn't completed, because its time doesn't count until the
  // request is committed.
  CHECK_FALSE(slot(1).isProgressCompleted());
  Commit("craft_request");
  CHECK(told == "begun:1 ");
  SUBCASE("") {}
  SUBCASE("all blueprints are synced again meanwhile") {
    // This replaces the blueprint object while the slot is working with it. The completion and the
    // claim below must turn out the same.
    server->Say("xclient.sync.blueprints",
                R"({"data": {"bread_knife": {"ident": "bread_knife", "level": 1, "status": "purchased"}}})");
  }

  // The craft ends five seconds after the server's answer, not after the request.
  Frame(4);
  CHECK(Sent() == "");
  Frame(2);  // timers are only checked once a second
  CHECK(slot(1).multicrafted());
  CHECK(Sent() == "craft_complete ");

  // A common product is claimed by this call directly. For an uncommon one, as in the upgrade test
  // below, the same call opens the showcase and leaves the product in its slot.
  crafts().CraftClaimRequest(1);
  // The bread knife's new level unlocks a free blueprint, which is purchased at once.
  CHECK(Sent() == "craft_claim map_items_inventory_set open_blueprint ");
  CHECK(goods().GetItemsCount("bread_knife") == 4);
  CHECK(slot(1).SlotIsEmpty());
  CHECK(TakeComplaints() == "");

  // After two bread knives their blueprint has level 2, and a craft takes 12 seconds instead of 5.
  auto blueprint = Get<IBlueprintManager>().GetUnlockedBlueprint("bread_knife");
  CHECK(blueprint->level() == 2);
  CHECK(blueprint->duration().value() == 12);
}

TEST_CASE_FIXTURE(Crafting, "a talent adds energy for each claimed piece of its subtype") {
  Open("", {{"xclient.sync.inspect_modifiers", R"({"data": {"bp_talents_energy:blade": [1000, 500]}})"},
            {"xclient.sync.craft_slots", R"({"data": {
              "1": {"status": 3, "blueprint": "sandwich", "product": {"rarity": 1, "count": 1}},
              "2": {"status": 3, "blueprint": "bread_knife", "product": {"rarity": 1, "count": 3}}}})"}});
  SetAmount(ResourceType::energy, 0);
  // A sandwich belongs to another subtype than blade, so this claim leaves the energy at 0.
  crafts().CraftClaim(1);
  CHECK(Amount(ResourceType::energy) == 0);
  // The flat bonus comes before the percentage: (3 + 1) * 1.5 = 6. The other way round it would be
  // 3 * 1.5 + 1 = 5.5.
  crafts().CraftClaim(2);
  CHECK(Amount(ResourceType::energy) == 6);  // 3 for the pieces, 1 more by the talent, and 50% on top
}

TEST_CASE_FIXTURE(Crafting,
                  "a rare product is shown, can be upgraded, and waits until there is room for it") {
  // 95 makes the knife uncommon, and 50 is too high for a multicraft, so there is one piece.
  Open("95, 50");
  Request();
  CHECK(Sent() == "craft_request ");
  Frame(3);
  Commit("craft_request");
  told = "";
  SetAmount(ResourceType::hard, 10);
  // A price above the balance of 10 is turned down without taking any gems.
  CHECK_FALSE(crafts().CraftSpeedup(1, Gems(11)));
  // The craft is still running, so a claim just logs a complaint and leaves the slot as it is.
  crafts().CraftClaim(1);
  CHECK(TakeComplaints() == "Slot 1 dont have a craft item\n");
  CHECK(crafts().CraftSpeedup(1, Gems(1)));
  // The craft is already finished, so a second speedup fails and costs nothing.
  CHECK_FALSE(crafts().CraftSpeedup(1, Gems(1)));

  crafts().CraftClaimRequest(1);
  crafts().CraftUpgrade(1, true);
  crafts().CraftUpgrade(1, true);  // too few gems for a second upgrade
  CHECK(told == "show:uncommon+ show:rare ");
  // The speedup took 1 of the 10 gems and the upgrade 6, which leaves 3.
  CHECK(Amount(ResourceType::hard) == 3);
  CHECK(Sent() == "craft_speed_up craft_complete craft_upgrade_item ");
  // Matches the 3 seconds that passed between the request and its commit.
  CHECK(ArgsOf("craft_complete")["serverDelta"].AsReal() == 3);

  // The caps fill the inventory, so the claim gives a warning and the knife stays in its slot.
  // Breaking one cap makes room, and the next claim delivers the knife with its upgraded rarity.
  auto filler = goods().AddItemToInventory("cap", 14, inventory::ItemSource::Sync, Rarity::common);
  crafts().CraftClaim(1);
  CHECK(warnings == "inventory_is_full ");
  goods().BreakInventoryItem(*filler->item, 1);
  crafts().CraftClaim(1);
  CHECK(goods().GetStackFor("bread_knife", Rarity::rare)->count == 1);
}

TEST_CASE_FIXTURE(Crafting, "a craft that is completed at once in a new slot doesn't delay later requests") {
  // The empty sync leaves no slots, so the craft below has to use the one that is added.
  Open("50, 50", {{"xclient.sync.craft_slots", R"({"data": {}})"}});
  crafts().AddNewCraftSlots(1);
  Request();
  crafts().CraftSpeedup(1, Gems(1));
  crafts().CraftClaim(1);
  // No answer to the craft request is given here, yet the following commands go out in order. The
  // rest of the text is left open, because a claim can trigger further commands, as the first
  // craft test shows.
  CHECK(Sent().starts_with("craft_request craft_speed_up craft_complete craft_claim "));
}

TEST_CASE_FIXTURE(Crafting,
                  "if the server refuses to complete a craft, the client reconnects once, then leaves it") {
  Open("50, 50");
  // Warnings pile up over both rounds: the first refusal adds "error ", the second adds just the
  // message key.
  for (std::string_view expected : {"error ", "error [error/message/default] "}) {
    // The craft's 5 seconds ended long ago by the server's clock, so the sync completes it at once
    // and sends craft_complete. The rollback below refers to that command by its transaction id.
    Sync({{"xclient.sync.craft_slots", R"({"data": {"1": {"status": 2, "blueprint": "bread_knife",
                                                           "started_at": 1, "duration": 5}}})"}});
    CHECK(slot(1).craftedItem());
    server->Say("xclient.transaction_rollback", R"({"type": "unknown_command", "error_msg": "no"})",
                last.At("craft_complete")->transaction_id);
    CHECK(warnings == expected);
  }
  // After the second refusal the client must not send the completion again. The slot keeps its
  // craft but has no product, and the blueprint's duration shows that it gained no level.
  Frame(5);
  CHECK(Sent() == "");
  CHECK_FALSE(slot(1).SlotIsEmpty());
  CHECK_FALSE(slot(1).craftedItem());
  CHECK(Get<IBlueprintManager>().GetUnlockedBlueprint("bread_knife")->duration().value() == 5);
}

TEST_CASE_FIXTURE(Crafting, "a failed craft request is reported, and doesn't block later ones") {
  // The cap is unlocked but not purchased, the other two are purchased. Each subcase makes one
  // request fail in its own way, and all of them end in the common checks at the bottom.
  Open("", {{"xclient.sync.blueprints", R"({"data": {
    "bread_knife": {"ident": "bread_knife", "level": 1, "status": 2},
    "sabres": {"ident": "sabres", "level": 1, "status": 2},
    "cap": {"ident": "cap", "level": 1, "status": 1}}})"}});
  SUBCASE("a blueprint that isn't bought") {
    Request("cap");
    CHECK(Sent() == "");
  }
  SUBCASE("the smith isn't ready") {
    Request("sabres");
    CHECK(warnings == "low_level_crafter ");
  }
  SUBCASE("there is no metal") {
    // One metal short of the price of 3. The exact price is given afterwards so that the last
    // request can be paid.
    SetAmount(ResourceType::metal, 2);
    Request();
    CHECK(payments().shortages == 1);
    SetAmount(ResourceType::metal, 3);
  }
  SUBCASE("the server refuses") {
    const int64_t metal = Amount(ResourceType::metal);
    Request();
    // Drops the first craft_request from the list, so that the check at the end sees the later one
    // alone.
    Sent();
    Refuse("craft_request");
    CHECK(Amount(ResourceType::metal) == metal);
    CHECK(slot(1).SlotIsEmpty());
  }
  SUBCASE("an error while the player is asked") {
    payments().question = UnsafeCompletionSource<>::Create();
    Request();
    // While the first request waits for the player's answer, a second one is refused at once. That
    // text is taken out of told here, so the final check sees the refusal of the first request.
    Request();
    CHECK(std::exchange(told, "") == "refused ");
    // The question is removed from the payments before it fails, so the last request isn't held up
    // by it.
    std::exchange(payments().question, {}).SetError();
  }
  CHECK(told == "refused ");
  // Whatever failed above must have left no pending state behind, or this request would not be
  // sent.
  Request();
  CHECK(Sent() == "craft_request ");
}

TEST_CASE_FIXTURE(Crafting,
                  "after a sync during the question about payment, the craft uses a slot that is free now") {
  Open("");
  auto question = payments().question = UnsafeCompletionSource<>::Create();
  Request();
  // The slots that existed when the question was asked are gone now. The slot must therefore be
  // chosen after the answer, and slot 5 is the one that is left.
  Sync({{"xclient.sync.craft_slots", R"({"data": {"5": {"status": 1}}})"}});
  question.Resolve();
  CHECK(crafts().Slots().size() == 1);
  CHECK(slot(5).blueprint() == Get<IBlueprintManager>().GetUnlockedBlueprint("bread_knife"));

  Sync({{"xclient.sync.craft_slots", R"({"data": {"5": {"status": 1}}})"}});
  const int64_t metal = Amount(ResourceType::metal);
  question = payments().question = UnsafeCompletionSource<>::Create();
  Request();
  // This time no slot is left when the answer comes, so the request is refused and the metal is
  // untouched.
  server->Say("xclient.sync.craft_slots", R"({"data": {}})");
  question.Resolve();
  CHECK(told == "refused ");
  CHECK(Amount(ResourceType::metal) == metal);
}

TEST_CASE_FIXTURE(Crafting,
                  "crafts go on after a sync, can be shortened, and are common without random numbers") {
  Open("");
  // Describes a running sandwich craft of 1000 seconds that began the given number of seconds ago.
  auto work = [&](int id, double ago) {
    return Format(
        "\"{0}\": {{\"status\": 2, \"blueprint\": \"sandwich\", \"duration\": 1000, \"started_at\": {1}}}",
        id, int64_t(now() - ago));
  };
  // Slot 1 is 200 seconds overdue and completes during the sync, slot 2 has 300 seconds left, and
  // slot 5 has just begun. Slot 3 names an unknown blueprint and ends up empty.
  server->Say("xclient.sync.craft_slots",
              "{\"data\": {" + work(1, 1200) + "," + work(2, 700) + "," + work(5, 0) +
                  R"(, "3": {"status": 3, "blueprint": "gone", "product": {}}}})");
  CHECK(std::dynamic_pointer_cast<inventory::InventoryItem>(slot(1).craftedItem())->rarity() ==
        Rarity::common);
  CHECK(slot(1).craftAmount() == 1);
  CHECK(slot(3).SlotIsEmpty());

  // Skipping 500 of the remaining 300 seconds leaves 1 second instead of a negative time.
  server->Say("xclient.quick_craft", R"({"slot_id": 2, "skip_value": 500})");
  CHECK(slot(2).timeLeft() == doctest::Approx(1));
  // A quarter of 1000 seconds is 250, so slot 5 stands at 0.25, and the 60 is not an upper limit.
  // The last second of slot 2 is used up, which completes it.
  crafts().CraftSkipTime(25, 60);
  CHECK(slot(2).craftedItem());
  CHECK(slot(5).slotProgress() == doctest::Approx(.25).epsilon(.01));

  // The huge number adds no slots. The next call adds two after the highest id, 5 + 2 = 7, which
  // also shows that ids continue after gaps.
  crafts().AddNewCraftSlots(2'000'000'000);
  crafts().AddNewCraftSlots(2);
  CHECK(crafts().Slots().back()->slotId() == 7);
}

TEST_CASE_FIXTURE(Crafting, "a crafted reagent uses one random number, and is added to the reagents") {
  // The probability is in thousandths, so 250 means 25%. The dictionary has to know the tape
  // before Open syncs a blueprint of that name.
  SetDictionary("blueprints",
                R"({"tape": {"ident": "tape", "duration": 9, "multicraft": {"count": 6, "probability": 250},
                                           "product": {"type": "reagent", "item": "duct_tape", "count": 25}}})");
  // Without a rarity roll each craft takes one number. 25 just misses the multicraft, so slot 1
  // yields the plain 25 pieces, while 24 hits it and slot 2 yields 6. If a craft took two numbers,
  // slot 2 would not get the 24.
  Open("25, 24",
       {{"xclient.sync.blueprints", R"({"data": {"tape": {"ident": "tape", "level": 1, "status": 2}}})"}});
  for (int32_t id : {1, 2}) {
    Request("tape");
    crafts().CraftSpeedup(id, Gems(1));
  }
  CHECK(slot(2).craftAmount() == 6);
  crafts().CraftClaimRequest(1);
  crafts().CraftClaimRequest(2);
  // The first claim adds 25 pieces. The second finds no room, so its 6 pieces aren't added and a
  // warning appears.
  CHECK(Get<inventory::IReagentManager>().GetCount("duct_tape") == 25);
  CHECK(warnings == "inventory_is_full ");
}
