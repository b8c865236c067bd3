/*
 * Moves the player between outposts, one visit at a time. If a visit is still going on, the next
 * one starts from the callback of `Leave`, after the old scene and presenters have been dealt
 * with.
 */
#include "gui/outposts/screen/OutpostSceneManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "game/data/town/IOutpostLibrary.h"
#include "gui/outposts/screen/OutpostPresenter.h"
#include "gui/rewards/windows/OutpostOpenRewardWindow.h"

namespace outposts_gui {

void OutpostSceneManager::BindHandlers(Handlers& on) {
  on(&OutpostSceneManager::OnShowOutpost);
  on(&OutpostSceneManager::OnShowOpenedOutpost);
}

void OutpostSceneManager::ShowOutpost(const std::string& outpostId) {
  if (!_presenter || _presenter->hasLeft()) return ShowOutpostInternal(outpostId);
  // The id is copied into the callback, which may run long after this call. If another outpost is
  // requested before then, its callback replaces this one.
  _presenter->Leave({this, [this, outpostId] { ShowOutpostInternal(outpostId); }});
  _guiManager.CloseWindowsInStack();
}

void OutpostSceneManager::ShowOutpostInternal(const std::string& outpostId) {
  // Must precede `Show`, which reads the current outpost from the manager.
  _outposts.SetCurrentOutpost(outpostId);
  _presenter = NewPresenter<OutpostPresenter>();
  _presenter->Show();
}

void OutpostSceneManager::OnShowOpenedOutpost(const ShowOpenedOutpostCommand& command) {
  NewPresenter<rewards_gui::OutpostOpenRewardWindowPresenter>()->Show(command.outpostId, command.onClosed);
}

}  // namespace outposts_gui
