/*
 * Draws scenes, canvases and copies with OpenGL, whose context must be current during every call,
 * including the destructor. DrawScene and Copy write to the target of a RenderTexture, or to the
 * screen's scene if it is null. DrawCanvases copies that scene to a second picture, `_screen`, and
 * draws the canvases over it; Show brings the result to the window. Textures and meshes are kept
 * by the id of their asset and uploaded again when their version changes. Blending, depth test,
 * culling and scissor are off between calls, and each method that turns one on turns it off again.
 */
#include "engine/render/GraphicsCard.h"

#define GL_GLEXT_PROTOTYPES
#include <GL/glcorearb.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <tuple>

#include "engine/device/Screen.h"
#include "engine/render/Mesh.h"
#include "engine/render/ShaderProgram.h"
#include "libs/base/Errors.h"

namespace engine {
namespace {

// ---- what the card runs. Colours in pictures that were drawn already hold their alpha.

constexpr const char* CanvasVertex = R"(
uniform vec2 screen;
layout(location = 0) in vec2 place;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 uv;
out vec4 tint;
out vec2 point;
void main() {
  tint = color;
  point = uv;
  gl_Position = vec4(place / screen * 2.0 - 1.0, 0.0, 1.0);
}
)";

// Pictures from assets are multiplied by their alpha here; drawn ones already are. Multiplying
// everything by the tint's alpha then gives what the blend function expects: a white texel of
// alpha 0.5 under a tint of alpha 0.5 becomes 0.25 in all four channels. The weights for gray add
// up to 1, so white stays white.
constexpr const char* CanvasFragment = R"(
uniform sampler2D picture;
uniform float drawn;  // whether the picture already holds its alpha
uniform float gray;
in vec4 tint;
in vec2 point;
out vec4 color;
void main() {
  vec4 texel = texture(picture, point);
  texel.rgb *= mix(texel.a, 1.0, drawn);
  color = vec4(texel.rgb * tint.rgb, texel.a) * tint.a;
  color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), gray);
}
)";

// The matrix takes up locations 5 to 8, one for each column. Dividing by the squared length of an
// axis inverts its scale for the normal: an axis of length 2 contributes 2 / 4 = 1/2. `centroid`
// keeps the values inside the triangle at its edges, where a pixel is only partly covered.
constexpr const char* SceneVertex = R"(
uniform mat4 toClip;
layout(location = 0) in vec3 place;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 shade;
layout(location = 4) in vec4 color;
layout(location = 5) in mat4 toWorld;
centroid out vec3 world;
centroid out vec3 upright;
centroid out vec2 point;
centroid out vec4 tint;
void main() {
  vec4 at = toWorld * vec4(place, 1.0);
  world = at.xyz;
  // Squeezed things have their normals stretched.
  vec3 x = toWorld[0].xyz, y = toWorld[1].xyz, z = toWorld[2].xyz;
  upright = x * (normal.x / dot(x, x)) + y * (normal.y / dot(y, y)) + z * (normal.z / dot(z, z));
  point = uv;
  tint = shade * color;
  gl_Position = toClip * at;
}
)";

// Colours of drawn pictures are divided by their alpha first, so that the light works on the plain
// colour; the minimum of 0.004 prevents a division by 0. The last line multiplies by alpha again.
// A surface at a right angle to the light still gets 0.15 of it, and the light ends where the dot
// product falls to about -0.18.
constexpr const char* SceneFragment = R"(
uniform sampler2D picture;
uniform float drawn;
uniform vec3 lightWay;
uniform vec4 light, sky, ground;
centroid in vec3 world;
centroid in vec3 upright;
centroid in vec2 point;
centroid in vec4 tint;
out vec4 color;
void main() {
  vec4 texel = texture(picture, point);
  texel.rgb /= mix(1.0, max(texel.a, 0.004), drawn);
  vec4 base = texel * tint;
  // Shapes without normals get those of their triangles.
  vec3 up = dot(upright, upright) > 0.0 ? upright * (gl_FrontFacing ? 1.0 : -1.0)
                                        : cross(dFdy(world), dFdx(world));
  up = normalize(up);
  float side = max(dot(up, -lightWay) * 0.85 + 0.15, 0.0);  // soft at the edge to the dark
  // Light adds up in squares, nearly as the eye sees it.
  vec3 all = mix(ground.rgb * ground.rgb, sky.rgb * sky.rgb, up.y * 0.5 + 0.5) + light.rgb * light.rgb * side;
  color = vec4(base.rgb * sqrt(all), 1.0) * base.a;
}
)";

