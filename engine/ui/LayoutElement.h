#pragma once

#include "engine/ui/UIElement.h"

namespace engine {

ENUM(Alignment, uint8_t, topLeft, top, topRight, left, center, right, bottomLeft, bottom, bottomRight)

// Tells layouts how much room its object needs. `axis` is 0 for the width, 1 for the height. The width is
// final before a layout asks for the height. With a negative result, this component doesn't set the size.
class ILayoutElement {
 public:
  virtual float GetMinSize(int axis) const { return -1; }
  virtual float GetPreferredSize(int axis) const { return -1; }
  // The object's share of leftover room, relative to the shares of others.
  virtual float GetFlexibleSize(int axis) const { return -1; }
  // Of several components that set a size, the one with the highest priority counts.
  virtual int layoutPriority() const { return 0; }

 protected:
  ~ILayoutElement() = default;
};

// How much room an object needs along one axis.
struct LayoutSizes {
  float min = 0, preferred = 0, flexible = 0;
};
// If no layout element sets the object's size, its current size counts.
LayoutSizes LayoutSizesOf(const SceneObject& object, int axis);

// Sets fixed sizes for its object in layouts. If a size is negative, the object's other components decide.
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
  // Whether layout groups skip the object, as if it weren't there.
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
