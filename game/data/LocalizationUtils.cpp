/*
 * Chooses the text keys for rewards, items and requirements, and builds a few finished texts from
 * them. A key is either put together from names alone or taken from the entry that a library has
 * for the name; the functions for finished texts then pass such keys to Localized. Nothing is kept
 * between calls. When the data lacks an entry, the result is an empty text or a general key,
 * depending on the function, so a caller has to cope with both.
 */
#include "game/data/LocalizationUtils.h"

#include <algorithm>
#include <cmath>

#include "core/container/LazyInjection.h"
#include "core/localisation/Localized.h"
#include "core/utils/StringExtensions.h"
#include "game/data/Reward.h"
#include "game/data/craft/BlueprintConstants.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/heroes/ISkillLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/town/ITownBuildingsService.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace data {
namespace {

using localisation::Localized;

template <class Library>
const Library::Entry* Find(std::string_view name) {
  // Gets the library anew for each lookup instead of keeping it. The result may be null, and the
  // callers here test it before use.
  return LazyInjection<Library>()->TryGetValue(name);
}

template <class Library>
std::string TitleIn(std::string_view name) {
  const auto* entry = Find<Library>(name);
  // The title is itself a key, which still has to be localised.
  return entry ? entry->client.title : "";
}

// The good that a reward gives, or whose blueprint it unlocks.
const InventoryItemTemplate* GoodOf(const Reward& reward) {
  // A blueprint reward names the blueprint, not the good, so it takes two lookups: from the
  // blueprint to its product, and from there to the good. Any type but inv_item is treated as a
  // blueprint, so call this only for inv_item and unlock_blueprint.
  if (reward.type == RewardType::inv_item) return Find<IInventoryLibrary>(reward.item);
  const BlueprintTemplate* blueprint = Find<IBlueprintLibrary>(reward.item);
  return blueprint ? Find<IInventoryLibrary>(blueprint->product.item) : nullptr;
}

// The fallback needs no library, so it gives a key even for an item that the data doesn't have.
// GetRewardDescriptionKey uses it too, although the key ends in "name".
std::string GeneralKeyOf(const Reward& reward) { return Format("{0}/{1}/name", reward.type, reward.item); }

// Hands the error back so that a caller can log it and return it in one statement.
std::string Logged(std::string error) {
  CustomLog::LogError(error);
  return error;
}

// Reads a number, which may be written as a text in the data. 0 if it is missing.
double NumberArgument(const ConsumableExtras& extras, std::string_view name) {
  const Json* value = extras.args.Find(name);
  if (!value) return 0;
  // The text "12.5" gives 12.5; a text that isn't a number gives 0, the same as a missing
  // argument.
  return value->isText() ? ParseNumber<double>(value->AsText()).value_or(0) : value->AsReal();
}

// The number in a consumable's description; nullopt if the data doesn't have its skill.
std::optional<double> ValueOf(const ConsumableExtras& extras) {
  // Other consumables state their number directly. A skill has a factor instead, and the player
  // sees its distance from 1 in percent: 1.1 and 0.9 both give 10, so the description itself must
  // say whether it is a gain or a loss.
  if (extras.type != ConsumableType::spawn_skill) return NumberArgument(extras, "value");
  const Json* item = extras.args.Find("item");
  std::string name = item ? item->AsText() : "";
  const SkillTemplate* skill = Find<ISkillLibrary>(name);
  const SkillEffectArgs* level =
      skill ? skill->levels.Find(ToInt32(NumberArgument(extras, "level"))) : nullptr;
  // Reached for an unknown skill and also for a known skill without the requested level; the
  // message is the same for both.
  if (!level) {
    CustomLog::LogError("can not find skill " + name);
    return std::nullopt;
  }
  // Without the rounding, the player would see 10.000000000000009 instead of 10.
  return RoundToEven(std::abs(FloatContainer{level->value} - 1) * 100, 9);
}

}  // namespace

// The capitals come from separate texts under "caps", not from converting the other text, so a
// difficulty that is shown in both forms needs both keys.
std::string LocalizationUtils::GetDifficultyKey(Name difficulty, bool capitalized) {
  return Format(capitalized ? "gui/general/caps/difficulty/{0}" : "gui/general/difficulty/{0}", difficulty);
}

std::string LocalizationUtils::GetDifficultyDefenceKey(Difficulty difficulty) {
  return Format("gui/window/siege_prepare/difficulty_{0}", difficulty);
}

