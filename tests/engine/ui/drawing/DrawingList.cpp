/*
 * Builds small scenes of canvases and images, has DrawCanvases() turn them into a list, and
 * compares its vertices and draw calls with expected values. Where order or visibility is tested,
 * the images have different red values and Reds() reads them back in drawing order, so one string
 * shows both what was drawn and in which sequence. Other cases look at the mesh of a single image,
 * or at the vertices that an effect on it has changed.
 */
#include "engine/ui/drawing/DrawingList.h"

#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Gradient.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "tests/engine/input/Area.h"

using namespace engine;

namespace {

Ref<SceneObject> MakeCanvas(const char* name, int order = 0) {
  Ref<SceneObject> object = SceneObject::Create(name);
  object->Add<Canvas>()->SetSortingOrder(order);
  return object;
}

// Adds a plain image that can be recognised by its red value.
Ref<Image> Area(const Ref<SceneObject>& parent, uint8_t red, Rect place) {
  // The prefix picks the helper that creates the object, not this function of the same name, which
  // only colours the result.
  Ref<Image> image = engine::Area("area", parent, place)->Get<Image>();
  image->SetColor(Color32(red, 0, 0));
  return image;
}

// Lists the red value of each quad. A plain image has four vertices, so every fourth vertex starts
// a new image. A space follows each number, and a list without vertices gives an empty string.
std::string Reds(const DrawingList& list) {
  std::string reds;
  for (size_t i = 0; i < list.vertices.size(); i += 4) reds += std::to_string(list.vertices[i].color.r) + " ";
  return reds;
}

}  // namespace

TEST_CASE("canvases are drawn in their sorting order, graphics in the order of the tree") {
  Ref<SceneObject> upper = MakeCanvas("upper", 20), lower = MakeCanvas("lower");
  Area(upper, 4, {0, 0, 10, 10});
  Ref<Image> first = Area(lower, 1, {0, 0, 10, 10});
  // A child comes after its parent but before the parent's next sibling, so 2 stands between 1 and
  // 3. The upper canvas was made first, yet its 4 comes last, because its order of 20 is above 0.
  Area(&first->object(), 2, {0, 0, 10, 10});
  Ref<Image> lifted = Area(lower, 3, {0, 0, 10, 10});
  CHECK(Reds(DrawCanvases()) == "1 2 3 4 ");
  // Image 1 takes its child along, so both now come after 3.
  first->object().SetAsLastSibling();
  CHECK(Reds(DrawCanvases()) == "3 1 2 4 ");
  Ref<Canvas> own = lifted->object().Add<Canvas>();
  own->SetOverrideSorting(true);
  own->SetSortingOrder(25);
  CHECK(Reds(DrawCanvases()) == "1 2 4 3 ");
  // An order of 19 alone would put 3 below the upper canvas, which has 20. It still comes last, so
  // the layer counts before the order.
  own->SetSortingOrder(19);
  own->SetSortingLayer("Above");
  CHECK(Reds(DrawCanvases()) == "1 2 4 3 ");
  upper->SetActive(false);
  lifted->SetEnabled(false);
  CHECK(Reds(DrawCanvases()) == "1 2 ");
}

