/*
 * Fetches the shared gui settings, picks colours and layouts from them, and turns names from the
 * game's data into addresses of pictures that GOUtils loads. Where a name is enough, an IconLoader
 * does all the work. The other functions first choose a loader, a name or a fallback, often with a
 * lookup in one of the game's libraries, and then load in the same way. Results that are derived
 * from settings are kept in a ResettableSingleton, so they last until that is reset.
 */
#include "gui/controls/GUIConstants.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/pools/PoolManager.h"
#include "engine/render/Texture.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Image.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/dungeons/DungeonTemplate.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/player/IWorkerLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/town/ITownBuildingsLibrary.h"
#include "game/heroes/Champion.h"
#include "game/heroes/ICharacterManager.h"
#include "game/scene/CharacterLooks.h"
#include "game/scene/photo/IPhotoService.h"
#include "gui/controls/GUISettings.h"
#include "gui/core/HighPriorityGuiCatalogue.h"
#include "gui/core/canvas/ScreenMode.h"
#include "gui/widgets/animation/LibAnimationEntry.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// The list is filled in the constructor only, so data that is added to the settings later doesn't
// appear in an object that already exists.
struct AnimationPacks {
  AnimationPacks() {
    using enum CustomAnimationType;
    // The range test relies on the order of the values in CustomAnimationType: both ends, Punch
    // and PerCharacterOutput, are included, and a new type that is declared outside them gets no
    // entry here.
    for (const LibAnimationData& data : GUIConstants::guiAnimationSettings().animationData)
      if (CustomAnimationType type = data.customAnimationType;
          type >= Punch && type <= PerCharacterOutput && type != NumberScroll && type != FlipColor)
        all.emplace_back(data);
  }
  std::vector<LibAnimationEntry> all;
};

// Returns the library's entry with this name. If no entry has this name, logs an error and returns null.
template <class Library>
const typename Library::Entry* Find(std::string_view ident) {
  return LazyInjection<Library>()->GetEntryByName(ident);
}

// The worker's 3D model. Workers without their own model share the four below.
std::string FigureOf(const WorkerTemplate& worker) {
  static constexpr std::array Ours{"smith", "tailor", "herbalist", "tinker"};
  // A model of the worker's own wins over the shared ones. It is found by the worker's ident, so
  // the two names have to agree.
  if (TheTemplates().HasOwn("Characters/Template/" + worker.ident)) return worker.ident;
  const auto& all = LazyInjection<IWorkerLibrary>()->entries();
  // The worker's place in the library picks the model, so it stays the same as long as the
  // library's order does: index 5 gives 5 % 4 = 1, "tailor". The search compares addresses, so
  // `worker` has to be the library's own object. For a copy it yields the index of the end, which
  // the modulo still keeps inside the array.
  return Ours[size_t(std::ranges::find(all, &worker) - all.begin()) % Ours.size()];
}

}  // namespace

// ---- settings

const GUISettings& GUIConstants::settings() {
  // Keeps the reference that the first lookup found, so that settings() doesn't search by path at
  // each call. The functions below for the other settings do search each time.
  struct Known {
    const GUISettings& settings = SettingsAt<GUISettings>("Settings/GUISettings");
  };
  return ResettableSingleton<Known>().settings;
}

const GUICityDefenceSettings& GUIConstants::cityDefenceSettings() {
  return SettingsAt<GUICityDefenceSettings>("Settings/GUICityDefenceSettings");
}

const GUIScreenModeSettings& GUIConstants::screenModeSetting() {
  return SettingsAt<GUIScreenModeSettings>("Settings/GUIScreenModeSettings");
}

const GUIAnimationSettings& GUIConstants::guiAnimationSettings() {
  return SettingsAt<GUIAnimationSettings>("Settings/GUIAnimationSettings");
}

const HighPriorityGuiCatalogue& GUIConstants::GetHighPriorityGuiCatalogue() {
  return SettingsAt<HighPriorityGuiCatalogue>(HighPriorityGuiCatalogue::LoadPath);
}

const PoolObjectSettings& GUIConstants::GetPoolSettings() {
  // The two constants give "Settings/PoolObjectSettings".
  return SettingsAt<PoolObjectSettings>(Format("{0}/{1}", PoolPath, PoolSettings));
}

