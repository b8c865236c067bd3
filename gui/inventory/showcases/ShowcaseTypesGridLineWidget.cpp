/*
 * Shows a row of icons by copying one template view for each name in the list, in the list's
 * order.
 */
#include "gui/inventory/showcases/ShowcaseTypesGridLineWidget.h"

#include "engine/ui/Image.h"
#include "gui/controls/GUIConstants.h"

namespace inventory_gui {

void ShowcaseTypeView::LoadIcon(const std::string& icon) { GUIConstants::LoadFilterIcon(typeImage, icon); }

void ShowcaseTypesGridLineWidget::Refresh(const std::vector<std::string>& icons) {
  // The old icons go at once, so they never share the row with the new ones.
  for (const Ref<ShowcaseTypeView>& old : std::exchange(_createdTypes, {})) old->object().DestroyNow();
  for (const std::string& icon : icons) {
    Ref<ShowcaseTypeView> view = _createdTypes.emplace_back(Copy(_showcaseTypeViewRef, _iconsParent));
    view->object().SetActive(true);
    view->LoadIcon(icon);
  }
}

}  // namespace inventory_gui
