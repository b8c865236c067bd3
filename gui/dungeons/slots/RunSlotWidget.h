#pragma once

#include "engine/motion/Tween.h"
#include "game/data/RewardType.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/layouts/UIElasticQueue.h"

namespace dungeons_gui {

// The tile of one dungeon run. It fills up while the run lasts, and pulsates when the team is back.
class RunSlotWidget final : public UIElasticQueueElement {
 public:
  struct Colors {
    Color progressBack, progress, icon, back;
    FIELDS(progressBack, progress, icon, back)
  };

  Event<> onClick;
  std::string runId;

  void SetItem(const std::string& item, RewardType rewardType);
  // Between two calls the tile continues to fill by itself.
  void SetTimerText(float fillAmount, float duration, double endTime, double startTime, std::string text);
  void SetCompletedState(double endTime);

  void UpdateSortIndex() override { UIElasticQueueElement::UpdateSortIndex(_endTime, _ready); }

 private:
  void Created() override;
  void SetColors(const Colors& colors);
  void Pulse(float scale);

  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _iconImage);
  AUTHORED(Text, _timer);
  AUTHORED(Image, _fillBack);
  AUTHORED(Image, _back);
  AUTHORED(Image, _buttonEffect);
  AUTHORED(Image, _progressBack);
  AUTHORED(Image, _progress);
  AUTHORED(Transform, _animatedContent);
  SETTING(std::vector<Ref<Sprite>>, _backSprites);
  SETTING(Colors, _normalColors);
  SETTING(Colors, _completeColors);

  Tween _fillTween;
  float _lastTweenDuration = 0;
  double _endTime = 0, _startTime = 0;
  bool _ready = false;
};

// A tile for each of the player's dungeon runs: finished ones first, the others by the time of their end.
class RunQueueWidget final : public UIElement {
 public:
  Ref<RunSlotWidget> GetOrCreateRun(uint32_t runId);
  void RemoveRun(uint32_t runId, bool instant);

 private:
  AUTHORED(UIElasticQueue, _queue);
  std::map<uint32_t, Ref<RunSlotWidget>> _slots;
};

// Hides the target if all run slots are taken at the moment when this component is enabled.
class HideIfNotDungeonSlots final : public Component {
  void Enabled() override;

  AUTHORED(SceneObject, _target);
};

}  // namespace dungeons_gui
