/*
 * Connects the tab's button to the click handler, and passes the title and the selection on to
 * child widgets.
 */
#include "gui/craft/info/BlueprintInfoBookmarkTabView.h"

#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/switches/SelectedTab.h"

namespace craft_gui {

void BlueprintInfoBookmarkTabView::Created() {
  _button->onClick.Add(this, &BlueprintInfoBookmarkTabView::OnClick);
}

// The two unnamed arguments are part of the ISortButton interface and have no effect here. Another
// call replaces both the id and the title.
void BlueprintInfoBookmarkTabView::Init(const std::string& sortItemId, const std::string& localizedText,
                                        const std::string&, bool) {
  _sortItemId = sortItemId;
  _title->SetText(localizedText);
}

void BlueprintInfoBookmarkTabView::SetSelected(int enableIndex, int index, int maxIndex) {
  _selectedTab->Select(enableIndex, index, maxIndex);
}

}  // namespace craft_gui
