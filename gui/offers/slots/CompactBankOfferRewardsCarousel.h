#pragma once

#include "gui/offers/slots/RewardSlots.h"

namespace offers_gui {

// A carousel of an offer's rewards, with the first one in the middle. A tapped reward moves to the middle and
// shows a tooltip.
class CompactBankOfferRewardsCarousel final : public UIElement {
 public:
  MEMBER_ENUM(SlotIdleAnimation, int32_t, Float = 0, Scale, Roll, ScaleOnByOne)

  void Init(const SpecialOfferMetaType& meta, const ProductWrapper& product);

 private:
  SlotPosition PositionOf(int32_t index) const;
  void SortForDrawing();
  void OnSlotClick(CompactOfferRewardSlot& slot);
  // Turns the carousel slot by slot until `target` is in the middle. `stepsDone` counts the slots so far.
  void Step(int32_t target, int32_t stepsDone);
  void ShowIdle(float pause);
  void AddRoll(Sequence& idle, int32_t index, float start) const;

  SETTING(std::string, _compactOfferRewardSlotTemplate, "GUI/OfferShowCase/Slots/CompactOfferRewardSlot");
  SETTING(SlotPosition, _mainSlotPreset);
  // Each list has the positions to the right of the middle, from the middle outwards; the left side mirrors
  // them. The list whose length fits the number of slots is used, or else the last one.
  SETTING(std::vector<std::vector<SlotPosition>>, _positionPresets);

  SETTING(SlotIdleAnimation, _slotIdle, SlotIdleAnimation::Scale);
  SETTING(float, _idleStrength, 0.04f);
  SETTING(LoopType, _idleLoopType, LoopType::yoyo);
  SETTING(Easing, _idleStartEase, Ease::inOutSine);
  SETTING(Easing, _idleMiddleEase, Ease::inOutSine);
  SETTING(float, _idleStartDuration, 0.6f);
  SETTING(float, _idleMiddleDuration, 1.2f);
  SETTING(float, _idlePause, 1);

  SETTING(float, _duration, 0.18f);  // the seconds for turning by one slot
  SETTING(float, _tooltipDelay, 0.05f);
  SETTING(Ease, _accelerateEase, Ease::inQuad);
  SETTING(Ease, _inProgressEase, Ease::linear);
  SETTING(Ease, _brakeEase, Ease::outQuad);
  SETTING(Ease, _singleStepEase, Ease::inOutQuad);

  std::vector<Ref<CompactOfferRewardSlot>> _slots;  // from left to right
  int32_t _currentMainIndex = 0;
  Sequence _spinSequence;
};

}  // namespace offers_gui
