#pragma once

#include "gui/offers/slots/RewardSlots.h"

namespace offers_gui {

// Lays out an offer's rewards in two columns. If the number of rewards is odd, the upper left cell stays free
// for the offer's picture.
class OfferElementsConstructor final : public UIElement {
 public:
  static constexpr float HeightInterval = 30;

  // If `product` is null, rewards that the player already owns are shown like all others.
  void Init(const SpecialOfferMetaType& meta, const ProductWrapper* product);
  void Deinit();
  float size() const { return _size; }  // the height of all rows
  size_t count() const { return _slots.size(); }
  SETTING(OfferElementSkinData, elementSkin);

  // Returns how many gems the player gets instead of those rewards in the slot that he already owns. Returns
  // 0 if `product` is null.
  static int32_t CalculateCompensation(const ProductWrapper* product, const RewardSlot& rewardSlot);

 private:
  SETTING(std::string, _rewardTemplate, "GUI/OfferShowCase/Slots/SpecialOfferRewardSlot");
  // If true, the upper left cell stays free for any number of rewards. If this number is even, the cell of
  // the last reward is as wide as both columns.
  SETTING(bool, _rightFirst, false);
  float _size = 0;
  std::vector<Ref<SpecialOfferRewardSlot>> _slots;
};

}  // namespace offers_gui
