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

// Widgets for what a building gives. With `fullData`, a widget shows the current value and that of the next
// level. Otherwise it shows one value, in the colour for an increase (`asPositiveInfo`) or for a decrease.
namespace town_gui {

// Activates a widget and returns it.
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
  // If `next` is empty, there is no arrow.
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
  // InitCurrentValue shows the speed with all current effects. InitBaseValue shows the speed that a level
  // gives without other effects: `fromLevel` with `fullData`, otherwise the next level. With `fullData`, both
  // functions also show the next level's speed if it is higher.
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

// A bonus for dungeons. It shows the reagent or the place that the buff affects.
class DungeonBonusWidget : public UIElement {
 public:
  void SetLocked(bool isLocked);

 protected:
  // Returns the name of the reagent or place; none if the buff affects neither.
  std::optional<std::string> ShowSubject(const BuffTemplate& buff);

  AUTHORED(Text, _value);
  AUTHORED(Text, _description);

 private:
  AUTHORED(Image, _mainIcon);
};

// What a level changes in the dungeons.
class BuildingDeltaWidget final : public DungeonBonusWidget {
 public:
  void InitLevelUp(const ITownBuilding& building, int32_t toLevel, bool fullData);
  void InitWindowInfo(const ITownBuilding& building, int32_t fromLevel, bool fullData, bool asPositiveInfo);
  // If the next level shortens the heroes' rest, shows the name of the place instead of the amount.
  void SetDungeonNameAsValue(const ITownBuilding& building);
};

// Shows for how many reagents or places the building has a bonus at its current level.
class CustomBuffSumBonusWidget final : public DungeonBonusWidget {
 public:
  void Init(const ITownBuilding& building);
  // Shows how a siege affects the building. `active`: there is an effect. `isBuff`: it is an advantage.
  void SetBuffState(bool active, bool isBuff);
};

// A row in the list of levels, for a dungeon bonus.
class DeltaValueBonusHistoryWidget final : public DungeonBonusWidget {
 public:
  void Init(const ITownBuilding& building, int32_t level);
};

// A kind of goods that a worker makes.
class SubtypeWidget final : public UIElement {
 public:
  // Shows the kinds of goods that this worker makes, and hides the widgets that aren't needed.
  static void Show(std::vector<Ref<SubtypeWidget>>& widgets, const player::Worker* worker);

 private:
  AUTHORED(Image, _icon);
};

}  // namespace town_gui
