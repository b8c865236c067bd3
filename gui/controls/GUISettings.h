/*
 * Describes the settings as plain structs that hold defaults, a few of them with small lookup
 * methods. GUISettings and GUICityDefenceSettings are assets of their own, and the other structs
 * are parts that they are made of or types nested in those parts. Each struct names its fields a
 * second time in FIELDS, so a field that is added, renamed or removed has to be changed in both
 * places. Code reads the values through GUIConstants, which falls back to the defaults written
 * here if there is no file.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/motion/Ease.h"
#include "engine/render/Material.h"
#include "engine/ui/FontAsset.h"
#include "engine/ui/Sprite.h"
#include "game/data/ResourceType.h"
#include "game/data/RewardType.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/heroes/PatternName.h"
#include "game/data/town/TownDefenceEnums.h"
#include "game/dungeons/CheckDifficulty.h"
#include "gui/core/UIMode.h"
#include "gui/core/assets/GOUtils.h"

namespace data {
struct PriceContainer;
struct Reward;
}  // namespace data

// The colours, materials and timings (in seconds) that windows share: GUIConstants::settings(), from
// assets/resources/Settings/GUISettings.json.
namespace gui {

// A colour from a number such as 0xFF6332.
constexpr Color Rgb(uint32_t rgb) {
  // Shifting and masking take out one byte for each channel: 0xFF6332 has 255, 99 and 50, which
  // gives red 1, green about 0.39 and blue about 0.2. Alpha is always 1. Red isn't masked, so a
  // number above 0xFFFFFF would make it greater than 1; don't put an alpha byte in front.
  return {float(rgb >> 16) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, 1};
}

// ---- general

struct ImageLoaderSprite {
  LoaderSpriteType type = LoaderSpriteType::None;
  Ref<Sprite> sprite;
  FIELDS(type, sprite)
};

struct GUIMaterials {
  Ref<Material> grayScaler_half, grayScale_full, buttonFlashMaterial, perkFlashMaterial;
  FIELDS(grayScaler_half, grayScale_full, buttonFlashMaterial, perkFlashMaterial)
};

struct TextColors {
  Color positiveText, normalText, warningText, timerTextColor, injureTextColor;
  FIELDS(positiveText, normalText, warningText, timerTextColor, injureTextColor)
};

struct WarningColors {
  Color standart, neutral, workerLevel, rebooting;
  FIELDS(standart, neutral, workerLevel, rebooting)
};

// Where warnings appear in one WarningMode. A `position` of -260 is 260 units below the screen's top.
struct WarningSettings {
  WarningMode mode = WarningMode::top;
  int32_t position = 0;
  FIELDS(mode, position)
};

struct SelectedTabSettings {
  Color unSelectedColor;
  // With the defaults of 1, tabs in all three states are fully opaque.
  float unSelectedAlpha = 1, lockedTabAlpha = 1, selectedTabAlpha = 1;
  FIELDS(unSelectedColor, unSelectedAlpha, lockedTabAlpha, selectedTabAlpha)
};

// The colours of a pattern that is drawn behind a card.
struct PatternColors {
  // The key for PatternPalette::GetColor. An entry that is left at `none` can't be found by name,
  // but it still is among those that GetRandomColor picks from.
  PatternName name = PatternName::none;
  Color forwardPatternColor, backwardPatternColor, patternBackColor, borderColor;
  FIELDS(name, forwardPatternColor, backwardPatternColor, patternBackColor, borderColor)
};

struct PatternPalette {
  // The names should differ, because GetColor stops at the first match.
  std::vector<PatternColors> colors;
  FIELDS(colors)

  // Null if there are no colours.
  const PatternColors* GetColor(PatternName name) const;
  const PatternColors* GetRandomColor() const;
};

// Font sizes for different conditions, such as the length of a price.
struct FitComponentsLayoutTable {
  MEMBER_ENUM(Column, int32_t, PriceFontSize = 0, DiscountFontSize)
  struct ColumnValue {
    Column column = Column::PriceFontSize;
    int32_t value = 0;
    FIELDS(column, value)
  };
  struct Row {
    // The lowest number for which this row is meant. The row stays in use until the number reaches
    // the next higher condition in the table.
    int32_t condition = 0;
    // A plain list of pairs: nothing here prevents a column from being absent or given twice, so
    // code that reads it has to search for its column and be ready not to find it.
    std::vector<ColumnValue> values;
    FIELDS(condition, values)
  };
  // The key for GUIConstants::GetLayoutForFitComponentsTable, which needs an exact match and takes
  // the first table that has it.
  std::string name;
  std::vector<Row> rows;
  FIELDS(name, rows)

  // Returns the row with the highest `condition` up to the parameter, or else the row with the lowest one.
  // Null if the table is empty.
  const Row* GetRow(int32_t condition) const;
};

// How fast a number changes while the player holds a plus or minus button. After `secondsForNextSpeed`, the
// next InvestSpeedSettings in the list applies.
struct InvestSpeedSettings {
  // The two numbers multiply: 10 ticks in a second with a count of 5 for each tick change the
  // number by 50 a second. With the defaults it changes by 1 a second, so by about 5 before the
  // next speed applies.
  int32_t ticksInSecond = 1, investCountPerTick = 1;
  float secondsForNextSpeed = 5;
  FIELDS(ticksInSecond, investCountPerTick, secondsForNextSpeed)
};

struct CustomAnimationSettings {
  struct PreviewAutoRotationSettings {
    // A rate, unlike the delays and durations next to it, which are in seconds.
    float speed = 5;
    FIELDS(speed)
  };
  struct BlueprintUnlockFadeOutAnimationIconSettings {
    float delay = 1, duration = 1;
    FIELDS(delay, duration)
  };
  PreviewAutoRotationSettings previewAutoRotationSettings;
  BlueprintUnlockFadeOutAnimationIconSettings blueprintUnlockFadeOutAnimationIconSettings;
  float changePrestigeAnimationWidgetDelay = 0;
  FIELDS(previewAutoRotationSettings, blueprintUnlockFadeOutAnimationIconSettings,
         changePrestigeAnimationWidgetDelay)
};

// ---- prices, resources and goods

struct ResourceIcons {
  // SoftColor and HardColor belong to the resources "soft" and "hard". Other resources, and
  // rewards that are neither resources nor advertisements, get NormalColor. NoEnoughColor replaces
  // whichever of these would apply when a price can't be paid.
  Color SoftColor, HardColor, AdvertisementColor = Rgb(0x0000FF), NoEnoughColor;
  Color NormalColor, NormalBlackColor = Color::Black(), NormalDarkenColor;
  float minProgressToUseRedColor = 0;
  FIELDS(SoftColor, HardColor, AdvertisementColor, NoEnoughColor, NormalColor, NormalBlackColor,
         NormalDarkenColor, minProgressToUseRedColor)

  Color GetRewardColor(RewardType rewardType, std::string_view item) const;
  // The colour of the price's currency or, with `useNoEnoughColor`, NoEnoughColor if the player can't pay.
  Color GetPriceColor(const PriceContainer& price, bool useNoEnoughColor = true) const;
  // Also tells the caller whether the player can pay. `canPay` must not be null, and what it held
  // before is overwritten. This overload always uses NoEnoughColor for a price that is too high.
  Color GetPriceColor(const PriceContainer& price, bool* canPay) const;
};

struct ResourcesProgressBarColorData {
  Ref<Sprite> sizeBar, energyBar, defaultBar;
  FIELDS(sizeBar, energyBar, defaultBar)

  Ref<Sprite> GetByResource(ResourceType type) const {
    // This never returns sizeBar, because no resource type stands for it; code that shows a size
    // has to read that field itself.
    return type == ResourceType::energy ? energyBar : defaultBar;
  }
};

// The colours that show how full a reagent's stock is: one for each quarter, from the emptiest to the
// fullest.
struct ReagentIntervalColor {
  Color bottomInterval, preBottomInterval, midInterval, topInterval;
  FIELDS(bottomInterval, preBottomInterval, midInterval, topInterval)
};

struct TransactionButtonTextColors {
  Color positive, negative, normal;
  FIELDS(positive, negative, normal)
};

struct InventoryIndicatorSettings {
  struct ColorSettings {
    float limit = 0;
    Color color;
    bool notOverrideColor = false;
    FIELDS(limit, color, notOverrideColor)
  };
  float limitToShowProgressBar = 0.9f, progressBarShowingTime = 2;
  std::vector<ColorSettings> indicatorColor;
  FIELDS(limitToShowProgressBar, progressBarShowingTime, indicatorColor)
};

struct VipShowCaseSettings {
  Color SoftPriceColor;
  std::string SoftPriceIcon;  // the icon's address
  FIELDS(SoftPriceColor, SoftPriceIcon)
};

// ---- heroes and dungeons

struct RunColors {
  Color normalBackColor, normalBorderColor;
  FIELDS(normalBackColor, normalBorderColor)
};

struct DifficultyColor {
  // GUIConstants::GetDifficultyColor searches by this value. An entry that doesn't set it counts
  // as `easy` and hides a later entry that is meant for `easy`.
  Difficulty difficulty = Difficulty::easy;
  Color color;
  FIELDS(difficulty, color)
};

struct CheckDifficultyColor {
  // A different enum from the one in DifficultyColor, which is why the two kinds of colours are
  // kept in separate lists.
  dungeons::CheckDifficulty difficulty = dungeons::CheckDifficulty::easy;
  Color color;
  FIELDS(difficulty, color)
};

struct ExpBarProgressData {
  Color newDungeonExpColor = Rgb(0xEAD9FF), newExpColor, oldExpColor;
  FIELDS(newDungeonExpColor, newExpColor, oldExpColor)
};

struct DungeonRunWalkthrough {
  float dungeonCheckScaleTime = 0.6f, statusTextFadeInTime = 0.2f, statusTextFadeOutTime = 0.2f;
  // With a delta of 0 the punch doesn't change the text's size, so it can't be seen until the
  // settings give another value.
  float injureFullscreenTextPunchDeltaScale = 0, injureFullscreenTextPunchTime = 0.1f;
  float injureDropIconMoveTime = 0.5f;
  FIELDS(dungeonCheckScaleTime, statusTextFadeInTime, statusTextFadeOutTime,
         injureFullscreenTextPunchDeltaScale, injureFullscreenTextPunchTime, injureDropIconMoveTime)
};

struct DungeonRunPrepare {
  // The time is in seconds, but the punch scale, like skillIconPunchStartScale below, is a factor.
  // A start scale of 1 begins at the icon's normal size.
  float dungeonCheckSetCharacterTime = 0.4f, dungeonCheckSetCharacterPunchScale = 1.6f;
  float skillIconPunchStartScale = 1;
  FIELDS(dungeonCheckSetCharacterTime, dungeonCheckSetCharacterPunchScale, skillIconPunchStartScale)
};

// ---- the town, its quests and its defence

struct LevelUpColors {
  Color levelUpLevelColor, levelUpTitleColor, levelDownColor;
  FIELDS(levelUpLevelColor, levelUpTitleColor, levelDownColor)
};

struct ResourceColors {
  Color positiveColor, negativeColor, normalColor;
  FIELDS(positiveColor, negativeColor, normalColor)
};

struct QuestsGuiSettings {
  Color paperNormalQuestMask, paperStoryQuestMask, substrateNormalQuestMask, substrateStoryQuestMask;
  FIELDS(paperNormalQuestMask, paperStoryQuestMask, substrateNormalQuestMask, substrateStoryQuestMask)
};

struct DefenceDifficultyColors {
  // One field for each difficulty that GetColor handles, so unlike in a list no entry can be
  // missing. A further value of Difficulty needs a field here, a place in FIELDS and a case in
  // GetColor; until then it logs an error and gets white.
  Color easy, normal, hard;
  FIELDS(easy, normal, hard)

  Color GetColor(Difficulty difficulty) const;
};

// The widgets in the side bar for the next siege and the food wagon.
struct TowerDefenceWidgetSettings {
  struct ProgressBarColor {
    Color notEnoughColor = Rgb(0x4174AC), normalColor = Rgb(0x4EB1FB), blinkAnimationColor;
    // With the defaults, two periods of half a second make one second of blinking.
    float blinkPeriod = 0.5f;
    int32_t blinkCount = 2;
    FIELDS(notEnoughColor, normalColor, blinkAnimationColor, blinkPeriod, blinkCount)
  };
  struct TimerSettings {
    float notEnoughtlimit = 0;
    Color notEnoughtTimeColor = Rgb(0xFF6332), normalColor;
    FIELDS(notEnoughtlimit, notEnoughtTimeColor, normalColor)
  };
  struct LampAnimationSettings {
    float blinkPeriod = 2;
    FIELDS(blinkPeriod)
  };
  // Only the type is nested here. The values are not a member of TowerDefenceWidgetSettings but
  // stand beside it in GUISettings, as statValueColors.
  struct StatValueColors {
    Color defaultColor = Rgb(0xFFF9EE), badColor = Rgb(0xFF9763), veryBadColor = Rgb(0xFF6332);
    Color easyColor = Rgb(0x95FF54);
    FIELDS(defaultColor, badColor, veryBadColor, easyColor)
  };
  ProgressBarColor progressBarColor;
  TimerSettings timerSettings;
  LampAnimationSettings lampAnimationSettings;
  FIELDS(progressBarColor, timerSettings, lampAnimationSettings)
};

struct DefenderTypeSettings {
  // The key for GetDefenderSettings, which takes the first entry with the type it is asked for.
  TownDefenderCharacterType type = TownDefenderCharacterType::hero;
  Ref<Sprite> barSprite;
  Color color;
  FIELDS(type, barSprite, color)
};

// Read through GUIConstants::cityDefenceSettings() and not part of GUISettings. Without its file
// the list is empty and GetDefenderSettings returns null for every type, so callers have to check
// the result.
struct GUICityDefenceSettings : SettingsAsset {
  std::vector<DefenderTypeSettings> defenderTypes;
  FIELDS(defenderTypes)

  // Null if there are no settings for this type.
  const DefenderTypeSettings* GetDefenderSettings(TownDefenderCharacterType type) const;
};

// ---- the arcade

struct ShellGameColors {
  // GetRewardCountColor uses hardColor only if the reward is a resource and its item is "hard".
  // Something else that happens to be named "hard" gets defaultColor.
  Color hardColor, defaultColor;
  FIELDS(hardColor, defaultColor)

  Color GetRewardCountColor(const Reward& reward) const;
};

struct ArcadeTiming {
  // With the defaults, these three steps take 1 + 2 + 1 = 4 seconds if they run one after another.
  float startGameIdleTime = 1, startGameMoveInTime = 2, startGameMoveOutTime = 1;
  float fillBarTime = 1, changeLevelTime = 0.3f;
  // This ease runs past its end value and then comes back, so whatever it moves or scales has to
  // cope with values slightly beyond the target.
  Ease changeLevelEase = Ease::outBack;
  float screenFadeInTime = 0.25f, screenFadeOutTime = 0.25f;
  float rewardShowBeforeRollTime = 3, rewardRevealTime = 0.5f, rewardFlyToFullScreenDelay = 0.4f;
  float rewardFlyToScreenTime = 0.5f, rewardFadeScreenTime = 0.15f, rewardShowInFullScreenTime = 3;
  // The eases shape the motion only; how long it lasts is set by the times above.
  Ease rewardRevealEase = Ease::linear, rewardFlyEase = Ease::inOutQuad, rewardScaleEase = Ease::inOutCubic;
  float victoryIdleTime = 1, victoryMoveInTime = 2;
  FIELDS(startGameIdleTime, startGameMoveInTime, startGameMoveOutTime, fillBarTime, changeLevelTime,
         changeLevelEase, screenFadeInTime, screenFadeOutTime, rewardShowBeforeRollTime, rewardRevealTime,
         rewardFlyToFullScreenDelay, rewardFlyToScreenTime, rewardFadeScreenTime, rewardShowInFullScreenTime,
         rewardRevealEase, rewardFlyEase, rewardScaleEase, victoryIdleTime, victoryMoveInTime)
};

// ---- all settings

struct GUISettings : SettingsAsset {
  Ref<FontAsset> mainFontAsset;
  std::vector<ImageLoaderSprite> imageLoaderSprites;  // shown while an icon loads
  Ref<Texture> textureLoaderStub;
  RunColors runColors;
  ResourceIcons resourceIcons;
  // Used for GetDifficultyColor only. The town's defence has its own colours in
  // defenceDifficultyColors, so a change here doesn't reach them.
  std::vector<DifficultyColor> difficultyColors;
  std::vector<CheckDifficultyColor> checkDifficultyColors;
  DefenceDifficultyColors defenceDifficultyColors;
  ReagentIntervalColor reagentIntervalColors;
  GUIMaterials materials;
  ResourcesProgressBarColorData resourcesProgressBarColorData;
  ExpBarProgressData expBarProgressData;
  SelectedTabSettings selectedTabSettings;
  PatternPalette patternPalette;
  // A list, so that each WarningMode can have its own position; an entry is told apart by its
  // `mode`, not by its place.
  std::vector<WarningSettings> warningTopPosition;
  TransactionButtonTextColors transactionButtonTextColors;
  CustomAnimationSettings customAnimationSettings;
  LevelUpColors levelUpColors;
  ResourceColors resourceColors;
  QuestsGuiSettings questsGuiSettings;
  Ref<Material> wave, wave_done, text_simple, text_outline;
  WarningColors warning_colors;
  TextColors text_colors;
  ShellGameColors shellGameColors;
  // The order matters: holding a button starts with the first entry and moves on to the next one
  // after that entry's secondsForNextSpeed.
  std::vector<InvestSpeedSettings> investHoldSpeeds;
  ArcadeTiming arcade;
  // Each table is found by its name, so the order of the tables matters only if two share one.
  std::vector<FitComponentsLayoutTable> fitComponentsLayoutTables;
  InventoryIndicatorSettings inventoryIndicatorSettings;
  VipShowCaseSettings vipShowCaseSettings;
  TowerDefenceWidgetSettings towerDefenceWidgetSettings;
  TowerDefenceWidgetSettings::StatValueColors statValueColors;
  DungeonRunWalkthrough dungeonRunWalkthrough;
  DungeonRunPrepare dungeonRunPrepare;
  FIELDS(mainFontAsset, imageLoaderSprites, textureLoaderStub, runColors, resourceIcons, difficultyColors,
         checkDifficultyColors, defenceDifficultyColors, reagentIntervalColors, materials,
         resourcesProgressBarColorData, expBarProgressData, selectedTabSettings, patternPalette,
         warningTopPosition, transactionButtonTextColors, customAnimationSettings, levelUpColors,
         resourceColors, questsGuiSettings, wave, wave_done, text_simple, text_outline, warning_colors,
         text_colors, shellGameColors, investHoldSpeeds, arcade, fitComponentsLayoutTables,
         inventoryIndicatorSettings, vipShowCaseSettings, towerDefenceWidgetSettings, statValueColors,
         dungeonRunWalkthrough, dungeonRunPrepare)
};

}  // namespace gui
