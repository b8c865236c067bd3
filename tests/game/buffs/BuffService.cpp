/*
 * Checks how buffs change prices, durations, stats and other values, and when they stop doing so.
 * A test puts buff definitions into the dictionary, adds them under the name of a source, and
 * reads the affected value from the game's own services before and after. Most definitions come
 * from Entry() and add 100%, so the number of active buffs can be read from the result: two of
 * them triple a value.
 */
#include "game/buffs/IActionService.h"
#include "game/buffs/IBuffService.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/dungeons/DropModifier.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/shop/items/IMapItemManager.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace buffs;
using heroes::HeroesGame;

namespace {

// Writes the JSON of a buff. Its second value is in thousandths, so 1000 adds 100% and doubles
// what the buff applies to. Further filters are appended after the target, with the comma they
// need. Doubled braces come out of Format() as single ones.
std::string Entry(std::string_view function, std::string_view target, std::string_view filters = "",
                  int duration = 0) {
  return Format(
      R"({{"func_name": "{0}", "value": [0, 1000], "duration": {3}, "filters": {{"target": ["{1}"]{2}}}}})",
      function, target, filters.empty() ? "" : ", " + std::string(filters), duration);
}

// A shop with a machete, whose price without buffs is 170.
struct Prices : HeroesGame {
  Prices() {
    // Without a duration, "lasting" stays until it is removed. "brief" ends after 60 seconds.
    SetDictionary("buffs", R"({"lasting": )" + Entry("buff_item_soft_price", "inv_item") + R"(, "brief": )" +
                               Entry("buff_item_soft_price", "inv_item", "", 60) + "}");
    Sync({{"xclient.sync.buffs", "{}"}});
    machete = Stock("machete");
  }
  IBuffService& buffs() { return Get<IBuffService>(); }
  // Lets the time pass in frames of one second, not in a single long one.
  void Wait(int seconds) {
    for (int i = 0; i < seconds; ++i) Frame(1);
  }
  heroes::ItemPtr machete;
};

}  // namespace

TEST_CASE_FIXTURE(
    Prices, "buffs add flat values and percentages, multiply compound ones, and count each source once") {
  // The three values are a flat amount, a percentage and a compound factor, all in thousandths.
  // Flat amounts come first, then the summed percentages, then the factors: (170 + 30) * 1.5 * 0.5
  // = 150. Two percentages of 250 give 170 * 1.5 = 255, but factors of 1.5 and 0.5 give 127.5,
  // which is cut to 127.
  const struct {
    std::vector<int32_t> first, second;
    int32_t price;
  } rows[] = {{{10000}, {20000}, 200},
              {{0, 250}, {0, 250}, 255},
              {{0, 0, 500}, {0, 0, -500}, 127},
              {{30000, 500}, {0, 0, -500}, 150},
              {{}, {}, 170}};
  for (const auto& row : rows) {
    // Adding the same buff from the same source replaces its values, so no row is affected by the
    // one before. An empty list means no change, unlike a call without values, which uses those of
    // the dictionary.
    buffs().AddBuff("one", "lasting", row.first);
    buffs().AddBuff("other", "lasting", row.second);
    CHECK(machete->softPrice() == row.price);
  }
  buffs().AddBuff("one", "lasting");
  buffs().AddBuff("one", "brief");
  buffs().AddBuff("other", "lasting");
  // Three buffs of 100% are added up, not compounded, which makes 1 + 3 = 4 times the price.
  CHECK(machete->softPrice() == 4 * 170);
  buffs().ClearBuffsForSource("one");
  CHECK(machete->softPrice() == 2 * 170);
  buffs().RemoveBuff("other", "lasting");
  CHECK(machete->softPrice() == 170);
  CHECK(buffs().GetBuffs().empty());
}

TEST_CASE_FIXTURE(Prices, "buffs of different sources end independently") {
  buffs().AddBuff("one", "brief");
  Wait(20);
  buffs().AddBuff("other", "brief");
  // This buff started so long ago that its 60 seconds are over, so it doesn't count below.
  server->Say("xclient.sync.buffs",
              R"({"data": {"brief": {"source": "long", "parent": "ago", "start_time": 1}}})");
  Wait(2);
  CHECK(machete->softPrice() == 3 * 170);
  // 62 seconds after the start, the first buff has ended, but the second, added at 20, would last
  // until 80.
  Wait(40);
  CHECK(machete->softPrice() == 2 * 170);
  // Adding it again at 62 restarts its time, so it now ends at 122. It still counts at 120 and is
  // gone at 124.
  buffs().AddBuff("other", "brief");
  Wait(58);
  CHECK(machete->softPrice() == 2 * 170);
  Wait(4);
  CHECK(machete->softPrice() == 170);

  buffs().AddBuff("one", "lasting");
  // A sync without buffs also removes those that have no duration.
  Sync({{"xclient.sync.buffs", "{}"}});
  CHECK(Stock("machete")->softPrice() == 170);
}