// Needs no vertex buffer: the numbers 0 to 3 give the corners (0,0), (1,0), (0,1) and (1,1), which
// as a strip cover the whole target.
constexpr const char* CopyVertex = R"(
out vec2 point;
void main() {
  point = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  gl_Position = vec4(point * 2.0 - 1.0, 0.0, 1.0);
}
)";

// Treats alpha as CanvasFragment does. The result replaces what the target held, since Copy draws
// without blending.
constexpr const char* CopyFragment = R"(
uniform sampler2D picture;
uniform float drawn;
uniform vec4 tint;
in vec2 point;
out vec4 color;
void main() {
  vec4 texel = texture(picture, point);
  texel.rgb *= mix(texel.a, 1.0, drawn);
  color = vec4(texel.rgb * tint.rgb, texel.a) * tint.a;
}
)";

// ---- how meshes lie in the card's memory

struct SceneVertexData {
  // A normal of length 0 tells SceneFragment to compute one from the triangle.
  Vector3 place, normal;
  Vector2 uv;
  Color32 shade;
};

// The attribute remembers the array buffer bound at this moment, and the bound vertex array stores
// it, so both must be bound before. Bytes arrive in the shader as 0 to 1.
void Attribute(uint32_t location, int count, GLenum type, size_t size, size_t offset) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, type == GL_UNSIGNED_BYTE, GLsizei(size),
                        reinterpret_cast<const void*>(offset));
}

// The buffer stays bound for the caller. An index buffer is also recorded in the bound vertex
// array, which therefore has to be the right one.
uint32_t NewBuffer(GLenum kind) {
  uint32_t buffer = 0;
  glGenBuffers(1, &buffer);
  glBindBuffer(kind, buffer);
  return buffer;
}

template <class T>
void Fill(GLenum kind, const std::vector<T>& list, GLenum use) {
  // Replaces the whole storage, so draws that still use the old content aren't disturbed.
  glBufferData(kind, GLsizeiptr(list.size() * sizeof(T)), list.data(), use);
}

// Leaves the texture bound, and the callers upload its image right after. A filter with mipmaps
// needs them to be generated, or the texture can't be sampled.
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

uint32_t NewSamples(GLenum format, Vector2 size) {
  GLint most = 0;
  glGetIntegerv(GL_MAX_SAMPLES, &most);
  uint32_t buffer = 0;
  glGenRenderbuffers(1, &buffer);
  glBindRenderbuffer(GL_RENDERBUFFER, buffer);
  // Four samples per pixel, or fewer if the card can't do that. Colour and depth of one frame must
  // have equal numbers, which holds because both come from here.
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, std::min(most, 4), format, GLsizei(size.x),
                                   GLsizei(size.y));
  return buffer;
}

// Also merges the samples of a multisampled frame, for which both areas must have the same size.
// It leaves different frames bound for reading and drawing, so Begin has to follow before anything
// is drawn.
void CopyFrame(uint32_t from, uint32_t to, Vector2 size) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  auto width = GLint(size.x), height = GLint(size.y);
  glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void Begin(uint32_t frame, Vector2 size) {
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  glViewport(0, 0, GLsizei(size.x), GLsizei(size.y));
}

// Of what belongs to assets, whose id is the key.
template <class T, class Free>
void ForgetDestroyed(std::unordered_map<uint64_t, T>& all, const Free& free) {
  std::erase_if(all, [&](const auto& entry) {
    // Key 0 is the screen's scene. It belongs to no asset and stays.
    if (entry.first == 0 || entry.second.life.alive()) return false;
    free(entry.second);
    return true;
  });
}

