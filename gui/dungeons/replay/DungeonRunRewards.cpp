/*
 * Moves rewards from the map into the row and counts them there. A reward widget first jumps
 * aside; later the row finds a slot that can stack it, or loads a new one, and the slot pulls the
 * widget in. Only on arrival does the count rise, and the widget either stays as the slot's icon
 * or is destroyed. Record index and item hash together decide what stacks, so equal rewards from
 * different records get separate slots.
 */
#include "gui/dungeons/replay/DungeonRunRewards.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/GUISound.h"
#include "core/container/LazyInjection.h"
#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/core/IGUILoader.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace dungeons_gui {

namespace {

// How far to the side each reward jumps, in turn. Negative values lead to the left.
struct Sideways {
  // The values are fractions of the fall distance. Their size must not exceed 1, or the landing
  // height in Animate would become negative.
  static constexpr std::array Circle{0.25f, -0.45f, 0.45f, -0.25f, 0.6f, -0.6f, 0.75f, -0.75f, 1.0f};
  static constexpr std::array Left{-0.25f, -0.8f, -0.45f, -0.35f, -0.55f, -0.6f, -0.1f, -0.25f, -1.0f};
  size_t next = 0;

  // Both directions advance the same counter, and the tables must stay equally long, because the
  // size of Circle limits the index for Left too. After nine rewards the pattern repeats.
  float Take(DungeonRunCheckRewardAnimation::Direction direction) {
    return (direction == DungeonRunCheckRewardAnimation::Direction::Left ? Left
                                                                         : Circle)[next++ % Circle.size()];
  }
};

void ShowIcon(const Ref<Image>& image, const Reward& reward) {
  GUIConstants::LoadRewardSprite(image, reward.type, reward.item);
  if (const std::optional<Rarity> rarity = reward.itemRarity())
    RarityImage::SetImageRarityMaterial(image, *rarity, RarityImage::OutlineWeight::large);
}

}  // namespace

// ---- DungeonRunCheckRewardAnimation

void DungeonRunCheckRewardAnimation::Show(const Reward& reward, int32_t generation) {
  _reward = reward;
  _generation = generation;
  ShowIcon(_image, reward);
}

Sequence DungeonRunCheckRewardAnimation::Animate(Delegate<> readyCallback, float hideDelay,
                                                 Direction direction) {
  // The further a reward jumps sideways, the lower it lands. With a distance of 150 and x = 0.6,
  // the height is 60, the target is (90, 60) and the top of the jump is (45, 90), all relative to
  // the start.
  const float x = ResettableSingleton<Sideways>().Take(direction), height = _fallDistance * (1 - std::abs(x));
  const Vector3 start = transform().localPosition();
  const Vector3 target{_fallDistance * x, height}, top{target.x / 2, 1.5f * height};
  // The first half of the jump is a straight line to the top, the second a curve down to the
  // target. The scale goes from 1 to 2 at the top and back to 1.
  auto jump = [=, this](float n) {
    transform().SetLocalPosition(start + (n < 0.5f ? top * (2 * n) : Slerp(top, target, 2 * n - 1)));
    transform().SetLocalScale(Vector3::One() * 2 * (1 - std::abs(n - 0.5f)));
  };
  return Sequence(this)
      .Append(TweenValue(this, 0.0f, 1.0f, _fallTime, jump).SetEase(_fallCurve))
      .Join(TweenAlpha(_image, 1, _showAlphaTime).From(0).SetEase(_showAlphaCurve))
      .AppendInterval(hideDelay)
      .OnComplete(std::move(readyCallback));
}

// ---- DungeonRunDroppedRewardSlot

void DungeonRunDroppedRewardSlot::Init(const Reward& reward, int32_t generation) {
  _rewardItemHash = reward.GetTypeAndRarityHashCode();
  _generation = generation;
  // The colour must be read before the alpha is set to 0, as it is what makes the counter visible
  // again later. CalmCounter leaves the colour alone while the count is 0, so the counter stays
  // hidden until the first reward arrives.
  _normalColor = _rewardCount->color();
  _rewardCount->SetAlpha(0);
  CalmCounter();
}

void DungeonRunDroppedRewardSlot::TakeRewardFromWidget(DungeonRunCheckRewardAnimation& rewardWidget) {
  // With the fly target as parent, a local position of zero is the target itself, so the widget
  // still arrives correctly if PlaceSlots moves the slot during the flight.
  rewardWidget.object().SetParent(_flyTarget);
  Sequence(&rewardWidget)
      .Append(TweenLocalMove(&rewardWidget, {}, _flyTime).SetEase(Ease::inOutQuad))
      .Join(TweenScale(&rewardWidget, 1, _flyTime).SetEase(Ease::inOutQuad))
      .OnComplete(this, [this, &rewardWidget] { OnRewardFixed(rewardWidget); });
}

