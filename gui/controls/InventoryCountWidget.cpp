/*
 * Formats a count as text and then rebuilds the layout, so that the background takes the size of
 * the new number.
 */
#include "gui/controls/InventoryCountWidget.h"

#include "core/localisation/TextValueFormatter.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace gui {

void InventoryCountWidget::Init(const Color& backColor) { _back->SetColor(backColor); }

void InventoryCountWidget::UpdateCount(int64_t count) {
  _count->SetText(localisation::TextValueFormatter::FormatNumerical(count));
  RebuildLayout(Ref(&object()));
}

}  // namespace gui
