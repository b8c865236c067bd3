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

// Knows which area the player is in, and takes him to the area that he selects in the navigation menu.
class NavigationMenuPresenter final : public Tracked {
 public:
  NavigationMenuPresenter(IRKCommandDispatcher& dispatcher, Ref<NavigationMenuWidget> widget);

  // From now on `navigationButton` opens the menu, and the player counts as being in `areaType`. Closes an
  // open menu. Call this when the area's screen is shown.
  void Bind(const Ref<NavigationButtonWidget>& navigationButton, NavigationAreaType areaType);
  void Navigate(NavigationAreaType toAreaType);
  void Return(NavigationAreaContext& context);

  void Hide();
  // Closes the menu. Until Enable is called, the button doesn't open it.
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
