#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "gui/core/GUIDialog.h"
#include "gui/towndefence/result/TDEndGroups.h"
#include "gui/widgets/lists/Carousel.h"

namespace towndefence_gui {

// Shows the result of a siege in steps: the outcome, the effect on trade, the lost buildings, and the
// defended ones. Each tap leads to the next step, and the last one closes the window.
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
  void Then(std::function<void()> step);  // adds a step that ends at once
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
  std::deque<std::function<void()>> _steps;  // a step starts the next one, or waits for a tap
  bool _hasStarted = false;
};

}  // namespace towndefence_gui
