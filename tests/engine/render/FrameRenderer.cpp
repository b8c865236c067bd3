/*
 * Draws small scenes into a hidden window and compares pixels of the result with colours that can
 * be worked out by hand. Stage supplies the window, the camera and a neutral light, while AddBox
 * and AddGraphic put things where their pixels are easy to compute. TheFrameLoop().Step() draws a
 * frame and Stage::At reads it back, so a change has to be followed by a Step before At can show
 * it. The cases about redrawing also ask isMoving() whether the last step drew anything, or
 * compare two whole pictures. Two cases do without Stage: one runs without a window, the other
 * makes its own.
 */
#include "engine/render/FrameRenderer.h"

#include <doctest/doctest.h>

#include <functional>

#include "engine/device/Screen.h"
#include "engine/motion/Effects.h"
#include "engine/render/Camera.h"
#include "engine/render/GameWindow.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Palette.h"
#include "engine/ui/Text.h"

using namespace engine;

namespace {

// Background differs in each channel and from the pure colours, so a pixel tells whether something
// was drawn there and how much of the ground shines through.
constexpr Color32 Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255}, Background{10, 20, 30};

// A hidden window of 100 x 100 pixels, and a camera that looks straight down. A unit is ten pixels wide.
struct Stage {
  // Members are made in the order of their declaration and destroyed in reverse, so the window is
  // there before the camera and the texture and outlasts both.
  GameWindow window{{.width = 100, .height = 100, .hidden = true}};
  Ref<Camera> camera = SceneObject::Create("camera")->Add<Camera>();
  Ref<Texture> seen = Texture::Create(100, 100);

  Stage() {
    // Without a shown window there would be no pixels to read, so the test stops here instead of
    // failing at each colour.
    REQUIRE(TheFrameRenderer().isShown());
    // Seen from above, world x runs to the right and world z upwards, while y only decides what
    // hides what. A point lies at pixel (50 + 10x, 50 + 10z), so a box at {0, 0, 2} covers 45 to
    // 55 across and 65 to 75 upwards.
    camera->transform().SetPose({0, 10, 0}, Quaternion::FromEuler(90, 0, 0));
    camera->SetOrthographic(true);
    camera->SetBackgroundColor(Background);
    // This light doesn't change the colours of objects.
    TheFrameRenderer().light = {.color = Color::Black(), .sky = Color::White(), .ground = Color::White()};
  }

  // Returns the colour of a pixel in the last frame.
  Color32 At(int x, int y) {
    // Each call copies the whole window into `seen`; the empty first argument stands for the
    // window. Code that needs many pixels of one frame can call At once and then read `seen`
    // itself.
    TheFrameRenderer().Read({}, *seen);
    return seen->GetPixel(x, y);
  }
};

// Adds a box whose edges are one unit long.
Ref<MeshRenderer> AddBox(const Vector3& position, Color32 color) {
  Ref<SceneObject> object = SceneObject::Create("box");
  object->transform().SetPosition(position);
  // All boxes share this mesh, so a change to Mesh::Named("box") affects each of them. The colour
  // below is set on the renderer and stays with one box.
  object->Add<MeshFilter>()->SetSharedMesh(Mesh::Named("box"));
  Ref<MeshRenderer> box = object->Add<MeshRenderer>();
  box->properties().SetColor("_Color", color);
  return box;
}

Ref<SceneObject> AddCanvas() {
  Ref<SceneObject> canvas = SceneObject::Create("canvas");
  canvas->Add<Canvas>();
  return canvas;
}

// With both anchors in the lower left corner of the canvas, the offsets are plain canvas pixels.
// `pixels` holds x, y, width and height: {40, 0, 20, 70} covers 40 to 60 across and 0 to 70
// upwards.
template <class T>
Ref<T> AddGraphic(const Ref<SceneObject>& canvas, const Rect& pixels) {
  Ref<T> graphic = SceneObject::Create("graphic", canvas)->Add<T>();
  graphic->rectTransform().SetAnchors({}, {});
  graphic->rectTransform().SetOffsets(pixels.min(), pixels.max());
  return graphic;
}

}  // namespace

