/*
 * Provides currency symbols by currency code, from the single record in
 * dict/currency_symbols_settings.json. If the file could never be read, the map is empty.
 */
#pragma once

#include <string>
#include <string_view>

#include "game/data/library/ISingleDict.h"
#include "libs/base/Records.h"

namespace data {

struct CurrencySettingsTemplate {
  OrderedMap<std::string, std::string> currency_symbols_map;  // for example "$" for "USD"
  FIELDS(currency_symbols_map)
};

class ICurrencySettingsDict : public ISingleDict<CurrencySettingsTemplate> {
 public:
  static constexpr std::string_view dictName = "currency_symbols_settings";
};

}  // namespace data
