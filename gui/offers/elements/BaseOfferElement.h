#pragma once

#include "engine/ui/RectTransform.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// Something that takes a place in the bank's list. It shows and tells; the bank's presenter buys.
class BaseOfferElement : public UIElement {
 public:
  Vector2 size() const { return rectTransform().size(); }
  // By which the bank scrolls to it.
  const std::string& scrollIdent() const { return _scrollIdent; }
  void SetIdentForScroll(std::string ident) { _scrollIdent = std::move(ident); }

  SETTING(float, xSpacing, 15);  // after it, in a line

 private:
  std::string _scrollIdent;
};

}  // namespace offers_gui
