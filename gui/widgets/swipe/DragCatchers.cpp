/*
 * Divides pointer movement by the canvas scale: 10 at scale 2 gives 5. Without a canvas it stays
 * unchanged.
 */
#include "gui/widgets/swipe/DragCatchers.h"

#include "engine/ui/Canvas.h"

namespace gui {

Vector2 DragStepOn(const Component& dragged, const PointerEvent& event) {
  Ref<Canvas> canvas = dragged.object().GetInParents<Canvas>();
  return event.delta / (canvas ? canvas->scaleFactor() : 1);
}

}  // namespace gui