float IsDrawn(const Texture* texture) { return dynamic_cast<const RenderTexture*>(texture) ? 1 : 0; }

}  // namespace

GraphicsCard::GraphicsCard()
    : _scene(std::make_unique<ShaderProgram>(SceneVertex, SceneFragment)),
      _canvas(std::make_unique<ShaderProgram>(CanvasVertex, CanvasFragment)),
      _copy(std::make_unique<ShaderProgram>(CopyVertex, CopyFragment)) {
  // Rows of pixels follow each other without gaps. By default OpenGL expects rows at multiples of
  // 4 bytes: 3 pixels of rgb24 take 9 bytes, but it would step 12.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  // The source is added unscaled because the shaders have already multiplied it by its alpha.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

  // Triangles that appear clockwise are front faces. Both the culling in DrawScene and
  // gl_FrontFacing in SceneFragment depend on it.
  glFrontFace(GL_CW);
  // White stands in where there is no texture, the transparent pixel where a RenderTexture has no
  // target yet.
  _white = NewPixel(Color::White());
  _clear = NewPixel(Color::Clear());

  // The core profile draws only with a vertex array bound, even if the shader reads no attributes,
  // as in Copy.
  glGenVertexArrays(1, &_emptyArray);
  glGenVertexArrays(1, &_canvasArray);
  glBindVertexArray(_canvasArray);
  _canvasVertices = NewBuffer(GL_ARRAY_BUFFER);
  _canvasIndices = NewBuffer(GL_ELEMENT_ARRAY_BUFFER);
  Attribute(0, 2, GL_FLOAT, sizeof(UIVertex), offsetof(UIVertex, position));
  Attribute(1, 4, GL_UNSIGNED_BYTE, sizeof(UIVertex), offsetof(UIVertex, color));
  Attribute(2, 2, GL_FLOAT, sizeof(UIVertex), offsetof(UIVertex, uv));
  // This binding doesn't affect the attributes above, which remember `_canvasVertices`.
  _instances = NewBuffer(GL_ARRAY_BUFFER);
}

GraphicsCard::~GraphicsCard() {
  for (auto& [id, target] : _targets) Free(target);
  Free(_screen);
  for (auto& [id, shape] : _shapes) Free(shape);
  for (auto& [id, surface] : _surfaces) glDeleteTextures(1, &surface.texture);
  for (auto& [page, surface] : _pages) glDeleteTextures(1, &surface.texture);
  for (uint32_t texture : {_white, _clear}) glDeleteTextures(1, &texture);
  for (uint32_t buffer : {_canvasVertices, _canvasIndices, _instances}) glDeleteBuffers(1, &buffer);
  for (uint32_t array : {_canvasArray, _emptyArray}) glDeleteVertexArrays(1, &array);
}

// ---- what is drawn to

GraphicsCard::Target& GraphicsCard::TargetOf(const RenderTexture* texture) {
  // Null is stored under key 0, so no asset may have the id 0. References into the map stay valid
  // when other targets are added.
  Target& target = _targets[texture ? texture->id() : 0];
  SetSize(target, texture ? texture->size() : TheScreen().size());
  // Must follow SetSize, which resets the whole target when it makes a new one.
  if (texture) target.life = texture->life();
  return target;
}

void GraphicsCard::SetSize(Target& target, Vector2 size) {
  // With another size the old content is lost and the picture begins transparent. Its samples are
  // freed too, and AddSamples makes new ones when a scene is next drawn.
  if (target.texture && target.size == size) return;
  Free(target);
  target = {.size = size, .texture = NewTexture(GL_LINEAR)};
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, GLsizei(size.x), GLsizei(size.y), 0, GL_RGBA, GL_UNSIGNED_BYTE,
               nullptr);
  glGenFramebuffers(1, &target.frame);
  glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture, 0);
  // The content of a new texture is undefined until it is cleared.
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
}

