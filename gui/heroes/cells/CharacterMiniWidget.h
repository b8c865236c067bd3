#pragma once

#include "game/data/CharacterType.h"
#include "gui/heroes/cells/Countdown.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes_gui {

class CharacterClassIconView;
class CharacterPortrait;

// A character's portrait, class, level, main stat and experience. In templates it is `heroMini`.
class CharacterMiniWidget : public UIElement {
 public:
  void Init(const CharacterPtr& character, bool initExpBar = true);
  uint32_t characterId() const { return _characterId; }
  const Ref<CustomProgressBar>& expBar() const { return _expeBar; }

 protected:
  void SetPowerColor(const Color& color);

 private:
  void ShowLevel(const Character& character);

  AUTHORED(CharacterPortrait, _heroIcon);
  AUTHORED(Text, _level);
  AUTHORED(Image, _levelBack);
  SETTING(Ref<Sprite>, _heroLvlBack);
  SETTING(Ref<Sprite>, _champLevelBack);
  AUTHORED(Text, _mainStatPower);
  AUTHORED(Image, _mainStatIcon);
  AUTHORED(CustomProgressBar, _expeBar);
  AUTHORED(CharacterClassIconView, _characterClassIconView);
  AUTHORED(Image, _championSkillIcon);

  uint32_t _characterId = 0;
  CharacterType _characterType = CharacterType::hero;
  int32_t _lastLevel = 0;
};

// A CharacterMiniWidget that also shows whether the character rests or is in a dungeon. In templates it is
// `heroDungeonMini`.
class DungeonCharacterMiniWidget final : public CharacterMiniWidget {
 public:
  Event<const CharacterPtr&> onCharacterChanged;

  void InitCharacterByType(CharacterPtr character);     // call this after Init
  void UpdateCharacter(const CharacterPtr& character);  // does nothing for any other character
  void UpdateCharacter();
  // Shows on the experience bar what this much experience would add.
  void SetExpWidget(int32_t deltaCharacterExp);
  std::string GetTimerText() const { return _countdown.text(); }

 private:
  void Created() override;
  void ShowTime();
  void Changed();

  AUTHORED(CanvasGroup, _progress);
  AUTHORED(CanvasGroup, _sleep);
  OPTIONAL(SceneObject, _sleepAnimationContainer);
  AUTHORED(Text, _sleepTime);
  AUTHORED(CustomProgressBar, _timeProgressBar);
  AUTHORED(Grayscaler, _mainGrayscaler);
  AUTHORED(Grayscaler, _iconGrayscaler);
  AUTHORED(SceneObject, _statusBubble);
  AUTHORED(SceneObject, _restIcon);
  AUTHORED(SceneObject, _adventureIcon);
  // Without it, the character's state isn't shown.
  OPTIONAL(SceneObject, _adventureFinishedProgress);

  CharacterPtr _character;
  Countdown _countdown;
};

}  // namespace heroes_gui
