/*
 * Saves the selected tab and then raises onSelectTab, both when the player switches tabs and when
 * Init selects the stored one.
 */
#include "gui/dungeons/list/DungeonsListWindow.h"

#include "core/settings/ILocalUserSettings.h"
#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/dungeons/list/DungeonItemView.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace dungeons_gui {

void DungeonsListWindow::OnCreated() {
  _tabs->Init();
  _tabs->OnSelectArchetype.Add(this, &DungeonsListWindow::SelectTab);
}

void DungeonsListWindow::Init() { _tabs->SelectArchetype(_settings->dungeonSaveTab.value()); }

void DungeonsListWindow::SelectTab(int index) {
  _settings->dungeonSaveTab.SetValue(index);
  _settings->dungeonSaveTab.Save();
  onSelectTab.Raise(Tab(index));
}

DungeonsListWindow::Elements DungeonsListWindow::GetElements() const {
  Elements elements;
  int index = 0;
  for (const Ref<DungeonItemView>& view : carouselView->object().GetAllInChildren<DungeonItemView>()) {
    // The index also counts cards that aren't filled, so a button's number is its card's position
    // among all cards, not among the filled ones.
    if (view->IsInit()) elements.Set(std::to_string(index), &view->Button());
    ++index;
  }
  return elements;
}

}  // namespace dungeons_gui
