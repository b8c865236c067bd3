#pragma once

#include "core/localisation/Localized.h"
#include "libs/base/Clock.h"

namespace gui {

// A day in numbers, in the order that the player's language has.
inline std::string ShortDate(const DateTime& date) {
  return date.ToText(localisation::Localized("time/short_date"));
}

}  // namespace gui
