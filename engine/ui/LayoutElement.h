#pragma once

#include "engine/ui/UIElement.h"

namespace engine {

// Where something is placed in a larger area.
ENUM(Alignment, uint8_t, topLeft, top, topRight, left, center, right, bottomLeft, bottom, bottomRight)

// Tells layouts how much room its object needs. `axis` is 0 for the width, 1 for the height. When a layout
// asks for the height, the width is final already. A negative answer leaves the decision to other elements.
class ILayoutElement {
 public:
  virtual float GetMinSize(int axis) const { return -1; }
  virtual float GetPreferredSize(int axis) const { return -1; }
  // The element's share of the room that is left over.
  virtual float GetFlexibleSize(int axis) const { return -1; }
  // Of several elements on one object, the one with the highest priority answers.
  virtual int layoutPriority() const { return 0; }

 protected:
  ~ILayoutElement() = default;
};

// How much room an object with all its layout elements needs.
struct LayoutSizes {
  float min = 0, preferred = 0, flexible = 0;
};
// If no layout element gives a size, the present size counts.
LayoutSizes LayoutSizesOf(const SceneObject& object, int axis);

// Sets by hand how much room its object needs. Values below zero leave that to the other elements.
class LayoutElement : public UIElement, public ILayoutElement {
 public:
  float GetMinSize(int axis) const override { return axis == 0 ? _minWidth : _minHeight; }
  float GetPreferredSize(int axis) const override { return axis == 0 ? _preferredWidth : _preferredHeight; }
  float GetFlexibleSize(int axis) const override { return axis == 0 ? _flexibleWidth : _flexibleHeight; }
  int layoutPriority() const override { return 1; }

  void SetMinWidth(float width) { Set(_minWidth, width); }
  void SetMinHeight(float height) { Set(_minHeight, height); }
  void SetPreferredWidth(float width) { Set(_preferredWidth, width); }
  void SetPreferredHeight(float height) { Set(_preferredHeight, height); }
  void SetFlexibleWidth(float share) { Set(_flexibleWidth, share); }
  void SetFlexibleHeight(float share) { Set(_flexibleHeight, share); }
  // Whether layout groups neither place the object nor leave room for it.
  bool ignoresLayout() const { return _ignoreLayout; }
  void SetIgnoreLayout(bool ignore) { Set(_ignoreLayout, ignore); }

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  template <class T>
  void Set(T& value, T to) {
    if (value == to) return;
    value = to;
    Enabled();
  }

  SETTING(bool, _ignoreLayout, false);
  SETTING(float, _minWidth, -1);
  SETTING(float, _minHeight, -1);
  SETTING(float, _preferredWidth, -1);
  SETTING(float, _preferredHeight, -1);
  SETTING(float, _flexibleWidth, -1);
  SETTING(float, _flexibleHeight, -1);
};

}  // namespace engine
