#pragma once

#include <string>

namespace demo {

class Turn;

// It is the player's from now on, and begins to work.
void OpenOutpost(Turn& turn, const std::string& id);
// He has watched a video there.
void NoteOutpostVideo(Turn& turn, const std::string& id);

}  // namespace demo
