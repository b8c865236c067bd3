#pragma once

#include <optional>

#include "game/data/ModFunction.h"
#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

class CharacterLevelUpAnimation;
class NameWidgetView;
class NextRankWidget;
class StatsDiffWidgetView;
class StatsWidgetView;
class UpdateRankButton;

// Introduces a champion: who he is, his stats, and his skill.
class ChampionIntroductionWindow : public GUIDialog {
 public:
  WarningMode warningMode() const override { return WarningMode::middle; }

 protected:
  void Introduce(const std::shared_ptr<Champion>& champion, const Champion& withSkill);

 private:
  AUTHORED(NameWidgetView, _nameWidget);
  AUTHORED(StatsWidgetView, _statWidget);
  AUTHORED(Image, _championSkillIcon);
  AUTHORED(Text, _skillLevel);
  AUTHORED(Text, _skillEffectsDescription);
};

// Introduces a champion who can be hired.
class ChampionHireWindow final : public ChampionIntroductionWindow {
 public:
  Event<> OnRankUp;
  void Init(const std::shared_ptr<Champion>& currentChampion, const Champion& previewChampion);

 private:
  void OnCreated() override;

  AUTHORED(UpdateRankButton, _updateRankButton);
};

// Introduces a champion who has just joined.
class ChampionUnlockedWindow final : public ChampionIntroductionWindow {
 public:
  void Init(const std::shared_ptr<Champion>& champion) { Introduce(champion, *champion); }
};

// Presents a champion's new rank, with an animation as soon as the window is shown.
class ChampionRankUpWindow final : public GUIDialog {
 public:
  void Init(const std::shared_ptr<Champion>& champion);
  const Ref<StatsDiffWidgetView>& statsDiffWidget() const { return _statsDiffWidget; }

 private:
  void OnCreated() override;
  void Celebrate();

  AUTHORED(ButtonProxy, _nextButton);
  AUTHORED(NameWidgetView, _champNameWidget);
  AUTHORED(Text, _currentRank);
  AUTHORED(Text, _nextRank);
  AUTHORED(SceneObject, _nextSkillContent);
  AUTHORED(NextRankWidget, _nextRankWidget);
  AUTHORED(SceneObject, _nextStatContent);
  AUTHORED(StatsDiffWidgetView, _statsDiffWidget);
  AUTHORED(CharacterLevelUpAnimation, _characterLevelUpAnimation);
  std::optional<ModFunction> _toCelebrate;
};

}  // namespace heroes_gui
