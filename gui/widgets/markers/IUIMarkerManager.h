#pragma once

#include "gui/core/IGUILoader.h"

namespace engine {
class RectTransform;
}

namespace gui {

// Adds markers, such as padlocks, to the controls of windows. The markers' templates are in GUI/UIMarker.
class IUIMarkerManager {
 public:
  virtual ~IUIMarkerManager() = default;

  // Creates a marker that stays on the control to which `anchor` belongs. If this fails, logs an error and
  // returns null.
  template <class T>
  Ref<T> AddMarker(const Ref<RectTransform>& anchor) {
    return AddMarker(ViewClass::Of<T>(), anchor).template As<T>();
  }
  template <class T>
  void DeleteMarker(const Ref<T>& marker) {
    if (marker) marker->Hide();
  }

 protected:
  virtual Ref<Component> AddMarker(ViewClass marker, const Ref<RectTransform>& anchor) = 0;
};

}  // namespace gui
