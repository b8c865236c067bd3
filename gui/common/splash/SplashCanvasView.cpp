/*
 * Fades the splash picture in and out and switches the whole layer off once nothing on it is
 * active. Show starts a fade or jumps to its end, and both ways finish in OnCompleteAnimation.
 * LeaveWhenEmpty then runs there and in LateFrame, and it also lets the game's popups start after
 * the first hide.
 */
#include "gui/common/splash/SplashCanvasView.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "gui/common/splash/windows/ScreenBlockerWindow.h"
#include "gui/common/splash/windows/StartWindows.h"
#include "gui/core/IGUIManager.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

template <class... Parts>
bool IsAnyThere(const Ref<Parts>&... parts) {
  // Stops at the first active part.
  return (parts->object().isActive() || ...);
}

}  // namespace

// Removes the sample contents of the template.
void SplashCanvasView::Created() {
  _loading->object().SetActive(false);
  helpWindow->object().SetActive(false);
  SetStepDescription("");
  SetUserId("");
}

void SplashCanvasView::SetStepDescription(std::string text) { _stepDescription->SetText(std::move(text)); }
void SplashCanvasView::SetUserId(std::string text) { _userId->SetText(std::move(text)); }
void SplashCanvasView::SetVersion(std::string text) { _version->SetText(std::move(text)); }

void SplashCanvasView::Show(bool isShow, bool isInstant, float progress) {
  screenBlocker->Hide(true);
  screenBlockerOpaque->Hide(false);
  _progressBar->SetProgress(progress);
  // A repeated call with the same `isShow` only moves the progress bar and hides the blockers; a
  // running fade goes on.
  if (isShow == _isShowing) return;

  _isShowing = isShow;
  _isGoingToInactive = !isShow;
  Open(_loading);
  helpWindow->object().SetActive(isShow);
  // Otherwise a hide that is still fading would work against a new show.
  _fade.Kill();
  if (isInstant) return OnCompleteAnimation();
  _fade = TweenAlpha(_loading, isShow ? 1 : 0, _fadeTime)
              .OnComplete(this, &SplashCanvasView::OnCompleteAnimation);
}

void SplashCanvasView::OnCompleteAnimation() {
  _loading->SetAlpha(_isShowing ? 1 : 0);
  if (_isShowing) return;
  _loading->object().SetActive(false);
  // The black screen may have appeared while the splash picture faded out.
  screenBlockerOpaque->Hide(false);
  // This only logs. The layer stays because LeaveWhenEmpty asks hasWindow.
  if (IsAnyThere(errorWindow)) CustomLog::LogWarning("Cancel hiding splashscreen due to active error");
  LeaveWhenEmpty();
}

// The windows for a ban and for permissions stay open, and so keep the layer active.
void SplashCanvasView::HideShownWindows() {
  errorWindow->object().SetActive(false);
  forceUpdateWindow->object().SetActive(false);
  deletedAccountEnterWindow->object().SetActive(false);
  chooseLoginWindow->object().SetActive(false);
}

bool SplashCanvasView::isPictureThere() const { return IsAnyThere(_loading); }

bool SplashCanvasView::hasWindow() const {
  return IsAnyThere(errorWindow, forceUpdateWindow, userBannedWindow, deletedAccountEnterWindow,
                    permissionsWindow, chooseLoginWindow);
}

void SplashCanvasView::LateFrame() {
  FitPicture();
  LeaveWhenEmpty();
}

// Makes the picture slightly higher than the screen. Its sides may be cut off.
void SplashCanvasView::FitPicture() {
  // With a layer 1080 high and a picture 545 high, this gives 1090 / 545 = 2.
  const float coef = (object().Get<RectTransform>()->rect().height + 10) / _splash->rect().height;
  if (coef != std::exchange(_coef, coef)) _splash->transform().SetLocalScale({coef, coef, 1});
}

void SplashCanvasView::LeaveWhenEmpty() {
  if (isPictureThere() || hasWindow()) return;
  if (!IsAnyThere(screenBlocker, screenBlockerOpaque)) object().SetActive(false);
  // The order of the checks matters: before the first hide, `_holdsMessages` stays untouched.
  // Afterwards the exchange lets the messages start only once. A screen blocker doesn't delay
  // them.
  if (!_isGoingToInactive || !std::exchange(_holdsMessages, false)) return;
  LazyInjection<IGUIManager>()->StartHandlingMessages();
  CustomLog::Log("@@ Start Handling Messages");
}

}  // namespace gui
