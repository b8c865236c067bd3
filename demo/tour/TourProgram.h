#pragma once

#include <string>

namespace demo {

// Plays the tour in a file. The game's data is in a temporary folder. The pictures are saved in
// build/tours/NAME/. If the file is "-", steps are read from the standard input, and a failed step doesn't
// end the tour. With `realTime`, the game runs at normal speed, and in a window if there is a display.
// Returns true if nothing has failed.
bool PlayTourFile(const std::string& file, bool realTime, bool log);

}  // namespace demo
