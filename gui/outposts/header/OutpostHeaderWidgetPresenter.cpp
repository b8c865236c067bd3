/*
 * Creates the header for the current outpost and keeps it up to date from the events of the
 * outposts manager. Show loads the widget, fills it, attaches it by a command and subscribes to
 * the events, and Close drops it again. The events name an outpost, and Shows rejects those for
 * other outposts or without a widget. The handlers therefore use the widget only after asking
 * Shows.
 */
#include "gui/outposts/header/OutpostHeaderWidgetPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostHeaderCommands.h"
#include "game/outposts/OutpostInterfaces.h"
#include "game/shop/items/IMapItemManager.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/outposts/header/OutpostHeaderWidget.h"

namespace outposts_gui {

void OutpostHeaderWidgetPresenter::Show(IIoC& outpostIoC) {
  _widget = LazyInjection<IGUIManager>()->LoadWidget<OutpostHeaderWidget>(
      GUICanvasGlobalContainer::dynamicCanvas());
  // The widget has to know its outpost before the events below are connected, because its refresh
  // functions read the state that Init stores.
  _widget->Init(*_outposts.currentOutpostState());
  _widget->onBlockedClick.Add(this, [this] {
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::outpost_counter_block));
  });
  _dispatcher.DispatchCommand(AttachOutpostHeaderCommand{.outpostHeaderWidget = &_widget->object()});

  outpostIoC.Require<IOutpostMapItemManager>().onUpgradeMapItemComplete.Add(
      _widget.get(), &OutpostHeaderWidget::OnUpdateMapItem);
  _outposts.onChangePrestige.Add(this, &OutpostHeaderWidgetPresenter::RefreshPrestige);
  _outposts.onChangeResource.Add(this, &OutpostHeaderWidgetPresenter::RefreshResource);
  _outposts.onChangeWorking.Add(this, &OutpostHeaderWidgetPresenter::OnChangeWorking);
}

void OutpostHeaderWidgetPresenter::Close() {
  // The widget is dropped before the command is sent, so an event raised while the command is
  // handled finds no header to update.
  _widget = nullptr;
  _dispatcher.DispatchCommand(ClearOutpostHeaderCommand());
}

void OutpostHeaderWidgetPresenter::ShowItemInfo(const shop::MapItemWrapperPtr& mapItem, ShowBonusMode mode,
                                                bool isOldItem) {
  // The furniture presenter can call this without knowing if a header is open. Without one, the
  // call does nothing.
  if (_widget) _widget->ShowItemInfo(mapItem, mode, isOldItem);
}

void OutpostHeaderWidgetPresenter::HideItemInfo() {
  if (_widget) _widget->HideItemInfo();
}

bool OutpostHeaderWidgetPresenter::Shows(const std::string& outpostId) const {
  return _widget && outpostId == _outposts.currentOutpost();
}

void OutpostHeaderWidgetPresenter::RefreshResource(const std::string& outpostId, const Resources& resources) {
  // The event brings only the resources, so whether production runs is read from the current
  // state.
  if (Shows(outpostId)) _widget->RefreshResource(resources, _outposts.currentOutpostState()->isWorked, true);
}

void OutpostHeaderWidgetPresenter::RefreshPrestige(const std::string& outpostId, int32_t prestige) {
  if (Shows(outpostId)) _widget->RefreshPrestige(prestige, true);
}

void OutpostHeaderWidgetPresenter::OnChangeWorking(const std::string& outpostId, bool) {
  // The flag from the event isn't needed, since RefreshResource reads isWorked itself. The
  // resources are passed again because a stop or restart changes the speeds on display.
  if (Shows(outpostId)) RefreshResource(outpostId, _outposts.currentOutpostState()->resources);
}

}  // namespace outposts_gui
