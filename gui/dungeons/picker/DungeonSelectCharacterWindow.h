#pragma once

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "engine/motion/Tween.h"
#include "game/dungeons/team/PendingRun.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/header/DungeonHazardWidget.h"
#include "gui/dungeons/picker/SelectCharacterWindowBase.h"

namespace dungeons_gui {

class DungeonSelectedCharacterView;

// Here the player chooses a character for one skill check of a run. Arrows lead to the other checks.
class DungeonSelectCharacterWindow final : public SelectCharacterWindowBase {
 public:
  struct SelectHazardAnimationOptions {
    float selectAnimDuration = 0.3f, selectOpacityMinValue = 0.4f, unselectDelay = 0.32f;
    FIELDS(selectAnimDuration, selectOpacityMinValue, unselectDelay)
  };

  Event<> slideLeftButtonClicked, slideRightButtonClicked;

  void Init(const DungeonRoom& roomData, const RKDungeonRunCheck& selectedStat, int32_t selectedStatIndex);
  void SetCheckIcon(const Rect& uvRect, const Ref<Texture>& texture);
  // Null shows an empty slot.
  void SetSelectedCharacter(const heroes::Character* character);

  // Shows the run's hazards. The marks of those that `character` blocks pulsate.
  void SetHazards(const PendingRun& run, const heroes::Character* character,
                  const HazardCount& getCompatibleHeroCount);
  // Fades the hazards that the previewed character wouldn't block. If he would block none, all stay bright.
  void ChangeHazardStateForPreview(const HazardTest& hazardCoveredByHero,
                                   const HazardTest& hazardCoveredByChamp, int32_t previewClosedHazardsCount);
  void UnselectHazards(bool instantly);

 private:
  void OnCreated() override;

  AUTHORED(Image, _statIcon);
  AUTHORED(Text, _statValue);
  AUTHORED(Text, _minLvlText);
  AUTHORED(RawImage, _statCheckIcon);
  AUTHORED(Text, _statCheckName);
  AUTHORED(DungeonHazardsRow, _hazards);
  AUTHORED(DungeonSelectedCharacterView, _selectedCharacterView);
  AUTHORED(ButtonProxy, _slideLeftButton);
  AUTHORED(ButtonProxy, _slideRightButton);
  SETTING(SelectHazardAnimationOptions, _selectHazardOptions);

  RKDungeonRunCheck _selectedStat;
  int32_t _selectedStatIndex = 0;
  Sequence _selectHazardSequence;
};

}  // namespace dungeons_gui
