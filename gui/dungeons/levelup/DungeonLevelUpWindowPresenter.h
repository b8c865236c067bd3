#pragma once

#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"

namespace dungeons_gui {

// Shows the reward for a dungeon's new level.
class DungeonLevelUpWindowPresenter final : public Presenter {
 public:
  explicit DungeonLevelUpWindowPresenter(DungeonLevelUpViewModelService& service) : _service(service) {}

  // Raised once when the window closes. If the level has nothing to show, Show raises it at once.
  Event<> onCommit;

  void Show(const Dungeon& dungeon, int32_t nextLevel);

 private:
  DungeonLevelUpViewModelService& _service;
};

}  // namespace dungeons_gui
