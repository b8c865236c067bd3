/*
 * Looks up what the theme defines for sprites, colours and materials. LookOf searches once per
 * sprite name and keeps the answer, while ReadColor and ApplyMaterial read their entries again on
 * every call. ReadLook fills one Look step by step, following the names of other looks, and gets
 * its colours through ReadColor.
 */
#include "engine/ui/looks/Theme.h"

#include "engine/render/ShaderValues.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {

Theme& TheTheme() { return ResettableSingleton<Theme>(); }

const Look* Theme::LookOf(const std::string& sprite) {
  // A new element starts without a look and stays so if nothing is found, which saves a second
  // search. Pointers to elements of an unordered_map survive later insertions, so callers may keep
  // the result while the theme exists.
  auto [known, isNew] = _known.try_emplace(sprite);
  std::optional<Look>& look = known->second;
  if (const NamedEntries::Entry* entry = isNew ? looks.FindByEnd(sprite) : nullptr)
    NamedEntries::Read(*entry, [&](JsonReader& in) { ReadLook(in, look.emplace(), 0); });
  return look ? &*look : nullptr;
}

// Reads a look, or the name of another look, which is copied.
void Theme::ReadLook(JsonReader& in, Look& look, int depth) const {
  if (in.Peek() == JsonKind::text) {
    const NamedEntries::Entry* model = looks.Find(in.ReadText());
    // The depth grows with each name that is followed, which ends a circle of looks that name each
    // other. A chain of nine names still works.
    if (!model || depth > 8) in.Fail("there is no such look, or it is based on itself");
    NamedEntries::Read(*model, [&](JsonReader& text) { ReadLook(text, look, depth + 1); });
    return;
  }
  std::string_view key;
  // Keys take effect in their order. {"like": "button", "radius": 8} copies the button and then
  // changes its radius; with "like" last, a radius set by the button would win.
  for (in.BeginObject(); in.NextKey(key);) {
    // clang-format off
    if (key == "like") ReadLook(in, look, depth);
    else if (key == "color") look.color = ReadColor(in);
    else if (key == "bottom") look.bottom = ReadColor(in);
    else if (key == "edge") look.edge = ReadColor(in);
    else if (key == "rim") look.rim = ReadColor(in);
    else if (key == "radius") look.radius = float(in.ReadReal());
    else if (key == "edgeWidth") look.edgeWidth = float(in.ReadReal());
    else if (key == "rimWidth") look.rimWidth = float(in.ReadReal());
    else if (key == "depth") look.depth = float(in.ReadReal());
    else if (key == "gloss") look.gloss = float(in.ReadReal());
    else if (key == "shadow") look.shadow = float(in.ReadReal());
    else if (key == "soft") look.soft = in.ReadBool();
    else if (key == "rays") look.rays = int(in.ReadWhole());
    else if (key == "border") look.border = ReadJson<Vector4>(in);
    else in.Fail("a look has only like, color, bottom, radius, edge, edgeWidth, rim, rimWidth, depth, gloss, "
                 "shadow, soft, rays and border");
    // clang-format on
  }
}

Color Theme::ReadColor(JsonReader& in) const {
  // A copy of the reader looks at the text, so that `in` still stands before the value when
  // ReadJson needs it.
  JsonReader ahead = in;
  if (in.Peek() != JsonKind::text || ahead.ReadText().starts_with('#')) return ReadJson<Color>(in);
  std::string name(in.ReadText());
  const NamedEntries::Entry* entry = colors.Find(name);
  if (!entry) in.Fail(Format("assets/theme has no colour \"{0}\"", name));
  Color color;
  NamedEntries::Read(*entry, [&](JsonReader& text) { color = ReadJson<Color>(text); });
  return color;
}

void Theme::ApplyMaterial(std::string_view material, ShaderValues& values) const {
  const NamedEntries::Entry* entry = materials.FindByEnd(material);
  if (!entry) return;
  NamedEntries::Read(*entry, [&](JsonReader& in) {
    std::string_view key;
    for (in.BeginObject(); in.NextKey(key);) {
      ShaderProperty property(key);
      // The kind of the value decides: a text is set as a colour, anything else is read as a
      // number.
      if (in.Peek() == JsonKind::text)
        values.SetColor(property, ReadJson<Color>(in));
      else
        values.SetFloat(property, float(in.ReadReal()));
    }
  });
}

}  // namespace engine
