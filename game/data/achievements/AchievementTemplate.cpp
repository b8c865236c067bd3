/*
 * Parses the objective's raw `args` into `additionalData` for two objective types; otherwise, or
 * with null `args`, it stays unset.
 */
#include "game/data/achievements/AchievementTemplate.h"

namespace data {

void AchievementTemplate::AfterRead() {
  bool showsArgs = objective.type == "open_blueprint" || objective.type == "finish_single_dungeon_hazards";
  if (showsArgs && !objective.args.isNull())
    objective.additionalData = FromJson<AchievementAdditionalData>(objective.args);
}

}  // namespace data
