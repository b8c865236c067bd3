#include "gui/widgets/feedback/RisingWidgets.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/common/rewards/RewardHaloHelper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityImage.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "libs/base/Text.h"

namespace gui {

// `_dropOffset` is in units of the canvas, so that the distance looks the same on every screen.

void AnimatedHoverTextWidget::Setup(const Vector3& position, std::string text, float textSize,
                                    Delegate<> onAnimationReady) {
  _text->SetFontSize(textSize);
  _text->SetText(std::move(text));
  transform().SetPosition(position);
  Sequence(this)
      .Append(TweenAlpha(_canvasGroup, 1, _showDuration).From(0).SetEase(_showEase))
      .Join(TweenLocalMove(this, transform().localPosition() + _dropOffset, _moveDuration).SetEase(_moveEase))
      .AppendInterval(_showDelay)
      .Append(std::move(onAnimationReady))
      .Append(TweenAlpha(_canvasGroup, 0, _hideDuration).SetEase(_hideEase))
      .OnComplete([this] { object().Destroy(); });
}

void AnimatedStaminaSpendWidget::Init(int32_t current, int32_t maxValue, int32_t toValue,
                                      const Vector3& position, const Ref<TweenAnimationWatcher>& watcher,
                                      Delegate<> onAnimationReady, Delegate<> onSpendTextShown) {
  int32_t to = std::max(0, toValue);
  _progressBar->SetProgressPreviewModeDecrease(current, to, maxValue, true);
  _spendTextGroup->SetAlpha(0);
  _spendCount->SetText(Format("{0}<sprite name=stamina>", toValue - current));
  transform().SetPosition(position);
  TweenAnimationWatcher::Watched(this, watcher)
      .Append(TweenAlpha(_canvasGroup, 1, _showDuration).From(0).SetEase(_showEase))
      .Join(TweenLocalMove(this, transform().localPosition() + _dropOffset, _moveDuration).SetEase(_moveEase))
      .AppendInterval(_prepareShowDelay)
      .Append(std::move(onSpendTextShown))
      .Append(_progressBar->SetProgressAnimated(current, to, maxValue, _fillAnimationDelay,
                                                CustomProgressBar::OldProgressSetup::SetToEnd))
      .Join(TweenAlpha(_spendTextGroup, 1, 0.25f))
      .Join(TweenPunchScale(_spendTextGroup, Vector3::One() * 0.5f, _textPunchDuration, 1))
      .AppendInterval(_postShowDelay)
      .Append(TweenAlpha(_canvasGroup, 0, _hideDuration).SetEase(_hideEase))
      .Append(std::move(onAnimationReady))
      .OnComplete([this] { object().Destroy(); });
}

// ---- rewards

void BaseDropAnimatedRewardWidget::Show(const Reward& reward, const Vector3& pos, int32_t count) {
  transform().SetPosition(pos);
  _count->SetText(count > 1 ? Format("+{0}", count) : "");
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item);
  if (std::optional<Rarity> rarity = reward.itemRarity())
    RarityImage::SetImageRarityMaterial(_icon, *rarity, RarityImage::OutlineWeight::large);
  if (_halo) _halo->SetColor(RewardHaloHelper::GetHaloColor(RewardHaloHelper::GetHaloType(reward)));
}

void DroppedItemAnimatedRewardWidget::Setup(const Reward& reward, const Vector3& pos, int32_t count,
                                            Delegate<> onCompleteCallback) {
  Show(reward, pos, count);
  Vector3 place = transform().localPosition();
  transform().SetLocalPosition(place + _dropOffset);
  Sequence(this)
      .Append(TweenPunchScale(this, _showPunch, _showDuration).SetEase(_showEase))
      .AppendInterval(_showDelay)
      .Append(TweenLocalMove(this, place, _moveDuration).SetEase(_moveEase))
      .Append(TweenScale(this, 0.0f, _hideDuration).SetEase(_hideEase))
      .Join(TweenAlpha(_icon, 0, _hideDuration).SetEase(_hideEase))
      .OnComplete([this, onCompleteCallback] {
        object().Destroy();
        onCompleteCallback();
      });
}

void QuestItemAnimatedRewardWidget::Setup(const Reward& reward, const Vector3& pos, float delay,
                                          int32_t count) {
  Show(reward, pos, count);
  _animation->extraDelay = delay;
  _animation->Init({this, [this] { object().Destroy(); }});
}

}  // namespace gui
