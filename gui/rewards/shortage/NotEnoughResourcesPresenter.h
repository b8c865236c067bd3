#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/controls/ShowNotEnoughResourcesCommand.h"
#include "gui/core/Presenter.h"

namespace economy {
class IPriceService;
}
namespace player {
class IResourceLimitService;
class IResourceService;
}  // namespace player
namespace rewards {
class IBattlePassManager;
}

namespace rewards_gui {

class NotEnoughResourcesWindow;

// Shows the prices that the player can't pay, one at a time. A price that he can pay is removed. The window
// closes after the last one.
class NotEnoughResourcesPresenter final : public Presenter {
 public:
  NotEnoughResourcesPresenter(economy::IPriceService& priceService, player::IResourceService& resourceService,
                              player::IResourceLimitService& limitService,
                              rewards::IBattlePassManager& battlePassManager)
      : _priceService(priceService),
        _resourceService(resourceService),
        _limitService(limitService),
        _battlePassManager(battlePassManager) {}

  void ShowWindow(const std::vector<PriceContainer>& prices);

 private:
  void Select(size_t index);
  void OnChangeResource(ResourceType, int64_t);
  void OnBattlePassChanged();
  void OpenCraft(const std::string& itemIdent);

  economy::IPriceService& _priceService;
  player::IResourceService& _resourceService;
  player::IResourceLimitService& _limitService;
  rewards::IBattlePassManager& _battlePassManager;
  Ref<NotEnoughResourcesWindow> _window;
  std::vector<PriceContainer> _prices;
  size_t _selectedItemIndex = 0;
};

// Opens a NotEnoughResourcesWindow by command, because GUIUtils is in a lower layer and can't include it.
class NotEnoughResourcesOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

 private:
  void Open(const ShowNotEnoughResourcesCommand& command);
};

}  // namespace rewards_gui
