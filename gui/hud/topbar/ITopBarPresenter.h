#pragma once

#include "gui/hud/TopBarMode.h"
#include "libs/base/Ref.h"

namespace engine {
class RectTransform;
}

namespace gui {

// A widget of the top bar, for its slot. Once made it follows its models for good, shown or not.
class ITopBarPresenter : public Tracked {
 public:
  virtual ~ITopBarPresenter() = default;

  virtual RectTransform& animationRoot() const = 0;
  virtual void SetActive(bool active) = 0;
  // Whether it has anything to show now.
  virtual bool CanActivate() const { return true; }
  // Only while it stands in its place.
  virtual void SetInteractable(bool interactable) {}
  // All that the window on top has asked for.
  virtual void SetAdditionalFlags(TopBarMode topBarMode) {}
};

}  // namespace gui
