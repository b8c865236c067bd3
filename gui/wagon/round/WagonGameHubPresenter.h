/*
 * Ties a round's commands to the WagonGuiWindow. BindHandlers takes the command registry, and most
 * of the private methods each take one command struct by constant reference. The presenter owns
 * none of its four services. Its own state is the window handle and one whole number of time.
 */
#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "libs/base/Ref.h"

namespace commands {
class Handlers;
class IRKCommandDispatcher;
}  // namespace commands
namespace gui {
class IBubbleManager;
class IGUIManager;
}  // namespace gui
namespace wagon {
class IWagonGameFacade;
struct WagonCompleteOrderCommand;
struct WagonCreateDispenserBubbleCommand;
struct WagonCreateOrderCommand;
struct WagonGamePreparedCommand;
struct WagonGameTimoutCommand;
struct WagonShelfBubbleBindCommand;
struct WagonUpdateScoreCommand;
struct WagonUpdateTimeCommand;
struct WagonWorkbenchBubbleBindCommand;
}  // namespace wagon

namespace wagon_gui {

class WagonGuiWindow;

// Shows what happens in a round: the clock, the score, the bubbles, and the window at the end.
class WagonGameHubPresenter final : public BaseRKCommandSubscriber {
 public:
  static constexpr int32_t SecondsToShowTimerAnimation = 10;

  // Stores references only and creates no window. All four objects must outlive the presenter.
  WagonGameHubPresenter(IGUIManager& guiManager, IBubbleManager& bubbleManager,
                        IRKCommandDispatcher& dispatcher, IWagonGameFacade& wagonGameFacade)
      : _guiManager(guiManager),
        _bubbleManager(bubbleManager),
        _dispatcher(dispatcher),
        _wagonGameFacade(wagonGameFacade) {}
  // Static, so it runs without an instance and can't use `_window` or the services.
  static void BindHandlers(Handlers& on);

  void Initialize();
  void Clear();

 private:
  void InitWindow(const WagonGamePreparedCommand& command);
  void BindDispatcher(const WagonCreateDispenserBubbleCommand& command);
  void BindWorkbench(const WagonWorkbenchBubbleBindCommand& command);
  void BindShelf(const WagonShelfBubbleBindCommand& command);
  void BindOrder(const WagonCreateOrderCommand& command);
  void UpdateTime(const WagonUpdateTimeCommand& command);
  void UpdateScore(const WagonUpdateScoreCommand& command);
  void CompleteOrder(const WagonCompleteOrderCommand& command);
  void ShowGameOver(const WagonGameTimoutCommand& command);
  // Takes plain values instead of a command. `lots` is a reference, so code that needs it after
  // the call must copy it.
  void OnEndGameExitButtonWindowClick(int32_t starsCount, const std::vector<int32_t>& lots);
  void OnBuyAdditionalTime();

  IGUIManager& _guiManager;
  IBubbleManager& _bubbleManager;
  IRKCommandDispatcher& _dispatcher;
  IWagonGameFacade& _wagonGameFacade;
  // Empty at first, so it must be assigned before it is used.
  Ref<WagonGuiWindow> _window;
  // A whole number, whereas WagonGuiWindow takes its time as a double.
  int32_t _lastIntTime = 0;
};

}  // namespace wagon_gui
