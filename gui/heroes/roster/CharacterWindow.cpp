/*
 * Keeps the chosen tab and gives the tutorial its targets. Init and the tab buttons both go
 * through Select, which saves the choice, marks the button and raises onSelectTab. The cells
 * themselves are filled by the listener of that event.
 */
#include "gui/heroes/roster/CharacterWindow.h"

#include <algorithm>
#include <cmath>

#include "core/container/LazyInjection.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/ui/Text.h"
#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/heroes/roster/CharacterUniversalCarouselView.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace heroes_gui {

void CharacterWindow::OnCreated() {
  for (size_t i = 0; i < _buttons.size(); ++i) {
    // The index is the value of Tab that Select casts to.
    _buttons[i]->Id = int(i);
    _buttons[i]->OnSelectButton.Add(this, &CharacterWindow::Select);
  }
}

void CharacterWindow::Init() {
  const int saved = LazyInjection<ILocalUserSettings>()->characterSaveTab.value();
  // A saved number outside the buttons' range falls back to the first tab: with three buttons, 3
  // or -1 gives 0.
  Select(saved >= 0 && saved < int(_buttons.size()) ? saved : 0);
}

void CharacterWindow::Select(int id) {
  auto& setting = LazyInjection<ILocalUserSettings>()->characterSaveTab;
  // Settings are written only on a change, but the event below is raised even for the same tab, so
  // that the list is filled whenever the window is shown.
  if (setting.value() != id) {
    setting.SetValue(id);
    setting.Save();
  }
  for (size_t i = 0; i < _buttons.size(); ++i) _buttons[i]->Select(id, int(i), int(_buttons.size()) - 1);
  onSelectTab.Raise(Tab(id));
}

void CharacterWindow::UpdateLimits(const std::array<std::string, 3>& limits) {
  for (size_t i = 0; i < limits.size(); ++i) _countTexts.at(i)->SetText(limits[i]);
}

CharacterWindow::Elements CharacterWindow::GetTabs() const {
  Elements tabs;
  for (const auto& button : _buttons) tabs.Set(std::to_string(tabs.size()), &button->transform());
  return tabs;
}

// Numbers the cells for the tutorial as they are on the screen; the scene can have them in another order.
CharacterWindow::Elements CharacterWindow::GetElements() const {
  auto cells = carouselView->object().GetAllInChildren<CharacterUniversalCarouselView>();
  std::erase_if(cells, [](const auto& cell) {
    return !cell->wrapperState() || cell->wrapperState() == CharacterViewState::RepairAll;
  });
  // Higher cells come first, then those further left. Rounding keeps a row together: heights of
  // 300.2 and 299.8 both become 300, so only x orders them.
  std::ranges::sort(cells, {}, [](const auto& cell) {
    const Vector3 place = cell->transform().position();
    return std::pair(-std::lround(place.y), place.x);
  });
  Elements elements;
  for (const auto& cell : cells) elements.Set(std::to_string(elements.size()), &cell->Button());
  return elements;
}

}  // namespace heroes_gui
