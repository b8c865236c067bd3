/*
 * Tests the roster of heroes and champions against a fake server. A test fills the roster with a
 * sync, acts through the roster, the dispatcher or a message from the server, and then compares
 * the state, the badges and the requests that went out. Many changes show before the server has
 * answered, so some tests refuse a request and expect the old state back. Sent() has to run
 * between an action and ArgsOf(), Commit() or Refuse(), because it stores the requests that these
 * look up.
 */
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/statistics/IStatSources.h"
#include "engine/device/Preferences.h"
#include "game/buffs/IBuffService.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/economy/ICounterService.h"
#include "game/heroes/gear/BetterEquipmentCharactersNotificationsService.h"
#include "game/heroes/gear/EquipmentOptimisationHelper.h"
#include "libs/base/Random.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace heroes;

namespace {
constexpr auto AHero = CharacterType::hero;
}

TEST_CASE_FIXTURE(HeroesGame, "experience gives levels up to the boot camp's limit, where a badge appears") {
  // The levels 2 to 5 need 20, 50, 90 and 150 more experience points. The boot camp allows no level above 4.
  const struct {
    // The third row climbs two levels: 75 - 20 - 50 = 5. In the fifth, 100 + 500 would reach level
    // 5, so the hero stops at 149, one point short of the 150. The last hero is already above the
    // limit; he gains nothing, yet he doesn't count as capped.
    int32_t level, exp, gained, newLevel, newExp;
    bool isCapped;
  } rows[] = {{1, 0, 19, 1, 19, false},   {1, 5, 15, 2, 0, false},     {1, 0, 75, 3, 5, false},
              {4, 0, 148, 4, 148, false}, {4, 100, 500, 4, 149, true}, {10, 0, 50, 10, 0, false}};
  for (const auto& row : rows) {
    CAPTURE(row.gained);
    badges.clear();
    SyncHeroes({Format(R"("level": {0}, "exp": {1})", row.level, row.exp)});
    dispatcher().DispatchCommand(CharacterExpTrigger{.uid = 1, .expCount = row.gained});
    CHECK(hero().level() == row.newLevel);
    CHECK(hero().experience() == row.newExp);
    CHECK(hero().cantTakeExp() == row.isCapped);
    CHECK(badges.contains(NotificationHelper::GetNameForLevelCapHero(1)) == row.isCapped);
    CHECK(badges.contains(NotificationHelper::GetNameForBuilding("boot_camp")) == row.isCapped);
  }

  // The game has stored that the badge for this limit was shown.
  CHECK(ThePreferences().GetText("Characters_SavedCapsNotifications") == R"({"1":4})");
  // No badge is left from the last row, and the stored entry for hero 1 and level 4 keeps a new
  // one away, although he is capped again. The buff raises the limit, so he can learn on.
  SyncHeroes({R"("level": 4)"});
  roster().AddExperience(1, AHero, 500, true);
  CHECK_FALSE(badges.contains(NotificationHelper::GetNameForLevelCapHero(1)));
  Get<buffs::IBuffService>().AddBuff("test", "hero_level_cap");
  CHECK_FALSE(hero().cantTakeExp());
}

TEST_CASE_FIXTURE(HeroesGame, "after a level from the server, the hero can still earn the next one") {
  SyncHeroes({R"("level": 1)"});
  // Index 9 in the text from Resting() is the digit of the level, so this record has level 2 and a
  // rest of 60 seconds.
  server->Say("xclient.sync.single_hero", R"({"data": )" + Record(1, Resting(60).replace(9, 1, "2")) + "}");
  // Level 3 needs 50 points. The first 30 are too few, the second make 60, and the new level also
  // ends the rest.
  for (int32_t level : {2, 3}) {
    dispatcher().DispatchCommand(CharacterExpTrigger{.uid = 1, .expCount = 30});
    CHECK(hero().level() == level);
    CHECK((hero().status().state == CharacterState::Ready) == (level == 3));
  }
}

