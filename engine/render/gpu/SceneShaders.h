/*
 * GLSL texts, some of them pieces that must be joined because they use names from another piece.
 * Placing supplies InWorld, Outwards and Paint to the vertex shaders Lit and OutlineVertex, while
 * CanvasPixel and Copying declare a function that the piece after them defines. Vertex shaders
 * hand `tint` and `point` to the pixel shaders, so both sides must agree on these names. Where a
 * shader has the uniform `drawn`, it decides whether the texel is still to be multiplied by its
 * alpha.
 */
#pragma once

// The shaders compute light for each vertex, not for each pixel, because the CPU may have to draw. Pictures
// drawn by a camera have premultiplied alpha.
namespace engine::shaders {

// ---- canvases

inline constexpr const char* Canvas = R"(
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

// The first part of both shaders for canvases. Tinted or Outlined follows. If one shader did both, the CPU
// would run the loop of Outlined for all pixels, even for those without an outline.
inline constexpr const char* CanvasPixel = R"(
uniform sampler2D picture;
uniform float drawn;  // 1 if the picture has premultiplied alpha
uniform float gray, flash, outline;
in vec4 tint;
in vec2 point;
out vec4 color;
vec4 Colored(vec4 texel);
void main() {
  vec4 texel = texture(picture, point);
  texel.rgb *= mix(texel.a, 1.0, drawn);
  color = Colored(texel) * tint.a;
  color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), gray);
  color.rgb = mix(color.rgb, vec3(color.a), flash * 0.45);
}
)";

// Leaves out `tint.a`, because main in CanvasPixel multiplies the whole result by it. A white
// texel with alpha 0.5 arrives here as 0.5 in all four channels; with a white tint of alpha 0.5,
// main then makes 0.25 of each.
inline constexpr const char* Tinted =
    "vec4 Colored(vec4 texel) { return vec4(texel.rgb * tint.rgb, texel.a); }";

// Here the tint colours the line, and the picture keeps its own colours. The loop takes 16 samples
// on a circle, since 0.3927 is about a sixteenth of a full turn, and `near` is the greatest alpha
// found. `outline` is the circle's radius in texture coordinates. The line is laid behind the
// picture: where the texel's alpha is 0.25 and `near` is 1, the line adds 0.75. Far from the
// picture `near` is 0, and the pixel stays transparent.
inline constexpr const char* Outlined = R"(
vec4 Colored(vec4 texel) {
  float near = 0.0;
  for (float angle = 0.0; angle < 6.2; angle += 0.3927)
    near = max(near, texture(picture, point + outline * vec2(cos(angle), sin(angle))).a);
  return texel + vec4(tint.rgb, 1.0) * near * (1.0 - texel.a);
}
)";

// ---- the scene

// The beginning of both vertex shaders for meshes.
inline constexpr const char* Placing = R"(
uniform mat4 toClip;
uniform vec3 bend;
layout(location = 0) in vec3 place;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 paint;
layout(location = 4) in vec3 finish;  // dye, column, glow
layout(location = 5) in mat4 toWorld;
layout(location = 9) in vec4 color;
layout(location = 10) in vec4 dye;
layout(location = 11) in vec4 column;
layout(location = 12) in vec4 rim;
centroid out vec4 tint;

vec4 InWorld() {
  vec4 at = toWorld * vec4(place, 1.0);
  float depth = at.z - bend.z;
  at.xy += bend.xy * (depth * depth * column.a);
  return at;
}

// The normal in world space. Dividing it by the squared scale corrects it for stretched objects.
vec3 Outwards() {
  vec3 x = toWorld[0].xyz, y = toWorld[1].xyz, z = toWorld[2].xyz;
  vec3 way = x * (normal.x / dot(x, x)) + y * (normal.y / dot(y, y)) + z * (normal.z / dot(z, z));
  return way / max(length(way), 1e-12);
}

vec4 Paint() {
  vec3 own = finish.y > 0.0 ? column.rgb * finish.y : paint.rgb;
  if (finish.x > 0.0) own = mix(own, dye.rgb * finish.x, dye.a);
  return vec4(own, paint.a) * color;
}
)";

