/*
 * Offers windows one place from which to get shared settings and load icons. An icon's name, given
 * as text or as an enum value, is converted to IconLoader::Name, adjusted by the loader's flags,
 * put into the pattern's "{0}" and passed to GOUtils. The loaders are constexpr objects with a
 * call operator, so a call looks the same whether it reaches a loader or one of the static
 * functions. The class has no data that changes; what the functions return or load depends on the
 * settings, the game's libraries and their arguments.
 */
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "game/data/ResourceType.h"
#include "game/data/RewardType.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/dungeons/CheckDifficulty.h"
#include "gui/controls/Sorting.h"
#include "gui/core/assets/GOUtils.h"
#include "libs/base/ResettableSingleton.h"

namespace core {
struct PoolObjectSettings;
}
namespace data {
struct DungeonRoomTemplate;
}
namespace scene {
struct CharacterLooks;
}

namespace gui {

class LibAnimationEntry;
struct FitComponentsLayoutTable;
struct GUIAnimationSettings;
struct GUICityDefenceSettings;
struct GUIScreenModeSettings;
struct GUISettings;
struct HighPriorityGuiCatalogue;

// Returns the settings from the file at `path`, or the defaults of T if there is no such file.
template <class T>
const T& SettingsAt(std::string_view path) {
  // T has to be a complete type where this is called, although this header only declares the
  // settings types.
  Ref<T> found = FindAsset<T>(path);
  // The defaults live in a singleton because the function returns a reference, and a local T would
  // be gone by the time the caller reads it.
  return found ? *found : ResettableSingleton<T>();
}

// Some icons have a second, small picture.
enum class IconSize : bool { normal, small };

// Loads icons of one kind into images. The icon is given by its name, or by an enum value of the same name:
//
//   GUIConstants::LoadInventoryItemIcon(_icon, item.sprite);
//   GUIConstants::LoadResourceSprite(_icon, ResourceType::soft, IconSize::small);
struct IconLoader {
  // The constructors aren't explicit, so that a literal, a string, a view or an enum value can be
  // passed straight to a loader. The text is copied or moved in, so a view has to stay valid only
  // while the Name is being made.
  struct Name {
    // `text` must not be null, because std::string can't be built from a null pointer.
    Name(const char* text) : text(text) {}
    Name(std::string text) : text(std::move(text)) {}
    Name(std::string_view text) : text(text) {}
    // The enum value's name becomes part of the address: ResourceType::soft loads
    // "Content/MainResources/soft" through LoadResourceSprite. Renaming such a value therefore
    // means renaming its picture too.
    template <NamedEnum E>
    Name(E value) : text(NameOf(value)) {}
    std::string text;
  };

  // A view that owns nothing, so its text has to outlive the loader. The constants below refer to
  // string literals, which last as long as the program.
  std::string_view pattern;
  bool lowerCase = false;
  bool hasSmall = false;  // if false, IconSize::small loads the normal picture
  bool useDynamicCache = false;

  // Builds the address without loading anything, for callers that need only the text.
  std::string Address(const Name& name, IconSize size = IconSize::normal) const;
  // Loads the normal picture. To get the small one, the size has to be passed before the options.
  void operator()(const Ref<Image>& image, const Name& name, IconOptions options = {}) const;
  void operator()(const Ref<Image>& image, const Name& name, IconSize size, IconOptions options = {}) const;
};

// The settings for the looks of windows, and the functions that load their icons.
class GUIConstants {
 public:
  using Sorting = gui::Sorting;
  using Path = std::string_view;

  // The settings. Their types are declared in GUISettings.h, or next to the code that uses them.
  static const GUISettings& settings();
  static const GUICityDefenceSettings& cityDefenceSettings();
  static const GUIScreenModeSettings& screenModeSetting();
  static const GUIAnimationSettings& guiAnimationSettings();
  static const HighPriorityGuiCatalogue& GetHighPriorityGuiCatalogue();
  static const PoolObjectSettings& GetPoolSettings();
  // The animations in guiAnimationSettings(), without those of the types NumberScroll and FlipColor.
  static const std::vector<LibAnimationEntry>& animationPacks();

  static Color GetReagentIntervalColor(double percents);
  // Without a colour for the difficulty, GetDifficultyColor returns red, and GetCheckDifficultyColor white.
  static Color GetDifficultyColor(Difficulty difficulty);
  static Color GetCheckDifficultyColor(dungeons::CheckDifficulty difficulty);
  static const FitComponentsLayoutTable* GetLayoutForFitComponentsTable(std::string_view layoutName);

