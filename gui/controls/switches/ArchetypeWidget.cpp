/*
 * Runs a row of tabs. A click raises the tab's Id, and the row then tells each tab the selected
 * position, the tab's own position and the last position, from which the tab draws itself. Only
 * after that are the row's listeners called, so they find the tabs up to date.
 */
#include "gui/controls/switches/ArchetypeWidget.h"

#include <algorithm>

#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/switches/SelectedTab.h"

namespace gui {

void SelectableButton::Created() {
  _button->AddLockHandlerStrategy(_selectedTab);
  _button->AddClickListener(this, [this] { OnSelectButton.Raise(Id); });
}

void SelectableButton::Select(int selectedIndex, int order, int maxCount) {
  _selectedTab->Select(selectedIndex, order, maxCount);
  SelectImplementation(selectedIndex, order, maxCount);
}

void SelectableButton::Lock(ButtonLockReasons reason) { _button->SetLock(reason, true); }

Transform& SelectableButton::buttonTransform() const { return _button->GetButtonTransform(); }

void SelectArchetypeButton::Init(int id, const std::string& title) {
  Id = id;
  if (!title.empty()) _title->SetText(title);
}

void SelectArchetypeButton::SetLockButton(bool active) {
  button()->SetLock(ButtonLockReasons::feature_lock, active);
}

void ArchetypeWidget::Init(const std::vector<std::string>& titles) {
  MakeAsMany(_buttons, titles.size());
  for (size_t i = 0; i < _buttons.size(); ++i) {
    // Without titles, visibility isn't changed. Otherwise tabs beyond the titles are hidden: with
    // two titles, the tab at index 2 disappears.
    if (!titles.empty()) SetShown(_buttons[i], i < titles.size());
    _buttons[i]->Init(int(i), i < titles.size() ? titles[i] : "");
    _buttons[i]->OnSelectButton.Add(this, &ArchetypeWidget::SelectArchetype);
  }
}

void ArchetypeWidget::SelectArchetype(int id) {
  auto chosen = std::ranges::find_if(_buttons, [&](const auto& button) { return button->Id == id; });
  // An unknown id gives -1, which selects no tab, but the listeners still receive the id.
  int selectedIndex = chosen == _buttons.end() ? -1 : int(chosen - _buttons.begin()),
      count = int(_buttons.size());
  // The last argument is the last index, not the count: for three tabs it is 2.
  for (int i = 0; i < count; ++i) _buttons[size_t(i)]->Select(selectedIndex, i, count - 1);
  OnSelectArchetype.Raise(id);
}

}  // namespace gui