// Follows Placing. Squares are added and the root taken at the end, so lights of 0.6 and 0.8 give
// 1, not 1.4. A glow of 1 replaces this light by full brightness. Edge and rim grow where the
// normal is at right angles to `forward`. The multiplication by alpha comes after all colour
// changes, and the lowering of a lamp's alpha after that, so it doesn't darken the lamp. A full
// glow leaves 15/16, which the copy effects turn into a lamp value of 1 and later back into alpha
// 1.
inline constexpr const char* Lit = R"(
uniform vec3 lightWay, forward;
uniform vec4 light, sky, ground, edge, gleam;
uniform float twoSided, lampReach;
centroid out vec2 point;
void main() {
  vec3 up = Outwards();
  if (twoSided * dot(up, forward) > 0.5) up = -up;
  float side = max(dot(up, -lightWay) * 0.85 + 0.15, 0.0);  // a little light reaches the dark side
  // Adds the squares of light colours, because brightness isn't linear.
  vec3 all = mix(ground.rgb * ground.rgb, sky.rgb * sky.rgb, up.y * 0.5 + 0.5) + light.rgb * light.rgb * side;
  tint = Paint();
  tint.rgb *= mix(sqrt(all), vec3(1.0), finish.z);
  tint.rgb = mix(tint.rgb, edge.rgb, edge.a * (1.0 - abs(dot(up, forward))));
  if (gleam.a > 0.0) tint.rgb += gleam.rgb * pow(max(dot(up, -normalize(lightWay + forward)), 0.0), gleam.a);
  tint.rgb = mix(tint.rgb, rim.rgb, rim.a * (0.6 - 0.5 * abs(dot(up, forward))));
  tint.rgb *= tint.a;
  point = uv;
  gl_Position = toClip * InWorld();
  // Lamps near the camera get a slightly lower alpha, so that the shader for the glow recognises them.
  if (tint.a == 1.0 && gl_Position.w < lampReach) tint.a -= finish.z / 16.0;
}
)";

// Draws an outline: the back faces of a body, slightly enlarged, show around it as a line.
inline constexpr const char* OutlineVertex = R"(
uniform float pixel, width;
uniform vec4 line;
void main() {
  vec4 at = InWorld();
  float least = pixel * (toClip * at).w;
  float usual = clamp(0.016, 1.05 * least, 2.4 * least);
  at.xyz += Outwards() * (width > 0.0 ? max(width, 1.05) * least : usual) * (1.0 + rim.a);
  vec3 dark = mix(Paint().rgb * vec3(0.3, 0.24, 0.26), line.rgb, line.a);
  tint = vec4(mix(dark, rim.rgb, rim.a), 1.0);
  gl_Position = toClip * at;
}
)";

// Writes the vertex colour as it is. No multiplication by alpha is needed: Lit has done it
// already, and OutlineVertex gives its lines an alpha of 1. It reads no `point`, so it also fits
// OutlineVertex, which writes none.
inline constexpr const char* Painted = R"(
centroid in vec4 tint;
out vec4 color;
void main() { color = tint; }
)";

// Needs a vertex shader that writes `point`, as Lit does. The texel must be multiplied by its
// alpha before it meets the tint: Lit's tint is already multiplied by its own alpha, and the
// product of two such colours is again one. With `drawn` at 1 that step is skipped, since doing it
// twice would darken half-transparent parts. A texel with alpha 0 and `drawn` at 0 adds nothing.
inline constexpr const char* Pictured = R"(
uniform sampler2D picture;
uniform float drawn;
centroid in vec4 tint;
centroid in vec2 point;
out vec4 color;
void main() {
  vec4 texel = texture(picture, point);
  texel.rgb *= mix(texel.a, 1.0, drawn);
  color = texel * tint;
}
)";

// Looks the picture up by the pixel's position on the target, not by the mesh's uv, so the picture
// stays fixed to the screen while the mesh acts as a window onto it. `size` must be in pixels of
// the target: with a width of 800, the pixel at 400 reads the middle of the picture. Of the tint
// only the alpha counts; it scales all four channels together, as premultiplied colours require.
inline constexpr const char* Mirroring = R"(
uniform sampler2D picture;
uniform vec2 size;
centroid in vec4 tint;
out vec4 color;
void main() { color = texture(picture, gl_FragCoord.xy / size) * tint.a; }
)";

// ---- copying pictures

inline constexpr const char* WholePicture = R"(
out vec2 point;
void main() {
  point = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  gl_Position = vec4(point * 2.0 - 1.0, 0.0, 1.0);
}
)";

