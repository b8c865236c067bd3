/*
 * Animates the card that carries a reward from its box to the middle of the screen and on to a
 * counter, a frame that fades in and out, a line that sweeps over a screen, and a rectangle
 * stretched into a gap. The card and the frame each hold their running tween in a field, and
 * hiding either one first ends that tween. Both destroy their own object once the hiding animation
 * has completed.
 */
#include "gui/shell/screen/ShellGameWidgets.h"

#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/LocalizationUtils.h"
#include "gui/common/rewards/RewardHaloHelper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace shell_gui {

// ---- ShellGameRewardWidget

void ShellGameRewardWidget::Init(const Reward& reward) {
  // Without a rarity, the icon gets no outline material, and the subtitle shows the name of the
  // reward's type in a neutral colour.
  const std::optional<Rarity> rarity = reward.itemRarity();
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item, IconSize::normal, {.isPool = true});
  if (rarity) RarityImage::SetImageRarityMaterial(_icon, *rarity, RarityImage::OutlineWeight::large);
  // The halo is borrowed from a pool, so it is given back with Release. Its scale is set because a
  // pooled object may keep the one from its last use.
  _halo = SimplePoolManager::Spawn(std::string(RewardHaloHelper::GetEffectName(reward)), _background);
  if (_halo) _halo->transform().SetLocalScale(Vector3::One());

  SetShown(_subtitle, reward.type != RewardType::resource);
  if (reward.type == RewardType::resource) {
    _title->SetColor(GUIConstants::settings().shellGameColors.GetRewardCountColor(reward));
    // A resource shows its number only, without a name or subtitle.
    return _title->SetText(TextValueFormatter::FormatNumerical(reward.count));
  }
  _title->SetText(
      Format("x{0}<br>{1}", reward.count, Localized(LocalizationUtils::GetRewardNameKey(reward))));
  _subtitle->SetColor(rarity ? RarityHelpers::GetRarityColor(*rarity) : Rgb(0xE2CBC4));
  _subtitle->SetText(Localized(rarity ? LocalizationUtils::GetRarityNameKey(*rarity)
                                      : LocalizationUtils::GetRewardTypeKey(reward)));
}

Sequence ShellGameRewardWidget::Show(const Reward& reward, const Vector3& fromPosition) {
  const ArcadeTiming& timing = GUIConstants::settings().arcade;
  // The place where the container stands now is the target of the flight, so it must be read
  // before the container is moved to `fromPosition`.
  const Vector3 middle = _animatedContainer->position();
  Init(reward);
  _scaleRoot->SetLocalScale(Vector3::One() * _startScale);
  _animatedContainer->SetPosition(fromPosition);
  _fadeRoot->SetAlpha(0);
  Sequence show(this);
  // The card fades in small at its box and waits. Then it grows and flies at the same time,
  // because of Join, and only after landing does the background darken.
  _currentTween =
      show.Append(TweenAlpha(_fadeRoot, 1, timing.rewardRevealTime).SetEase(timing.rewardRevealEase))
          .AppendInterval(timing.rewardFlyToFullScreenDelay)
          .Append(TweenScale(_scaleRoot, 1, timing.rewardFlyToScreenTime).SetEase(timing.rewardScaleEase))
          .Join(TweenMove(_animatedContainer, middle, timing.rewardFlyToScreenTime)
                    .SetEase(timing.rewardFlyEase))
          .Append(TweenAlpha(_darkenBack, 1, timing.rewardFadeScreenTime))
          .Append(TweenPunchScale(_raryBack, Vector3::One(), 0.5f, 4, 1).SetEase(Ease::inBounce));
  return show;
}

void ShellGameRewardWidget::Hide(const Vector3& toPosition, Delegate<> onHidden) {
  const ArcadeTiming& timing = GUIConstants::settings().arcade;
  const float flight = timing.rewardFlyToScreenTime;
  // Ends the sequence from Show, which would otherwise go on moving and scaling the same objects.
  SkipCurrent();
  _currentTween = Sequence(this)
                      .Append(TweenAlpha(_darkenBack, 0, timing.rewardFadeScreenTime))
                      .Append(TweenScale(_scaleRoot, _startScale, flight).SetEase(timing.rewardScaleEase))
                      .Join(TweenMove(_animatedContainer, toPosition, flight).SetEase(timing.rewardFlyEase))
                      .Append(TweenAlpha(_fadeRoot, 0, flight / 2))
                      .OnComplete([this, onHidden = std::move(onHidden)] {
                        if (_halo) _halo->Release();
                        object().Destroy();
                        onHidden();
                      });
}

void ShellGameRewardWidget::Destroyed() {
  if (_halo) _halo->Release();
}

// ---- ShellGameBombFrameWidget

void ShellGameBombFrameWidget::Show() {
  _currentTween.Complete();
  // Starts from transparent whatever the alpha is now, and takes half of `_animationTime`, which
  // is 0.25 seconds by default.
  _currentTween = TweenAlpha(_fadeRoot, 1, _animationTime / 2).From(0).SetEase(Ease::inOutQuad);
}

void ShellGameBombFrameWidget::Hide() {
  _currentTween.Complete();
  _currentTween =
      TweenAlpha(_fadeRoot, 0, _animationTime / 2).OnComplete(this, [this] { object().Destroy(); });
}

// ---- ArcadeDisplayAnimation and StretchInGapBetweenRects

void ArcadeDisplayAnimation::Frame() {
  _timer += float(TheClock().deltaTime());
  if (_timer > _lineTime) {
    _timer = 0;
    // With `_skipInterval` 3, the count runs 0, 1, 2, 3 and starts again. The line is shown only
    // during period 3, so it is hidden for three periods out of four.
    _periods = _periods < _skipInterval ? _periods + 1 : 0;
    SetShown(_line, _periods == _skipInterval);
  }
  if (_periods != _skipInterval) return;
  const float height = 1 - _timer / _lineTime;
  // Both anchors get the same height, which falls from 1 at the top to 0 at the bottom. After a
  // quarter of `_lineTime` it is 0.75.
  _line->SetAnchors({0, height}, {1, height});
}

void StretchInGapBetweenRects::Resize() {
  if (!_target) return;
  // The distance from the lower edge of `_to` up to the top of `_from`. If `_to` is 1000 high with
  // its top at 500, and the top of `_from` is at -200, this gives 1000 - 700 = 300.
  const float bottom = _to->rect().height - (_to->rect().max().y - _from->rect().max().y);
  _target->SetOffsetMin({_target->offsetMin().x, bottom});
}

}  // namespace shell_gui
