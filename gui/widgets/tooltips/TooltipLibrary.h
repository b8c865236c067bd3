#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/store/RKOfferItem.h"
#include "game/data/Rarity.h"
#include "game/data/Stats.h"
#include "game/data/items/ItemEnums.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace dungeons {
struct DungeonBonusViewModel;
}

namespace gui {

// Ready-made tooltips for the game's items. If an item is missing in the game's data, this is logged and no
// tooltip opens.
class TooltipLibrary {
 public:
  using Target = const Ref<SceneObject>&;
  using Key = std::string_view;
  // Options for the tooltips of an offer's rewards. Taps on `targetGraphic` count as taps on the target.
  struct Hooks {
    Ref<SceneObject> targetGraphic;
    Delegate<> onShow, onHide;
  };
  // Keys of a title and a description, and an icon's address. An empty one leaves the item's own.
  struct Wording {
    std::string tooltip_title, tooltip_icon, tooltip_descr;
  };
  struct Skill {
    std::string name;
    int32_t level = 1;
  };

  // Returns the text in the colour for descriptions.
  static std::string Gray(std::string_view text);
  // Shows a common tooltip: a title with an icon, and a description.
  static void ShowDescription(Target target, Key title, const std::string& iconPath, Key description);

  // ---- things that the player can get
  static void ShowRewardTooltip(Target target, const Reward& reward);
  static void ShowOfferSlotTooltip(Target target, const SpecialOfferMetaType::RewardSlot& rewardSlot,
                                   const Hooks& hooks = {});
  static void ShowToolTipInvItem(Target target, std::string_view ident, Rarity rarity,
                                 const Hooks& hooks = {});
  static void ShowTooltipBlueprint(Target target, std::string_view ident, Rarity rarity,
                                   const Hooks& hooks = {});
  static void ShowTooltipMapItem(Target target, std::string_view ident, const Wording& wording = {},
                                 const Hooks& hooks = {});
  static void ShowTooltipExternalItem(Target target, std::string_view ident, const Wording& wording = {},
                                      const Hooks& hooks = {});
  static void ShowMiscTooltip(Target target, const Reward& reward);
  // Shows all items of this type, for example all keys, and how many of each the player has.
  static void ShowBoosterTooltip(Target target, MiscType miscType);
  static void ShowOverLimitedTooltip(Target target, int64_t limitedCount, int64_t totalCount);

  // ---- heroes and dungeons
  static void ShowCharacterProgressTooltip(Target target, int32_t current, int32_t goal,
                                           Key descriptionLocale);
  // If `skill` is empty, the tooltip explains what a leader's skill is.
  static void ShowTeamSkillTooltip(Target target, const std::optional<Skill>& skill,
                                   std::string_view reagentIcon);
  static void ShowChampionSkillTooltip(Target target, const std::optional<Skill>& skill) {
    ShowTeamSkillTooltip(target, skill, "");
  }
  static void ShowDungeonBonusTooltip(Target target, const dungeons::DungeonBonusViewModel& model);
  static void ShowStatsTooltip(Target target, const OrderedMap<Stats, int32_t>& stats);
  static void ShowFreeRepairTooltip(Target target, bool buffed);
  static void ShowBreakdownChanceTooltip(Target target);
  static int32_t StatOrder(Stats stat);

  // ---- other tooltips
  // Blocks the screen until the player taps. `title` may be empty.
  static void ShowTutorialTooltip(Target target, Key title, Key description, Delegate<> onClosed);
  static void ShowOutpostPrestige(Target target, int32_t prestige);
};

}  // namespace gui
