/*
 * Draws scenes, canvases and copies of pictures with OpenGL, and repeats only the parts that have
 * changed. A target keeps the marks of what it shows; DrawScene, DrawCanvases and Copy build new
 * marks, and Change compares them and returns the region to draw. The window's scene has a target
 * of its own, which DrawCanvases copies to _screen before it adds the graphics, and Show copies
 * _screen to the window. Textures and meshes are uploaded when first needed and again when their
 * version changes. An OpenGL context must be current from the constructor to the destructor.
 */
#include "engine/render/gpu/GpuRenderer.h"

#define GL_GLEXT_PROTOTYPES
#include <GL/glcorearb.h>
#include <malloc.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <tuple>

#include "engine/device/Screen.h"
#include "engine/render/gpu/SceneShaders.h"
#include "engine/render/gpu/ShaderProgram.h"
#include "libs/base/Errors.h"

namespace engine {
namespace {

// When the CPU draws, its other cores wait for a glFlush before they begin. So glFlush is called after this
// many triangles.
constexpr size_t MaxWaitingTriangles = 16'000;

// How far a glow spreads, in pixels of the small picture on which it is drawn: four by the blur, and one each
// by shrinking and enlarging that picture.
constexpr int GlowReach = 6;

// The vertex shaders of the scene share the text in Placing, which must come first so that they
// can use it.
std::unique_ptr<ShaderProgram> SceneProgram(const char* vertexText, const char* fragmentText) {
  return std::make_unique<ShaderProgram>((std::string(shaders::Placing) + vertexText).c_str(), fragmentText);
}

std::unique_ptr<ShaderProgram> CanvasProgram(const char* coloring) {
  return std::make_unique<ShaderProgram>(shaders::Canvas,
                                         (std::string(shaders::CanvasPixel) + coloring).c_str());
}

// ---- the memory layout of meshes

struct SceneVertexData {
  // The offsets come from offsetof, but a changed type or number of components also needs a change
  // of the Attribute calls in ShapeOf.
  Vector3 place, normal;
  Vector2 uv;
  Color32 paint;
  Finish finish;
};

// OpenGL takes the data from the buffer that is bound to GL_ARRAY_BUFFER at this moment, so bind
// that first. Bytes reach the shader as 0 to 1, so 255 becomes 1; floats stay as they are.
void Attribute(uint32_t location, int count, GLenum type, size_t size, size_t offset) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, type == GL_UNSIGNED_BYTE, GLsizei(size),
                        reinterpret_cast<const void*>(offset));
}

// The buffer stays bound, which the callers rely on. An index buffer is also remembered by the
// bound vertex array, so that array must be bound before.
uint32_t NewBuffer(GLenum kind) {
  uint32_t buffer = 0;
  glGenBuffers(1, &buffer);
  glBindBuffer(kind, buffer);
  return buffer;
}

template <class T>
void Fill(GLenum kind, const std::vector<T>& list, GLenum use) {
  // Replaces the whole storage, so draws that were issued earlier still see the old data.
  glBufferData(kind, GLsizeiptr(list.size() * sizeof(T)), list.data(), use);
}

// The texture stays bound. With a mipmap filter it can't be used until its mipmaps exist, so the
// caller has to make them.
uint32_t NewTexture(GLint smallFilter) {
  uint32_t texture = 0;
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smallFilter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return texture;
}

uint32_t NewPixel(Color32 color) {
  uint32_t texture = NewTexture(GL_LINEAR);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &color);
  return texture;
}

uint32_t NewTexture(Vector2 size, GLint format = GL_RGBA8) {
  uint32_t texture = NewTexture(GL_LINEAR);
  // No pixels are passed, but OpenGL ES requires a type that fits the format.
  const GLenum type = format == GL_RGBA16F ? GL_HALF_FLOAT : GL_UNSIGNED_BYTE;
  glTexImage2D(GL_TEXTURE_2D, 0, format, GLsizei(size.x), GLsizei(size.y), 0, GL_RGBA, type, nullptr);
  return texture;
}

// Asking for more samples than the card offers is an error, hence the limit. With 0 samples this
// is ordinary storage.
uint32_t NewSamples(GLenum format, Vector2 size, int samples) {
  GLint most = 0;
  glGetIntegerv(GL_MAX_SAMPLES, &most);
  uint32_t buffer = 0;
  glGenRenderbuffers(1, &buffer);
  glBindRenderbuffer(GL_RENDERBUFFER, buffer);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, std::min(most, samples), format, GLsizei(size.x),
                                   GLsizei(size.y));
  return buffer;
}

