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

// The layer above all others: the picture behind which the game starts, the windows of the start, and what
// blocks the screen. It is active while any of these is there, and holds the popups back until the picture
// has left for the first time.
class SplashCanvasView final : public Component {
 public:
  static constexpr const char* TemplatePath = "GlobalCanvas/SplashCanvasView";

  // Hides or shows the picture. Both blockers are lifted, too.
  void Show(bool isShow, bool isInstant, float progress);
  void SetStepDescription(std::string text);
  void SetUserId(std::string text);
  void SetVersion(std::string text);

  // Switches one of the windows below on. Each window closes by itself.
  template <class Window>
  Window& Open(const Ref<Window>& window) {
    object().SetActive(true);
    window->object().SetActive(true);
    return *window;
  }
  // Hides the windows at a new start, when what they say no longer holds.
  void HideShownWindows();

  bool isSplashActive() const { return object().isActive(); }
  bool isSplashGoingToInactive() const { return _isGoingToInactive; }  // until it is shown again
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
  AUTHORED(RectTransform, _splash);  // the picture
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
