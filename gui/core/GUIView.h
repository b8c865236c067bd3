#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "gui/core/IGUIView.h"

namespace gui {

// The base of windows, widgets and rows of lists: it can be shown, hidden and closed, and raises events when
// it is ready and when it has gone. A view only shows things and reports what the player does; its presenter
// decides.
class GUIView : public UIElement, public virtual IGUIView {
 public:
  const std::string& name() const final { return object().name(); }
  bool isReady() const override { return _isStarted; }
  bool isShowed() const final { return isActive() && !_isHidden; }
  bool isActive() const final { return isAlive() && object().isActive(); }
  bool isAlive() const final { return !_isDestroyed; }

  // Whether the view is kept and used again. Hiding then leaves it active but invisible, and closing only
  // hides it.
  bool isHighPriority() const final { return _isHighPriority; }
  void SetHighPriority(bool isHighPriority) { _isHighPriority = isHighPriority; }
  // Whether the view belongs to a pool. Closing it then does nothing.
  bool isPoolObject() const { return _isPoolObject; }
  void SetPoolObject(bool isPoolObject) { _isPoolObject = isPoolObject; }

  void Show() override;
  void Hide() override;
  // Switches the view off at once, and destroys it in the next frame.
  void Close() override;
  void OnBackButton() override {}

  // Runs the action once: now if the view is ready, or else as soon as it is.
  void ifOrOnReadyOnce(Delegate<> action);

 protected:
  // Views override these instead of Created, Started and Destroyed, so they needn't call their base.
  // OnDestroyed comes before onClosed.
  virtual void OnCreated() {}
  virtual void OnStarted() {}
  virtual void OnDestroyed() {}

  void TryReady();

 private:
  friend class GUIDialog;

  void Created() final;
  void Started() final;
  void Destroyed() final;
  virtual void SetUpWindow() {}
  void SetSeen(bool seen);

  SETTING(bool, _isPoolObject, false);
  bool _isHighPriority = false;
  bool _isHidden = false, _isStarted = false, _isDestroyed = false;
  bool _isTellingReady = false;
};

}  // namespace gui
