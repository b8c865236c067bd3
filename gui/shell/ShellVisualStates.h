#pragma once

#include <memory>

#include "game/shell/IShellGameManager.h"
#include "libs/base/Event.h"

namespace shell_gui {

class ShellGamePresenter;

// Shows one event. The events that follow wait until it is cancelled.
class ShellVisualState : public Tracked, public std::enable_shared_from_this<ShellVisualState> {
 public:
  virtual ~ShellVisualState() = default;
  Event<> onCancel;
  bool canceled() const { return _canceled; }

  virtual void Process() = 0;
  // Called when the player wants to go on. A state that can't be skipped ignores it.
  virtual void Cancel() {}

 protected:
  void Finish();

 private:
  bool _canceled = false;
};

struct ShellVisualStateFactory {
  // Null, and an error in the log, for an event without a state of its own.
  static std::shared_ptr<ShellVisualState> SpawnProcessor(const ShellGameEventPtr& event,
                                                          ShellGamePresenter& presenter);
};

}  // namespace shell_gui
