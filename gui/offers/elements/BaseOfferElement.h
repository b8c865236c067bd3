#pragma once

#include "engine/ui/RectTransform.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// An element in the list of the bank (the window for purchases): an offer, a row of offers, or a header.
class BaseOfferElement : public UIElement {
 public:
  Vector2 size() const { return rectTransform().size(); }
  // The bank's window can scroll to the element with a given ident.
  const std::string& scrollIdent() const { return _scrollIdent; }
  void SetIdentForScroll(std::string ident) { _scrollIdent = std::move(ident); }

  SETTING(float, xSpacing, 15);  // the gap between this element and the next one in the row

 private:
  std::string _scrollIdent;
};

}  // namespace offers_gui