void GraphicsCard::AddSamples(Target& target) {
  // Samples are made when the first scene is drawn, so pictures that are only copied to don't take
  // up this memory.
  if (target.sampledFrame) return;
  target.colorSamples = NewSamples(GL_RGBA8, target.size);
  target.depthSamples = NewSamples(GL_DEPTH_COMPONENT24, target.size);
  glGenFramebuffers(1, &target.sampledFrame);
  glBindFramebuffer(GL_FRAMEBUFFER, target.sampledFrame);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, target.colorSamples);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, target.depthSamples);
  // A view that clears nothing would otherwise compare its depths with undefined ones.
  glClear(GL_DEPTH_BUFFER_BIT);
}

void GraphicsCard::Free(const Target& target) {
  // OpenGL ignores the id 0, so targets without samples, or still empty, can be passed too.
  glDeleteTextures(1, &target.texture);
  for (uint32_t frame : {target.frame, target.sampledFrame}) glDeleteFramebuffers(1, &frame);
  for (uint32_t buffer : {target.colorSamples, target.depthSamples}) glDeleteRenderbuffers(1, &buffer);
}

void GraphicsCard::Clear(const Color& color) {
  Target& scene = TargetOf(nullptr);
  Begin(scene.frame, scene.size);
  // Changes only the merged picture, not the samples. A later view that keeps the colours copies
  // it to them.
  glClearColor(color.r, color.g, color.b, 1);
  glClear(GL_COLOR_BUFFER_BIT);
}

void GraphicsCard::Tidy() {
  ForgetDestroyed(_targets, [](const Target& target) { Free(target); });
  ForgetDestroyed(_surfaces, [](const Surface& surface) { glDeleteTextures(1, &surface.texture); });
  ForgetDestroyed(_shapes, [](const Shape& shape) { Free(shape); });
}

// ---- textures

uint32_t GraphicsCard::TextureOf(const Texture* texture) {
  if (!texture) return _white;
  // What was drawn is already on the card, so nothing is uploaded. Asking for the texture doesn't
  // create a target.
  if (IsDrawn(texture)) {
    auto target = _targets.find(texture->id());
    return target == _targets.end() ? _clear : target->second.texture;
  }
  Surface& surface = _surfaces[texture->id()];
  if (surface.texture && surface.version == texture->version()) return surface.texture;
  if (!surface.texture) surface = {texture->life(), NewTexture(GL_LINEAR_MIPMAP_LINEAR)};
  surface.version = texture->version();
  bool rgb = texture->format() == TextureFormat::rgb24;
  glBindTexture(GL_TEXTURE_2D, surface.texture);
  glTexImage2D(GL_TEXTURE_2D, 0, rgb ? GL_RGB8 : GL_RGBA8, texture->width(), texture->height(), 0,
               rgb ? GL_RGB : GL_RGBA, GL_UNSIGNED_BYTE, texture->rawData().data());
  // Each upload changes only the full size, so the smaller ones have to be made again.
  glGenerateMipmap(GL_TEXTURE_2D);
  return surface.texture;
}

uint32_t GraphicsCard::TextureOf(const ShapePage& page) {
  Surface& surface = _pages[&page];
  if (surface.texture && surface.version == page.version) return surface.texture;
  if (!surface.texture) {
    surface.texture = NewTexture(GL_LINEAR);
    // A page holds one byte per pixel. The shader reads it as white with this byte as alpha, so
    // shapes are tinted like any other picture.
    const GLint whiteWithAlpha[] = {GL_ONE, GL_ONE, GL_ONE, GL_RED};
    glTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, whiteWithAlpha);
  }
  surface.version = page.version;
  glBindTexture(GL_TEXTURE_2D, surface.texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, page.width, page.height, 0, GL_RED, GL_UNSIGNED_BYTE,
               page.coverage.data());
  return surface.texture;
}

// ---- the scene

