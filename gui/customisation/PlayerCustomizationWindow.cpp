/*
 * Builds the wardrobe's tabs and turns clicks into events, while the choice of items is left to
 * the listener. Selecting a tab marks it and raises onSelectTab. The listener is expected to
 * answer with InitSubTabs, which selects the model sub-tab and raises onSelectSubTab. Listeners
 * must therefore be added before Init is called.
 */
#include "gui/customisation/PlayerCustomizationWindow.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUIManager.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/logging/CustomLog.h"

namespace customisation_gui {

void PlayerCustomizationWindow::OnCreated() {
  _modelTab->onSubTypeSelected.Add(this, [this] { SelectSubTab(SubTypes::Model); });
  colorTab->onSubTypeSelected.Add(this, [this] { SelectSubTab(SubTypes::Color); });
  _buttonLeft->AddClickListener(this, [this] { onRotateHeadType.Raise(true); });
  _buttonRight->AddClickListener(this, [this] { onRotateHeadType.Raise(false); });
  _maleToggle->onValueChanged.Add(this, [this](bool isMale) {
    // The check marks are separate objects that don't follow the toggle, so they are switched here
    // as well as in Init.
    ShowGender(isMale);
    onSelectGender.Raise(isMale);
  });
}

// Adds tabs without removing earlier ones, so it is meant to run once per window. `tabs` must not
// be empty, because SelectTab(0) would then throw from at().
void PlayerCustomizationWindow::Init(std::span<const CustomisationSlot> tabs, bool isMale) {
  for (CustomisationSlot slot : tabs) {
    auto tab = LazyInjection<IGUIManager>()->LoadWidget<PlayerCustomizationTypeBtnWidget>(_tabs);
    tab->Init(slot);
    // The index is taken before push_back, so it is the position that this tab is about to get: 0
    // for the first one.
    tab->onTypeSelected.Add(this, [this, index = int(_typeBtnWidgets.size())] { SelectTab(index); });
    _typeBtnWidgets.push_back(tab);
  }
  SelectTab(0);
  // Set silently, because showing the current gender must not raise onSelectGender as if the
  // player had chosen it.
  _maleToggle->SetIsOnSilently(isMale);
  ShowGender(isMale);
}

void PlayerCustomizationWindow::SelectTab(int index) {
  int last = int(_typeBtnWidgets.size()) - 1;
  // The third argument is the last index, not the number of tabs: 5 for six tabs.
  for (int i = 0; i <= last; ++i) _typeBtnWidgets[size_t(i)]->Select(index, i, last);
  onSelectTab.Raise(_typeBtnWidgets.at(size_t(index))->type());
}

void PlayerCustomizationWindow::InitSubTabs(bool enableSubTabs) {
  _subTabs->SetActive(enableSubTabs);
  // Runs even if the sub-tabs are hidden, because onSelectSubTab is what makes the listener fill
  // the grid.
  SelectSubTab(SubTypes::Model);
}

void PlayerCustomizationWindow::SelectSubTab(SubTypes type) {
  _modelTab->Select(int(type), 0, 1);
  colorTab->Select(int(type), 1, 1);
  onSelectSubTab.Raise(type);
}

void PlayerCustomizationWindow::SetTitle(const std::string& localizedTitle) {
  _title->SetText(localizedTitle);
}

void PlayerCustomizationWindow::SetTitleIcon(State state) {
  auto icon = std::ranges::find(_iconStates, state, &IconState::state);
  // A state without an icon is logged, and the title keeps the icon it had.
  if (icon == _iconStates.end()) return CustomLog::LogError(Format("can not find icon for state {0}", state));
  GOUtils::LoadAddressableIcon(_titleIcon, icon->spriteRef);
}

void PlayerCustomizationWindow::ChangeTabView(bool isCarousel) {
  _carouselRoot->SetActive(isCarousel);
  _bodyTypeTabRoot->SetActive(!isCarousel);
}

// Finds the tabs made by Init, so a call before Init has no effect.
void PlayerCustomizationWindow::SetTabVisualState(CustomisationSlot type, bool isShown) {
  for (const auto& tab : _typeBtnWidgets)
    if (tab->type() == type) SetShown(tab, isShown);
}

void PlayerCustomizationWindow::SetHead(const CustomisationItem* selectedHead) {
  _headTitle->SetText(selectedHead ? Localized(selectedHead->client().title) : "");
}

void PlayerCustomizationWindow::ShowGender(bool isMale) {
  _maleToggleCheckMark->SetActive(isMale);
  _femaleToggleCheckMark->SetActive(!isMale);
}

}  // namespace customisation_gui
