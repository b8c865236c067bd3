/*
 * Ties the dictionary name "guild" to GuildTemplate, the one record with the rules of guilds.
 */
#pragma once

#include <string_view>

#include "game/data/guild/GuildTemplate.h"
#include "game/data/library/ISingleDict.h"

namespace data {

class IGuildDict : public ISingleDict<GuildTemplate> {
 public:
  static constexpr std::string_view dictName = "guild";
};

}  // namespace data
