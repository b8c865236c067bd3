#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

namespace engine {

class Canvas;

// The base of components for objects on a canvas. The object gets a rectangle.
class UIElement : public Component {
 public:
  RectTransform& rectTransform() const { return *transform().rect(); }
  // The nearest enabled canvas, on the same object or above it, or none.
  Ref<Canvas> canvas() const;

 protected:
  UIElement() = default;
};

}  // namespace engine