// The scissor test also limits blits, so it must be off here. From a frame with several samples
// per pixel, the blit mixes them into one; that requires equal rectangles on both sides, as here.
void CopyFrame(uint32_t from, uint32_t to, const Region& region) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  for (auto [left, low, right, high] : region)
    glBlitFramebuffer(left, low, right, high, left, low, right, high, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// `right` and `high` lie just outside the rectangle: left 10 and right 30 make a width of 20.
void LimitTo(const PixelRect& rect) {
  glScissor(rect.left, rect.low, rect.right - rect.left, rect.high - rect.low);
}

void Begin(uint32_t frame, Vector2 size) {
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  glViewport(0, 0, GLsizei(size.x), GLsizei(size.y));
}

// Frees and removes the entries of destroyed assets, whose ids are the keys.
template <class T, class Free>
void ForgetDestroyed(std::unordered_map<uint64_t, T>& all, const Free& free) {
  // Key 0 belongs to the window's scene, which has no asset, so it always stays.
  std::erase_if(all, [&](const auto& entry) {
    if (entry.first == 0 || RenderAsset::Exists(entry.first)) return false;
    free(entry.second);
    return true;
  });
}

// When the CPU draws, OpenGL allocates some megabytes for each frame and frees them again. If they were
// returned to the system, mapping them again page by page could take longer than the drawing.
void KeepFreedMemory() {
  mallopt(M_TRIM_THRESHOLD, 32 << 20);
  // From this size on, freed blocks are returned to the system. The call above keeps this limit from
  // adjusting itself.
  mallopt(M_MMAP_THRESHOLD, 1 << 20);
}

// Null gives false, because dynamic_cast returns null for it.
bool IsDrawn(const Texture* texture) { return dynamic_cast<const RenderTexture*>(texture) != nullptr; }

}  // namespace

GpuRenderer::GpuRenderer()
    : _painted(SceneProgram(shaders::Lit, shaders::Painted)),
      _pictured(SceneProgram(shaders::Lit, shaders::Pictured)),
      _mirroring(SceneProgram(shaders::Lit, shaders::Mirroring)),
      _outline(SceneProgram(shaders::OutlineVertex, shaders::Painted)),
      _canvas(CanvasProgram(shaders::Tinted)),
      _outlinedCanvas(CanvasProgram(shaders::Outlined)) {
  KeepFreedMemory();
  // This is the name of Mesa's renderer that runs on the CPU. DrawScene draws drafts only there.
  _isProcessor = std::strstr(reinterpret_cast<const char*>(glGetString(GL_RENDERER)), "llvmpipe") != nullptr;
  // The rows of pixels follow each other without gaps. By default OpenGL expects rows to begin at
  // multiples of 4 bytes, so a row of 5 rgb24 pixels, 15 bytes long, would shift all rows after
  // it.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  // Colours are expected to be multiplied by their alpha already, which is why the source counts
  // in full.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

  // TextureOf returns these two for a missing texture and for a picture on which nothing was drawn
  // yet.
  _white = NewPixel(Color::White());
  _clear = NewPixel(Color::Clear());

  // Paint draws without any vertex data, but OpenGL's core profile still demands a bound vertex
  // array.
  glGenVertexArrays(1, &_emptyArray);
  glGenVertexArrays(1, &_canvasArray);
  // Bound before the buffers are made, so that it remembers the index buffer and the attributes
  // below.
  glBindVertexArray(_canvasArray);
  _canvasVertices = NewBuffer(GL_ARRAY_BUFFER);
  _canvasIndices = NewBuffer(GL_ELEMENT_ARRAY_BUFFER);
  Attribute(0, 2, GL_FLOAT, sizeof(UIVertex), offsetof(UIVertex, position));
  Attribute(1, 4, GL_UNSIGNED_BYTE, sizeof(UIVertex), offsetof(UIVertex, color));
  Attribute(2, 2, GL_FLOAT, sizeof(UIVertex), offsetof(UIVertex, uv));
  // Comes last, because it takes the place of the canvas vertices at GL_ARRAY_BUFFER, from which
  // Attribute takes its data.
  _instances = NewBuffer(GL_ARRAY_BUFFER);
}

// OpenGL ignores the deletion of name 0, so targets that were never used need no check.
GpuRenderer::~GpuRenderer() {
  for (auto& [id, target] : _targets) Free(target);
  for (const Target* target : {&_screen, &_glow, &_smeared}) Free(*target);
  for (auto& [id, shape] : _shapes) Free(shape);
  for (auto& [id, surface] : _surfaces) glDeleteTextures(1, &surface.texture);
  for (auto& [page, surface] : _pages) glDeleteTextures(1, &surface.texture);
  for (uint32_t texture : {_white, _clear}) glDeleteTextures(1, &texture);
  for (uint32_t buffer : {_canvasVertices, _canvasIndices, _instances}) glDeleteBuffers(1, &buffer);
  for (uint32_t array : {_canvasArray, _emptyArray}) glDeleteVertexArrays(1, &array);
}

// ---- targets

GpuRenderer::Target& GpuRenderer::TargetOf(const RenderTexture* texture) {
  // Null means the window's scene, which has key 0. The size is compared at each call, so a
  // resized window or picture gets a new target here.
  Target& target = _targets[texture ? texture->id() : 0];
  SetSize(target, texture ? texture->size() : TheScreen().size());
  return target;
}