TEST_CASE("the scene is drawn behind the canvases") {
  Stage stage;
  // The box reaches up to pixel 75 and the image to 70, so row 72 shows the bare box and row 67
  // the box through the image.
  Ref<MeshRenderer> box = AddBox({0, 0, 2}, Red);
  Ref<Image> image = AddGraphic<Image>(AddCanvas(), {40, 0, 20, 70});
  image->SetColor(Color32(0, 0, 255, 128));
  TheFrameLoop().Step();
  CHECK(stage.At(30, 72) == Background);
  CHECK(stage.At(50, 72) == Red);
  // Blue with alpha 128 leaves 127/255 of what is behind it: red becomes 255 * 127/255 = 127, and
  // blue becomes 128. Over the background, blue is 30 * 127/255 + 128, which rounds to 143.
  CHECK(stage.At(50, 67) == Color32(127, 0, 128));  // the half transparent image over the box
  CHECK(stage.At(50, 30) == Color32(5, 10, 143));   // the image over the background
  CHECK(stage.At(50, 80) == Background);

  // An object hides those farther from the camera, even if they were added later.
  Ref<MeshRenderer> above = AddBox({0, 3, 2}, Green);
  // The three boxes cover the same pixels and differ in height. The camera is at y = 10, so green
  // at 3 is nearest, then red at 0, then blue at -3.
  AddBox({0, -3, 2}, Blue);
  TheFrameLoop().Step();
  CHECK(stage.At(50, 72) == Green);
  // Once its layer is missing from the camera's mask, the green box must not hide the red one
  // either.
  above->object().SetLayer(SceneObject::LayerNamed("Preview"));
  stage.camera->SetCullingMask(SceneObject::LayerMaskOf("Default"));
  TheFrameLoop().Step();
  CHECK(stage.At(50, 72) == Red);
}

