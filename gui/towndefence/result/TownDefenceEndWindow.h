#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "gui/core/GUIDialog.h"
#include "gui/towndefence/result/TDEndGroups.h"
#include "gui/widgets/lists/Carousel.h"

namespace towndefence_gui {

// Shows the outcome of a siege in stages: victory or not, what trade gains, which buildings fell, and which
// held. It waits for a tap between the stages, and the last tap closes it.
class TownDefenceEndWindow final : public GUIDialog {
 public:
  struct Buildings {
    std::vector<TDEndBuildingViewModel> list;
    double effectTime = 0;
  };
  struct Outcome {
    bool isVictory = false;
    Buildings held, lost;
    std::optional<double> tradingBuffTime;
  };

  void Init(Outcome outcome);
  void Show() override;

 private:
  void OnCreated() override;
  void PlanShow();
  void PlanBuildings(bool buffState);
  void Then(std::function<void()> step);  // adds a step that takes no time
  void ThenShow(const Ref<TDEndBaseGroupView>& group);
  void ThenWaitAndHide(std::vector<Ref<TDEndBaseGroupView>> groups);
  void ShowBuildings(bool buffState);
  void Next();
  int32_t totalBuildings() const { return int32_t(_outcome.held.list.size() + _outcome.lost.list.size()); }

  AUTHORED(TDEndHeaderGroupView, _headerGroup);
  AUTHORED(TDEndTradingBuffGroupView, _tradingBuffGroup);
  AUTHORED(TDEndBuildingBuffGroupView, _buildingBuffGroup);
  AUTHORED(TDEndBuildingListGroupView, _buildingListGroup);
  AUTHORED(TDEndButtonsGroupView, _buttonsGroup);
  AUTHORED(ScrollRectCarouselView, _carouselView);
  SETTING(TDEndColors, _colors);

  Outcome _outcome;
  TDEndResultState _state = TDEndResultState::Neutral;
  Carousel<TDEndBuildingViewModel, TDEndBuildingItemView> _rows;
  std::deque<std::function<void()>> _steps;  // each step starts the next, or leaves that to a tap
  bool _hasStarted = false;
};

}  // namespace towndefence_gui
