/*
 * Plays whole town defence battles with small numbers, so that each result can be worked out by
 * hand. The fixture keeps the rules as JSON. A test changes them first, then Prepare() hands them
 * over as dictionaries and builds the game on a field of placed views. After that the test mans
 * towers and lets time pass with Run(). Results are read from the game's state, from the commands
 * to the server, and from the text in which the handlers note fallen and rested defenders.
 */
#include "game/towndefence/battle/TownDefenceGame.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/Templates.h"
#include "game/scene/characters/VertexAnimator.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceComponents.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/field/HordeCorpsesSystem.h"
#include "game/towndefence/field/HordeEntity.h"
#include "game/towndefence/field/SpawnView.h"
#include "game/towndefence/field/TowerView.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace towndefence;

namespace {

using Type = TownDefenderCharacterType;
using State = towndefence::GameState::State;

// Two towers with 100 hit points and no guns, 10 and 30 units from the hordes' gate. The third tower's
// building is locked. Only the second tower produces supplies. A horde walks 10 units a second, and deals 0.1
// damage a second for each of its hit points.
struct Battle : heroes::HeroesGame {
  // Prepare() writes these rules out once, so a later change to them has no effect on the battle.
  Json rules = Json::Parse(R"({
    "towers": [{"position": "near", "hp": 100, "max_supplies": 10.5, "hero_limit": 2},
               {"position": "far", "hp": 100, "max_supplies": 10, "hero_limit": 2, "production_speed": 1},
               {"position": "far", "building_name": "clan_house", "hp": 100}],
    "town_defenders": [{"ident": "player", "type": "player", "base_power": 100},
                       {"ident": "mayor", "type": "town_character", "base_power": 100, "ignore_building_state": 1},
                       {"ident": "clan_house", "type": "town_character", "base_power": 100},
                       {"ident": "smith", "type": "worker", "base_power": 1}],
    "enemies": {"dead": {"mesh": "shambler", "attack_speed": 1, "attack_damage_per_hp": 0.1, "attack_radius": 1,
                         "move_speed": 10, "view_scale": 1, "count": {"type": "per_hp", "value": 0.1},
                         "move_animation": "walk", "attack_animation": "attack"}},
    "defender_types": {"player": {"attack_radius": 5, "attack_speed": 1, "attack_damage_per_strength": 0.5},
                       "town_character": {"attack_radius": 5}, "worker": {}, "hero": {}},
    "difficulty_settings": {"horde_hp_coef": 1000, "tower_supply_limit_coef": 1000},
    "defence_time": 30, "hero_transfer_cooldown": 3, "strength_per_hero_power": 0.1})");
  std::shared_ptr<TownDefenceGame> game;
  Battlefield field;
  std::string told;

  void Give(const char* whom, const char* name, std::string_view ability) {
    rules.Member(whom).Member(name).Member("ability") = Json::Parse(ability);
  }

  // All views stand on one line, and z is the distance from the gate. The object is moved before
  // it gets its view, so the view finds itself in place from the start.
  template <class View>
  Ref<View> Place(const char* name, float z) {
    Ref<SceneObject> object = SceneObject::Create(name);
    object->transform().SetPosition({0, 0, z});
    return object->Add<View>();
  }

