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

// A window, for code that doesn't know its class. See GUIDialog.
class IGUIDialog : public virtual IGUIView {
 public:
  // Raised before the window appears, when it has appeared, and when another one takes its place for a while.
  Event<> onShow, onShown, onHide;
  // Raised once, when the window begins to close. onClosed follows when it is destroyed.
  Event<> onClosing;
  Event<> onOk, onCancel;

  // ---- state of the screen while this window is on top
  virtual UIMode uiMode() const = 0;
  virtual TopBarMode uiTopBarMode() const = 0;
  virtual BubbleTag visibleBubbles() const = 0;
  virtual WarningMode warningMode() const = 0;
  virtual bool hidePrevious() const = 0;
  virtual bool isCleanup() const = 0;  // whether unused assets are unloaded after it has closed

  virtual bool isModal() const = 0;      // whether the window can't be hidden
  virtual bool isHardClose() const = 0;  // whether it may stay when CloseWindowsInStack closes the others
  virtual bool isClosing() const = 0;
  virtual MessagePriority messagePriority() const = 0;
  // The layer for markers on the window's controls.
  virtual Ref<SceneObject> uiMarkersRoot() const = 0;

  virtual void ShowWith(bool isModal) = 0;
  // Close calls CloseWith. If a window overrides Close, a direct call of CloseWith skips what the window
  // added.
  virtual void CloseWith(CloseOptions options) = 0;
  virtual void CloseFromTopBar() = 0;

 protected:
  ~IGUIDialog() = default;
};

}  // namespace gui