const std::vector<LibAnimationEntry>& GUIConstants::animationPacks() {
  return ResettableSingleton<AnimationPacks>().all;
}

Color GUIConstants::GetReagentIntervalColor(double percents) {
  // `percents` runs from 0 to 100, not from 0 to 1. A bound belongs to the interval below it: 25
  // gives bottomInterval and 25.1 preBottomInterval. Nothing is clamped, so a negative value gets
  // the bottom colour and 120 the top one.
  const ReagentIntervalColor& colors = settings().reagentIntervalColors;
  if (percents <= 25) return colors.bottomInterval;
  if (percents <= 50) return colors.preBottomInterval;
  return percents <= 75 ? colors.midInterval : colors.topInterval;
}

Color GUIConstants::GetDifficultyColor(Difficulty difficulty) {
  // If the settings list a difficulty twice, the first entry counts.
  const std::vector<DifficultyColor>& colors = settings().difficultyColors;
  auto found = std::ranges::find(colors, difficulty, &DifficultyColor::difficulty);
  return found == colors.end() ? Rgb(0xFF0000) : found->color;
}

Color GUIConstants::GetCheckDifficultyColor(dungeons::CheckDifficulty difficulty) {
  const std::vector<CheckDifficultyColor>& colors = settings().checkDifficultyColors;
  auto found = std::ranges::find(colors, difficulty, &CheckDifficultyColor::difficulty);
  return found == colors.end() ? Color::White() : found->color;
}

const FitComponentsLayoutTable* GUIConstants::GetLayoutForFitComponentsTable(std::string_view layoutName) {
  // The result points into the settings' own vector, so the caller doesn't own it and must not use
  // it once those settings are gone.
  const std::vector<FitComponentsLayoutTable>& tables = settings().fitComponentsLayoutTables;
  auto found = std::ranges::find(tables, layoutName, &FitComponentsLayoutTable::name);
  return found == tables.end() ? nullptr : &*found;
}

// ---- icons by name

std::string IconLoader::Address(const Name& name, IconSize size) const {
  // Only the name is lower-cased, never the pattern, and the postfix comes after that:
  // LoadReagentIcon with "Dust" and IconSize::small gives "Content/Special_resources/dust_small".
  std::string icon = lowerCase ? ToLower(name.text) : name.text;
  return Format(pattern, hasSmall && size == IconSize::small ? GUIConstants::ToSmallIconName(icon) : icon);
}

void IconLoader::operator()(const Ref<Image>& image, const Name& name, IconOptions options) const {
  (*this)(image, name, IconSize::normal, std::move(options));
}

void IconLoader::operator()(const Ref<Image>& image, const Name& name, IconSize size,
                            IconOptions options) const {
  // The loader can switch the cache on but not off, so a caller who asks for it gets it from each
  // loader.
  options.useDynamicCache |= useDynamicCache;
  GOUtils::LoadAddressableIcon(image, Address(name, size), std::move(options));
}

// ---- icons that are chosen by more than a name

