#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/hud/NavigationAreaType.h"

namespace gui {

class NavigationButtonWidget;

// The screen of an area that the navigation menu leads to. When it is shown, its button becomes the one that
// opens the menu.
class AreaWindow : public GUIDialog {
 public:
  void ShowWith(bool isModal) override;
  void OnBackButton() override { BindButton(); }  // the back key closes the menu

 protected:
  virtual NavigationAreaType area() const = 0;

 private:
  void BindButton();

  AUTHORED(NavigationButtonWidget, _navigationButton);
};

}  // namespace gui
