#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/common/splash/ShowMergeVariantsTrigger.h"

namespace commands {
class IServerTimeModel;
}

namespace gui {

class IGUIManager;
class MergeAccountsWindow;

// Asks the player about his accounts when a login has found another one. A choice between two is asked again
// after a reconnect, until there is an answer; if one was merely found, the reconnect logs the player in with
// it.
class MergeAccountsPresenter final : public BaseRKCommandSubscriber {
 public:
  MergeAccountsPresenter(IGUIManager& guiManager, IServerTimeModel& time)
      : _guiManager(guiManager), _time(time) {}
  static void BindHandlers(Handlers& on);

 private:
  void ShowMergeVariants(const ShowMergeVariantsTrigger& trigger);
  void ShowConflict(const ShowMergeVariantsTrigger& trigger);
  void ShowFoundAccount(const ShowMergeVariantsTrigger& trigger);
  // Uses the window for this question from now on.
  void Ask(const ShowMergeVariantsTrigger& trigger);
  void OnSelectAccount(const std::string& userId);

  IGUIManager& _guiManager;
  IServerTimeModel& _time;
  Ref<MergeAccountsWindow> _window;
  ShowMergeVariantsTrigger _mergeVariants;
};

}  // namespace gui