// A new size makes a new target without marks, so the next drawing finds everything changed. The
// glow uses 16-bit floats, which can hold values above 1.
void GpuRenderer::SetSize(Target& target, Vector2 size, bool isGlow) {
  if (target.texture && target.size == size) return;
  Free(target);
  target = {.size = size, .texture = NewTexture(size, isGlow ? GL_RGBA16F : GL_RGBA8)};
  glGenFramebuffers(1, &target.frame);
  glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture, 0);
  glClearColor(0, 0, 0, 0);
  // The content of a new texture is undefined. The scissor test must be off, or only a part would
  // be cleared.
  glClear(GL_COLOR_BUFFER_BIT);
}

void GpuRenderer::Free(const Target& target) {
  glDeleteTextures(1, &target.texture);
  glDeleteFramebuffers(1, &target.frame);
}

// Stores the new marks and returns the region that differs. The caller must then draw this region,
// because the target already counts as up to date. With a source, the places where that has
// changed are added, grown by `around` pixels.
Region GpuRenderer::Change(Target& target, std::vector<Mark> marks, const Target* source, int around) {
  Region changed = Difference(target.marks, marks);
  if (source && target.source != source->version) {
    // A source remembers only its last change. If it went from version 7 to 12 to 15, a copy made
    // at 12 needs just the changed rectangles, but one made at 7 must be renewed as a whole.
    if (target.source == source->before)
      for (const PixelRect& rect : source->changed)
        changed.Add(rect.Grown(around).Overlap(Whole(target.size)));
    else
      changed.Add(Whole(target.size));
    target.source = source->version;
  }
  target.marks = std::move(marks);
  if (changed.isEmpty()) return changed;
  // The number comes from a counter that all targets share, so a target that is made anew never
  // repeats an old version. If nothing changed, the version stays, and copies of this target have
  // nothing to do either.
  target.before = target.version;
  target.version = ++_lastVersion;
  target.changed = changed;
  return changed;
}

// A draft is drawn on a texture, because Paint reads it afterwards. Otherwise each pixel has up to
// four samples, which CopyFrame mixes.
GpuRenderer::Board::Board(Vector2 size, bool isDraft) : isDraft(isDraft) {
  glGenFramebuffers(1, &frame);
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  if (isDraft) {
    texture = NewTexture(size);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
  } else {
    samples = NewSamples(GL_RGBA8, size, 4);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, samples);
  }
  // Colour and depth must have the same number of samples, or the frame can't be drawn on.
  depth = NewSamples(GL_DEPTH_COMPONENT24, size, isDraft ? 0 : 4);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
}

GpuRenderer::Board::~Board() {
  glDeleteFramebuffers(1, &frame);
  glDeleteTextures(1, &texture);
  for (uint32_t buffer : {samples, depth}) glDeleteRenderbuffers(1, &buffer);
}

// The three lists are keyed by asset ids and don't keep the assets alive, so entries would
// otherwise remain after their assets are gone.
void GpuRenderer::Tidy() {
  ForgetDestroyed(_targets, [](const Target& target) { Free(target); });
  ForgetDestroyed(_surfaces, [](const Surface& surface) { glDeleteTextures(1, &surface.texture); });
  ForgetDestroyed(_shapes, [](const Shape& shape) { Free(shape); });
}

// ---- textures

uint32_t GpuRenderer::TextureOf(const Texture* texture) {
  // White leaves a colour unchanged when it is multiplied by the texture.
  if (!texture) return _white;
  if (IsDrawn(texture)) {
    auto target = _targets.find(texture->id());
    return target == _targets.end() ? _clear : target->second.texture;
  }
  Surface& surface = _surfaces[texture->id()];
  if (surface.texture && surface.version == texture->version()) return surface.texture;
  if (!surface.texture) surface.texture = NewTexture(GL_LINEAR_MIPMAP_LINEAR);
  surface.version = texture->version();
  bool rgb = texture->format() == TextureFormat::rgb24;
  // The raw data begin with the lowest row, as OpenGL expects, so nothing is flipped.
  glBindTexture(GL_TEXTURE_2D, surface.texture);
  glTexImage2D(GL_TEXTURE_2D, 0, rgb ? GL_RGB8 : GL_RGBA8, texture->width(), texture->height(), 0,
               rgb ? GL_RGB : GL_RGBA, GL_UNSIGNED_BYTE, texture->rawData().data());
  // Needed after each upload, because the smaller levels would otherwise be missing or show the
  // old picture.
  glGenerateMipmap(GL_TEXTURE_2D);
  return surface.texture;
}

