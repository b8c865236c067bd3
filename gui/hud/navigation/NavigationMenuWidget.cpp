/*
 * Opens and closes the list of areas by sliding and fading its items over a darkened background.
 * One sequence member drives both directions, so each start first kills the run before it. Init
 * hides the item of the current area and puts the rest in the hidden position from which ShowMenu
 * animates. A click travels from the button proxy through the item's event to the menu's own
 * event. The menu doesn't close itself on a click; whoever listens must call HideMenu.
 */
#include "gui/hud/navigation/NavigationMenuWidget.h"

#include <algorithm>
#include <ranges>

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/Character.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/panels/InfoWidgets.h"

namespace gui {
namespace {

using Item = Ref<NavigationMenuItemWidget>;

// The x position at which an item is out of view on the left; 0 is its open position. An item 300
// wide hides at -400, which leaves a margin of 100 beyond its own width.
float HiddenX(const Item& item) { return -100 - item->contentRectTransform()->width(); }

}  // namespace

// ---- NavigationMenuItemWidget

void NavigationMenuItemWidget::Created() {
  _buttonProxy->AddClickListener(this, [this] { clicked.Raise(_navigationAreaType); });
}

void NavigationMenuItemWidget::UpdateState(NavigationAreaType current) {
  object().SetActive(current != _navigationAreaType);
  SetNotificationRootVisible(current != _navigationAreaType);
}

void NavigationMenuItemWidget::SetNotificationRootVisible(bool isVisible) {
  if (_notificationRoot) _notificationRoot->SetActive(isVisible);
}

void NavigationMenuItemWidget::SetLocked(ButtonLockReasons reason, bool active) {
  _buttonProxy->SetLock(reason, active);
}

// ---- NavigationMenuWidget

void NavigationMenuWidget::Created() {
  _backImageButton->onClick.Add(this, &NavigationMenuWidget::OnBackClicked);
  for (const Item& item : _navigationMenuItems) item->clicked.Add(this, &NavigationMenuWidget::OnItemClicked);
}

// Closes the menu without animation, so menuVisibilityChanged is raised with false even if the
// menu was already closed.
void NavigationMenuWidget::Init(NavigationAreaType current) {
  for (const Item& item : _navigationMenuItems) item->UpdateState(current);
  HideMenu(false);
}

void NavigationMenuWidget::SetMenuItemLocked(NavigationAreaType areaType, ButtonLockReasons reason,
                                             bool locked) {
  // Stops at the first item with this area. If no item has it, nothing happens.
  for (const Item& item : _navigationMenuItems)
    if (item->areaType() == areaType) return item->SetLocked(reason, locked);
}

void NavigationMenuWidget::ShowMenu() {
  const NavigationMenuAnimationSettings& settings = _animationSettings;
  // A hide that is still running must stop here, or its completion would switch off the menu that
  // is being opened.
  _menuShowSequence.Kill();
  SwitchMenuTransformVisibility(true);
  _menuShowSequence = Sequence(this).Append(
      TweenAlpha(_backImage, settings.BackgroundAlpha, settings.BackgroundShowDuration));
  float begin = 0;
  // The last item in the list moves first. Insert takes an absolute start time, so the items
  // overlap each other and the background's fade. With the default settings, the third item from
  // the end starts at 0.3 s and arrives at 0.6 s.
  for (const Item& item : _navigationMenuItems | std::views::reverse) {
    _menuShowSequence
        .Insert(begin,
                TweenAlpha(item->canvasGroup(), 1, settings.MenuItemFadeOutDuration).SetEase(Ease::linear))
        .Insert(begin, TweenAnchored(item->contentRectTransform(), Axis::x, 0, settings.MenuItemShowDuration)
                           .SetEase(Ease::outBack));
    begin += settings.MenuItemShowDelay;
  }
  ShowRunSlots();
}

void NavigationMenuWidget::ShowRunSlots() {
  _runSlotCounter->Init([] { return LazyInjection<dungeons::IDungeonManager>()->GetFreeRunSlotCount(); });
  // The counter may be seen only while at least one character is Ready, since free slots are of no
  // use without one.
  _runSlotCounter->SetVisibilityRule([] {
    return std::ranges::any_of(
        LazyInjection<heroes::ICharacterManager>()->GetAllCharacters(),
        [](const auto& character) { return character->status().state == heroes::CharacterState::Ready; });
  });
  _runSlotCounter->UpdateCounter();
}

void NavigationMenuWidget::HideMenu(bool withAnimation) {
  const NavigationMenuAnimationSettings& settings = _animationSettings;
  _menuShowSequence.Kill();
  if (!withAnimation) return HideImmediately();
  _menuShowSequence = Sequence(this).Append(TweenAlpha(_backImage, 0, settings.BackgroundHideDuration));
  // The fade is timed to end together with the slide. By default it starts at 0.2 - 0.1 = 0.1 s
  // and ends at 0.2 s. MenuItemFadeInDuration must not exceed MenuItemHideDuration, or the start
  // time becomes negative.
  for (const Item& item : _navigationMenuItems)
    _menuShowSequence
        .Insert(0, TweenAnchored(item->contentRectTransform(), Axis::x, HiddenX(item),
                                 settings.MenuItemHideDuration)
                       .SetEase(Ease::linear))
        .Insert(settings.MenuItemHideDuration - settings.MenuItemFadeInDuration,
                TweenAlpha(item->canvasGroup(), 0, settings.MenuItemFadeInDuration).SetEase(Ease::linear));
  // The object has to stay active until the items are gone. Listeners therefore hear of closing at
  // the end of the animation, but of opening at its start.
  _menuShowSequence.OnComplete([this] { SwitchMenuTransformVisibility(false); });
}

// Sets the same end state as the animated hide, so that a later ShowMenu starts from the same
// place either way.
void NavigationMenuWidget::HideImmediately() {
  _backImage->SetAlpha(0);
  for (const Item& item : _navigationMenuItems) {
    RectTransform& content = *item->contentRectTransform();
    content.SetAnchoredPosition({HiddenX(item), content.anchoredPosition().y});
    item->canvasGroup()->SetAlpha(0);
  }
  SwitchMenuTransformVisibility(false);
}

void NavigationMenuWidget::SwitchMenuTransformVisibility(bool isVisible) {
  _menuTransform->SetActive(isVisible);
  menuVisibilityChanged.Raise(isVisible);
}

}  // namespace gui