void GUIConstants::LoadRewardSprite(const Ref<Image>& image, RewardType rewardType, const std::string& ident,
                                    IconSize size, IconOptions options) {
  // Passes a copy of `options` to the loader. The subscription case may still move the original,
  // because only one case runs.
  auto load = [&](const IconLoader& loader, const std::string& name) { loader(image, name, size, options); };
  // This is a name, not an address, so it goes through the loader's pattern like any other: an
  // unknown inventory item gives "Content/Items/defaulticon", lower-cased by its loader, and an
  // unknown map item "Content/ShopItems/defaultIcon".
  std::string unknown(DEFAULT_ICON);
  switch (rewardType) {
    case RewardType::resource:
      return load(LoadResourceSprite, ident);
    case RewardType::reagent:
      return load(LoadReagentIcon, ident);
    case RewardType::champion_rank_exp:
      return load(LoadRankExpIcon, ident);
    case RewardType::advertisement:
      return load(LoadAdvertisementIcon, ident);
    case RewardType::inv_misc:
      return load(LoadMiscSprite, ident);
    case RewardType::surface_kit:
      return load(LoadSurfaceItemIcon, ident);
    case RewardType::external_item:
      return load(LoadExternalItemIcon, ident);
    case RewardType::battle_pass_premium:
      return load(LoadBattlePassPremiumIcon, "PremPass");
    case RewardType::subscription:
      // A complete address that already names the small picture, so neither `ident` nor `size`
      // matters here.
      return GOUtils::LoadAddressableIcon(image, "Content/MainResources/video_small", std::move(options));
    case RewardType::inv_item: {
      auto* item = Find<IInventoryLibrary>(ident);
      return load(LoadInventoryItemIcon, item ? item->sprite : unknown);
    }
    case RewardType::unlock_blueprint: {
      auto* blueprint = Find<IBlueprintLibrary>(ident);
      // A blueprint is shown by the sprite of its product. Either of the two can be null, and both
      // cases end at the default icon.
      auto* product = blueprint ? blueprint->productTemplate : nullptr;
      return load(LoadInventoryItemIcon, product ? product->sprite : unknown);
    }
    case RewardType::customisation_item: {
      auto* item = Find<ICustomisationItemsLibrary>(ident);
      // Lower-cased here because LoadCustomisationItemIcon leaves names as they are.
      return load(LoadCustomisationItemIcon, item ? ToLower(item->client.icon) : unknown);
    }
    case RewardType::map_item: {
      auto* item = Find<IMapItemLibrary>(ident);
      // `ident` names the item without a level, so the picture of level 1 stands for it.
      auto* level = item ? item->GetByLevel(1) : nullptr;
      return load(LoadMapItemIcon, level ? level->icon_name : unknown);
    }
    default:
      // Nothing is loaded, so the image keeps the picture it had.
      CustomLog::LogError(Format("reward type: {0} not supported", rewardType));
  }
}

void GUIConstants::LoadFilterIcon(const Ref<Image>& image, const IconLoader::Name& name, bool isHighRes,
                                  IconOptions options) {
  IconLoader{.pattern = isHighRes ? FILTER_SPRITE_PATH_HD : FILTER_SPRITE_PATH_SD, .lowerCase = true}(
      image, name, std::move(options));
}

void GUIConstants::LoadClassIcon(const Ref<Image>& image, const std::string& name, bool isPrem,
                                 IconOptions options) {
  // A premium class has a picture of its own: "knight" becomes
  // "Content/CharacterClassIcon/knight_prem".
  IconLoader{CLASS_ICONS_PATH}(image, isPrem ? name + "_prem" : name, std::move(options));
}

void GUIConstants::LoadStatIconValidated(const Ref<Image>& image, const IconLoader::Name& name,
                                         std::function<bool()> validateFunc) {
  LoadStatIcon(image, name, {.validateFunc = std::move(validateFunc)});
}

void GUIConstants::LoadDungeonRoomIcon(const Ref<Image>& image, const DungeonRoomTemplate* room,
                                       IconOptions options) {
  // A missing room or icon is reported like a failed load, and no address is built from an empty
  // name.
  if (!room || room->client.icon.empty()) return options.onError();
  IconLoader{.pattern = DUNGEONS_SPRITE_PATH, .lowerCase = true}(image, room->client.icon,
                                                                 std::move(options));
}

void GUIConstants::LoadFlagIcon(const Ref<Image>& image, std::string_view name, IconOptions options) {
  constexpr IconLoader flags{LANGUAGE_ICONS_PATH};
  options.isPool = false;
  // The lambda copies `options` before the new handler is assigned, so the copy still holds the
  // caller's own onError. If the neutral flag fails too, that handler runs, and the fallback
  // doesn't call itself again. As isPool is set first, it is off for both loads.
  options.onError = [=] { flags(image, "other_QV", options); };
  flags(image, name, std::move(options));
}

void GUIConstants::LoadLanguageIcon(const Ref<Image>& image, std::string_view locale, IconOptions options) {
  // English has its flag under "en_EN"; other locales are used as the flag's name unchanged.
  LoadFlagIcon(image, locale == "en_US" ? "en_EN" : locale, std::move(options));
}

