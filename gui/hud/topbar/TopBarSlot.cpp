/*
 * Decides which widgets a slot of the top bar shows, and animates the change. SetMode cuts the
 * requested flags down to those the slot has for the current set, and RefreshModes compares them
 * with what is shown now. Only widgets whose state differs are animated. The animations are shared
 * within a slot, so an earlier one is ended before its setter is used again.
 */
#include "gui/hud/topbar/TopBarSlot.h"

#include <algorithm>

#include "engine/scene/Templates.h"
#include "engine/ui/RectTransform.h"
#include "gui/hud/topbar/TopBarWidgetsFactory.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace gui {

void TopBarSlotAnimations::PlayAnimation(const Ref<ITopBarPresenter>& bar, bool active, bool isFlip) {
  // Takes the entry out before the cancel, so the map no longer lists this widget as playing.
  if (auto playing = _activeAnimations.extract(bar.get())) playing.mapped()->Cancel();
  Ref<GUIAnimationSetter> setter =
      isFlip ? (active ? _flipShowAnim : _flipHideAnim) : (active ? _showAnim : _hideAnim);
  // Another widget may still be using this animation. It has to end before the targets are changed
  // below.
  setter->Cancel();

  RectTransform& root = bar->animationRoot();
  // A flip in starts turned by 90 degrees, edge-on to the viewer. A flip out starts from the
  // present angle.
  if (!isFlip || active) root.transform().SetLocalEuler({isFlip ? -90.0f : 0.0f, 0, 0});
  // A widget that drops in starts 150 units above its place, one that flips in is there already.
  if (active) root.SetAnchoredPosition({0, isFlip ? 0.0f : 150.0f});
  if (active)
    bar->SetActive(true);
  else
    bar->SetInteractable(false);

  _activeAnimations[bar.get()] = setter;
  for (GUIAnimation& line : setter->animations) line.target = &root.object();
  setter->Init({bar.get(), [this, bar, active] {
                  _activeAnimations.erase(bar.get());
                  if (active)
                    bar->SetInteractable(true);
                  else
                    bar->SetActive(false);
                }});
}

TopBarMode TopBarSlot::GetElements(TopBarModeSetName setName) const {
  auto set = std::ranges::find(_topBarModeSets, setName, &TopBarModeSet::setName);
  return set == _topBarModeSets.end() ? TopBarMode() : set->topBarMode;
}

void TopBarSlot::SetMode(TopBarMode topBarMode, TopBarModeSetName setName) {
  if (TopBarMode wanted = topBarMode & GetElements(setName); wanted != _currentMode) RefreshModes(wanted);
  // Passes on all flags, not just the slot's own, because some only modify a widget, such as
  // addLock. Runs after RefreshModes so that new widgets get them too.
  for (const auto& [flag, widget] : _presenters) widget->SetAdditionalFlags(topBarMode);
}

void TopBarSlot::RefreshModes(TopBarMode wanted) {
  // Leaves out widgets that have nothing to show now. The next call of SetMode asks them again.
  for (TopBarMode flag : EnumValues<TopBarMode>()) {
    // Asks only the newly wanted widgets, and creates them if needed. The loop over _presenters
    // below relies on that.
    if (!HasFlag(wanted & ~_currentMode, flag) || WidgetOf(flag).CanActivate()) continue;
    WidgetOf(flag).SetActive(false);
    wanted &= ~flag;
  }
  // Widgets left out above are missing here too, so the next SetMode sees a difference and tries
  // them again.
  TopBarMode lastMode = std::exchange(_currentMode, wanted);

  if (!_slotAnimations)
    _slotAnimations =
        TheTemplates().Copy<TopBarSlotAnimations>(TopBarSlotAnimations::TemplatePath, &object());
  for (const auto& [flag, widget] : _presenters)
    if (bool show = HasFlag(wanted, flag); show != HasFlag(lastMode, flag))
      _slotAnimations->PlayAnimation(widget.get(), show, (show ? lastMode : wanted) != TopBarMode());
}

ITopBarPresenter& TopBarSlot::WidgetOf(TopBarMode flag) {
  if (!_presenters.contains(flag))
    _presenters.emplace(flag, TopBarWidgetsFactory::CreateWidget(flag, &object()));
  return *_presenters.at(flag);
}

}  // namespace gui
