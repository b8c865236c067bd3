#pragma once

#include "game/data/offers/RKOffersShowCaseLayout.h"
#include "gui/offers/elements/BaseOfferElement.h"

namespace offers_gui {

// A group of elements in the bank's list, one below the other.
class OfferGroupCell final : public UIElement {
 public:
  static constexpr const char* LoadPath = "GUI/OfferShowCase/OfferGroupCell";
  void Add(const Ref<BaseOfferElement>& offer) { _offers.push_back(offer); }
  void Refresh(float spacing, float padding);

 private:
  std::vector<Ref<BaseOfferElement>> _offers;
};

// Places elements of the bank's list side by side. What doesn't fit starts a new row.
class OfferLineCell final : public BaseOfferElement {
 public:
  static constexpr const char* LoadPath = "GUI/OfferShowCase/OfferLineCell";
  void Add(const Ref<BaseOfferElement>& offer) { _offers.push_back(offer); }
  void Refresh();

 private:
  std::vector<Ref<BaseOfferElement>> _offers;
};

class BlockHeader final : public BaseOfferElement {
 public:
  // Keeps the template's values where `meta` has none.
  void Init(const BlockHeaderTypeMeta& meta);

 private:
  AUTHORED(Text, _header);
};

}  // namespace offers_gui
