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

// The widgets for what a building gives. With `fullData` a widget shows the present value and the next
// level's; else one value, coloured as a rise or as a fall.
namespace town_gui {

// Switches a widget on, and returns it.
template <class Widget>
Widget& Shown(const Ref<Widget>& widget) {
  widget->object().SetActive(true);
  return *widget;
}

// Shows a value, the next level's, and whether it rises.
class BuildingInfoWidget : public UIElement {
 public:
  static constexpr Color DefaultColor{1, 249 / 255.0f, 238 / 255.0f, 1};
  void SetTextColor(const Color& color);

 protected:
  // Without a next value there is no arrow.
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

// How much one factory makes in a minute.
class BuildingFactoryWidget final : public BuildingInfoWidget {
 public:
  // The first shows the speed with everything that affects it now, the second by the building's level alone.
  // The short form shows the step from `fromLevel` to the next.
  void InitCurrentValue(const ITownBuilding& building, const player::IResourceFactory& factory,
                        int32_t fromLevel, bool fullData, bool asPositiveInfo, bool autoShowArrow);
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

// A number that the building raises: the guild's size, or the heroes' highest level.
class BuildingAbsValueWidget final : public BuildingInfoWidget {
 public:
  void Init(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel, bool fullData,
            bool asPositiveInfo);
  // Without a path the icon is hidden.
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

// A bonus for the dungeons: shows the reagent or the place that a buff is for.
class DungeonBonusWidget : public UIElement {
 public:
  void SetLocked(bool isLocked);

 protected:
  // Returns the name of that; none for a buff that is about neither.
  std::optional<std::string> ShowSubject(const BuffTemplate& buff);

  AUTHORED(Text, _value);
  AUTHORED(Text, _description);

 private:
  AUTHORED(Image, _mainIcon);
};

// What one level changes in the dungeons.
class BuildingDeltaWidget final : public DungeonBonusWidget {
 public:
  void InitLevelUp(const ITownBuilding& building, int32_t toLevel, bool fullData);
  void InitWindowInfo(const ITownBuilding& building, int32_t fromLevel, bool fullData, bool asPositiveInfo);
  // Shows the place where the next level shortens the rest, instead of the amount.
  void SetDungeonNameAsValue(const ITownBuilding& building);
};

// For how many reagents or places the building's levels have a bonus so far.
class CustomBuffSumBonusWidget final : public DungeonBonusWidget {
 public:
  void Init(const ITownBuilding& building);
  void SetBuffState(bool active, bool isBuff);  // what a siege has left on the building
};

// A bonus for the dungeons as a line of the list of levels.
class DeltaValueBonusHistoryWidget final : public DungeonBonusWidget {
 public:
  void Init(const ITownBuilding& building, int32_t level);
};

// A kind of goods that a worker makes.
class SubtypeWidget final : public UIElement {
 public:
  // Widgets that aren't needed are hidden.
  static void Show(std::vector<Ref<SubtypeWidget>>& widgets, const player::Worker* worker);

 private:
  AUTHORED(Image, _icon);
};

}  // namespace town_gui
