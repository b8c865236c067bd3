/*
 * Puts together the content of tooltips for rewards, items, heroes, dungeons and the tutorial. A
 * Show method gathers game data and translated texts, turns them into a list of rows with gaps
 * between them, and passes the list to Tooltip, mostly through the local Show helper.
 * ShowRewardTooltip and ShowOfferSlotTooltip choose by reward type first and hand several types on
 * to the specialised methods. Inventory items, blueprints, map items, misc items and skills that
 * can't be found get no tooltip. The methods keep nothing between calls, so the data is read anew
 * each time.
 */
#include "gui/widgets/tooltips/TooltipLibrary.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/heroes/IChampionLibrary.h"
#include "game/data/heroes/ISkillLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/data/items/IReagentLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/dungeons/DungeonBonusViewModel.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "gui/common/SkillHelpers.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

using Line = TooltipTextData;
using Icon = TooltipTextIconData;
using Space = TooltipSpaceData;
using Properties = TooltipPropertiesData;
using Hooks = TooltipLibrary::Hooks;

constexpr int32_t TUTORIAL_TEXT_SIZE = 48;
constexpr float TUTORIAL_WIDTH = 660, TUTORIAL_BORDERS = 42, MAX_WIDTH_WIDE = 800;

// The result can be null, so callers check it before use.
template <class Library>
auto* Find(std::string_view ident) {
  return LazyInjection<Library>()->GetEntryByName(ident);
}

// The hooks always replace the matching three fields of the options, even when they are empty, so
// set these through `hooks` and not through `options`.
void Show(const Ref<SceneObject>& target, const TooltipRows& rows, const Hooks& hooks = {},
          TooltipOptions options = {}) {
  options.overrideTargetRectGo = hooks.targetGraphic;
  options.onShow = hooks.onShow;
  options.onHide = hooks.onHide;
  Tooltip::ShowTooltip(target, rows, std::move(options));
}

// Takes text that is ready to show, while Description takes a key and translates it.
Line GrayLine(std::string_view text) { return Line(TooltipLibrary::Gray(text)); }
Line Description(std::string_view key) { return GrayLine(Localized(key)); }
std::string Or(const std::string& given, const std::string& otherwise) {
  return given.empty() ? otherwise : given;
}

// The icon becomes a full address here, because the view loads it as it stands. Format turns
// numbers and texts alike into the shown value.
Properties::PropertyInfo Property(std::string_view resourceIcon, const TextArg& value) {
  return {Format(GUIConstants::RESOURCE_SPRITE_PATH, resourceIcon), Format("{0}", value)};
}

// Gives an address for an image of its own, whereas StatSprites gives tags that draw the icons
// inside a text.
std::string StatPath(const TextArg& stat) { return Format(GUIConstants::STAT_SPRITE_PATH, stat); }

std::string StatSprites(Stats stat) {
  // The primary value stands for three stats at once, so a single number gets three icons.
  return stat == Stats::primary ? R"(<sprite name="combat"> <sprite name="wits"> <sprite name="perception">)"
                                : Format(R"(<sprite name="{0}">)", stat);
}

std::string ShortDescription(const InventoryItemTemplate& item, Rarity rarity) {
  return Localized(LocalizationUtils::GetShortDescriptionKey(item.type, item.subtype, rarity));
}

// Callers must stop on false: ShowToolTipInvItem reads the rarity with At, which relies on the
// entry being there. The failure is logged here, so they needn't report it again.
bool HasRarity(const InventoryItemTemplate& item, Rarity rarity) {
  if (!item.rarity.Find(rarity)) CustomLog::LogError(Format("{0} is never {1}", item.ident, rarity));
  return item.rarity.Find(rarity);
}

