/*
 * The window holds the tabs, their counts and the carousel, but no game data: a listener of
 * onSelectTab must fill the list, and the counts come in through UpdateLimits.
 */
#pragma once

#include <array>

#include "game/goals/ITutorialTabWrapper.h"
#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace gui {
class ScrollRectCarouselView;
class SelectArchetypeButton;
}  // namespace gui

namespace heroes_gui {

// The roster: heroes, champions and workers, a tab for each.
class CharacterWindow final : public GUIDialog,
                              public goals::ITutorialTabWrapper,
                              public goals::ITutorialElementsWrapper {
 public:
  // The values are also the indexes of the buttons and counts, and the number in the saved
  // setting, so their order matters.
  MEMBER_ENUM(Tab, int32_t, Character = 0, Champion, Worker)

  Event<Tab> onSelectTab;
  AUTHORED(ScrollRectCarouselView, carouselView);

  void Init();  // selects the tab that was chosen last
  void Select(int id);
  // One text for each tab, in the order of Tab.
  void UpdateLimits(const std::array<std::string, 3>& limits);

  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::ShowHeroLevelUp; }
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }
  Elements GetTabs() const override;
  Elements GetElements() const override;

 private:
  void OnCreated() override;

  AUTHORED_LIST(SelectArchetypeButton, _buttons, 3);
  AUTHORED_LIST(Text, _countTexts, 3);
};

}  // namespace heroes_gui
