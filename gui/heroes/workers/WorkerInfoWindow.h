#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace gui {
class ArchetypeWidget;
class NotificationView;
class ScrollRectCarouselView;
}  // namespace gui
namespace player {
class Worker;
}

namespace heroes_gui {

class WorkerDescription;

// Shows a worker, and his bonus now and at the next level. The second tab lists his blueprints.
class WorkerInfoWindow final : public GUIDialog {
 public:
  static constexpr std::string_view Invest = "gui/window/worker_info/button/invest_to";

  Event<bool> arrowList;  // true: next worker, false: previous
  Event<> onOpenBuilding;
  AUTHORED(ScrollRectCarouselView, carouselView);

  void Init(const player::Worker& worker);
  void SetInvestNotification(bool investNotif);
  void SetHasBlueprints(bool hasAny);

 private:
  void OnCreated() override;
  void OnStarted() override;
  void SelectTab(int tab);

  AUTHORED(WorkerDescription, _description);
  AUTHORED(Text, _workerDescription);
  AUTHORED(Text, _currentBuff);
  AUTHORED(Text, _nextBuff);
  AUTHORED(Text, _currentBuffMaxLevel);
  AUTHORED(SceneObject, _buffChange);  // contains `_currentBuff` and `_nextBuff`
  AUTHORED(Text, _buildingAction);
  AUTHORED(Text, _buildingName);
  AUTHORED(ButtonProxy, _openBuilding);
  AUTHORED(NotificationView, _investButtonNotification);
  AUTHORED(ButtonProxy, _listLeft);
  AUTHORED(ButtonProxy, _listRight);
  AUTHORED(ArchetypeWidget, _tabsWidget);
  AUTHORED_LIST(CanvasGroup, _tabs, 2);
  AUTHORED(CanvasGroup, _emptyBlueprintsGroup);
};

}  // namespace heroes_gui