GraphicsCard::Shape& GraphicsCard::ShapeOf(const Mesh& mesh) {
  Shape& shape = _shapes[mesh.id()];
  if (shape.array && shape.version == mesh.version()) return shape;
  // A changed mesh is built anew as a whole. For a new entry all ids are 0, and nothing is freed.
  Free(shape);
  shape = {.life = mesh.life(), .version = mesh.version()};

  size_t count = mesh.vertices().size();
  std::vector<SceneVertexData> vertices(count);
  for (size_t i = 0; i < count; ++i) vertices[i].place = mesh.vertices()[i];
  // Normals, uvs and colours are used only if there is one for each vertex; otherwise the default
  // values stay.
  if (mesh.normals().size() == count)
    for (size_t i = 0; i < count; ++i) vertices[i].normal = mesh.normals()[i];
  if (mesh.uvs().size() == count)
    for (size_t i = 0; i < count; ++i) vertices[i].uv = mesh.uvs()[i];
  if (mesh.colors().size() == count)
    for (size_t i = 0; i < count; ++i) vertices[i].shade = mesh.colors()[i];
  std::vector<uint32_t> indices;
  for (int part = 0; part < mesh.partCount(); ++part) {
    const std::vector<int>& triangles = mesh.triangles(part);
    // All parts share one index buffer. Parts with 6 and 9 indices become {0, 6} and {6, 9}.
    // Below, a negative corner turns into a huge size_t and is replaced by 0 like one beyond the
    // end.
    shape.parts.push_back({uint32_t(indices.size()), uint32_t(triangles.size())});
    // Vertices may have been taken away since.
    for (int corner : triangles) indices.push_back(size_t(corner) < count ? uint32_t(corner) : 0);
  }
  // Without vertices even index 0 is invalid, so nothing may be drawn.
  if (count == 0) shape.parts.assign(shape.parts.size(), {0, 0});

  glGenVertexArrays(1, &shape.array);
  // Bound before the buffers are made, so that it records the index buffer and the attributes.
  glBindVertexArray(shape.array);
  shape.vertices = NewBuffer(GL_ARRAY_BUFFER);
  Fill(GL_ARRAY_BUFFER, vertices, GL_STATIC_DRAW);
  shape.indices = NewBuffer(GL_ELEMENT_ARRAY_BUFFER);
  Fill(GL_ELEMENT_ARRAY_BUFFER, indices, GL_STATIC_DRAW);
  constexpr size_t size = sizeof(SceneVertexData);
  Attribute(0, 3, GL_FLOAT, size, offsetof(SceneVertexData, place));
  Attribute(1, 3, GL_FLOAT, size, offsetof(SceneVertexData, normal));
  Attribute(2, 2, GL_FLOAT, size, offsetof(SceneVertexData, uv));
  Attribute(3, 4, GL_UNSIGNED_BYTE, size, offsetof(SceneVertexData, shade));
  // Every shape reads its instances from this one buffer. DrawItems refills it under the same id,
  // so the vertex arrays stay valid.
  glBindBuffer(GL_ARRAY_BUFFER, _instances);
  Attribute(4, 4, GL_UNSIGNED_BYTE, sizeof(Instance), offsetof(Instance, color));
  for (uint32_t column = 0; column < 4; ++column)
    Attribute(5 + column, 4, GL_FLOAT, sizeof(Instance), offsetof(Instance, place) + column * 16);
  // Colour and matrix advance once per instance instead of once per vertex.
  for (uint32_t location = 4; location < 9; ++location) glVertexAttribDivisor(location, 1);
  return shape;
}

void GraphicsCard::Free(const Shape& shape) {
  glDeleteVertexArrays(1, &shape.array);
  for (uint32_t buffer : {shape.vertices, shape.indices}) glDeleteBuffers(1, &buffer);
}

