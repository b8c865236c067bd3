/*
 * Turns warning codes into texts for the player, and picks codes for some situations.
 * GetWarningText first tries a text that needs extra data, such as a level or a requirement. If
 * there is none, it looks up the text key for the code, and if that fails too, it returns the code
 * itself. The helpers for prices, requirements and the boot camp only choose a warning. Its text
 * is made separately.
 */
#include "gui/hud/warnings/WarningHelper.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/town/ITownBuilding.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// Pairs a code with its text key, or with the start of one. Both are views, so they have to point
// to text that outlives the table, as the literals below do.
struct WarningKey {
  std::string_view code, key;
};

// The text key of a warning is usually "shop_warning/" and its name. These are the exceptions. If a key here
// ends in a slash, the name is added.
constexpr WarningKey otherKeys[] = {
    {"guild_name_empty", "guild_warning/"},
    {"guild_name_short", "guild_warning/"},
    {"guild_name_exist", "guild_warning/"},
    {"officer_max_limit", "guild_warning/"},
    {"guild_send_invite", "guild_warning/"},
    {"auto_reject_on", "guild_warning/"},
    {"auto_reject_off", "guild_warning/"},
    {"guild_help_provided", "guild_warning/"},
    {"guild_no_changes", "guild_warning/"},
    {"guild_full", "guild_warning/"},
    {"guild_exist_invite", "guild_warning/"},
    {"guild_empty", "guild_warning/"},
    {"kick_member_no_rights", "guild_warning/"},
    {"cannot_edit", "guild_warning/"},
    {"guild_join_type_lock", "guild_warning/"},
    {"guild_join_level_lock", "guild_warning/"},
    {"guild_join_member_lock", "guild_warning/"},
    {"not_in_battle", "run_warning/"},
    {"must_complete_all_encounters", "run_warning/"},
    {"ability_not_ready", "run_warning/"},
    {"ability_not_ready_hero_changing", "run_warning/"},
    {"ability_not_ready_hero_dead", "run_warning/"},
    {"team_empty", "run_warning/"},
    {"none", "NO_WARNING"},
    {"furniture_max_limit", "shop_warning/furniture_max_limit_reached"},
    {"surface_equiped", "shop_warning/surface_already_installed"},
    {"low_level_crafter", "shop_warning/crafter_level"},
    {"roomLock", "shop_warning/dungeon_lock_room"},
    {"fullTeam", "shop_warning/full_team"},
    {"unknown_buiding", "shop_warning/building/{0}"},
    {"building_req_lock", "shop_warning/building/req_lock/{0}"},
    {"guild_help_sended", "shop_warning/help_sended"},
    {"boot_camp_level_cap", "shop_warning/character_level_capped_building_unlocked"},
    {"boot_camp_locked", "shop_warning/character_level_capped"},
    {"logged_in_apple", "login_warning/logged_in/apple"},
    {"logged_in_google", "login_warning/logged_in/google"},
    {"feature_lock", "shop_warning/feature_locked"},
    {"equip_lock", "shop_warning/item_locked"},
    {"no_characters_to_heal", "shop_warning/heal_no_one"},
    {"character_in_dungeon", "shop_warning/character_unavailable"},
    {"not_enouh_champ_exp", "shop_warning/not_enough_champ_exp"},
    {"temp_building_max_level", "shop_warning/building_level_max"},
    {"class_locked_tab", "shop_warning/class_locked"},
    {"no_characters_to_gain_exp", "shop_warning/exp_no_one"},
    {"guild_locked", "shop_warning/clan_locked"},
    {"no_account_locked", "shop/warning/select_account"},
    {"already_reported", "shop_warning/report_already_sent"},
    {"other_shop_profile_virsion_lock", "shop_warning/other_shop_app_version_lock"},
    {"buy_craft_slots_lock_until", "shop_warning/craft_slot_buy_locked"},
    {"city_lock_until", "shop_warning/city_locked"},
    {"heroes_lock_until", "shop_warning/characters_locked"},
    {"design_lock_until", "shop_warning/design_locked"},
    {"map_item_stock_lock", "shop_warning/map_item_stock_locked"},
    {"windows_lock_until", "shop_warning/windows_locked"},
    {"expand_lock_until", "shop_warning/expand_locked"},
    {"surface_lock_until", "shop_warning/surfaces_locked"},
    {"guild_lock_until", "shop_warning/clan_locked"},
    {"guild_chat_lock_until", "shop_warning/guild_chat_locked"},
    {"showcase_lock_until", "shop_warning/showcases_locked"},
    {"decor_lock_until", "shop_warning/decor_locked"},
    {"carpets_lock_until", "shop_warning/carpets_locked"},
    {"dungeon_empty_squad", "shop_warning/empty_squad"},
    {"dungeon_room_lock", "shop_warning/dungeon_lock_room"},
    {"channel_banned_lock", "shop_warning/cannot_messege"},
    {"not_enough_soft_lock", "shop_warning/not_enough_soft"},
    {"upgrade_not_fit_lock", "shop_warning/upgrade_not_fit"},
    {"perk_choose_lock", "shop_warning/feature_locked"},
    {"not_enough_energy_lock", "shop_warning/not_enough_energy"},
    {"not_enough_hard_lock", "shop_warning/not_enough_hard"},
    {"user_id_copied", "shop_warning/id_copied"},
    {"resource_missing_container", "shop_warning/missing_container"},
    {"no_boosters_lock", "booster_warning/no_boosters"},
    {"no_boosters", "booster_warning/no_boosters"},
    {"no_keys", "booster_warning/no_keys"},
    {"showcase_slot_lock_until", "shop_warning/showcases_slot_locked"},
    {"town_defence_tutorial_completed", "shop_warning/autobattle_locked"},
    {"siege_character_unavailable", "siege_warning/character_cooldown"},
    {"prepare_reboot", "shop_warning/reboot_after"},
    {"no_free_repairs", "shop_warning/no_free_repairs_left"},
    {"max_reports_limit_exceeded", "chat_warning/max_reports_limit_exceeded"},
    {"daily_bonus_day_not_come", "daily_bonus/day_not_come"},
    {"required_master_with_higher_level", "shop_warning/crafter_level"},
    {"no_wagon_stars", "wagon_warning/no_enough_wagon_star"},
    {"runner_has_no_rewards_yet", "run_warning/has_no_rewards_yet"},
    {"runner_boss_coming", "run_warning/boss_coming"},
    {"outpost_counter_block", "shop_warning/counter_blocked"},
    {"ad_not_available", "shop_warning/ads_unavailable"},
    {"skip_ads_cooldawn", "shop/warning/skip_ads_cooldawn"},
    {"low_level_crafter_lock_reason", "shop_warning/crafter_level"},
    {"map_locked", "shop_warning/feature_locked"},
    {"hero_is_in_runner", "dungeon_warning/hero_is_in_runner"},
};