  static constexpr std::string_view PoolPath = "Settings", PoolSettings = "PoolObjectSettings";
  // Text, unlike ResourceIcons::HardColor, which is a Color that comes from the settings. Changing
  // one doesn't change the other.
  static constexpr std::string_view HardColor = "#FFD600";
  // The array takes its size from the list, so a resource can be added without changing a count
  // here.
  static constexpr std::array BlueprintInfoResourcesList{
      ResourceType::metal, ResourceType::leather, ResourceType::plastic, ResourceType::chemical,
      ResourceType::steel, ResourceType::cloth,   ResourceType::rubber,  ResourceType::plant};

  // ---- addresses of icons; "{0}" stands for the icon's name
  static constexpr Path FILTER_SPRITE_PATH_SD = "Content/PrioritizedCache/0/Filters/{0}";
  // Holds pictures for the same names as the SD folder. LoadFilterIcon picks the folder with
  // `isHighRes` instead of adding a postfix.
  static constexpr Path FILTER_SPRITE_PATH_HD = "Content/Icons/Filters_hd/{0}";
  static constexpr Path ITEM_SPRITE_PATH = "Content/Items/{0}";
  static constexpr Path MAP_ITEM_SPRITE_PATH = "Content/ShopItems/{0}";
  static constexpr Path SURFACES_SPRITE_PATH = "Content/Surfaces/{0}";
  static constexpr Path EXTERNAL_ITEM_SPRITE_PATH = "Content/External_Items/{0}";
  static constexpr Path WALLITEM_SPRITE_PATH = "Content/WallItems/{0}";
  static constexpr Path RESOURCE_SPRITE_PATH = "Content/MainResources/{0}";
  static constexpr Path REAGENTS_SPRITE_PATH = "Content/Special_resources/{0}";
  static constexpr Path DUNGEONS_SPRITE_PATH = "Content/Dungeons/Locations/{0}";
  static constexpr Path DUNGEONS_UPDATE_SELF_REWARDS_PATH = "Content/Icons/Dungeons/Rewards/{0}";
  static constexpr Path EMOJI_ICON_PATH = "Content/Icons/Dungeons/CheckResults/{0}";
  static constexpr Path BOUNTY_BOARD_DIFFICULTY_PATH = "Content/Base/BountyDifficulty/{0}";
  static constexpr Path STAT_SPRITE_PATH = "Content/Icons/Stats/{0}";
  static constexpr Path RARITY_SPRITE_PATH = "Content/Items_rarity/{0}";
  // Has no folder, as LoadRewardSprite uses it as an icon's name. Each folder that it is combined
  // with there needs a picture with this name: items, map items and the player's customisation
  // items.
  static constexpr Path DEFAULT_ICON = "defaultIcon";
  static constexpr Path TRANSACTION_ICONS_PATH = "Content/Icons/Transaction/{0}";
  static constexpr Path CONSUMABELS_ICONS_PATH = "Content/Consumables/{0}";
  // Resources, rank experience and advertisements share one folder, so a name that is used for one
  // of these kinds can't have another picture for a different kind.
  static constexpr Path RANK_EXP_ICONS_PATH = "Content/MainResources/{0}";
  static constexpr Path ADVERTISEMENT_ICONS_PATH = "Content/MainResources/{0}";
  static constexpr Path BUILDINGS_ICONS_PATH = "Content/BuildingBuyIcon/{0}";
  static constexpr Path HEROES_ICONS_PATH = "Content/Icons/Heroes/{0}";
  static constexpr Path CLASS_ICONS_PATH = "Content/CharacterClassIcon/{0}";
  static constexpr Path SKILL_ICONS_PATH = "Content/CharacterSkillIcon/{0}";
  static constexpr Path WORKER_ICONS_PATH = "Content/Worker/{0}";
  static constexpr Path MAIN_MENU_PATH = "Content/Icons/Main menu/{0}";
  static constexpr Path LANGUAGE_ICONS_PATH = "Content/Languages/{0}";
  static constexpr Path EMOTION_ICONS_PATH = "Content/EmotionBubbles/{0}";
  static constexpr Path GUILD_SPRITE_PATH = "Content/Icons/Guild/{0}";
  static constexpr Path LADDER_ICONS_PATH = "Content/Ladder/{0}";
  static constexpr Path DEFENDER_TYPE_ICONS_PATH = "Content/Icons/DefenderTypes/{0}";
  static constexpr Path PLAYER_CUSTOMIZATION_ITEM_SPRITE_PATH = "Content/Icons/Customisation/Player/{0}";
  static constexpr Path BATTLEPASS_ICONS_PATH = "Content/Icons/BattlePass/{0}";
  static constexpr Path OUTPOST_ICON_PATH = "Content/Outpost/{0}";
  // ToSmallIconName adds this at the very end, so names and addresses must not carry a file
  // extension: "gold.png" would become "gold.png_small".
  static constexpr Path SMALL_ICON_NAME_POSTFIX = "_small";
  // A complete address without "{0}". It lies in the folder of WORKER_ICONS_PATH, so
  // LoadWorkerIcon would find the same picture under the name "city_locked".
  static constexpr Path AVATAR_STUB = "Content/Worker/city_locked";
  static constexpr Path TOWN_DEFENCE_EMOTION_PATH = "Content/TownDefence/TownDefenceEmotionBubbles/{0}";
  static constexpr Path TOWN_DEFENCE_ENEMIES_PATH = "Content/TownDefence/TownDefenceEnemies/{0}";
  // The same folder as EMOJI_ICON_PATH, so if the pictures move, both constants have to change.
  static constexpr Path CHECK_RESULT_DIFFICULTY_PATH = "Content/Icons/Dungeons/CheckResults/{0}";
  static constexpr Path DUNGEONS_PERKS_PATH = "Content/Dungeons/Perks/{0}";
  static constexpr Path DUNGEONS_HAZARD_PATH = "Content/Dungeons/Hazards/{0}";
  static constexpr Path RUNGAME_ABILITY_PATH = "Content/RunGame/Abilities/{0}";

