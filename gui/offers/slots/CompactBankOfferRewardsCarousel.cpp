/*
 * Builds a row of reward slots around a middle index and animates it. Init creates the slots and
 * starts the idle animation. A click leads to Step, which shifts the middle index by one place and
 * calls itself again when the sequence completes, until the clicked slot is in the middle and its
 * tooltip opens. PositionOf derives each slot's place from _currentMainIndex, so that index must
 * change before the slots are moved. Turning and idling share _spinSequence, so a new turn or a
 * new Init stops whichever is running.
 */
#include "gui/offers/slots/CompactBankOfferRewardsCarousel.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/RectTransform.h"
#include "gui/offers/slots/OfferElementsConstructor.h"

namespace offers_gui {

void CompactBankOfferRewardsCarousel::Init(const SpecialOfferMetaType& meta, const ProductWrapper& product) {
  _spinSequence.Kill();
  for (const auto& old : std::exchange(_slots, {})) old->object().Destroy();
  // Sized before the loop, because slots are stored out of order and PositionOf needs the final
  // count.
  _slots.resize(meta.rewards_slots.size());
  _currentMainIndex = int32_t(_slots.size() / 2);
  for (int32_t i = 0; i < std::ssize(_slots); ++i) {
    auto slot = TheTemplates().Copy<CompactOfferRewardSlot>(_compactOfferRewardSlotTemplate, &object());
    // With five rewards the middle is 2 and the rewards go to 2, 1, 3, 0, 4. With four they go to
    // 2, 1, 3, 0, so the extra slot is on the left.
    slot->index = _currentMainIndex + (i % 2 == 1 ? -(i + 1) / 2 : i / 2);  // alternately left and right
    _slots[slot->index] = slot;
    slot->Init(meta.rewards_slots[i],
               OfferElementsConstructor::CalculateCompensation(&product, meta.rewards_slots[i]));
    slot->InitShadow(slot->index, _currentMainIndex);
    slot->SetSlotPosition(PositionOf(slot->index));
    slot->onClick.Add(this, &CompactBankOfferRewardsCarousel::OnSlotClick);
  }
  SortForDrawing();
  if (!_slots.empty()) ShowIdle(_idlePause);
}

SlotPosition CompactBankOfferRewardsCarousel::PositionOf(int32_t index) const {
  if (index == _currentMainIndex || _positionPresets.empty()) return _mainSlotPreset;
  // The longer side chooses the list. Five slots with index 2 in the middle look for a list of two
  // positions; with index 0 in the middle, for a list of four.
  size_t fullerSide = std::max<size_t>(_currentMainIndex, _slots.size() - 1 - _currentMainIndex);
  const std::vector<SlotPosition>* preset = &_positionPresets.back();
  for (const auto& other : _positionPresets)
    if (other.size() == fullerSide) preset = &other;
  if (preset->empty()) return _mainSlotPreset;
  // The distance is at least 1 here, so the subtraction can't wrap. Slots farther out than the
  // list reaches share its last position.
  SlotPosition position =
      (*preset)[std::min<size_t>(std::abs(index - _currentMainIndex), preset->size()) - 1];
  if (index < _currentMainIndex) position.pos.x = -position.pos.x;
  return position;
}

void CompactBankOfferRewardsCarousel::SortForDrawing() {
  auto farthestFirst = _slots;
  // Each slot becomes the last sibling in turn, so the middle one ends up last. The sort works on
  // a copy because _slots must stay in index order.
  std::ranges::stable_sort(farthestFirst, std::greater(),
                           [&](const auto& slot) { return std::abs(slot->index - _currentMainIndex); });
  for (const auto& slot : farthestFirst) slot->object().SetAsLastSibling();
}

// ---- turning the carousel

void CompactBankOfferRewardsCarousel::OnSlotClick(CompactOfferRewardSlot& slot) { Step(slot.index, 0); }

void CompactBankOfferRewardsCarousel::Step(int32_t target, int32_t stepsDone) {
  // Moves by one place at most. From 2 to 4 the first run accelerates to 3 and the second brakes
  // at 4. A click on the middle slot moves nothing and goes straight to the tooltip.
  _currentMainIndex += std::clamp(target - _currentMainIndex, -1, 1);
  bool isFirst = stepsDone == 0, isLast = _currentMainIndex == target;
  Ease ease =
      isLast ? (isFirst ? _singleStepEase : _brakeEase) : (isFirst ? _accelerateEase : _inProgressEase);
  // A click during a turn drops the rest of that turn and continues from the index already
  // reached.
  _spinSequence.Kill();
  _spinSequence = Sequence(this);
  for (const auto& slot : _slots)
    slot->SetSlotPosition(PositionOf(slot->index), _spinSequence, ease, _duration);
  SortForDrawing();
  if (isLast) _spinSequence.AppendInterval(_tooltipDelay);
  _spinSequence.OnComplete(this, [this, target, stepsDone, isLast] {
    if (!isLast) return Step(target, stepsDone + 1);
    // When the tooltip closes, the idle animation begins, unless the carousel is already turning again.
    _slots[target]->ShowTooltip({}, {this, [this] {
                                       if (!_spinSequence) ShowIdle(0);
                                     }});
  });
}

// ---- the idle animation

void CompactBankOfferRewardsCarousel::ShowIdle(float pause) {
  // Kept in _spinSequence too, so that Step and Init can kill the endless loop.
  Sequence idle = _spinSequence = Sequence(this);
  float start = pause;
  for (const auto& slot : _slots) {
    float scale = PositionOf(slot->index).scale;
    auto grow = [&](float to) { return TweenScale(slot, to, _idleStartDuration).SetEase(_idleStartEase); };
    switch (_slotIdle) {
      case SlotIdleAnimation::Float:
        idle.Insert(start, TweenShake(slot, {_idleStrength, _idleStrength, 0}, _idleStartDuration, 0, 0)
                               .SetEase(_idleStartEase));
        break;
      case SlotIdleAnimation::Scale:
        idle.Insert(start, grow(scale + _idleStrength));
        break;
      case SlotIdleAnimation::ScaleOnByOne:
        idle.Insert(start, grow(scale + _idleStrength));
        // Advancing `start` here staggers the slots: each begins to grow while the one before it
        // shrinks. In the other modes they start together.
        idle.Insert(start += _idleStartDuration, grow(scale));
        break;
      case SlotIdleAnimation::Roll:
        AddRoll(idle, slot->index, start);
    }
  }
  idle.SetLoops(Endless, _idleLoopType);
}

// Moves the slot a little towards its left neighbour, then towards the right one, and back.
void CompactBankOfferRewardsCarousel::AddRoll(Sequence& idle, int32_t index, float start) const {
  auto place = [&](int32_t i) { return _slots[i]->targetPosition; };
  int32_t last = int32_t(_slots.size()) - 1;
  // Half the gap between the last two slots stands in for the missing neighbour at either end. A
  // single slot gets a gap of zero and stays still.
  Vector2 own = place(index),
          half = (place(last) - (last > 0 ? place(last - 1) : _mainSlotPreset.pos)) * 0.5f;
  Vector2 left = ((index > 0 ? place(index - 1) : own - half) - own) * _idleStrength;
  Vector2 right = ((index < last ? place(index + 1) : own + half) - own) * _idleStrength;
  // End slots swing equally far both ways, using the larger distance. With slots at -200, 0 and
  // 200 and a strength of 0.04, the first has -4 and 8, which becomes -8 and 8.
  if (index == 0 || index == last) {
    right.x = std::max(std::abs(left.x), std::abs(right.x));
    left.x = -right.x;
  }
  RectTransform* rect = &_slots[index]->rectTransform();
  idle.Insert(start,
              Sequence(this)
                  .Append(TweenAnchored(rect, own + left, _idleStartDuration).SetEase(_idleStartEase))
                  .Append(TweenAnchored(rect, own + right, _idleMiddleDuration).SetEase(_idleMiddleEase))
                  .Append(TweenAnchored(rect, own, _idleStartDuration).SetEase(_idleStartEase)));
}

}  // namespace offers_gui
