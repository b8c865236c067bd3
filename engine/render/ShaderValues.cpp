/*
 * Stores shader values in a short list that is searched by number, and turns property names into
 * those numbers. A name is looked up when a ShaderProperty is made; from then on just its number
 * is compared. Getters leave the list as it is and return a zero, null or empty value for an
 * unknown property, while setters go through At, which adds a missing entry.
 */
#include "engine/render/ShaderValues.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include "engine/render/Texture.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// The numbers of all property names. They stay when the game begins anew, because static constants hold them.
struct PropertyNames {
  // The views in `numbers` point into these strings. A deque doesn't move its elements when it
  // grows at the end; a vector would, and the keys would dangle.
  std::deque<std::string> all;
  std::unordered_map<std::string_view, int> numbers;
};

PropertyNames& Names() {
  // Made at the first call, so that static constants in other files can be built before main, in
  // any order.
  static PropertyNames names;
  return names;
}

}  // namespace

// ---- ShaderProperty

ShaderProperty::ShaderProperty(std::string_view name) {
  PropertyNames& names = Names();
  auto known = names.numbers.find(name);
  if (known == names.numbers.end()) {
    names.all.emplace_back(name);
    // The key must view the stored string, not `name`, which may not outlive the call. The size is
    // taken after adding, so the first name gets 1, and name() subtracts 1 again.
    known = names.numbers.emplace(names.all.back(), int(names.all.size())).first;
  }
  id = known->second;
}

const std::string& ShaderProperty::name() const { return Names().all[size_t(id - 1)]; }

// ---- ShaderValues

const ShaderValues::Value* ShaderValues::Find(ShaderProperty property) const {
  auto found = std::ranges::find(_values, property.id, &Value::property);
  return found == _values.end() ? nullptr : &*found;
}

// The reference holds until the next new property is added, because the list may then move.
ShaderValues::Value& ShaderValues::At(ShaderProperty property) {
  if (const Value* known = Find(property)) return const_cast<Value&>(*known);
  return _values.emplace_back(Value{.property = property.id});
}

Vector4 ShaderValues::GetVector(ShaderProperty property) const {
  const Value* value = Find(property);
  return value ? value->numbers : Vector4();
}
// Numbers, texture and array of one property share an entry; setting one leaves the other two as
// they were.
void ShaderValues::SetVector(ShaderProperty property, const Vector4& value) { At(property).numbers = value; }

Color ShaderValues::GetColor(ShaderProperty property) const {
  Vector4 value = GetVector(property);
  return {value.x, value.y, value.z, value.w};
}
void ShaderValues::SetColor(ShaderProperty property, const Color& color) {
  SetVector(property, {color.r, color.g, color.b, color.a});
}

Ref<Texture> ShaderValues::GetTexture(ShaderProperty property) const {
  const Value* value = Find(property);
  return value ? value->texture : Ref<Texture>();
}
void ShaderValues::SetTexture(ShaderProperty property, const Ref<Texture>& texture) {
  At(property).texture = texture;
}

const std::vector<Vector4>& ShaderValues::GetArray(ShaderProperty property) const {
  // Static, because the caller gets a reference that has to outlive this call.
  static const std::vector<Vector4> none;
  const Value* value = Find(property);
  return value ? value->array : none;
}
void ShaderValues::SetArray(ShaderProperty property, std::vector<Vector4> values) {
  At(property).array = std::move(values);
}

std::vector<Ref<Texture>> ShaderValues::textures() const {
  std::vector<Ref<Texture>> all;
  for (const Value& value : _values)
    if (value.texture) all.push_back(value.texture);
  return all;
}

// ---- ShaderKeywords

bool ShaderKeywords::IsKeywordEnabled(std::string_view keyword) const {
  return std::ranges::find(_enabled, keyword) != _enabled.end();
}

void ShaderKeywords::SetKeyword(std::string_view keyword, bool enabled) {
  // Keeps each keyword in the list at most once.
  if (IsKeywordEnabled(keyword) == enabled) return;
  if (enabled)
    _enabled.emplace_back(keyword);
  else
    std::erase(_enabled, keyword);
}

ShaderGlobals& TheShaderGlobals() { return ResettableSingleton<ShaderGlobals>(); }

}  // namespace engine
