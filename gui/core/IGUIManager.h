#pragma once

#include <typeinfo>
#include <vector>

#include "gui/core/IGUIDialog.h"
#include "gui/core/IGUILoader.h"

namespace gui {

// Manages the stack of windows and a queue of popups. The top window decides the UIMode and gets the back
// key.
//
// Windows are copied from templates with the name of their class, unless `customUIName` is given. Without a
// template, the result is empty. Inside a Presenter, call its own LoadWindow and EnqueueMessageWindow.
class IGUIManager {
 public:
  virtual ~IGUIManager() = default;

  Event<> onDialogChanged;  // a window or popup was shown or closed
  Event<UIMode> uiModeChanged;
  Event<bool> showMessageFlagChanged;

  // ---- loading
  // Puts a new window on top of the stack. The window is hidden at first: fill it, then show it.
  template <class T>
  Ref<T> LoadWindow(std::string_view customUIName = {}) {
    return LoadWindow(ViewClass::Of<T>(), customUIName).template As<T>();
  }
  // Puts a new popup into the queue, which also shows it. The caller only fills the popup.
  template <class T>
  Ref<T> EnqueueMessageWindow(MessagePriority priority = MessagePriority::normal,
                              std::string_view customUIName = {}) {
    return EnqueueMessageWindow(ViewClass::Of<T>(), priority, customUIName).template As<T>();
  }
  // Loads a window as a part of `rootWindow`. It isn't on the stack, and closes with `rootWindow`. While it
  // is open, it gets the back key.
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

  // ---- the stack of windows
  virtual Ref<IGUIDialog> currentWindow() = 0;
  virtual int currentWindowStackSize() const = 0;
  // The window that closed last. Empty once that window is destroyed.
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
  // Whether there is a window of exactly the class T.
  template <class T>
  bool WindowInStack() const {
    for (const Ref<IGUIDialog>& window : windows())
      if (IGUIDialog& there = *window; typeid(there) == typeid(T)) return true;
    return false;
  }
  virtual bool WindowInStack(std::string_view windowName) const = 0;

  // Usually, when a window closes, the window below it is shown again. SetBlockWindowQueue(true) prevents
  // that.
  virtual bool blockWindowQueue() const = 0;
  virtual void SetBlockWindowQueue(bool block) = 0;
  // Closes windows from the top of the stack down. Stops when all remaining windows have `isHardClose`.
  virtual void CloseWindowsInStack() = 0;
  // Calls CloseWindowsInStack and SetBlockWindowQueue(false), and closes the popups. Waiting popups are
  // closed in their order, until only those with `isHardClose` remain.
  virtual void Reset() = 0;

  // ---- popups
  virtual Ref<IGUIDialog> currentMessage() const = 0;
  // The popup that is shown, or else the current window.
  Ref<IGUIDialog> topDialog() { return currentMessage() ? currentMessage() : currentWindow(); }
  // Whether popups hide the other windows: from when the last waiting popup is shown until all have closed.
  virtual bool isShowingMessage() const = 0;
  // Called when the splash screen has gone. Until then, no popup is shown.
  virtual void StartHandlingMessages() = 0;

  // ---- the UIMode of the screen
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
