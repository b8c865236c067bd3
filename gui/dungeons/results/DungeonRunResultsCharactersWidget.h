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

// The second of the three blocks in DungeonEndWindow. Its phases: the characters' cards appear, lose stamina,
// gain experience, and show who has to rest.
class DungeonRunResultsCharactersWidget final : public UIElement {
 public:
  using Progress = DungeonResultCharacterWidget::Progress;

  Event<const Progress&> onLevelUp;
  Event<> onNext;  // raised once, after the last phase

  // The settings must live longer than the widget.
  void Show(std::span<const Progress> team, const DungeonEndWindowAnimationSettings& settings);
  // Starts the animation, or continues it after Pause. If a phase has ended meanwhile, the next one begins.
  void Play();
  void Pause();
  // Ends the animation's present phase at once.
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
