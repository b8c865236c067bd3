/*
 * Decides whether the player meets one requirement, by reading the current state of the game's
 * services. Check rejects an unknown action, then picks the rule by type: simple ones are answered
 * in the switch, the others by a helper. Rules about levels, tiers and counters hand a number to
 * `requirement.Compare`, while those about quests, guilds and blueprint status decide without it.
 * A service pointer may be null, which usually fails the requirement; the exceptions are noted at
 * their cases.
 */
#include "game/player/requirements/RequirementChecker.h"

#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/ICounterService.h"
#include "game/goals/quests/IQuestService.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/town/ITownBuildingsService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

bool RequirementChecker::Check(const Requirement& requirement) const {
  // This comes before the switch, so even a rule that doesn't compare anything needs a known
  // action.
  if (requirement.actionType() == RequirementActions::None) {
    CustomLog::LogError("Unknown Requirement action:: " + requirement.action);
    return false;
  }
  const std::string& item = requirement.item;
  switch (requirement.type) {
    using enum RequirementType;
    case player_level:
      return _player && requirement.Compare(_player->GetPlayer().level());
    case building_level:
      return CheckBuildingLevel(requirement);
    case building_available:
      return _buildings && _buildings->CanInvestTo(item);
    case worker_level:
      return CheckWorkerLevel(requirement);
    case dungeon_level:
      return CheckDungeonLevel(requirement);

    case bp_status_open:
    case bp_status_closed:
    case bp_level:
      return CheckBlueprint(requirement);
    case bp_max_opened_tier:
      return _blueprints && requirement.Compare(_blueprints->maxBpPurchasedTier());
    case bp_opened_with_tier:
    case bp_opened_with_subtype:
    case bp_opened_with_type_n_tier:
      return CheckBlueprintOpenedWith(requirement);

    case quest_status_complete:
      return _quests && _quests->IsQuestCompleted(item);
    case quest_status_not_active:
      // Holds if GetQuest finds nothing, and also without a quest service. A quest that is found
      // but completed or expired meets neither this rule nor quest_status_active.
      return !_quests || !_quests->GetQuest(item);
    case quest_status_active:
      return CheckQuestStatusActive(requirement);
    case quest_tags:
      return _quests && _quests->HasQuestWithTag(item);

    case counter:
      // Without a counter service the count is 0, which is still compared and may meet the
      // requirement.
      return requirement.Compare(_counters ? _counters->GetCounter(item) : 0);
    case marker:
      // The marker counts as 1 if present and as 0 if not, or if there is no marker service.
      return requirement.Compare(_markers && _markers->HasMarker(item));
    case in_guild:
      // Compares with the goal directly, whatever the action: 1 asks for a guild, 0 for none, and
      // another goal, such as 2, is never met. Without a guild manager the player counts as being
      // in no guild.
      return requirement.goal == int32_t(_guild && _guild->IsInGuild());

    default:
      CustomLog::LogWarning(Format("Unknown Requirement type for reqs:: {0}", requirement.type));
      return false;
  }
}

bool RequirementChecker::CheckBuildingLevel(const Requirement& requirement) const {
  Ref<town::ITownBuilding> building = _buildings ? _buildings->TryGetBuilding(requirement.item) : nullptr;
  // A building that isn't found fails whatever the comparison; it isn't treated as one of level 0.
  return building && requirement.Compare(building->level());
}

bool RequirementChecker::CheckWorkerLevel(const Requirement& requirement) const {
  const Worker* worker = _workers ? _workers->GetWorker(requirement.item) : nullptr;
  return worker && requirement.Compare(worker->level());
}

bool RequirementChecker::CheckDungeonLevel(const Requirement& requirement) const {
  auto dungeon = _dungeons ? _dungeons->GetDungeon(requirement.item) : nullptr;
  return dungeon && requirement.Compare(dungeon->level());
}

bool RequirementChecker::CheckQuestStatusActive(const Requirement& requirement) const {
  auto quest = _quests ? _quests->GetQuest(requirement.item) : nullptr;
  return quest && !quest->completed() && !quest->expired();
}

// Whether the blueprint `requirement.item` has the required level or status.
bool RequirementChecker::CheckBlueprint(const Requirement& requirement) const {
  auto blueprint = _blueprints ? _blueprints->GetUnlockedBlueprint(requirement.item) : nullptr;
  if (!blueprint) return false;
  if (requirement.type == RequirementType::bp_level) return requirement.Compare(blueprint->level());
  bool wantsBought = requirement.type == RequirementType::bp_status_open;
  // The status must match exactly: Purchased for open, Unlocked for closed. A blueprint that
  // GetUnlockedBlueprint didn't find has already failed above, so it doesn't count as closed.
  return blueprint->status() == (wantsBought ? BluePrintStatus::Purchased : BluePrintStatus::Unlocked);
}

// Whether the player has bought a blueprint of this tier, of this subtype, or of this type and tier.
bool RequirementChecker::CheckBlueprintOpenedWith(const Requirement& requirement) const {
  if (!_blueprints) return false;
  auto fits = [&](const craft::BlueprintItem& blueprint) {
    // For a subtype, the status is enough; the other two types also compare the tier.
    return blueprint.status() > BluePrintStatus::Unlocked &&
           (requirement.type == RequirementType::bp_opened_with_subtype ||
            requirement.Compare(blueprint.tier()));
  };
  // A rule about the tier alone looks through all unlocked blueprints, the other two just through
  // those that belong to `requirement.item`.
  if (requirement.type == RequirementType::bp_opened_with_tier)
    return !_blueprints->GetUnlockedBlueprints(fits).empty();
  return !_blueprints->GetUnlockedBlueprints(requirement.item, fits).empty();
}

}  // namespace player
