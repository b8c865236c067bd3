/*
 * Keeps the stack of open windows and fits the screen to the one on top. LoadWindow loads a window
 * or takes a kept one, and InitWindow puts it on the stack and listens to its events. Showing it
 * hides the window below, and closing it takes it off and shows that window again. Both lead to
 * UpdateUIMode, which sends the commands for effects, tutorial canvas and top bar. Messages wait
 * in _messages and sub-dialogs have their own list, so neither enters the stack. TickTack passes
 * the back key to the window in front.
 */
#include "gui/core/GUIManager.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/platform/IPlatformStuff.h"
#include "core/scenes/ISceneController.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "game/goals/ITutorialMarkerService.h"
#include "game/goals/TutorialCanvasChangeStateCommand.h"
#include "game/scene/RKSetPostEffectCommand.h"
#include "gui/common/splash/BindSplashLockCheckDelegateCommand.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/HighPriorityGuiCatalogue.h"
#include "gui/core/IActiveTooltip.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/core/canvas/IUIScreenModeManager.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace gui {
namespace {

using Layers = GUICanvasGlobalContainer;

template <class... Args>
void Log(std::string_view format, const Args&... args) {
  CustomLog::log().LogFormat("GUIManager", format, args...);
}

}  // namespace

GUIManager::GUIManager(IPlatformStuff& platform, IGUILoader& loader, IRKCommandDispatcher& dispatcher,
                       ITickTackManager& ticks, IUIScreenModeManager& screenMode,
                       Ref<ISceneController> scenes, LazyInjection<IBubbleManager> bubbles,
                       LazyInjection<IActiveTooltip> tooltip,
                       LazyInjection<goals::ITutorialMarkerService> markers)
    : _platform(platform),
      _loader(loader),
      _dispatcher(dispatcher),
      _screenMode(screenMode),
      _bubbles(bubbles),
      _tooltip(tooltip),
      _markers(markers) {
  // The events of the message queue are raised again as the manager's own, so listeners don't need
  // to know the queue.
  _messages.showMessageFlagChanged.Add(this, [this](bool shows) { showMessageFlagChanged.Raise(shows); });
  _messages.onWindowChanged.Add(this, [this] { onDialogChanged.Raise(); });
  if (scenes) scenes->onSceneLeaving.Add(this, &GUIManager::CloseWindowsInStack);
  ticks.Register(&_messages);
  ticks.Register(this);
}

// ---- loading

std::string GUIManager::TemplateName(ViewClass view, std::string_view uiName) const {
  std::string name(uiName.empty() ? view.name : uiName);
  // LoadWindow also uses this result for the cache and the catalogue, so both go by the variant's
  // name if there is one.
  return _screenMode.TryGetTemplateVariantName(name).value_or(name);
}

Ref<GUIDialog> GUIManager::LoadDialog(ViewClass view, std::string_view uiName,
                                      const Ref<SceneObject>& parent) {
  Ref<GUIDialog> window = _loader.LoadUI(view, uiName, parent, UIType::Dialog).As<GUIDialog>();
  if (window && window->isCleanup()) window->onClosed.Add(this, [this] { _platform.UnloadUnusedAssets(); });
  return window;
}

Ref<Component> GUIManager::LoadWindow(ViewClass view, std::string_view uiName) {
  std::string name = TemplateName(view, uiName);
  auto kept = _highPriorityDialoguesCache.find(name);
  // An entry can outlast its window. In that case the window is loaded afresh and replaces the
  // entry.
  bool isKept = kept != _highPriorityDialoguesCache.end() && isLoaded(kept->second);
  Ref<GUIDialog> window = isKept ? kept->second : LoadDialog(view, name, {});
  if (!window) return {};

  if (isKept) {
    // Ends a fade that is still under way, so that the old closing is over before InitWindow puts
    // the window back on the stack.
    window->FinishClosing();
    window->object().SetAsLastSibling();
  } else if (GUIConstants::GetHighPriorityGuiCatalogue().Contains(name)) {
    // Closing a high priority window only hides it, so the next LoadWindow can take it from the
    // cache.
    window->SetHighPriority(true);
    _highPriorityDialoguesCache[name] = window;
  }
  InitWindow(window);
  return window;
}

Ref<Component> GUIManager::EnqueueMessageWindow(ViewClass view, MessagePriority priority,
                                                std::string_view uiName) {
  Ref<GUIDialog> window = LoadDialog(view, TemplateName(view, uiName), Layers::messagesContainer());
  if (window) _messages.Enqueue(window, priority);
  return window;
}

Ref<Component> GUIManager::LoadSubDialog(ViewClass view, const Ref<SceneObject>& parent,
                                         const Ref<IGUIView>& rootWindow, std::string_view uiName) {
  Ref<GUIDialog> window = LoadDialog(view, TemplateName(view, uiName), parent);
  if (!window) return {};
  // A sub-dialog isn't on the stack, so this listener is what closes it along with its root
  // window.
  rootWindow->onClosed.Add(window.get(), &GUIDialog::Close);
  // The list is tidied only here, so TickTack has to check each window for null.
  std::erase_if(_subDialogs, [](const SubDialog& it) { return !it.window; });
  _subDialogs.push_back({rootWindow, window});
  return window;
}