// Returns the first skill that the champion has at this rank.
std::optional<TooltipLibrary::Skill> SkillAtRank(const ChampionTemplate& template_, int32_t rank) {
  // The skills of a champion are read from a preview created at the wanted rank, not from a
  // champion of the player.
  heroes::ChampionPtr champion =
      LazyInjection<heroes::ICharacterManager>()->CreateChampionPreview(template_, {.rank = rank});
  const auto& skills = champion->skills().skills();
  // An empty result makes ShowTeamSkillTooltip explain leader skills in general.
  if (skills.empty()) return {};
  return TooltipLibrary::Skill{skills.front().name(), skills.front().level()};
}

// `effect` is the index of the effect within the level, and matters only for modify_stat, where
// each effect can have its own stat. `reagentIcon` matters only for modify_reagent_drop. An empty
// result means a row without its own icon, which TooltipSkillItem accepts.
std::string EffectIcon(SkillFunc fn, const SkillEffectArgs& level, size_t effect,
                       std::string_view reagentIcon) {
  switch (fn) {
    case SkillFunc::modify_stat:
      // A level may list more effects than stats; those beyond the end get no icon.
      return effect < level.stat.size() ? StatPath(level.stat[effect]) : "";
    case SkillFunc::modify_duration:
      return Format(GUIConstants::DUNGEONS_UPDATE_SELF_REWARDS_PATH, "timer");
    case SkillFunc::modify_rest_duration:
      return Format(GUIConstants::DUNGEONS_UPDATE_SELF_REWARDS_PATH, "resttime");
    case SkillFunc::modify_reagent_drop:
      return reagentIcon.empty() ? "" : Format(GUIConstants::REAGENTS_SPRITE_PATH, reagentIcon);
    case SkillFunc::deactivate_hazzards:
      return StatPath(Stats::luck);
    default:
      // A new kind of skill needs a case above before its effects can be shown, or opening the
      // tooltip throws.
      throw ArgumentError(Format("No icon for a skill that does {0}", fn), "skill");
  }
}

}  // namespace

std::string TooltipLibrary::Gray(std::string_view text) { return WrapWithColorTag(text, "#695A57"); }

// Title and description are keys and get translated, but the icon must be a complete address.
void TooltipLibrary::ShowDescription(Target target, Key title, const std::string& iconPath, Key description) {
  Show(target, {Icon(Localized(title), iconPath), Space(9), Description(description)});
}

// ---- things that the player can get

void TooltipLibrary::ShowRewardTooltip(Target target, const Reward& reward) {
  // Types with a tooltip of their own leave through a return. The others share the default, which
  // builds its texts from the reward's keys and lets the row load the icon from the reward itself.
  switch (reward.type) {
    case RewardType::inv_item:
      return ShowToolTipInvItem(target, reward.item, reward.rarity());
    case RewardType::unlock_blueprint:
      return ShowTooltipBlueprint(target, reward.item, reward.rarity());
    case RewardType::map_item:
      return ShowTooltipMapItem(target, reward.item);
    case RewardType::inv_misc:
      return ShowMiscTooltip(target, reward);
    case RewardType::external_item:
      return ShowTooltipExternalItem(target, reward.item);
    case RewardType::champion_rank: {
      // For this type the count of the reward is the rank. No particular reagent is known here, so
      // the first one in the library provides the icon for effects on reagent drops; with an empty
      // library there is none.
      const auto& reagents = LazyInjection<IReagentLibrary>()->entries();
      if (const ChampionTemplate* champion = Find<IChampionLibrary>(reward.item))
        ShowTeamSkillTooltip(target, SkillAtRank(*champion, reward.count),
                             reagents.empty() ? "" : reagents[0]->ident);
      return;
    }
    default:
      Show(target, {Icon(Localized(LocalizationUtils::GetRewardNameKey(reward)), reward), Space(10),
                    Description(LocalizationUtils::GetRewardDescriptionKey(reward))});
  }
}

