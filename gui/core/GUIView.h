#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "gui/core/IGUIView.h"

namespace gui {

// The base of windows, widgets and rows of lists. A view can be shown, hidden and closed. It only displays
// data and reports what the player does. Its presenter decides what happens then.
class GUIView : public UIElement, public virtual IGUIView {
 public:
  const std::string& name() const final { return object().name(); }
  bool isReady() const override { return _isStarted; }
  bool isShowed() const final { return isActive() && !_isHidden; }
  bool isActive() const final { return isAlive() && object().isActive(); }
  bool isAlive() const final { return !_isDestroyed; }

  // Whether Close only hides the view, to show it again later. A hidden view's SceneObject then stays active.
  bool isHighPriority() const final { return _isHighPriority; }
  void SetHighPriority(bool isHighPriority) { _isHighPriority = isHighPriority; }
  // Whether the view belongs to a pool. Close then does nothing.
  bool isPoolObject() const { return _isPoolObject; }
  void SetPoolObject(bool isPoolObject) { _isPoolObject = isPoolObject; }

  void Show() override;
  void Hide() override;
  // Makes the view inactive at once, and destroys it in the next frame, unless it is kept for reuse.
  void Close() override;
  void OnBackButton() override {}

  // Runs the action once: now if the view is ready, or else as soon as it is.
  void ifOrOnReadyOnce(Delegate<> action);

 protected:
  // Subclasses override these functions instead of Created, Started and Destroyed.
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
