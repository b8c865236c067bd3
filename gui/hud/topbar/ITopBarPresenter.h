#pragma once

#include "gui/hud/TopBarMode.h"
#include "libs/base/Ref.h"

namespace engine {
class RectTransform;
}

namespace gui {

// The presenter of a widget in the top bar. It follows its model even while the widget is hidden.
class ITopBarPresenter : public Tracked {
 public:
  virtual ~ITopBarPresenter() = default;

  virtual RectTransform& animationRoot() const = 0;
  virtual void SetActive(bool active) = 0;
  // Whether the widget has anything to show now.
  virtual bool CanActivate() const { return true; }
  // The widget takes taps only while it isn't moving.
  virtual void SetInteractable(bool interactable) {}
  // Called with all flags of the window on top.
  virtual void SetAdditionalFlags(TopBarMode topBarMode) {}
};

}  // namespace gui
