#pragma once

#include "game/dungeons/IDungeonManager.h"
#include "game/dungeons/list/DungeonListItemData.h"
#include "game/dungeons/team/RunForecast.h"
#include "game/heroes/CharacterState.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/map/DungeonMapPresenter.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"

namespace inventory {
class ConsumptionAction;
class ConsumptionHandle;
}  // namespace inventory

namespace dungeons_gui {

class DungeonPreviewWindow;
class DungeonSelectCharacterWindowPresenter;

// Here the player prepares a dungeon run: a room, a character for each skill check, and a booster. The
// booster is taken out of his stock at once, and returned if he doesn't start the run.
//
//   NewPresenter<DungeonSettingsPresenter>()->OpenDungeonPreviewLastRoom(place);
class DungeonSettingsPresenter final : public Presenter {
 public:
  DungeonSettingsPresenter(IPendingRunService& team, IDungeonManager& dungeons,
                           inventory::IConsumableService& consumables, IRKCommandDispatcher& dispatcher,
                           player::IFeatureManager& features, IDungeonCharacterSelectionManager& selection,
                           DungeonsRoomGroupService& roomGroups, ILocalUserSettings& settings,
                           heroes::ICharacterManager& characters);

  // Opens the window with the room of `data` that the player last chose. There is one for each difficulty.
  void OpenDungeonPreviewLastRoom(DungeonListItemData data);
  // Opens the window with the selected room of `data`.
  void OpenDungeonPreview(DungeonListItemData data);
  // Opens the window with the room and booster of RememberSetUp. Does nothing if no room is saved.
  void ReopenDungeonPreview();

 private:
  const DungeonRoom& room() const { return *_dungeonData->defaultRoomData(); }
  bool isOpen() const;

  void CreatePicker();
  void DungeonViewLoaded();
  void OnRoomChange(const DungeonRoom& next);
  void ReInitDungeonRun();
  void OnLevelChanged(const std::shared_ptr<Dungeon>&);
  void SaveRoomBookmark();
  void CloseDungeonPreview();

  // ---- the team
  void ShowSelectCharacterToDungeon(int32_t slot);
  void OnCharacterSelected(const CharacterPtr& character, int32_t slot);
  bool Seat(const CharacterPtr& character, int32_t slot);
  void ShowTeam();
  void OnCharacterDeselected(int32_t slot);
  void OnRemoveHero(const std::shared_ptr<heroes::Hero>& hero);
  void OnStatusChanged();

  void AutoSelect();
  // Whether any character in this state has the level that the room requires.
  bool HasCharacterWhoIs(heroes::CharacterState state) const;
  bool HasCharacterToHealAndNoCompleted() const;

  // ---- the booster
  void OnAddConsumable();
  void SelectConsumableItem(const MiscItemTemplate& item);
  void UnselectConsumableItem();
  void UseBooster(const MiscItemTemplate* item);
  int32_t GetCountConsumableItems() const;

  // ---- updating the window
  void Refresh();
  void ChangeDungeonModifiers();
  void UpdateChampionSkill();
  void UpdateChecksDifficulties();
  void UpdateLock();
  bool IsHazardActive(const HazardTemplate& hazard) const;

  // ---- starting the run
  void OnDungeonStart();
  IDungeonManager::Team BindCharactersAndStatsChecks() const;
  void RememberSetUp();

  IPendingRunService& _team;
  IDungeonManager& _dungeons;
  inventory::IConsumableService& _consumables;
  IRKCommandDispatcher& _dispatcher;
  player::IFeatureManager& _features;
  IDungeonCharacterSelectionManager& _selection;
  DungeonsRoomGroupService& _roomGroups;
  ILocalUserSettings& _settings;
  heroes::ICharacterManager& _characters;
  const Ref<inventory::ConsumptionAction> _context;

  Ref<DungeonPreviewWindow> _window;
  Ref<DungeonSelectCharacterWindowPresenter> _picker;
  DungeonMapPresenter _map;
  TweenAnimationWatcher _animationWatcher;

  std::optional<DungeonListItemData> _dungeonData;
  std::shared_ptr<RKDungeonRun> _run;    // the run that the room offers
  std::optional<RunForecast> _forecast;  // the forecast that is shown now
  const MiscItemTemplate* _booster = nullptr;
  std::shared_ptr<inventory::ConsumptionHandle> _consumptionHandle;
  bool _needRunAutoSelectAfterChangeRoom = false;
};

}  // namespace dungeons_gui
