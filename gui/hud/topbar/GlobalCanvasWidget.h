#pragma once

#include "engine/ui/UIElement.h"
#include "gui/hud/topbar/ITopBarPresenter.h"
#include "libs/base/Event.h"

namespace gui {

class ButtonProxy;

// The view of a button or an icon in the top bar.
class GlobalCanvasWidgetView : public UIElement {
 public:
  Event<> onClick;

  RectTransform& animationRoot() const { return _animationRoot ? *_animationRoot : rectTransform(); }
  void Init(bool enable);

 protected:
  void Created() override;

 private:
  // By default, the view's own object and rectangle.
  OPTIONAL(SceneObject, _root);
  OPTIONAL(RectTransform, _animationRoot);
  OPTIONAL(ButtonProxy, _button);
};

// The presenter of a button or an icon in the top bar. A click does nothing unless a derived class handles
// it.
class GlobalCanvasWidgetPresenter : public ITopBarPresenter {
 public:
  explicit GlobalCanvasWidgetPresenter(const Ref<GlobalCanvasWidgetView>& view);

  bool isActive() const { return _isActive; }
  RectTransform& animationRoot() const final { return _view->animationRoot(); }
  void SetActive(bool active) override;
  void SetInteractable(bool interactable) final { _interactable = interactable; }

 protected:
  virtual void OnClick() {}

 private:
  void OnViewClick();

  Ref<GlobalCanvasWidgetView> _view;
  bool _isActive = false, _interactable = false;
};

// The button that closes the popup or the window on top.
class TopBarCloseButtonPresenter final : public GlobalCanvasWidgetPresenter {
 public:
  using GlobalCanvasWidgetPresenter::GlobalCanvasWidgetPresenter;

 private:
  void OnClick() override;
};

// The button that opens the menu.
class MenuWidgetPresenter final : public GlobalCanvasWidgetPresenter {
 public:
  using GlobalCanvasWidgetPresenter::GlobalCanvasWidgetPresenter;

 private:
  void OnClick() override;
};

}  // namespace gui
