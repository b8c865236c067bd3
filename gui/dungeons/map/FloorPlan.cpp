/*
 * Paints a floor plan into a pixel buffer and gives it to the RawImage as a texture. Created turns
 * the check positions into rectangles for chambers and corridors, and Sheet paints them in layers:
 * wall colour, floor tiles, brick faces, then icons. The order matters, since RaiseWalls finds the
 * walls by their colour and the icons must lie on top. Areas are given from the centre, while the
 * pixels are counted from a corner.
 */
#include "gui/dungeons/map/FloorPlan.h"

#include "engine/assets/Assets.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIMesh.h"
#include "gui/dungeons/map/DungeonView.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

namespace {

constexpr int TileSide = 48;
constexpr float WallWidth = 12, CorridorWidth = 84, SightSize = 150;
constexpr int WallHeight = 30, ShadeWidth = 16;

Rect Around(Vector2 center, Vector2 size) { return Rect::Between(center - size / 2, center + size / 2); }

// Expects `a` and `b` on one horizontal or vertical line. The corridor reaches half its width
// beyond both ends, so that two of them fill the corner where they meet: from (0, 0) to (200, 0)
// it covers x from -42 to 242.
Rect Corridor(Vector2 a, Vector2 b) {
  return Around((a + b) / 2, {std::abs(a.x - b.x) + CorridorWidth, std::abs(a.y - b.y) + CorridorWidth});
}

// A picture that is transparent at first. Coordinates count from its centre.
class Sheet {
 public:
  explicit Sheet(Vector2 size)
      : _width(int(size.x)),
        _height(int(size.y)),
        _pixels(size_t(_width) * size_t(_height), Color::Clear()) {}

  // Fills the area with tiles of two colours.
  void Fill(const Rect& area, Color32 even, Color32 odd) {
    // The tiles are counted from the corner of the sheet and not of the area, so the pattern runs
    // on without a break where chambers and corridors overlap.
    ForEachPixel(
        area, [&](int x, int y, Color32& pixel) { pixel = (x / TileSide + y / TileSide) & 1 ? odd : even; });
  }

  // Draws the brick wall behind each floor, and the shadow at the wall's foot.
  void RaiseWalls(Color32 wall) {
    const Color brick = Lerp<Color>(wall, Color::White(), 0.34f),
                joint = Lerp<Color>(wall, Color::White(), 0.18f);
    // Goes down each column and counts in `below` the floor pixels since the last wall or empty
    // pixel. The first 30 become brick, the next 16 shadow. The count starts at 46, so a floor
    // that touches the sheet's upper edge gets neither.
    for (int x = 0; x < _width; ++x)
      for (int y = _height - 1, below = WallHeight + ShadeWidth; y >= 0; --y) {
        Color32& pixel = _pixels[size_t(y * _width + x)];
        // A floor colour equal to the wall colour would count as wall here.
        below = pixel.a == 0 || pixel == wall ? 0 : below + 1;
        if (below == 0 || below > WallHeight + ShadeWidth) continue;
        // Each tenth row is a joint. Upright joints are 2 pixels wide and 28 apart, shifted by 14
        // in every other course: at x = 0 and 28 in the first, at x = 14 and 42 in the second.
        const bool isJoint = below % 10 == 0 || (x + below / 10 % 2 * 14) % 28 < 2;
        // The shadow fades downwards, from 0.375 in its first row to 0 in its last.
        const float shade = 0.4f * float(WallHeight + ShadeWidth - below) / ShadeWidth;
        pixel = below > WallHeight ? Lerp<Color>(pixel, wall, shade) : isJoint ? joint : brick;
      }
  }

