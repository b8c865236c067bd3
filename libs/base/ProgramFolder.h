#pragma once

namespace base {

// Changes the working directory to the folder that contains `assets/`, somewhere above the program's own
// file. So the program can be started from anywhere. Call this before anything else.
void EnterProgramFolder();

}  // namespace base
