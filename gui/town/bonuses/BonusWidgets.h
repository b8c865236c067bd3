#pragma once

#include "engine/ui/UIElement.h"
#include "gui/town/TownForward.h"
#include "gui/town/bonuses/BuildingLevelInfo.h"

namespace craft_gui {
class RequirementWidgetView;
}
namespace engine {
class Sprite;
}

// Widgets for a building's bonuses. With `fullData`, most show the bonus now and at the next level, otherwise
// only one value. `asPositiveInfo` is false if the building has lost levels; the value then has the colour
// for losses.
namespace town_gui {

template <class Widget>
Widget& Shown(const Ref<Widget>& widget) {
  widget->object().SetActive(true);
  return *widget;
}

// Shows a value, the next level's value, and an arrow between them.
class BuildingInfoWidget : public UIElement {
 public:
  static constexpr Color DefaultColor{1, 249 / 255.0f, 238 / 255.0f, 1};
  void SetTextColor(const Color& color);

 protected:
  // If `next` is empty, only the current value is shown.
  void ShowValues(std::string current, std::string next, const Color& color);
  void SetArrowSubIcon(bool show, bool isPositive);

  AUTHORED(Text, _description);

 private:
  AUTHORED(Text, _currentValue);
  AUTHORED(Text, _nextValue);
  AUTHORED(SceneObject, _arrow);
  AUTHORED(Image, _subIcon);
  SETTING(Ref<Sprite>, _positiveSubIcon);
  SETTING(Ref<Sprite>, _negativeSubIcon);
};

// How much a factory produces per minute.
class BuildingFactoryWidget final : public BuildingInfoWidget {
 public:
  // Shows the factory's speed with all current effects. With `fullData`, also shows the speed at the next
  // level, if it is higher.
  void InitCurrentValue(const ITownBuilding& building, const player::IResourceFactory& factory,
                        int32_t fromLevel, bool fullData, bool asPositiveInfo, bool autoShowArrow);
  // Shows the factory's speed as given by the building's level alone. With `fullData`, shows it at
  // `fromLevel` and, if it is higher, at the next level. Otherwise shows only the next level's.
  void InitBaseValue(const ITownBuilding& building, const player::IResourceFactory& factory,
                     int32_t fromLevel, bool fullData, bool asPositiveInfo, bool autoShowArrow);
  void SetIsLockedSate(bool isLocked);
  void SetLockedReqText(int32_t levelToUnlock);

 private:
  void Init(const ITownBuilding& building, const player::IResourceFactory& factory, int32_t fromLevel,
            bool fullData, bool asPositiveInfo, bool autoShowArrow, std::optional<double> currentTime);
  std::string PerMinuteText(double count) const;

  AUTHORED(Image, _resourceIcon);
  AUTHORED(SceneObject, _lockSubIcon);
  SETTING(int32_t, _valueFontSize, 44);
};

// A number that the building increases: the guild's size, or the heroes' highest level.
class BuildingAbsValueWidget final : public BuildingInfoWidget {
 public:
  void Init(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel, bool fullData,
            bool asPositiveInfo);
  // If `iconPath` is empty, the icon is hidden.
  static void SetIcon(const Ref<Image>& icon, const std::string& iconPath);

 private:
  AUTHORED(Image, _mainIcon);
};

// The highest level that the building's worker can reach.
class BuildingMasterWidget final : public BuildingInfoWidget {
 public:
  void Init(const ITownBuilding& building, int32_t fromLevel, bool fullData, bool asPositiveInfo,
            bool autoInitTitle);

 private:
  AUTHORED(craft_gui::RequirementWidgetView, _requirementWidgetView);
};

// Shows a building's bonus for a reagent or for a dungeon.
class DungeonBonusWidget : public UIElement {
 public:
  void SetLocked(bool isLocked);

 protected:
  // Shows the icon of the reagent or dungeon that the buff affects, and returns its name, if any.
  std::optional<std::string> ShowSubject(const BuffTemplate& buff);

  AUTHORED(Text, _value);
  AUTHORED(Text, _description);

 private:
  AUTHORED(Image, _mainIcon);
};

// The bonus of one of a building's levels for a reagent or a dungeon.
class BuildingDeltaWidget final : public DungeonBonusWidget {
 public:
  void InitLevelUp(const ITownBuilding& building, int32_t toLevel, bool fullData);
  void InitWindowInfo(const ITownBuilding& building, int32_t fromLevel, bool fullData, bool asPositiveInfo);
  // If the next level shortens the heroes' rest after a dungeon, shows that dungeon's name instead of the
  // bonus.
  void SetDungeonNameAsValue(const ITownBuilding& building);
};

// Shows for how many reagents or dungeons the building has a bonus at its current level.
class CustomBuffSumBonusWidget final : public DungeonBonusWidget {
 public:
  void Init(const ITownBuilding& building);
  // Shows whether a siege affects the building (`active`), and whether the effect is an advantage (`isBuff`).
  void SetBuffState(bool active, bool isBuff);
};

// The bonus for a reagent or a dungeon, in the list of a building's levels.
class DeltaValueBonusHistoryWidget final : public DungeonBonusWidget {
 public:
  void Init(const ITownBuilding& building, int32_t level);
};

// A kind of goods that a worker makes.
class SubtypeWidget final : public UIElement {
 public:
  // Shows the kinds of goods that the worker makes, each in its own widget. Hides the other widgets.
  static void Show(std::vector<Ref<SubtypeWidget>>& widgets, const player::Worker* worker);

 private:
  AUTHORED(Image, _icon);
};

}  // namespace town_gui
