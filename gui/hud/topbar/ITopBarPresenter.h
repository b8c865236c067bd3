#pragma once

#include "gui/hud/TopBarMode.h"
#include "libs/base/Ref.h"

namespace engine {
class RectTransform;
}

namespace gui {

// The presenter of a widget in the top bar.
class ITopBarPresenter : public Tracked {
 public:
  virtual ~ITopBarPresenter() = default;

  virtual RectTransform& animationRoot() const = 0;
  virtual void SetActive(bool active) = 0;
  // Whether the widget has anything to show now.
  virtual bool CanActivate() const { return true; }
  // Taps are switched off while the widget appears or disappears.
  virtual void SetInteractable(bool interactable) {}
  // Called with all flags of the topmost window.
  virtual void SetAdditionalFlags(TopBarMode topBarMode) {}
};

}  // namespace gui
