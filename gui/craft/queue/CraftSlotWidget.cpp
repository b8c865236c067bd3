/*
 * Draws one craft tile in two phases, running and ready. While the craft runs, a linear tween
 * moves the fill towards 1; completion kills the tween, switches the colours and starts the pulse.
 * Completion can come before or after Created, so _ready and _isAwaked together decide which of
 * the two starts the animation. SetTimerText and SetCompletedState both store the end time, which
 * feeds the tile's sort index in the queue.
 */
#include "gui/craft/queue/CraftSlotWidget.h"

#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/StaticTweenerBinging.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

// Called when the tile becomes visible, which may be after SetCompletedState.
void CraftSlotWidget::Created() {
  _isAwaked = true;
  // One sprite is drawn at random and shared, so that the three images match.
  Ref<Sprite> back = Chance().Range(0, 2) == 1 ? _backSprite : _backSprite2;
  for (const Ref<Image>& image : {_background, _buttonEffect, _multicraftBack}) image->SetSprite(back);
  _button->AddClickListener(this, onClick);
  // Completion came first, so its colours must not be overwritten with inProgressPreset.
  if (_ready) return StartCompleteAnimation();
  SetPreset(inProgressPreset);
}

void CraftSlotWidget::Destroyed() {
  if (_pooledShining) _pooledShining->Release();
}

void CraftSlotWidget::SetPreset(const SlotPreset& preset) {
  _background->SetColor(preset.backColor);
  _border->SetColor(preset.borderColor);
  _iconImage->SetColor(preset.iconColor);
  if (_fillProgress) _fillProgress->SetColor(preset.fillColor);
}

void CraftSlotWidget::SetSlotIndex(int32_t index, bool error) {
  _slotId->SetText(std::to_string(index));
  if (error) _slotId->SetColor({1, 0, 0, 1});
}

void CraftSlotWidget::SetItem(const std::string& iconAddress) {
  GOUtils::LoadAddressableIcon(_iconImage, iconAddress,
                               {.onComplete = {this, &CraftSlotWidget::OnIconLoaded}});
}

void CraftSlotWidget::OnIconLoaded(Ref<Sprite> sprite) {
  _multicraftIcon1->SetSprite(sprite);
  _multicraftIcon2->SetSprite(sprite);
}

void CraftSlotWidget::SetTimerText(const std::string& timerName, float fillAmount, double duration,
                                   double endTime, std::string text) {
  _timer->SetText(std::move(text));
  _endTime = endTime;
  // A tween left from an earlier call would go on writing the same fill amount.
  _fillTween.Kill();
  if (!_fillProgress) return CustomLog::LogError("Missing progress image in timer " + timerName);
  _fillProgress->SetFillAmount(fillAmount);
  _fillProgress->SetMaterial(GUIConstants::settings().wave);
  // `duration` is the length of the whole craft: at fillAmount 0.25 and duration 80, the rest
  // takes (1 - 0.25) * 80 = 60.
  _fillTween = TweenFill(_fillProgress, 1, float((1 - fillAmount) * duration)).SetEase(Ease::linear);
  UpdateSortIndex();
}

void CraftSlotWidget::SetCompletedState(double endTime) {
  SetPreset(readyPreset);
  _timer->SetText(Localized("gui/general/ready"));
  _fillTween.Kill();
  if (_fillProgress) {
    _fillProgress->SetFillAmount(1);
    _fillProgress->SetMaterial(GUIConstants::settings().wave_done);
  }
  _endTime = endTime;
  // Repeated calls register Pulse once, since exchange returns true from the second call on.
  // Before Created nothing starts here, and Created does it instead.
  if (!std::exchange(_ready, true) && _isAwaked) StartCompleteAnimation();
  UpdateSortIndex();
}

void CraftSlotWidget::StartCompleteAnimation() {
  _buttonEffect->object().SetActive(true);
  AnimationHelper::GetSlotCompleteStaticTween().RegisterCallback(this, &CraftSlotWidget::Pulse);
}

void CraftSlotWidget::Pulse(float scale) { _shiningRoot->transform().SetLocalScale(Vector3::One() * scale); }

void CraftSlotWidget::SetMultiCraftState() {
  // Runs once: a second spawn would overwrite _pooledShining, and Destroyed could no longer
  // release the first object.
  if (std::exchange(_isMulticraft, true)) return;
  _multicraftBack->object().SetActive(true);
  _multicraftGroup->SetAlpha(1);
  _iconImage->SetEnabled(false);
  _pooledShining = SimplePoolManager::Spawn(Shining, _shiningRoot);
  if (_pooledShining) _pooledShining->transform().SetLocalScale(Vector3::One());
}

}  // namespace craft_gui
