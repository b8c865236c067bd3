#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "libs/base/Event.h"

namespace engine {

class Camera;
class GraphicsCard;

// The light of the scene: one from the side, and what comes from all around.
struct SceneLight {
  Vector3 direction = Vector3(0.45f, -1, 0.6f).normalized();  // that it shines in
  Color color{0.93f, 0.86f, 0.74f, 1};
  Color sky{0.66f, 0.71f, 0.77f, 1}, ground{0.54f, 0.47f, 0.43f, 1};
};

// What the player sees, frame by frame: first each camera draws the scene, then come the canvases. A frame
// that would look like the last one isn't drawn. With nobody to show it to, all calls are taken and nothing
// is drawn.
class Picture : public Tracked {
 public:
  Picture();
  ~Picture();

  // Whether there is a window, or a picture in memory.
  bool isShown() const { return _card != nullptr; }
  SceneLight light;
  int frameRate = 60;  // frames a second, at most

  // Each camera's turn in the frame, before it draws. This is the place for what works on pictures of the
  // scene: what it copies here becomes part of the frame, in this order.
  Event<Camera&> onCamera;

  // Copies a picture, scaled to fill the other. None stands for the screen, in a camera's turn. The
  // material's colour tints it.
  void Copy(const Ref<Texture>& from, const Ref<RenderTexture>& to, const Ref<Material>& material = {});
  // Takes a picture into a texture's own pixels, from the lower left corner of both. False, and nothing
  // changes, when there is no picture.
  bool Read(const Ref<RenderTexture>& from, Texture& into);

  // Draws the next frame in any case: the window has lost what it showed.
  void Refresh() { _lost = true; }
  // Whether this frame differs from the one before.
  bool isMoving() const { return _moving; }

 private:
  friend class Camera;
  friend class GameWindow;
  struct Frame;

  void SetCard(std::unique_ptr<GraphicsCard> card);
  void Draw();
  void Render(Camera& camera);

  std::unique_ptr<GraphicsCard> _card;
  std::unique_ptr<Frame> _frame;
  bool _inFrame = false, _lost = false, _moving = false;
};

Picture& ThePicture();

}  // namespace engine
