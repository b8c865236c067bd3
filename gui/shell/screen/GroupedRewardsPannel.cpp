/*
 * Sorts rewards into a fixed set of counters. A reward's type and rarity are reduced to a group
 * number, and the first counter whose own settings give the same number takes the reward's count.
 * When a particle container is passed along, the counter's icon also flashes and one burst of
 * sparks plays over it until a timer switches the burst off.
 */
#include "gui/shell/screen/GroupedRewardsPannel.h"

#include "engine/motion/Effects.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"
#include "libs/logging/CustomLog.h"

namespace shell_gui {

namespace {

// Rarity only separates goods. An item whose rarity has the value 3 gives 103, while a resource
// gives 1 and other types give 2, whatever their rarity.
int32_t GetRewardGroupHash(RewardType type, Rarity rarity) {
  return type == RewardType::resource ? 1 : type == RewardType::inv_item ? 100 + int32_t(rarity) : 2;
}

}  // namespace

void RarityParticleContainer::ShowParticle(const Reward& reward, float scale, const Vector3& position) {
  if (_particles.empty()) return;
  // Also stops the timer of the previous burst, which would otherwise switch off the new one too
  // early.
  Clear();
  const auto found = std::ranges::find(_particles, reward.itemRarity().value_or(Rarity::common),
                                       &RarityParticleBinding::rarity);
  // A rarity without a binding uses the first one in the list, which the check above guarantees to
  // exist.
  _showingParticle = (found == _particles.end() ? _particles.front() : *found).particle;
  _showingParticle->transform().SetLocalScale(Vector3::One() * scale);
  _showingParticle->transform().SetPosition(position);
  _showingParticle->object().SetActive(true);
  _showingParticle->Play();
  _particleHideState = Sequence(this).AppendInterval(1).OnComplete(this, &RarityParticleContainer::Clear);
}

void RarityParticleContainer::Clear() {
  _particleHideState.Kill();
  // The field is emptied before the particles are switched off, so a second call finds nothing to
  // do.
  if (const Ref<ParticleSystem> particle = std::exchange(_showingParticle, nullptr))
    particle->object().SetActive(false);
}

void GroupedRewardsWidget::SetCount(int64_t count) {
  _count = count;
  _grayscaler->SetGrayscaleMode(count == 0);
  _countText->SetText(count < 1 ? "?" : TextValueFormatter::FormatNumerical(count));
  _countText->SetColor(count < 1 ? _unactiveTextColor : _defaultTextColor);
}

void GroupedRewardsWidget::AddCount(int64_t count, bool animate) {
  SetCount(_count + count);
  if (!animate) return;
  // A flash that is still running is brought to its end first, so the new one doesn't start from a
  // half-faded icon. Six yoyo loops are three trips to 0 and back.
  _flash.Complete();
  _flash = TweenAlpha(_iconCanvasGroup, 0, 0.1f).SetEase(Ease::flash).SetLoops(6, LoopType::yoyo);
}

Vector3 GroupedRewardsWidget::iconPosition() const { return _iconCanvasGroup->transform().position(); }

void GroupedRewardsPannel::ClearRewards() {
  for (const auto& widget : _rewardsWidgets) widget->SetCount(0);
}

void GroupedRewardsPannel::SetReward(const Reward& reward) {
  if (const Ref<GroupedRewardsWidget> widget = GetWidgetFor(reward)) widget->SetCount(reward.count);
}

void GroupedRewardsPannel::AddReward(const Reward& reward, const Ref<RarityParticleContainer>& particles) {
  const Ref<GroupedRewardsWidget> widget = GetWidgetFor(reward);
  if (!widget) return;
  widget->AddCount(reward.count, bool(particles));
  if (particles) particles->ShowParticle(reward, 1, widget->iconPosition());
}

Ref<GroupedRewardsWidget> GroupedRewardsPannel::GetWidgetFor(const Reward& reward) const {
  const int32_t group = GetRewardGroupHash(reward.type, reward.rarity());
  for (const auto& widget : _rewardsWidgets)
    if (GetRewardGroupHash(widget->groupType, widget->groupRarity) == group) return widget;
  CustomLog::LogError("Group not found for reward " + reward.Print());
  return {};
}

}  // namespace shell_gui
