/*
 * Drives the navigation menu: it opens and closes the widget, and takes the player from one area
 * to another. Bind supplies the button and area of the current screen, and clicks then arrive from
 * that button or from the widget. The fields _opened, _navigationButton and _navigationAreaContext
 * hold the state between these calls. Navigate leaves the old area before it enters the new one,
 * while Return only resumes an area that is already there.
 */
#include "gui/hud/navigation/NavigationMenuPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "engine/input/InputModule.h"
#include "engine/scene/SceneObject.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/hud/navigation/NavigationAreaContext.h"
#include "gui/hud/navigation/NavigationButtonWidget.h"
#include "gui/hud/navigation/NavigationMenuWidget.h"

namespace gui {

NavigationMenuPresenter::NavigationMenuPresenter(IRKCommandDispatcher& dispatcher,
                                                 Ref<NavigationMenuWidget> widget)
    : _widget(std::move(widget)),
      _navigationAreaContext(&NavigationAreaContextFactory::Create(NavigationAreaType::City)) {
  dispatcher.onPreConnect.Add(this, &NavigationMenuPresenter::OnPreConnect);
  LazyInjection<ISceneController>()->onSceneLeaving.Add(this, &NavigationMenuPresenter::Hide);
  // The widget starts hidden, in step with the presenter's state. This comes before the
  // subscriptions, so it causes no callback here.
  _widget->HideMenu(false);
  _widget->backButtonClicked.Add(this, &NavigationMenuPresenter::OnBackButtonClicked);
  _widget->menuItemClicked.Add(this, &NavigationMenuPresenter::OnMenuItemClicked);
  _widget->menuVisibilityChanged.Add(this, &NavigationMenuPresenter::OnVisibilityChanged);
}

void NavigationMenuPresenter::OnPreConnect() {
  // A new connection starts from the town, whatever area the player was in.
  Return(NavigationAreaContextFactory::Create(NavigationAreaType::City));
  Hide();
  Enable();
}

void NavigationMenuPresenter::Bind(const Ref<NavigationButtonWidget>& navigationButton,
                                   NavigationAreaType areaType) {
  // Binding the same button while the menu is open closes the menu with its animation. AreaWindow
  // relies on this for the back key.
  if (_opened && navigationButton == _navigationButton) return SwitchVisibility();
  // The old button must be back on its screen, with its badge shown, before the field is given
  // another button.
  Hide();
  Delegate<> onClick(this, &NavigationMenuPresenter::OnNavigationButtonClicked);
  // Removing the listener first also covers a screen that binds the same button again: one click
  // must not switch the menu twice.
  if (_navigationButton) _navigationButton->buttonProxy()->RemoveClickListener(onClick);
  _navigationButton = navigationButton;
  if (_navigationButton) _navigationButton->buttonProxy()->AddClickListener(onClick);
  _navigationAreaContext = &NavigationAreaContextFactory::Create(areaType);
  _widget->Init(areaType);
}

void NavigationMenuPresenter::Navigate(NavigationAreaType toAreaType) {
  // If the area can't be entered, the menu closes and the player stays, because OnExit hasn't run
  // yet.
  if (!NavigationAreaContextFactory::CanEnter(toAreaType)) return Hide();
  // Kept in a local variable, because the field changes before OnEnter needs the old area. From
  // the guild to the arcade, for instance, the arcade receives the guild's context as the place to
  // return to.
  Ref<NavigationAreaContext> previous = _navigationAreaContext;
  previous->OnExit(toAreaType);
  Hide();
  _navigationAreaContext = &NavigationAreaContextFactory::Create(toAreaType);
  _navigationAreaContext->OnEnter(*previous);
}

void NavigationMenuPresenter::Return(NavigationAreaContext& context) {
  // OnEnter isn't called, because the area was only covered and its scene or screen is still
  // there.
  _navigationAreaContext = &context;
  context.OnReturn();
}

// ---- opening and closing

void NavigationMenuPresenter::Hide() {
  // This closes at once and without animation, whether or not the menu was open, so it can be
  // called at any time.
  _opened = false;
  _widget->HideMenu(false);
  if (_navigationButton) _navigationButton->Show(false);
}

void NavigationMenuPresenter::Disable() {
  _disabled = true;
  Hide();
}

void NavigationMenuPresenter::SwitchVisibility() {
  _opened = !_opened;
  if (_opened) {
    // Checked at each opening, because the machines on the map can change in between.
    _widget->SetMenuItemLocked(NavigationAreaType::Arcade, ButtonLockReasons::no_arcade_machines_on_map,
                               !_arcadeManager->HasArcadesOnMap());
    _widget->ShowMenu();
  } else {
    _widget->HideMenu(true);
  }
  // Otherwise an accidental second tap would undo the first.
  InputModule::RenewTapped();
  // The button's badge does the opposite of the menu: it fades out when the menu opens and returns
  // when it closes.
  if (_navigationButton) {
    if (_opened)
      _navigationButton->Hide(true);
    else
      _navigationButton->Show(true);
  }
}

void NavigationMenuPresenter::OnNavigationButtonClicked() {
  if (!_disabled) SwitchVisibility();
}

// No check of _disabled is needed for this button of the menu, because Disable has already hidden
// the menu.
void NavigationMenuPresenter::OnBackButtonClicked() { SwitchVisibility(); }

// The click comes after the item's animation. The menu may have closed meanwhile.
void NavigationMenuPresenter::OnMenuItemClicked(NavigationAreaType area) {
  if (!_opened) return;
  // The player is already in this area, so the menu just closes. Navigate would leave the area and
  // enter it again.
  if (area == _navigationAreaContext->AreaType())
    SwitchVisibility();
  else
    Navigate(area);
}

// Moves the button when the widget reports its visibility, and not when _opened changes, so that
// the two can differ during an animation.
void NavigationMenuPresenter::OnVisibilityChanged(bool isVisible) {
  if (_navigationButton) {
    if (isVisible)
      _navigationButton->MoveUnder(&_widget->object());
    else
      _navigationButton->MoveBack();
  }
}

}  // namespace gui
