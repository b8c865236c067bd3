#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/common/splash/ShowMergeVariantsTrigger.h"

namespace commands {
class IServerTimeModel;
}

namespace gui {

class IGUIManager;
class MergeAccountsWindow;

// Opens a window when a login finds other accounts of the player. The player chooses which account he wants
// to keep. If only one account was found, he just confirms it.
class MergeAccountsPresenter final : public BaseRKCommandSubscriber {
 public:
  MergeAccountsPresenter(IGUIManager& guiManager, IServerTimeModel& time)
      : _guiManager(guiManager), _time(time) {}
  static void BindHandlers(Handlers& on);

 private:
  void ShowMergeVariants(const ShowMergeVariantsTrigger& trigger);
  void ShowConflict(const ShowMergeVariantsTrigger& trigger);
  void ShowFoundAccount(const ShowMergeVariantsTrigger& trigger);
  // Opens a new window, which the caller must fill, and closes an earlier one.
  void Ask(const ShowMergeVariantsTrigger& trigger);
  void OnSelectAccount(const std::string& userId);

  IGUIManager& _guiManager;
  IServerTimeModel& _time;
  Ref<MergeAccountsWindow> _window;
  ShowMergeVariantsTrigger _mergeVariants;
};

}  // namespace gui