  void Stamp(const std::string& icon, Vector2 at, float size) {
    const Ref<Texture> picture = AssetKind<Texture>::Generate(icon);
    if (!picture) return CustomLog::LogError("a floor plan has no icon for " + icon);
    const Rect area = Around(at, {size, size});
    const Vector2 corner = area.min() + center();
    // One step serves both axes, so the picture is taken to be square. A picture of 160 pixels
    // drawn at size 80 has a step of 2, and every second pixel is used.
    const float step = float(picture->width()) / size;
    // The area can begin between two pixels, which puts the first one slightly before the picture.
    // Clamping keeps the index inside.
    auto texel = [&](float along) { return std::clamp(int(along * step), 0, picture->width() - 1); };
    ForEachPixel(area, [&](int x, int y, Color32& pixel) {
      const Color color = picture->GetPixel(texel(float(x) - corner.x), texel(float(y) - corner.y));
      // On an empty pixel the icon keeps its own transparency. On a painted one it is blended in,
      // and the result stays opaque.
      if (color.a > 0) pixel = pixel.a == 0 ? color : Lerp(Color(pixel), color.WithAlpha(1), color.a);
    });
  }

  Ref<Texture> ToTexture() const {
    Ref<Texture> texture = Texture::Create(_width, _height);
    texture->SetRawData({reinterpret_cast<const char*>(_pixels.data()), _pixels.size() * sizeof(Color32)});
    return texture;
  }

 private:
  Vector2 center() const { return Vector2{float(_width), float(_height)} / 2; }

  template <class Paint>
  void ForEachPixel(const Rect& area, Paint paint) {
    // Cuts the area to the sheet, so callers may pass areas that reach beyond it. The right and
    // upper ends are exclusive.
    const Vector2 min = area.min() + center(), max = area.max() + center();
    const int left = std::max(int(min.x), 0), right = std::min(int(max.x), _width);
    for (int y = std::max(int(min.y), 0); y < std::min(int(max.y), _height); ++y)
      for (int x = left; x < right; ++x) paint(x, y, _pixels[size_t(y * _width + x)]);
  }

  // These must stay declared before `_pixels`, whose size is computed from them during
  // construction.
  const int _width, _height;
  std::vector<Color32> _pixels;
};

}  // namespace

void FloorPlan::Created() {
  const Ref<RawImage> image = object().Get<RawImage>();
  auto local = [this](const Vector3& point) {
    const Vector3 inImage = transform().PointToLocal(point);
    return Vector2{inImage.x, inImage.y};
  };
  std::vector<Rect> floors;
  // A copy, because the icons of the checks are added to it. They come last and so are drawn over
  // the other props.
  std::vector<Prop> props = _props;
  std::optional<Vector2> previous;
  for (const Ref<DungeonCheckPosition>& check : object().GetAllInChildren<DungeonCheckPosition>()) {
    // The icon stands at the check itself, the chamber around the parent of the check's object.
    const Vector2 sight = local(check->checkPosition()),
                  room = local(check->object().parent()->transform().position());
    floors.push_back(Around(room, _roomSize));
    if (previous) {
      // The way to the next chamber runs sideways first, then up or down: from (-300, 100) to
      // (200, -150) it bends at (200, 100).
      const Vector2 bend{room.x, previous->y};
      floors.insert(floors.end(), {Corridor(*previous, bend), Corridor(bend, room)});
    }
    previous = room;
    // A negative index turns into a huge number here and fails the test, like an index without an
    // icon.
    if (size_t(check->index) < _sights.size())
      props.push_back({_sights[size_t(check->index)], sight, SightSize});
  }

  const Vector2 size = image->rectTransform().size();
  Sheet sheet(size);
  // All walls are painted before the first floor. Otherwise the border of a later floor would cut
  // through an earlier one that it overlaps.
  for (const Rect& floor : floors)
    sheet.Fill(Around(floor.center(), floor.size() + Vector2{WallWidth, WallWidth} * 2), _wall, _wall);
  for (const Rect& floor : floors) sheet.Fill(floor, _floor, _tile);
  sheet.RaiseWalls(_wall);
  for (const Prop& prop : props) sheet.Stamp(prop.icon, prop.at, prop.size);
  image->SetTexture(_texture = sheet.ToTexture());
}

void FloorPlan::Destroyed() {
  // The texture was made in Created and belongs to this component, so it is released here.
  if (_texture) _texture->Destroy();
}

}  // namespace dungeons_gui
