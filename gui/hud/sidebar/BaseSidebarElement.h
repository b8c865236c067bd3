#pragma once

#include "engine/ui/UIElement.h"
#include "gui/hud/sidebar/ISidebarElement.h"

namespace gui {

// The base of the widgets of events and offers. The window on top says whether one may show; it decides
// itself whether it has something to show. Overrides of Show and Hide must call these, and switch the object
// on or off.
class BaseSidebarElement : public UIElement, public ISidebarElement {
 public:
  bool IsVisible() const { return _isVisible; }
  virtual void SetVisibility(bool isVisible);

  void Show() override;
  void Hide() override;
  float YSize() const final { return rectTransform().height(); }
  void UpdateYPosition(float yPos) final;

 protected:
  // Called when the widget may show for the first time: it looks for its feature then.
  virtual void OnInitiallyEnableVisibility() = 0;
  virtual void OnVisibilityChanged(bool isVisible) = 0;

 private:
  bool _isVisible = false, _init = true;
};

}  // namespace gui
