#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/picker/BaseDungeonCharacterCard.h"
#include "gui/dungeons/picker/DungeonCharacterCarouselView.h"
#include "gui/dungeons/picker/SelectCharacterPresenterBase.h"

namespace dungeons_gui {

class DungeonMapPresenter;
class DungeonSelectCharacterWindow;

// Lets the player choose a character for a skill check of a dungeon run. This presenter only raises events,
// and their listener changes the team. The presenter lives as long as the window in which the run is
// prepared, and opens a new window for each check.
class DungeonSelectCharacterWindowPresenter final : public SelectCharacterPresenterBase {
 public:
  using Room = std::shared_ptr<DungeonRoom>;
  using Run = std::shared_ptr<RKDungeonRun>;

  DungeonSelectCharacterWindowPresenter(heroes::ICharacterManager& characters, IDungeonManager& dungeons,
                                        IRKCommandDispatcher& dispatcher, IPendingRunService& team,
                                        Ref<GUIDialog> preparation);

  // The int32_t is the index of the slot.
  Event<const CharacterPtr&, int32_t> OnCharacterSelected;
  Event<int32_t> OnCharacterDeselected;
  Event<> onNeedRefreshHazards;
  // Never raised: the window has no button that starts the run.
  Event<> onStartDungeon;

  void ShowWindow(Room roomData, int32_t selectedStatIndex, Ref<DungeonMapPresenter> dungeonMapPresenter,
                  Run currentRun);
  void CloseWindow();

 private:
  std::vector<CharacterPtr> Candidates() const override;
  CharacterPtr CharacterInSlot() const override;
  void InitCard(BaseCharacterClassNoSelector& card, const CharacterPtr& character) override;
  void OnCharacterClick(const CharacterPtr& candidate) override;
  void OnRemoveClick() override;
  void OnCharacterInfoClosed(bool hazardAbilityChanged) override;

  const RKDungeonRunCheck& check() const;
  void InitWindow();
  void Step(int32_t by);
  void UpdateHazards();

  void Preview(const CharacterPtr& candidate);
  WarningCode RefusalOf(const heroes::Character& candidate) const;

  IPendingRunService& _team;

  Ref<DungeonSelectCharacterWindow> _window;
  Ref<DungeonMapPresenter> _dungeonMapPresenter;
  Room _roomData;
  Run _currentRun;
};

}  // namespace dungeons_gui
