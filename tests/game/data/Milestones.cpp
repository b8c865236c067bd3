#include <doctest/doctest.h>

#include "game/data/MilestoneData.h"

using namespace data;

TEST_CASE("a level, as the data files write it") {
  auto levels = FromJson<OrderedMap<int32_t, MilestoneData>>(R"({"2":{"goal":30,
    "actions":{"spawn_buff":[{"ident":"speed","value":[0,15]}],"add_marker":["m",{"any":1}]},
    "update_self":{"buff_blueprint_supply_value":[{"value":5,"args":{"type":"luck"}}],"1553":[]}}})");
  const MilestoneData& level = levels.At(2);
  CHECK(*FromJson<SpawnBuffArgs>(level.actions.At(ActionType::spawn_buff)[0]).value == std::vector{0, 15});
  CHECK(level.update_self.At(ModFunction(1009))[0].args.At("type") == "luck");
  CHECK(level.update_self.Contains(ModFunction::action_dungeon_character_exp));
}
