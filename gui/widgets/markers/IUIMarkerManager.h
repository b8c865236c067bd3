#pragma once

#include "gui/core/IGUILoader.h"

namespace engine {
class RectTransform;
}

namespace gui {

// Adds markers to the marker layer of a window. Their templates are in GUI/UIMarker.
class IUIMarkerManager {
 public:
  virtual ~IUIMarkerManager() = default;

  // Creates a marker in the window that contains the anchor, or else in the current window. If this fails, it
  // logs an error and returns none.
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
