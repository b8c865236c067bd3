/*
 * Opens the level-up window for a dungeon and reports when it has been dealt with.
 */
#include "gui/dungeons/levelup/DungeonLevelUpWindowPresenter.h"

#include "gui/dungeons/levelup/DungeonLevelUpWindow.h"

namespace dungeons_gui {

void DungeonLevelUpWindowPresenter::Show(const Dungeon& dungeon, int32_t nextLevel) {
  const DungeonLevelUpViewModel model = _service.CreateViewModel(dungeon, nextLevel);
  // This raises the event inside Show, so callers have to add their listener to `onCommit` before
  // calling Show.
  if (!model.room) return onCommit.Raise();

  const auto window =
      LoadWindow<DungeonLevelUpWindow>(model.unlockNewDungeon ? DungeonLevelUpWindow::NewDungeonVariant : "");
  window->onCommit.Add(&*window, &DungeonLevelUpWindow::Close);
  // Tied to closing and not to the button: a commit closes the window, and closing raises the
  // event. Closing it another way therefore reports as well.
  window->onClosing.Add(this, [this] { onCommit.Raise(); });
  window->Init(model);
  window->Show();
}

}  // namespace dungeons_gui
