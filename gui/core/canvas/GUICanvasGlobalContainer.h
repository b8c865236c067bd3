#pragma once

#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Canvas;
}

namespace gui {

class UIBlocker;

// The canvas of the windows and popups. It exists as long as the game runs. Its layers are, from the back to
// the front: behindUIBlocker, dynamicCanvas, windowsContainer, dynamicCanvasOverWindows, messagesContainer,
// screenOverlapAnimationLayer. Before Install is called, all functions return empty Refs.
class GUICanvasGlobalContainer final : public Component {
 public:
  // Makes the canvas from the template "GUI/UICanvas".
  static void Install();

  static Ref<SceneObject> root();
  static Ref<SceneObject> selfCanvas() { return Layer("UICanvas"); }
  static Ref<UIBlocker> uiBlocker();

  // While this is active, touches don't reach the 3D scene.
  static Ref<SceneObject> behindUIBlocker() { return Layer("BehindUIBlocker"); }
  static Ref<SceneObject> dynamicCanvas() { return Layer("DynamicCanvas"); }
  static Ref<SceneObject> windowsContainer() { return Layer("Windows"); }
  static Ref<SceneObject> messagesContainer() { return Layer("Messages"); }
  static Ref<SceneObject> dynamicCanvasOverWindows() { return Layer("DynamicCanvasOverWindows"); }
  static Ref<SceneObject> bubbleRoot() { return Layer("BubbleContainer"); }
  static Ref<SceneObject> bubbleOverWindowsRoot() { return Layer("BubbleContainerOverWindows"); }
  static Ref<SceneObject> screenAnimationLayer() { return Layer("GUIAnimations"); }
  static Ref<SceneObject> screenOverlapAnimationLayer() { return Layer("GUIOverlapAnimations"); }

  // The Canvas components of dynamicCanvas() and dynamicCanvasOverWindows().
  static Ref<Canvas> canvas();
  static Ref<Canvas> canvasOverWindows();

 private:
  void Created() override;
  static Ref<SceneObject> Layer(std::string_view tag);
};

}  // namespace gui