  // Prepares a battle with a single horde, which comes at once.
  void Prepare(int hp = 100, const char* spawn = "gate") {
    RegisterTownDefenceComponents(TheComponentList());
    TheComponentList().Add<scene::VertexAnimator>();
    SetDictionary("town_defence", rules.ToText());
    SetDictionary("town_defence_presets",
                  Format(R"({{"only": {{"data": {{"waves": [{{"type": "dead", "min_max_spawn_time": [0],
        "min_max_hp": [{0}], "possible_spawns": ["{1}"]}}]}}}}}})",
                         hp, spawn));
    AddDungeons();
    SyncHeroes({R"("level": 1)"});
    server->Say("xclient.sync.town_defence", Record());
    dispatcher().AddHandler(this, &Battle::OnKilled);
    dispatcher().AddHandler(this, &Battle::OnRested);
    // The objects' names are those that the rules and the preset use for towers and spawns. A wave
    // from any other name has no place to appear.
    field = {{Place<SpawnView>("gate", 0)},
             {Place<TowerView>("near", 10), Place<TowerView>("far", 30)},
             {},
             Place<HordeCorpsesSystem>("corpses", 0)};
    game = IoCUtility::InstantiateWithDependencies<TownDefenceGame>(ioc, field);
    game->Prepare();
    // Taking the complaints also clears them, so a test that looks at them later sees only what
    // came after the preparation.
    CHECK(TakeComplaints().find("Prepare defence started with preset: only") != std::string::npos);
  }
  std::string Record() {
    return Format(
        R"({{"instance": {{"uid": 5, "status": "battle", "started_at": {0}, "duration": 600, "supply": 20,
        "cap_supply": 50, "difficulty": {{"value": 1}}}}}})",
        Get<IServerTimeModel>().GetTime());
  }
  // Goes on from where the last call stopped, so Start() is called again in a battle that already
  // runs and must not restart it. Rounding keeps an inexact product from adding a frame: 0.7
  // seconds are 14 frames. The scene moves first in each frame, and the game then works with the
  // new positions.
  void Run(double seconds) {
    game->Start();
    for (int frame = 0; frame < std::lround(seconds * 20); ++frame) {
      TheFrameLoop().Step(0.05);
      game->UpdateGameLoop();
    }
  }

  const towndefence::GameState& state() { return game->state(); }
  TownDefenceTower& near() { return *state().towers.at(0); }
  TownDefenceTower& far() { return *state().towers.at(1); }
  TownDefenceHorde& horde() { return *state().hordes.at(0); }
  // Takes the first waiting defender of the type, so there must be one in the list. The game may
  // still refuse him, and then he stays in the list.
  void Man(TownDefenceTower& tower, Type type) {
    game->AddHero(*std::ranges::find(state().heroes, type, &TowerHero::characterType), tower);
  }
  // Supplies are defenders of a tower as well, so the search goes by source and passes over them.
  void Recall(TownDefenceTower& tower) {
    DefenderPtr first =
        *std::ranges::find(tower.defenders(), TowerDefender::SourceType::Hero, &TowerDefender::source);
    game->ExtractHero(first->id, first->characterType, tower, true);
  }
  // The strengths stand in the order of the tower's defenders: supplies if there are any, then
  // characters, then the walls.
  std::string Garrison() {
    std::string strengths;
    for (const DefenderPtr& defender : near().defenders()) strengths += Format("{0} ", defender->strength);
    return strengths;
  }
  // Reading the sent commands clears them, so a second call gives "none" unless the battle was
  // reported again.
  std::string Outcome() {
    return Sent().find("finish_town_battle") != std::string::npos
               ? ArgsOf("finish_town_battle")["result"].ToText()
               : "none";
  }

  void OnKilled(const RKDefenderKilledCommand& command) { told += command.defender->ident + " fell "; }
  void OnRested(const RKDefenderCooldownFinishedCommand& command) {
    told += Format("{0} rested ", command.type);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Battle, "damage to a tower hits its supplies first, then its characters, then its walls") {
  struct Case {
    int supplies;
    Type second;
    float damage;
    std::string left, told;
  };
  // Characters share what the supplies don't absorb: 30 - 10 leaves 10 for each of two. What a
  // character can't take goes to the walls, not to his neighbour: of 50, the smith's half is 25,
  // he has strength 1, and the other 24 leave the walls 76. Strengths of 100 and 1 and walls of
  // 100 make 201, so 202 destroys everything.
  for (const Case& it : {Case{10, Type::town_character, 4, "6 100 100 100 "},
                         {10, Type::town_character, 30, "90 90 100 "},
                         {0, Type::worker, 50, "75 76 ", "smith fell "},
                         {0, Type::worker, 202, "", "player fell smith fell "}}) {
    // The name tells doctest the rows apart, as they share one line. Each row therefore needs a
    // damage of its own.
    SUBCASE(Format("{0} damage", it.damage).c_str()) {
      Prepare();
      game->AddTowerSupplies(near(), it.supplies);
      Man(near(), Type::player);
      Man(near(), it.second);
      near().TakeDamage(it.damage, state());
      CHECK(Garrison() == it.left);
      CHECK(told == it.told);
    }
  }
}

