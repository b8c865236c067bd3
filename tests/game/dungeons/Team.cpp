/*
 * Checks the team of a dungeon run that is still being prepared, and the arithmetic of its checks.
 * The fixture signs in a player with heroes and champions; tests put them into numbered slots
 * through the pending run service and read the effect back from the characters' stats, the run's
 * modifiers and its hazards. They share one pending run, so what a step adds lasts until it is
 * removed, replaced or cleared. The last test asks the selection manager to propose a team, which
 * depends on the pending team too.
 */
#include "game/data/dungeons/IHazardLibrary.h"
#include "game/dungeons/DungeonUtils.h"
#include "game/dungeons/team/IDungeonCharacterSelectionManager.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace dungeons;

namespace {

// Hero 1 has combat 10, the others 16. Hero 2 has a perk against darkness, and hero 3 is resting. Champion
// 901 raises the main stat of the team's heroes by a tenth.
struct Teams : heroes::HeroesGame {
  Teams() {
    AddDungeons();
    SyncHeroes({R"("level": 1)", R"("level": 3, "perks": {"0": {"value": "night_owl"}})",
                R"("level": 3, "status": "rest", "rest_started_at": 4e9)"},
               {{"xclient.sync.champions", R"({"data": {
                  "901": {"type": "champion", "uid": 901, "class": "champ_1", "level": 1, "rank": 1},
                  "902": {"type": "champion", "uid": 902, "class": "champ_2", "level": 1, "rank": 1}}})"}});
  }

  IPendingRunService& service() { return Get<IPendingRunService>(); }
  PendingRun& run() { return *service().pending(); }
  heroes::CharacterPtr Who(uint32_t uid) {
    return roster().GetCharacter(uid, uid > 900 ? CharacterType::champion : CharacterType::hero);
  }
  std::string Active() {
    std::string names;
    for (const auto& [hazard, active] : run().hazards())
      if (active) names += hazard->name + " ";
    return names;
  }
  static heroes::SkillEffectPtr Effect(SkillFunc func, int32_t value) {
    return std::make_shared<heroes::SkillEffect>(heroes::SkillSource(), SkillScope::Run, func,
                                                 SkillEffectArgs{.value = value});
  }
};

}  // namespace

TEST_CASE("the difficulty of a check and its loot depend on the hero's stat") {
  using enum CheckDifficulty;
  // The rows give the stat first, while both functions take the difficulty first. Half the
  // difficulty earns 2 + 0.5 * (10 - 2) = 6, but the loot isn't simply proportional: 31 of 100
  // gives 4.86, not 4.48. A difficulty of 0 must not end in a division by zero.
  for (auto [stat, difficulty, expected, found] : {std::tuple(3, 10, hard, 2.0),
                                                   {31, 100, normal, 4.86},
                                                   {5, 10, normal, 6},
                                                   {10, 10, easy, 10},
                                                   {1, 0, easy, 10},
                                                   {0, 0, normal, 2}}) {
    CHECK(DungeonUtils::GetCheckDifficulty(difficulty, stat) == expected);
    CHECK(DungeonUtils::CalculateStatCheckReward(difficulty, stat, expected, 2, 10) ==
          doctest::Approx(found));
  }
}

TEST_CASE_FIXTURE(Teams, "stats, modifiers and hazards are right after members join and leave in any order") {
  const auto standstill = Effect(SkillFunc::modify_duration, 0),
             spare = Effect(SkillFunc::deactivate_hazzards, 1);
  // Owl and Leader are also the slot numbers 0 and 1 of the two members, so they have to come
  // first.
  enum { Owl, Leader, Standstill, Spare };
  auto toggle = [&](int thing, bool comes) {
    if (thing >= Standstill)
      (run().*(comes ? &PendingRun::AddExternalEffect : &PendingRun::RemoveExternalEffect))(
          thing == Spare ? spare : standstill);
    else
      CHECK((comes ? service().AddToPendingTeam(Who(thing == Owl ? 2 : 901), thing)
                   : service().RemoveFromPendingTeam(thing)));
  };
  service().AddHazards(std::vector<std::string>{"darkness", "unknown", "flood", "crowd"});

  // The order starts sorted because next_permutation reports found until it wraps round to the
  // sorted order, which makes 24 rounds. A round ends with everything taken out again, so the next
  // one starts clean.
  std::array order{Owl, Leader, Standstill, Spare};
  do {
    std::set<int> there;
    for (bool comes : {true, false})
      for (int thing : order) {
        toggle(thing, comes);
        comes ? void(there.insert(thing)) : void(there.erase(thing));
        // 16 * 1.1 = 17.6, and the fraction is dropped.
        CHECK(hero(2).combat() == (there.contains(Owl) && there.contains(Leader) ? 17 : 16));
        CHECK(run().runModifiers().runDurationModifier() == (there.contains(Standstill) ? 0 : 1));
        // Spare closes the first hazard that is still open. Alone it closes darkness, as the owl
        // does, so either one gives the same text; together the owl keeps darkness closed and
        // Spare moves on to flood.
        CHECK(Active() == std::array{"darkness flood crowd ", "flood crowd ",
                                     "crowd "}[there.count(Owl) + there.count(Spare)]);
      }
  } while (std::ranges::next_permutation(order).found);
}

