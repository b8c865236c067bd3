/*
 * Declares the window in which the player browses classes and starts hiring. The owner subscribes
 * to the events, passes the archetypes to Init, and fills in the description whenever SelectClass
 * is raised. The widgets for stats, run stats and perks are public because the owner drives them
 * through presenters of its own.
 */
#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace data {
struct HeroClassTemplate;
}
namespace gui {
class ArchetypeWidget;
class SelectArchetypeButton;
}  // namespace gui

namespace heroes_gui {

class CharacterGearsWidget;
class PerksWidgetView;
class SelectClassWidget;
class StatRotateController;
class StatsWidgetView;

// Shows the classes of heroes, grouped by archetype, and a hero of the selected class whom the player can
// hire.
class BuyCharacterWindow final : public GUIDialog {
 public:
  struct Archetype {
    // Already localised by the presenter.
    std::string title;
    // Not owned; the templates must outlive the window.
    std::vector<const HeroClassTemplate*> classes;
  };

  Event<const HeroClassTemplate&> SelectClass;
  Event<> BuyCharacter, RandomGenerateCharacter, EditCharacter;
  AUTHORED(StatsWidgetView, statsWidgetView);
  AUTHORED(StatsWidgetView, runStatsWidgetView);
  AUTHORED(StatRotateController, statRotateController);
  AUTHORED(PerksWidgetView, perksWidget);

  void Init(std::vector<Archetype> archetypes);  // selects the archetype that the player chose last
  void FillingClassDescription(const HeroClassTemplate& classData, bool isPrem);
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

 private:
  void OnCreated() override;
  void SelectArchetype(int archetypeIndex);

  AUTHORED(ArchetypeWidget, _archetypeWidget);
  AUTHORED(SelectArchetypeButton, _lockView);
  AUTHORED(SelectClassWidget, _selectClassWidget);
  AUTHORED(Text, _classTitle);
  AUTHORED(Text, _classDescription);
  AUTHORED(Image, _classIcon);
  AUTHORED(CharacterGearsWidget, _characterGears);
  AUTHORED(ButtonProxy, _buyButton);
  AUTHORED(ButtonProxy, _randomGenerateButton);
  AUTHORED(ButtonProxy, _editButton);

  // The position in this list is the index that the tabs report and that the user settings store.
  std::vector<Archetype> _archetypes;
};

}  // namespace heroes_gui