TEST_CASE_FIXTURE(
    Battle, "towers take only as many defenders as have room, and a defender who leaves in battle rests") {
  Prepare(1);
  REQUIRE(state().towers.size() == 2);  // the locked clan house has no tower, and sends no defender
  // The player, the mayor, the smith, and the hero from SyncHeroes(). The mayor comes without a
  // building, because his rule ignores its state.
  REQUIRE(state().heroes.size() == 4);
  game->AddTowerSupplies(near(), 100);
  // The room of 10.5 takes 11 of the 20 supplies. The far tower has room for 10 but gets only the
  // 9 that are left.
  CHECK(state().supplies == 9);
  game->AddTowerSupplies(far(), 100);
  CHECK(far().strength() == 9);

  // The limit is two, so the player, who comes last, is turned away and stays in the list with the
  // hero.
  for (Type type : {Type::worker, Type::town_character, Type::player}) Man(near(), type);
  CHECK(state().heroes.size() == 2);
  Recall(near());
  // Before the battle starts, a recalled defender needs no rest and can go back at once.
  Man(near(), Type::worker);
  REQUIRE(near().heroCount() == 2);

  Run(0.1);
  Recall(near());
  Recall(near());
  Run(2.9);
  // The rest takes 3 seconds and only 2.9 have passed, so the smith is refused.
  Man(far(), Type::worker);
  CHECK(far().heroCount() == 0);
  Run(0.2);
  CHECK(told == "town_character rested worker rested ");
  // The far tower has produced one supply a second for the whole 0.1 + 2.9 + 0.2 seconds, starting
  // from none.
  CHECK(state().supplies == doctest::Approx(3.2));
}

TEST_CASE_FIXTURE(Battle, "a battle ends in one of three ways, and is reported once") {
  SUBCASE("the last horde falls") {
    Prepare(140);
    Man(near(), Type::player);
    Run(0.7);
    // The player hits for 100 * 0.5 = 50 a second once the horde is within 5 units, which takes it
    // half a second. One hit has landed.
    CHECK(horde().hp == 90);
    Run(5);
    CHECK(state().playerWin);
    // Only the hero counts as alive here, though the player, the mayor and the smith are unharmed
    // too.
    CHECK(Outcome() == R"({"buildings":{"near":1,"far":1},"alive_heroes":1,"alive_champions":0})");
  }
  SUBCASE("the last tower falls") {
    Prepare(600);
    Man(far(), Type::hero);
    Run(15);
    CHECK_FALSE(state().playerWin);
    CHECK(Outcome() == R"({"buildings":{"near":0,"far":0},"alive_heroes":0,"alive_champions":0})");
  }
  SUBCASE("the time runs out") {
    rules.Member("defence_time") = 21;
    // 50 hit points deal 5 damage a second, so the near tower lasts about 20 seconds. The time
    // then runs out while the horde is between the towers, and the player wins with one tower
    // lost.
    Prepare(50);
    Run(20.9);
    CHECK(state().state == State::InProgress);
    Run(0.2);
    CHECK(state().playerWin);
    CHECK(Outcome() == R"({"buildings":{"near":0,"far":1},"alive_heroes":1,"alive_champions":0})");
    const Vector3 onItsWay = horde().view->transform().position();
    Run(0.5);
    // Once the battle is over, the horde has to stand still.
    CHECK(horde().view->transform().position() == onItsWay);
  }
  SUBCASE("a wave from an unknown place is skipped") {
    Prepare(50, "moon");
    Run(0.05);
    // Without its only wave the battle has no horde left to wait for, so it ends at once.
    CHECK(Outcome() != "none");
  }
  // Longer than the defence time of 30 seconds, so that running out of time would show up as a
  // second report.
  Run(31);
  CHECK(Outcome() == "none");
}

TEST_CASE_FIXTURE(Battle, "a defender's ability works while he is in his tower") {
  auto give = [&](std::string_view ability) { Give("defender_types", "town_character", ability); };
  SUBCASE("production") {
    give(R"({"type": "production_bonus", "args": {"production": 0.02}})");
    Prepare();
    Man(near(), Type::town_character);
    // The near tower produces nothing, so there is nothing to raise. In the far tower the bonus is
    // 0.02 * 100 = 2 on top of 1.
    CHECK(state().productionSpeed == 1);
    Recall(near());
    Man(far(), Type::town_character);
    CHECK(state().productionSpeed == 3);
    Recall(far());
    CHECK(state().productionSpeed == 1);
  }
  SUBCASE("mines") {
    give(
        R"({"type": "spike_field", "args": {"damage": 0.1, "speed_mul": 0.1, "cooldown": 0.98}, "sounds": {"activate": ""}})");
    Prepare();
    Man(near(), Type::town_character);
    Run(2.5);
    // Each burst deals 0.1 * 100 = 10, so two have gone off. The field also slows the horde to a
    // tenth, until the mayor leaves.
    CHECK(horde().hp == 80);
    CHECK(horde().view->object().Get<NavigationAgent>()->speed == 1);
    Recall(near());
    CHECK(horde().view->object().Get<NavigationAgent>()->speed == 10);
  }
  SUBCASE("a mark") {
    give(
        R"({"type": "damage_to_target", "args": {"income_damage_mul": 0.01}, "sounds": {"target_changed": ""}})");
    Prepare();
    Man(near(), Type::town_character);
    Run(2);
    horde().TakeDamage(10);
    Recall(near());
    horde().TakeDamage(10);
    // The mark adds 0.01 * 100, which doubles the damage: the first 10 count as 20. It ends with
    // the recall, so the second 10 count once.
    CHECK(horde().hp == 70);
  }
  SUBCASE("no ability, if its data lacks a value") {
    give(R"({"type": "production_bonus"})");
    Prepare();
    Man(far(), Type::town_character);
    CHECK(state().productionSpeed == 1);
    CHECK(TakeComplaints().find("lacks a value") != std::string::npos);
  }
}