TEST_CASE("groups fade their content, masks clip it, and invisible graphics aren't drawn") {
  TheScreen().SetSize(1000, 1000);
  Ref<SceneObject> canvas = MakeCanvas("canvas");
  Ref<Image> outer = Area(canvas, 1, {100, 100, 200, 200});
  // The place is relative to the parent, so the image starts at 100 + 150 = 250. It is 200 wide
  // and ends at 450, beyond the mask's right edge at 300.
  Ref<Image> inner = Area(&outer->object(), 2, {150, 0, 200, 100});
  outer->object().Add<CanvasGroup>()->SetAlpha(0.5f);
  inner->object().Add<CanvasGroup>()->SetAlpha(0.5f);
  outer->object().Add<Mask>();

  const DrawingList& list = DrawCanvases();
  // The mask clips its children but not its own image, so the two images have different clips and
  // take one call each.
  REQUIRE(list.calls.size() == 2);
  CHECK(list.calls[0].clip == Rect{0, 0, 1000, 1000});
  CHECK(list.calls[1].clip == Rect{100, 100, 200, 200});
  CHECK(list.vertices[0].position == Vector3(100, 100));
  CHECK(list.vertices[0].color == Color32(1, 0, 0, 128));
  CHECK(list.vertices[4].position == Vector3(250, 100));
  // The alphas of nested groups are multiplied: 0.5 * 0.5 * 255 = 63.75, which is rounded to 64.
  CHECK(list.vertices[4].color == Color32(2, 0, 0, 64));

  // The inner image is now wholly outside the mask, which is 200 wide, so it is left out of the
  // list.
  inner->rectTransform().SetAnchoredPosition({600, 0});
  CHECK(Reds(DrawCanvases()) == "1 ");
  inner->SetMaskable(false);
  CHECK(Reds(DrawCanvases()) == "1 2 ");
  outer->object().Get<CanvasGroup>()->SetAlpha(0);
  CHECK(Reds(DrawCanvases()) == "");
  // The screen is global, so the size set above would otherwise carry over into later test cases.
  TheScreen().SetSize(1080, 1920);
}

TEST_CASE("sprites fill their rectangles in different ways") {
  Ref<Image> image = Area(MakeCanvas("canvas"), 255, {0, 0, 200, 100});
  Ref<Sprite> sprite = Sprite::Named("frame");
  sprite->textureSize = {128, 64};
  // The sprite is a part of its texture: its uv starts at 64 / 128 = 0.5 and is 40 / 128 = 0.3125
  // wide and 40 / 64 = 0.625 high.
  sprite->rect = {64, 0, 40, 40};
  sprite->border = {10, 10, 10, 10};
  image->SetSprite(sprite);
  // In slices, the last quad is the upper right corner. It keeps the border's size of 10 by 10,
  // and its uv starts at (64 + 30) / 128 = 0.734375. A fill of 0.25 cuts place and uv alike, to 50
  // of 200 and to 0.3125 / 4 = 0.078125.
  struct {
    const char* what;
    ImageType type;
    float fill;
    bool keepsAspect;
    size_t quads;
    Rect place, uv;  // expected of the last quad
  } cases[] = {
      {"stretched", ImageType::simple, 1, false, 1, {0, 0, 200, 100}, {0.5, 0, 0.3125, 0.625}},
      {"in its own shape", ImageType::simple, 1, true, 1, {0, 0, 100, 100}, {0.5, 0, 0.3125, 0.625}},
      {"in slices",
       ImageType::sliced,
       1,
       false,
       9,
       {190, 90, 10, 10},
       {0.734375, 0.46875, 0.078125, 0.15625}},
      {"a quarter", ImageType::filled, 0.25f, false, 1, {0, 0, 50, 100}, {0.5, 0, 0.078125, 0.625}},
      {"nothing", ImageType::filled, 0, false, 0, {}, {}},
  };
  for (auto& [what, type, fill, keepsAspect, quads, place, uv] : cases) {
    CAPTURE(what);
    image->SetType(type);
    image->SetFillAmount(fill);
    image->SetPreserveAspect(keepsAspect);
    const UIMesh& mesh = image->mesh();
    REQUIRE(mesh.vertices.size() == 4 * quads);
    REQUIRE(mesh.indices.size() == 6 * quads);
    // Without quads, end() - 4 would lie outside the vector.
    if (quads == 0) continue;
    // The vertices go around the quad, so the third one is the corner opposite the first.
    const UIVertex &low = *(mesh.vertices.end() - 4), &high = *(mesh.vertices.end() - 2);
    CHECK(Rect::Between(Vector2(low.position), Vector2(high.position)) == place);
    CHECK(Rect::Between(low.uv, high.uv) == uv);
  }
  image->SetNativeSize();
  CHECK(image->rectTransform().size() == Vector2{40, 40});
  // Halves are rounded to the even integer.
  CHECK(Color32(Color{0.5f / 255, 1.5f / 255, 2.5f / 255, 7}) == Color32(0, 2, 2, 255));

  image->SetType(ImageType::simple);
  // The renderer gets a sprite's texture, or the UI's own shapes if the sprite has none.
  CHECK(DrawCanvases().calls[0].shapes != nullptr);
  Ref<Texture> texture = Texture::Create(128, 64);
  sprite->texture = texture;
  CHECK(DrawCanvases().calls[0].shapes == nullptr);
  CHECK(DrawCanvases().calls[0].texture == texture);
  // The material's outline takes the image's colour, so the texture keeps its own.
  image->SetMaterial(Material::Named("GUI/UIMaterials/thickOutlineMaterial"));
  CHECK(DrawCanvases().calls[0].outline > 0);
}

