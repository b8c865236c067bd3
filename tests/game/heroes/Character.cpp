/*
 * Tests the stats, skills and status of heroes that SyncHeroes puts on the roster. A stat is built
 * from level, gains and gear and then multiplied by the effects in force. Skills supply such
 * effects while their condition holds; others come from outside through AddEffect. The status
 * changes through dispatched commands, messages from the server and the time that passes in Frame.
 */
#include <algorithm>

#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "game/data/dungeons/IHazardLibrary.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace heroes;

namespace {

// `value` is a factor in thousandths: 1100 means times 1.1, and 0 wipes the stat out.
SkillEffectPtr TeamEffect(int32_t value, std::vector<Stats> stats) {
  return std::make_shared<SkillEffect>(SkillSource{.scope = SkillScope::Team}, SkillScope::Team,
                                       SkillFunc::modify_stat, SkillEffectArgs{std::move(stats), value});
}

}  // namespace

TEST_CASE_FIXTURE(HeroesGame, "a stat is the sum of level, gains and gear, whatever the order of effects") {
  SyncHeroes({R"("level": 1, "gear": {"0": {"ident": "machete", "rarity": "common"},
                                      "1": {"ident": "lucky_shirt", "rarity": "common"}})"});
  const int32_t raw = hero().GetRawStat(Stats::combat, 1), stamina = hero().GetRawStat(Stats::stamina, 1) + 4;
  CHECK(hero().combat() == raw + 12 + 2);
  CHECK(hero().stamina() == stamina);
  // Brings raw combat to 86, which makes 100 with the 14 from the gear, so the factors below are
  // easy to read. SetLevel must not lose this gain.
  hero().ModifySelf(ModFunction::change_stats, 86 - raw, {{"type", "Combat"}});
  hero().SetLevel(1);
  REQUIRE(hero().power() == 100);

  const SkillEffectPtr effects[] = {TeamEffect(1100, {Stats::primary, Stats::stamina}),
                                    TeamEffect(1900, {Stats::combat, Stats::luck}),
                                    TeamEffect(0, {Stats::combat})};
  // Starts out sorted, so the loop goes through all 6 orders before `found` becomes false.
  std::array order{0, 1, 2};
  do {
    for (int i : order) hero().skills().AddEffect(effects[i]);
    // Adding the same effect twice must not count twice: 100 * 1.1 * 1.9 = 209, while another 1.1
    // would give about 230.
    hero().skills().AddEffect(effects[0]);
    CHECK(hero().combat() == 0);
    // A factor of 0 can't be divided out of a product, so the remaining effects have to be
    // multiplied afresh.
    hero().skills().RemoveEffect(effects[2]);
    CHECK(hero().combat() == 209);
    // effects[0] names stamina too, yet the stat keeps its value.
    CHECK(hero().stamina() == stamina);
    hero().skills().ClearOuterEffects();
    CHECK(hero().combat() == 100);
  } while (std::ranges::next_permutation(order).found);
}

