/*
 * Connects the presenters of the outpost screen with the header widget. `OutpostPresenter` calls
 * `Show` with the outpost's container before it hands this object by reference to the furniture
 * presenter, and calls `Close` once that presenter has been disposed of.
 */
#pragma once

#include "game/outposts/OutpostState.h"
#include "gui/outposts/header/ShowBonusMode.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class IIoC;
}
namespace outposts {
class IOutpostsManager;
}

namespace outposts_gui {

class OutpostHeaderWidget;

// Adds the current outpost's header to the HUD, and keeps it up to date.
class OutpostHeaderWidgetPresenter final : public Tracked {
 public:
  OutpostHeaderWidgetPresenter(IOutpostsManager& outposts, IRKCommandDispatcher& dispatcher)
      : _outposts(outposts), _dispatcher(dispatcher) {}

  void Show(IIoC& outpostIoC);
  void Close();

  void ShowItemInfo(const shop::MapItemWrapperPtr& mapItem, ShowBonusMode mode, bool isOldItem);
  void HideItemInfo();

 private:
  bool Shows(const std::string& outpostId) const;
  void RefreshResource(const std::string& outpostId, const Resources& resources);
  void RefreshPrestige(const std::string& outpostId, int32_t prestige);
  void OnChangeWorking(const std::string& outpostId, bool);

  // Held by reference and not owned, so both must outlive the presenter.
  IOutpostsManager& _outposts;
  IRKCommandDispatcher& _dispatcher;
  Ref<OutpostHeaderWidget> _widget;
};

}  // namespace outposts_gui