  // ---- icons by name
  static constexpr IconLoader LoadResourceSprite{
      .pattern = RESOURCE_SPRITE_PATH, .hasSmall = true, .useDynamicCache = true};
  static constexpr IconLoader LoadReagentIcon{
      .pattern = REAGENTS_SPRITE_PATH, .lowerCase = true, .hasSmall = true, .useDynamicCache = true};
  static constexpr IconLoader LoadMiscSprite{.pattern = CONSUMABELS_ICONS_PATH, .hasSmall = true};
  // There is no small picture for items, so IconSize::small, which LoadRewardSprite may pass on,
  // still gives "Content/Items/sword" for "Sword".
  static constexpr IconLoader LoadInventoryItemIcon{.pattern = ITEM_SPRITE_PATH, .lowerCase = true};
  static constexpr IconLoader LoadRankExpIcon{.pattern = RANK_EXP_ICONS_PATH, .hasSmall = true};
  static constexpr IconLoader LoadAdvertisementIcon{.pattern = ADVERTISEMENT_ICONS_PATH, .hasSmall = true};
  // Only the pattern is given in this short form, so the flags keep their defaults: the name's
  // case stays, the size is ignored and the loader doesn't ask for the dynamic cache.
  static constexpr IconLoader LoadMapItemIcon{MAP_ITEM_SPRITE_PATH};
  static constexpr IconLoader LoadCustomisationItemIcon{PLAYER_CUSTOMIZATION_ITEM_SPRITE_PATH};
  static constexpr IconLoader LoadSurfaceItemIcon{SURFACES_SPRITE_PATH};
  static constexpr IconLoader LoadExternalItemIcon{EXTERNAL_ITEM_SPRITE_PATH};
  // LoadRewardSprite always passes the name "PremPass" here; with IconSize::small that gives
  // "Content/Icons/BattlePass/PremPass_small".
  static constexpr IconLoader LoadBattlePassPremiumIcon{.pattern = BATTLEPASS_ICONS_PATH, .hasSmall = true};
  static constexpr IconLoader LoadRunGameAbilitySprite{.pattern = RUNGAME_ABILITY_PATH, .hasSmall = true};
  static constexpr IconLoader LoadOutpostSprite{
      .pattern = OUTPOST_ICON_PATH, .hasSmall = true, .useDynamicCache = true};
  static constexpr IconLoader LoadStatIcon{.pattern = STAT_SPRITE_PATH, .lowerCase = true};
  static constexpr IconLoader LoadCheckDifficulty{.pattern = CHECK_RESULT_DIFFICULTY_PATH, .lowerCase = true};
  static constexpr IconLoader LoadDungeonUpdateSelfRewardIcon{.pattern = DUNGEONS_UPDATE_SELF_REWARDS_PATH,
                                                              .lowerCase = true};
  // Reads the same folder as the loader above but keeps the name's case: "Hard" stays "Hard" here
  // and becomes "hard" there. The two can't be swapped where file names are case-sensitive.
  static constexpr IconLoader LoadDungeonDungeonRoomDifficultyIcon{DUNGEONS_UPDATE_SELF_REWARDS_PATH};
  static constexpr IconLoader LoadDifficultyIcon{DUNGEONS_UPDATE_SELF_REWARDS_PATH};
  static constexpr IconLoader LoadTownDefenceEmotionIcon{TOWN_DEFENCE_EMOTION_PATH};
  static constexpr IconLoader LoadTownDefenceEnemyIcon{TOWN_DEFENCE_ENEMIES_PATH};
  static constexpr IconLoader LoadCharacterPerkIcon{.pattern = DUNGEONS_PERKS_PATH, .lowerCase = true};
  static constexpr IconLoader LoadHazardIcon{.pattern = DUNGEONS_HAZARD_PATH, .lowerCase = true};
  static constexpr IconLoader LoadBountyDifficultyBackground{BOUNTY_BOARD_DIFFICULTY_PATH};
  static constexpr IconLoader LoadBuildingsIcon{BUILDINGS_ICONS_PATH};
  static constexpr IconLoader LoadSkillIcon{SKILL_ICONS_PATH};
  static constexpr IconLoader LoadEmotionIcon{EMOTION_ICONS_PATH};
  // Reads the guild folder, while LoadRankExpIcon reads MainResources, so the two take different
  // sets of names.
  static constexpr IconLoader LoadRankIcon{.pattern = GUILD_SPRITE_PATH, .lowerCase = true};
  static constexpr IconLoader LoadDefenderTypeIcon{DEFENDER_TYPE_ICONS_PATH};