namespace {
// Marks each vertex in uv1. The constant 0.3 shows that the effect ran even while the strength is
// 0, since uv1 is zero without it.
class Tilt : public MeshEffect {
 public:
  void ModifyMesh(UIMesh& mesh) override {
    for (UIVertex& vertex : mesh.vertices) vertex.uv1 = {0.3f, strength};
  }
  void SetStrength(float to) {
    strength = to;
    // The image can't see that the strength has changed, so it must be told to build its mesh
    // again.
    graphic()->SetVerticesDirty();
  }
  float strength = 0;
};
}  // namespace

TEST_CASE("an effect component can change the mesh of its image") {
  Ref<Image> image = Area(MakeCanvas("canvas"), 1, {0, 0, 10, 10});
  Ref<Tilt> tilt = image->object().Add<Tilt>();
  CHECK(DrawCanvases().vertices[0].uv1 == Vector2{0.3f, 0});
  tilt->SetStrength(1);
  CHECK(DrawCanvases().vertices[0].uv1 == Vector2{0.3f, 1});
  tilt->SetEnabled(false);
  CHECK(DrawCanvases().vertices[0].uv1 == Vector2());
}

TEST_CASE("a gradient also colours what is beyond its ends") {
  Gradient gradient;
  gradient.colorKeys = {{Color::Black(), 0.25f}, {Color::White(), 0.75f}};
  gradient.alphaKeys = {{1, 0}, {0, 1}};
  CHECK(gradient.At(0.5f) == Color{0.5f, 0.5f, 0.5f, 0.5f});
  // 0.2 lies before the first colour key, so the colour stays black. The alpha keys begin at 0, so
  // the alpha has already fallen to 1 - 0.2 = 0.8.
  CHECK(gradient.At(0.2f) == Color{0, 0, 0, 0.8f});
  CHECK(gradient.At(2) == Color{1, 1, 1, 0});
  Ref<Image> image = Area(MakeCanvas("canvas"), 255, {0, 0, 10, 10});
  // White replaces the red from Area(), so that the expected colours are the gradient's own.
  image->SetColor(Color::White());
  image->object().Add<GradientEffect>()->SetGradient(gradient);
  CHECK(image->mesh().vertices[0].color == Color32(0, 0, 0, 255));
  CHECK(image->mesh().vertices[2].color == Color32(255, 255, 255, 0));
}

TEST_CASE("too many different letters for the font's texture don't break the frame") {
  std::string text;
  for (int code = 0x4E00; code < 0x4E00 + 500; ++code) {
    // Encodes the code point as three bytes of UTF-8, with 4, 6 and 6 bits of it. 0x4E00 becomes
    // E4 B8 80.
    text += char(0xE0 | code >> 12);
    text += char(0x80 | (code >> 6 & 0x3F));
    text += char(0x80 | (code & 0x3F));
  }
  Ref<Text> label = SceneObject::Create("label", MakeCanvas("canvas"))->Add<Text>();
  label->SetFontSize(160);
  label->SetText(text);
  // Only asks that something is drawn, not that all 500 letters are.
  CHECK(!DrawCanvases().vertices.empty());
}
