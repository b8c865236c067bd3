/*
 * Builds solids as rows of corners that Weave joins into triangles, centred on the origin.
 * MakeSolid picks the builder: Turned spins a profile about the vertical axis, Box stacks rounded
 * rectangles, and the flat kinds lie in a plane. Pointed or narrowed kinds then go through Taper,
 * and a shade by height comes last. Flat kinds and the sky return before these steps and keep
 * their own shades. Normals needn't have length 1 here, as Sculpture normalizes them.
 */
#include "engine/render/shapes/Solids.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;
constexpr float UsualRound = 0.025f;
constexpr float Tip = 0.02f;  // the width of a pointed top, relative to the foot

// Adds the triangles of a grid between the last `rows` x `columns` corners.
void Weave(Solid& solid, int rows, int columns) {
  // Reads the last corners in the list, so call it right after adding the grid and before any
  // others. With 2 rows of 3 columns from corner 0, the first cell gives the triangles 0 3 4 and 0
  // 4 1.
  int first = int(solid.corners.size()) - rows * columns;
  for (int row = 0; row + 1 < rows; ++row)
    for (int column = 0; column + 1 < columns; ++column) {
      int a = first + row * columns + column, b = a + columns;
      solid.triangles.insert(solid.triangles.end(), {a, b, b + 1, a, b + 1, a + 1});
    }
}

// ---- round solids, made by turning a profile about the vertical axis

// A point of a profile. x is the distance from the axis.
struct Turn {
  Vector2 place, normal;
};
using Profile = std::vector<Turn>;

// Adds a part of an ellipse. 0 degrees is its outer side, 90 its top.
void AddArc(Profile& profile, Vector2 middle, Vector2 radius, float from, float to, int steps) {
  // Adds both ends, so `steps` + 1 points, and neither `steps` nor a radius may be 0. Dividing by
  // the radii makes the normal stand upright on an ellipse; on a circle it changes nothing.
  for (int i = 0; i <= steps; ++i) {
    float angle = Lerp(from, to, float(i) / float(steps)) * Pi / 180;
    Vector2 way{std::cos(angle), std::sin(angle)};
    profile.push_back({middle + way * radius, Vector2{way.x / radius.x, way.y / radius.y}.normalized()});
  }
}

// Small solids look round with fewer sides than large ones.
int SidesOf(const SolidForm& form) {
  if (form.sides) return form.sides;
  // A width of 1 gives 22 sides and 0.25 gives 12. The limits are 8 and 40; a number in the form
  // itself skips them.
  return 2 * std::clamp(int(std::lround(11 * std::sqrt(std::max(form.size.x, form.size.z)))), 4, 20);
}

int StepsOf(float round) { return round > 0.12f ? 3 : round > 0.04f ? 2 : 1; }

Profile ProfileOf(const SolidForm& form) {
  float radius = form.size.x / 2, half = form.size.y / 2;
  // A quarter of the sides for a quarter of a circle. The minimum of 1 keeps AddArc from dividing
  // by 0 when there are fewer than 4 sides.
  int steps = std::max(SidesOf(form) / 4, 1);
  // Both lie on the axis and close the solid. Where a flat end meets a side, the profile repeats
  // the point with another normal, which keeps the edge sharp.
  const Turn foot{{0, -half}, {0, -1}}, head{{0, half}, {0, 1}};
  Profile profile;
  switch (form.kind) {
    case SolidKind::ball:
    case SolidKind::sky:
      AddArc(profile, {}, {radius, half}, -90, 90, 2 * steps);
      return profile;
    case SolidKind::dome:
      profile = {foot, {{radius, -half}, {0, -1}}};
      AddArc(profile, {0, -half}, {radius, 2 * half}, 0, 90, steps);
      return profile;
    case SolidKind::ring:
      // The height is the thickness of the ring's tube. Its centre lies `half` inside the radius,
      // so the outer width remains the form's width.
      AddArc(profile, {radius - half, 0}, {half, half}, -180, 180, half > 0.06f ? 8 : 6);
      return profile;
    case SolidKind::barrel:
      profile = {foot, {{radius * 0.8f, -half}, {0, -1}}};
      // The cosine of 36.87 degrees is 0.8 and the sine 0.6, so the arc ends at 0.8 of the radius
      // and, with its height of `half` / 0.6, exactly at the lids.
      AddArc(profile, {}, {radius, half / 0.6f}, -36.87f, 36.87f, 4);
      profile.insert(profile.end(), {{{radius * 0.8f, half}, {0, 1}}, head});
      return profile;
    default:
      float round = form.round.value_or(form.kind == SolidKind::pill ? radius : UsualRound);
      // The lower limit keeps AddArc from dividing by 0. It appears in the upper limit too,
      // because clamp needs limits in order even for tiny solids.
      round = std::clamp(round, 1e-4f, std::max(1e-4f, std::min(radius, half)));
      profile = {foot};
      AddArc(profile, {radius - round, round - half}, {round, round}, -90, 0, StepsOf(round));
      AddArc(profile, {radius - round, half - round}, {round, round}, 0, 90, StepsOf(round));
      profile.push_back(head);
      return profile;
  }
}

