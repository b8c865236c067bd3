/*
 * Declares the implementation of the wagon game's screen interface, which holds at most one hub
 * and one event bubble at a time.
 */
#pragma once

#include <memory>

#include "game/wagon/IWagonGameScreens.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"

namespace core {
class IIoC;
}

namespace wagon_gui {

class WagonGameBubblePresenter;
class WagonGameHubPresenter;

class WagonGameScreens final : public IWagonGameScreens {
 public:
  // Only a reference is kept, so the container must outlive this object.
  explicit WagonGameScreens(IIoC& ioc) : _ioc(ioc) {}

  void OpenHub() override;
  void CloseHub() override;
  void ShowTutorial(Delegate<> onWindowClosed) override;
  void ShowCountdown(Delegate<> onWindowClosed) override;
  bool ShowEventBubble() override;
  void ClearEventBubble() override;

 private:
  IIoC& _ioc;
  // Null while no hub is open.
  std::shared_ptr<WagonGameHubPresenter> _hubPresenter;
  Ref<WagonGameBubblePresenter> _bubblePresenter;
};

}  // namespace wagon_gui
