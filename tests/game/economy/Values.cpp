/*
 * Checks the arithmetic of the economy: how buffs change a number, when derived values are
 * recalculated, how weighted draws behave and how experience turns into levels. The first three
 * tests work on plain values; the last two drive a level strategy with a Thing, whose stored level
 * and experience show the outcome. The strategy takes the goals from the Thing's level list and
 * hands a level's actions to the IActionService, which Deeds replaces with a recorder. The test
 * registers that recorder before it fetches the service, since it casts the result to Deeds.
 */
#include <doctest/doctest.h>

#include "game/buffs/IActionService.h"
#include "game/economy/levels/EntityLevelProgressStrategy.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/economy/values/ModValue.h"
#include "game/economy/values/WeightedRandomizer.h"
#include "tests/game/player/ShoplessPlayer.h"

using namespace economy;

namespace {

TEST_CASE_FIXTURE(player::ShoplessPlayer,
                  "buffs add flat values and percentages, and multiply compound ones") {
  using Parts = std::vector<int32_t>;
  // Parts are thousandths, in the order flat, percentage, compound. The flat parts add up to 500
  // (0.5) and the percentages to 250 (25%), so 10 becomes (10 + 0.5) * 1.25 * 1.1 = 14.4375. The
  // second entry has no compound part and leaves that factor alone. An int stays an int: -9.5 *
  // 1.25 * 1.1 = -13.0625 ends as -13.
  buffs::BuffDataSum sum;
  sum.Add(buffs::BuffData(Parts{200, 100, 100})).Add(buffs::BuffData(Parts{300, 150}));
  CHECK(LogicCalculator::CalculateValue(10.0, sum) == doctest::Approx(14.4375));
  CHECK(LogicCalculator::CalculateValue(-10, sum) == -13);
  CHECK(LogicCalculator::CalculateBuffPercent(Parts{0, -250}) == 25);
}

TEST_CASE("a ModValue is calculated at once, a LazyModValue when it is read, and only changes are reported") {
  std::string story;
  // The lambda names `eager` inside its own initializer. This works because the constructor
  // doesn't call it: the story below has no extra "e" at its start.
  ModValue<int> eager([&] { story += "e", eager.SetValue(eager.sourceValue() * 2); }, 1);
  LazyModValue<int> lazy([&] { story += "l", lazy.SetValue(lazy.sourceValue()); }, &eager, 5);
  Subscription listening = eager.onChanged.Add([&](int value) { story += Format("={0} ", value); });

  eager.SetSourceValue(3);
  eager.SetDirty();
  lazy.SetSourceValue(7);
  // SetSourceValue(3) recalculates and reports 6. SetDirty recalculates too, but 6 is no change,
  // so no second "=6" follows.
  CHECK(std::exchange(story, "") == "e=6 e");
  // The first read of `lazy` calculates 7 and the second reuses it: 7 + 7 + 6 = 20. `lazy` was
  // given `eager`, so its change makes `eager` report its own 6 without being recalculated.
  CHECK(lazy.value() + lazy.value() + eager.value() == 20);
  CHECK(story == "l=6 ");
}

TEST_CASE("keys are chosen at random by their weights") {
  OrderedMap<char, int32_t> weights{{'a', 1}, {'n', 0}, {'b', 3}}, nothing{{'a', 0}, {'b', 0}};
  std::map<char, int> drawn;
  for (int i = 0; i < 4000; ++i) ++drawn[WeightedRandomizer(weights).TakeOne()];
  CHECK(drawn['n'] == 0);
  // Weights 1 and 3 give 'b' three draws in four. The tolerance of about 180 is more than six
  // standard deviations (about 27 each), so chance hardly ever fails this.
  CHECK(drawn['b'] == doctest::Approx(3000).epsilon(0.06));
  // Without any weight to go by, the last key is taken.
  CHECK(WeightedRandomizer(nothing).TakeOne() == 'b');
}

struct Thing final : ILevelUpAbleEntity, buffs::IModifyAgent {
  std::string sourceIdent() const override { return "thing"; }
  int32_t experience() const override { return exp; }
  int32_t level() const override { return lvl; }
  std::string id() const override { return "thing"; }
  const LevelList& levels() const override { return list; }
  void SetExp(int32_t value) override { exp = value; }
  void SetLevel(int32_t level, bool) override { lvl = level; }
  ModTargetType modTargetType() const override { return ModTargetType::blueprint; }
  void ModifySelf(ModFunction, int32_t, const Args&) override {}
  void ModifyBuff(ModFunction, const buffs::BuffDataSum&) override {}
  void ModFunctionUpdated(ModFunction) override {}

