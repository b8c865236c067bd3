#pragma once

#include "gui/offers/slots/RewardSlots.h"

namespace offers_gui {

// Lays out an offer's rewards in two columns. If the number of rewards is odd, the upper left cell stays free
// for the offer's picture.
class OfferElementsConstructor final : public UIElement {
 public:
  static constexpr float HeightInterval = 30;

  // Without `product`, rewards that the player already owns look like all others.
  void Init(const SpecialOfferMetaType& meta, const ProductWrapper* product);
  void Deinit();
  float size() const { return _size; }  // the height of all rows
  size_t count() const { return _slots.size(); }
  SETTING(OfferElementSkinData, elementSkin);

  // How many gems the player gets for those of the slot's rewards that he already owns; 0 without `product`.
  static int32_t CalculateCompensation(const ProductWrapper* product, const RewardSlot& rewardSlot);

 private:
  SETTING(std::string, _rewardTemplate, "GUI/OfferShowCase/Slots/SpecialOfferRewardSlot");
  // If true, the upper left cell stays free. With an even number of rewards, the last takes both columns.
  SETTING(bool, _rightFirst, false);
  float _size = 0;
  std::vector<Ref<SpecialOfferRewardSlot>> _slots;
};

}  // namespace offers_gui
