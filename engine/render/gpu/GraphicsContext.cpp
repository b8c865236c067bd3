/*
 * Creates OpenGL contexts, either for an SDL window or, through EGL, without any window. Each
 * factory leaves its new context current on the calling thread and hands it over in an object
 * whose destructor deletes it. In the windowless case Swap does nothing, and drawing has to go to
 * framebuffer objects.
 */
#include "engine/render/gpu/GraphicsContext.h"

#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <SDL2/SDL.h>

namespace engine {
namespace {

class WindowContext final : public GraphicsContext {
 public:
  WindowContext(SDL_Window* window, SDL_GLContext context) : _window(window), _context(context) {}
  ~WindowContext() override { SDL_GL_DeleteContext(_context); }
  void Swap() override { SDL_GL_SwapWindow(_window); }

 private:
  // Not owned: the window has to outlive this object.
  SDL_Window* _window;
  SDL_GLContext _context;
};

class MemoryContext final : public GraphicsContext {
 public:
  MemoryContext(EGLDisplay display, EGLContext context) : _display(display), _context(context) {}
  ~MemoryContext() override {
    // EGL only marks a current context for deletion, so it is released first.
    eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(_display, _context);  // the display stays open, because the whole process shares it
  }

 private:
  EGLDisplay _display;
  EGLContext _context;
};

}  // namespace

std::unique_ptr<GraphicsContext> DrawInto(SDL_Window* window) {
  SDL_GLContext context = SDL_GL_CreateContext(window);
  if (!context) return nullptr;
  // Swaps wait for the screen's refresh; if the driver refuses, drawing still works.
  SDL_GL_SetSwapInterval(1);
  return std::make_unique<WindowContext>(window, context);
}

std::unique_ptr<GraphicsContext> DrawIntoMemory() {
  auto find =
      reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
  if (!find) return nullptr;
  EGLDisplay display = find(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  // Initializing a display again is harmless, so repeated calls can share it.
  if (!display || !eglInitialize(display, nullptr, nullptr)) return nullptr;
  const EGLint attributes[] = {EGL_CONTEXT_MAJOR_VERSION,
                               3,
                               EGL_CONTEXT_MINOR_VERSION,
                               3,
                               EGL_CONTEXT_OPENGL_PROFILE_MASK,
                               EGL_CONTEXT_OPENGL_CORE_PROFILE_BIT,
                               EGL_NONE};
  // EGL's default is OpenGL ES, so this must precede eglCreateContext.
  eglBindAPI(EGL_OPENGL_API);
  EGLContext context = eglCreateContext(display, EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, attributes);
  if (context && eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context))
    return std::make_unique<MemoryContext>(display, context);
  // No object owns the context yet.
  if (context) eglDestroyContext(display, context);
  return nullptr;
}

}  // namespace engine
