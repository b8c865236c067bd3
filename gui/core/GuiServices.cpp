/*
 * Connects the shared GUI code to the rest of the program through three registrations: services
 * for the container, subscribers for commands and components for scene objects. It also holds two
 * small classes that are used through these registrations. One clears windows, bubbles and the
 * tooltip for a resync, and the other turns a ShowErrorTrigger into a call that shows the error.
 */
#include "gui/core/GuiServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/container/Injection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/platform/IPlatformStuff.h"
#include "core/start/IResyncedUI.h"
#include "engine/scene/ComponentList.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/ControlComponents.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/LongClickButtonBehaviourStrategy.h"
#include "gui/controls/PreviewConnector.h"
#include "gui/controls/StateBaseButton.h"
#include "gui/controls/WindowLooks.h"
#include "gui/core/GUILoader.h"
#include "gui/core/GUIManager.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IActiveTooltip.h"
#include "gui/core/UserActivitySchedulerService.h"
#include "gui/core/ViewCompanions.h"
#include "gui/core/assets/AutoLoad.h"
#include "gui/core/assets/TextureCacheService.h"
#include "gui/core/canvas/CanvasAdapters.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/core/canvas/SafeArea.h"
#include "gui/core/canvas/ScreenMode.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/core/messages/MessageDialogWindow.h"
#include "gui/core/messages/OpenHyperlink.h"
#include "gui/localisation/LocalizationServices.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/QVHoleMesh.h"
#include "gui/widgets/WidgetComponents.h"
#include "gui/widgets/animation/AnimationTestManager.h"
#include "gui/widgets/animation/GUIAnimationAutoLoader.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/animation/GUIAnimationStateMachine.h"
#include "gui/widgets/animation/GUIEffectsPresenter.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "gui/widgets/feedback/ScreenAnimationsPresenter.h"
#include "gui/widgets/markers/UIMarkerManager.h"

namespace gui {
namespace {

// Clears the GUI but leaves its services in place. The window manager is required, while bubbles
// and the tooltip are injected lazily and tested before use.
class ResyncedUI final : public IResyncedUI {
 public:
  ResyncedUI(IGUIManager& guiManager, LazyInjection<IBubbleManager> bubbles,
             LazyInjection<IActiveTooltip> tooltip)
      : _guiManager(guiManager), _bubbles(bubbles), _tooltip(tooltip) {}

  // Calls the manager's Reset first, then finishes each GUIDialog still found under the canvas
  // root. This second pass searches the scene, so it doesn't depend on which list a dialog was in.
  // Without a root it is skipped, but bubbles and the tooltip are still cleared.
  void ResetUI() override {
    _guiManager.Reset();
    // Skips the closing animations, because the presenters must be gone before the server sends the player's
    // state again.
    if (Ref<SceneObject> canvas = GUICanvasGlobalContainer::root())
      for (const Ref<GUIDialog>& window : canvas->GetAllInChildren<GUIDialog>())
        if (window) window->FinishClosing();
    if (_bubbles) _bubbles->ClearAllBubbles();
    if (_tooltip) _tooltip->Clear();
  }

 private:
  // Held by reference and not owned, so the manager must outlive this object.
  IGUIManager& _guiManager;
  LazyInjection<IBubbleManager> _bubbles;
  LazyInjection<IActiveTooltip> _tooltip;
};

// Lets code show an error by sending a command, without calling GUIUtils itself. The parameter
// type of Show tells which command it handles.
class ErrorWindowOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on) { on(&ErrorWindowOpener::Show, CreateInstance); }

 private:
  void Show(const ShowErrorTrigger& trigger) { GUIUtils::ShowError(trigger.message); }
};

}  // namespace

void GuiServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IGUILoader, GUILoader>();
  // GUIManager's constructor takes IGUILoader and IUIScreenModeManager, so it relies on both of
  // those bindings as well.
  ioc.Register<IGUIManager, GUIManager>();
  ioc.Register<IResyncedUI, ResyncedUI>();
  ioc.Register<scene::IWindowLooks, WindowLooks>();
  ioc.Register<IUIMarkerManager, UIMarkerManager>();
  ioc.Register<IUIScreenModeManager, UIScreenModeManager>();
  ioc.Register<IUISafeAreaManager, UISafeAreaManager>();
  ioc.Register<IUserActivitySchedulerService, UserActivitySchedulerService>();
}

void RegisterGuiSubscribers(SubscriberList& list) {
  list.OnDemand<GUIEffectsPresenter>();
  list.OnDemand<ScreenAnimationsPresenter>();
  // The class is local to this file, so this entry is what connects it to ShowErrorTrigger.
  list.OnDemand<ErrorWindowOpener>();
}

void RegisterGuiComponents(ComponentList& list) {
  // Takes the folders from GUILoader, so a path changed there changes here too. Just dialogs and
  // widgets are covered, and another UIType would have to be added to this list.
  for (UIType type : {UIType::Dialog, UIType::Widget})
    TheTemplates().AddClassFolder(GUILoader::PathForType(type) + "/");

  RegisterLocalizationComponents(list);
  list.Add<GUIView, GUIDialog, BasePopup, VisibilityStateComponent>();
  list.Add<MessageDialogWindow, ItemMessageDialogWindow, OpenHyperlink>();
  list.Add<GUICanvasGlobalContainer, UIBlocker, SafeAreaClient, RevertSafeArea>();
  list.Add<CanvasScalerChanger, CanvasSortingOrderProxy, CanvasSortingOrderProxyDynamic,
           EventSystemCustomizer>();
  list.Add<AutoLoadImageComponent, AutoLoadRawImageComponent, AutoLoadMaterialTextureComponent,
           AutoLoadSpriteRendererComponent, TextureCacheService>();
  list.Add<ButtonProxy, LongClickButtonBehaviourStrategy, StateBaseButton, Grayscaler, PreviewConnector>();
  // Controls and widgets list their components in functions of their own, as localization does
  // above.
  RegisterControlComponents(list);
  RegisterWidgetComponents(list);
  list.Add<QVHoleMesh, QVNonDrawingGraphic, QVNonDrawingGraphicWithHole>();
  list.Add<GUIAnimationSetter, GUIAnimationStateMachine, ButtonFleshEffect, PerkFleshEffect>();
  list.Add<GUIAnimationAutoLoader, AnimationTestManager>();
}

}  // namespace gui
