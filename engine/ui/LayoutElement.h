#pragma once

#include "engine/ui/UIElement.h"

namespace engine {

// What tells a layout how much room it needs. `axis` is 0 for the width, 1 for the height; the width is
// settled when the height is asked. A negative answer means that it has no opinion.
class ILayoutElement {
 public:
  virtual float GetMinSize(int axis) const { return 0; }
  virtual float GetPreferredSize(int axis) const { return -1; }
  virtual float GetFlexibleSize(int axis) const { return -1; }  // its share of room that is left over
  // Of several elements of an object the one with the highest priority answers.
  virtual int layoutPriority() const { return 0; }

 protected:
  ~ILayoutElement() = default;
};

// Sets the sizes of its object for the layout around it. Values below zero leave it to others.
class LayoutElement : public UIElement, public ILayoutElement {
 public:
  float GetMinSize(int axis) const override { return axis == 0 ? _minWidth : _minHeight; }
  float GetPreferredSize(int axis) const override { return axis == 0 ? _preferredWidth : _preferredHeight; }
  float GetFlexibleSize(int axis) const override { return axis == 0 ? _flexibleWidth : _flexibleHeight; }
  int layoutPriority() const override { return 1; }

  bool ignoresLayout() const { return _ignoreLayout; }
  void SetIgnoreLayout(bool ignore);
  void SetMinWidth(float width);
  void SetMinHeight(float height);
  void SetPreferredWidth(float width);
  void SetPreferredHeight(float height);
  void SetFlexibleWidth(float share);
  void SetFlexibleHeight(float share);

 private:
  SETTING(bool, _ignoreLayout, false);
  SETTING(float, _minWidth, -1);
  SETTING(float, _minHeight, -1);
  SETTING(float, _preferredWidth, -1);
  SETTING(float, _preferredHeight, -1);
  SETTING(float, _flexibleWidth, -1);
  SETTING(float, _flexibleHeight, -1);
};

}  // namespace engine
