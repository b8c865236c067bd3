#pragma once

#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Canvas;
}

namespace gui {

class UIBlocker;

// The canvas that stays for the whole run, and its layers, which have tags. From the back to the front:
// behindUIBlocker, dynamicCanvas, windowsContainer, dynamicCanvasOverWindows, messagesContainer,
// screenOverlapAnimationLayer. All are none while there is no such canvas.
class GUICanvasGlobalContainer final : public Component {
 public:
  // Makes the canvas from the template "GUI/UICanvas".
  static void Install();

  static Ref<SceneObject> root();
  static Ref<SceneObject> selfCanvas() { return Layer("UICanvas"); }
  static Ref<UIBlocker> uiBlocker();

  static Ref<SceneObject> behindUIBlocker() {
    return Layer("BehindUIBlocker");
  }  // keeps touches off the scene
  static Ref<SceneObject> dynamicCanvas() { return Layer("DynamicCanvas"); }
  static Ref<SceneObject> windowsContainer() { return Layer("Windows"); }
  static Ref<SceneObject> messagesContainer() { return Layer("Messages"); }
  static Ref<SceneObject> dynamicCanvasOverWindows() { return Layer("DynamicCanvasOverWindows"); }
  static Ref<SceneObject> bubbleRoot() { return Layer("BubbleContainer"); }
  static Ref<SceneObject> bubbleOverWindowsRoot() { return Layer("BubbleContainerOverWindows"); }
  static Ref<SceneObject> screenAnimationLayer() { return Layer("GUIAnimations"); }
  static Ref<SceneObject> screenOverlapAnimationLayer() { return Layer("GUIOverlapAnimations"); }

  // The canvas of the two dynamic layers.
  static Ref<Canvas> canvas();
  static Ref<Canvas> canvasOverWindows();

 private:
  void Created() override;
  static Ref<SceneObject> Layer(std::string_view tag);
};

}  // namespace gui
