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

// Knows which area the player is in, and takes him to the one that he picks from the menu.
class NavigationMenuPresenter final : public Tracked {
 public:
  NavigationMenuPresenter(IRKCommandDispatcher& dispatcher, Ref<NavigationMenuWidget> widget);

  // Call it when an area's screen has come, with this button. It doesn't leave or enter an area; an open menu
  // closes.
  void Bind(const Ref<NavigationButtonWidget>& navigationButton, NavigationAreaType areaType);
  void Navigate(NavigationAreaType toAreaType);
  void Return(NavigationAreaContext& context);

  void Hide();
  // Until the next Bind the button does nothing.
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