// Stands for the content without reading the pixels. What the card draws doesn't show in the
// texture's own version, so the target's version is used for it.
Fingerprint GpuRenderer::PrintOf(const Texture* texture) const {
  Fingerprint print;
  if (!texture) return print;
  auto drawn = _targets.find(texture->id());
  print.Add(texture->id());
  print.Add(drawn == _targets.end() ? texture->version() : drawn->second.version);
  return print;
}

uint32_t GpuRenderer::TextureOf(const ShapePage& page) {
  Page& known = _pages[&page];
  if (known.texture && known.version == page.version) return known.texture;
  if (!known.texture) known.texture = NewTexture(GL_LINEAR);
  glBindTexture(GL_TEXTURE_2D, known.texture);
  // A new height or generation uploads the whole page. Otherwise only the shapes after the first
  // shapeCount are sent, so within a generation shapes may only be appended, and the pixels of
  // older ones must stay.
  if (known.height != page.height || known.generation != page.generation) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, page.width, page.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 page.pixels.data());
  } else {
    // Lets OpenGL pick a small rectangle out of the wide page. In a page 1024 wide, a shape at
    // (10, 2) begins at pixel 2058.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, page.width);
    for (const Rect& shape : std::span(page.shapes).subspan(known.shapeCount)) {
      auto x = int(shape.x), y = int(shape.y);
      glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, int(shape.width), int(shape.height), GL_RGBA, GL_UNSIGNED_BYTE,
                      &page.pixels[size_t(y * page.width + x)]);
    }
    // Must go back to 0, or the next upload of another picture would be read with this page's row
    // length.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
  }
  known = {known.texture, page.version, page.generation, page.height, page.shapes.size()};
  return known.texture;
}

// ---- the scene

GpuRenderer::Shape& GpuRenderer::ShapeOf(const Mesh& mesh) {
  // Returns the uploaded mesh, and rebuilds it completely if the mesh's version has changed.
  Shape& shape = _shapes[mesh.id()];
  if (shape.array && shape.version == mesh.version()) return shape;
  Free(shape);
  shape = {.version = mesh.version()};

  size_t count = mesh.vertices().size();
  std::vector<SceneVertexData> vertices(count);
  for (size_t i = 0; i < count; ++i) vertices[i].place = mesh.vertices()[i];
  // A list counts only if it has one entry for each vertex; the others are ignored, so that
  // nothing is read past their end. Normals are computed instead, while other values keep their
  // defaults.
  std::vector<Vector3> normals = mesh.normals().size() == count ? mesh.normals() : mesh.SmoothNormals();
  for (size_t i = 0; i < count; ++i) vertices[i].normal = normals[i];
  if (mesh.uvs().size() == count)
    for (size_t i = 0; i < count; ++i) vertices[i].uv = mesh.uvs()[i];
  if (mesh.colors().size() == count)
    for (size_t i = 0; i < count; ++i) vertices[i].paint = mesh.colors()[i];
  if (mesh.finishes().size() == count)
    for (size_t i = 0; i < count; ++i) vertices[i].finish = mesh.finishes()[i];
  std::vector<uint32_t> indices;
  for (int part = 0; part < mesh.partCount(); ++part) {
    const std::vector<int>& triangles = mesh.triangles(part);
    shape.parts.push_back({uint32_t(indices.size()), uint32_t(triangles.size())});
    // The mesh may have fewer vertices than when its triangles were set. Vertex 0 replaces the missing ones.
    for (int corner : triangles) indices.push_back(size_t(corner) < count ? uint32_t(corner) : 0);
  }
  // Without vertices even vertex 0 is missing, so the parts stay in the list but draw nothing.
  if (count == 0) shape.parts.assign(shape.parts.size(), {0, 0});

  glGenVertexArrays(1, &shape.array);
  // The array must be bound first: it remembers the index buffer and all attributes, so that
  // DrawSorted has to bind nothing else to draw.
  glBindVertexArray(shape.array);
  shape.vertices = NewBuffer(GL_ARRAY_BUFFER);
  Fill(GL_ARRAY_BUFFER, vertices, GL_STATIC_DRAW);
  shape.indices = NewBuffer(GL_ELEMENT_ARRAY_BUFFER);
  Fill(GL_ELEMENT_ARRAY_BUFFER, indices, GL_STATIC_DRAW);
  constexpr size_t size = sizeof(SceneVertexData);
  Attribute(0, 3, GL_FLOAT, size, offsetof(SceneVertexData, place));
  Attribute(1, 3, GL_FLOAT, size, offsetof(SceneVertexData, normal));
  Attribute(2, 2, GL_FLOAT, size, offsetof(SceneVertexData, uv));
  Attribute(3, 4, GL_UNSIGNED_BYTE, size, offsetof(SceneVertexData, paint));
  Attribute(4, 3, GL_UNSIGNED_BYTE, size, offsetof(SceneVertexData, finish));
  // From here on the attributes read from the instance buffer. DrawSorted only refills that
  // buffer, so the array stays valid.
  glBindBuffer(GL_ARRAY_BUFFER, _instances);
  for (uint32_t i = 0; i < 4; ++i) {
    // An attribute holds at most four floats, so the matrix takes locations 5 to 8, 16 bytes
    // apart: location 7 begins at byte 32. The coat's four colours take 9 to 12.
    Attribute(5 + i, 4, GL_FLOAT, sizeof(Instance), offsetof(Instance, place) + i * 16);
    Attribute(9 + i, 4, GL_UNSIGNED_BYTE, sizeof(Instance), offsetof(Instance, coat) + i * sizeof(Color32));
  }
  // These values advance once per instance instead of once per vertex.
  for (uint32_t location = 5; location < 13; ++location) glVertexAttribDivisor(location, 1);
  return shape;
}