void GraphicsCard::DrawScene(const SceneView& view, std::span<SceneItem> items) {
  Target& target = TargetOf(view.target);
  AddSamples(target);
  // Copy and Clear write only to the merged picture, so the samples may be out of date. They take
  // over its colours before the scene is drawn on top.
  if (view.clear != CameraClear::color) CopyFrame(target.frame, target.sampledFrame, target.size);
  Begin(target.sampledFrame, target.size);
  const Color& ground = view.background;
  // Multiplied by alpha, as all colours in drawn pictures are.
  glClearColor(ground.r * ground.a, ground.g * ground.a, ground.b * ground.a, ground.a);
  if (view.clear == CameraClear::color) glClear(GL_COLOR_BUFFER_BIT);
  if (view.clear != CameraClear::nothing) glClear(GL_DEPTH_BUFFER_BIT);

  _scene->Use();
  _scene->Set("toClip", view.toClip);
  _scene->Set("lightWay", view.light.direction.normalized());
  _scene->Set("light", view.light.color);
  _scene->Set("sky", view.light.sky);
  _scene->Set("ground", view.light.ground);

  // Solid things in any order, so that equal ones come together; then what shines through, the farthest
  // first.
  auto clear =
      std::partition(items.begin(), items.end(), [](const SceneItem& i) { return i.color.a == 255; });
  // DrawItems begins a new draw call whenever one of these three values changes.
  std::sort(items.begin(), clear, [](const SceneItem& a, const SceneItem& b) {
    return std::tie(a.mesh, a.part, a.texture) < std::tie(b.mesh, b.part, b.texture);
  });
  std::sort(clear, items.end(), [&](const SceneItem& a, const SceneItem& b) {
    auto distance = [&](const SceneItem& item) {
      const Matrix& place = item.place;
      // The last column of `place` is the item's origin. Its z in clip space grows with the
      // distance even before the division by w, which is enough for sorting.
      return (view.toClip * Vector4{place(0, 3), place(1, 3), place(2, 3), 1}).z;
    };
    return distance(a) > distance(b);
  });
  glEnable(GL_DEPTH_TEST);
  DrawItems({items.begin(), clear});
  glEnable(GL_BLEND);
  glEnable(GL_CULL_FACE);  // their far sides would show
  // Things that shine through are hidden by solid ones, but leave no depth that would hide each
  // other.
  glDepthMask(GL_FALSE);
  DrawItems({clear, items.end()});
  // glClear obeys this mask too: without this line, the next view couldn't clear its depths.
  glDepthMask(GL_TRUE);
  glDisable(GL_CULL_FACE);
  glDisable(GL_BLEND);
  glDisable(GL_DEPTH_TEST);

  // Shaders and Read use the merged picture, so the samples are merged after every view.
  CopyFrame(target.sampledFrame, target.frame, target.size);
}

void GraphicsCard::DrawItems(std::span<const SceneItem> items) {
  std::vector<Instance>& instances = _instanceList;
  // Each round draws one run of equal items: A A B becomes a call with two instances and one with
  // a single instance. `next` moves on by at least one, because the first item equals itself.
  for (size_t first = 0, next; first < items.size(); first = next) {
    const SceneItem& kind = items[first];
    instances.clear();
    for (next = first; next < items.size(); ++next) {
      const SceneItem& item = items[next];
      if (item.mesh != kind.mesh || item.part != kind.part || item.texture != kind.texture) break;
      instances.push_back({item.place, item.color});
    }
    Shape& shape = ShapeOf(*kind.mesh);
    Shape::Part part = shape.parts[size_t(kind.part)];
    glBindTexture(GL_TEXTURE_2D, TextureOf(kind.texture));
    _scene->Set("drawn", IsDrawn(kind.texture));
    // Bound anew for each run, because DrawCanvases and NewBuffer leave other buffers bound.
    glBindBuffer(GL_ARRAY_BUFFER, _instances);
    Fill(GL_ARRAY_BUFFER, instances, GL_STREAM_DRAW);
    glBindVertexArray(shape.array);
    // The offset is in bytes, and an index has 4 of them.
    glDrawElementsInstanced(GL_TRIANGLES, GLsizei(part.count), GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(size_t(part.first) * 4), GLsizei(instances.size()));
  }
}

