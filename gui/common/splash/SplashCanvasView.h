#pragma once

#include <string>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class RectTransform;
class Text;
}  // namespace engine

namespace gui {

class ChooseLoginWindow;
class CustomProgressBar;
class DeletedAccountEnterWindow;
class FatalErrorWindow;
class HelpWindow;
class RequestPermissionsWindow;
class ScreenBlockerWindow;
class UserBannedWindow;

// A layer above all windows of the game. It contains the splash picture, the windows that may open during the
// start, and the screen blockers. During the start, the game's popups wait until the splash picture has
// disappeared.
class SplashCanvasView final : public Component {
 public:
  static constexpr const char* TemplatePath = "GlobalCanvas/SplashCanvasView";

  // Shows or hides the splash picture. Both screen blockers are hidden in any case.
  void Show(bool isShow, bool isInstant, float progress);
  void SetStepDescription(std::string text);
  void SetUserId(std::string text);
  void SetVersion(std::string text);

  // Shows one of the windows below.
  template <class Window>
  Window& Open(const Ref<Window>& window) {
    object().SetActive(true);
    window->object().SetActive(true);
    return *window;
  }
  // Hides windows that a new connection makes outdated, such as errors.
  void HideShownWindows();

  bool isSplashActive() const { return object().isActive(); }
  // True from when the splash picture begins to fade out until it is shown again.
  bool isSplashGoingToInactive() const { return _isGoingToInactive; }
  bool isPictureThere() const;

  AUTHORED(FatalErrorWindow, errorWindow);
  AUTHORED(FatalErrorWindow, forceUpdateWindow);
  AUTHORED(UserBannedWindow, userBannedWindow);
  AUTHORED(DeletedAccountEnterWindow, deletedAccountEnterWindow);
  AUTHORED(RequestPermissionsWindow, permissionsWindow);
  AUTHORED(ChooseLoginWindow, chooseLoginWindow);
  AUTHORED(ScreenBlockerWindow, screenBlocker);
  AUTHORED(ScreenBlockerWindow, screenBlockerOpaque);
  AUTHORED(HelpWindow, helpWindow);

 private:
  void Created() override;
  void LateFrame() override;
  void OnCompleteAnimation();
  void FitPicture();
  bool hasWindow() const;
  void LeaveWhenEmpty();

  AUTHORED(CanvasGroup, _loading);
  AUTHORED(RectTransform, _splash);  // the splash picture
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(Text, _stepDescription);
  AUTHORED(Text, _userId);
  AUTHORED(Text, _version);
  SETTING(float, _fadeTime, 0.3f);

  Tween _fade;
  float _coef = 0;
  bool _isShowing = false, _isGoingToInactive = false;
  bool _holdsMessages = true;
};

}  // namespace gui
