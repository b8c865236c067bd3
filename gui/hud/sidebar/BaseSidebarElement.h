#pragma once

#include "engine/ui/UIElement.h"
#include "gui/hud/sidebar/ISidebarElement.h"

namespace gui {

// The base of the side bar's widgets for events and offers. SetVisibility says whether the window on top
// allows the widget. The widget itself decides whether it has anything to show. Overrides of Show and Hide
// must call the base functions, and switch the object on or off.
class BaseSidebarElement : public UIElement, public ISidebarElement {
 public:
  bool IsVisible() const { return _isVisible; }
  virtual void SetVisibility(bool isVisible);

  void Show() override;
  void Hide() override;
  float YSize() const final { return rectTransform().height(); }
  void UpdateYPosition(float yPos) final;

 protected:
  // Called when the widget may first appear. It should get its presenter, for example by
  // BindOfferWidgetCommand.
  virtual void OnInitiallyEnableVisibility() = 0;
  virtual void OnVisibilityChanged(bool isVisible) = 0;

 private:
  bool _isVisible = false, _init = true;
};

}  // namespace gui