Solid Turned(const SolidForm& form) {
  Profile profile = ProfileOf(form);
  // A sweep of 90 degrees with 22 sides gives 5.5, rounded up to 6.
  int sides = std::max(int(std::ceil(float(SidesOf(form)) * form.sweep / 360)), 3);
  float depth = form.size.z / form.size.x;
  Solid solid;
  for (const auto& [place, normal] : profile)
    for (int i = 0; i <= sides; ++i) {
      // The sweep is centred on the z axis: 90 degrees run from -45 to 45. At a full turn the
      // first and last corners share a place but not a uv, so a texture can close there.
      float around = float(i) / float(sides), angle = (around - 0.5f) * form.sweep * Pi / 180;
      float x = std::sin(angle), z = std::cos(angle);
      solid.corners.push_back({{place.x * x, place.y, place.x * z * depth},
                               {normal.x * x, normal.y, normal.x * z / depth},
                               {around, place.y / form.size.y + 0.5f}});
    }
  Weave(solid, int(profile.size()), sides + 1);
  return solid;
}

// ---- solids with four sides

// A stack of horizontal rectangles with rounded corners, from the foot to the top.
Solid Box(const SolidForm& form) {
  Vector3 half = form.size / 2;
  // Staying below half of the shortest side leaves `inner` above 0 in all directions.
  float round = std::min({form.round.value_or(UsualRound), half.x * 0.9f, half.y * 0.9f, half.z * 0.9f});
  Vector3 inner = half - Vector3::One() * round;
  int steps = StepsOf(round), columns = 4 * (steps + 1) + 1;
  Solid solid;
  for (int row = 0; row < 2 * (steps + 1); ++row) {
    bool upper = row > steps;
    // With one step, the four rows rise by -90, 0, 0 and 90 degrees. The two rows at 0 belong to
    // the lower and the upper edge, and the wall lies between them. Columns work likewise:
    // neighbouring corners share an angle, and the last column repeats the first.
    float rise = (float(row - upper) / float(steps) - 1) * Pi / 2;
    for (int column = 0; column < columns; ++column) {
      int corner = column / (steps + 1) % 4;
      float angle = (float(corner) + float(column % (steps + 1)) / float(steps)) * Pi / 2;
      Vector3 normal(std::sin(angle) * std::cos(rise), std::sin(rise), std::cos(angle) * std::cos(rise));
      Vector3 side(corner < 2 ? 1 : -1, upper ? 1 : -1, corner == 0 || corner == 3 ? 1 : -1);
      Vector3 place = inner * side + normal * round;
      solid.corners.push_back({place, normal, {0.5f - place.x / form.size.x, 0.5f + place.y / form.size.y}});
    }
  }
  Weave(solid, 2 * (steps + 1), columns);
  // At the first and last row the rounding shrinks to a point at each corner, which leaves a
  // rectangle. One index from each corner is enough to close it.
  for (int lid : {0, int(solid.corners.size()) - columns}) {
    int step = steps + 1;
    solid.triangles.insert(solid.triangles.end(),
                           {lid, lid + step, lid + 2 * step, lid, lid + 2 * step, lid + 3 * step});
  }
  return solid;
}

// Makes a solid narrower towards its top.
void Taper(Solid& solid, float height, Vector2 top) {
  // The change of width for each unit of height. With a height of 2 and a top of 0.5 it is -0.25,
  // so the middle has 0.75 of the width. Tip keeps the width above 0, because normals are divided
  // by it.
  Vector2 slope = (Vector2{std::max(top.x, Tip), std::max(top.y, Tip)} - Vector2{1, 1}) / height;
  for (auto& [place, normal, uv, shade, alpha] : solid.corners) {
    Vector2 width = Vector2{1, 1} + slope * (place.y + height / 2);
    normal = {normal.x / width.x, normal.y, normal.z / width.y};
    // Tilts the normal up on a narrowing side. It needs the old place and the new x and z of the
    // normal, so it must stand between these two lines.
    normal.y -= normal.x * place.x * slope.x + normal.z * place.z * slope.y;
    place = {place.x * width.x, place.y, place.z * width.y};
  }
}

