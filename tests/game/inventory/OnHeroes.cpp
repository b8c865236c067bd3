/*
 * Checks how heroes use up consumables, and how gear that a run has broken is repaired, paid for
 * or lost. The fixture plays the server: a test sets the state with a sync, calls the game's
 * services, and compares the messages sent and the state left. In the repair test each step starts
 * from what the last one left, so the order matters.
 */
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/inventory/repair/IRepairItemManager.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace inventory;
using heroes::HeroesGame;

TEST_CASE_FIXTURE(HeroesGame, "a consumable heals or gives experience, and isn't used up without effect") {
  SyncHeroes({Resting(600), Resting(600), Resting(600)});
  // Each call adds its own piece first, so a count that stays the same means that Use refused and
  // kept it. The count drops by isUsed, which is 1 or 0.
  auto use = [&](ConsumptionActionType action, std::string_view ident, const ConsumptionTarget& target) {
    const MiscItemTemplate& item = *misc().AddItems(ident, 1, ItemSource::Reward)->item;
    const int32_t count = misc().GetCount(ident);
    const bool isUsed =
        Get<IConsumableService>().GetConsumptionActionContext(action)->Use(item, target) != nullptr;
    CHECK(misc().GetCount(ident) == count - isUsed);
    return Sent();
  };
  using enum ConsumptionActionType;

  CHECK(use(SingleHeal, "consumable_heal", roster().GetHero(2)) == "heal_character ");
  CHECK(ArgsOf("heal_character")["uid"].AsWhole() == 2);
  CHECK(roster().GetAllRestingCharacters().size() == 2);
  CHECK(use(SingleHeal, "consumable_heal", roster().GetHero(2)) == "");
  CHECK(use(HealAll, "consumable_heal_all", {}) == "heal_all_characters ");
  CHECK(use(HealAll, "consumable_heal_all", {}) == "");

  CHECK(use(AddExperience, "consumable_exp_1", roster().GetChampion(901)) == "add_character_exp ");
  CHECK(ArgsOf("add_character_exp")["character_type"].AsText() == "champion");
  CHECK(roster().GetChampion(901)->experience() == 40);
}

TEST_CASE_FIXTURE(HeroesGame, "gear that a run has broken is repaired for free or for gems, or is lost") {
  AddDungeons();
  SyncHeroes({R"("level": 2, "gear": {"0": {"ident": "machete", "rarity": "rare"},
    "1": {"ident": "lucky_shirt", "rarity": "common"}, "2": {"ident": "toecaps", "rarity": "common"}})"});
  SayRun(R"({"ident": 7, "status": "finished", "repair_count": 2,
    "team": {"characters": {"1": {"uid": 1, "broken_gear": {"0": {}, "1": {}, "2": {}}}}}})");
  auto& repairs = Get<IRepairItemManager>();
  REQUIRE(repairs.IsNeedRepair(7));
  repairs.InitRepairItems(7);

  // The server refuses the first attempt and grants the second, but both use up one of the two
  // free repairs. Until its answer comes, a repair for gems is refused too.
  for (const char* result : {"false", "true"}) {
    repairs.TryRepairItemForFree(1);
    CHECK_FALSE(repairs.TryRepairItemByHard(0));
    server->Say(std::string(RKGearFreeRepairedCommand::COMMAND_NAME),
                Format(R"({{"ident": 7, "character_id": 1, "slot": 1, "result": {0}}})", result));
  }
  CHECK(repairs.freeRepairs() == 0);
  CHECK(repairs.itemCountLeftToRepair() == 2);

  SetAmount(ResourceType::hard, 5);
  CHECK(repairs.TryRepairItemByHard(0));
  CHECK_FALSE(repairs.RepairAllItemsByHard());
  // Slot 0 cost 4 of the 5 gems, and the one left doesn't pay for slot 2.
  CHECK(Amount(ResourceType::hard) == 1);
  repairs.InitRepairItems(7);  // the player opens the run's results again
  CHECK(repairs.freeRepairs() == 0);
  // Three broken pieces minus slots 1 and 0 leave one.
  CHECK(repairs.itemCountLeftToRepair() == 1);
  repairs.DestroyAllUnRepairItems();
  CHECK_FALSE(repairs.IsNeedRepair(7));
  CHECK(hero().inventory().size() == 2);
  CHECK_FALSE(hero().GetItemInSlot(2));
  CHECK(goods().GetItemsCount() == 0);
}
