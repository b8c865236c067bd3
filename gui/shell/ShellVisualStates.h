#pragma once

#include <memory>

#include "game/shell/IShellGameManager.h"
#include "libs/base/Event.h"

namespace shell_gui {

class ShellGamePresenter;

// Shows one event of the shell game. The next ones wait for onCancel, which is raised when the animation has
// ended or was skipped.
class ShellVisualState : public Tracked, public std::enable_shared_from_this<ShellVisualState> {
 public:
  virtual ~ShellVisualState() = default;
  Event<> onCancel;
  bool canceled() const { return _canceled; }

  virtual void Process() = 0;
  // Called when the player wants to skip the animation. Does nothing if the animation can't be skipped.
  virtual void Cancel() {}

 protected:
  void Finish();

 private:
  bool _canceled = false;
};

struct ShellVisualStateFactory {
  // Returns null and logs an error if there is no state for this event.
  static std::shared_ptr<ShellVisualState> SpawnProcessor(const ShellGameEventPtr& event,
                                                          ShellGamePresenter& presenter);
};

}  // namespace shell_gui
