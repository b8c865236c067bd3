#include "engine/render/GameWindow.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <string_view>
#include <thread>
#include <utility>

#include "engine/device/FileReplacement.h"
#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/render/WindowInput.h"
#include "engine/render/gpu/GpuRenderer.h"
#include "engine/render/gpu/GraphicsContext.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectAround.h"
#include "engine/ui/RectTransform.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

using Moment = std::chrono::steady_clock::time_point;

// Frames a second: by default, and the maximum while the window doesn't have the focus.
constexpr int DeviceFrameRate = 30, UnwatchedFrameRate = 10;

// The window simulates a phone's screen of fixed size, so a smaller window means fewer pixels per inch.
void SetScreen(int width, int height) {
  TheScreen().SetDpi(float(std::min(width, height)) / 1080 * 320);
  TheScreen().SetSize(width, height);
}

// The factor by which windows are enlarged: the display's pixels per inch divided by 96, rounded to halves.
float DisplayScale(const SDL_Rect& room, int height) {
  if (std::string_view(SDL_GetCurrentVideoDriver()) != "x11") return 1;  // the system enlarges the window
  float dpi = 0;
  if (SDL_GetDisplayDPI(0, nullptr, nullptr, &dpi) == 0) return std::max(1.0f, std::round(dpi / 48) / 2);
  // A virtual display doesn't know its resolution. If the window's height fits into it several times, the
  // display's pixels are probably small, and the window is enlarged that many times.
  return float(std::max(1, std::min(room.w, room.h) / height));
}

// If the graphics card is too old, the OpenGL library Mesa can draw with the CPU. Mesa decides that when a
// display is opened, so the display is closed first.
void LetProcessorDraw() {
  setenv("LIBGL_ALWAYS_SOFTWARE", "1", true);
  SDL_SetHint(SDL_HINT_VIDEODRIVER, SDL_GetCurrentVideoDriver());  // so that SDL uses this driver again
  while (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

}  // namespace

struct GameWindow::Impl {
  // Events are needed even without a window: SDL_QUIT says that the system wants to end the game.
  Impl() { SDL_InitSubSystem(SDL_INIT_EVENTS); }
  ~Impl() {
    TheFrameRenderer().SetCard(nullptr);
    context.reset();
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
  }
  void Open(const Options& options);
  void TakeSize() const;
  bool PlaceKeyboardAt(const Ref<SceneObject>& field);

  std::string reason;
  SDL_Window* window = nullptr;
  std::unique_ptr<GraphicsContext> context;
  WindowInput input;
  bool hasKeyboard = false;  // whether the phone shows its keyboard
  SDL_Rect textField{};      // its last place, in the window's own units, from the upper left corner
  Moment nextFrame;
};

// ---- opening the window

GameWindow::GameWindow(const Options& options) : _impl(std::make_unique<Impl>()) {
  if (options.hidden) {
    SetScreen(options.width, options.height);
    _impl->context = DrawIntoMemory();
    _impl->reason = "there is no OpenGL 3.3";
  } else {
    _impl->Open(options);
    if (!_impl->context && hasDisplay()) {
      LetProcessorDraw();
      _impl->Open(options);
    }
  }
  if (!_impl->context)
    TheConsole().Write(ConsoleKind::warning, "The game runs without a picture: " + _impl->reason);
  ShowRun();
}

void GameWindow::BeginAnew() {
  const int width = TheScreen().width(), height = TheScreen().height();
  TheFrameRenderer().SetCard(nullptr);
  ResetRun();
  SetScreen(width, height);
  ShowRun();
}

void GameWindow::BeginDrawing() {
  // The old renderer is destroyed first, because it would free OpenGL objects of the new one.
  TheFrameRenderer().SetCard(nullptr);
  if (_impl->context)
    CatchAndLog("the start of drawing", [] { TheFrameRenderer().SetCard(std::make_unique<GpuRenderer>()); });
}

void GameWindow::ShowRun() {
  BeginDrawing();
  TheFrameLoop().at(FramePhase::input).Add(this, &GameWindow::ReadInput);
  TheFrameLoop().at(FramePhase::endOfFrame).Add(this, &GameWindow::Show);
}

GameWindow::~GameWindow() = default;

// The environment variables can be set although there is no display. Then SDL fails, or chooses a driver that
// shows nothing.
bool GameWindow::hasDisplay() {
  static const bool isThere = [] {
    if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) return false;
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    const bool isSeen = driver != "offscreen" && driver != "dummy" && driver != "evdev";
    // A visible display stays open, because some displays restart when the last program disconnects.
    if (!isSeen) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return isSeen;
  }();
  return isThere;
}

void GameWindow::Impl::Open(const Options& options) {
  reason = "there is no display";
  if (!hasDisplay()) return;
  // Keeps SDL from reporting touches as mouse events, and mouse events as touches.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  // The game is played upright. Without this, a resizable window turns with the phone, whatever the app's
  // manifest says.
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "Portrait PortraitUpsideDown");
  // The back key closes the game's windows. Without this, it quits the game on some phones.
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return;
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
  // The window gets smaller if the desktop has no room for its full size.
  SDL_Rect room{0, 0, options.width, options.height};
  SDL_GetDisplayUsableBounds(0, &room);
  float scale =
      std::min({options.isExact ? 1 : DisplayScale(room, options.height),
                0.95f * float(room.w) / float(options.width), 0.95f * float(room.h) / float(options.height)});
  window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                            int(float(options.width) * scale), int(float(options.height) * scale),
                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (window) context = DrawInto(window);
  if (context) return TakeSize();
  reason = SDL_GetError();
  if (window) SDL_DestroyWindow(window);
  window = nullptr;
}

