/*
 * Plays a siege's result as a queue of steps. Init must come before Show, because the first Show
 * plans the whole queue from the stored outcome and starts it. A step keeps the queue going by
 * calling Next, either at once or when a group has appeared. If it doesn't, the queue rests until
 * a click on the buttons calls Next.
 */
#include "gui/towndefence/result/TownDefenceEndWindow.h"

#include "game/town/ITownBuilding.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace towndefence_gui {

namespace {

constexpr float RowHeight = 192, Spacing = 12;

}  // namespace

void TownDefenceEndWindow::OnCreated() {
  _rows.Init(_carouselView);
  _buttonsGroup->onClick.Add(this, &TownDefenceEndWindow::Next);
}

void TownDefenceEndWindow::Init(Outcome outcome) {
  using enum TDEndResultState;
  _outcome = std::move(outcome);
  for (const Ref<TDEndBaseGroupView>& group : object().GetAllInChildren<TDEndBaseGroupView>()) group->Hide();
  // Victory needs the flag and no lost building. Otherwise, no held building means defeat, even
  // with the flag set, and any held one makes the result neutral.
  _state = _outcome.isVictory && _outcome.lost.list.empty() ? Victory
           : _outcome.held.list.empty()                     ? Lose
                                                            : Neutral;
  _headerGroup->Init(_state);
  _buttonsGroup->Init(_state);
  if (_outcome.tradingBuffTime)
    _tradingBuffGroup->Init(_colors, int32_t(_outcome.held.list.size()), totalBuildings(),
                            *_outcome.tradingBuffTime);
}

void TownDefenceEndWindow::Show() {
  GUIDialog::Show();
  // Showing the window again must not plan the steps a second time.
  if (std::exchange(_hasStarted, true)) return;
  PlanShow();
  Next();
}

void TownDefenceEndWindow::PlanShow() {
  const bool hasLost = !_outcome.lost.list.empty(), hasHeld = !_outcome.held.list.empty();
  ThenShow(_headerGroup);
  if (_outcome.tradingBuffTime) {
    ThenShow(_tradingBuffGroup);
    ThenWaitAndHide({_tradingBuffGroup});
  }
  if (hasLost) PlanBuildings(false);
  // Lost and held buildings share these two groups, so they are hidden before the second round.
  // After the last round this isn't needed, since the window closes.
  if (hasLost && hasHeld) ThenWaitAndHide({_buildingBuffGroup, _buildingListGroup});
  if (hasHeld) PlanBuildings(true);
  ThenWaitAndHide({});
  Then([this] { Close(); });
}

void TownDefenceEndWindow::PlanBuildings(bool buffState) {
  // Filling the groups is a step of its own. Done while planning, the second round would overwrite
  // the first before it was seen.
  Then([this, buffState] { ShowBuildings(buffState); });
  ThenShow(_buildingBuffGroup);
  ThenShow(_buildingListGroup);
}

void TownDefenceEndWindow::ShowBuildings(bool buffState) {
  const auto& [list, time] = buffState ? _outcome.held : _outcome.lost;
  _buildingBuffGroup->Init(_colors, _state, buffState, int32_t(list.size()), totalBuildings(), time);
  _buildingListGroup->Init(buffState);
  // There is one gap less than there are rows: 3 rows need 3 * 204 - 12 = 600.
  const bool allFit = _buildingListGroup->SetScrollSize(float(list.size()) * (RowHeight + Spacing) - Spacing);
  _rows.Show(list, buffState);
  _carouselView->SetScrollingEnabled(!allFit);
}

// ---- the steps of the result

void TownDefenceEndWindow::Next() {
  if (_steps.empty()) return;
  // The step leaves the queue before it runs, because it may call Next again from inside.
  std::function<void()> step = std::move(_steps.front());
  _steps.pop_front();
  step();
}

void TownDefenceEndWindow::Then(std::function<void()> step) {
  _steps.push_back([this, step] {
    step();
    Next();
  });
}

void TownDefenceEndWindow::ThenShow(const Ref<TDEndBaseGroupView>& group) {
  _steps.push_back([this, group] { group->Show({this, &TownDefenceEndWindow::Next}); });
}

void TownDefenceEndWindow::ThenWaitAndHide(std::vector<Ref<TDEndBaseGroupView>> groups) {
  // The empty callback stops the queue here until a click. The step added below then hides the
  // buttons and the groups.
  _steps.push_back([this] { _buttonsGroup->Show({}); });
  Then([this, groups] {
    _buttonsGroup->Hide();
    for (const Ref<TDEndBaseGroupView>& group : groups) group->Hide();
  });
}

}  // namespace towndefence_gui
