/*
 * Takes a window through showing, hiding and closing, with the sounds, animations and events on
 * the way. SetUpWindow connects the close buttons and the safe area. ShowWith calls off a hide
 * that is under way, and CloseWith tells the listeners, plays the animation and leaves the end to
 * FinishClosing. An animation may end after the window was shown again, so FinishHiding and
 * FinishClosing act only while _isHiding or _isClosing is still set.
 */
#include "gui/core/GUIDialog.h"

#include <algorithm>

#include "core/audio/AudioHelper.h"
#include "core/container/LazyInjection.h"
#include "core/statistics/UIStatFlow.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "external/CrashlyticsService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/canvas/IUISafeAreaManager.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr std::string_view MarkerRootPath = "GUI/UIMarker/UIMarkerRoot";

// Without a setter the callback runs before Play returns, so callers must set their flags first.
void Play(const Ref<GUIAnimationSetter>& setter, Delegate<> onComplete) {
  if (setter)
    setter->Init(std::move(onComplete));
  else
    onComplete();
}

}  // namespace

void GUIDialog::SetUpWindow() {
  external::CrashlyticsService::SetWindowLoadedEvent(name());
  SetCloseButton(_closeButton);
  SetBackCloseButton(_backCloseButton);

  if (Ref<SceneObject> markerRoot = TheTemplates().Find(MarkerRootPath))
    _uiMarkerRoot = markerRoot->Copy(&object());
  else
    CustomLog::LogError(
        Format("can not load ui markers canvas for {0} at path: {1}", name(), MarkerRootPath));

  if (_fitSafeArea) _uiSafeAreaManager = LazyInjection<IUISafeAreaManager>().instance();
  if (!_uiSafeAreaManager) return;
  _uiSafeAreaManager->IndentChange.Add(this, &GUIDialog::ChangeScreen);
  // The event tells only of later changes, so the present indent is applied here.
  ChangeScreen(_uiSafeAreaManager->Indent());
}

void GUIDialog::SetCloseButton(const Ref<ButtonProxy>& button) {
  _closeButton = button;
  if (button) button->AddClickListener(this, &GUIDialog::Close);
}

void GUIDialog::SetBackCloseButton(const Ref<ButtonProxy>& button) {
  _backCloseButton = button;
  if (!button) return;
  button->button().SetSparesWriting(true);
  if (_isCloseOnBack)
    button->AddClickListener(this, &GUIDialog::OnTapBeside);
  else
    button->SetButtonActive(false);
}

// Clicks the close button if there is one, because it may have listeners of its own.
void GUIDialog::OnTapBeside() {
  if (wayOut())
    ClickWayOut();
  else
    Close();
}

void GUIDialog::ClickWayOut(std::string_view statMeta) {
  // An unusable button blocks this way out, so the back key can't get past a disabled close
  // button.
  if (Ref<ButtonProxy> button = wayOut(); button && button->button().isUsable())
    button->InvokeClickIfActive(statMeta);
}

Ref<ButtonProxy> GUIDialog::wayOut() const {
  auto shows = [](const Ref<ButtonProxy>& button) { return button && button->object().isActive(); };
  auto standIn = std::ranges::find_if(_backKeyButtons, shows);
  // If no button is visible, this still returns _closeButton, which may be hidden or null.
  return shows(_closeButton) || standIn == _backKeyButtons.end() ? _closeButton : *standIn;
}

void GUIDialog::SetLoadingActive(bool active) {
  if (_loading) _loading->SetActive(active);
}

// ---- showing and hiding

void GUIDialog::Show() {
  ShowWith(_isModal);
  if (_uiStatInfo.statSend)
    StatHelper::GetCustomFlow<UIStatFlow>().SendWindow(
        UIStatFlow::UiReason::window_open, _uiStatInfo.statName.empty() ? name() : _uiStatInfo.statName);
}

void GUIDialog::ShowWith(bool isModal) {
  external::CrashlyticsService::SetWindowShowEvent(name());
  _isModal = isModal;
  // If the callback of the cancelled animation still runs, FinishHiding finds the flag cleared and
  // leaves the window visible.
  if (std::exchange(_isHiding, false) && _animationSetterHide) _animationSetterHide->Cancel();
  // For a window that is already visible, neither onShow nor onShown is raised, so listeners can't
  // count on one event per call.
  if (isShowed()) {
    if (animateChangeVisible()) PlayAppearAnimation({});
    return;
  }
  if (_isClosing && !isHighPriority()) return;  // the window will be destroyed soon
  // From here on, a FinishClosing left over from an earlier closing does nothing.
  _isClosing = false;

  onShow.Raise();
  if (_isClosing) return;  // a listener of onShow has closed the window
  CustomLog::Log(Format("showing window '{0}'", name()));
  // An earlier block has to end before its handle is overwritten, or this window could no longer
  // cancel it.
  CancelBlock();
  _blockRequest = UIBlocker::BlockFor(this, UI_BLOCK_TIME);
  AudioHelper::PlayGUISound(_openAudio);
  GUIView::Show();
  Delegate<> tellShown(this, [this] { onShown.Raise(); });
  if (allowAnimation())
    PlayAppearAnimation(tellShown);
  else
    tellShown();
  TryReady();
}

