/*
 * Resolves the running program's real path through Linux's /proc and climbs towards the root until
 * a folder holds `assets`.
 */
#include "libs/base/ProgramFolder.h"

#include <filesystem>

namespace base {

void EnterProgramFolder() {
  std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
  while (folder.has_relative_path() && !exists(folder / "assets")) folder = folder.parent_path();
  if (exists(folder / "assets")) current_path(folder);
}

}  // namespace base
