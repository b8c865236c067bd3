/*
 * Draws a tab according to its place in the row, and shows a padlock on it while it is locked.
 * Select sets the edges, separators, sprite and opacity, while SetLocked changes the lock
 * separately, so each of them has to take the other's state into account. The padlock is a marker
 * that Started creates, and only for a tab that has an anchor for it.
 */
#include "gui/controls/switches/SelectedTab.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Decorations.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/widgets/markers/IUIMarkerManager.h"
#include "gui/widgets/markers/UIMarker.h"
#include "libs/base/MainThread.h"

namespace gui {
namespace {

constexpr float SelectedSubTabTop = 6;

const SelectedTabSettings& Alphas() { return GUIConstants::settings().selectedTabSettings; }

}  // namespace

const std::string& SelectedTab::itemName() const { return object().name(); }

void SelectedTab::Select(int selectedIndex, int order, int maxCount) {
  // Stored because SetLocked needs to know later whether the tab is selected.
  _selectedIndex = selectedIndex;
  _order = order;
  bool isFirst = order == 0, isLast = order == maxCount;

  if (_btnBaseRect) GUIUtils::SetTop(*_btnBaseRect, isSelected() && !_mainTabs ? SelectedSubTabTop : 0);
  // With three tabs and tab 0 selected, tab 1 has the selected one on its left only, so its right
  // side gets `unselectedBordeW`. If nothing is selected (-1), tab 0 passes the neighbour test
  // too, but it is at the edge anyway, so its width is the same.
  GUIUtils::SetLeft(*_btnPicRect, Border(isFirst, order == selectedIndex + 1));
  GUIUtils::SetRight(*_btnPicRect, Border(isLast, selectedIndex == order + 1));
  // A separator appears only on the selected tab, and not on the outer side of the row.
  if (_leftActiveSeparator) _leftActiveSeparator->SetActive(isSelected() && !isFirst);
  if (_rightActiveSeparator) _rightActiveSeparator->SetActive(isSelected() && !isLast);

  _background->SetSprite(isSelected() ? _selected : _base);
  float alpha = isSelected() ? Alphas().selectedTabAlpha : Alphas().unSelectedAlpha;
  if (_logo) _logo->SetAlpha(_isLocked && !isSelected() ? Alphas().lockedTabAlpha : alpha);
  if (_text) _text->SetAlpha(alpha);
  if (_shadow && !_mainTabs) _shadow->SetEnabled(isSelected());
}

float SelectedTab::Border(bool isAtEdge, bool isBesideSelected) const {
  if (isSelected()) return isAtEdge ? BorderW : 0;
  if (!isAtEdge && !isBesideSelected) return unselectedBordeW;
  if (_mainTabs) return BorderW;
  // 0 means that no custom width is set, so it can't be used to ask for no border.
  return CustomBorderUnActiveSubTabW == 0 ? DefaultBorderUnActiveSubTabW : CustomBorderUnActiveSubTabW;
}

// ---- padlock

void SelectedTab::Created() { _lockIconAnchor = object().GetInChildren<UIMarkerAnchor>(Inactive::included); }

void SelectedTab::Started() {
  if (!_lockIconAnchor) return;
  _lockIconMarker = LazyInjection<IUIMarkerManager>()->AddMarker<TabLockedMarker>(_lockIconAnchor->anchor());
  // SetLocked may have run before the marker existed, so its state is shown now.
  ShowLock();
}

void SelectedTab::Disabled() {
  // Only the padlock goes; `_isLocked` keeps its value.
  if (_lockIconMarker) _lockIconMarker->SetLock(false);
}

void SelectedTab::Destroyed() {
  if (_lockIconMarker) _lockIconMarker->Hide();
}

void SelectedTab::ShowLock() {
  if (_lockIconMarker) _lockIconMarker->SetLock(_isLocked && isWorking());
}

void SelectedTab::SetLocked(bool lockState) {
  // The change is posted, so the tab may still have its old state when this call returns.
  MainThread::Post(Delegate<>(this, [this, lockState] {
    // _lockIconAnchor is only set when the tab is first shown.
    if (!object().GetInChildren<UIMarkerAnchor>(Inactive::included)) return;
    _isLocked = lockState;
    if (_logo)
      _logo->SetAlpha(_isLocked      ? Alphas().lockedTabAlpha
                      : isSelected() ? Alphas().selectedTabAlpha
                                     : Alphas().unSelectedAlpha);
    ShowLock();
  }));
}

void SelectedTab::OnButtonClicked(bool isLocked, ButtonLockReasons) {
  // Shakes the padlock to show why the click has no effect.
  if (isLocked && _lockIconMarker) _lockIconMarker->ShakeLockIcon();
}

}  // namespace gui
