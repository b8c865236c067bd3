/*
 * Describes the dialog to SDL with pointers into the caller's strings, and turns the id of the
 * pressed button back into an index.
 */
#include "engine/device/MessageBox.h"

#include <SDL2/SDL_error.h>
#include <SDL2/SDL_messagebox.h>

#include "libs/base/Errors.h"

namespace engine {

std::optional<size_t> ShowMessageBox(const std::string& title, const std::string& text,
                                     const std::vector<std::string>& buttons) {
  std::vector<SDL_MessageBoxButtonData> data;
  // The id of a button is its index in `buttons`, so SDL's answer needs no lookup. SDL gets only
  // pointers to the labels, which stay valid because `buttons` outlives the blocking call.
  for (size_t i = 0; i < buttons.size(); ++i) data.push_back({0, int(i), buttons[i].c_str()});
  SDL_MessageBoxData box{};
  box.flags = SDL_MESSAGEBOX_INFORMATION | SDL_MESSAGEBOX_BUTTONS_LEFT_TO_RIGHT;
  box.title = title.c_str();
  box.message = text.c_str();
  box.numbuttons = int(data.size());
  box.buttons = data.data();

  int pressed = -1;
  if (SDL_ShowMessageBox(&box, &pressed) != 0)
    throw base::IoError(std::string("The dialog can't be shown: ") + SDL_GetError());
  return pressed < 0 ? std::nullopt : std::optional<size_t>(pressed);
}

}  // namespace engine
