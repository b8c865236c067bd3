#pragma once

#include <condition_variable>
#include <fstream>
#include <mutex>
#include <string>
#include <thread>

#include "libs/base/Console.h"

namespace logging {

// Writes console lines to the file "output.log" in a folder, on a separate thread. If the file exists
// already, it is first renamed to "output_old.log".
class LocalOutputLogThread {
 public:
  explicit LocalOutputLogThread(std::string folder) : _folder(std::move(folder)) {}
  ~LocalOutputLogThread() { stopLogging(); }

  // Returns false if the file can't be written, and logs the reason.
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
