#pragma once

#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"

namespace dungeons_gui {

// Shows what a dungeon's level brings.
class DungeonLevelUpWindowPresenter final : public Presenter {
 public:
  explicit DungeonLevelUpWindowPresenter(DungeonLevelUpViewModelService& service) : _service(service) {}

  // Raised once, however the window closes; within Show when the level has nothing to show.
  Event<> onCommit;

  void Show(const Dungeon& dungeon, int32_t nextLevel);

 private:
  DungeonLevelUpViewModelService& _service;
};

}  // namespace dungeons_gui