TEST_CASE("an object is drawn with the colour, texture column and rim that code sets") {
  Stage stage;
  TheTemplates().Put(
      "thing",
      R"({"shapes": ["box #0000FF 2 on -3 0 0 dyed glows", "box skin 2 on 3 0 0 glows", "box #00FF00 2"]})");
  // The three boxes are two units wide and stand at x = -3, 3 and 0, so they cover the pixels 10
  // to 30, 70 to 90 and 40 to 60. Pixel 60 lies just outside the green box, where its outline
  // begins.
  Ref<Renderer> thing = TheTemplates().Copy<Renderer>("thing");
  TheFrameLoop().Step();
  CHECK(stage.At(20, 50) == Blue);
  CHECK(stage.At(60, 50).g < 100);  // the outline of the green box
  CHECK(stage.At(60, 50).g > Background.g);
  Color32 fair = stage.At(80, 50);

  // Both values apply to the whole object, but each shows on the part made for it: the dyed box
  // turns red, the green one keeps a red channel of 0, and the skin gets darker because it reads
  // another column of the texture.
  thing->properties().SetColor("_Recolor", Red);
  thing->properties().SetFloat("_UvShift", 5 / 32.0f);
  TheFrameLoop().Step();
  CHECK(stage.At(20, 50) == Red);
  CHECK(stage.At(50, 50).r == 0);
  CHECK(stage.At(80, 50).r < fair.r - 50);
  TheShaderGlobals().SetFloat("_OutlineSizeX", 0.02f);  // two pixels wide
  TheShaderGlobals().SetColor("_OutlineColor", Red);
  TheFrameLoop().Step();
  CHECK(stage.At(60, 50) == Red);
  // A rim colour set on the object wins over the global outline colour from above.
  thing->properties().SetColor("_Rarity_RimColor", Blue);
  TheFrameLoop().Step();
  CHECK(stage.At(60, 50) == Blue);
}

TEST_CASE("particles and sprites are drawn in the scene, and particles also on canvases") {
  Stage stage;
  // Counts pixels with a strong red channel. The background has only 10 there, so it doesn't
  // count. The call of At is made for its side effect of filling `seen`; calling it in the loop
  // would read the window 10,000 times.
  auto colored = [&] {
    int count = 0;
    stage.At(0, 0);
    for (int i = 0; i < 100 * 100; ++i) count += stage.seen->GetPixel(i % 100, i / 100).r > 150;
    return count;
  };
  TheTemplates().Put("burst", R"({"ParticleSystem": {"size": 0.5, "reach": 0.2}})");
  // The empty parent puts the burst into the scene, the second one onto a canvas. Each round ends
  // with a count of 0, so the next one starts from an empty picture.
  for (const Ref<SceneObject>& parent : {Ref<SceneObject>(), AddCanvas()}) {
    TheTemplates().Find("burst")->Copy(parent);
    TheFrameLoop().Step(0.2);
    CHECK(colored() > 20);
    TheFrameLoop().Step(1);
    CHECK(colored() == 0);
  }
  // Turned by 90 degrees about x, the flat sprite faces the camera above it. The last check picks
  // a pixel near a corner of the sprite, where the heart is transparent and the background must
  // remain.
  TheTemplates().Put("sign",
                     R"({"rotation": [90, 0, 0], "scale": 4, "SpriteRenderer": {"sprite": "heart"}})");
  TheTemplates().Find("sign")->Copy();
  TheFrameLoop().Step();
  CHECK(colored() > 300);
  CHECK(stage.At(32, 32) == Background);
}

TEST_CASE("copying a picture can blur, dim, outline and recolour it, and add a glow or a pattern") {
  Stage stage;
  Ref<Texture> dot = Texture::Create(40, 40), seen = Texture::Create(40, 40);
  // The red square covers the pixels 15 to 24 in both directions; the rest of the picture stays
  // transparent.
  for (int i = 0; i < 100; ++i) dot->SetPixel(15 + i % 10, 15 + i / 10, Red);
  Ref<RenderTexture> copy = RenderTexture::Create(40, 40);
  Ref<Texture> blueForRed = Texture::Create(4, 2);
  // Copies the dot through a shader and returns three pixels of one row: inside the square, the
  // first one to its right, and one far away. Each material gets the values for all the shaders
  // tested here, so the cases differ by the shader's name and the globals set before the call.
  auto through = [&](const char* shader) {
    Ref<Material> material = Material::Create(shader);
    material->SetFloat("_BloomIntensity", 1);
    material->SetFloat("_LutContribution", 1);
    material->SetTexture("_LutTex", blueForRed);
    // The call names ShaderValues to reach the SetColor that takes a property name; Material also
    // has one that takes just a colour.
    for (const char* color : {"_Color_Outer", "_ColorG", "_ColorR"})
      material->ShaderValues::SetColor(color, Blue);
    TheFrameRenderer().Copy(dot, copy, material);
    TheFrameRenderer().Read(copy, *seen);
    return std::array{seen->GetPixel(20, 20), seen->GetPixel(25, 20), seen->GetPixel(38, 20)};
  };
  // An outline of 4 reaches from pixel 24 to 28, so it covers pixel 25 but not 38.
  TheShaderGlobals().SetFloat("_Size_Outer", 4);
  CHECK(through("Outline") == std::array{Red, Blue, Color32(0, 0, 0, 0)});
  CHECK(through("Pattern") == std::array{Red, Blue, Blue});
  // The offset is one pixel of a picture that is 40 wide. The tint halves the colours, so even the
  // middle of the square can't be brighter than about 128.
  TheShaderGlobals().SetVector("_PixelOffset", {1 / 40.0f});
  TheShaderGlobals().SetColor("_BlurTintColor", {0.5f, 0.5f, 0.5f});
  auto [inside, edge, outside] = through("Blur");
  CHECK((inside.r < 135 && edge.r > 20 && edge.r < inside.r && outside.r == 0));

  for (int i = 0; i < 8; ++i)
    blueForRed->SetPixel(i % 4, i / 4, Color32(i & 2 ? 255 : 0, i & 4 ? 255 : 0, i & 1 ? 255 : 0));
  // The table now swaps red and blue: the entry at (1, 0), for example, holds pure blue. So the
  // red square comes out blue, and its glow is blue without any red.
  auto [lamp, halo, night] = through("ImageEffects");
  CHECK((lamp.b == 255 && halo.b > 20 && halo.r == 0 && night.b == 0));
}

TEST_CASE("a canvas can show the picture of a camera") {
  Stage stage;
  Ref<RenderTexture> view = RenderTexture::Create(50, 50);
  stage.camera->SetTargetTexture(view);
  // The view shows ten units on 50 pixels, so the box is centred at pixel (40, 40) of it. The
  // image on the canvas is twice as wide as the view and equally high, which moves that point to
  // (80, 40).
  AddBox({3, 0, 3}, Red);
  Ref<SceneObject> canvas = AddCanvas();
  AddGraphic<RawImage>(canvas, {0, 0, 100, 50})->SetTexture(view);
  // Row 0 of a texture is the bottom row, so blue must appear in the lower half of the image.
  Ref<Texture> stripes = Texture::Create(1, 2);
  stripes->SetPixel(0, 0, Blue);
  stripes->SetPixel(0, 1, Green);
  AddGraphic<RawImage>(canvas, {0, 50, 50, 50})->SetTexture(stripes);
  TheFrameLoop().Step();
  CHECK(stage.At(80, 40) == Red);
  CHECK(stage.At(80, 10) == Background);
  CHECK(stage.At(20, 55) == Blue);
  CHECK(stage.At(20, 95) == Green);
  // No camera draws into the window now and no image covers this pixel, so the window's own ground
  // shows.
  CHECK(stage.At(80, 75) == Color32(palette::Table));
}

TEST_CASE("a wet floor shows the right part of its reflection") {
  Stage stage;
  Ref<MeshRenderer> floor = AddBox({3, 0, 0}, Color32(0, 0, 0));
  floor->transform().SetLocalScale({4, 1, 4});
  Ref<Texture> mirrored = Texture::Create(2, 1);
  mirrored->SetPixel(0, 0, Red);
  mirrored->SetPixel(1, 0, Blue);
  floor->properties().SetTexture("_ReflectionTex", mirrored);
  TheFrameLoop().Step();
  // The floor covers the pixels 60 to 100. If the reflection were stretched over the floor, pixel
  // 78 in its left half would be red. Placed by screen position, 0.78 and 0.98 both fall into the
  // blue half, beyond the centre of its pixel at 0.75, so even smooth filtering gives them the
  // same colour.
  CHECK(stage.At(78, 50) == stage.At(98, 50));
  CHECK(stage.At(98, 50).b > 60);
}

TEST_CASE("many copies of a mesh can be drawn for one frame without objects") {
  Stage stage;
  const Matrix places[] = {Matrix::Placing({-2, 0, 0}, {}, Vector3::One()),
                           Matrix::Placing({2, 0, 0}, {}, Vector3::One())};
  Ref<Material> skin = Material::Create();
  skin->SetColor(Green);
  // The request holds for the next frame alone, which is why the second Step below shows the
  // background again. The places are two units left and right of the middle, at the pixels 30 and
  // 70.
  TheFrameRenderer().DrawMesh(Mesh::Named("box"), 0, skin, places);
  TheFrameLoop().Step();
  CHECK(stage.At(30, 50) == Green);
  CHECK(stage.At(50, 50) == Background);
  CHECK(stage.At(70, 50) == Green);
  TheFrameLoop().Step();
  CHECK(stage.At(30, 50) == Background);
}

TEST_CASE("a frame is drawn only if something has changed") {
  Stage stage;
  Ref<MeshRenderer> box = AddBox({}, Red);
  Ref<Texture> texture = Texture::Create(4, 4);
  Ref<RawImage> image = AddGraphic<RawImage>(AddCanvas(), {0, 0, 10, 10});
  image->SetTexture(texture);
  // Steps one frame and tells whether it was drawn. Two calls in a row check both directions: a
  // change causes a frame, and the one after it is skipped.
  auto moves = [] {
    TheFrameLoop().Step();
    return TheFrameRenderer().isMoving();
  };
  CHECK(moves());
  CHECK(!moves());
  // The lambdas run later, one per round, and their effects add up. Each must really change
  // something, however little: moving the box by 0.01 is only a tenth of a pixel.
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"an object", [&] { box->transform().SetPosition({0, 0, 0.01f}); }},
      {"its colour", [&] { box->properties().SetColor("_Color", Blue); }},
      {"a shape", [&] { Mesh::Named("box")->RecalculateNormals(); }},
      {"a texture", [&] { texture->Fill(Green); }},
      {"a canvas", [&] { image->SetAlpha(0.5f); }},
      {"the camera", [&] { stage.camera->SetOrthographicSize(4); }},
      {"the light", [&] { TheFrameRenderer().light.color = Red; }},
      {"the window was hidden", [&] { TheFrameRenderer().Refresh(); }}};
  for (const auto& [what, change] : changes) {
    CAPTURE(what);
    change();
    CHECK(moves());
    CHECK(!moves());
  }
}