TEST_CASE_FIXTURE(Teams, "a removed member or consumable has no effect any more") {
  service().AddHazards(std::vector<std::string>{"darkness", "flood"});
  CHECK_FALSE(service().AddToPendingTeam(Who(3), 0));
  // Hero 2 stands in two slots at once, so emptying slot 1 must not take the perk away.
  for (auto [uid, slot] : {std::pair(2, 0), {2, 1}, {901, 2}})
    REQUIRE(service().AddToPendingTeam(Who(uid), slot));
  CHECK_FALSE(service().AddToPendingTeam(Who(1), 2));
  service().RemoveFromPendingTeam(1);
  CHECK(Active() == "flood ");

  // The draft member stands in for hero 2 in slot 0: the champion raises 10 to 11, and without the
  // night owl no hazard is closed.
  service().AddDraftMemberToPendingTeam(Who(1), 0);
  CHECK(hero(1).combat() == 11);
  CHECK(service().CalculateClosedHazardsCountIncludingDraftCharacter() == 0);
  CHECK_FALSE(service().RemoveFromPendingTeam(0));
  // A new draft replaces the old one. Champion 902 now stands in for 901, so the heroes lose their
  // raise.
  service().AddDraftMemberToPendingTeam(Who(902), 2);
  CHECK(hero(1).combat() == 10);
  CHECK(hero(2).combat() == 16);
  CHECK(run().runModifiers().checkDropModifier() == 1.15);
  service().ClearDraftTeamMember();
  CHECK(hero(2).combat() == 17);
  CHECK(run().runModifiers().checkDropModifier() == 1);

  // Hero 2 gets a perk against floods instead.
  server->Say("xclient.heroes.new_perk", R"({"uid": 2, "slot": 0, "perk": {"value": "swimmer"}})");
  CHECK(Active() == "darkness ");

  auto use = [&](const char* ident) {
    return Get<inventory::IConsumableService>()
        .GetConsumptionActionContext(inventory::ConsumptionActionType::UseOnRun)
        ->Use(*misc().AddItems(ident, 1, inventory::ItemSource::Reward)->item,
              Ref<inventory::IConsumableRun>(service().pending()));
  };
  auto mask = use("consumable_no_hazards");
  CHECK(service().CalculateClosedHazardsCountIncludingDraftCharacter() == 2);
  // A second consumable is refused while the first is in use.
  CHECK_FALSE(use("consumable_map"));
  mask->Cancel();
  CHECK(Active() == "darkness ");
  auto map = use("consumable_map");
  CHECK(run().CheckHasDebuffFor(SkillFunc::modify_duration));
  // The team is cleared before the map is cancelled, so the late cancel must not take the map's
  // effect back a second time.
  service().ClearPendingTeam();
  map->Cancel();
  CHECK(hero(2).combat() == 16);
  CHECK(run().runModifiers().runDurationModifier() == 1);
}

TEST_CASE_FIXTURE(Teams, "the automatic team has the best available heroes and one champion") {
  auto& selector = Get<IDungeonCharacterSelectionManager>();
  auto choose = [&](const char* room, std::vector<RKDungeonRunCheck> checks,
                    std::vector<std::string> hazards) {
    std::string picks;
    const DungeonCharactersSelection chosen = selector.GetAutoSelectedCharacters(
        *Get<IDungeonManager>().GetDungeon("mall")->FindRoom(room), {.checks = checks, .hazards = hazards});
    // An empty slot is printed as 0.
    for (const auto& pick : chosen.charactersSelection)
      picks += Format("{0} ", pick ? pick->character->uid() : 0);
    return picks;
  };
  const RKDungeonRunCheck fight{Stats::combat, 16}, riddle{Stats::wits, 16};
  // With hero 3 resting, two heroes are left for four checks, and the one champion takes the other
  // two slots.
  CHECK(choose("duct_tape_easy", {fight, riddle, fight, riddle}, {}) == "901 2 1 901 ");
  CHECK(choose("duct_tape_easy", {fight, riddle}, {"darkness"}) == "2 902 ");
  CHECK(choose("duct_tape_normal", {fight, riddle}, {}) == "2 2 ");
  service().AddToPendingTeam(Who(2), 0);
  // Hero 2 is taken already, and nobody else is proposed.
  CHECK(choose("duct_tape_normal", {fight, riddle}, {}) == "0 0 ");
}