// The first part of each shader that copies a picture. One of CopyEffects follows.
inline constexpr const char* Copying = R"(
uniform sampler2D picture;
uniform float drawn;
uniform vec2 stride;
uniform vec4 tint, first, second;
in vec2 point;
out vec4 color;
vec4 At(vec2 offset) {
  vec4 texel = texture(picture, point + offset);
  return vec4(texel.rgb * mix(texel.a, 1.0, drawn), texel.a);
}
vec4 Effect();
void main() { color = Effect() * vec4(tint.rgb, 1.0) * tint.a; }
)";

// In the order of CopyLook::Effect.
inline constexpr const char* CopyEffects[] = {"vec4 Effect() { return At(vec2(0.0)); }",
                                              R"(
vec4 Effect() {
  return At(vec2(0.0)) * 0.228 + (At(stride * 1.385) + At(stride * -1.385)) * 0.316 +
         (At(stride * 3.231) + At(stride * -3.231)) * 0.07;
})",
                                              R"(
vec4 Effect() {
  vec2 reach = stride.x / vec2(textureSize(picture, 0));
  float near = 0.0;
  for (float angle = 0.0; angle < 6.2; angle += 0.3927) near = max(near, At(reach * vec2(cos(angle), sin(angle))).a);
  vec4 own = At(vec2(0.0));
  return own + vec4(first.rgb, 1.0) * near * (1.0 - own.a);
})",
                                              R"(
uniform sampler2D guide;
uniform float grading;
vec4 Effect() {
  vec2 way = point - vec2(0.5, 0.4);
  float ray = smoothstep(-0.1, 0.1, sin(atan(way.y, way.x + 1e-6) * 12.0));
  if (grading > 0.0) ray = texture(guide, point).r;
  vec4 own = At(vec2(0.0));
  return own + vec4(mix(first.rgb, second.rgb, ray), 1.0) * (1.0 - own.a);
})",
                                              R"(
vec4 Effect() {
  vec2 across = vec2(stride.x, -stride.y);
  return (At(stride) + At(-stride) + At(across) + At(-across)) * 0.25;
})",
                                              // Shrinks the picture, and leaves only light above the
                                              // threshold. Each new pixel is the average of those that it
                                              // covers.
                                              R"(
uniform float threshold, divisor;
vec4 Effect() {
  vec3 sum = vec3(0.0);
  float reach = max(floor(divisor * 0.5), 1.0);
  for (float y = 1.0 - reach; y < reach; y += 2.0)
    for (float x = 1.0 - reach; x < reach; x += 2.0) {
      vec4 own = At(stride * vec2(x, y));
      float most = max(own.r, max(own.g, own.b)), lamp = clamp((1.0 - own.a) * 16.0, 0.0, 1.0);
      sum += own.rgb * mix(first.rgb, second.rgb, lamp) * max(1.0 - threshold / max(most, 1e-3), 0.0);
    }
  return vec4(sum / (reach * reach), 1.0);
})",
                                              // The guide is a row of squares, one for each value of blue. In
                                              // a square, red grows to the right, green upwards.
                                              R"(
uniform sampler2D glow, guide;
uniform float grading;
vec3 Graded(vec3 own) {
  vec2 size = vec2(textureSize(guide, 0));
  vec3 at = clamp(own, 0.0, 1.0) * (size.y - 1.0);
  float square = min(floor(at.b), size.y - 2.0);
  vec2 place = vec2(square * size.y + at.r + 0.5, at.g + 0.5) / size;
  return mix(textureLod(guide, place, 0.0).rgb, textureLod(guide, place + vec2(size.y / size.x, 0.0), 0.0).rgb,
             at.b - square);
}
vec4 Effect() {
  vec4 own = At(vec2(0.0));
  own.a = min(own.a * 16.0 / 15.0, 1.0);  // the shader Lit lowers the alpha of lamps
  own.rgb = 1.0 - (1.0 - own.rgb) * exp(-texture(glow, point).rgb);
  // Transparent parts of the picture stay transparent.
  if (grading > 0.0) own.rgb = mix(own.rgb, Graded(own.rgb) - Graded(vec3(0.0)) * (1.0 - own.a), grading);
  return own;
})"};

}  // namespace engine::shaders