void GpuRenderer::Free(const Shape& shape) {
  glDeleteVertexArrays(1, &shape.array);
  for (uint32_t buffer : {shape.vertices, shape.indices}) glDeleteBuffers(1, &buffer);
}

// Draws the views on top of each other, and only in the changed rectangles. The board keeps its
// picture between frames, so the other parts are still there.
void GpuRenderer::DrawScene(const RenderTexture* into, std::span<const SceneView> views) {
  Target& target = TargetOf(into);
  // Since the marks contain isDraft, the end of a movement changes them all, and the picture is
  // drawn again in full quality.
  const bool isDraft = _isProcessor && views.front().moves;
  const Region changed = Change(target, MarksOf(views, target, isDraft));
  if (changed.isEmpty()) return;

  std::unique_ptr<Board>& board = target.board;
  if (!board || board->isDraft != isDraft) board = std::make_unique<Board>(target.size, isDraft);
  Begin(board->frame, target.size);
  glEnable(GL_SCISSOR_TEST);
  size_t firstMark = 0;
  for (const SceneView& view : views) {
    LookThrough(view, target.size);
    // Skips the view's own mark. With views of 3 and 2 items, the marks 0 and 4 belong to the
    // views, 1 to 3 and 5 to 6 to the items.
    std::span marks = std::span(target.marks).subspan(firstMark + 1, view.items.size());
    firstMark += marks.size() + 1;
    for (const PixelRect& rect : changed) {
      LimitTo(rect);
      // glClear keeps to the scissor rectangle. Only the first view clears the colour, because the
      // later ones add to its picture.
      if (&view == &views.front())
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
      else if (view.clear == CameraClear::depth)
        glClear(GL_DEPTH_BUFFER_BIT);
      // A separate list, because DrawItems sorts it, while the marks follow the order of
      // view.items.
      std::vector<SceneItem> met;
      for (size_t i = 0; i < view.items.size(); ++i)
        if (marks[i].pixels.Meets(rect)) met.push_back(view.items[i]);
      DrawItems(view, met);
    }
  }
  // Must be off before CopyFrame and Paint, which would otherwise reach only the last rectangle.
  glDisable(GL_SCISSOR_TEST);
  if (!isDraft) return CopyFrame(board->frame, target.frame, changed);
  // Mixes each pixel with a little of its neighbours, which softens the edges.
  Paint(target, board->texture, true,
        {.effect = CopyLook::Effect::kawase, .step = {0.4f / target.size.x, 0.4f / target.size.y}});
}

// Lists what a picture of the scene is made of: for each view its own Mark, then those of its items.
std::vector<Mark> GpuRenderer::MarksOf(std::span<const SceneView> views, const Target& target,
                                       bool isDraft) const {
  std::vector<Mark> marks;
  for (const SceneView& view : views) {
    Fingerprint eye = LookOf(view);
    eye.Add(isDraft);
    marks.push_back({eye, Whole(target.size)});
    for (const SceneItem& item : view.items) {
      Fingerprint look = LookOf(item);
      look.Add(PrintOf(item.texture));
      // Each item includes the view's fingerprint, so a moved camera or another light changes
      // every mark of that view.
      look.Add(eye);
      const size_t number = marks.size();
      // An item with the same look at the same index covers the same pixels, which saves computing
      // them again.
      const bool stays = number < target.marks.size() && target.marks[number].look == look;
      marks.push_back({look, stays ? target.marks[number].pixels : PixelsOf(item, view, target.size)});
    }
  }
  return marks;
}

void GpuRenderer::LookThrough(const SceneView& view, Vector2 size) {
  // In OpenGL these values belong to a program, so each program that DrawSorted may choose needs
  // them.
  for (const ShaderProgram* program : {_painted.get(), _pictured.get(), _mirroring.get(), _outline.get()}) {
    program->Use();
    program->Set("size", size);
    program->Set("toClip", view.toClip);
    program->Set("forward", view.forward);
    program->Set("bend", view.bend);
    program->Set("pixel", view.pixel);
    program->Set("width", view.outlineWidth);
    program->Set("line", view.outline);
    program->Set("lampReach", view.lampReach);
    program->Set("lightWay", view.light.direction.normalized());
    program->Set("light", view.light.color);
    program->Set("sky", view.light.sky);
    program->Set("ground", view.light.ground);
    program->Set("edge", view.light.rim);
    program->Set("gleam", view.light.gleam);
  }
  const Color& ground = view.background;
  // Multiplied by alpha, as the blending expects: (1, 0.5, 0) with alpha 0.5 is cleared to (0.5,
  // 0.25, 0, 0.5).
  glClearColor(ground.r * ground.a, ground.g * ground.a, ground.b * ground.a, ground.a);
  // A mirrored view reverses the direction in which the corners of a triangle run, so front and
  // back would be swapped without this.
  glFrontFace(view.mirrored ? GL_CCW : GL_CW);
}