  // Level 2 asks for a marker that these tests don't set, so it blocks the way. Levels 1 and 3
  // have updates and actions, 2 and 4 have neither.
  OrderedMap<int32_t, MilestoneData> data = FromJson<OrderedMap<int32_t, MilestoneData>>(R"({
    "1": {"goal": 100, "update_self": {"open_room": [{}]}, "actions": {"add_marker": [{}]}},
    "2": {"goal": 200, "reqs": [{"type": "marker", "item": "never", "goal": 1}]},
    "3": {"goal": 300, "update_self": {"open_room": [{}]}, "actions": {"add_marker": [{}]}},
    "4": {"goal": 400}})");
  // Reads `data`, which must therefore be declared first: members are initialized in the order of
  // their declaration.
  LevelList list = LevelList::FromDictData(data);
  int32_t lvl = 0, exp = 0;
};

TEST_CASE_FIXTURE(player::ShoplessPlayer, "experience stops before a level that can't be reached") {
  Sync();
  // From level 0 the total may pass 100, up to INT32_MAX, where it stops instead of overflowing. A
  // maxLevel of 1 stops it at that level's goal, 100. Level 2 has an unmet requirement, so the
  // total stops one short, at 199; level 3 above a cap of 2 gives 299 and one cap event. The last
  // level's goal, 400, is the end even with maxLevel 77, and an object already at level 4 gains
  // nothing.
  struct {
    int32_t level, exp, gain;
    std::optional<int32_t> maxLevel;
    int32_t cap, expected, capEvents = 0;
  } cases[] = {
      {0, 90, 9, {}, 9, 99},      {0, 90, 30, {}, 9, 120},
      {0, 90, 30, 1, 9, 100},     {1, 0, 999, {}, 9, 199},
      {2, 0, 999, {}, 2, 299, 1}, {3, 390, 30, 77, 9, 400},
      {4, 5, 30, {}, 9, 5},       {0, 90, INT32_MAX, {}, 9, INT32_MAX},
  };
  for (const auto& row : cases) {
    DefaultEntityLevelProgressStrategy progress(true, [&] { return row.cap; });
    int capEvents = 0;
    Subscription listening = progress.onEntityLevelCap.Add([&](ILevelUpAbleEntity&) { ++capEvents; });
    Thing thing;
    thing.lvl = row.level, thing.exp = row.exp;
    progress.AddExperience(thing, row.gain, row.maxLevel);
    CHECK(thing.exp == row.expected);
    CHECK(capEvents == row.capEvents);
  }
}

struct Deeds final : buffs::IActionService {
  void HandleAction(std::string_view, ActionType, const Json&) override {}
  void HandleActions(std::string_view, const Actions&) override { done += "action "; }
  void HandleSelfUpdates(buffs::IModifyAgent&, const SelfUpdates&) override { done += "update "; }
  std::string done;
};

TEST_CASE_FIXTURE(player::ShoplessPlayer,
                  "an earned level runs its actions, a synced one only updates the object") {
  ioc.Register<buffs::IActionService, Deeds>();
  Sync();
  std::string& done = static_cast<Deeds&>(Get<buffs::IActionService>()).done;
  BuildingEntityLevelProgressStrategy progress(true);
  Thing thing;
  thing.exp = 120;
  // Level 1 costs 100 of the 120; the 20 that are left don't pay for level 2.
  CHECK(progress.TryLevelUp(thing));
  CHECK_FALSE(progress.TryLevelUp(thing));
  CHECK(thing.exp == 20);
  CHECK(std::exchange(done, "") == "action update ");

  // Going from 1 to 4 passes level 3, which has an update, and no actions run. With 0 as the last
  // argument levels 1 to 3 are gone through again, both updates before both actions, although the
  // thing already stood at 4.
  progress.ForceLevelUpToWithoutExpConsumeWithAddingActions(thing, 4);
  CHECK(std::exchange(done, "") == "update ");
  progress.ForceLevelUpToWithoutExpConsumeWithAddingActions(thing, 3, 0);
  CHECK(done == "update update action action ");
  CHECK(thing.lvl == 3);
}

}  // namespace