void TooltipLibrary::ShowOfferSlotTooltip(Target target, const SpecialOfferMetaType::RewardSlot& slot,
                                          const Hooks& hooks) {
  // The slot holds plain strings. A type that can't be parsed stays empty, equals none of the
  // types below and so ends in the general tooltip. An unreadable rarity counts as common.
  std::optional<RewardType> type = ParseEnum<RewardType>(slot.reward_type);
  Rarity rarity = ParseEnum<Rarity>(slot.reward_rarity).value_or(Rarity::common);
  // Only map items and external items take the slot's own wording. Inventory items and blueprints
  // always use the texts from their templates.
  Wording wording{slot.tooltip_title, slot.tooltip_icon, slot.tooltip_desc};
  if (type == RewardType::inv_item) return ShowToolTipInvItem(target, slot.reward_item, rarity, hooks);
  if (type == RewardType::unlock_blueprint)
    return ShowTooltipBlueprint(target, slot.reward_item, rarity, hooks);
  if (type == RewardType::map_item) return ShowTooltipMapItem(target, slot.reward_item, wording, hooks);
  if (type == RewardType::external_item)
    return ShowTooltipExternalItem(target, slot.reward_item, wording, hooks);

  TooltipRows rows{Icon(Localized(slot.tooltip_title), slot.tooltip_icon)};
  bool isKit = type == RewardType::surface_kit;
  // The prestige row needs both a known kit and a prestige of at least 1; otherwise it is left out
  // and the rest is still shown.
  if (const auto* kit = isKit ? Find<ISurfaceKitsLibrary>(slot.reward_item) : nullptr;
      kit && kit->prestige >= 1)
    rows.push_back(Properties({Property("prestige_small", kit->prestige)}));
  // Kits, and slots whose type couldn't be parsed, get the wider gap before the description.
  rows.push_back(Space(isKit || !type ? 18 : 9));
  // The text is translated first, because the place for the value is in the translation and not in
  // the key.
  rows.push_back(
      GrayLine(StringInjectExtension::TryInject(Localized(slot.tooltip_desc), slot.tooltip_value)));
  Show(target, rows, hooks);
}

void TooltipLibrary::ShowToolTipInvItem(Target target, std::string_view ident, Rarity rarity,
                                        const Hooks& hooks) {
  const InventoryItemTemplate* item = Find<IInventoryLibrary>(ident);
  // The rarity has to be checked before At reads it below.
  if (!item || !HasRarity(*item, rarity)) return;
  std::vector<std::pair<Stats, int32_t>> stats;
  for (const auto& [stat, value] : item->rarity.At(rarity).stats) stats.emplace_back(stat, value);
  // Stats that StatOrder doesn't rank all get 3, and the stable sort keeps them in the order of
  // the data. For example wits, luck, primary have 3, 2, 0 and become primary, luck, wits.
  std::ranges::stable_sort(stats, {}, [](const auto& entry) { return StatOrder(entry.first); });
  Properties properties({});
  // The icon field stays empty because StatSprites already puts the icons into the text.
  for (auto [stat, value] : stats)
    properties.properties.push_back({"", Format("{0} {1}", StatSprites(stat), value)});
  // The row of stats can't wrap, so this tooltip starts at WidthMax and may grow up to
  // MAX_WIDTH_WIDE.
  Show(target,
       {TooltipInvItemData(Localized(item->client.title), item->tier, ShortDescription(*item, rarity),
                           item->subtype),
        Space(15), properties, Space(20), Description(item->client.description)},
       hooks, {.minWidth = Tooltip::WidthMax, .maxWidth = MAX_WIDTH_WIDE, .flexible = true});
}

void TooltipLibrary::ShowTooltipBlueprint(Target target, std::string_view ident, Rarity rarity,
                                          const Hooks& hooks) {
  const BlueprintTemplate* blueprint = Find<IBlueprintLibrary>(ident);
  // A blueprint is described by the item it produces. An unknown blueprint gives a null item too,
  // so the next line covers both cases.
  const InventoryItemTemplate* item = blueprint ? Find<IInventoryLibrary>(blueprint->product.item) : nullptr;
  if (!item || !HasRarity(*item, rarity)) return;
  // The price is asked from a preview of the item, because it is worked out for an item of this
  // rarity and isn't read from the template.
  int32_t price =
      LazyInjection<inventory::IInventoryManager>()->CreateItemPreview(*item, rarity)->softPrice();
  std::string_view scroll = blueprint->isUpgradable() ? "golden_scroll_small" : "scroll_small";
  // The second icon row passes `true`, so the subtype is taken as an item type and not as an
  // address.
  Show(target,
       {Icon(Localized(item->client.title), Format(GUIConstants::RESOURCE_SPRITE_PATH, scroll)), Space(10),
        Icon(Gray(ShortDescription(*item, rarity)), item->subtype, true), Space(15),
        Properties({Property("soft_small", price)}), Space(20), Description(item->client.description)},
       hooks);
}

