#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

namespace engine {

class Canvas;

// The base of components for objects on a canvas. It gives its object a RectTransform.
class UIElement : public Component {
 public:
  RectTransform& rectTransform() const { return *transform().rect(); }
  // The nearest enabled canvas on this object or above it, if there is one.
  Ref<Canvas> canvas() const;

 protected:
  UIElement() = default;
};

}  // namespace engine