TEST_CASE_FIXTURE(HeroesGame, "a buff changes the values that its filters name, and no others") {
  auto blueprint = [&] {
    return double(Get<craft::IBlueprintManager>().GetUnlockedBlueprint("sandwich")->duration().value());
  };
  // Only the part of the combat value that comes from the worn machete, since the buff is on the
  // item and not on the hero.
  auto worn = [&] { return double(hero().combat() - hero().GetRawStat(Stats::combat, 1)); };
  auto wits = [&] { return double(hero().wits()); };
  auto learning = [&] { return hero().expBonus(); };
  auto shelf = [&] {
    return Get<shop::IMapItemManager>().GetMapItem("table_1")->wrapper->upgradeDurations->value();
  };
  auto factory = [&] { return Get<player::IIndustriesService>().GetFactory("weavery")->ProductionTime(); };
  auto worker = [&] { return Get<player::IWorkerService>().GetWorker("smith")->expBonus().value(); };
  auto cap = [&] { return double(Get<player::IPlayerManager>().GetPlayer().GetMaxCharacterLevel()); };
  auto drop = [] { return dungeons::DropModifier("mall", "duct_tape", 1.5).ModifyDrop(2); };
  // `fitting` holds filters that must let the buff through, `other` those that must not. Two of
  // the latter match in one filter and fail in the second, as in food of tier 2, so all filters
  // have to match. A worker's buff without a filter must have no effect. A null `other` means that
  // the entry gets a different target instead.
  const struct {
    const char *function, *target, *fitting, *other;
    std::function<double()> value;
  } rows[] = {
      {"buff_blueprint_duration", "blueprint", R"("subtype": ["food"])",
       R"("subtype": ["food"], "tier": ["2"])", blueprint},
      {"buff_item_main_stat", "inv_item", R"("ident": ["machete"])", R"("min_rarity": ["rare"])", worn},
      {"buff_class_stat_wits", "hero", R"("archtype": ["assault"])", R"("class": ["scout_class_1"])", wits},
      {"buff_class_exp_gain", "character_exp", "", R"("archtype": ["scout"])", learning},
      {"buff_upgrade_duration", "map_item", R"("ident": ["table"])", R"("type": ["counter"])", shelf},
      {"buff_factory_productivity", "factory", R"("ident": ["weavery"])",
       R"("ident": ["weavery"], "type": ["metal"])", factory},
      {"buff_exp_gain", "worker", R"("ident": ["smith"])", "", worker},
      {"buff_player_heroes_max_level", "player", "", nullptr, cap},
      {"buff_dungeon_reagent_modifier", "reagent_modifier", R"("dungeon": ["mall"])",
       R"("dungeon": ["mall"], "ident": ["batteries"])", drop}};
  std::string dictionary;
  for (const auto& row : rows)
    dictionary +=
        Format(R"("{0}": {1}, "not_{0}": {2},)", row.target, Entry(row.function, row.target, row.fitting),
               row.other ? Entry(row.function, row.target, row.other) : Entry(row.function, "champion"));
  // JSON allows no comma after the last entry.
  dictionary.pop_back();
  SetDictionary("buffs", "{" + dictionary + "}");
  // The common machete gives the hero a combat bonus to double, and is below the "rare" that the
  // other filter demands.
  SyncHeroes({R"("level": 1, "gear": {"0": {"ident": "machete", "rarity": "common"}})"},
             {{"xclient.sync.buffs", "{}"}});

  for (const auto& row : rows) {
    CAPTURE(std::string(row.target));
    const double plain = row.value();
    // Zero doubled is still zero, so the check below would prove nothing.
    REQUIRE(plain > 0);
    // The buff that doesn't fit is added first and never removed. If it had an effect, the value
    // would be more than doubled here, or not return to plain below.
    Get<IBuffService>().AddBuff("test", Format("not_{0}", row.target));
    Get<IBuffService>().AddBuff("test", row.target);
    CHECK(row.value() == 2 * plain);
    Get<IBuffService>().RemoveBuff("test", row.target);
    CHECK(row.value() == plain);
  }
}

TEST_CASE_FIXTURE(
    HeroesGame,
    "a talent's buff takes effect at once, and an action with wrong data doesn't stop the others") {
  Sync();
  auto sandwich = Get<craft::IBlueprintManager>().GetUnlockedBlueprint("sandwich");
  const double plain = sandwich->duration().value();
  Get<craft::ISkillTreeManager>().GetTree("food");
  for (int level = 1; level <= 2; ++level)
    Get<craft::ISkillTreeManager>().UpgradeNode("food", "speed", DealType::deal_hard);
  // The blueprint was fetched before the upgrades, so its duration must follow the talent without
  // being fetched again. Both levels together take off 10%.
  CHECK(sandwich->duration().value() == doctest::Approx(0.9 * plain));

  // Drops earlier complaints, so that only those of the actions are counted.
  TakeComplaints();
  Get<IActionService>().HandleActions("test", FromJson<Actions>(R"({"remove_marker": [], "add_marker": [{}],
                                    "spawn_buff": [7, {"ident": "nothing"}, {"ident": "siege_won", "value": [5000]}]})"));
  CHECK(std::ranges::count(TakeComplaints(), '\n') == 3);
  // The last entry comes after the faulty ones and still takes effect: 170 + 5000 / 1000 = 175.
  CHECK(Stock("machete")->softPrice() == 175);
}
