/*
 * Connects the top bar's buttons with their actions. A click passes from the view's event to the
 * base presenter, which forwards it to the derived class only while taps are allowed.
 */
#include "gui/hud/topbar/GlobalCanvasWidget.h"

#include "core/container/LazyInjection.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/menu/MenuPresenter.h"

namespace gui {

void GlobalCanvasWidgetView::Created() {
  if (_button) _button->AddClickListener(this, onClick);
}

// Switches the separate root if there is one, whereas the presenter's SetActive switches the
// view's own object.
void GlobalCanvasWidgetView::Init(bool enable) { (_root ? *_root : object()).SetActive(enable); }

GlobalCanvasWidgetPresenter::GlobalCanvasWidgetPresenter(const Ref<GlobalCanvasWidgetView>& view)
    : _view(view) {
  _view->Init(true);
  _view->onClick.Add(this, &GlobalCanvasWidgetPresenter::OnViewClick);
}

void GlobalCanvasWidgetPresenter::SetActive(bool active) {
  _isActive = active;
  _view->object().SetActive(active);
}

void GlobalCanvasWidgetPresenter::OnViewClick() {
  // Taps are off from the start, until SetInteractable(true) is called.
  if (_interactable) OnClick();
}

void TopBarCloseButtonPresenter::OnClick() {
  // Without an open dialog, the click does nothing.
  if (Ref<IGUIDialog> top = LazyInjection<IGUIManager>()->topDialog()) top->CloseFromTopBar();
}

void MenuWidgetPresenter::OnClick() { NewPresenter<MenuPresenter>()->Show(); }

}  // namespace gui