TEST_CASE("a partly redrawn picture looks the same as one that is drawn as a whole") {
  Stage stage;
  TheTemplates().Put("thing", R"({"shapes": ["barrel wood 1.5 2 on 0 0 0", "ball #4080C0 0.8 on 0 2 0"]})");
  auto add = [](float x, float z) {
    Ref<Renderer> thing = TheTemplates().Copy<Renderer>("thing");
    thing->transform().SetPose({x, 0, z}, Quaternion::FromEuler(-50, 0, 0));
    return thing;
  };
  Ref<Renderer> left = add(-2, 0), middle = add(0, 0), right = add(0.7f, 0.5f);
  // The two translucent boxes overlap between x = -1.5 and -0.8, so their blended colour depends
  // on which is drawn first. The pane starts below the glass, at height 4 against 5, and a later
  // change lifts it to 6, which reverses the order.
  Ref<MeshRenderer> floor = AddBox({0, -4, 0}, Green), glass = AddBox({-1, 5, 1}, Color32(0, 0, 255, 90)),
                    pane = AddBox({-1.3f, 4, 1.2f}, Color32(255, 0, 0, 90)),
                    screen = AddBox({3, 0, 3}, Color32());
  floor->transform().SetLocalScale({8, 1, 8});
  Ref<Texture> paint = Texture::Create(4, 4);
  middle->properties().SetTexture("_MainTex", paint);

  // Another camera draws into a texture, which an object and a canvas show.
  Ref<RenderTexture> view = RenderTexture::Create(100, 100);
  Ref<Camera> other = SceneObject::Create("other")->Add<Camera>();
  other->SetTargetTexture(view);
  // Cameras take their turns by rising depth, so `view` is finished before the stage's camera
  // draws the object that shows it.
  other->SetDepth(-1);
  other->transform().SetPosition({0, 0, -9});
  screen->properties().SetTexture("_MainTex", view);
  // The other camera mustn't see this box, or it would draw the texture into itself.
  screen->object().SetLayer(SceneObject::LayerNamed("Preview"));
  other->SetCullingMask(SceneObject::LayerMaskOf("Default"));
  Ref<SceneObject> canvas = AddCanvas();
  AddGraphic<RawImage>(canvas, {70, 0, 30, 30})->SetTexture(view);
  Ref<Image> low = AddGraphic<Image>(canvas, {10, 10, 40, 30}),
             high = AddGraphic<Image>(canvas, {30, 20, 40, 15});
  low->SetColor(Color32(0, 0, 255, 128));
  high->SetColor(Red);
  Ref<Text> text = AddGraphic<Text>(canvas, {0, 50, 60, 20});
  text->SetText("12");
  Ref<Material> look = Material::Create();
  high->SetMaterial(look);

  // The first camera draws into a texture, which is copied to the window with a glow.
  Ref<RenderTexture> scene = RenderTexture::Create(100, 100);
  stage.camera->SetTargetTexture(scene);
  Ref<Material> glow = Material::Create("ImageEffects");
  glow->SetFloat("_BloomIntensity", 0.8f);
  glow->SetFloat("_BloomDownSample", 2);
  // This camera draws no objects and clears nothing. It gives onCamera a turn after the scene is
  // complete, and the copy to the window happens there.
  Ref<Camera> last = SceneObject::Create("effects")->Add<Camera>();
  last->SetDepth(1);
  last->SetCullingMask(0);
  last->SetClear(CameraClear::nothing);
  Subscription effect = TheFrameRenderer().onCamera.Add([&](Camera& camera) {
    if (last == &camera) TheFrameRenderer().Copy(scene, {}, glow);
  });

  // Draws a frame with the screen and both textures at the same size. The step lasts no time, so
  // two pictures can differ only through the change under test.
  auto frame = [&](int size) {
    TheScreen().SetSize(size, size);
    view->Resize(size, size);
    scene->Resize(size, size);
    TheFrameLoop().Step(0);
  };
  // The changes are applied one after another to the same scene, so each starts from what the
  // earlier ones left; their order matters. The first changes nothing and shows that a kept
  // picture equals a fresh one.
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"nothing", [] {}},
      {"a thing moves behind others", [&] { right->transform().SetPosition({0.4f, 0, 0.6f}); }},
      {"wide outlines", [] { TheShaderGlobals().SetFloat("_OutlineSizeX", 0.1f); }},
      {"one has a wide rim", [&] { left->properties().SetColor("_Rarity_RimColor", Red); }},
      {"and no more", [&] { left->properties().SetColor("_Rarity_RimColor", Color::Clear()); }},
      {"one is gone", [&] { left->object().SetActive(false); }},
      {"it is back", [&] { left->object().SetActive(true); }},
      {"a shape", [&] { Mesh::Named("box")->SetColors({}); }},
      {"a texture", [&] { paint->Fill(Blue); }},
      {"glass before glass", [&] { pane->transform().SetPosition({-1.2f, 6, 1.2f}); }},
      {"two things in another order", [&] { glass->SetEnabled(false), glass->SetEnabled(true); }},
      {"what another camera sees", [&] { other->transform().SetPosition({0, 1, -8}); }},
      {"a text", [&] { text->SetText("345"); }},
      {"a graphic", [&] { low->rectTransform().SetAnchoredPosition({33, 27}); }},
      {"two graphics in another order", [&] { low->object().SetAsLastSibling(); }},
      {"a gray one", [&] { look->SetFloat("_Gray", 1); }},
      {"a bright one", [&] { look->SetFloat("_Strength", 1); }},
      {"the ground", [&] { stage.camera->SetBackgroundColor(Blue); }},
      {"the light", [&] { TheFrameRenderer().light.direction = {1, -1, 0}; }},
      {"the lens", [&] { stage.camera->SetOrthographicSize(4); }},
      {"a camera comes to rest", [&] {
         // Each lens size gets a frame of its own. The loop below then draws once more with the
         // size still at 4.6, so the compared frame is the first in which the camera rests.
         for (float size : {4.2f, 4.4f, 4.6f}) stage.camera->SetOrthographicSize(size), frame(100);
       }}};
  Ref<Texture> whole = Texture::Create(100, 100);
  frame(100);
  for (const auto& [what, change] : changes) {
    CAPTURE(std::string(what));
    change();
    frame(100);
    TheFrameRenderer().Read({}, *stage.seen);
    frame(90);  // a new screen size, so the renderer draws everything again
    frame(100);
    TheFrameRenderer().Read({}, *whole);
    int wrong = 0;
    // The comparison allows no tolerance: a single pixel left over from an older frame fails the
    // test.
    for (int i = 0; i < 100 * 100; ++i)
      wrong += stage.seen->GetPixel(i % 100, i / 100) != whole->GetPixel(i % 100, i / 100);
    CHECK(wrong == 0);
  }
}

