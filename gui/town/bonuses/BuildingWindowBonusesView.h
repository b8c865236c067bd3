#pragma once

#include "engine/ui/UIElement.h"
#include "gui/town/TownForward.h"

namespace town_gui {

class BuildingAbsValueWidget;
class BuildingDeltaWidget;
class BuildingFactoryWidget;
class BuildingMasterWidget;
class CustomBuffSumBonusWidget;

// Shows what a building gives at its current level and at the next one. Only the widgets for this kind of
// building are visible.
class BuildingWindowBonusesView final : public UIElement {
 public:
  MEMBER_ENUM(BuffState, int32_t, None = 0, Buff, Debuff)  // the effect of a siege on the building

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