void TooltipLibrary::ShowTooltipMapItem(Target target, std::string_view ident, const Wording& wording,
                                        const Hooks& hooks) {
  // Both checks come before front(), which must not be called on an empty list. Each failure is
  // logged with the name, and nothing is shown.
  const MapItemTemplate* item = LazyInjection<IMapItemLibrary>()->TryGetValue(ident);
  if (!item) return CustomLog::LogError(Format("can not find map item: {0} in dict map_items.json", ident));
  if (item->levels.empty())
    return CustomLog::LogError(
        Format("can not find map item->levels for: {0} in dict map_items.json", ident));
  // Icon, prestige and size all come from the first level.
  const auto& [number, level] = item->levels.front();
  // Given wording wins over the item's own texts, each part on its own: a slot with just a title
  // still gets the item's icon and description. The description has two fallbacks, first
  // tooltip_desc and then short_description. A given icon is used as a full address, while the
  // level's icon name is put into the path first.
  Show(
      target,
      {Icon(Localized(Or(wording.tooltip_title, item->client.title)),
            Or(wording.tooltip_icon, Format(GUIConstants::MAP_ITEM_SPRITE_PATH, level.icon_name))),
       Properties({Property("prestige_small", level.prestige),
                   Property("size_small", Format("{0}x{1}", level.w, level.h))}),
       Space(18),
       Description(Or(wording.tooltip_descr, Or(item->client.tooltip_desc, item->client.short_description)))},
      hooks);
}

void TooltipLibrary::ShowTooltipExternalItem(Target target, std::string_view ident, const Wording& wording,
                                             const Hooks& hooks) {
  // There is no lookup here. Without wording the keys are derived from `ident` alone, so an
  // unknown name still opens a tooltip.
  Show(target,
       {Line(Localized(Or(wording.tooltip_title, LocalizationUtils::GetExteriorNameKey(ident)))), Space(10),
        Icon(Gray(Localized("gui/general/type/external_item")), "exterior", true), Space(20),
        Description(Or(wording.tooltip_descr, LocalizationUtils::GetExteriorDescrKey(ident)))},
       hooks);
}

void TooltipLibrary::ShowMiscTooltip(Target target, const Reward& reward) {
  const MiscItemTemplate* item = Find<IMiscItemsLibrary>(reward.item);
  // An unknown item shows nothing and logs nothing here.
  if (!item) return;
  const std::string& key = item->client.tooltip_description;
  Show(target,
       {Icon(Localized(item->client.title), Format(GUIConstants::CONSUMABELS_ICONS_PATH, item->ident)),
        Space(9),
        key.empty() ? GrayLine(LocalizationUtils::GetRewardDescriptionKey(reward)) : Description(key)});
}

void TooltipLibrary::ShowBoosterTooltip(Target target, MiscType miscType) {
  TooltipRows rows;
  // Wider than the single counts, so that adding them up doesn't overflow.
  int64_t total = 0;
  for (const MiscItemTemplate* item : LazyInjection<IMiscItemsLibrary>()->entries()) {
    if (item->type != miscType) continue;
    // Items that the player doesn't have are listed as well, with a count of 0, which the view
    // shows in a different colour.
    int32_t count = LazyInjection<inventory::IMiscItemsManager>()->GetCount(item->ident);
    total += count;
    // The gap comes before each item, so the first one is also set apart from the title, which is
    // added later.
    rows.push_back(Space(9));
    rows.push_back(TooltipBoosterData(item->ident, count, Localized(item->client.title),
                                      miscType == MiscType::booster || miscType == MiscType::booster_key));
  }
  // The title contains the total, which is known only after the loop, so it is put in front of the
  // finished rows. If no item matches, the title stands alone with a total of 0.
  rows.insert(rows.begin(), Line(Localized(LocalizationUtils::GetBoosterTooltipKey(miscType), total)));
  Show(target, rows);
}

