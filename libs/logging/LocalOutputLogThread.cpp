/*
 * Callers append formatted lines to one shared string, and a single thread takes that string whole
 * and writes it, so callers don't wait for the disk. `_lock` guards `_waiting` and `_stopping`.
 * The file needs no lock: it is opened before the thread starts and closed after the thread has
 * ended. Lines added while no thread runs stay in `_waiting` and go into the next file.
 */
#include "libs/logging/LocalOutputLogThread.h"

#include <filesystem>

#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace logging {

bool LocalOutputLogThread::startLogging() {
  stopLogging();
  try {
    std::filesystem::path current = _folder + "/output.log";
    std::filesystem::create_directories(_folder);
    if (exists(current)) rename(current, _folder + "/output_old.log");
    _file.open(current, std::ios::binary);
    if (!_file) throw IoError("can't write " + current.string());
  } catch (const std::exception& error) {
    CustomLog::LogError(Format("Failed to start logging: {0}", error.what()));
    return false;
  }
  // Must precede the new thread: after an earlier stop the flag is still true, and Run would
  // return at once.
  _stopping = false;
  _logThread = std::thread([this] { Run(); });
  return true;
}

void LocalOutputLogThread::addLogItem(const ConsoleLine& line) {
  std::string time = TheClock().localNow().ToText("yyyy-MM-dd HH:mm:ss");
  std::lock_guard guard(_lock);
  _waiting += Format("{0} {1}: {2}\n{3}\n", time, line.kind, line.text, line.trace);
  _newItem.notify_one();
}

void LocalOutputLogThread::Run() {
  std::unique_lock guard(_lock);
  while (true) {
    _newItem.wait(guard, [this] { return _stopping || !_waiting.empty(); });
    if (_stopping) return;
    // Takes all waiting lines in one step, so that the lock is free during the slow write.
    std::string text = std::exchange(_waiting, {});
    guard.unlock();
    _file << text << std::flush;
    guard.lock();
  }
}

void LocalOutputLogThread::stopLogging() {
  if (!_logThread.joinable()) return;
  {
    std::lock_guard guard(_lock);
    _stopping = true;
    _waiting.clear();
  }
  _newItem.notify_one();
  _logThread.join();
  _file.close();
}

}  // namespace logging
