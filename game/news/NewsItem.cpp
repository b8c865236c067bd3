/*
 * Derives display values from the type: without its own picture, type "event" gives
 * "Content/NewsBanners/event_banner".
 */
#include "game/news/NewsItem.h"

#include "core/localisation/Localized.h"
#include "libs/base/Text.h"

namespace news {

std::string NewsItem::localizedType() const { return localisation::Localized("gui/news/" + _template.type); }

std::string NewsItem::banner() const {
  if (!_template.banner_image.empty()) return _template.banner_image;
  return Format("Content/NewsBanners/{0}_banner", _template.type);
}

}  // namespace news
