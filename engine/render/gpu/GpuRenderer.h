#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

#include "engine/render/Camera.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/Mesh.h"
#include "engine/render/gpu/Marks.h"
#include "engine/ui/drawing/DrawingList.h"

namespace engine {

class ShaderProgram;

// The colours of an object in the scene.
struct Coat {
  Color32 color;            // multiplies all other colours of the object
  Color32 dye{0, 0, 0, 0};  // for the parts of the mesh that can be dyed; transparent: not dyed
  // For vertices whose Finish::column isn't 0. The alpha says how much SceneView::bend bends the object.
  Color32 column;
  Color32 rim{0, 0, 0, 0};  // tints the edges and the outline; transparent: the usual dark outline
};

// A part of a mesh in its place.
struct SceneItem {
  const Mesh* mesh = nullptr;
  const Texture* texture = nullptr;  // null: white
  int part = 0;
  PartStyle style = PartStyle::twoSided;
  Coat coat;
  Matrix place;
  bool mirrors = false;  // the part is a mirror, and its texture is the reflection
};

// What happens to a picture while it is copied.
struct CopyLook {
  MEMBER_ENUM(Effect, int32_t, none, blur, outline, pattern, kawase, bright, finish)
  Effect effect = Effect::none;
  Color tint;
  // Blur: the distance between mixed pixels, in fractions of the picture. Outline: x is the width in pixels.
  Vector2 step;
  // Outline: `first`. Pattern: rays of `second` on `first`. Bright: `second` for lamps, `first` elsewhere.
  Color first, second;
  float threshold = 0;  // brighter pixels glow
  int32_t divisor = 1;  // how many times smaller the glow's picture is
  float grading = 0;    // how much the `guide` of Copy changes the colours
};

// What a camera sees.
struct SceneView {
  CameraClear clear = CameraClear::color;
  Color background;
  Matrix toClip;
  Vector3 forward;
  // Shifts points of bent objects by x and y times their squared distance from the camera's z, `bend.z`.
  Vector3 bend;
  float pixel = 0;         // the size of a pixel at a distance of 1 from the camera
  float outlineWidth = 0;  // in pixels; 0: near objects have wider outlines than far ones
  Color outline;           // transparent: a darker shade of each object
  bool mirrored = false;
  // Up to this distance, glowing objects are marked as lamps, with slightly less alpha.
  float lampReach = 0;
  bool moves = false;  // the camera moved in this frame and in the one before
  SceneLight light;
  std::span<const SceneItem> items;
};

// Draws with OpenGL, in the current context. Meshes and textures stay on the card until they are changed or
// destroyed.
//
// Most of a picture stays the same from frame to frame. So each picture remembers what it was made of, and
// only the region that differs is drawn again. Everything that touches it is drawn, in the usual order, so
// the result is the same as if all were drawn.
class GpuRenderer {
 public:
  GpuRenderer();
  ~GpuRenderer();

  bool isProcessor() const { return _isProcessor; }
  // Frees the graphics card's memory of destroyed assets.
  void Tidy();
  // Draws what several cameras see, one after the other. The first camera also fills the background. If
  // `into` is null, the scene is drawn for the screen.
  void DrawScene(const RenderTexture* into, std::span<const SceneView> views);
  // Draws the canvases in front of the scene. Returns false if the finished screen hasn't changed.
  bool DrawCanvases(const DrawingList& list);
  // `guide` is a table that changes the colours, or the picture of a pattern.
  void Copy(const Texture& from, const RenderTexture* to, const CopyLook& look,
            const Texture* guide = nullptr);
  // Copies the lower left part of a picture, as much as `into` has room for. If `from` is null, the
  // finished screen is copied.
  void Read(const RenderTexture* from, Texture& into);
  // Copies the finished screen to the window.
  void Show();

 private:
  // A scene is drawn into this buffer first, and then copied into the Target. For smooth edges, it has
  // several samples for each pixel. A draft has only one, which halves the work: it is used while the camera
  // moves, if the CPU has to draw.
  struct Board {
    Board(Vector2 size, bool isDraft);
    ~Board();
    bool isDraft;
    uint32_t samples = 0, texture = 0, depth = 0, frame = 0;
  };
  // A picture on the graphics card to draw on.
  struct Target {
    Vector2 size;
    uint32_t texture = 0, frame = 0;
    std::vector<Mark> marks;           // what the picture is made of
    uint64_t version = 0, before = 0;  // current and previous version, unique among all pictures
    Region changed;                    // where these two versions differ
    uint64_t source = 0;               // for a copy: the version of the original
    std::unique_ptr<Board> board;
  };
  // A Texture's pixels on the graphics card, as of `version`.
  struct Surface {
    uint32_t texture = 0, version = 0;
  };
  // How much of a ShapePage is on the graphics card.
  struct Page {
    uint32_t texture = 0, version = 0, generation = 0;
    int height = 0;
    size_t shapeCount = 0;
  };
  struct Instance {
    Matrix place;
    Coat coat;
  };
  struct Shape {
    uint32_t version = 0;
    uint32_t array = 0, vertices = 0, indices = 0;
    struct Part {
      uint32_t first, count;
    };
    std::vector<Part> parts;
  };

  // If `texture` is null, returns the target for the scene on the screen.
  Target& TargetOf(const RenderTexture* texture);
  static void SetSize(Target& target, Vector2 size, bool isGlow = false);  // isGlow: colours may exceed 1
  static void Free(const Target& target);
  // Stores `marks` in `target`, and returns the target's region that has to be drawn again. If `target` is a
  // copy of `source`, changes in `source` also affect the copy's pixels up to `around` pixels away.
  Region Change(Target& target, std::vector<Mark> marks, const Target* source = nullptr, int around = 0);
  void Paint(const Target& target, uint32_t texture, bool isDrawn, const CopyLook& look);
  void DrawGlow(const Texture& from, const CopyLook& look);
  uint32_t TextureOf(const Texture* texture);
  uint32_t TextureOf(const ShapePage& page);
  Shape& ShapeOf(const Mesh& mesh);
  static void Free(const Shape& shape);
  Fingerprint PrintOf(const Texture* texture) const;
  std::vector<Mark> MarksOf(std::span<const SceneView> views, const Target& target, bool isDraft) const;
  void LookThrough(const SceneView& view, Vector2 size);
  void DrawItems(const SceneView& view, std::span<SceneItem> items);
  void DrawSorted(std::span<const SceneItem> items, bool outlines = false);

  std::unique_ptr<ShaderProgram> _painted, _pictured, _mirroring, _outline, _canvas, _outlinedCanvas;
  std::unique_ptr<ShaderProgram> _copies[7];      // by effect, made when first needed
  std::unordered_map<uint64_t, Target> _targets;  // by the texture's id; 0: the scene on the screen
  Target _screen, _glow, _smeared;
  uint64_t _lastVersion = 0;
  bool _isProcessor = false;  // the CPU draws, because there is no usable graphics card
  std::unordered_map<uint64_t, Surface> _surfaces;
  std::unordered_map<uint64_t, Shape> _shapes;
  std::unordered_map<const ShapePage*, Page> _pages;
  std::vector<Instance> _instanceList;
  size_t _waitingTriangles = 0;
  uint32_t _white = 0, _clear = 0;  // textures of one pixel
  uint32_t _canvasArray = 0, _canvasVertices = 0, _canvasIndices = 0;
  uint32_t _instances = 0, _emptyArray = 0;
};

}  // namespace engine
