/*
 * Checks the numbers and the timing of battles by building a battle state by hand and stepping the
 * battle system over it. The first test compares the formulas for stats and power with fixed
 * tables. The others place units on a line, let time pass in small equal steps, and look at hit
 * points, targets and effects just before and just after the moment when something should happen.
 * Tests with several rounds make a new state for each, but the shared `stats` carry over from one
 * round to the next.
 */
#include "game/data/games/IRunGameSettingsLibrary.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/simulation/RunGameBattleSystem.h"
#include "game/rungame/units/AbilityActivation.h"
#include "game/rungame/units/RunGameUnitStateMachine.h"
#include "tests/play/rungame/Running.h"

using namespace rungame;

namespace {

// A battle that the test sets up, and runs step by step. Units have 100 hit points. Once the test shortens
// `firstAttackCooldown`, they attack every second, with a damage of 10.
struct Field : demo::PlayedGame {
  Field() { Reset(); }
  // The units belong to the state, so references returned by `Enemy` and `Hero` are invalid after
  // this. `stats` isn't restored.
  void Reset() {
    state = std::make_unique<RunGameState>();
    state->encounter =
        std::make_shared<RunGameEncounterEntity>(RunGameEncounterEntity{.state = EncounterState::Battle});
    // A power of two is exact in floating point, so steps add up without rounding errors: 0.25
    // seconds are exactly 16 steps.
    state->deltaTime = 1.0f / 64;
  }

  // Used for each unit at the moment it is placed, so a test changes it before placing the unit it
  // is meant for. The long first cooldown keeps units from attacking during a test that lasts a
  // few seconds.
  RunGameUnitStats stats{.speed = 1,
                         .attackDamage = 10,
                         .hp = 100,
                         .attackTime = 1,
                         .firstAttackCooldown = 99,
                         .attackRange = 9};
  RunGameUnitEntity& Enemy(float z) {
    // The list holds pointers, so the returned reference stays valid when more units are added.
    return Place(
        *state->enemies.emplace_back(std::make_shared<RunGameUnitEntity>(0, "", false, stats, *state, "")),
        z);
  }
  HeroRunGameUnitEntity& Hero(float z, const AbilityTemplate& ability) {
    return Place(
        *state->heroes.emplace_back(std::make_shared<HeroRunGameUnitEntity>(0, stats, ability, *state, "")),
        z);
  }
  // Units differ only in z, so the distance between two of them is the difference of their z.
  template <class Unit>
  Unit& Place(Unit& unit, float z) {
    unit.SetBattlePosition({0, 0, z});
    unit.stateMachine().StandReady();
    return unit;
  }
  void Pass(float seconds) {
    // Runs whole steps and rounds up: 0.1 seconds are 6.4 steps, so 7 are made. The tests leave
    // margins wider than a step around each event.
    for (; seconds > 0; seconds -= state->deltaTime) battle.Update(*state);
  }