void GUIDialog::Hide() {
  // A modal window stays visible when GUIManager hides it for the window above.
  if (_isModal) return;
  CancelBlock();
  onHide.Raise();
  // Set before the animation starts, because FinishHiding may run at once and needs the flag.
  _isHiding = true;
  if (animateChangeVisible())
    PlayHideAnimation({this, &GUIDialog::FinishHiding});
  else
    FinishHiding();
}

// Does nothing if the window was shown again meanwhile.
void GUIDialog::FinishHiding() {
  if (std::exchange(_isHiding, false)) GUIView::Hide();
}

// ---- closing

void GUIDialog::Close() {
  CloseWith({});
  // A high priority window can be shown again after closing, so it keeps following the safe area.
  if (_uiSafeAreaManager && !isHighPriority())
    _uiSafeAreaManager->IndentChange.Remove(this, &GUIDialog::ChangeScreen);
}

void GUIDialog::CloseWith(CloseOptions options) {
  if (_isTellingClosing) return;  // a listener of onClosing has called CloseWith again
  if (!onClosing.empty()) {
    _isTellingClosing = true;
    if (options.useCloseImpl) CatchAndLog("CloseImpl", [this] { CloseImpl(); });
    onClosing.Raise();
    // Listeners hear of one closing only. GUIManager::InitWindow adds its own again when a kept
    // window returns to the stack.
    onClosing.Clear();
    _isTellingClosing = false;
  }
  // A listener may have destroyed the window.
  if (!isAlive()) return;

  CancelBlock();
  AudioHelper::PlayGUISound(_closeAudio);
  bool wasClosing = std::exchange(_isClosing, true);
  // A second call during the closing animation ends it at once. A window that isn't active has
  // nothing to animate.
  if (wasClosing || !options.withAnimation || !allowAnimation() || !isActive()) return FinishClosing();
  // Buttons no longer work while the window fades away. Otherwise a double tap could buy twice.
  if (!isPoolObject()) {
    // Pool objects are left out, since nothing here would make their buttons work again.
    object().GetOrAdd<CanvasGroup>()->SetBlocksRaycasts(false);
    for (const Ref<ButtonProxy>& button : object().GetAllInChildren<ButtonProxy>()) button->EndClickProcess();
  }
  PlayDisappearAnimation({this, &GUIDialog::FinishClosing});
}

void GUIDialog::FinishClosing() {
  // The check lets GUIManager::LoadWindow call this on a kept window without asking whether it is
  // closing.
  if (_isClosing) GUIView::Close();
}

void GUIDialog::OnBackButton() {
  if (HasFlag(uiTopBarMode(), TopBarMode::close))
    CloseFromTopBar();
  else
    ClickWayOut(CloseAndroidBackStatMeta);
}

void GUIDialog::OkHandle() {
  // Close may only start the animation, so onOk can be raised while the window is still fading.
  Close();
  ExecuteOkEvent();
}

void GUIDialog::CancelHandle() {
  Close();
  ExecuteCancelEvent();
}

void GUIDialog::CancelBlock() {
  // The handle is cleared before Cancel, so a repeated call does nothing.
  if (_blockRequest) std::exchange(_blockRequest, nullptr)->Cancel();
}

// ---- animations

void GUIDialog::PlayAppearAnimation(Delegate<> onComplete) { Play(_animationSetter, std::move(onComplete)); }

void GUIDialog::PlayDisappearAnimation(Delegate<> onComplete) {
  Play(_animationSetterHide, std::move(onComplete));
}

void GUIDialog::PlayHideAnimation(Delegate<> onComplete) {
  Play(_animationSetterHide, std::move(onComplete));
}

// ---- the safe area

void GUIDialog::ChangeScreen(int indentSize) {
  RefreshSafeZone(indentSize);
  ApplySafeAreaAnchors(_uiSafeAreaManager->anchorMin(), _uiSafeAreaManager->anchorMax());
}

void GUIDialog::RefreshSafeZone(int indentSize) {
  // An indent of 40 gives a size delta of {0, 40} and a position of {0, 20}.
  rectTransform().SetSizeDelta({0, float(indentSize)});
  rectTransform().SetAnchoredPosition({0, float(indentSize) / 2});
}

}  // namespace gui
