#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/commands/payloads/social/ChatEnums.h"
#include "game/data/Rarity.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/items/ItemEnums.h"
#include "libs/base/Text.h"

namespace data {

struct Requirement;
struct Reward;

// Returns the keys of localised names and descriptions, and a few localised texts.
class LocalizationUtils {
 public:
  using Name = const TextArg&;  // an ident, or the value of an enumeration

  static constexpr std::string_view HERO_CLASS_DESCRIPTION = "class/{0}/description";

  // ---- keys of texts
  static std::string GetResourceNameKey(Name ident) { return Format("resource/{0}/name", ident); }
  static std::string GetResourceDescriptionKey(Name ident) {
    return Format("resource/{0}/description", ident);
  }
  static std::string GetReagentNameKey(Name ident) { return Format("reagent/{0}/name", ident); }
  static std::string GetReagentDescriptionKey(Name ident) { return Format("reagent/{0}/description", ident); }
  static std::string GetExteriorNameKey(Name ident) { return Format("exterior/{0}/title", ident); }
  static std::string GetExteriorDescrKey(Name ident) { return Format("exterior/{0}/description", ident); }
  static std::string GetBuildingTitleKey(Name ident) { return Format("building/{0}/title", ident); }
  static std::string GetBuildingDescriptionKey(Name ident) {
    return Format("building/{0}/description", ident);
  }
  static std::string GetBuildingTypeKey(Name type) { return Format("building/type/{0}", type); }
  static std::string GetDungeonNameKey(Name ident) { return Format("dungeon/{0}/name", ident); }
  static std::string GetDungeonGroupNameKey(Name group) { return Format("dungeon/group/{0}/name", group); }
  static std::string GetCheckNameKey(Name group, int32_t index) {
    return Format("dungeon/group/{0}/{1}", group, index);
  }
  static std::string GetCheckStatusNameKey(Name status) {
    return Format("dungeons/checks/status/{0}", status);
  }
  static std::string GetStatTitleKey(Name stat) { return Format("gui/general/params/{0}", stat); }
  static std::string GetStatDescriptionKey(Name stat) {
    return Format("gui/general/params/{0}/description", stat);
  }
  static std::string GetArchtypeNameKey(Name archtype) { return Format("archtype/{0}/name", archtype); }
  static std::string GetChampionClassKey(Name class_) { return Format("champ/{0}/class", class_); }
  static std::string GetHeroClassKey(Name class_) { return Format("class/{0}/name", class_); }
  static std::string GetRarityNameKey(Rarity rarity) { return Format("rarity/{0}", rarity); }
  static std::string GetInventoryItemTypeKey(Name type) {
    return Format("gui/window/craft/tab/type/{0}", type);
  }
  static std::string GetShortDescriptionKey(Name type, Name subtype, Name rarity) {
    return Format("inv_item/{0}/{1}/{2}", type, subtype, rarity);
  }
  static std::string GetBoosterTooltipKey(MiscType type) { return Format("tooltip/{0}/title", type); }
  // The key for the difficulty of a dungeon or of a bounty task.
  static std::string GetDifficultyKey(Name difficulty, bool capitalized = false);
  static std::string GetDifficultyDefenceKey(Difficulty difficulty);
  // If there is no key, the next two functions log an error and return the error's text.
  static std::string GetUpgradeToRarityKey(Rarity targetRarity);
  static std::string GetEmptyChatChannelKey(payloads::ChannelType channelType);

  // ---- keys for rewards and misc items; may be empty if the data doesn't have the item
  static std::string GetRewardNameKey(const Reward& reward);
  // For a misc item this returns the localised text, not a key.
  static std::string GetRewardDescriptionKey(const Reward& reward);
  static std::string GetRewardTypeKey(const Reward& reward);
  static std::string GetMiscNameKey(std::string_view ident);

  // ---- localised texts
  static std::string GetMaxLevelText();
  // The probability that a good breaks, as a coloured text like "5%".
  static std::string GetBreakDownValueText(int32_t brokenValue);
  static std::string GetDungeonReagentRewardValue(Name current, Name max);
  // A requirement as a text: the building's name and its next level.
  static std::string GetNextBootCampReq() { return GetNextBuildingLevelReq("boot_camp"); }
  static std::string GetNextBuildingLevelReq(const std::string& buildingIdent);
  // Returns an empty text if the requirement isn't about a level.
  static std::string LocalizeGeneralLevelReq(const Requirement* requirement,
                                             std::string_view customGoalColor = {});
  static std::string GetConsumableLocalizedDescription(std::string_view ident, bool onlyKey = false);
  static std::string GetLocalizedSubType(std::string_view subtype);
  static std::string GetTypeBySubType(std::string_view subtype);  // "weapon" for "blade"; empty when unknown
};

}  // namespace data