TEST_CASE("a portrait is taken between two frames") {
  Stage stage;
  // The disabled camera gets no turn in the frame loop. Render() draws it at once, and no Step is
  // needed before reading.
  stage.camera->SetEnabled(false);
  Ref<RenderTexture> shot = RenderTexture::Create(256, 210), copy = RenderTexture::Create(256, 210);
  Ref<Texture> portrait = Texture::Create(256, 210, TextureFormat::rgb24);
  AddBox({}, Red);
  stage.camera->SetTargetTexture(shot);
  stage.camera->Render();
  TheFrameRenderer().Copy(shot, copy);
  REQUIRE(TheFrameRenderer().Read(copy, *portrait));
  // The height of 210 pixels shows ten units, so a unit is 21 pixels and the box spans about ten
  // pixels around the middle (128, 105).
  CHECK(portrait->GetPixel(128, 105) == Red);
  CHECK(portrait->GetPixel(3, 200) == Background);
}

TEST_CASE("effects can copy pictures between two cameras") {
  Stage stage;
  AddBox({}, Red);
  Ref<RenderTexture> scene = RenderTexture::Create(100, 100);
  stage.camera->SetTargetTexture(scene);
  Ref<Camera> last = SceneObject::Create("effects")->Add<Camera>();
  last->SetDepth(1);
  last->SetCullingMask(0);
  last->SetClear(CameraClear::nothing);
  // Declared outside the callback so that the test can still look at the borrowed texture after it
  // was given back.
  Ref<RenderTexture> between;
  Subscription effect = TheFrameRenderer().onCamera.Add([&](Camera& camera) {
    if (last != &camera) return;
    between = RenderTexture::Borrow(100, 100);
    TheFrameRenderer().Copy(scene, between);
    TheFrameRenderer().Copy(between, {});
    // Giving the texture back keeps it for the next borrower, so it still exists after the frame.
    between->GiveBack();
  });
  TheFrameLoop().Step();
  CHECK(stage.At(50, 50) == Red);
  CHECK(stage.At(50, 70) == Background);
  TheFrameLoop().Step();
  CHECK(!TheFrameRenderer().isMoving());
  TheScreen().SetSize(50, 50);
  CHECK(!between);  // the texture for the old window size is destroyed
}

