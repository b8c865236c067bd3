#include "gui/offers/elements/Cells.h"

#include "engine/ui/Text.h"
#include "gui/localisation/Texts.h"

namespace offers_gui {

void OfferGroupCell::Refresh(float spacing, float padding) {
  float y = 0;
  for (const Ref<BaseOfferElement>& offer : _offers) {
    PlaceTopLeft(offer->rectTransform(), {0, -y});
    y += offer->size().y + (offer == _offers.back() ? padding : spacing);
  }
  rectTransform().SetHeight(y);
}

void OfferLineCell::Refresh() {
  Vector2 size;
  for (const Ref<BaseOfferElement>& offer : _offers) {
    PlaceTopLeft(offer->rectTransform(), {size.x, 0});
    size.x += offer->size().x + (offer == _offers.back() ? 0 : offer->xSpacing);
    size.y = std::max(size.y, offer->size().y);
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
