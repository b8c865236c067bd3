#pragma once

#include <typeinfo>
#include <vector>

#include "gui/core/IGUIDialog.h"
#include "gui/core/IGUILoader.h"

namespace gui {

// Manages the stack of windows, and a queue of popups. The window on top sets the screen's mode and gets the
// back key.
//
// A template has the name of its class, unless a name is given. If it is missing, an error is logged, and the
// result is empty. A Presenter loads its windows by its own functions of the same names.
class IGUIManager {
 public:
  virtual ~IGUIManager() = default;

  Event<> onDialogChanged;  // a window or a popup was shown, or has gone
  Event<UIMode> uiModeChanged;
  Event<bool> showMessageFlagChanged;

  // ---- loading
  // The new window lies on top of the stack, and is still hidden: fill it, then show it.
  template <class T>
  Ref<T> LoadWindow(std::string_view customUIName = {}) {
    return LoadWindow(ViewClass::Of<T>(), customUIName).template As<T>();
  }
  // The popup waits for its turn: fill it, but don't show it.
  template <class T>
  Ref<T> EnqueueMessageWindow(MessagePriority priority = MessagePriority::normal,
                              std::string_view customUIName = {}) {
    return EnqueueMessageWindow(ViewClass::Of<T>(), priority, customUIName).template As<T>();
  }
  // Loads a window inside another one. Both close together. The inner window isn't on the stack.
  template <class T>
  Ref<T> LoadSubDialog(const Ref<SceneObject>& parent, const Ref<IGUIView>& rootWindow,
                       std::string_view customUIName = {}) {
    return LoadSubDialog(ViewClass::Of<T>(), parent, rootWindow, customUIName).template As<T>();
  }
  template <class T>
  Ref<T> LoadWidget(const Ref<SceneObject>& parent, bool searchTabletVariants = false,
                    std::string_view customUIName = {}) {
    return LoadWidget(ViewClass::Of<T>(), parent, searchTabletVariants, customUIName).template As<T>();
  }

  // ---- the stack
  virtual Ref<IGUIDialog> currentWindow() = 0;
  virtual int currentWindowStackSize() const = 0;
  // The last window that closed, while it still exists.
  virtual Ref<IGUIView> prevDialog() const = 0;
  virtual Ref<IGUIDialog> GetWindow(std::string_view name) const = 0;
  // All windows of class T or of a derived class, from the top down.
  template <class T>
  std::vector<Ref<T>> GetAllWindows() const {
    std::vector<Ref<T>> found;
    for (const Ref<IGUIDialog>& window : windows())
      if (Ref<T> wanted = window.As<T>()) found.push_back(wanted);
    return found;
  }
  // Closes the topmost window of each class, without animation.
  template <class... Windows>
  void CloseAtOnce() {
    auto close = [](const auto& open) {
      if (!open.empty()) open.front()->CloseWith({.withAnimation = false});
    };
    (close(GetAllWindows<Windows>()), ...);
  }
  // Doesn't count windows of derived classes.
  template <class T>
  bool WindowInStack() const {
    for (const Ref<IGUIDialog>& window : windows())
      if (IGUIDialog& there = *window; typeid(there) == typeid(T)) return true;
    return false;
  }
  virtual bool WindowInStack(std::string_view windowName) const = 0;

  // While this is set, closing a window doesn't show the one below again.
  virtual bool blockWindowQueue() const = 0;
  virtual void SetBlockWindowQueue(bool block) = 0;
  // Closes all windows of the stack, as when the player leaves a place. A window with `isHardClose` stays if
  // all windows below it have `isHardClose`, too.
  virtual void CloseWindowsInStack() = 0;
  // Also closes the popups, and resets all other state. Waiting popups with `isHardClose` may stay.
  virtual void Reset() = 0;

  // ---- popups
  virtual Ref<IGUIDialog> currentMessage() const = 0;
  // The popup that is shown, or else the current window.
  Ref<IGUIDialog> topDialog() { return currentMessage() ? currentMessage() : currentWindow(); }
  // True from when the last waiting popup is shown until all popups have closed. The windows of the stack are
  // invisible meanwhile.
  virtual bool isShowingMessage() const = 0;
  // The splash screen calls this when it is hidden. Until then all popups wait.
  virtual void StartHandlingMessages() = 0;

  // ---- the screen
  virtual UIMode uiMode() const = 0;
  bool isGameOnPause() const { return HasFlag(uiMode(), UIMode::Pause); }

 protected:
  virtual Ref<Component> LoadWindow(ViewClass view, std::string_view uiName) = 0;
  virtual Ref<Component> EnqueueMessageWindow(ViewClass view, MessagePriority priority,
                                              std::string_view uiName) = 0;
  virtual Ref<Component> LoadSubDialog(ViewClass view, const Ref<SceneObject>& parent,
                                       const Ref<IGUIView>& rootWindow, std::string_view uiName) = 0;
  virtual Ref<Component> LoadWidget(ViewClass view, const Ref<SceneObject>& parent, bool searchTabletVariants,
                                    std::string_view uiName) = 0;
  // The windows of the stack that are loaded, from the top down.
  virtual std::vector<Ref<IGUIDialog>> windows() const = 0;
};

}  // namespace gui
