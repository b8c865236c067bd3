#pragma once

#include "core/container/LazyInjection.h"
#include "engine/motion/Tween.h"
#include "gui/dungeons/DungeonForward.h"
#include "libs/tasks/IBrambleTask.h"

namespace dungeons_gui {

class DungeonCheckView;
class DungeonView;

// Shows the map of a dungeon's room, with a card for each skill check. The map is used when the player
// prepares a dungeon run, and in the replay. There are no cards until a map is loaded.
class DungeonMapPresenter final : public Tracked {
 public:
  static constexpr std::string_view DUNGEON_PATH = "Prefabs/GUI/Dungeons/Maps/{0}";
  using Watcher = const Ref<TweenAnimationWatcher>&;

  // If the map is missing, an error is logged and a default map is shown. The container is invisible until
  // AnimateShowMap.
  IBrambleTask<> LoadDungeonRoom(std::string mapName, Ref<RectTransform> mapContainer);
  bool hasMap() const { return bool(_loadedDungeonMap); }
  void ResizeToContainer();
  const Ref<RectTransform>& parent() const { return _parent; }
  void Clear();

  void InitForRun(const RKDungeonRun& run, const std::string& group, bool isPreparing, Watcher watcher);
  // Shows the stat values that the checks of `run` require, after a change of the difficulty.
  void UpdateChecks(const RKDungeonRun& run);
  Sequence AnimateShowMap(Watcher watcher);
  void ShowChecks(float checkDelay);

  const std::vector<Ref<DungeonCheckView>>& GetAllCheckViews() const { return _checks; }
  int32_t GetSlotsCount() const { return int32_t(_checks.size()); }
  Ref<DungeonCheckView> GetCheck(int32_t index) const;  // empty if there is none
  // Sets `texture` to the map's picture, and returns the area around the check in it (0 to 1).
  Rect GetUVImageRect(int32_t checkIndex, Ref<Texture>& texture) const;

  // ---- replay
  void HideChecksWithoutCharactersAndSpawnNoCheck();
  void CancelChecksForCharacter(uint32_t characterUid, const DungeonCheckView& currentCheck, Watcher watcher,
                                Delegate<> onComplete);

 private:
  void DropChecksFrom(size_t index);

  LazyInjection<IGUILoader> _guiLoader;
  Ref<RectTransform> _parent;
  Ref<DungeonView> _loadedDungeonMap;
  std::vector<Ref<DungeonCheckView>> _checks;
  float _mapScale = 1;
};

}  // namespace dungeons_gui
