/*
 * Handles the look and the taps of the menu's entries, and sets the portrait. An entry's state
 * comes from its feature through OnStatusChanged, or is fixed when the entry is a fake one.
 * SetLockView records the state, and OnClick later reads it to choose between the click event and
 * a warning.
 */
#include "gui/hud/menu/MenuWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/GUITriggers.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/markers/IUIMarkerManager.h"
#include "gui/widgets/markers/UIMarker.h"

namespace gui {

// ---- MenuItemView

void MenuItemView::Started() {
  _button->AddClickListener(this, &MenuItemView::OnClick);
  // A fake entry returns before Bind, so no status change can unlock it. An entry with the feature
  // `unknown` skips both steps and keeps its initial unlocked state.
  if (_fake) return SetLockView(true);
  if (_featureType != FeatureType::unknown)
    _unlockable.Bind(_featureType, {this, &MenuItemView::OnStatusChanged});
}

void MenuItemView::SetLockView(bool isLock) {
  _isLocked = isLock;
  _root->SetAlpha(isLock ? 0.3f : 1);
  if (_grayscaler->hasEmptySettings()) _grayscaler->GrabOwner();
  _grayscaler->SetGrayscaleMode(isLock);
  if (_notificationRoot) _notificationRoot->SetAlpha(isLock ? 0 : 1);

  LazyInjection<IUIMarkerManager> markers;
  // Unlocking clears the field along with the marker, so that a later lock adds a new padlock.
  // Locking twice in a row keeps the first one.
  if (!isLock)
    markers->DeleteMarker(std::exchange(_lockIconMarker, nullptr));
  else if (!_lockIconMarker)
    _lockIconMarker = markers->AddMarker<TabLockedMarker>(_lockedMarker->anchor());
}

void MenuItemView::OnClick() {
  if (!_isLocked) return onMenuClick.Raise();
  if (_lockIconMarker) _lockIconMarker->ShakeLockIcon();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      _fake ? ShowWarningTrigger::Of(WarningCode::menu_locked)
            : ShowWarningTrigger::Of(ButtonLockReasons::feature_lock));
}

// ---- MenuWindow

void MenuWindow::SetPlayerAvatar(const Ref<Texture>& texture) {
  _avatar->SetTexture(texture);
  _avatar->SetAlpha(1);
}

void MenuWindow::RefreshSafeZone(int indentSize) {
  GUIDialog::RefreshSafeZone(indentSize);
  _background->SetSizeDelta({0, -2 * float(indentSize)});
}

}  // namespace gui