// Tells whether an enum has an entry with exactly this name. KeyOf uses it to recognise codes, so
// a new enum entry is known without a change here.
template <NamedEnum E>
bool IsNameOf(const std::string& code) {
  return std::ranges::count(EnumTableFor<E>().entries(), code, &EnumTable::Entry::name) > 0;
}

// Finds the text key for a code, or nothing if the code is unknown. The exceptions go first, so
// they win over the usual rule: "guild_full" gives "guild_warning/guild_full", and "equip_lock"
// gives "shop_warning/item_locked".
std::optional<std::string> KeyOf(const std::string& code) {
  if (auto other = std::ranges::find(otherKeys, code, &WarningKey::code); other != std::end(otherKeys))
    return std::string(other->key) + (other->key.ends_with('/') ? code : "");
  // The lock reason "in_battle" doesn't count as having a text. Such a code gets a key only if
  // WarningCode has the name as well.
  bool hasText = IsNameOf<WarningCode>(code) || (IsNameOf<ButtonLockReasons>(code) && code != "in_battle");
  return hasText ? std::optional("shop_warning/" + code) : std::nullopt;
}

// Builds the text for an unmet requirement. The type's name is part of the key, so each type needs
// its own text, and the cases differ only in what is inserted.
std::string RequirementText(const Requirement& requirement) {
  std::string key = Format("shop_warning/requirement/{0}", requirement.type);
  // A lambda, because only the building types have a building in `item`. The other cases never
  // look up a title.
  auto building = [&] { return Localized(LocalizationUtils::GetBuildingTitleKey(requirement.item)); };
  switch (requirement.type) {
    case RequirementType::building_available:
      return Localized(key, building());
    case RequirementType::building_level:
      // The order matters to the translated text: the building comes first, then the level.
      return Localized(key, building(), requirement.goal);
    case RequirementType::player_level:
      return Localized(key, requirement.goal);
    // Other types get a fixed text, with neither item nor goal in it.
    default:
      return Localized(key);
  }
}