Ref<Component> GUIManager::LoadWidget(ViewClass view, const Ref<SceneObject>& parent,
                                      bool searchTabletVariants, std::string_view uiName) {
  std::string name(uiName.empty() ? view.name : uiName);
  if (searchTabletVariants) name = _screenMode.TryGetWidgetTemplateVariantName(name).value_or(name);
  return _loader.LoadUI(view, name, parent, UIType::Widget);
}

// ---- the stack of windows

void GUIManager::InitWindow(const Ref<GUIDialog>& window) {
  // Read before the push, so this is the window that was on top at loading time, even if the new
  // one is shown much later.
  Ref<GUIDialog> previous = _currentWindowStack.empty() ? nullptr : _currentWindowStack.back().window;
  // A kept window can be loaded again while it is on top. Then `previous` is the window itself,
  // which must not be hidden.
  Subscription onShow = window->onShow.Add([this, window, previous] {
    if (window->hidePrevious() && isLoaded(previous) && previous != window) previous->Hide();
    OnWindowChanged();
  });
  // The entry owns the subscription, so it lasts no longer than the window's place on the stack.
  // The name is stored as well, because the window may be gone when WindowInStack compares it.
  _currentWindowStack.push_back({window, window->name(), std::move(onShow)});
  window->onClosing.Add(this, [this, window] { OnWindowClosing(window); });
  window->onClosed.Add(this, &GUIManager::OnWindowClosed);
}

void GUIManager::OnWindowClosing(const Ref<GUIDialog>& window) {
  if (_currentWindowStack.empty())
    return Log("no windows on stack when closing '{0}', this is unexpected...", window->name());
  // erase_if returns how many entries it removed. That is 0 for a window which CloseWindowsInStack
  // has already popped, so such a closing doesn't show the window below.
  if (!std::erase_if(_currentWindowStack, [&](const StackEntry& entry) { return entry.window == window; }))
    return Log("current stack doesn't contain '{0}' window. I ain't do nothing then'", window->name());
  Log("closing window '{0}'", window->name());
  _prevDialog = window;
  Ref<IGUIDialog> below = currentWindow();
  // While the queue is blocked, the window below is left as it is.
  if (!below || _blockWindowQueue) return;
  // If `below` was hidden, this raises onShow, and the listener from InitWindow sets the UIMode.
  below->Show();
  // If `below` was already visible, Show hasn't applied the UIMode of `below`.
  if (below != _uiModeWindow) OnWindowChanged();
}

void GUIManager::OnWindowChanged() {
  // While a message is shown, changes in the stack leave the UIMode alone, but listeners still
  // hear of them.
  if (!isShowingMessage()) UpdateUIMode(currentWindow(), false, false);
  onDialogChanged.Raise();
}

// Usually OnWindowClosing has already set the UIMode of the window below. Setting it again would close what
// the player has opened since then, such as the HUD's menu.
void GUIManager::OnWindowClosed() {
  if (currentWindow() == _uiModeWindow)
    onDialogChanged.Raise();
  else
    OnWindowChanged();
}

// Drops unloaded windows from the top while it searches, so a call can shorten the stack. Unloaded
// ones further down stay until they reach the top.
Ref<IGUIDialog> GUIManager::currentWindow() {
  for (; !_currentWindowStack.empty(); _currentWindowStack.pop_back())
    if (isLoaded(_currentWindowStack.back().window)) return _currentWindowStack.back().window;
  return {};
}

Ref<IGUIDialog> GUIManager::currentMessage() const { return _messages.currentWindow(); }

// Lists the windows from the top of the stack down. Unloaded ones are left out but stay on the
// stack.
std::vector<Ref<IGUIDialog>> GUIManager::windows() const {
  std::vector<Ref<IGUIDialog>> loaded;
  for (auto entry = _currentWindowStack.rbegin(); entry != _currentWindowStack.rend(); ++entry)
    if (isLoaded(entry->window)) loaded.push_back(entry->window);
  return loaded;
}

// If several windows have this name, the one nearest the top is returned.
Ref<IGUIDialog> GUIManager::GetWindow(std::string_view name) const {
  for (const Ref<IGUIDialog>& window : windows())
    if (window->name() == name) return window;
  return {};
}

bool GUIManager::WindowInStack(std::string_view windowName) const {
  // Goes by the stored names, so a window that is gone but still has an entry counts too.
  return std::ranges::count(_currentWindowStack, windowName, &StackEntry::name) > 0;
}

void GUIManager::SetBlockWindowQueue(bool block) {
  if (std::exchange(_blockWindowQueue, block) != block) Log("blockWindowQueue changed to '{0}'", block);
}

