#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "libs/base/Event.h"

namespace engine {

class Camera;
class FramePlan;
class GpuRenderer;
class Mesh;

// The light of the scene: one from the side, and what comes from all around.
struct SceneLight {
  Vector3 direction = Vector3(0.45f, -1, 0.6f).normalized();  // that it shines in
  Color color{0.9f, 0.83f, 0.71f, 1};
  Color sky{0.7f, 0.74f, 0.79f, 1}, ground{0.6f, 0.53f, 0.49f, 1};
  // Things take the rim's colour along their edges, as far as its alpha says. The alpha of the gleam is how
  // sharp it is; 0: there is none.
  Color rim = Color::Clear(), gleam = Color::Clear();
};

// What the player sees, frame by frame: first each camera draws the scene, then come the canvases. Of a frame
// only that is drawn which differs from the last one. With nobody to show it to, all calls are taken and
// nothing is drawn.
class FrameRenderer : public Tracked {
 public:
  FrameRenderer();
  ~FrameRenderer();

  // Whether there is a window, or a picture in memory.
  bool isShown() const { return _card != nullptr; }
  // There is no graphics card: each pixel takes its time.
  bool isDrawnByProcessor() const;
  SceneLight light;
  int frameRate = -1;  // frames a second, at most; -1 leaves it to the device
  // Changes nothing: it always draws as well as it can.
  static constexpr std::string_view QualityNames[] = {"Low", "Medium", "High", "Ultra"};
  int qualityLevel = 1;
  bool verticalSync = true;
  bool skipsFrames = false;  // nobody looks just now; what a camera is asked for by itself is still drawn

  // Each camera's turn in the frame, before it draws. This is the place for what works on pictures of the
  // scene: what it copies here becomes part of the frame, in this order.
  Event<Camera&> onCamera;

  // Shows a part of a mesh at each of these places in the next frame, and only there.
  void DrawMesh(const Ref<Mesh>& mesh, int part, const Ref<Material>& material,
                std::span<const Matrix> places, const ShaderValues& properties = {}, int layer = 0);
  // Copies a picture, scaled to fill the other. None stands for the screen, in a camera's turn. The
  // material's colour tints it, and five shaders do more, with the material's values or the global ones:
  //   "Blur"     smears it along "_PixelOffset" and tints it with "_BlurTintColor": the world behind windows
  //   "Kawase"   does the same across the corners, by "_HalfPixelSize" and "_KawaseFilterIteration"
  //   "Outline"  draws a line of "_Color_Outer", "_Size_Outer" wide, around all that isn't clear: a portrait
  //   "Pattern"  lays rays behind that, or what is red in "_BackTex", of "_ColorR" on "_ColorG"
  //   "ImageEffects"  lets glow what is brighter than "_BloomTreshold"; "_LutTex" changes all colours
  void Copy(const Ref<Texture>& from, const Ref<RenderTexture>& to, const Ref<Material>& material = {});
  // Takes a picture into a texture's own pixels, from the lower left corner of both. False, and nothing
  // changes, when there is no picture.
  bool Read(const Ref<RenderTexture>& from, Texture& into);

  // Shows the next frame in any case: the window has lost what it showed.
  void Refresh() { _lost = true; }
  // Whether this frame differs from the one before.
  bool isMoving() const { return _moving; }

 private:
  friend class Camera;
  friend class GameWindow;

  void SetCard(std::unique_ptr<GpuRenderer> card);
  void Draw();
  void TellCameras();
  void Render(Camera& camera);

  std::unique_ptr<GpuRenderer> _card;
  std::unique_ptr<FramePlan> _plan;
  std::vector<Ref<Camera>> _cameras;
  bool _inTurn = false, _lost = false, _moving = false;
};

FrameRenderer& TheFrameRenderer();

}  // namespace engine
