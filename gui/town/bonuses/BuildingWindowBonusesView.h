#pragma once

#include "engine/ui/UIElement.h"
#include "gui/town/TownForward.h"

namespace town_gui {

class BuildingAbsValueWidget;
class BuildingDeltaWidget;
class BuildingFactoryWidget;
class BuildingMasterWidget;
class CustomBuffSumBonusWidget;

// Shows what a building gives at its present level, and at the next. Only the widgets that fit the building
// are shown.
class BuildingWindowBonusesView final : public UIElement {
 public:
  MEMBER_ENUM(BuffState, int32_t, None = 0, Buff, Debuff)  // what a siege has left on it

  void Init(const ITownBuilding& building, BuffState buffState, bool isMaxLevel);

 private:
  void InitAsFactory(const ITownBuilding& building, bool isMaxLevel);
  void InitAsDeltaValues(const ITownBuilding& building, BuffState buffState);

  AUTHORED_LIST(BuildingFactoryWidget, _factories, 2);
  AUTHORED(BuildingMasterWidget, _master);
  AUTHORED(BuildingAbsValueWidget, _absValue);
  AUTHORED(CustomBuffSumBonusWidget, _sum);
  AUTHORED(BuildingDeltaWidget, _delta);
};

}  // namespace town_gui