// Draws the opaque objects first: those with outlines, then the others. In both groups wide objects, such as
// floors, come last, because others hide much of them. Equal objects are drawn together. Transparent objects
// follow, the farthest first. The sorting is stable, so that the result is the same when only some objects
// are drawn again.
void GpuRenderer::DrawItems(const SceneView& view, std::span<SceneItem> items) {
  auto clear = std::stable_partition(
      items.begin(), items.end(), [](const SceneItem& item) { return item.style != PartStyle::seeThrough; });
  auto outlined = std::stable_partition(
      items.begin(), clear, [](const SceneItem& item) { return item.style == PartStyle::outlined; });
  auto kind = [](const SceneItem& item) {
    // The width comes first to put wide objects last. The other values bring equal objects next to
    // each other, as DrawSorted needs.
    return std::tuple(item.mesh->bounds().size.x, item.mesh->id(), item.part, item.style, item.texture);
  };
  std::ranges::stable_sort(items.begin(), outlined, {}, kind);
  std::ranges::stable_sort(outlined, clear, {}, kind);
  // Sorts by the depth of the object's origin. The minus puts the farthest first: depths 10 and 30
  // become -10 and -30.
  std::ranges::stable_sort(clear, items.end(), {}, [&](const SceneItem& item) {
    const Matrix& place = item.place;
    return -(view.toClip * Vector4{place(0, 3), place(1, 3), place(2, 3), 1}).z;
  });
  glEnable(GL_DEPTH_TEST);
  DrawSorted({items.begin(), clear});
  // Draws the outlined objects a second time, showing only the sides that face away. The depth
  // test hides them wherever the object itself is in front.
  glCullFace(GL_FRONT);
  DrawSorted({items.begin(), outlined}, true);
  glCullFace(GL_BACK);
  glEnable(GL_BLEND);
  // Transparent objects are hidden by opaque ones, but must not hide each other.
  glDepthMask(GL_FALSE);
  DrawSorted({clear, items.end()});
  // glClear obeys this setting too, so the depth of the next rectangle couldn't be cleared without
  // it.
  glDepthMask(GL_TRUE);
  // Paint and DrawCanvases expect culling and the depth test to be off.
  glDisable(GL_CULL_FACE);
  glDisable(GL_BLEND);
  glDisable(GL_DEPTH_TEST);
}

// Draws each run of equal neighbours with one call. The order A, A, B, A takes three calls, with
// 2, 1 and 1 instances, so the order of transparent objects is kept.
void GpuRenderer::DrawSorted(std::span<const SceneItem> items, bool outlines) {
  std::vector<Instance>& instances = _instanceList;
  for (size_t first = 0, next; first < items.size(); first = next) {
    const SceneItem& kind = items[first];
    instances.clear();
    for (next = first; next < items.size(); ++next) {
      const SceneItem& item = items[next];
      if (std::tie(item.mesh, item.part, item.style, item.texture) !=
          std::tie(kind.mesh, kind.part, kind.style, kind.texture))
        break;
      instances.push_back({item.place, item.coat});
    }
    Shape& shape = ShapeOf(*kind.mesh);
    Shape::Part part = shape.parts[size_t(kind.part)];
    const ShaderProgram& program = outlines       ? *_outline
                                   : kind.mirrors ? *_mirroring
                                   : kind.texture ? *_pictured
                                                  : *_painted;
    program.Use();
    bool twoSided = kind.style == PartStyle::twoSided;
    // Set for each run, because the run before may have left it the other way.
    if (twoSided)
      glDisable(GL_CULL_FACE);
    else
      glEnable(GL_CULL_FACE);
    if (!outlines) program.Set("twoSided", twoSided);
    if (!outlines && kind.texture) {
      glBindTexture(GL_TEXTURE_2D, TextureOf(kind.texture));
      program.Set("drawn", IsDrawn(kind.texture));
    }
    // Bound again each time, because ShapeOf binds other buffers when it uploads a mesh.
    glBindBuffer(GL_ARRAY_BUFFER, _instances);
    Fill(GL_ARRAY_BUFFER, instances, GL_STREAM_DRAW);
    glBindVertexArray(shape.array);
    // The offset is in bytes, and an index has 4: a part that begins at index 6 begins at byte 24.
    glDrawElementsInstanced(GL_TRIANGLES, GLsizei(part.count), GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(size_t(part.first) * 4), GLsizei(instances.size()));
    // Counts on across calls. A part with 300 indices in 50 places adds 5000 triangles, so the
    // fourth such draw causes a flush.
    _waitingTriangles += part.count / 3 * instances.size();
    if (_waitingTriangles < MaxWaitingTriangles) continue;
    glFlush();
    _waitingTriangles = 0;
  }
}

