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

// The light of the scene: one directed light, and ambient light from the sky and the ground.
struct SceneLight {
  Vector3 direction = Vector3(0.45f, -1, 0.6f).normalized();  // in which the light shines
  Color color{0.9f, 0.83f, 0.71f, 1};
  Color sky{0.7f, 0.74f, 0.79f, 1}, ground{0.6f, 0.53f, 0.49f, 1};
  // `rim` tints the edges of things, as strongly as its alpha says. `gleam` is the colour of highlights; its
  // alpha says how sharp they are, and 0 means none.
  Color rim = Color::Clear(), gleam = Color::Clear();
};

// Draws each frame: first each camera draws the scene, then the canvases follow. Only the parts that differ
// from the last frame are drawn. Without a window or a picture in memory all functions can be called, but
// nothing is drawn.
class FrameRenderer : public Tracked {
 public:
  FrameRenderer();
  ~FrameRenderer();

  // Whether there is a window, or a picture in memory.
  bool isShown() const { return _card != nullptr; }
  // Whether the processor draws, because there is no graphics card. Then each pixel is slow.
  bool isDrawnByProcessor() const;
  SceneLight light;
  int frameRate = -1;  // frames a second, at most; -1 leaves it to the device
  // Quality level and vertical sync have no effect: everything is always drawn in the best quality.
  static constexpr std::string_view QualityNames[] = {"Low", "Medium", "High", "Ultra"};
  int qualityLevel = 1;
  bool verticalSync = true;
  bool skipsFrames = false;  // the game isn't visible, so frames aren't drawn

  // Raised before each camera draws. Listeners may call Copy to work on pictures of the scene: the copy is
  // made at this point of the frame.
  Event<Camera&> onCamera;
  // Raised when a graphics card is used for the first time, or again after it has lost its memory. Pictures
  // that aren't drawn in every frame have to be drawn again.
  Event<> onNewCard;

  // Shows a part of a mesh at each of `places`, but only in the next frame that is drawn.
  void DrawMesh(const Ref<Mesh>& mesh, int part, const Ref<Material>& material,
                std::span<const Matrix> places, const ShaderValues& properties = {}, int layer = 0);
  // Copies the picture `from` into `to`, scaled to fill `to`. Inside onCamera, `to` may be none, which means
  // the screen. The material's colour tints the copy. Five shaders do more, with the material's values or the
  // global ones:
  //   "Blur"     smears it along "_PixelOffset" and tints it with "_BlurTintColor": the world behind windows
  //   "Kawase"   does the same across the corners, by "_HalfPixelSize" and "_KawaseFilterIteration"
  //   "Outline"  draws a line of "_Color_Outer", "_Size_Outer" wide, around all that isn't transparent
  //   "Pattern"  puts rays of "_ColorR" on "_ColorG" behind the picture; "_BackTex" can replace the rays
  //   "ImageEffects"  lets things glow that are brighter than "_BloomTreshold"; "_LutTex" changes colours
  void Copy(const Ref<Texture>& from, const Ref<RenderTexture>& to, const Ref<Material>& material = {});
  // Copies a picture into the pixels of `into`, beginning at the lower left corner of both. Returns false and
  // changes nothing when there is no picture.
  bool Read(const Ref<RenderTexture>& from, Texture& into);

  // Shows the next frame even if nothing has changed, because the window has lost its content.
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