// Makes the text for a lock reason that comes with data. An empty result means that the caller
// should go on with the plain text, so a missing or unsuitable context isn't an error for it.
std::optional<std::string> TryGetContextedWarning(const std::string& code, const std::any& context) {
  ButtonLockReasons reason;
  if (!context.has_value() || !tryParseEnum(code, &reason)) return {};
  if (reason == ButtonLockReasons::showcase_slot_lock_until) {
    // The pointer form of any_cast gives null for another type instead of throwing. The type has
    // to match exactly: an int64_t isn't found here.
    if (const int32_t* level = std::any_cast<int32_t>(&context))
      return Localized(*KeyOf(NameOf(reason)), *level);
  } else if (reason == ButtonLockReasons::requirement_not_met) {
    if (const Requirement* requirement = std::any_cast<Requirement>(&context))
      return RequirementText(*requirement);
  } else {
    // Only logs. The player still gets the plain text for the code.
    CustomLog::LogError(Format("not supported contexted warning for type:: {0}", reason));
  }
  return {};
}

}  // namespace

// Returns the text for a code. `injection` completes the key, not the finished text:
// "building_req_lock" with "forge" looks up "shop_warning/building/req_lock/forge". Only the first
// entry is used.
std::string WarningHelper::GetWarningText(const std::string& code, std::span<const std::string> injection,
                                          const std::any& context) {
  if (std::optional<std::string> text = TryGetContextedWarning(code, context)) return *text;
  std::optional<std::string> key = KeyOf(code);
  // An unknown code is shown as it is, so a caller may also pass text that is no code.
  if (!key) return code;
  return Localized(injection.empty() ? *key : FormatLoosely(*key, injection.front()));
}

std::optional<ResourceType> WarningHelper::TryGetResource(const PriceContainer& price) {
  // The item of a price is a plain name. If it isn't the name of a resource, the result is empty.
  return ParseEnum<ResourceType>(price.item);
}

WarningCode WarningHelper::GetWarningByPrice(const PriceContainer& price) {
  // A price in something other than a resource is treated like the default resource type, so there
  // is a warning for it too.
  return GetWarningForResource(TryGetResource(price).value_or(ResourceType::defaultValue));
}

ShowWarningTrigger WarningHelper::GetWarningByRequirement(const Requirement& requirement) {
  // Sends the requirement along as context. This is the reason for which TryGetContextedWarning
  // expects a Requirement, and RequirementText then names what is needed.
  return ShowWarningTrigger::Of(ButtonLockReasons::requirement_not_met, requirement);
}

WarningCode WarningHelper::GetBootcampNeedLevelupWarning() {
  Ref<town::ITownBuilding> camp = LazyInjection<town::ITownBuildingsService>()->GetBuilding("boot_camp");
  // A camp that doesn't exist counts as locked, and so does one in a state other than Working. The
  // null check has to come first, as GetBuilding's result is used right after it.
  return camp && camp->state() == town::TownBuildingState::Working ? WarningCode::boot_camp_level_cap
                                                                   : WarningCode::boot_camp_locked;
}

}  // namespace gui
