/*
 * Declares the library of skills, with a SkillTemplate record for each, under the name "skills".
 */
#pragma once

#include <string_view>

#include "game/data/heroes/SkillTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class ISkillLibrary : public ISimpleLibrary<SkillTemplate> {
 public:
  static constexpr std::string_view dictName = "skills";
};

}  // namespace data
