#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {

class Texture;

// The number that stands for the name of a shader's property, for as long as the program runs.
struct ShaderProperty {
  ShaderProperty(std::string_view name);
  ShaderProperty(const char* name) : ShaderProperty(std::string_view(name)) {}
  const std::string& name() const;
  bool operator==(const ShaderProperty&) const = default;

  int id;
};

// Values for shaders by property. Values that were never set are 0, null or empty. All values can be read
// back, but only a few change the picture (docs/figures-and-furniture.md).
class ShaderValues {
 public:
  float GetFloat(ShaderProperty property) const { return GetVector(property).x; }
  void SetFloat(ShaderProperty property, float value) { SetVector(property, {value}); }
  Vector4 GetVector(ShaderProperty property) const;
  void SetVector(ShaderProperty property, const Vector4& value);
  Color GetColor(ShaderProperty property) const;
  void SetColor(ShaderProperty property, const Color& color);
  Ref<Texture> GetTexture(ShaderProperty property) const;
  void SetTexture(ShaderProperty property, const Ref<Texture>& texture);
  const std::vector<Vector4>& GetArray(ShaderProperty property) const;
  void SetArray(ShaderProperty property, std::vector<Vector4> values);

  bool Has(ShaderProperty property) const { return Find(property) != nullptr; }
  // All textures that are set and still exist.
  std::vector<Ref<Texture>> textures() const;
  void Clear() { _values.clear(); }

 private:
  struct Value {
    int property = 0;
    Vector4 numbers;
    Ref<Texture> texture;
    std::vector<Vector4> array;
  };
  const Value* Find(ShaderProperty property) const;
  Value& At(ShaderProperty property);

  std::vector<Value> _values;  // so few that searching all is fast
};

// Named switches for features of a shader.
class ShaderKeywords {
 public:
  bool IsKeywordEnabled(std::string_view keyword) const;
  void SetKeyword(std::string_view keyword, bool enabled);

 private:
  std::vector<std::string> _enabled;
};

// Values for the whole scene, and for copies of pictures (FrameRenderer::Copy).
struct ShaderGlobals : ShaderValues, ShaderKeywords {};
ShaderGlobals& TheShaderGlobals();

}  // namespace engine
