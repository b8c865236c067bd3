#pragma once

#include <cstdint>

#include "engine/Math.h"

namespace engine {

// A shader program. Call Use before you set its uniforms.
class ShaderProgram {
 public:
  // A mistake in the shaders' texts raises an InvalidOperationError.
  ShaderProgram(const char* vertexText, const char* fragmentText);
  ~ShaderProgram();
  ShaderProgram(const ShaderProgram&) = delete;

  void Use() const;
  void Set(const char* uniform, float value) const;
  void Set(const char* uniform, Vector2 value) const;
  void Set(const char* uniform, const Vector3& value) const;
  void Set(const char* uniform, const Color& value) const;
  void Set(const char* uniform, const Matrix& value) const;
  void SetPicture(const char* uniform, int unit) const;  // the texture that is bound to this unit

 private:
  uint32_t _program = 0;
};

}  // namespace engine
