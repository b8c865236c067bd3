#pragma once

#include <string>

namespace demo {

// Plays the tour in a file as a program of its own, with a new device that is deleted afterwards. Its
// pictures are saved in build/tours/NAME/. If the file is "-", steps are read from the standard input, and a
// failed step doesn't end the tour. In real time the game is shown in a window if there is a display. Returns
// true if nothing has failed.
bool PlayTourFile(const std::string& file, bool realTime, bool log);

}  // namespace demo