std::string LocalizationUtils::GetUpgradeToRarityKey(Rarity targetRarity) {
  // Only these three have a button text. Rarity is a flag enumeration, so a combination such as
  // rare and epic also ends up in the error below.
  if (targetRarity == Rarity::rare || targetRarity == Rarity::epic || targetRarity == Rarity::legendary)
    return Format("gui/general/button/rarity_upgrade/{0}", targetRarity);
  return Logged(Format("unexpected rarity {0}", targetRarity));
}

std::string LocalizationUtils::GetEmptyChatChannelKey(payloads::ChannelType channelType) {
  using enum payloads::ChannelType;
  if (channelType == global) return "gui/window/chat/world_chat/no_messages";
  if (channelType == clan) return "gui/window/chat/guild_chat/no_messages";
  if (channelType == clanlog) return "gui/window/chat/guild_log/no_messages";
  return Logged(Format("unexpected channel type {0}", channelType));
}

// ---- rewards

std::string LocalizationUtils::GetRewardNameKey(const Reward& reward) {
  // A type without a case gets the general key. If the item is missing from its library, goods
  // fall back to that key as well, while the types that use TitleIn return an empty text.
  switch (reward.type) {
    case RewardType::resource:
      return GetResourceNameKey(reward.item);
    case RewardType::inv_item:
    case RewardType::unlock_blueprint: {
      const InventoryItemTemplate* good = GoodOf(reward);
      return good ? good->client.title : GeneralKeyOf(reward);
    }
    case RewardType::reagent:
      return GetReagentNameKey(reward.item);
    case RewardType::customisation_item:
      return TitleIn<ICustomisationItemsLibrary>(reward.item);
    case RewardType::craft_slot:
      return "gui/window/reward/extra_craft_slot";
    case RewardType::map_item:
      return TitleIn<IMapItemLibrary>(reward.item);
    case RewardType::inv_misc:
      return GetMiscNameKey(reward.item);
    case RewardType::surface_kit:
      return TitleIn<ISurfaceKitsLibrary>(reward.item);
    case RewardType::external_item:
      return GetExteriorNameKey(reward.item);
    case RewardType::battle_pass_premium:
      return "gui/window/reward/battle_pass_premium";
    default:
      return GeneralKeyOf(reward);
  }
}

std::string LocalizationUtils::GetRewardDescriptionKey(const Reward& reward) {
  switch (reward.type) {
    case RewardType::resource:
      return GetResourceDescriptionKey(reward.item);
    case RewardType::inv_item:
    case RewardType::unlock_blueprint: {
      const InventoryItemTemplate* good = GoodOf(reward);
      return good ? good->client.description : GeneralKeyOf(reward);
    }
    case RewardType::reagent:
      return GetReagentDescriptionKey(reward.item);
    case RewardType::champion_rank_exp:
      return "gui/offer/champion_rank_exp/description";
    case RewardType::customisation_item:
      return GetRewardTypeKey(reward);  // these items have no description of their own
    case RewardType::inv_misc:
      return GetConsumableLocalizedDescription(reward.item);
    case RewardType::external_item:
      return GetExteriorDescrKey(reward.item);
    default:
      return GeneralKeyOf(reward);
  }
}

// The special cases come first, and each one that doesn't apply falls through to the plain key at
// the end, such as "gui/general/type/reagent".
std::string LocalizationUtils::GetRewardTypeKey(const Reward& reward) {
  // These resources are labelled as misc items, although their reward type is resource.
  if (reward.type == RewardType::resource &&
      (reward.item == "scroll" || reward.item == "golden_scroll" || reward.item == "bp_talent_coin"))
    return "gui/general/type/inv_misc";
  // Boosters and their keys are labelled as loot. Other misc items, and those that the library
  // doesn't have, keep the label of their reward type.
  if (reward.type == RewardType::inv_misc)
    if (const MiscItemTemplate* misc = Find<IMiscItemsLibrary>(reward.item);
        misc && (misc->type == MiscType::booster || misc->type == MiscType::booster_key))
      return "gui/general/type/loot";
  if (reward.type == RewardType::inv_item)
    if (const InventoryItemTemplate* good = GoodOf(reward)) {
      // The rarity comes from the reward's arguments, not from the good; without one the good is
      // described as common.
      const std::string* rarity = reward.args.Find("rarity");
      return GetShortDescriptionKey(good->type, good->subtype, rarity ? *rarity : "common");
    }
  return Format("gui/general/type/{0}", reward.type);
}

