#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace gui {

// The view of one row of a tooltip. The tooltip asks all rows for their preferred widths, gives them a common
// width, asks for their heights, and places them below each other.
class TooltipItem : public UIElement {
 public:
  virtual float GetPreferedWidth(float min, float max) = 0;
  // By default, only makes the row narrower.
  virtual void SetMaxWidth(float width);
  virtual float GetPreferedHeight() const { return rectTransform().height(); }
  virtual void SetHeight(float height) { rectTransform().SetHeight(height); }
  virtual void SetPosition(Vector2 pos) { rectTransform().SetAnchoredPosition(pos); }
};

void RegisterTooltipItems(ComponentList& list);

}  // namespace gui
