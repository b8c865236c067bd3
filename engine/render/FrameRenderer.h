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
  // `rim` tints the edges of objects, and its alpha is the strength. `gleam` is the colour of highlights. Its
  // alpha says how sharp the highlights are; 0 means no highlights.
  Color rim = Color::Clear(), gleam = Color::Clear();
};

// Draws each frame: first each camera draws the scene, then the canvases follow. Only the parts that differ
// from the last frame are drawn. Without a window or a picture in memory, all functions can be called, but
// nothing is drawn.
class FrameRenderer : public Tracked {
 public:
  FrameRenderer();
  ~FrameRenderer();

  // Whether there is a window or a picture in memory to draw on.
  bool isShown() const { return _card != nullptr; }
  // Whether the CPU draws, because there is no usable graphics card. Then drawing is slow.
  bool isDrawnByProcessor() const;
  SceneLight light;
  int frameRate = -1;  // the maximum number of frames per second; -1: GameWindow's default
  // The game sets a quality level and vertical sync, but this renderer ignores both.
  static constexpr std::string_view QualityNames[] = {"Low", "Medium", "High", "Ultra"};
  int qualityLevel = 1;
  bool verticalSync = true;
  bool skipsFrames = false;  // the game isn't visible, so frames aren't drawn

  // Raised for each enabled camera in each frame, before anything is drawn. If a listener calls Copy, the
  // copy is made directly before this camera draws.
  Event<Camera&> onCamera;
  // Raised at the start of the game, and again whenever the graphics card has lost all pictures. Then
  // pictures that aren't drawn in every frame have to be drawn again.
  Event<> onNewCard;

  // Shows a part of a mesh at each of `places`, in the next frame only.
  void DrawMesh(const Ref<Mesh>& mesh, int part, const Ref<Material>& material,
                std::span<const Matrix> places, const ShaderValues& properties = {}, int layer = 0);
  // Copies the picture `from` into `to`, scaled to fill `to`. For listeners of onCamera, null as `to` means
  // the screen. The material's colour tints the copy. These shaders change it further, with values of the
  // material or global ones:
  //   "Blur"     blurs the copy along "_PixelOffset", and tints it with "_BlurTintColor"
  //   "Kawase"   blurs it diagonally, by "_HalfPixelSize" and "_KawaseFilterIteration"; tints it like "Blur"
  //   "Outline"  draws a line in "_Color_Outer", "_Size_Outer" pixels wide, around all that isn't transparent
  //   "Pattern"  fills the background with rays in "_ColorR" on "_ColorG"; "_BackTex" can replace the rays
  //   "ImageEffects"  adds a glow to pixels brighter than "_BloomTreshold"; "_LutTex" changes the colours
  void Copy(const Ref<Texture>& from, const Ref<RenderTexture>& to, const Ref<Material>& material = {});
  // Copies the pixels of `from` into `into`, beginning at the lower left corner of both. If `from` is null,
  // copies the finished screen. Returns false if the game isn't shown or `into` has no pixels.
  bool Read(const Ref<RenderTexture>& from, Texture& into);

  // For a window that has lost its content: shows the next frame even if nothing has changed.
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