TEST_CASE("cameras are called in order even if nothing is drawn") {
  std::string turns;
  // The depths are the character codes 97 to 99, so the turns go a, b, c although the cameras are
  // created in another order.
  for (const char* name : {"b", "c", "a"}) SceneObject::Create(name)->Add<Camera>()->SetDepth(float(name[0]));
  Ref<RenderTexture> texture = RenderTexture::Create(10, 10);
  Subscription effect = TheFrameRenderer().onCamera.Add([&](Camera& camera) {
    turns += camera.object().name();
    TheFrameRenderer().Copy(texture, {});
    // Runs during the first turn. It switches b off before its own turn comes, so the renderer has
    // to check each camera just before calling it.
    if (turns == "a") SceneObject::FindByName("b")->SetActive(false);
  });
  TheFrameLoop().Step();
  CHECK(turns == "ac");
  // There is no window in this test, so nothing could be drawn and Read reports failure.
  CHECK(!TheFrameRenderer().Read(texture, *Texture::Create(10, 10)));
}

TEST_CASE("a room is lit from above and from the left") {
  GameWindow window({.width = 360, .height = 640, .hidden = true});
  TheTemplates().Put(
      "room",
      R"({"/eye": {"position": [3, 4, -4], "rotation": [35, -35, 0], "Camera": {}}, "/oven": {"shapes": ["box red 1"]}})");
  TheTemplates().Find("room")->Copy();
  Ref<Camera> camera = SceneObject::FindByName("eye")->Get<Camera>();
  TheFrameLoop().Step();
  Ref<Texture> seen = Texture::Create(360, 640);
  REQUIRE(TheFrameRenderer().Read({}, *seen));
  // Returns how bright the oven is at `place`, relative to the middle of its bottom.
  Ref<SceneObject> oven = SceneObject::FindByName("oven");
  // Finds the pixel of a point on the oven and adds up its channels. The point must lie on a face
  // the camera sees. The check for red makes sure that the oven was hit and not the ground beside
  // it.
  auto brightness = [&](const Vector3& place) {
    Vector3 pixel = camera->WorldToScreen(oven->transform().PointToWorld(place));
    Color32 color = seen->GetPixel(int(pixel.x), int(pixel.y));
    CHECK(color.r > 1.5f * color.b);  // the oven is red
    return color.r + color.g + color.b;
  };
  // The camera stands in front and to the right, so it sees the face towards -z on the left and
  // the face towards +x on the right.
  int top = brightness({0, 1, 0}), left = brightness({0, 0.7f, -0.5f}), right = brightness({0.5f, 0.7f, 0});
  CHECK(top > left + 30);
  CHECK(left > right + 30);
}