TEST_CASE_FIXTURE(HeroesGame,
                  "each rank makes a champion stronger once, whether it is earned or comes from a sync") {
  Sync();
  ChampionPtr champion = roster().GetChampionByClass("champ_1");
  const int32_t combat = champion->combat();
  int rankUps = 0;
  auto listening = roster().onChampionRankUp.AddListener([&](const ChampionPtr&) { ++rankUps; });

  // Without points nothing is sent. Of the 7 points the first rank takes 5, and it also makes the
  // locked champion ready.
  roster().RankUpChampion(901);
  CHECK(Sent() == "");
  roster().AddRankUpExp("champ_1", 7);
  roster().RankUpChampion(901);
  CHECK(Sent() == "rank_up_champion ");
  CHECK(champion->status().state == CharacterState::Ready);
  CHECK(champion->rankExp() == 2);

  const std::string third =
      R"({"type": "champion", "uid": 901, "class": "champ_1", "level": 1, "rank": 3, "rank_exp": 99})";
  for (int twice = 0; twice < 2; ++twice)
    server->Say("xclient.sync.single_champion", R"({"data": )" + third + "}");
  roster().RankUpChampion(901);
  CHECK(Sent() == "");
  // The sums are added before the factor, and the fraction is cut off: a combat of 10 becomes (10
  // + 4 + 6) × 1.3 = 26. If the repeated message applied the factor again, it would be 33.
  CHECK(champion->combat() == int32_t((combat + 4 + 6) * 1.3));
  CHECK(champion->rankExp() == 99);

  Sync({{"xclient.sync.champions", R"({"data": {"901": )" + third + "}}"}});
  CHECK(roster().GetChampion(901)->power() == champion->power());
  CHECK(rankUps == 3);
}

TEST_CASE_FIXTURE(HeroesGame, "hiring a hero needs room and money, and a consumable adds a perk slot") {
  SetDictionary("misc_items", R"({"reference": {"ident": "reference", "type": "consumable",
                                  "extra": {"type": "gain_perk_slot", "args": {"autoapply": 1}}}})");
  Sync({{"xclient.sync.inventory_miscs", R"({"data": [{"ident": "reference", "count": 2}]})"}});
  HeroPtr preview = roster().CreateHeroPreview(*Get<IHeroClassLibrary>()["scout_class_1"]);
  std::string answers;
  // BuyHero() returns whether the request could be made, and the callback gets the server's
  // decision later. The two calls that return false leave no answer.
  auto hire = [&] {
    return roster().BuyHero(*preview, "Ida", false, [&](bool is) { answers += is ? "yes " : "no "; }, 1);
  };

  SetAmount(ResourceType::soft, 599);
  CHECK_FALSE(hire());
  CHECK(static_cast<Payments&>(Get<economy::IInventoryItemsPriceServiceExtension>()).shortages == 1);
  SetAmount(ResourceType::soft, 2000);
  CHECK(hire());
  CHECK(Sent() == "create_hero ");
  Refuse("create_hero");
  CHECK(hire());
  LetTownAnswer();
  // The 1400 coins left would pay for another hero at 600, so this call fails for lack of room,
  // and one extra slot is enough for the last call.
  CHECK_FALSE(hire());
  CHECK(answers == "no yes ");
  // The refusal gave back the 600 coins and the consumable, so only one hire is paid: 2000 - 600 =
  // 1400.
  CHECK(Amount(ResourceType::soft) == 1400);
  CHECK(misc().GetCount("reference") == 1);
  CHECK(Get<economy::ICounterService>().GetCounter("hired_heroes") == 1);
  CHECK(hero(2).customisationItems().size() == preview->customisationItems().size());
  CHECK(hero(2).perks().size() == 1);
  roster().AddExtraSlots(1);
  CHECK(hire());
}

