#pragma once

#include "core/commands/payloads/town/TownDefencePayloads.h"
#include "core/commands/payloads/town/TownEnums.h"
#include "game/data/dungeons/DungeonEnums.h"

namespace towndefence {

// The siege's data, as the server has last sent it. Only `status` and `defenceResult` are also changed by the
// client.
struct TownDefenceMetaDataWrapper {
  int64_t uid = 0;
  DefenceStatus status = DefenceStatus::safely;
  double started_at = 0;  // when the current phase began
  int32_t duration = 0;
  int32_t supply = 0, min_supply_to_start = 0, cap_supply = 0;
  std::string preset;
  Difficulty difficulty_marker = Difficulty::easy;
  double difficulty = 0;
  std::optional<DefenceMetaResult> defenceResult;
};

}  // namespace towndefence
