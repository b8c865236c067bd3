/*
 * Lays out the elements of the bank's list in the order in which they were added, and then sizes
 * each cell to fit them. A group reads the sizes of its elements, so a line inside it must be
 * refreshed first.
 */
#include "gui/offers/elements/Cells.h"

#include "engine/ui/Text.h"
#include "gui/localisation/Texts.h"

namespace offers_gui {

void OfferGroupCell::Refresh(float spacing, float padding) {
  float y = 0;
  for (const Ref<BaseOfferElement>& offer : _offers) {
    PlaceTopLeft(offer->rectTransform(), {0, -y});
    // Heights of 100 and 50 with spacing 10 and padding 20 give 100 + 10 + 50 + 20 = 180.
    y += offer->size().y + (offer == _offers.back() ? padding : spacing);
  }
  rectTransform().SetHeight(y);
}

void OfferLineCell::Refresh() {
  const float room = rectTransform().width();
  Vector2 place, size;
  for (const Ref<BaseOfferElement>& offer : _offers) {
    // With room for 300 and gaps of 15, offers of 140 by 100 go to x = 0 and 155. The third would
    // end at 450, so it starts a row at y = 115. The check for place.x > 0 keeps an offer wider
    // than the room from leaving an empty row.
    if (place.x > 0 && place.x + offer->size().x > room) place = {0, size.y + offer->xSpacing};
    PlaceTopLeft(offer->rectTransform(), {place.x, -place.y});
    size = {std::max(size.x, place.x + offer->size().x), std::max(size.y, place.y + offer->size().y)};
    place.x += offer->size().x + offer->xSpacing;
  }
  rectTransform().SetSize(size);
}

void BlockHeader::Init(const BlockHeaderTypeMeta& meta) {
  if (meta.size) rectTransform().SetHeight(float(*meta.size));
  if (!meta.title_locale_key.empty()) _header->SetText(Localized(meta.title_locale_key));
  if (meta.font_size) _header->SetFontSize(float(*meta.font_size));
  if (std::optional<Color> color = Color::Parse(meta.font_color)) _header->SetColor(*color);
  SetIdentForScroll(meta.title_locale_key);
}

}  // namespace offers_gui