TEST_CASE_FIXTURE(
    HeroesGame,
    "a hero without name and appearance gets both, and keeps his name if the server refuses a new one") {
  Sync();
  server->Say("xclient.create_hero",
              R"({"data": {"uid": 2, "class": "scout_class_1", "level": 1, "appearance": []}})");
  CHECK(Sent() == "hero_change_appearance ");
  const std::string name = hero(2).name();
  CHECK(name.starts_with("[hero_name/"));
  CHECK(ArgsOf("hero_change_appearance")["name"].AsText() == name);
  CHECK(ArgsOf("hero_change_appearance")["appearance"].items().size() > 3);
  // This hero already has an appearance, so the client only gives him a name.
  server->Say("xclient.create_hero",
              R"({"data": {"uid": 3, "class": "scout_class_1", "level": 1, "appearance": ["male"]}})");
  Sent();
  CHECK(ArgsOf("hero_change_appearance")["appearance"].isNull());
  CHECK(ArgsOf("hero_change_appearance")["colors"].isNull());

  roster().RenameHero(2, "Ida");
  CHECK(hero(2).name() == "Ida");
  Sent();
  Refuse("hero_rename");
  CHECK(hero(2).name() == name);
}

TEST_CASE_FIXTURE(HeroesGame, "changing gear, dismissals and refusals neither create nor lose gear") {
  SyncHeroes({R"("level": 9)", R"("level": 9)", R"("level": 9)"});
  // The null entry takes a piece off. The others are drawn for slots 0 to 3 whether or not they
  // fit or a copy is left, so changes that can't be made are tested too.
  const ItemPtr kinds[] = {Stock("machete", Rarity::common, 2), Stock("machete", Rarity::rare),
                           Stock("lucky_shirt", Rarity::common, 3), Stock("sandwich"), nullptr};
  // Counts the pieces in the stash and on the heroes together. A move between them keeps the sum,
  // while a copied or lost piece changes it.
  auto census = [&] {
    std::map<std::pair<std::string, Rarity>, int32_t> pieces;
    for (const auto& stack : goods().stacks())
      pieces[{stack->item->ident(), stack->item->rarity()}] += stack->count;
    for (const HeroPtr& hero : roster().heroes())
      for (const auto& [slot, item] : hero->inventory()) ++pieces[{item->ident(), item->rarity()}];
    return pieces;
  };
  const auto all = census();

  Random random(5);
  bool isDismissing = false;
  for (int step = 0; step < 600; ++step) {
    HeroPtr someone = roster().heroes().at(size_t(random.Range(0, roster().heroCount())));
    // Only one dismissal is open at a time: the first deed 0 dismisses a hero and the next has the
    // server refuse it. In between, the gear of the missing hero must be in the stash, or the
    // census would fall short.
    if (int deed = random.Range(0, 8); deed == 0) {
      if (isDismissing)
        Refuse("remove_hero");
      else
        roster().RemoveHero(someone->uid());
      isDismissing = !isDismissing;
    } else if (deed == 1) {
      roster().ChangeHeroGear(someone->uid(),
                              Get<EquipmentOptimisationHelper>().GetOptimalEquipmentFor(*someone), true);
    } else {
      roster().ChangeHeroGear(someone->uid(), uint32_t(random.Range(0, 4)), kinds[random.Range(0, 5)]);
    }
    Sent();
    REQUIRE(census() == all);
    REQUIRE(roster().heroCount() == (isDismissing ? 2 : 3));
  }
}