// ---- flat solids

Solid Flat(const SolidForm& form, int cells) {
  Solid solid;
  for (int row = 0; row <= cells; ++row)
    for (int column = 0; column <= cells; ++column) {
      Vector2 uv = Vector2{float(column), float(row)} / float(cells);
      solid.corners.push_back({Vector3(uv.x - 0.5f, 0, uv.y - 0.5f) * form.size, Vector3::Up(), uv});
    }
  Weave(solid, cells + 1, cells + 1);
  return solid;
}

// Dark in the middle, fading towards a round edge.
Solid Shadow(const SolidForm& form) {
  constexpr int around = 16;
  constexpr Vector2 rings[] = {{0, 1}, {0.45f, 0.88f}, {0.75f, 0.35f}, {1, 0}};  // how far out, how dark
  float round = std::min(form.size.x, form.size.z) / 2;
  round = std::min(round, form.round.value_or(round));
  Solid solid;
  for (auto [out, dark] : rings)
    for (int i = 0; i <= around; ++i) {
      // The half step keeps x and z away from 0, so that copysign puts four corners of a ring
      // clearly into each quarter.
      float angle = (float(i) + 0.5f) * 2 * Pi / around, x = std::sin(angle), z = std::cos(angle);
      Vector3 middle(std::copysign(form.size.x / 2 - round, x), 0, std::copysign(form.size.z / 2 - round, z));
      solid.corners.push_back({middle + Vector3(x, 0, z) * (round * out), Vector3::Up(), {}, 1, dark});
    }
  Weave(solid, std::size(rings), around + 1);
  // Here the innermost ring is a rectangle rather than a single point, so its inside must be
  // filled. The indices take one corner from each quarter: 0, 4, 8 and 12.
  if (form.size.x != form.size.z || form.round)
    solid.triangles.insert(solid.triangles.end(), {0, around / 4, around / 2, 0, around / 2, around * 3 / 4});
  return solid;
}

// A ground with lighter and darker patches, which are smaller in the middle.
Solid Ground(const SolidForm& form) {
  Solid solid = Flat(form, 28);
  // A fixed start gives the same patches each time.
  uint32_t chance = 7;
  for (Solid::Corner& corner : solid.corners) {
    // The edge stays in place, as 0.5 maps to 0.5, but 0.25 moves in to about 0.12.
    auto crowd = [](float part) { return part * (0.3f + 2.8f * part * part); };
    corner.place = Vector3(crowd(corner.uv.x - 0.5f), 0, crowd(corner.uv.y - 0.5f)) * form.size;
    chance = chance * 1664525 + 1013904223;
    corner.shade = 0.88f + 0.12f * float(chance >> 24) / 255;
  }
  return solid;
}

// The sky is seen from inside, and pale at the horizon.
Solid Sky(const SolidForm& form) {
  Solid solid = Turned(form);
  for (Solid::Corner& corner : solid.corners) {
    // Sculpture orders triangles by their normals, so this makes the inside the front.
    corner.normal = -corner.normal;
    // The shade is 1.7 at the horizon and below, and falls to 1 at a third of the form's height.
    corner.shade = 1.7f - 0.7f * std::sqrt(Clamp01(corner.place.y / form.size.y * 3));
  }
  return solid;
}

}  // namespace

Solid MakeSolid(const SolidForm& form) {
  Solid solid;
  std::optional<Vector2> top = form.top;
  switch (form.kind) {
    case SolidKind::floor:
      return Flat(form, 1);
    case SolidKind::shadow:
    case SolidKind::spot:
      return Shadow(form);
    case SolidKind::ground:
      return Ground(form);
    case SolidKind::sky:
      return Sky(form);
    case SolidKind::box:
    case SolidKind::roof:
    case SolidKind::pyramid:
      solid = Box(form);
      break;
    default:
      solid = Turned(form);
  }
  // Narrows only x, so a ridge remains along z. A top in the form itself takes precedence.
  if (!top && form.kind == SolidKind::roof) top = {0, 1};
  if (!top && (form.kind == SolidKind::cone || form.kind == SolidKind::pyramid)) top = {0, 0};
  if (top) Taper(solid, form.size.y, *top);
  // The foot of a solid is darker than its top.
  for (Solid::Corner& corner : solid.corners) corner.shade = 0.93f + 0.14f * corner.place.y / form.size.y;
  return solid;
}

}  // namespace engine