TEST_CASE_FIXTURE(HeroesGame,
                  "a skill works while its gear is worn, and a team gets only the skills of its members") {
  // duelist needs a blade, and its 2000 and 3000 double and triple wits. dawdler's 900 is below
  // 1000 and therefore counts as negative.
  SetDictionary("skills", R"({
    "duelist": {"fn": "modify_stat", "scope": "Team", "cond": {"fn": "has_gear", "args": {"filter": {"subtype": ["blade"]}}},
                "levels": {"1": {"value": 2000, "stat": ["wits"]}, "2": {"value": 3000, "stat": ["wits"]}}},
    "dawdler": {"fn": "modify_duration", "scope": "Character", "levels": {"1": {"value": 900}}}})");
  SyncHeroes({R"("level": 2)"});
  SkillContainer& skills = hero().skills();
  std::string heard;
  auto added =
      skills.onSkillEffectAdded.Add([&](auto& effect) { heard += Format("+{0} ", effect->args.value); });
  auto removed =
      skills.onSkillEffectRemoved.Add([&](auto& effect) { heard += Format("-{0} ", effect->args.value); });
  const int32_t wits = hero().wits();

  // Without a blade duelist is held but has no effect yet, so `heard` begins with dawdler's
  // "+900". The unknown level 7 brings a complaint and no effect.
  skills.AddSkill("duelist", 1);
  skills.AddSkill("dawdler", 1);
  skills.AddSkill("dawdler", 7);
  CHECK(TakeComplaints().ends_with("dawdler has no level 7\n"));
  CHECK(hero().wits() == wits);
  hero().ReplaceItem(0, Stock("machete"));
  CHECK(hero().wits() == 2 * wits);
  // Level 2 takes the place of level 1, first "-2000", then "+3000". The factor of 3 reads as 200
  // percent on top.
  skills.AddSkill("duelist", 2);
  CHECK(hero().wits() == 3 * wits);
  CHECK(skills.skills().front().percentsValue() == 200);
  CHECK_FALSE(skills.skills().front().GetNextLevel());
  // Finds duelist's effect; dawdler has the scope Character and is left out.
  CHECK(skills.GrabEffectsForScope(SkillScope::Team | SkillScope::Run).size() == 1);
  CHECK(skills.HasNegativeFuncFor(SkillFunc::modify_duration));
  CHECK_FALSE(skills.HasNegativeFuncFor(SkillFunc::modify_stat));

  // Effects from outside aren't announced, so no 1500 turns up in `heard`.
  skills.AddEffect(TeamEffect(1500, {Stats::luck}));
  skills.ClearOuterEffects();
  // A frying pan is no blade, so the condition fails and duelist's effect ends.
  hero().ReplaceItem(0, Stock("frying_pan"));
  CHECK(hero().wits() == wits);
  CHECK(heard == "+900 +2000 -2000 +3000 -3000 ");
}

TEST_CASE_FIXTURE(HeroesGame, "a rest ends by itself, a run only by the server") {
  SyncHeroes({Resting(60), R"("level": 2, "perks": {"0": {"value": "lockpick"}})"});
  const HazardTemplate& door = *Get<IHazardLibrary>()["locked_door"];
  CHECK(roster().GetPossibleHeroCountToAffectHazard(door) == 1);
  const double now = Get<IServerTimeModel>().GetTime();
  // Sends hero 2 on run 7 until now + 50. The first update moves the end to now + 5; the second
  // names run 8 and must not touch this hero.
  dispatcher().DispatchCommand(CharacterRunStartedCommand{
      .characters = {{CharacterType::hero, 2}}, .runStartTime = now, .runEndAt = now + 50, .runId = 7});
  dispatcher().DispatchCommand(CharacterRunTimeUpdatedCommand{.runId = 7, .runEndTime = now + 5});
  dispatcher().DispatchCommand(CharacterRunTimeUpdatedCommand{.runId = 8, .runEndTime = now + 9});
  CHECK(hero(2).stateEndTime() == now + 5);
  CHECK(roster().GetPossibleHeroCountToAffectHazard(door) == 0);

  // 30 of the 60 seconds are already over, so hero 1 is still resting after 29 more and ready
  // after 31. Hero 2's end time passes after 5 seconds, yet the count stays at 0 and then 1,
  // because a run isn't ended by the clock.
  server->Say("xclient.heroes.skip_rest_time",
              Format(R"({{"character_id": 1, "rest_started_at": {0}, "rest_duration": 60}})", now - 30));
  int changes = 0;
  auto listening = hero().status().OnChangeStatus.Add([&] { ++changes; });
  Frame(29);
  CHECK(roster().CountCharactersReadyForDungeon() == 0);
  Frame(2);
  CHECK(roster().CountCharactersReadyForDungeon() == 1);
  CHECK(roster().GetAllRestingCharacters().empty());
  CHECK(changes == 1);

  // The hero is only marked as waiting and stays in the dungeon; the server's message then ends
  // both.
  roster().AwaitSync(2);
  CHECK(hero(2).status().state == CharacterState::InDungeon);
  CHECK(hero(2).status().awaitSync);
  server->Say(
      "xclient.sync.single_hero",
      R"({"data": {"uid": 2, "level": 3, "status": "available", "name": "Other", "appearance": ["female"],
                           "markers": {"injury": 1}}})");
  CHECK(hero(2).status().state == CharacterState::Ready);
  CHECK_FALSE(hero(2).status().awaitSync);
  CHECK(hero(2).markers().injured);
  CHECK(hero(2).level() == 3);
  // Level, status and markers are taken from the message, but the name of a hero already on the
  // roster isn't.
  CHECK(hero(2).name() == "Norman");
}
