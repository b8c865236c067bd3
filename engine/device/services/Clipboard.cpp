/*
 * Uses SDL's clipboard while a video driver is running, and otherwise a string of the program's
 * own.
 */
#include "engine/device/services/Clipboard.h"

#include <SDL2/SDL_clipboard.h>
#include <SDL2/SDL_video.h>

#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// Replaces the desktop's clipboard when there is no window.
struct OwnClipboard {
  std::string text;
};

bool IsShared() { return SDL_GetCurrentVideoDriver() != nullptr; }

}  // namespace

void SetClipboardText(const std::string& text) {
  // The own copy is set in both cases, so the latest text set here can still be read when no video
  // driver runs any more.
  ResettableSingleton<OwnClipboard>().text = text;
  if (IsShared()) SDL_SetClipboardText(text.c_str());
}

std::string ClipboardText() {
  if (!IsShared()) return ResettableSingleton<OwnClipboard>().text;
  // SDL allocates this text, so it must be released with SDL_free after copying.
  char* text = SDL_GetClipboardText();
  std::string copy = text;
  SDL_free(text);
  return copy;
}

}  // namespace engine
