/*
 * Imitates an advert with a bar that fills in two seconds. The full bar and the skip button both
 * lead to `close`, which reports the result.
 */
#include "engine/device/services/VideoScreen.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Controls.h"

namespace engine {

void ShowVideoScreen(std::function<void(bool)> onClosed) {
  constexpr float seconds = 2;
  Ref<SceneObject> screen = TheTemplates().Find("Device/VideoScreen")->Copy();
  screen->KeepAcrossScenes();
  auto close = [screen, onClosed](bool isWatched) {
    // The first call switches the screen off, so a later one returns here and `onClosed` runs only
    // once.
    if (!screen->isActive()) return;
    screen->SetActive(false);
    screen->Destroy();
    onClosed(isWatched);
  };
  screen->FindDeep("skip")->Get<Button>()->onClick.Add(screen.get(), [close] { close(false); });
  TweenFill(screen->FindDeep("bar")->Get<Image>(), 1, seconds).SetEase(Ease::linear).OnComplete([close] {
    close(true);
  });
}

}  // namespace engine
