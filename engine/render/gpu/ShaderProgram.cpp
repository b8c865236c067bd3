/*
 * Builds an OpenGL program from two texts and passes values to it. The constructor compiles,
 * attaches and links; after that, Use makes the program current and the setters write to whichever
 * program is current. Each setter looks its uniform up by name. OpenGL ignores a value for a name
 * that the program doesn't use, so a misspelt name raises no error.
 */
#include "engine/render/gpu/ShaderProgram.h"

#define GL_GLEXT_PROTOTYPES
#include <GL/glcorearb.h>

#include <string>

#include "libs/base/Errors.h"

namespace engine {
namespace {

constexpr const char* Version = "#version 330 core\n";

// OpenGL joins the two strings, so `text` needs no version line of its own. The null for the
// lengths means that both end with a zero.
uint32_t Compile(GLenum kind, const char* text) {
  uint32_t shader = glCreateShader(kind);
  const char* texts[] = {Version, text};
  glShaderSource(shader, 2, texts, nullptr);
  glCompileShader(shader);
  GLint fine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
  if (!fine) {
    // Longer logs are cut to this size. `length` leaves out the closing zero, so the message ends
    // with the log's last character.
    std::string log(2000, 0);
    GLsizei length = 0;
    glGetShaderInfoLog(shader, GLsizei(log.size()), &length, log.data());
    glDeleteShader(shader);
    throw InvalidOperationError("A shader doesn't compile: " + log.substr(0, size_t(length)));
  }
  return shader;
}

}  // namespace

ShaderProgram::ShaderProgram(const char* vertexText, const char* fragmentText) : _program(glCreateProgram()) {
  for (uint32_t shader : {Compile(GL_VERTEX_SHADER, vertexText), Compile(GL_FRAGMENT_SHADER, fragmentText)}) {
    glAttachShader(_program, shader);
    glDeleteShader(shader);  // is freed only when the program is deleted
  }
  glLinkProgram(_program);
  GLint fine = 0;
  glGetProgramiv(_program, GL_LINK_STATUS, &fine);
  if (!fine) throw InvalidOperationError("Two shaders don't fit together");
}

ShaderProgram::~ShaderProgram() { glDeleteProgram(_program); }

void ShaderProgram::Use() const { glUseProgram(_program); }

void ShaderProgram::Set(const char* uniform, float value) const {
  glUniform1f(glGetUniformLocation(_program, uniform), value);
}
void ShaderProgram::Set(const char* uniform, Vector2 value) const {
  glUniform2f(glGetUniformLocation(_program, uniform), value.x, value.y);
}
void ShaderProgram::Set(const char* uniform, const Vector3& value) const {
  glUniform3f(glGetUniformLocation(_program, uniform), value.x, value.y, value.z);
}
void ShaderProgram::Set(const char* uniform, const Color& value) const {
  glUniform4f(glGetUniformLocation(_program, uniform), value.r, value.g, value.b, value.a);
}
// GL_FALSE means that the values already lie column by column, as OpenGL expects them.
void ShaderProgram::Set(const char* uniform, const Matrix& value) const {
  glUniformMatrix4fv(glGetUniformLocation(_program, uniform), 1, GL_FALSE, value.columns.data());
}
// Expects the number of a texture unit, such as 0 for GL_TEXTURE0, not the texture's own id.
void ShaderProgram::SetPicture(const char* uniform, int unit) const {
  glUniform1i(glGetUniformLocation(_program, uniform), unit);
}

}  // namespace engine
