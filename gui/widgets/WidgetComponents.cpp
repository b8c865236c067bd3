#include "gui/widgets/WidgetComponents.h"

#include "engine/scene/ComponentList.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"

namespace gui {

void ListWidgetComponents(ComponentList& list) {
  list.Add<UIBubble>();
  list.Add<CustomProgressBar, SupplyProgressBar, SlicedFilledImage, QVSlicedFilledImage>();
}

}  // namespace gui
