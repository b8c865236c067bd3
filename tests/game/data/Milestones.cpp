/*
 * Checks how levels and their requirements are read from the data files: the mixed lists of
 * actions, the gaps between levels, and the signs of comparison.
 */
#include <doctest/doctest.h>

#include "game/data/LevelList.h"

using namespace data;

TEST_CASE("a level is read from the data files' format") {
  auto levels = FromJson<OrderedMap<int32_t, MilestoneData>>(R"({"2":{"goal":30,
    "actions":{"spawn_buff":[{"ident":"speed","value":[0,15]}],"add_marker":["m",{"any":1}]},
    "update_self":{"buff_blueprint_supply_value":[{"value":5,"args":{"type":"luck"}}],"1553":[]}}})");
  const MilestoneData& level = levels.At(2);
  CHECK(*SpawnedBuffs(level.actions).at(0).value == std::vector{0, 15});
  // Keys of "update_self" may be names or numbers. 1009 is the number of
  // `buff_blueprint_supply_value`, and "1553" is found below by its name, even with an empty list.
  CHECK(level.update_self.At(ModFunction(1009))[0].args.At("type") == "luck");
  CHECK(level.update_self.Contains(ModFunction::action_dungeon_character_exp));
}

TEST_CASE("a list of levels keeps the gaps in the data") {
  auto levels =
      FromJson<OrderedMap<int32_t, MilestoneData>>(R"({"3":{"goal":30},"1":{},"-2":{},"2000000000":{}})");
  LevelList list = LevelList::FromDictData(levels);
  CHECK(list.count() == 4);
  CHECK(list.TryGetLevelData(3)->goal == 30);
  // Level 2 isn't in the data and stays a gap. Level -2 is in the data but isn't offered as a
  // level.
  for (int32_t level = -2; level < 6; ++level) CHECK(list.ContainsLevel(level) == (level == 1 || level == 3));
}

TEST_CASE("a requirement's comparison is read from its sign") {
  using enum RequirementActions;
  const std::pair<const char*, RequirementActions> cases[] = {
      {"", Equal},    {"==", Equal},       {"!=", NotEqual}, {">=", GreaterOrEqual},
      {">", Greater}, {"<=", LessOrEqual}, {"<", Less},      {"=>", None}};
  // No sign at all means equality, and an unknown one such as "=>" gives `None`.
  for (const auto& [action, type] : cases) CHECK(Requirement{.action = action}.actionType() == type);
}
