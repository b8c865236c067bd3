/*
 * Declares the wardrobe's dialog, which knows tabs, titles and toggles but not which items are
 * worn. A listener subscribes to the events first, then calls Init, and fills the public carousel
 * when a tab or sub-tab is selected. Titles, icons and the visibility of tabs are pushed in from
 * outside.
 */
#pragma once

#include <span>

#include "gui/core/GUIDialog.h"
#include "gui/customisation/CustomizationWidgets.h"

namespace engine {
class Toggle;
}
namespace gui {
class ScrollRectCarouselView;
}

namespace customisation_gui {

// The wardrobe: a tab for each slot, and a grid of the items for the selected one.
class PlayerCustomizationWindow final : public GUIDialog {
 public:
  using State = CustomisationCategory;
  // The values double as sub-tab positions: SelectSubTab compares them with 0 for the model tab
  // and 1 for the colour tab.
  MEMBER_ENUM(SubTypes, int32_t, Model = 0, Color)
  struct IconState {
    State state = State::Appearance;
    std::string spriteRef;
    FIELDS(state, spriteRef)
  };

  Event<CustomisationSlot> onSelectTab;
  Event<SubTypes> onSelectSubTab;
  Event<bool /*isMale*/> onSelectGender;
  Event<bool /*isLeft*/> onRotateHeadType;
  AUTHORED(ScrollRectCarouselView, carouselView);
  AUTHORED(PlayerCustomizationSubTabBtnWidget, colorTab);

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

  // These select the first tab or sub-tab, and raise onSelectTab or onSelectSubTab.
  void Init(std::span<const CustomisationSlot> tabs, bool isMale);
  // Call this for each newly selected tab, also with false, which hides the sub-tabs but still
  // selects Model.
  void InitSubTabs(bool enableSubTabs);

  void SetTitle(const std::string& localizedTitle);
  void SetTitleIcon(State state);
  // True shows the grid of items, false the body type page in its place.
  void ChangeTabView(bool isCarousel);
  void SetTabVisualState(CustomisationSlot type, bool isShown);
  void SetHead(const CustomisationItem* selectedHead);  // null if no head is selected

 private:
  void OnCreated() override;
  void SelectTab(int index);
  void SelectSubTab(SubTypes type);
  void ShowGender(bool isMale);

  AUTHORED(Text, _title);
  AUTHORED(Image, _titleIcon);
  SETTING(std::vector<IconState>, _iconStates);
  AUTHORED(SceneObject, _tabs);
  AUTHORED(SceneObject, _subTabs);
  AUTHORED(PlayerCustomizationSubTabBtnWidget, _modelTab);
  AUTHORED(SceneObject, _carouselRoot);
  AUTHORED(SceneObject, _bodyTypeTabRoot);
  AUTHORED(Toggle, _maleToggle);
  AUTHORED(SceneObject, _maleToggleCheckMark);
  AUTHORED(SceneObject, _femaleToggleCheckMark);
  AUTHORED(ButtonProxy, _buttonLeft);
  AUTHORED(ButtonProxy, _buttonRight);
  AUTHORED(Text, _headTitle);
  // In the order given to Init. Click handlers keep an index into this list, so tabs must not be
  // reordered or removed.
  std::vector<Ref<PlayerCustomizationTypeBtnWidget>> _typeBtnWidgets;
};

}  // namespace customisation_gui
