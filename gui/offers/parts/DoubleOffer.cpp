/*
 * Shows the two offers of a double offer, one in front of the other, and lets the player swap
 * them. The switching widget splits the product, gives each half to a child and listens to the
 * children's `onSwitch`. One flag says which offer is in front, and front() and rear() follow from
 * it. A swap stops the idle shaking, moves both children and ends in Rest(), which makes the
 * buttons work again and restarts the shaking.
 */
#include "gui/offers/parts/DoubleOffer.h"

#include "engine/motion/TweenAnimation.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/RectTransform.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/offers/parts/SpecialOfferDiscountBuyButton.h"
#include "gui/offers/slots/RewardSlots.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

void DoubleOfferChildWidget::Created() {
  _switchOfferButton->AddClickListener(this, [this] {
    if (!_isSwitchAnimationPlaying) onSwitch.Raise();
  });
}

void DoubleOfferChildWidget::Init(const ProductWrapper& offer, const SpecialOfferMetaType& meta,
                                  OfferAction onClick) {
  // The flag is read at the time of the click, so no purchase can start while the offers change
  // places.
  _buyButton->Init(offer, true, {this, [this, onClick](const std::string& ident) {
                                   if (!_isSwitchAnimationPlaying) onClick(ident);
                                 }});
  InitRewardSlots(meta);
}

void DoubleOfferChildWidget::InitRewardSlots(const SpecialOfferMetaType& meta) {
  if (meta.rewards_slots.empty()) return CustomLog::LogError("unexpected meta is null");
  MakeAsMany(_slots, meta.rewards_slots.size());
  if (meta.rewards_slots.size() > _slots.size()) return CustomLog::LogError("unexpected slots count");
  for (size_t i = 0; i < _slots.size(); ++i) {
    // Slots beyond the rewards are hidden: if there are 3 slots and 2 rewards, the third is
    // neither shown nor initialised.
    SetShown(_slots[i], i < meta.rewards_slots.size());
    if (i < meta.rewards_slots.size()) _slots[i]->Init(meta.rewards_slots[i]);
  }
}

void DoubleOfferChildWidget::SetSwitchOfferButtonActive(bool active) { SetShown(_switchOfferButton, active); }

void DoubleOfferChildWidget::SetSwitchAnimationFlag(bool flag) {
  _isSwitchAnimationPlaying = flag;
  for (const Ref<DoubleOfferSlot>& slot : _slots) slot->SetSwitchAnimationFlag(flag);
}

// ---- DoubleOfferSwitchWidget

bool DoubleOfferSwitchWidget::Init(const ProductWrapper& offer, const OfferAction& onClick) {
  // The cast gives null for another kind of product. Both metas are then null too, so the one
  // check below covers a wrong product as well as a wrong meta.
  auto* pair = dynamic_cast<const payments::DoubleProductWrapper*>(&offer);
  auto* mainMeta = pair ? pair->mainOffer->meta<SpecialOfferMetaType>() : nullptr;
  auto* additionalMeta = pair ? pair->additionalOffer->meta<SpecialOfferMetaType>() : nullptr;
  if (!mainMeta || !additionalMeta) {
    CustomLog::LogError("Unexpected meta");
    return false;
  }
  _main->Init(*pair->mainOffer, *mainMeta, onClick);
  _additional->Init(*pair->additionalOffer, *additionalMeta, onClick);
  for (const auto& child : {_main, _additional})
    child->onSwitch.Add(this, &DoubleOfferSwitchWidget::OnOfferSwitchClicked);
  Rest();
  return true;
}

void DoubleOfferSwitchWidget::PlayBadge(bool ofMain) {
  (ofMain ? _mainBadge : _additionalBadge)->tween().Restart();
}

// Sets up the state between swaps, both after Init() and at the end of a swap. It doesn't move the
// offers.
void DoubleOfferSwitchWidget::Rest() {
  auto rest = [this](const Ref<DoubleOfferChildWidget>& child, const Idle& idle, Tween& trembling) {
    child->SetSwitchAnimationFlag(false);
    child->SetSwitchOfferButtonActive(child == rear());
    // The old loop must end before its handle is overwritten, or two loops would shake the same
    // child.
    trembling.Kill();
    // One round is a pause and then a shake. With the default delay of 2 and duration of 0.5, the
    // front offer shakes every 2.5 seconds.
    trembling = Sequence(this)
                    .AppendInterval(idle.delay)
                    .Append(TweenShake(child, {idle.strength.x, idle.strength.y, 0}, idle.duration,
                                       idle.vibrato, idle.randomness, false))
                    .SetLoops(Endless);
  };
  rest(rear(), _bottomIdle, _bottomOfferIdleAnim);
  rest(front(), _topIdle, _topOfferIdleAnim);
}

void DoubleOfferSwitchWidget::OnOfferSwitchClicked() {
  if (isSwitchAnimationPlaying()) return;
  _topOfferIdleAnim.Kill();
  _bottomOfferIdleAnim.Kill();
  for (const auto& badge : {_mainBadge, _additionalBadge}) badge->tween().Complete();
  // From here on, front() is the offer that was behind, so the lines below already use the new
  // order.
  _isMainAnchorSelected = !_isMainAnchorSelected;
  front()->object().SetSiblingIndex(rear()->object().siblingIndex());

  Sequence swap(this);
  swap.Append([this] { PlaySelectedOfferBadgeAnimation(); });
  for (const auto& [child, place] : {std::pair(front(), _mainAnchor), std::pair(rear(), _additionalAnchor)}) {
    // Set at once and not by the sequence, so that the buttons are off during the start delay too.
    // Rest() clears it.
    child->SetSwitchAnimationFlag(true);
    swap.Insert(0, TweenLocalMove(child, place->transform().localPosition(), _switchPositionTime))
        .Insert(0, TweenScale(child, place->transform().localScale(), _switchScaleTime));
  }
  _offerChangeSequence =
      swap.SetDelay(_badgeAnimDelay).SetEase(_switchEase).OnComplete(this, &DoubleOfferSwitchWidget::Rest);
}

}  // namespace offers_gui