  const AbilityTemplate unused;
  std::unique_ptr<RunGameState> state;
  RunGameBattleSystem battle;
};

TEST_CASE_FIXTURE(Field,
                  "a hero's attack and hit points follow from his stats, an enemy's from his difficulty") {
  struct Worth {
    float stat, attack, hp, crit, power;
  };
  // Attack is 4 plus the stat, and hit points are 40 plus six times the stat: 0.5 gives 4.5, which
  // becomes 5, and 43. Power is attack divided by attack time, times hit points, times one plus
  // the critical chance: 54 / 2 * 340 * 1.3 = 11934.
  for (const Worth& w :
       {Worth{0, 4, 40, 0.05f, 84}, {0.5f, 5, 43, 0.05495f, 113}, {50, 54, 340, 0.3f, 11934}}) {
    CAPTURE(w.stat);
    CHECK(RunGameHelpers::GetCharacterAttackPower(w.stat) == w.attack);
    CHECK(RunGameHelpers::GetCharacterHp(w.stat) == w.hp);
    CHECK(RunGameHelpers::GetCharacterCritChance(w.stat) == doctest::Approx(w.crit));
    CHECK(RunGameHelpers::GetEntityPower(w.attack, 2, w.hp, w.crit) == w.power);
  }
  // 5 / 2 * 1 is 2.5, and the half is dropped.
  CHECK(RunGameHelpers::GetEntityPower(5, 2, 1, 0) == 2);

  struct Case {
    float time, crit;
    int32_t coefficient;
    float difficulty, damage, hp;
  };
  // The same power formula is solved backwards here. The coefficients set the ratio of damage to
  // hit points: 25 to 100 gives 10 and 40, whose product is 400. In the third case 32 / 4 * 40 *
  // 1.25 is 400 again. In the last, 2.5 and 2.5 are rounded up to 3 and 3.
  for (const Case& c : {Case{1, 0, 100, 400, 20, 20},
                        {1, 0, 25, 400, 10, 40},
                        {4, 0.25f, 100, 400, 32, 40},
                        {1, 0, 100, 6.25f, 3, 3}}) {
    CAPTURE(c.damage);
    RunGameEnemyTemplate enemy{{.attack_time = c.time}, "", {c.coefficient, 100}, c.crit};
    const RunGameUnitStats made =
        RunGameBattleSystem::CovertToStats(Get<IRunGameSettingsLibrary>().template_(), enemy, c.difficulty);
    CHECK(made.attackDamage == c.damage);
    CHECK(made.hp == c.hp);
    // The power stays the requested difficulty and isn't computed again from the rounded values:
    // 6.25, not 9.
    CHECK(made.power == c.difficulty);
  }
}

TEST_CASE_FIXTURE(
    Field, "units attack equally often in visible and in hidden battles, and critical hits count double") {
  for (GameVisualMode mode : {GameVisualMode::LogicOnly, GameVisualMode::Visible}) {
    Reset();
    state->visualMode = mode;
    // The previous round has cleared this value, so it is set again to keep the enemy from
    // attacking.
    stats.firstAttackCooldown = 99;
    RunGameUnitEntity& enemy = Enemy(1);
    // Without a first cooldown the hero waits for a full attack time. His hits are then due after
    // about 1 and 2 seconds, and the checks stand at 0.95, 1.15, 1.95 and 2.2.
    stats.firstAttackCooldown.reset();
    stats.attackExecuteTime = 0.3f;
    RunGameUnitEntity& hero = Hero(0, unused);
    Pass(0.95f);
    CHECK(enemy.hp == 100);
    Pass(0.2f);
    CHECK(enemy.hp == 90);
    // Set between the two hits, so the first costs 10 and the second 20, which leaves 70.
    hero.critChance = 1;
    Pass(0.8f);
    CHECK(enemy.hp == 90);
    Pass(0.25f);
    CHECK(enemy.hp == 70);
  }
}

TEST_CASE_FIXTURE(Field, "a unit keeps its target as long as it is near, and then takes the nearest one") {
  RunGameUnitEntity &hero = Hero(0, unused), &first = Enemy(2), &second = Enemy(-2);
  // The comma runs the update first and then returns the target it has chosen.
  auto target = [&] { return hero.TryUpdateTargets(*state, true), hero.target.get(); };
  // Both enemies are 2 away, and the one placed first wins the tie. It is kept at 2.9 although the
  // other is nearer, and given up at 3.
  CHECK(target() == &first);
  first.battlePosition.z = 2.9f;
  CHECK(target() == &first);
  first.battlePosition.z = 3;
  CHECK(target() == &second);
  // A forced target is taken even at the distance where it was just given up, but not once it is
  // dead.
  hero.SetForcedTarget(first);
  CHECK(target() == &first);
  first.hp = 0;
  CHECK(target() == &second);
}

TEST_CASE_FIXTURE(Field, "each ability has its own effect, and temporary effects are undone at their end") {
  using enum AbilityType;
  // The ability, then the hit points and effects of the caster, his wounded friend, the near and far enemy.
  const std::pair<AbilityType, std::string> cases[] = {{increase_self_damage, "100 attack 5|40|100|100|"},
                                                       {taunt, "100 resists 0.5|40|100|100 taunted|"},
                                                       {massive_attack, "100|40|95|95|"},
                                                       {stun, "100|40|100 stunned|100|"},
                                                       {heal, "100|45|100|100|"},
                                                       {buff_crit_chancne, "100 crits|40 crits|100|100|"},
                                                       {debuff_target_resist, "100|40|100 resists -0.5|100|"},
                                                       {onetime_super_attack, "100|40|95|100|"},
                                                       {stun_all, "100|40|100 stunned|100 stunned|"}};
  for (const auto& [type, expected] : cases) {
    CAPTURE(NameOf(type));
    Reset();
    // The power of 50 works as one half: with an attack of 10, it heals or deals 5, and it changes
    // resistance by 0.5.
    const AbilityTemplate ability{.type = type, .execute_time = 0.5f, .data = {{.duration = 2, .power = 50}}};
    HeroRunGameUnitEntity& caster = Hero(0, ability);
    // The order is that of the sections in the expected text. The pointers are valid until the
    // next `Reset`.
    const std::vector<RunGameUnitEntity*> units{&caster, &Hero(5, unused), &Enemy(1), &Enemy(6)};
    units[1]->hp = 40;
    auto effects = [&](bool withHp) {
      std::string all;
      for (const RunGameUnitEntity* unit : units) {
        if (withHp) all += Format("{0}", unit->hp);
        if (unit->attackDamage != 10) all += Format(" attack {0}", unit->attackDamage);
        if (unit->resistance != 0) all += Format(" resists {0}", unit->resistance);
        if (unit->critChance != 0) all += " crits";
        if (unit->stunned) all += " stunned";
        // Only the far enemy tells whether the taunt works, because the near one has the caster as
        // its nearest target anyway.
        if (unit == units[3] && unit->target == &caster) all += " taunted";
        all += "|";
      }
      return all;
    };
    int uses = 0;
    Pass(0.1f);
    // Requested at about 0.1 seconds, the ability takes effect at 0.6 and ends at 2.6. The checks
    // at 0.5, 2 and 3.5 see it before, during and after.
    caster.RequestUseAbility([&] { ++uses; });
    Pass(0.4f);
    CHECK(effects(true) == "100|40|100|100|");
    Pass(1.5f);
    CHECK(effects(true) == expected);
    Pass(1.5f);
    // Hit points are left out here, since damage and healing remain when the effect ends.
    CHECK(effects(false) == "||||");
    CHECK(uses == 1);
    CHECK(state->activatedAbilities.empty());
  }
}

TEST_CASE_FIXTURE(Field, "stuns don't add up: the longer one counts, and a stunned unit doesn't attack") {
  const AbilityTemplate brief{.type = AbilityType::stun, .data = {{.duration = 1}}},
      lasting{.type = AbilityType::stun_all, .data = {{.duration = 4}}};
  HeroRunGameUnitEntity &first = Hero(0, brief), &second = Hero(-1, lasting);
  // Set after the heroes are placed, so that only the enemy attacks early. It stands nearest to
  // `first`, whose hit points are therefore the ones to watch.
  stats.firstAttackCooldown = 0.5f;
  Enemy(1);
  for (HeroRunGameUnitEntity* hero : {&first, &second, &first}) {
    hero->RequestUseAbility({});
    Pass(0.25f);
  }
  // The stuns begin at about 0, 0.25 and 0.5 seconds, and the long one ends at 4.25. If the last
  // one replaced it, the enemy would hit well before 4 seconds. If they added up to 6, there would
  // be no hit at 4.5.
  Pass(3.25f);
  CHECK(first.hp == 100);
  Pass(0.5f);
  CHECK(first.hp == 90);
}

}  // namespace
