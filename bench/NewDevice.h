#pragma once

#include <unistd.h>

#include <cstdlib>
#include <filesystem>

#include "libs/base/ProgramFolder.h"
#include "libs/base/Text.h"

// Lets the game find its assets, and write its files into a temporary folder, which the destructor removes.
class NewDevice {
 public:
  NewDevice() {
    base::EnterProgramFolder();
    setenv("XDG_DATA_HOME", _folder.c_str(), true);
  }
  NewDevice(const NewDevice&) = delete;
  ~NewDevice() { remove_all(_folder); }

 private:
  std::filesystem::path _folder =
      std::filesystem::temp_directory_path() / base::Format("town-shop-bench-{0}", getpid());
};
