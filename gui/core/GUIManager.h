/*
 * Declares the manager that keeps windows in three places: ordinary windows on a stack,
 * sub-dialogs in a list beside their root window, and popups in a
 * GUIManagerMessageWindowsExtension. The public queries read these and the last applied UIMode,
 * while the private overrides load views and control the canvas. The popup part calls back through
 * IGUIManagerInternal, so stack and popups share one UIMode, one top bar and one canvas alpha.
 */
#pragma once

#include <functional>
#include <map>

#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "gui/core/GUIManagerMessageWindowsExtension.h"
#include "gui/core/IGUIManager.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class IPlatformStuff;
class ISceneController;
}  // namespace core
namespace goals {
class ITutorialMarkerService;
}

namespace gui {

class IActiveTooltip;
class IBubbleManager;
class IUIScreenModeManager;

class GUIManager final : public IGUIManager,
                         public IGUIManagerInternal,
                         public ITicktackable,
                         public Tracked {
 public:
  GUIManager(IPlatformStuff& platform, IGUILoader& loader, IRKCommandDispatcher& dispatcher,
             ITickTackManager& ticks, IUIScreenModeManager& screenMode, Ref<ISceneController> scenes,
             LazyInjection<IBubbleManager> bubbles, LazyInjection<IActiveTooltip> tooltip,
             LazyInjection<goals::ITutorialMarkerService> markers);

  Ref<IGUIDialog> currentWindow() override;
  // Sub-dialogs and popups are kept elsewhere, so they don't count.
  int currentWindowStackSize() const override { return int(_currentWindowStack.size()); }
  Ref<IGUIView> prevDialog() const override { return _prevDialog; }
  Ref<IGUIDialog> GetWindow(std::string_view name) const override;
  bool WindowInStack(std::string_view windowName) const override;
  bool blockWindowQueue() const override { return _blockWindowQueue; }
  void SetBlockWindowQueue(bool block) override;
  void CloseWindowsInStack() override;
  void Reset() override;

  Ref<IGUIDialog> currentMessage() const override;
  // A visible popup alone doesn't make this true: with two queued popups, it turns true when the
  // second is shown, because only then is the queue empty.
  bool isShowingMessage() const override { return _messages.showMessage(); }
  // Popups queued before this call stay in the queue, because the extension's tick returns early
  // until it is made.
  void StartHandlingMessages() override { _messages.StartHandlingMessages(); }

  UIMode uiMode() const override { return _currentUIMode; }

 private:
  struct StackEntry {
    Ref<GUIDialog> window;
    std::string name;
    Subscription onShow;
  };
  struct SubDialog {
    Ref<IGUIView> rootWindow;
    Ref<GUIDialog> window;
  };

  Ref<Component> LoadWindow(ViewClass view, std::string_view uiName) override;
  Ref<Component> EnqueueMessageWindow(ViewClass view, MessagePriority priority,
                                      std::string_view uiName) override;
  Ref<Component> LoadSubDialog(ViewClass view, const Ref<SceneObject>& parent,
                               const Ref<IGUIView>& rootWindow, std::string_view uiName) override;
  Ref<Component> LoadWidget(ViewClass view, const Ref<SceneObject>& parent, bool searchTabletVariants,
                            std::string_view uiName) override;
  std::vector<Ref<IGUIDialog>> windows() const override;

  std::string TemplateName(ViewClass view, std::string_view uiName) const;
  Ref<GUIDialog> LoadDialog(ViewClass view, std::string_view uiName, const Ref<SceneObject>& parent);
  void InitWindow(const Ref<GUIDialog>& window);
  void OnWindowClosing(const Ref<GUIDialog>& window);
  void OnWindowChanged();
  void OnWindowClosed();

  // Public in IGUIManagerInternal, so _messages can call it although it is private here. It passes
  // 0 when popups take over and 1 when they are done.
  void SetCanvasAlpha(float alpha) override;
  void UpdateUIMode(const Ref<IGUIDialog>& window, bool isHighPriority, bool force) override;
  static void UpdateLayers(UIMode mode);

  void TickTack() override;
  bool IsSplashLocked();

  IPlatformStuff& _platform;
  IGUILoader& _loader;
  IRKCommandDispatcher& _dispatcher;
  IUIScreenModeManager& _screenMode;
  LazyInjection<IBubbleManager> _bubbles;
  LazyInjection<IActiveTooltip> _tooltip;
  LazyInjection<goals::ITutorialMarkerService> _markers;

  std::vector<StackEntry> _currentWindowStack;  // the topmost window is the last
  std::vector<SubDialog> _subDialogs;           // the newest is the last
  std::map<std::string, Ref<GUIDialog>> _highPriorityDialoguesCache;
  // The extension's constructor only stores this reference, so it doesn't touch the members below
  // before they are initialised.
  GUIManagerMessageWindowsExtension _messages{*this};
  Ref<IGUIView> _prevDialog;
  Ref<IGUIDialog> _uiModeWindow;  // the window whose uiMode() was applied last
  UIMode _currentUIMode = UIMode::None;
  // While true, an ordinary window changes the top bar only with `force`, which the extension
  // passes when the last popup goes.
  bool _currentUITopBarIsHighPriority = false;  // the top bar is controlled by a popup
  bool _blockWindowQueue = false;
  // Empty until assigned, and calling an empty std::function throws std::bad_function_call, so
  // test it before use.
  std::function<bool()> _checkScreenLockFunc;
};

}  // namespace gui
