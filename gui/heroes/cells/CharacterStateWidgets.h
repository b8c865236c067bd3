#pragma once

#include "gui/heroes/cells/Countdown.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace gui {
class GUIAnimationSetter;
}
namespace payloads {
struct RKDungeonRun;
}

namespace heroes_gui {

// Shows on a card in a list whether a character is resting or in a dungeon, and how much time is left. Hidden
// while the character is ready. In templates it is `heroState`.
class CharacterStateWidget final : public UIElement {
 public:
  Event<> onEnd;  // raised when the character's rest or run in a dungeon is over

  void Init(CharacterPtr character);
  void Dispose();  // stops the countdown and hides the widget

 private:
  void OnEnd();

  AUTHORED(Image, _stateIcon);
  AUTHORED(Image, _bubbleImage);
  AUTHORED(GUIAnimationSetter, _bubbleAnimation);
  AUTHORED(SceneObject, _sleepAnimationState);
  AUTHORED(CustomProgressBar, _timerProgress);
  AUTHORED(SceneObject, _completedProgressBar);
  AUTHORED(Grayscaler, _partialGrayscaler);
  AUTHORED(Grayscaler, _fullGrayscaler);
  // Asset addresses of pictures.
  SETTING(std::string, _walkSpriteRef);
  SETTING(std::string, _sleepSpriteRef);
  SETTING(std::string, _injuredSpriteRef);
  SETTING(std::string, _sleepBubbleSpriteRef);
  SETTING(std::string, _walkBubbleSpriteRef);

  CharacterPtr _character;
  Countdown _countdown;
};

// Says whether a character is resting or in a dungeon. Turns green when he is back. In templates it is
// `heroShortState`.
class ShortCharacterStateWidget final : public UIElement {
 public:
  static constexpr std::string_view Recovery = "gui/window/character_info/status/recovery",
                                    Run = "gui/window/character_info/status/running";

  void Init(CharacterPtr character);

 private:
  void RunCompleted(const std::shared_ptr<RKDungeonRun>& run);

  AUTHORED(Image, _icon);
  AUTHORED(Text, _stateText);
  AUTHORED(SceneObject, _sleepAnimation);
  SETTING(Color, _greenColor);

  CharacterPtr _character;
};

}  // namespace heroes_gui