std::string LocalizationUtils::GetMiscNameKey(std::string_view ident) {
  return TitleIn<IMiscItemsLibrary>(ident);
}

// ---- localised texts

std::string LocalizationUtils::GetMaxLevelText() { return Localized("gui/general/max_level"); }

std::string LocalizationUtils::GetBreakDownValueText(int32_t brokenValue) {
  // The colour changes between 9 and 10: 9% still gets the second colour, 10% the first.
  return WrapWithColorTag(Format("{0}%", brokenValue), brokenValue > 9 ? "#FFBC09" : "#A5FF7A");
}

std::string LocalizationUtils::GetDungeonReagentRewardValue(Name current, Name max) {
  // The size tag encloses only the localised word, so both values keep the size of the surrounding
  // text.
  return Format("{0} {1} {2}", current, WrapWithSizeTag(Localized("gui/window/dungeon/reward"), 30), max);
}

std::string LocalizationUtils::GetNextBuildingLevelReq(const std::string& buildingIdent) {
  LazyInjection<town::ITownBuildingsService> buildings;
  Ref<town::ITownBuilding> building = buildings ? buildings->GetBuilding(buildingIdent) : nullptr;
  // A building that isn't purchased needs level 1, and so does one that can't be found or whose
  // service isn't available. A purchased building at level 3 gives 4.
  int32_t level = building && building->purchased() ? building->level() + 1 : 1;
  return Localized("gui/crafter/exp_req", Localized(GetBuildingTitleKey(buildingIdent)), level);
}

std::string LocalizationUtils::LocalizeGeneralLevelReq(const Requirement* requirement,
                                                       std::string_view customGoalColor) {
  if (!requirement) return "";
  std::string goal = std::to_string(requirement->goal);
  // The colour is applied before the goal is put into the sentence, so it covers the number alone.
  if (!customGoalColor.empty()) goal = WrapWithColorTag(goal, customGoalColor);
  switch (requirement->type) {
    case RequirementType::player_level:
    case RequirementType::worker_level:
    case RequirementType::dungeon_level:
    case RequirementType::bp_level:
      return Localized("gui/general/description/required_level") + " " + goal;
    // This text takes the goal as an argument, so each translation can place it, while the text
    // above always has it at the end. The building's name isn't included.
    case RequirementType::building_level:
      return Localized("gui/general/description/required_building_level", goal);
    default:
      return "";
  }
}

// Handles boosters, booster keys and consumables; for any other type it logs an error and returns
// an empty text. `onlyKey` matters only for consumables: boosters get a localised text in either
// case, as theirs is joined from two keys.
std::string LocalizationUtils::GetConsumableLocalizedDescription(std::string_view ident, bool onlyKey) {
  const MiscItemTemplate* misc = Find<IMiscItemsLibrary>(ident);
  if (!misc) {
    CustomLog::LogError(Format("can not fin misc with id: {0}", ident));
    return "";
  }
  const std::string& key = misc->client.description;
  if (misc->type == MiscType::booster || misc->type == MiscType::booster_key)
    return Localized("gui/window/inventory_item/info/source/booster") + " " + Localized(key);
  if (misc->type != MiscType::consumable) {
    CustomLog::LogError(Format("can not find consumable with id: {0}", ident));
    return "";
  }
  // A consumable without extra data gets the value 0, which is different from nullopt: its
  // description is still shown.
  std::optional<double> value = misc->consumableExtra ? ValueOf(*misc->consumableExtra) : 0;
  // ValueOf has already logged the reason. This comes before the test of `onlyKey`, so a
  // consumable with a missing skill doesn't return its key either.
  if (!value) return "";
  return onlyKey ? key : Localized(key, *value);
}

std::string LocalizationUtils::GetLocalizedSubType(std::string_view subtype) {
  // A subtype alone has no rarity, so the text for common goods stands for all. For an unknown
  // subtype the type is empty, and the key has the form "inv_item//subtype/common".
  return Localized(GetShortDescriptionKey(GetTypeBySubType(subtype), subtype, Rarity::common), 1);
}

std::string LocalizationUtils::GetTypeBySubType(std::string_view subtype) {
  // Searches the table from type to subtypes in reverse, and the first type that lists the subtype
  // wins. The type is returned in lower case because it becomes part of a key.
  for (const auto& [type, subtypes] : BlueprintConstants::Subtype())
    if (std::ranges::count(subtypes, subtype)) return ToLower(type);
  return "";
}

}  // namespace data
