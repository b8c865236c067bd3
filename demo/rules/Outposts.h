#pragma once

#include <string>

namespace demo {

class Turn;

// Gives an outpost to the player, and lets it begin to work.
void OpenOutpost(Turn& turn, const std::string& id);
// Notes that the player has watched a video there.
void NoteOutpostVideo(Turn& turn, const std::string& id);

}  // namespace demo