void GUIConstants::LoadWorkerIcon(const Ref<RawImage>& rawImage, std::string_view name) {
  if (std::optional<scene::CharacterLooks> looks = GetWorkerLooks(name)) {
    // The stub is set only if the image is still blank, so a portrait that is already shown isn't
    // replaced by it.
    if (rawImage && !rawImage->texture())
      rawImage->SetTexture(FindByAddress<Texture>(std::string(AVATAR_STUB)));
    return GOUtils::ShowPhoto(rawImage, LazyInjection<scene::IPhotoService>()->GetHeroPhoto(*looks));
  }
  // Selects the whole texture, since the image may have been showing only a part of an earlier
  // one.
  if (rawImage) rawImage->SetUvRect({0, 0, 1, 1});
  GOUtils::LoadAddressableTexture(rawImage, Format(WORKER_ICONS_PATH, name));
}

std::optional<scene::CharacterLooks> GUIConstants::GetWorkerLooks(std::string_view name) {
  const std::string picture = Format(WORKER_ICONS_PATH, name);
  std::string figure;
  // Workers are tried first, so a worker hides a building with the same name.
  if (const WorkerTemplate* worker = LazyInjection<IWorkerLibrary>()->TryGetValue(name)) {
    figure = FigureOf(*worker);
  } else if (auto* building = LazyInjection<ITownBuildingsLibrary>()->TryGetValue(name)) {
    const std::string& keeper = building->client.preview_template;
    if (building->client.preview_type == CustomerModelType::Preset) figure = keeper;
    // A champion's looks are used only if the building has no picture of its own. If it has one,
    // `figure` stays empty, the result is nullopt, and LoadWorkerIcon loads the picture instead.
    if (building->client.preview_type == CustomerModelType::Champion && !FindAsset<Texture>(picture))
      if (auto champion = LazyInjection<heroes::ICharacterManager>()->GetChampion(keeper))
        return champion->looks();
  }
  if (figure.empty()) return {};
  return scene::CharacterLooks{.skeleton = figure, .portraitColors = PatternName::none, .picture = picture};
}

void GUIConstants::LoadAvatarStub(const Ref<RawImage>& rawImage) {
  GOUtils::LoadAddressableTexture(rawImage, std::string(AVATAR_STUB), {.useDynamicCache = true});
}

std::string GUIConstants::GetTransactionIconName(const IconLoader::Name& action) {
  // Opposite actions can share a picture: "sell_item" uses "buy_item", and "pay_less" uses
  // "discount".
  static constexpr std::pair<std::string_view, std::string_view> icons[] = {
      {"buy_item", "buy_item"},       {"sell_item", "buy_item"},     {"surcharge", "surcharge"},
      {"pay_more", "surcharge"},      {"discount", "discount"},      {"pay_less", "discount"},
      {"roll_energy", "roll_energy"}, {"change_item", "change_item"}};
  for (const auto& [name, icon] : icons)
    if (name == action.text) return std::string(icon);
  CustomLog::LogError(Format("Unexpected action {0}", action.text));
  return "";
}

std::string GUIConstants::GetTransactionIconFullPath(const IconLoader::Name& action) {
  std::string name = GetTransactionIconName(action);
  // The empty name of an unknown action stays empty, for otherwise the pattern would turn it into
  // the address of the bare folder.
  return name.empty() ? name : Format(TRANSACTION_ICONS_PATH, name);
}

void GUIConstants::LoadTransactionIcon(const Ref<Image>& image, std::string_view name, IconOptions options) {
  IconLoader{TRANSACTION_ICONS_PATH}(image, name, std::move(options));
}

std::string GUIConstants::ValidatePath(std::string_view spritePath, bool isSmall) {
  if (spritePath.empty()) {
    CustomLog::LogError("can not load path");
    return "";
  }
  // With `isSmall`, "UI/MainResources/gold" first becomes "MainResources/gold", then
  // "Content/MainResources/gold" and at last "Content/MainResources/gold_small". A path that has
  // "Content/" somewhere gets no second one, and a path outside MainResources ignores `isSmall`.
  std::string path = ReplaceAll(spritePath, "UI/", "");
  if (path.find("Content/") == std::string::npos) path.insert(0, "Content/");
  return isSmall && path.find("MainResources") != std::string::npos ? ToSmallIconName(path) : path;
}

}  // namespace gui
