#pragma once

namespace base {

// Changes to the folder that contains `assets/`, somewhere above the program's own file. So the program can
// be started from anywhere. Call this first of all.
void EnterProgramFolder();

}  // namespace base
