#pragma once

#include <condition_variable>
#include <fstream>
#include <mutex>
#include <string>
#include <thread>

#include "libs/base/Console.h"

namespace logging {

// Writes console lines to "output.log" in a folder, on a thread of its own. The file of the last run stays
// beside it as "output_old.log".
class LocalOutputLogThread {
 public:
  explicit LocalOutputLogThread(std::string folder) : _folder(std::move(folder)) {}
  ~LocalOutputLogThread() { stopLogging(); }

  // If the file can't be written, it logs the reason and returns false.
  bool startLogging();
  // May be called from any thread.
  void addLogItem(const ConsoleLine& line);
  // Drops lines that weren't written yet.
  void stopLogging();

 private:
  void Run();

  std::string _folder;
  std::ofstream _file;
  std::thread _logThread;
  std::mutex _lock;
  std::condition_variable _newItem;
  std::string _waiting;
  bool _stopping = false;
};

}  // namespace logging