TEST_CASE_FIXTURE(HeroesGame,
                  "each piece of gear that is taken off, put on or locked is reported to the server") {
  SyncHeroes({R"("level": 1)"});
  auto actions = [&] {
    Frame();
    std::string text;
    for (const auto& message : std::exchange(server->sent, {}))
      if (const Json args = Json::Parse(message->args.text); message->cmd_id == "xserver.manage_hero_gear")
        text += Format("{0} {1} {2}; ", args["actions"][0]["type"].AsText(),
                       args["actions"][0]["item"]["ident"].AsText(), args["source"].AsText());
    return text;
  };
  ItemPtr knives = Stock("bread_knife", Rarity::common, 2);
  roster().ChangeHeroGear(1, 0, knives);
  roster().LockHeroGear(1, 0, hero().GetItemInSlot(0), true);
  CHECK(actions() == "add bread_knife manual; lock bread_knife ; ");
  CHECK(hero().GetItemInSlot(0)->isLocked());
  // The other knife is still in the stash, and the lock must stay with the worn piece.
  CHECK_FALSE(knives->isLocked());
  roster().LockHeroGear(1, 0, hero().GetItemInSlot(0), false);
  CHECK(actions() == "unlock bread_knife ; ");

  // The call fails at the coat, after slot 0 has changed. The pan stays on and is reported, so the
  // next call takes off the pan and not the knife.
  CHECK_THROWS(roster().ChangeHeroGear(1, Gear{{0, Stock("frying_pan")}, {1, Stock("lab_coat")}}, true));
  roster().ChangeHeroGear(1, 0, nullptr);
  CHECK(actions() == "remove bread_knife optimize; add frying_pan optimize; remove frying_pan manual; ");
}

TEST_CASE_FIXTURE(
    HeroesGame,
    "the best gear is the strongest that a hero may wear, and a badge says if there is better gear") {
  SyncHeroes({R"("level": 2, "gear": {"0": {"ident": "bread_knife", "rarity": "rare"}})",
              R"("level": 2, "gear": {"0": {"ident": "bread_knife", "rarity": "common", "locked": 1}})"});
  auto& optimiser = Get<EquipmentOptimisationHelper>();
  auto hasBadges = [&] {
    Get<BetterEquipmentCharactersNotificationsService>().RequestUpdateCharactersNotifications();
    for (int frame = 0; frame < 4; ++frame) Frame();
    return std::pair(badges.contains(NotificationHelper::GetNameForBetterEquipHero(1)),
                     badges.contains(NotificationHelper::GetNameForBetterEquipHero(2)));
  };
  Stock("fire_axe");                  // its tier is too high
  Stock("frying_pan", Rarity::rare);  // as strong as the knife of hero 1
  // Equal strength isn't better, so the pan gives hero 1 no badge. Hero 2 gets none because his
  // knife is locked.
  CHECK(hasBadges() == std::pair(false, false));
  Stock("bread_knife", Rarity::epic);  // as strong as the machete, but of a lower tier
  ItemPtr machete = Stock("machete");
  CHECK(hasBadges() == std::pair(true, false));
  CHECK(optimiser.GetBetterEquipmentFor(hero(), 0).size() == 2);
  CHECK(optimiser.GetOptimalEquipmentFor(hero()) == Gear{{0, machete}});

  roster().ChangeHeroGear(1, 0, machete);
  CHECK(hasBadges() == std::pair(false, false));
  const HeroStatistics figures = Get<IStatHeroes>().Refresh();
  CHECK(figures.all_hero_main_stat_total == hero(1).combat() + hero(2).combat());
  CHECK(figures.all_hero_main_stat_max == hero(1).combat());
  // The median of the tiers 2 and 1 comes out as 1, and empty slots are left out: 14 zeros among
  // 16 values would make it 0.
  CHECK(figures.all_hero_gear_tier_median == 1);
  CHECK(figures.all_hero_gear_count_empty == 14);
  CHECK(figures.champions_opened == 2);

  // doctest runs the test anew for each subcase, so hero 2 has his locked knife both times. The
  // check at the end holds only if slot 0 is open to the optimiser again.
  SUBCASE("a locked piece that is replaced leaves no lock") {
    roster().ChangeHeroGear(2, 0, Stock("bread_knife"));
  }
  SUBCASE("a piece that breaks leaves no lock") { hero(2).DestroyInSlotAfterDungeon(0); }
  CHECK(optimiser.GetOptimalEquipmentFor(hero(2)).Contains(0));
}

