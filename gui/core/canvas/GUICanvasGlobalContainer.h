#pragma once

#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Canvas;
}

namespace gui {

class UIBlocker;

// The canvas that exists for the whole run, and its layers, which are found by their tags. From the back to
// the front: behindUIBlocker, dynamicCanvas, windowsContainer, dynamicCanvasOverWindows, messagesContainer,
// screenOverlapAnimationLayer. Without a canvas all results are empty.
class GUICanvasGlobalContainer final : public Component {
 public:
  // Makes the canvas from the template "GUI/UICanvas".
  static void Install();

  static Ref<SceneObject> root();
  static Ref<SceneObject> selfCanvas() { return Layer("UICanvas"); }
  static Ref<UIBlocker> uiBlocker();

  // Keeps touches away from the scene.
  static Ref<SceneObject> behindUIBlocker() { return Layer("BehindUIBlocker"); }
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