// ---- canvases

void GraphicsCard::DrawCanvases(const DrawingList& list) {
  Target &scene = TargetOf(nullptr), &screen = _screen;
  SetSize(screen, scene.size);
  // Starts from the scene without canvases each time, so canvases can change without the scene
  // being drawn again.
  CopyFrame(scene.frame, screen.frame, screen.size);
  Begin(screen.frame, screen.size);
  glEnable(GL_BLEND);
  glEnable(GL_SCISSOR_TEST);
  // Must come before the indices are filled. The index buffer belongs to the bound vertex array,
  // so with a mesh's array still bound, that mesh's indices would be overwritten.
  glBindVertexArray(_canvasArray);
  glBindBuffer(GL_ARRAY_BUFFER, _canvasVertices);
  Fill(GL_ARRAY_BUFFER, list.vertices, GL_STREAM_DRAW);
  Fill(GL_ELEMENT_ARRAY_BUFFER, list.indices, GL_STREAM_DRAW);
  _canvas->Use();
  _canvas->Set("screen", screen.size);
  for (const DrawCall& call : list.calls) {
    const Texture* texture = call.texture.get();
    glBindTexture(GL_TEXTURE_2D, call.shapes ? TextureOf(*call.shapes) : TextureOf(texture));
    _canvas->Set("drawn", IsDrawn(texture));
    _canvas->Set("gray", call.material ? call.material->GetFloat("_Gray") : 0);
    // Rounds the edges, not the width, so that areas with a common edge meet without a gap: 10.4
    // to 20.6 becomes 10 to 21. An area turned inside out gets size 0, since OpenGL refuses
    // negative sizes.
    auto left = GLint(std::lround(call.clip.x)), low = GLint(std::lround(call.clip.y));
    glScissor(left, low, std::max(GLint(std::lround(call.clip.xMax())) - left, 0),
              std::max(GLint(std::lround(call.clip.yMax())) - low, 0));
    glDrawElements(GL_TRIANGLES, GLsizei(call.indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(size_t(call.firstIndex) * 4));
  }
  // The scissor would also cut off later clears and copies between frames.
  glDisable(GL_SCISSOR_TEST);
  glDisable(GL_BLEND);
}

// ---- copies

void GraphicsCard::Copy(const Texture& from, const RenderTexture* to, const Color& tint) {
  uint32_t source = TextureOf(&from);
  Target& target = TargetOf(to);
  // Reading a texture while drawing on it has undefined results, so a picture isn't copied onto
  // itself.
  if (source == target.texture) return;
  Begin(target.frame, target.size);
  _copy->Use();
  _copy->Set("drawn", IsDrawn(&from));
  _copy->Set("tint", tint);
  glBindTexture(GL_TEXTURE_2D, source);
  glBindVertexArray(_emptyArray);
  glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

void GraphicsCard::Read(const RenderTexture* from, Texture& into) {
  // Null means the finished picture with its canvases, unlike in TargetOf, where it is the scene
  // alone.
  Target& source = from ? TargetOf(from) : _screen;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, source.frame);
  bool rgb = into.format() == TextureFormat::rgb24;
  std::string data = into.rawData();
  // Makes each row begin where `into` has it. If `into` is 100 pixels wide and the source 60, each
  // row gets 60 new pixels and keeps its last 40, because `data` starts as a copy of the old ones.
  glPixelStorei(GL_PACK_ROW_LENGTH, into.width());
  glReadPixels(0, 0, std::min(into.width(), int(source.size.x)), std::min(into.height(), int(source.size.y)),
               rgb ? GL_RGB : GL_RGBA, GL_UNSIGNED_BYTE, data.data());
  into.SetRawData(std::move(data));
}

// Frame 0 is the window itself. The caller still has to swap its buffers.
void GraphicsCard::Show() { CopyFrame(_screen.frame, 0, _screen.size); }

}  // namespace engine
