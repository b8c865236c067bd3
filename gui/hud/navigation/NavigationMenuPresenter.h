#pragma once

#include "core/container/LazyInjection.h"
#include "gui/hud/NavigationAreaType.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace customers {
class IArcadeManager;
}

namespace gui {

class NavigationAreaContext;
class NavigationButtonWidget;
class NavigationMenuWidget;

// Knows the player's present area, and takes him to the one that he selects in the menu.
class NavigationMenuPresenter final : public Tracked {
 public:
  NavigationMenuPresenter(IRKCommandDispatcher& dispatcher, Ref<NavigationMenuWidget> widget);

  // Call this when an area's screen is shown, with the screen's button. It closes an open menu, but doesn't
  // leave or enter an area.
  void Bind(const Ref<NavigationButtonWidget>& navigationButton, NavigationAreaType areaType);
  void Navigate(NavigationAreaType toAreaType);
  void Return(NavigationAreaContext& context);

  void Hide();
  // Closes the menu. The button does nothing until Enable.
  void Disable();
  void Enable() { _disabled = false; }

 private:
  void SwitchVisibility();
  void OnPreConnect();
  void OnNavigationButtonClicked();
  void OnBackButtonClicked();
  void OnMenuItemClicked(NavigationAreaType area);
  void OnVisibilityChanged(bool isVisible);

  LazyInjection<customers::IArcadeManager> _arcadeManager;
  Ref<NavigationMenuWidget> _widget;
  Ref<NavigationAreaContext> _navigationAreaContext;
  Ref<NavigationButtonWidget> _navigationButton;
  bool _opened = false, _disabled = false;
};

}  // namespace gui