TEST_CASE_FIXTURE(HeroesGame, "heroes are healed only after the payment") {
  // Skipping a rest costs 12 gems: 0.25 × 600 ^ 0.6, rounded up.
  SyncHeroes({Resting(600), Resting(600), Resting(600)});
  SetAmount(ResourceType::hard, 35);
  roster().SkipRestForAllCharactersByPrice();
  CHECK(warnings == "not_enough_hard ");
  CHECK(roster().GetAllRestingCharacters().size() == 3);

  // The second call finds a hero who no longer rests, so only 12 gems are paid. The same holds
  // below for the two others: 30 - 24 = 6.
  for (int twice = 0; twice < 2; ++twice) roster().SkipRestForSingleCharacterByPrice(hero());
  CHECK(Amount(ResourceType::hard) == 23);
  SetAmount(ResourceType::hard, 30);
  for (int twice = 0; twice < 2; ++twice) roster().SkipRestForAllCharactersByPrice();
  CHECK(Sent() == "heal_character heal_all_characters ");
  CHECK(Amount(ResourceType::hard) == 6);
  CHECK(roster().CountCharactersReadyForDungeon() == 3);
}

TEST_CASE_FIXTURE(HeroesGame,
                  "the price of new perks rises, and their offer ends with a choice or the connection") {
  // Slot 1 is empty and comes first in the record, but perks() is in the order of the slots, so
  // back() is slot 1.
  const std::string twoSlots =
      R"("level": 5, "perks": {"1": {"counters": {"hard": 9}}, "0": {"value": "elbows"}})";
  SyncHeroes({twoSlots});
  const std::string badge = NotificationHelper::GetNameForPerkHero(1);
  auto offer = [&] {
    server->Say("xclient.heroes.process_perk_request",
                R"({"id_request": "a", "uid": 1, "slot": 1, "perks": ["swimmer"], "next_roll_price": 7})");
  };
  CHECK(badges.contains(badge));
  SetAmount(ResourceType::hard, 61);
  CHECK_FALSE(roster().CreateReRollHeroPerkRequest(2, hero()));
  CHECK(roster().CreateReRollHeroPerkRequest(1, hero()));
  CHECK_FALSE(roster().CreateReRollHeroPerkRequest(1, hero()));  // the first request isn't answered yet
  CHECK(Amount(ResourceType::hard) == 61 - 25);
  // 11 gems pay for one refresh at the offer's price of 7. The 4 that are left don't pay for a
  // second, so it fails and sends nothing.
  SetAmount(ResourceType::hard, 11);
  offer();
  CHECK(hero().perks().back().isPending());
  CHECK(Sent() == "create_heroes_perk_request ");
  Commit("create_heroes_perk_request");
  CHECK(roster().RefreshHeroPerk("a"));
  offer();
  CHECK(Sent() == "process_heroes_perk_request ");
  Commit("process_heroes_perk_request");
  CHECK_FALSE(roster().RefreshHeroPerk("a"));
  CHECK_FALSE(roster().ReRollHeroPerk(0, hero()));
  CHECK(Amount(ResourceType::hard) == 11 - 7);
  CHECK(Sent() == "");
  // Both offers have the id `a`, so the second takes the place of the first.
  CHECK(roster().rolledPerks().size() == 1);

  server->Say("xclient.heroes.new_perk", R"({"uid": 1, "slot": 1, "perk": {"value": "swimmer"}})");
  CHECK_FALSE(hero().perks().back().isEmpty());
  CHECK_FALSE(roster().IsRerollPending(1, 1));
  CHECK_FALSE(badges.contains(badge));

  offer();
  SyncHeroes({twoSlots});
  CHECK_FALSE(roster().IsRerollPending(1, 1));
}
