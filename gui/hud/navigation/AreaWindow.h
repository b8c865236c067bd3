#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/hud/NavigationAreaType.h"

namespace gui {

class NavigationButtonWidget;

// The screen of an area that the navigation menu leads to. The screen has a button that opens the menu.
class AreaWindow : public GUIDialog {
 public:
  void ShowWith(bool isModal) override;
  // The back key doesn't close this screen, only an open menu: binding the button again closes the menu.
  void OnBackButton() override { BindButton(); }

 protected:
  virtual NavigationAreaType area() const = 0;

 private:
  void BindButton();

  AUTHORED(NavigationButtonWidget, _navigationButton);
};

}  // namespace gui
