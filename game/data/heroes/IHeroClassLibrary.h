/*
 * Declares the library of hero classes, whose dictionary name is "classes" rather than "heroes".
 */
#pragma once

#include <string_view>

#include "game/data/heroes/CharacterTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IHeroClassLibrary : public ISimpleLibrary<HeroClassTemplate> {
 public:
  static constexpr std::string_view dictName = "classes";
};

}  // namespace data
