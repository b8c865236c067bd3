#pragma once

#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"

namespace customisation {
class ICustomisationManager;
}
namespace heroes {
class Hero;
class RandomizeNameGenerator;
}  // namespace heroes

namespace heroes_gui {

class CharacterInfoPopupWindow;

// A new random look for a hero.
struct HeroCustomisationDelta {
  customisation::CustomisationItems customisationItems;
  std::string mainColor;  // the gear's colour; empty if it isn't dyed
};

// Lets the player try out a hero's new name and look. The events report his decisions.
class CharacterInfoPopupWindowPresenter final : public Presenter {
 public:
  CharacterInfoPopupWindowPresenter(customisation::ICustomisationManager& customisationManager,
                                    RandomizeNameGenerator& names)
      : _customisationManager(customisationManager), _names(names) {}

  // The hero's name and his new look, which is null if it hasn't changed.
  Event<const std::string&, const HeroCustomisationDelta*> onHeroChanged;
  Event<> fireCharacter;

  void ShowWindow(std::shared_ptr<Hero> currentHero);

 private:
  void OnRename();
  void OnNameChanged(const std::string&);
  void RandomName();
  void RandomLook();
  void OnDismiss();
  void Fire();
  void Accept();
  void OnClose();
  void Close();
  void OnClosing();

  customisation::ICustomisationManager& _customisationManager;
  RandomizeNameGenerator& _names;

  Ref<CharacterInfoPopupWindow> _window;
  CharacterStage _stage;
  std::shared_ptr<Hero> _hero;
  bool _isNewName = false;
  std::optional<HeroCustomisationDelta> _delta;
};

}  // namespace heroes_gui
