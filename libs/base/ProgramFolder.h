#pragma once

namespace base {

// Makes the folder that holds `assets/` the current one, wherever the program was started: it lies above the
// program's own file. Call it first of all.
void EnterProgramFolder();

}  // namespace base