// ---- canvases

bool GpuRenderer::DrawCanvases(const DrawingList& list) {
  // Returns false if neither the scene nor a graphic has changed; _screen then still holds the
  // right picture.
  Target &scene = TargetOf(nullptr), &screen = _screen;
  SetSize(screen, scene.size);
  std::vector<Mark> marks;
  for (const DrawnGraphic& graphic : list.graphics) {
    marks.push_back(MarkOf(graphic, list));
    marks.back().look.Add(PrintOf(list.calls[graphic.call].texture.get()));
  }
  const Region changed = Change(screen, std::move(marks), &scene);
  if (changed.isEmpty()) return false;

  // First puts back the bare scene, which removes the old graphics there. It must precede the
  // scissor test, which would limit the copy.
  CopyFrame(scene.frame, screen.frame, changed);
  Begin(screen.frame, screen.size);
  glEnable(GL_BLEND);
  glEnable(GL_SCISSOR_TEST);
  glBindVertexArray(_canvasArray);
  // The vertex array remembers the index buffer, but not what is bound to GL_ARRAY_BUFFER, so only
  // the vertices need this.
  glBindBuffer(GL_ARRAY_BUFFER, _canvasVertices);
  Fill(GL_ARRAY_BUFFER, list.vertices, GL_STREAM_DRAW);
  Fill(GL_ELEMENT_ARRAY_BUFFER, list.indices, GL_STREAM_DRAW);
  for (size_t first = 0, next; first < list.graphics.size(); first = next) {
    const size_t number = list.graphics[first].call;
    // Neighbouring graphics with the same call share the texture and settings, so these are set
    // once for the run.
    for (next = first; next < list.graphics.size() && list.graphics[next].call == number;) ++next;
    const DrawCall& call = list.calls[number];
    const Texture* texture = call.texture.get();
    glBindTexture(GL_TEXTURE_2D, call.shapes ? TextureOf(*call.shapes) : TextureOf(texture));
    const ShaderProgram& program = call.outline > 0 ? *_outlinedCanvas : *_canvas;
    program.Use();
    program.Set("screen", screen.size);
    program.Set("drawn", call.shapes || IsDrawn(texture));
    program.Set("gray", call.gray);
    program.Set("flash", call.flash);
    program.Set("outline", call.outline);
    for (const PixelRect& rect : changed) {
      // Draws all graphics from the first to the last one that overlaps the rectangle.
      size_t from = first, to = next;
      while (from < to && !screen.marks[from].pixels.Meets(rect)) ++from;
      while (from < to && !screen.marks[to - 1].pixels.Meets(rect)) --to;
      if (from == to) continue;
      // The indices of a run must lie one after the other in the order of the graphics. If they
      // begin at 0, 6 and 18 with 6, 12 and 6 indices, the last two are drawn as the range 6 to
      // 24. Graphics in between that miss the rectangle are cut off by the scissor test.
      const size_t start = list.graphics[from].firstIndex;
      const size_t end = list.graphics[to - 1].firstIndex + list.graphics[to - 1].indexCount;
      LimitTo(rect.Overlap(PixelsOf(call.clip)));
      glDrawElements(GL_TRIANGLES, GLsizei(end - start), GL_UNSIGNED_INT,
                     reinterpret_cast<const void*>(start * 4));
    }
  }
  glDisable(GL_SCISSOR_TEST);
  glDisable(GL_BLEND);
  return true;
}

// ---- copying pictures

