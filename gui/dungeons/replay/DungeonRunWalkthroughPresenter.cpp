/*
 * Takes a run from its id to the results window. The window opens first and the map loads into it;
 * only when the map is ready is the replay logic created and started. Skipping, the end of the
 * replay and a missing room all lead to OnSkipInternal, which closes the window and opens the next
 * one. Closing leads to Stop, which ends the replay and restores the global time scale.
 */
#include "gui/dungeons/replay/DungeonRunWalkthroughPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Layout.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/repair/IRepairItemManager.h"
#include "gui/dungeons/header/DungeonHeaderWidget.h"
#include "gui/dungeons/replay/DungeonRunWalkthroughWindow.h"
#include "gui/dungeons/results/DungeonRunResultsPresenter.h"
#include "gui/inventory/repair/RepairItemWindowPresenter.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

void DungeonRunWalkthroughPresenter::ShowDungeonRun(uint32_t runId) {
  _run = _dungeons.GetStartedRun(runId);
  // OnSkipInternal reads the run's id, so without a run it can't be used to go on to the results.
  if (!_run) return CustomLog::LogError(Format("no run scene found {0}", runId));
  const DungeonPtr dungeon = _dungeons.GetDungeon(_run->dungeon);
  const RoomPtr room = dungeon ? dungeon->FindRoom(_run->room) : nullptr;
  if (!room) return OnSkipInternal();
  const RoomClientData& place = room->template_().client;
  // Kept as a member because OnMapLoaded needs it after this method has returned.
  _group = place.group;

  _window = LoadWindow<DungeonRunWalkthroughWindow>();
  _window->onSkip.Add(this, &DungeonRunWalkthroughPresenter::OnSkipInternal);
  _window->onFastForwardStart.Add(this, &DungeonRunWalkthroughPresenter::StartFastForward);
  _window->onFastForwardEnd.Add(this, &DungeonRunWalkthroughPresenter::StopFastForward);
  _window->onClosing.Add(this, &DungeonRunWalkthroughPresenter::Stop);
  // onClosing isn't raised if the window is destroyed without Close.
  _window->onClosed.Add(this, &DungeonRunWalkthroughPresenter::Stop);
  _window->SetDifficulty(place.difficulty);
  // Only the first consumable of the run is shown.
  _window->SetConsumable(_run->consumables.empty()
                             ? nullptr
                             : LazyInjection<IMiscItemsLibrary>()->TryGetValue(_run->consumables[0].ident));
  _window->header->InitTitleAndDescriptionOnly(_group, dungeon->ident(), dungeon->level());
  ShowSkills();
  _window->Show();

  RebuildLayout(_window);
  _dungeonMapPresenter.LoadDungeonRoom(place.map_name, _window->dungeonMapContainer)
      .Done(this, &DungeonRunWalkthroughPresenter::OnMapLoaded)
      .Fail([](const Error& error) { CustomLog::LogException(error); });
}

void DungeonRunWalkthroughPresenter::ShowSkills() {
  for (const auto& [uid, member] : _run->team.characters) {
    if (member.type != CharacterType::champion) continue;
    const heroes::ChampionPtr champion = _characters.GetChampion(member.uid);
    if (!champion || champion->skills().skills().empty()) {
      CustomLog::LogError(Format("Skill not found for champion {0}", member.uid));
      continue;
    }
    _window->header->ShowSkillRootVisible(true);
    _window->header->SetSkillInfo(champion->skills().skills().front());
  }
}

// Without a map there is no replay, and the player can only go on to the results.
void DungeonRunWalkthroughPresenter::OnMapLoaded() {
  // The player may have closed the window while the map was loading.
  if (!_window || !_dungeonMapPresenter.hasMap()) return;
  // The logic must exist before the map is set up, since the map's animations register with its
  // watcher, which Dispose uses to end them.
  DungeonLogicPresenter& logic = _dungeonLogic.emplace(_run, _dungeonMapPresenter, *_window);
  _dungeonMapPresenter.InitForRun(*_run, _group, false, logic.animationWatcher());
  logic.onFinish.Add(this, &DungeonRunWalkthroughPresenter::OnSkipInternal);
  logic.Initialize(_homeThread, _dispatcher);
  _dungeonMapPresenter.AnimateShowMap(logic.animationWatcher());
}

void DungeonRunWalkthroughPresenter::StartFastForward() {
  _fastForwardTween.Kill();
  if (_window->maxTimeScale <= TheClock().timeScale()) return;
  // Starts from the current scale, so there is no jump in speed. Unscaled time keeps the easing
  // from being shortened by the very speed-up it produces.
  _fastForwardTween =
      TweenValue(this, TheClock().timeScale(), _window->maxTimeScale, _window->fastForwardEaseDuration,
                 [](float scale) { TheClock().SetTimeScale(scale); })
          .SetEase(_window->fastForwardEase)
          .SetUnscaled();
}

void DungeonRunWalkthroughPresenter::StopFastForward() {
  // The tween must end first, or it would overwrite the normal speed on its next step.
  _fastForwardTween.Kill();
  TheClock().SetTimeScale(1);
}

void DungeonRunWalkthroughPresenter::OnSkipInternal() {
  // The window is already empty if the room wasn't found.
  if (_window) _window->CloseWith({.withAnimation = false});
  const uint32_t runId = _run->ident;
  if (!_repairs.IsNeedRepair(runId)) return NewPresenter<DungeonRunResultsPresenter>()->Show(runId);
  // The repair items are prepared before their window opens for the same run.
  _repairs.InitRepairItems(runId);
  NewPresenter<inventory_gui::RepairItemWindowPresenter>()->ShowWindow(runId);
}

// Can run twice for one window, on closing and on closed, so each step must be repeatable. It can
// also run inside onFinish of the logic, which is why the logic is only disposed here: destroying
// it would remove the object whose event is still being raised.
void DungeonRunWalkthroughPresenter::Stop() {
  _window = nullptr;
  if (_dungeonLogic) _dungeonLogic->Dispose();
  StopFastForward();
}

}  // namespace dungeons_gui
