#pragma once

#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace heroes_gui {

class CharacterCardFace;
class CharacterStateWidget;

// The card of a character on whom the player can use a consumable. The card updates itself when the character
// changes. If the character has gained a level, the card opens the window that presents the new level.
class UseMiscCarouselView : public BaseScrollElement {
 public:
  Event<> onClick;
  Event<> RefreshWindow;  // raised when the character's rest has ended, so that he can't be healed any more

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

// A card in the list from which the player chooses who gets a book of experience. It shows the character's
// experience.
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

// A card in the list from which the player chooses whom to heal. It shows the remaining time of the
// character's rest.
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
