#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/common/splash/ShowMergeVariantsTrigger.h"

namespace commands {
class IServerTimeModel;
}

namespace gui {

class IGUIManager;
class MergeAccountsWindow;

// Asks the player about his accounts when a login has found another one. After a reconnect, an unanswered
// choice between two accounts is asked again. If only one account was found, the reconnect logs in with that
// account.
class MergeAccountsPresenter final : public BaseRKCommandSubscriber {
 public:
  MergeAccountsPresenter(IGUIManager& guiManager, IServerTimeModel& time)
      : _guiManager(guiManager), _time(time) {}
  static void BindHandlers(Handlers& on);

 private:
  void ShowMergeVariants(const ShowMergeVariantsTrigger& trigger);
  void ShowConflict(const ShowMergeVariantsTrigger& trigger);
  void ShowFoundAccount(const ShowMergeVariantsTrigger& trigger);
  // Opens a new window for this question, and closes the window of an earlier question.
  void Ask(const ShowMergeVariantsTrigger& trigger);
  void OnSelectAccount(const std::string& userId);

  IGUIManager& _guiManager;
  IServerTimeModel& _time;
  Ref<MergeAccountsWindow> _window;
  ShowMergeVariantsTrigger _mergeVariants;
};

}  // namespace gui
