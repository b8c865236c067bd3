#pragma once

#include "gui/hud/TopBarMode.h"
#include "libs/base/Ref.h"

namespace engine {
class RectTransform;
}

namespace gui {

// A widget of the top bar, as its slot sees it. Once it is made, it follows its models to the end, even while
// it is hidden.
class ITopBarPresenter : public Tracked {
 public:
  virtual ~ITopBarPresenter() = default;

  virtual RectTransform& animationRoot() const = 0;
  virtual void SetActive(bool active) = 0;
  // Whether it has anything to show now.
  virtual bool CanActivate() const { return true; }
  // The widget takes taps only while it stands in its place.
  virtual void SetInteractable(bool interactable) {}
  // Called with everything that the window on top has asked for.
  virtual void SetAdditionalFlags(TopBarMode topBarMode) {}
};

}  // namespace gui
