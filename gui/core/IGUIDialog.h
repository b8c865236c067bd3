#pragma once

#include "gui/core/IGUIView.h"
#include "gui/core/MessagePriority.h"
#include "gui/core/UIMode.h"
#include "gui/hud/TopBarMode.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace engine {
class SceneObject;
}

namespace gui {

struct CloseOptions {
  bool withAnimation = true;
  bool useCloseImpl = true;
};

// The interface of all windows. See GUIDialog.
class IGUIDialog : public virtual IGUIView {
 public:
  // onShow is raised before the window appears, onShown after its opening animation, and onHide when it is
  // hidden, for example behind another window.
  Event<> onShow, onShown, onHide;
  // Raised when the window begins to close. Each listener is called once, then removed.
  Event<> onClosing;
  Event<> onOk, onCancel;

  // ---- what the screen shows while this window is on top
  virtual UIMode uiMode() const = 0;
  virtual TopBarMode uiTopBarMode() const = 0;
  virtual BubbleTag visibleBubbles() const = 0;
  virtual WarningMode warningMode() const = 0;
  virtual bool hidePrevious() const = 0;
  virtual bool isCleanup() const = 0;  // whether closing the window unloads unused assets

  virtual bool isModal() const = 0;  // whether the window ignores Hide
  // Whether CloseWindowsInStack leaves the window open, unless a window below must close.
  virtual bool isHardClose() const = 0;
  virtual bool isClosing() const = 0;
  virtual MessagePriority messagePriority() const = 0;
  // The layer for markers on the window's controls, such as padlocks.
  virtual Ref<SceneObject> uiMarkersRoot() const = 0;

  virtual void ShowWith(bool isModal) = 0;
  // Closes the window, but doesn't do the additional work that some windows do in Close.
  virtual void CloseWith(CloseOptions options) = 0;
  virtual void CloseFromTopBar() = 0;

 protected:
  ~IGUIDialog() = default;
};

}  // namespace gui