void GUIManager::CloseWindowsInStack() {
  // An entry whose window is gone counts as soft, so the loop below goes on until it is popped.
  auto closesSoftly = [](const StackEntry& entry) { return !entry.window || !entry.window->isHardClose(); };
  // Stops when only hard-closing windows are left, but closes those that lie above a soft one.
  // With soft A under hard B, both close; with hard A under soft B, only B does.
  while (std::ranges::any_of(_currentWindowStack, closesSoftly)) {
    Ref<GUIDialog> window = _currentWindowStack.back().window;
    // Popped before CloseWith, or else OnWindowClosing would show the window below, which may be
    // the next to close.
    _currentWindowStack.pop_back();
    if (window) window->CloseWith({});
  }
}

void GUIManager::Reset() {
  CloseWindowsInStack();
  // The cache is emptied before the loop, so a listener that loads a window meanwhile can't change
  // the map being walked.
  for (const auto& [name, window] : std::exchange(_highPriorityDialoguesCache, {})) {
    if (!window) continue;
    window->SetHighPriority(false);  // or else CloseWith would only hide the window
    window->CloseWith({});
  }
  _messages.Reset();
  // Set directly, so uiModeChanged isn't raised. The next UpdateUIMode compares its mode with
  // None.
  _currentUIMode = UIMode::None;
  SetBlockWindowQueue(false);
  _currentUITopBarIsHighPriority = false;
}

// ---- the look of the screen

void GUIManager::SetCanvasAlpha(float alpha) {
  // One group on the container fades the windows together. It is added on first use.
  if (Ref<SceneObject> windows = Layers::windowsContainer())
    windows->GetOrAdd<CanvasGroup>()->SetAlpha(alpha);
}

void GUIManager::UpdateUIMode(const Ref<IGUIDialog>& window, bool isHighPriority, bool force) {
  using scene::ImageEffectsMode;
  using Tutorial = goals::TutorialCanvasChangeStateCommand;
  // Without a window the mode is None: the effects go to mode3d, the tutorial canvas is shown and
  // both layers are switched off. The bubbles and the top bar stay as the last window left them.
  UIMode mode = window ? window->uiMode() : UIMode::None;
  _uiModeWindow = window;

  if (!HasFlag(mode, UIMode::DontChangePostEffectStack))
    _dispatcher.DispatchCommand(scene::RKSetPostEffectCommand{
        .mode = HasFlag(mode, UIMode::Blur) ? ImageEffectsMode::modeUI : ImageEffectsMode::mode3d});
  if (window && _bubbles) _bubbles->SetVisibleBubbleTags(window->visibleBubbles());
  _dispatcher.DispatchCommand(Tutorial{
      .action = HasFlag(mode, UIMode::HideTutorialCanvas) ? Tutorial::Action::Hide : Tutorial::Action::Show});
  UpdateLayers(mode);

  // While a popup controls the top bar, other windows don't change it.
  if (force || isHighPriority || !_currentUITopBarIsHighPriority) {
    // A call with isHighPriority takes control of the top bar. Later calls with neither flag skip
    // this block, until one with `force` alone sets the field back to false.
    _currentUITopBarIsHighPriority = isHighPriority;
    if (window)
      _dispatcher.DispatchCommand(OpenWindowTrigger{.topBarMode = window->uiTopBarMode(), .uiMode = mode});
  }

  if (std::exchange(_currentUIMode, mode) != mode)
    uiModeChanged.Raise(mode);
  else
    CustomLog::log().LogFormat(LogLevels::Debug, "GUIManager", "UIMode type '{0}' not changed, skipping...",
                               mode);
}

void GUIManager::UpdateLayers(UIMode mode) {
  if (Ref<SceneObject> layer = Layers::behindUIBlocker())
    layer->SetActive(HasFlag(mode, UIMode::Block3dInput));
  if (Ref<SceneObject> layer = Layers::screenAnimationLayer())
    layer->SetActive(HasFlag(mode, UIMode::ShowScreenAnimation));
}

// ---- the back key

void GUIManager::TickTack() {
  // One press does one thing. An active splash ignores it, a tooltip uses it up by closing, a
  // tutorial marker ignores it, and only then does it reach a window.
  if (!TheInput().WentDown(Key::escape) || !_dispatcher.syncComplete()) return;
  if (IsSplashLocked()) return CustomLog::LogWarning("Back button click ignored due to active splash");
  if (_tooltip && _tooltip->hasActiveTooltip()) return _tooltip->Clear();
  if (_markers && _markers->hasActiveMarkers())
    return CustomLog::LogWarning("Back button click ignored due to active tutorial marker");
  // The loop can move the target more than once. If A has the sub-dialog B and B has C, loaded in
  // that order and all visible, the target goes from A to B to C.
  Ref<IGUIDialog> target = topDialog();
  // A sub-dialog lies over its window, so it closes first.
  for (const SubDialog& it : _subDialogs)
    if (target && it.rootWindow == target && it.window && it.window->isShowed()) target = it.window;
  if (target) target->OnBackButton();
}

bool GUIManager::IsSplashLocked() {
  // The delegate is asked for once and then kept. While the answer is empty, the splash counts as
  // unlocked and the next call asks again.
  if (!_checkScreenLockFunc)
    _checkScreenLockFunc = _dispatcher.Ask(BindSplashLockCheckDelegateCommand()).getSplashLockedDelegate;
  return _checkScreenLockFunc && _checkScreenLockFunc();
}

}  // namespace gui
