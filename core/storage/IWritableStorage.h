#pragma once

#include <cstdint>
#include <vector>

#include "core/storage/IStorage.h"

namespace core {

// The folder in which the game keeps its files on this device. A full path inside the folder names a file as
// well as the rest of it does. For a name that leads out of the folder nothing exists, and writing to it
// raises an ArgumentError.
class IWritableStorage : public IStorage {
 public:
  // The folder itself, which exists from now on.
  virtual const std::string& writablePath() const = 0;
  // Where a file lies, or will lie: for those who write it themselves.
  virtual std::string fullPath(std::string_view fileName) const = 0;

  // Missing folders are made. When the disk refuses, that is logged, the file keeps its old content, and the
  // answer is false.
  virtual bool writeFile(std::string_view fileName, std::string_view bytes) = 0;
  virtual bool writeText(std::string_view fileName, std::string_view text) = 0;
  virtual void removeFile(std::string_view fileName) = 0;  // a missing file is fine
  // What others wrote or moved here outlasts a loss of power from now on.
  virtual void forceToDisk() = 0;

  virtual void createDirectory(std::string_view path) = 0;
  virtual bool directoryExists(std::string_view path) const = 0;
  virtual void removeDirectory(std::string_view path) = 0;          // with all it holds
  virtual void removeFileDirectory(std::string_view fileName) = 0;  // the folder that the file lies in

  // What lies directly in a folder, as full paths; and sizes in bytes. What is missing raises an IoError.
  virtual std::vector<std::string> getFiles(std::string_view path) const = 0;
  virtual std::vector<std::string> getDirectories(std::string_view path) const = 0;
  virtual uint64_t fileSize(std::string_view path) const = 0;
  virtual uint64_t directorySize(std::string_view path) const = 0;
};

}  // namespace core
