#pragma once

#include "gui/offers/slots/RewardSlots.h"

namespace offers_gui {

// Lays out an offer's rewards in two columns. If one cell stays free, it is the upper left one, where the
// offer's picture is.
class OfferElementsConstructor final : public UIElement {
 public:
  static constexpr float HeightInterval = 30;

  // If `product` is null, no reward counts as owned.
  void Init(const SpecialOfferMetaType& meta, const ProductWrapper* product);
  void Deinit();
  float size() const { return _size; }  // the height of all rows
  size_t count() const { return _slots.size(); }
  SETTING(OfferElementSkinData, elementSkin);

  // Returns how much the player gets in place of the slot's rewards that he already owns.
  static int32_t CalculateCompensation(const ProductWrapper* product, const RewardSlot& rewardSlot);

 private:
  SETTING(std::string, _rewardTemplate, "GUI/OfferShowCase/Slots/SpecialOfferRewardSlot");
  // If set, the first slot has a row to itself, and a last slot that would be alone becomes wide.
  SETTING(bool, _rightFirst, false);
  float _size = 0;
  std::vector<Ref<SpecialOfferRewardSlot>> _slots;
};

}  // namespace offers_gui
