/*
 * Translates a talent's description and injects the values that SkillTreeHelper supplies for the
 * node, or an empty text if it supplies none.
 */
#include "gui/craft/talents/TalentDescription.h"

#include "core/localisation/StringInjectExtension.h"
#include "game/craft/talents/SkillTreeHelper.h"
#include "game/craft/talents/SkillTreeItem.h"
#include "gui/localisation/Texts.h"

namespace craft_gui {

std::string TalentDescription(const SkillTreeNodeItem& node) {
  return StringInjectExtension::TryInject(Localized(node.template_->client.description),
                                          SkillTreeHelper::GetDescInject(node).value_or(""));
}

}  // namespace craft_gui
