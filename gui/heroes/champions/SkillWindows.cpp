/*
 * Fills two small skill windows, each opened by a presenter that loads the window, initialises it
 * and then shows it. The popup describes one skill with a separate text line for each effect. The
 * other window compares a champion's present skill with the one in a SkillUpgrade, which the
 * caller has already worked out.
 */
#include "gui/heroes/champions/SkillWindows.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/skills/SkillContainer.h"
#include "gui/common/SkillHelpers.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/heroes/champions/RankWidgets.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

void SkillInfoPopupWindow::Init(std::string title, const std::string& icon, std::string rank,
                                const std::vector<std::string>& effects) {
  _title->SetText(std::move(title));
  _rankText->SetText(std::move(rank));
  GOUtils::LoadAddressableIcon(_iconImage, icon);
  // Removes the lines of an earlier Init; otherwise new effects would be added below the old ones.
  GUIUtils::DestroyChildren(_effectsRoot, true);
  for (const std::string& effect : effects) {
    Ref<Text> line = Copy(_effectsTemplate, _effectsRoot);
    line->SetText(effect);
    // Activated explicitly, so the copy shows even if the template itself is kept inactive.
    line->object().SetActive(true);
  }
}

void SkillInfoPopupPresenter::Show(const CharacterSkill& skill) {
  std::vector<std::string> effects = SkillHelpers::GetEffectLines(skill.name(), skill.level());
  auto window = LoadWindow<SkillInfoPopupWindow>();
  // The window takes an address rather than a loaded icon, and the skill's level is worded as a
  // rank.
  window->Init(Localized(skill.skillClient().title), GUIConstants::LoadSkillIcon.Address(skill.name()),
               RankText(skill.level()), effects);
  window->Show();
}

void NextRankDescriptionWindow::Init(const SkillUpgrade& upgrade) {
  _titleSkill->SetText(SkillHelpers::GetTitle(upgrade.currentSkillName, upgrade.currentSkillLevel));
  _currentRankEffect->SetText(
      SkillHelpers::GetEffectText(upgrade.currentSkillName, upgrade.currentSkillLevel));
  _nextRankEffect->SetText(SkillHelpers::GetEffectText(upgrade.nextSkillId, upgrade.nextSkillLevel));
  _nextRank->SetText(Localized(key, upgrade.nextRank));
}

void NextRankDescriptionWindowPresenter::ShowWindow(const SkillUpgrade& upgrade) {
  auto window = LoadWindow<NextRankDescriptionWindow>();
  window->Init(upgrade);
  window->Show();
}

}  // namespace heroes_gui
