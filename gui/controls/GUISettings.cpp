/*
 * Answers lookups in the settings: the colour for a pattern, price, reward or difficulty, the
 * settings of a defender type, and the row of a layout table. The methods read the object they are
 * called on and change nothing in it; only whether a price can be paid is asked of the price
 * service. Returned pointers lead into the object's own vectors, so they must not outlive it.
 */
#include "gui/controls/GUISettings.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"
#include "game/economy/prices/IPriceService.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

const PatternColors* PatternPalette::GetColor(PatternName name) const {
  auto found = std::ranges::find(colors, name, &PatternColors::name);
  // `none` gives null even if the list has an entry with that name.
  return name == PatternName::none || found == colors.end() ? nullptr : &*found;
}

const PatternColors* PatternPalette::GetRandomColor() const {
  return colors.empty() ? nullptr : &colors[size_t(Chance().Range(0, int32_t(colors.size())))];
}

const FitComponentsLayoutTable::Row* FitComponentsLayoutTable::GetRow(int32_t condition) const {
  // The rows may stand in any order. With the conditions 8, 3 and 5, the parameter 6 gives the row
  // for 5, and 2 gives the row for 3. Of two rows with the same reached condition, the later one
  // wins.
  const Row* reached = nullptr;
  for (const Row& row : rows)
    if (row.condition <= condition && (!reached || row.condition >= reached->condition)) reached = &row;
  return reached || rows.empty() ? reached : &*std::ranges::min_element(rows, {}, &Row::condition);
}

Color ResourceIcons::GetRewardColor(RewardType rewardType, std::string_view item) const {
  if (rewardType == RewardType::advertisement) return AdvertisementColor;
  if (rewardType != RewardType::resource) return NormalColor;
  return item == "hard" ? HardColor : item == "soft" ? SoftColor : NormalColor;
}

Color ResourceIcons::GetPriceColor(const PriceContainer& price, bool useNoEnoughColor) const {
  // Only a place for the other overload to write to; its value isn't used here.
  bool canPay = true;
  return useNoEnoughColor ? GetPriceColor(price, &canPay) : GetRewardColor(price.type, price.item);
}

Color ResourceIcons::GetPriceColor(const PriceContainer& price, bool* canPay) const {
  *canPay = LazyInjection<economy::IPriceService>()->CanPay(price);
  return *canPay ? GetRewardColor(price.type, price.item) : NoEnoughColor;
}

Color DefenceDifficultyColors::GetColor(Difficulty difficulty) const {
  switch (difficulty) {
    case Difficulty::easy:
      return easy;
    case Difficulty::normal:
      return normal;
    case Difficulty::hard:
      return hard;
  }
  CustomLog::LogError(Format("Undefined color: {0}", difficulty));
  return Color::White();
}

const DefenderTypeSettings* GUICityDefenceSettings::GetDefenderSettings(
    TownDefenderCharacterType type) const {
  auto found = std::ranges::find(defenderTypes, type, &DefenderTypeSettings::type);
  return found == defenderTypes.end() ? nullptr : &*found;
}

Color ShellGameColors::GetRewardCountColor(const Reward& reward) const {
  return reward.type == RewardType::resource && reward.item == "hard" ? hardColor : defaultColor;
}

}  // namespace gui
