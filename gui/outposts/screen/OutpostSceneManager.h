/*
 * Declares the entry point for visiting outposts, reached either by a direct call to `ShowOutpost`
 * or by a command. Both ways go through the same check for a visit in progress.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/outposts/IOutpostSceneManager.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostCommands.h"

namespace gui {
class IGUIManager;
}

namespace outposts_gui {

class OutpostPresenter;

// Takes the player to an outpost, or announces a new one.
class OutpostSceneManager final : public IOutpostSceneManager, public BaseRKCommandSubscriber {
 public:
  OutpostSceneManager(IOutpostsManager& outposts, IGUIManager& guiManager)
      : _outposts(outposts), _guiManager(guiManager) {}

  static void BindHandlers(Handlers& on);

  void ShowOutpost(const std::string& outpostId) override;

 private:
  void OnShowOutpost(const ShowOutpostCommand& command) { ShowOutpost(command.outpost_id); }
  void OnShowOpenedOutpost(const ShowOpenedOutpostCommand& command);
  void ShowOutpostInternal(const std::string& outpostId);

  IOutpostsManager& _outposts;
  IGUIManager& _guiManager;
  // Stays set after the player has left, so a non-null value doesn't mean that he is in an
  // outpost; `hasLeft()` tells.
  Ref<OutpostPresenter> _presenter;
};

}  // namespace outposts_gui