void DungeonRunDroppedRewardSlot::OnRewardFixed(DungeonRunCheckRewardAnimation& piece) {
  AudioHelper::PlaySound(AudioHelper::SoundGroup::BaseAdventures, GUISound::adv_drop_despawned);
  // The first piece remains as the icon of the slot and sets the counter's colour, unless it is
  // common. Later pieces only add to the count.
  if (_count++ > 0)
    piece.object().Destroy();
  else if (piece.rarity() != Rarity::common)
    _normalColor = RarityHelpers::GetRarityColor(piece.rarity());

  _rewardCount->SetText(std::to_string(_count));
  // Ends the effects of the previous arrival, so that the new ones start from the normal colour
  // and scale even when rewards arrive in quick succession.
  CalmCounter();
  // Two yoyo loops of 0.15 seconds go to the added colour and back, which takes as long as the
  // punch of 0.3 seconds.
  _colorTween = TweenColor(_rewardCount, _addColor, 0.15f).SetLoops(2, LoopType::yoyo);
  _countPunchScaleTween = TweenPunchScale(_rewardCount, Vector3::One() * _punchCountScale, 0.3f, 1);

  // A running effect isn't restarted by further arrivals.
  if (_fixEffect || !object().isActiveInHierarchy()) return;
  _fixEffect = SimplePoolManager::Spawn(FixEffect, _flyTarget);
  if (!_fixEffect) return;
  _fixEffect->transform().SetLocalScale(_fixEffectScale);
  _fixEffect->transform().SetLocalPosition({});
  Sequence(this).AppendInterval(3).OnComplete(this, &DungeonRunDroppedRewardSlot::Clear);
}

void DungeonRunDroppedRewardSlot::CalmCounter() {
  _colorTween.Kill();
  _countPunchScaleTween.Kill();
  if (_count > 0) _rewardCount->SetColor(_normalColor);
  _rewardCount->transform().SetLocalScale(Vector3::One() * _startCountScale);
}

void DungeonRunDroppedRewardSlot::Clear() {
  // The field is emptied before the release, so the timer and the row can both call Clear without
  // releasing the effect twice.
  if (Ref<PoolObject> effect = std::exchange(_fixEffect, {})) effect->Release();
  CalmCounter();
}

// ---- DynamicHorizontalRewardLine

void DynamicHorizontalRewardLine::TakeRewardFromWidget(DungeonRunCheckRewardAnimation& widget) {
  const std::string hash = widget.reward().GetTypeAndRarityHashCode();
  for (const Ref<DungeonRunDroppedRewardSlot>& slot : _rewardSlot)
    if (slot->CanStackReward(hash, widget.generation())) return slot->TakeRewardFromWidget(widget);

  const Ref<DungeonRunDroppedRewardSlot> slot = _rewardSlot.emplace_back(
      LazyInjection<IGUILoader>()->LoadWidget<DungeonRunDroppedRewardSlot>(_rewardRoot));
  slot->Init(widget.reward(), widget.generation());
  PlaceSlots();
  slot->TakeRewardFromWidget(widget);
}

void DynamicHorizontalRewardLine::PlaceSlots() {
  const auto count = int32_t(_rewardSlot.size());
  // With 8 slots and a limit of 6, slots 0 and 1 are hidden, and slots 2 to 7 stand from -300 to
  // 300 at an offset of 120. The row only grows, so a hidden slot never needs its scale back.
  const int32_t shown = std::min(count, _maxVisibleRewards), hidden = count - shown;
  for (int32_t i = 0; i < count; ++i) {
    DungeonRunDroppedRewardSlot& slot = *_rewardSlot[size_t(i)];
    if (i < hidden)
      slot.SetHideScale();
    else
      slot.SetNewPosition({_rewardOffset * (float(i - hidden) - float(shown - 1) / 2), 0});
  }
  if (count < _maxVisibleRewards) return;

  _storageGroup->SetAlpha(1);
  // The number includes the oldest slot still shown: 6 slots at a limit of 6 give +1, and 7 give
  // +2.
  _storageTextCount->SetText(Format("+{0}", hidden + 1));
  // A killed punch can leave the scale halfway, so it is reset before the next one.
  _storagePunchTween.Kill();
  _storagePunchRoot->SetLocalScale(Vector3::One());
  _storagePunchTween = TweenPunchScale(_storagePunchRoot, Vector3::One(), _punchDuration, 1);
}

void DynamicHorizontalRewardLine::Clear() {
  for (const Ref<DungeonRunDroppedRewardSlot>& slot : _rewardSlot) slot->Clear();
  _storagePunchTween.Kill();
}

void DungeonInspectRewardWidget::Init(const Reward& reward) {
  ShowIcon(_icon, reward);
  _animation->Init();
}

}  // namespace dungeons_gui
