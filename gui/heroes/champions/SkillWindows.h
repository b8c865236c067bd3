/*
 * Declares the popup for a single skill, the window that compares a skill with its later form, and
 * the presenters that open them. SkillUpgrade carries the comparison as plain values, so the
 * window needs no champion.
 */
#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

class SkillInfoPopupWindow final : public GUIDialog {
 public:
  // `icon` is an asset address.
  void Init(std::string title, const std::string& icon, std::string rank,
            const std::vector<std::string>& effects);

 private:
  AUTHORED(Text, _title);
  AUTHORED(Text, _rankText);
  AUTHORED(Image, _iconImage);
  AUTHORED(SceneObject, _effectsRoot);
  AUTHORED(Text, _effectsTemplate);
};

class SkillInfoPopupPresenter final : public Presenter {
 public:
  void Show(const CharacterSkill& skill);
};

// A champion's present skill, and his skill at a higher rank.
struct SkillUpgrade {
  // nextRank can be more than one above currentRank, because ranks that grant no skill are
  // skipped.
  int32_t currentRank = 0, nextRank = 0;
  std::string currentSkillName;
  int32_t currentSkillLevel = 0;
  // Holds a skill name like currentSkillName, and is passed to the same text helpers.
  std::string nextSkillId;
  int32_t nextSkillLevel = 0;
};

class NextRankDescriptionWindow final : public GUIDialog {
 public:
  // Public because ChampionSkillWidget uses the same text, with the same rank, beside its button.
  static constexpr std::string_view key = "gui/window/character_info/next_upgarde_rank";
  void Init(const SkillUpgrade& upgrade);

 private:
  AUTHORED(Text, _titleSkill);
  AUTHORED(Text, _nextRank);
  AUTHORED(Text, _currentRankEffect);
  AUTHORED(Text, _nextRankEffect);
};

class NextRankDescriptionWindowPresenter final : public Presenter {
 public:
  void ShowWindow(const SkillUpgrade& upgrade);
};

}  // namespace heroes_gui
