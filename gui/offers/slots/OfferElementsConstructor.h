#pragma once

#include "gui/offers/slots/RewardSlots.h"

namespace offers_gui {

// Lays the rewards of an offer out in two columns. A cell that stays free is the upper left one: the offer's
// picture has its place there.
class OfferElementsConstructor final : public UIElement {
 public:
  static constexpr float HeightInterval = 30;

  // Without the offer, nothing counts as owned by the player.
  void Init(const SpecialOfferMetaType& meta, const ProductWrapper* product);
  void Deinit();
  float size() const { return _size; }  // its height
  size_t count() const { return _slots.size(); }
  SETTING(OfferElementSkinData, elementSkin);

  // What the player gets in place of those rewards of the slot that he owns already.
  static int32_t CalculateCompensation(const ProductWrapper* product, const RewardSlot& rewardSlot);

 private:
  SETTING(std::string, _rewardTemplate, "GUI/OfferShowCase/Slots/SpecialOfferRewardSlot");
  // The first slot always has its row to itself; a last one that would be alone becomes wide.
  SETTING(bool, _rightFirst, false);
  float _size = 0;
  std::vector<Ref<SpecialOfferRewardSlot>> _slots;
};

}  // namespace offers_gui
