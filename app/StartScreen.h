#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace core {
class SplashScreen;
}

namespace app {

using namespace engine;

class StartProgress;
struct StartStep;

// What the player sees until the shop opens, in a plain form: how the client gets into the game, and the
// windows of the splash screen. Its places stand in assets/templates/StartScreen.json.
class StartScreen final : public Component {
 public:
  void Show(StartProgress& progress);

 protected:
  void LateFrame() override;

 private:
  void OnStepChanged(const StartStep& changed);
  void ShowSplash();

  AUTHORED(SceneObject, _board);
  AUTHORED(Image, _bar);
  AUTHORED(Text, _doing);
  AUTHORED_LIST(RichText, _steps, 5);
  AUTHORED(Text, _status);
  // A question to the player, or bad news.
  AUTHORED(SceneObject, _window);
  AUTHORED(Text, _windowTitle);
  AUTHORED(Text, _windowMessage);
  AUTHORED_LIST(Button, _choices, 2);
  AUTHORED_LIST(Text, _choiceTexts, 2);

  Ref<StartProgress> _progress;
  Ref<core::SplashScreen> _splash;
  std::vector<Subscription> _clicks;
};

}  // namespace app