void GameWindow::Impl::TakeSize() const {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(window, &width, &height);
  if (width > 0 && height > 0) SetScreen(width, height);
}

bool GameWindow::isOnDesktop() const { return _impl->window != nullptr; }

// ---- frames

void GameWindow::Show() {
  if (!isOnDesktop() || !TheFrameRenderer().isMoving()) return;
  TheFrameRenderer()._card->Show();
  _impl->context->Swap();
}

void GameWindow::Hide() {
  TheFrameRenderer().skipsFrames = true;
  if (isOnDesktop()) SDL_HideWindow(_impl->window);
}

void GameWindow::WaitForFrame() {
  using namespace std::chrono;
  if (TheFrameLoop().isQuitting()) return;
  if (TheFrameLoop().isPaused() && isOnDesktop())
    SDL_WaitEvent(nullptr);
  else
    std::this_thread::sleep_until(_impl->nextFrame);
  int frameRate = TheFrameRenderer().frameRate > 0 ? TheFrameRenderer().frameRate : DeviceFrameRate;
  if (!TheFrameLoop().isFocused()) frameRate = std::min(frameRate, UnwatchedFrameRate);
  _impl->nextFrame = std::max(_impl->nextFrame, steady_clock::now() - milliseconds(2)) +
                     nanoseconds(1'000'000'000 / frameRate);
}

bool GameWindow::SaveScreenshot(const std::string& file) {
  Ref<Texture> picture = Texture::Create(TheScreen().width(), TheScreen().height(), TextureFormat::rgb24);
  bool saved = TheFrameRenderer().Read({}, *picture) && CatchAndLog("screenshot", [&] {
                 FileReplacement writing(file);
                 writing.Write(picture->ToPng());
                 writing.Finish();
               });
  picture->Destroy();
  return saved;
}

// ---- input

// A phone shows its keyboard while the player edits a text. Closing it ends the edit.
void GameWindow::ShowKeyboard() {
  Ref<EventSystem> events = EventSystem::current();
  if (!TheInput().isWriting()) {
    // Without the keyboard the picture moves down again. Under a finger, what it taps would slip away.
    if (_impl->hasKeyboard && TheInput().touches().empty()) {
      SDL_StopTextInput();
      _impl->hasKeyboard = false;
    }
  } else if (_impl->hasKeyboard && !SDL_IsTextInputActive()) {
    _impl->hasKeyboard = false;
    if (events) events->Select(nullptr);
  } else if (_impl->PlaceKeyboardAt(events ? events->selected() : nullptr) || !_impl->hasKeyboard) {
    SDL_StartTextInput();
    _impl->hasKeyboard = true;
  }
}

// The phone moves the whole picture up if its keyboard would cover the text field. Returns whether the field
// has another place than before.
bool GameWindow::Impl::PlaceKeyboardAt(const Ref<SceneObject>& field) {
  const RectTransform* rect = field ? field->transform().rect() : nullptr;
  if (!rect) return false;
  const Rect area = RectAround(rect->worldCorners());
  int width = 0;
  SDL_GetWindowSize(window, &width, nullptr);
  const Vector2 screen = TheScreen().size();
  const float scale = float(width) / screen.x;
  const SDL_Rect place{int(area.x * scale), int((screen.y - area.yMax()) * scale), int(area.width * scale),
                       int(area.height * scale)};
  if (SDL_RectEquals(&place, &textField)) return false;
  textField = place;
  SDL_SetTextInputRect(&textField);
  return true;
}

void GameWindow::ReadInput() {
  if (isOnDesktop()) ShowKeyboard();
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    if (event.type == SDL_QUIT)
      TheFrameLoop().Quit();
    else if (event.type == SDL_RENDER_DEVICE_RESET)
      BeginDrawing();  // the phone has freed the card's memory while the game was in the background
    else if (event.type == SDL_APP_LOWMEMORY)
      TheFrameLoop().WarnOfLowMemory();
    else if (event.type == SDL_WINDOWEVENT)
      TakeWindowEvent(event.window.event);
    else
      _impl->input.Take(event, _impl->window);
  }
}

void GameWindow::TakeWindowEvent(int event) {
  switch (event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
      return _impl->TakeSize();
    case SDL_WINDOWEVENT_EXPOSED:
      return TheFrameRenderer().Refresh();
    case SDL_WINDOWEVENT_MINIMIZED:
      return TheFrameLoop().ChangePause(true);
    case SDL_WINDOWEVENT_RESTORED:
      return TheFrameLoop().ChangePause(false);
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return TheFrameLoop().ChangeFocus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      _impl->input.CancelFingers();
      return TheFrameLoop().ChangeFocus(false);
    default:
      return;
  }
}

}  // namespace engine
