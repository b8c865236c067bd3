/*
 * Fills a tab with its id, title and icon, and changes its look when the selection in the row
 * moves. Created connects the button to the click event and to the SelectedTab, so a lock set
 * through SetLocked reaches the padlock by way of the button. SetSelected relies on the title and
 * flag stored by Init or InitGeneral, so one of them has to run first.
 */
#include "gui/controls/switches/SortButtonView.h"

#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/switches/SelectedTab.h"

namespace gui {

void SortButtonView::Created() {
  _sortButton->AddClickListener(this, &SortButtonView::OnClick);
  _sortButton->AddLockHandlerStrategy(_selectedTab);
}

void SortButtonView::Init(const std::string& sortItemId, const std::string& localizedTitle,
                          const std::string& iconName, bool enableAlreadyShowName) {
  // The icon name is held back here, because InitGeneral would load it as an address.
  InitGeneral(sortItemId, localizedTitle, "", enableAlreadyShowName);
  if (!iconName.empty()) GUIConstants::LoadFilterIcon(_icon, iconName);
}

void SortButtonView::InitGeneral(const std::string& sortItemId, const std::string& localizedTitle,
                                 const std::string& iconName, bool enableAlreadyShowName) {
  _sortItemId = sortItemId;
  _enableAlreadyShowName = enableAlreadyShowName;
  object().SetName(sortItemId);
  if (_title) _title->SetText(localizedTitle);
  if (localizedTitle.empty()) SetShown(_title, false);
  if (!iconName.empty()) GOUtils::LoadAddressableIcon(_icon, iconName);
}

void SortButtonView::SetSelected(int enableIndex, int index, int maxIndex) {
  bool isSelected = enableIndex == index;
  // A tab without title text keeps its title hidden, even while it is selected.
  if (_title && !_title->text().empty()) {
    SetShown(_title, isSelected || _enableAlreadyShowName);
    _title->SetColor(isSelected ? _activeColor : _inactiveColor);
  }
  if (_layoutElement) _layoutElement->SetEnabled(isSelected);
  _selectedTab->Select(enableIndex, index, maxIndex);
  if (!_useCustomIconSizes) return;
  float size = isSelected ? _activeSize : _inactiveSize;
  _icon->rectTransform().SetSize({size, size});
}

void SortButtonView::SetLocked(bool isLocked, ButtonLockReasons reason) {
  _sortButton->SetLock(reason, isLocked);
}

void SortButtonView::ForceRebuildLayoutImmediate() {
  if (auto row = object().GetInChildren<HorizontalGroup>()) RebuildLayout(row);
}

}  // namespace gui
