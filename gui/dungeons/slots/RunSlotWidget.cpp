/*
 * Draws the tiles of dungeon runs and keeps them in a queue by run id. A running tile fills
 * through its own tween, which SetTimerText restarts only when the timing has changed or drifted.
 * SetCompletedState ends that tween and starts the pulse. Both store the end time before they
 * update the sort index, which is computed from it and from the ready flag.
 */
#include "gui/dungeons/slots/RunSlotWidget.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "game/dungeons/IDungeonManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUILoader.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/StaticTweenerBinging.h"
#include "libs/base/Random.h"

namespace dungeons_gui {

namespace {
constexpr float MaxDriftSeconds = 2;
}

// If the tile isn't visible at first, Created is called after SetTimerText. So Created mustn't change how far
// the tile is filled.
void RunSlotWidget::Created() {
  _button->AddClickListener(this, onClick);
  _fillBack->SetColor(GUIConstants::settings().runColors.normalBackColor);
  if (_backSprites.empty()) return;
  // The effect gets the same sprite as the back, so that their shapes match.
  const Ref<Sprite>& back = _backSprites[size_t(Chance().Range(0, int(_backSprites.size())))];
  _back->SetSprite(back);
  _buttonEffect->SetSprite(back);
}

void RunSlotWidget::SetColors(const Colors& colors) {
  _progressBack->SetColor(colors.progressBack);
  _progress->SetColor(colors.progress);
  _back->SetColor(colors.back);
  // The icon keeps its alpha, because it may still be hidden while its sprite loads.
  _iconImage->SetColor(colors.icon.WithAlpha(_iconImage->alpha()));
}

void RunSlotWidget::SetItem(const std::string& item, RewardType rewardType) {
  _iconImage->SetAlpha(0);
  SetColors(_normalColors);
  if (item.empty()) return;
  GUIConstants::LoadRewardSprite(_iconImage, rewardType, item, IconSize::normal,
                                 {.onComplete = {this, [this](Ref<Sprite>) { _iconImage->SetAlpha(1); }}});
}

void RunSlotWidget::SetTimerText(float fillAmount, float duration, double endTime, double startTime,
                                 std::string text) {
  _timer->SetText(std::move(text));
  _endTime = endTime;
  // The animation stands still while the game is in the background. If it is late, it is restarted.
  const bool isOnTime = std::abs(_fillBack->fillAmount() - fillAmount) * duration <= MaxDriftSeconds;
  // The difference in fill times the duration is the drift in seconds: at 600 seconds, 0.50
  // against 0.51 is 6 seconds and restarts the tween, while 0.500 against 0.502 is 1.2 and
  // doesn't.
  if (duration == _lastTweenDuration && startTime == _startTime && isOnTime) return;
  _lastTweenDuration = duration;
  _startTime = startTime;
  _fillTween.Kill();
  _fillBack->SetFillAmount(fillAmount);
  _fillBack->SetMaterial(GUIConstants::settings().wave);
  // The tween covers just the remaining time: from 0.75 of 600 seconds it runs for 150. It is
  // linear to match the countdown.
  _fillTween = TweenFill(_fillBack, 1, (1 - fillAmount) * duration).SetEase(Ease::linear).SetUnscaled();
  UpdateSortIndex();
}

void RunSlotWidget::SetCompletedState(double endTime) {
  _endTime = endTime;
  _timer->SetText(Localized("gui/general/ready"));
  _fillTween.Kill();
  _fillBack->SetFillAmount(1);
  _fillBack->SetMaterial(GUIConstants::settings().wave_done);
  // No running tween matches a duration of 0, so a later countdown starts a new one.
  _lastTweenDuration = 0;
  // A tile can be completed again when its run is shown anew, but the pulse must be registered
  // only once.
  if (!std::exchange(_ready, true))
    AnimationHelper::GetSlotCompleteStaticTween().RegisterCallback(this, &RunSlotWidget::Pulse);
  UpdateSortIndex();
  SetColors(_completeColors);
  SetShown(_buttonEffect, true);
}

void RunSlotWidget::Pulse(float scale) { _animatedContent->SetLocalScale(Vector3::One() * scale); }

Ref<RunSlotWidget> RunQueueWidget::GetOrCreateRun(uint32_t runId) {
  Ref<RunSlotWidget>& tile = _slots[runId];
  // An entry whose tile is empty gets a new one, and only a new tile is added to the queue.
  if (tile) return tile;
  tile = LazyInjection<IGUILoader>()->LoadWidget<RunSlotWidget>(&_queue->object());
  _queue->AddElement(tile);
  return tile;
}

void RunQueueWidget::RemoveRun(uint32_t runId, bool instant) {
  // An unknown id gives an empty node, so removing a run twice does nothing.
  auto entry = _slots.extract(runId);
  if (entry && entry.mapped()) _queue->DestroyElement(entry.mapped(), instant);
}

void HideIfNotDungeonSlots::Enabled() {
  if (LazyInjection<IDungeonManager>()->GetFreeRunSlotCount() == 0) _target->SetActive(false);
}

}  // namespace dungeons_gui