void TooltipLibrary::ShowOverLimitedTooltip(Target target, int64_t limitedCount, int64_t totalCount) {
  Show(target,
       {Icon(Localized("tooltip/reward_overlimit/title"), "Content/Icons/Limits/overlimit-notification"),
        Description("tooltip/reward_overlimit/description"),
        Line(Localized("tooltip/reward_overlimit/count", limitedCount, totalCount))});
}

// ---- heroes and dungeons

void TooltipLibrary::ShowCharacterProgressTooltip(Target target, int32_t current, int32_t goal,
                                                  Key descriptionLocale) {
  // Used for the number and for the text that replaces the bar, so that both have the same colour.
  auto faded = [](std::string_view text) { return Line(WrapWithColorTag(text, "#8B837F")); };
  // 30 of 100 shows "30/100" and a bar. 100 of 100 shows only "100" and the text for the highest
  // level. A goal of 0 with 0 points also counts as finished, so the bar isn't given an empty
  // range.
  bool goesOn = current < goal;
  // One branch is turned into a TooltipRow explicitly because the two have different types, and
  // the conditional operator needs a common one.
  Show(target, {Line(Localized("tooltip/exp/title")), Space(21),
                faded(goesOn ? Format("{0}/{1}", current, goal) : std::to_string(current)), Space(9),
                goesOn ? TooltipRow(TooltipProgressBarData(current, goal))
                       : faded(Localized("gui/window/character_info/level_max/progress")),
                Space(21), Line(Localized(descriptionLocale))});
}

void TooltipLibrary::ShowTeamSkillTooltip(Target target, const std::optional<Skill>& skill,
                                          std::string_view reagentIcon) {
  // Without a skill there is still something to explain, so this is a normal case and not an
  // error, unlike an unknown skill or level below.
  if (!skill)
    return ShowDescription(target, "gui/window/character_info/skill_type/leader",
                           Format(GUIConstants::MAIN_MENU_PATH, "Personages"),
                           "tooltip/leader_skill/description");
  const SkillTemplate* template_ = Find<ISkillLibrary>(skill->name);
  if (!template_) return;
  const SkillEffectArgs* level = template_->levels.Find(skill->level);
  if (!level) return CustomLog::LogError(Format("{0} has no level {1}", skill->name, skill->level));

  // The value belongs to the whole skill at this level, so each effect row repeats it.
  std::string value = SkillHelpers::GetValueText(skill->name, skill->level);
  TooltipRows rows{TooltipSkillTitleData(Format(GUIConstants::SKILL_ICONS_PATH, skill->name),
                                         Localized(level->client.title),
                                         Localized("gui/window/character_info/skill_effect/title")),
                   Space(31.5f)};
  const std::vector<std::string>& effects = level->client.effect;
  // The index links an effect's text to its stat in EffectIcon, so both lists must keep the same
  // order.
  for (size_t i = 0; i < effects.size(); ++i) {
    rows.push_back(
        TooltipSkillData(EffectIcon(template_->fn, *level, i, reagentIcon), value, Localized(effects[i])));
    // Gaps of 21 separate the effects, and a smaller one of 10 ends the tooltip: two effects are
    // followed by 21 and 10.
    rows.push_back(Space(i + 1 < effects.size() ? 21 : 10));
  }
  Show(target, rows);
}

