#pragma once

#include <deque>

#include "gui/dungeons/results/DungeonResultCharacterWidget.h"

namespace dungeons_gui {

// Makes the cards of a team, in centred rows of about equal length.
class CharactersContainer final : public UIElement {
 public:
  using Cards = std::vector<Ref<DungeonResultCharacterWidget>>;

  Cards Init(int32_t count);

 private:
  AUTHORED(DungeonResultCharacterWidget, _cardTemplate);
  SETTING(int32_t, _maxPerRaw, 4);
  SETTING(float, _rawInterval, 12);
};

// The second stage of a run's results. Its phases: the cards appear, lose stamina, gain experience, and show
// who has to rest.
class DungeonRunResultsCharactersWidget final : public UIElement {
 public:
  using Progress = DungeonResultCharacterWidget::Progress;

  Event<const Progress&> onLevelUp;
  Event<> onNext;  // raised once

  // The settings must live longer than the widget.
  void Show(std::span<const Progress> team, const DungeonEndWindowAnimationSettings& settings);
  // If a phase ends during a pause, the next one begins after the pause.
  void Play();
  void Pause();
  // Ends the present phase at once.
  void Skip();

 private:
  void InitAnimation();
  Sequence HideTitleAnimation();
  Sequence ShowTitleAnimation(const char* locKey);
  void OnNext();

  AUTHORED(Text, _header);
  AUTHORED(CharactersContainer, _container);

  const DungeonEndWindowAnimationSettings* _how = nullptr;
  CharactersContainer::Cards _characterWidgets;
  std::deque<Sequence> _phases;
  bool _isPlaying = false;
};

}  // namespace dungeons_gui
