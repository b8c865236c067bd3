#pragma once

#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace heroes_gui {

class CharacterCardFace;
class CharacterStateWidget;

// The card of a character on whom the player can use a consumable. A window announces new levels.
class UseMiscCarouselView : public BaseScrollElement {
 public:
  Event<> onClick;
  Event<> RefreshWindow;  // the character's rest has ended

  void SetModel(const CharacterPtr& character);
  void OnDispose() override;

 protected:
  void OnCreated() override;
  virtual void ShowState(const CharacterPtr& character) = 0;

 private:
  void OnCharacterChanged(const CharacterPtr& changed);
  void Refresh();

  AUTHORED(ButtonProxy, _button);
  AUTHORED(CharacterCardFace, _face);

  CharacterPtr _character;  // null while the list doesn't show this card
  int32_t _lastLevel = 0;
};

// The card for giving a character a book of experience. Shows his experience.
class CharacterUseExpMiscCarouselView final : public UseMiscCarouselView {
 public:
  static constexpr std::string_view Path = "Views/CarouselItems/CharacterUseExpMiscCarouselView";

 private:
  void ShowState(const CharacterPtr& character) override;

  AUTHORED(CustomProgressBar, _characterExperience);
  AUTHORED(Text, _levelCapText);
  AUTHORED(SceneObject, _expIcon);
  AUTHORED(SceneObject, _disabledMask);
  AUTHORED(Grayscaler, _experienceSleepGrayscale);
  AUTHORED(SceneObject, _bubbleRoot);
  AUTHORED(SceneObject, _energyIcon);
  AUTHORED(SceneObject, _runIcon);
};

// The card for healing. Shows the remaining time of the character's rest.
class CharacterUseHealMiscCarouselView final : public UseMiscCarouselView {
 public:
  static constexpr std::string_view Path = "Views/CarouselItems/CharacterUseHealMiscCarouselView";
  void OnDispose() override;

 private:
  void OnCreated() override;
  void ShowState(const CharacterPtr& character) override;

  AUTHORED(CharacterStateWidget, _state);
};

}  // namespace heroes_gui
