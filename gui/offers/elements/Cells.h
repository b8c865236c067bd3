#pragma once

#include "game/data/offers/RKOffersShowCaseLayout.h"
#include "gui/offers/elements/BaseOfferElement.h"

namespace offers_gui {

// Lays out its elements in a column.
class OfferGroupCell final : public UIElement {
 public:
  static constexpr const char* LoadPath = "GUI/OfferShowCase/OfferGroupCell";
  void Add(const Ref<BaseOfferElement>& offer) { _offers.push_back(offer); }
  void Refresh(float spacing, float padding);

 private:
  std::vector<Ref<BaseOfferElement>> _offers;
};

// Lays out its elements in a row. If they don't fit, they continue in another row.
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
  // What `meta` doesn't set stays as in the template.
  void Init(const BlockHeaderTypeMeta& meta);

 private:
  AUTHORED(Text, _header);
};

}  // namespace offers_gui
