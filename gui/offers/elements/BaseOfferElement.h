#pragma once

#include "engine/ui/RectTransform.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// An element of the bank's list, for example an offer. An offer reports clicks on its button. It doesn't make
// the purchase itself.
class BaseOfferElement : public UIElement {
 public:
  Vector2 size() const { return rectTransform().size(); }
  // The ident by which the bank scrolls to this element.
  const std::string& scrollIdent() const { return _scrollIdent; }
  void SetIdentForScroll(std::string ident) { _scrollIdent = std::move(ident); }

  SETTING(float, xSpacing, 15);  // the gap between this element and the next one in the row

 private:
  std::string _scrollIdent;
};

}  // namespace offers_gui
