// What payloads compute from their fields.
#include <doctest/doctest.h>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/payloads/shop/RKInventoryItem.h"
#include "game/data/items/InventoryItemTemplate.h"

using namespace payloads;

// Each part is added after the number so far is multiplied by 100: 1.2.3 gives (1 * 100 + 2) * 100
// + 3 = 10203. A part that isn't a plain number counts as 0. Results are comparable only for
// versions with equally many parts, since 2.10 gives 210. Five parts overflow 32 bits: 4300000000
// - 4294967296 = 5032704.
TEST_CASE("versions are converted to numbers that can be compared") {
  for (auto [text, number] :
       std::initializer_list<std::pair<std::string, uint32_t>>{{"1.2.3", 10203},
                                                               {"2.10", 210},
                                                               {"1.x.3", 10003},
                                                               {"1..3", 10003},
                                                               {"1.-2", 100},
                                                               {"", 0},
                                                               {"43.0.0.0.0", 5032704}}) {
    CAPTURE(text);
    CHECK(VersionHelper::ToInt(text) == number);
  }
}

TEST_CASE("a dungeon run ends after its last second, and its heroes are away until then") {
  RKDungeonRun run{.ident = 9, .team = {{{4, {.type = CharacterType::champion, .uid = 4}}}}, .duration = 60};
  // A run that hasn't started has the end time 0, but must not count as ready.
  CHECK(run.endTime() == 0);
  CHECK_FALSE(run.IsReady(2000));
  run.started_at = 1000;
  // The end is 1000 + 60 = 1060, and that moment itself still belongs to the run.
  CHECK_FALSE(run.IsReady(1060));
  CHECK(run.IsReady(1060.5));

  auto away = CharacterRunStartedCommand::From(run);
  CHECK((away.runId == 9 && away.runStartTime == 1000 && away.runEndAt == 1060));
  CHECK(away.characters.at(0).type == CharacterType::champion);
  // Without a run there is no id and no known end, so the end is set too far away to be reached.
  away = CharacterRunStartedCommand::From({{.uid = 5}}, 990);
  CHECK((away.runId == 0 && away.runStartTime == 990 && away.runEndAt > 1e300));
  CHECK(away.characters.at(0).uid == 5);
}

TEST_CASE("a tip in the food wagon depends on how much of his patience the customer has used up") {
  WagonSessionConfig session;
  int32_t index = 0;
  CHECK(session.GetScoreKoef(0.5f, index) == 0);
  session.config.score_tips_coef = {{30, 5}, {70, 3}, {100, 1}};
  // The spent share is compared with the limits as a percentage, and a limit belongs to its own
  // stage: 0.3 is 30 and stays in stage 0, 0.31 moves to stage 1. Beyond the last limit, as with
  // 1.5, the last stage holds.
  for (auto [spent, stage] : {std::pair{0.3f, 0}, {0.31f, 1}, {1.5f, 2}}) {
    CHECK(session.GetScoreKoef(spent, index) == session.config.score_tips_coef[stage].koef);
    CHECK(index == stage);
  }
}

TEST_CASE("an item is sent with the exact name of its rarity, and without empty members") {
  RKInventoryItem item = RKInventoryItem::From(InventoryItemTemplate(), Rarity::rare, 2, "", "gem");
  CHECK_FALSE(item.enchant);
  CHECK(item.socket == std::vector<std::string>{"gem"});
  CHECK(item.rarityEnum() == Rarity::rare);
  // The comparison is case-sensitive, so a capital letter leaves the rarity without a value.
  item.rarity = "Rare";
  CHECK_FALSE(item.rarityEnum());
}
