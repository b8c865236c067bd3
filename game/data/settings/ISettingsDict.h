/*
 * Provides the global settings from dict/settings.json. SimpleDict requests this dictionary before
 * it reads any other, because AfterRead sets the divisor for fixed-point numbers.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISingleDict.h"
#include "game/data/settings/SettingsTemplate.h"

namespace data {

class ISettingsDict : public ISingleDict<SettingsTemplate> {
 public:
  static constexpr std::string_view dictName = "settings";
};

}  // namespace data