  // ---- icons that are chosen by more than a name
  static void LoadRewardSprite(const Ref<Image>& image, RewardType rewardType, const std::string& ident,
                               IconSize size = IconSize::normal, IconOptions options = {});
  static void LoadFilterIcon(const Ref<Image>& image, const IconLoader::Name& name, bool isHighRes = false,
                             IconOptions options = {});
  static void LoadClassIcon(const Ref<Image>& image, const std::string& name, bool isPrem = false,
                            IconOptions options = {});
  // Short for LoadStatIcon with just a validateFunc; the other options keep their defaults.
  static void LoadStatIconValidated(const Ref<Image>& image, const IconLoader::Name& name,
                                    std::function<bool()> validateFunc);
  // `room` may be null. Then, or if the room has no icon, options.onError is called and nothing is
  // loaded.
  static void LoadDungeonRoomIcon(const Ref<Image>& image, const DungeonRoomTemplate* room,
                                  IconOptions options = {});
  // If the flag's picture is missing, LoadFlagIcon and LoadLanguageIcon show a neutral flag.
  static void LoadFlagIcon(const Ref<Image>& image, std::string_view name, IconOptions options = {});
  static void LoadLanguageIcon(const Ref<Image>& image, std::string_view locale, IconOptions options = {});
  // Shows a portrait of the worker `name`, or of the person who works in the building `name`.
  static void LoadWorkerIcon(const Ref<RawImage>& rawImage, std::string_view name);
  // Returns nullopt if the person has no model to take a photo of, or if `name` is neither a
  // worker nor a building. LoadWorkerIcon then falls back to the picture in WORKER_ICONS_PATH.
  static std::optional<scene::CharacterLooks> GetWorkerLooks(std::string_view name);
  static void LoadAvatarStub(const Ref<RawImage>& rawImage);

  // ---- icons of the player's actions in a trade with a customer, such as "discount" and "surcharge"
  static std::string GetTransactionIconName(const IconLoader::Name& action);
  static std::string GetTransactionIconFullPath(const IconLoader::Name& action);
  // `name` is the picture's own name, not an action: "sell_item" is not mapped to "buy_item" here.
  static void LoadTransactionIcon(const Ref<Image>& image, std::string_view name, IconOptions options = {});
  // Taken for enum values. It maps the action to its picture first, so a value named sell_item
  // loads "Content/Icons/Transaction/buy_item". For an action without a picture an error is
  // logged, and the address that is passed on is empty.
  template <NamedEnum Action>
  static void LoadTransactionIcon(const Ref<Image>& image, Action action, IconOptions options = {}) {
    GOUtils::LoadAddressableIcon(image, GetTransactionIconFullPath(action), std::move(options));
  }

  // Works for a bare name, as in IconLoader::Address, and for a whole address, as in ValidatePath,
  // because it only appends.
  static std::string ToSmallIconName(std::string_view name) {
    return std::string(name).append(SMALL_ICON_NAME_POSTFIX);
  }
  // The address of an icon whose path stands in the game's data. An empty path gives an empty address, and an
  // error is logged. `isSmall` only matters for resources.
  static std::string ValidatePath(std::string_view spritePath, bool isSmall = false);
};

}  // namespace gui