TEST_CASE_FIXTURE(Battle, "hordes shoot, explode, jump, and throw defenders out") {
  auto give = [&](std::string_view ability) { Give("enemies", "dead", ability); };
  SUBCASE("two shots, and more later") {
    give(
        R"({"type": "shooter", "args": {"range": 20, "damage_per_hp": 0.2, "cooldown": 1, "reload": 5, "ammo": 2},
             "animations": {"shot": "throw"}, "sounds": {"shoot": ""}})");
    // Without this, blows at the walls would mix with the shots.
    rules.Member("enemies").Member("dead").Member("attack_damage_per_hp") = 0;
    Prepare();
    Run(5.5);
    // Each shot deals 0.2 * 100 = 20. Two are fired early, and then the horde reloads for 5
    // seconds, so the third comes only in the last second of the test.
    CHECK(near().hp() == 60);
    Run(1);
    CHECK(near().hp() == 40);
  }
  SUBCASE("one explosion") {
    give(R"({"type": "kamikaze", "args": {"range": 3, "damage_per_hp": 0.7}, "sounds": {"explode": ""}})");
    Prepare();
    Run(2);
    CHECK(near().hp() == 30);
    // The explosion, 0.7 * 100 = 70, also uses up the horde. It was the last one, so the player
    // wins.
    CHECK(state().playerWin);
  }
  SUBCASE("a jump over the nearest tower to one that produces, also without time to prepare") {
    give(R"({"type": "jumper", "args": {"range": 40, "hold_time": 0, "prepare_time": 0},
             "animations": {"prepare": "crouch", "jump": "leap"}, "sounds": {"landing_sound": ""}})");
    Prepare();
    Run(1);
    CHECK(horde().positionCached.y > 1);
    Run(3);
    // The near tower is closer but produces nothing, so the horde flies past it.
    CHECK(near().hp() == 100);
    CHECK(far().hp() < 100);
  }
  SUBCASE("one defender is thrown out for each hit") {
    give(R"({"type": "eject_hero"})");
    Prepare(10);
    Man(near(), Type::town_character);
    Man(near(), Type::worker);
    Run(1.5);
    // Ten hit points deal 1 damage, and the two defenders share it. The mayor leaves with 99.5 and
    // must rest, while the smith stays with 0.5, next to untouched walls.
    CHECK(Garrison() == "0.5 100 ");
    CHECK(state().heroes.back()->strength == 99.5f);
    CHECK(state().heroes.back()->IsCoolingDown(state().currentTime));
  }
}

TEST_CASE_FIXTURE(Battle, "a visible crowd approaches before it strikes, and leaves corpses that disappear") {
  Prepare();
  Run(0.05);
  HordeEntity& crowd = *horde().view;
  // Every point higher than -100 is on the visible side of this one plane.
  const Plane seesAll[] = {{Vector3::Up(), 100}};
  REQUIRE(crowd.IsVisible(seesAll));
  crowd.SetAttackMode({0, 0, 10});
  crowd.Draw(0.2f);
  CHECK_FALSE(crowd.isReadyForAttackingInMelee());
  crowd.Draw(0.3f);
  CHECK(crowd.isReadyForAttackingInMelee());

  horde().TakeDamage(55);
  crowd.AddPendingCorpses(*field.corpses);
  // The 45 hit points left make 4.5 bodies, drawn as 5. The other 5 of the first 10 become
  // corpses.
  CHECK(crowd.drawCount() == 5);
  CHECK(field.corpses->count() == 5);
  for (int second = 0; second < 5; ++second) field.corpses->Draw(1);
  CHECK(field.corpses->count() == 0);

  // As floats, hp * (3 / hp) can come out slightly above or below 3. The crowd must still have 3
  // bodies, not 2 or 4.
  for (float hp = 1; hp < 300; ++hp) {
    crowd.Init({.hp = hp, .tavrekPerHp = 3 / hp});
    REQUIRE(crowd.drawCount() == 3);
  }
}
