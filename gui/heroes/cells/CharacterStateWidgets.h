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

// Shows on a card in a list whether a character rests or is on a run, and for how long. Hidden while he is
// ready. In templates it is `heroState`.
class CharacterStateWidget final : public UIElement {
 public:
  Event<> onEnd;  // raised when the time is over, and the widget shows it

  void Init(CharacterPtr character);
  void Dispose();  // stops following the character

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
  SETTING(std::string, _walkSpriteRef);  // addresses
  SETTING(std::string, _sleepSpriteRef);
  SETTING(std::string, _injuredSpriteRef);
  SETTING(std::string, _sleepBubbleSpriteRef);
  SETTING(std::string, _walkBubbleSpriteRef);

  CharacterPtr _character;
  Countdown _countdown;
};

// Shows a character's state by an icon and a word, which turn green when his run can be collected. In
// templates it is `heroShortState`.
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