void TooltipLibrary::ShowDungeonBonusTooltip(Target target, const dungeons::DungeonBonusViewModel& model) {
  TooltipRows rows{Line(model.tooltipCaption), Space(30)};
  for (const dungeons::DungeonBonusTooltipRowViewModel& row : model.tooltipRows) {
    rows.push_back(TooltipDungeonBonusData(row.bonus, row.text));
    // The last row is recognised by its address, so `row` must remain a reference. With a copy, no
    // address would match and the last gap would be 21 as well.
    rows.push_back(Space(&row != &model.tooltipRows.back() ? 21 : 10));
  }
  Show(target, rows);
}

void TooltipLibrary::ShowStatsTooltip(Target target, const OrderedMap<Stats, int32_t>& stats) {
  // The row's font size of 46 applies to the icons, while the tag sets the number itself to 42.
  auto line = [](Stats stat, int32_t value) {
    return Line(Format("{0} <size=42>{1}</size>", StatSprites(stat), value), 46);
  };
  TooltipRows rows{Line(Localized("gui/general/params/title")), Space(21)};
  // The primary value comes first wherever it is in the map, and needs no gap of its own after the
  // 21 above. The loop then skips it, so that it isn't shown twice.
  if (const int32_t* primary = stats.Find(Stats::primary)) rows.push_back(line(Stats::primary, *primary));
  // The other stats keep the order of the map; StatOrder isn't applied here.
  for (const auto& [stat, value] : stats)
    if (stat != Stats::primary) rows.insert(rows.end(), {Space(9), line(stat, value)});
  Show(target, rows, {}, {.maxWidth = 636, .flexible = true});
}

void TooltipLibrary::ShowFreeRepairTooltip(Target target, bool buffed) {
  TooltipRows rows{Description("gui/window/repair/free_repair_tooltip")};
  // The extra line is added below the general text and doesn't replace it.
  if (buffed)
    rows.insert(rows.end(),
                {Space(14), Line(WrapWithColorTag(Localized("gui/window/repair/free_repair_tooltip_buffed"),
                                                  "#1BB233"))});
  Show(target, rows, {}, {.maxWidth = 534});
}

void TooltipLibrary::ShowBreakdownChanceTooltip(Target target) {
  Show(target, {Icon(Localized("gui/general/params/break_chance"), StatPath("broken_armor")), Space(10),
                Description("gui/general/params/break_chance/description")});
}

// A lower number comes first. Stats without a rank share 3, so sort with a stable algorithm to
// keep their order.
int32_t TooltipLibrary::StatOrder(Stats stat) {
  return stat == Stats::primary ? 0 : stat == Stats::stamina ? 1 : stat == Stats::luck ? 2 : 3;
}

// ---- other tooltips

void TooltipLibrary::ShowTutorialTooltip(Target target, Key title, Key description, Delegate<> onClosed) {
  // The description goes in first, because the title is optional and can be put in front of it
  // together with its own gap.
  TooltipRows rows{Line(Gray(Localized(description)), TUTORIAL_TEXT_SIZE), Space(9)};
  if (!title.empty()) rows.insert(rows.begin(), {Line(Localized(title), TUTORIAL_TEXT_SIZE), Space(9)});
  // Calls Tooltip directly instead of the local Show, because the tooltip that was opened is
  // needed for the subscription below.
  Ref<Tooltip> tooltip = Tooltip::ShowTooltip(
      target, rows,
      {.canReopen = true, .showBlock = true, .maxWidth = TUTORIAL_WIDTH, .border = TUTORIAL_BORDERS});
  // If no tooltip was opened, it can never report that it closed. The callback runs at once
  // instead, so that a caller who waits for it can go on.
  if (!tooltip) return onClosed();
  tooltip->onClosed.Add(std::move(onClosed)).Keep();
}

void TooltipLibrary::ShowOutpostPrestige(Target target, int32_t prestige) {
  Show(target, {Line(Localized("gui/outpost_prestige/title")), Space(10), GrayLine(std::to_string(prestige)),
                Space(10), Line(Localized("gui/outpost_prestige/desc"))});
}

}  // namespace gui