void GpuRenderer::Copy(const Texture& from, const RenderTexture* to, const CopyLook& look,
                       const Texture* guide) {
  uint32_t texture = TextureOf(&from);
  Target& target = TargetOf(to);
  // OpenGL doesn't allow reading the texture that is being drawn on.
  if (texture == target.texture) return;
  // Looked up after TargetOf, which may add an entry and so make an earlier iterator invalid.
  auto drawn = _targets.find(from.id());
  const bool isFinish = look.effect == CopyLook::Effect::finish,
             isPlain = look.effect == CopyLook::Effect::none && look.tint == Color::White();
  // If each pixel of the copy depends only on the source's pixels around the same place, only the changed
  // parts are copied.
  const bool follows = (isPlain || isFinish) && drawn != _targets.end() && drawn->second.size == target.size;
  // One mark covers the whole picture, so a new look or guide means that everything is copied
  // again.
  Mark mark{.pixels = Whole(target.size)};
  mark.look.Add(look);
  mark.look.Add(PrintOf(guide));
  // When following, only the source's id is included. Its version would change the mark and so
  // renew everything, while Change can find the changed parts itself.
  if (follows)
    mark.look.Add(from.id());
  else
    mark.look.Add(PrintOf(&from));
  const Region changed =
      Change(target, {mark}, follows ? &drawn->second : nullptr, isFinish ? GlowReach * look.divisor : 0);
  if (changed.isEmpty()) return;
  // An unchanged copy of equal size needs no shader.
  if (follows && isPlain) return CopyFrame(drawn->second.frame, target.frame, changed);

  if (isFinish) {
    // Must come before the scissor test is enabled, because the glow is painted as a whole.
    DrawGlow(from, look);
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, _glow.texture);
  }
  glActiveTexture(GL_TEXTURE2);
  glBindTexture(GL_TEXTURE_2D, TextureOf(guide));
  // Back to unit 0, to which the rest of the renderer binds its textures.
  glActiveTexture(GL_TEXTURE0);
  glEnable(GL_SCISSOR_TEST);
  for (const PixelRect& rect : changed) {
    LimitTo(rect);
    Paint(target, texture, IsDrawn(&from), look);
  }
  glDisable(GL_SCISSOR_TEST);
}

// Draws the glow of bright things: a smaller picture of them, blurred horizontally and vertically.
void GpuRenderer::DrawGlow(const Texture& from, const CopyLook& look) {
  // At least one pixel, because a picture 3 wide divided by 4 would have a width of 0.
  const Vector2 size(float(std::max(from.width() / look.divisor, 1)),
                     float(std::max(from.height() / look.divisor, 1)));
  SetSize(_glow, size, true);
  SetSize(_smeared, size, true);
  CopyLook bright = look;
  bright.effect = CopyLook::Effect::bright;
  bright.step = {1 / from.size().x, 1 / from.size().y};
  Paint(_glow, TextureOf(&from), IsDrawn(&from), bright);
  // Two pictures take turns, because one can't be read while it is drawn on. The first pass steps
  // only sideways, the second only upwards, and the result ends in _glow.
  Paint(_smeared, _glow.texture, true, {.effect = CopyLook::Effect::blur, .step = {1 / size.x, 0}});
  Paint(_glow, _smeared.texture, true, {.effect = CopyLook::Effect::blur, .step = {0, 1 / size.y}});
}

// Fills the target, or the scissor rectangle if that test is on. The program for an effect is
// built when it is first used and then kept.
void GpuRenderer::Paint(const Target& target, uint32_t texture, bool isDrawn, const CopyLook& look) {
  Begin(target.frame, target.size);
  std::unique_ptr<ShaderProgram>& copy = _copies[size_t(look.effect)];
  if (!copy)
    copy = std::make_unique<ShaderProgram>(
        shaders::WholePicture,
        (std::string(shaders::Copying) + shaders::CopyEffects[size_t(look.effect)]).c_str());
  copy->Use();
  copy->Set("drawn", isDrawn);
  copy->Set("tint", look.tint);
  copy->Set("stride", look.step);
  copy->Set("first", look.first);
  copy->Set("second", look.second);
  copy->Set("threshold", look.threshold);
  copy->Set("divisor", float(look.divisor));
  copy->Set("grading", look.grading);
  // The numbers are the texture units that Copy fills; the source itself is on unit 0.
  copy->SetPicture("glow", 1);
  copy->SetPicture("guide", 2);
  glBindTexture(GL_TEXTURE_2D, texture);
  glBindVertexArray(_emptyArray);
  // Four corners without any vertex data: the shader has to derive their places from the number of
  // the vertex.
  glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

// Null reads the finished screen including the canvases. If the sizes differ, only the common part
// at the lower left is replaced, and the rest of `into` keeps its pixels.
void GpuRenderer::Read(const RenderTexture* from, Texture& into) {
  Target& source = from ? TargetOf(from) : _screen;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, source.frame);
  const int width = std::min(into.width(), int(source.size.x));
  const int height = std::min(into.height(), int(source.size.y));
  // Reads the pixels with alpha, because phones can't read pixels without alpha.
  std::vector<Color32> pixels(size_t(width) * size_t(height));
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  // Works on a copy and hands it back through SetRawData, so that the texture's version grows and
  // TextureOf uploads it again. For rgb24 only 3 of the 4 bytes are taken, which drops the alpha
  // at the end.
  std::string data = into.rawData();
  const auto size = size_t(into.bytesPerPixel());
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      std::memcpy(&data[size_t(y * into.width() + x) * size], &pixels[size_t(y * width + x)], size);
  into.SetRawData(std::move(data));
}

// Frame 0 is the window. The whole picture is copied, because the window's content is undefined
// after its buffers were swapped.
void GpuRenderer::Show() { CopyFrame(_screen.frame, 0, Region(Whole(_screen.size))); }

}  // namespace engine
