#pragma once

#include "core/container/LazyInjection.h"
#include "gui/heroes/cells/Countdown.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace dungeons {
class IDungeonManager;
}
namespace payloads {
struct RKDungeonRun;
}

namespace heroes_gui {

// Shows on a character's card whether he rests or is in a dungeon, and for how long. A button opens the
// window in which the player can shorten that time.
class SleepWidget final : public UIElement {
 public:
  Event<> onEndTimer;
  void Init(CharacterPtr character);

 private:
  void Created() override;
  void StartTimer();
  void ShowTimeLeft();
  void OnTimerEnd();
  void OnRunReady(const std::shared_ptr<RKDungeonRun>& run);
  void Skip();
  void ShowInjuredTooltip();

  AUTHORED(CanvasGroup, _canvasGroup);  // all that is hidden while the character is ready
  AUTHORED(SceneObject, _ready);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(Image, _icon);
  AUTHORED(SceneObject, _readyIcon);
  AUTHORED(Text, _timerDescription);
  AUTHORED(SceneObject, _timerGroup);
  AUTHORED(Image, _timerIcon);
  AUTHORED(SceneObject, _sleepTimeIconGroup);
  AUTHORED(Text, _timerValue);
  AUTHORED(SceneObject, _completed);
  AUTHORED(SceneObject, _inRunDescription);
  AUTHORED(ButtonProxy, _skipButtonProxy);
  AUTHORED(SceneObject, _greenSkip);
  AUTHORED(SceneObject, _brownSkip);
  AUTHORED(ButtonProxy, _tooltipButton);
  // Asset addresses of icons.
  SETTING(std::string, _injuredSpriteRef);
  SETTING(std::string, _travelSpriteRef);

  LazyInjection<dungeons::IDungeonManager> _dungeonManager;
  CharacterPtr _character;
  Countdown _countdown;
};

class SleepWidgetPresenter final : public ICharacterWidgetPresenter {
 public:
  explicit SleepWidgetPresenter(Ref<SleepWidget> widget) : _widget(std::move(widget)) {
    _widget->onEndTimer.Add(this, &SleepWidgetPresenter::OnEndTimer);
  }

  Event<> onEndTimer;
  void Show(const CharacterPtr& character) override { _widget->Init(character); }

 private:
  void OnEndTimer() { onEndTimer.Raise(); }

  Ref<SleepWidget> _widget;
};

}  // namespace heroes_gui
