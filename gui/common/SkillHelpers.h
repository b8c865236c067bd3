#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace data {
struct SkillTemplate;
}

namespace gui {

ENUM(SkillValueType, int32_t, Percents = 0, Value)

// Texts about the effects of a skill at one level. The functions throw if the skill or level is unknown.
struct SkillHelpers {
  static SkillValueType GetSkillValueType(const SkillTemplate& skill);
  static SkillValueType GetSkillValueType(std::string_view skillId);
  static int32_t GetSkillDescriptionValue(std::string_view skillId, int32_t level);
  static std::string FromSkillValueToString(int32_t value, SkillValueType type);
  // The strength of the level's effects, such as "+10%". All are equally strong.
  static std::string GetValueText(std::string_view skillId, int32_t level) {
    return FromSkillValueToString(GetSkillDescriptionValue(skillId, level), GetSkillValueType(skillId));
  }

  static std::string GetTitle(std::string_view skillId, int32_t level);
  // One line for each effect of the level, such as "+10% main skill". GetEffectText joins the lines.
  static std::vector<std::string> GetEffectLines(std::string_view skillId, int32_t level);
  static std::string GetEffectText(std::string_view skillId, int32_t level);
};

}  // namespace gui
