#pragma once

#include <deque>

#include "gui/dungeons/results/DungeonResultCharacterWidget.h"

namespace dungeons_gui {

// Makes the cards of a team, in centred rows that are about equally long.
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
  Event<> onNext;  // once

  // The settings must outlive it.
  void Show(std::span<const Progress> team, const DungeonEndWindowAnimationSettings& settings);
  // A phase that ends during a pause leaves the next one waiting.
  void Play();
  void Pause();
  // Ends the phase.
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
