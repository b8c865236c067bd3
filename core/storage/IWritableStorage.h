#pragma once

#include <cstdint>
#include <vector>

#include "core/storage/IStorage.h"

namespace core {

// The folder in which the game stores its files on this device. File names are relative to this folder, or
// full paths inside it. If a name leads out of the folder, the file counts as missing, and writing it raises
// an ArgumentError.
class IWritableStorage : public IStorage {
 public:
  // Returns the folder, and creates it if necessary.
  virtual const std::string& writablePath() const = 0;
  // The full path of a file, which may not exist yet. For code that writes the file itself.
  virtual std::string fullPath(std::string_view fileName) const = 0;

  // Both functions create missing folders. If writing fails, they log the error, keep the file's old content
  // and return false.
  virtual bool writeFile(std::string_view fileName, std::string_view bytes) = 0;
  virtual bool writeText(std::string_view fileName, std::string_view text) = 0;
  virtual void removeFile(std::string_view fileName) = 0;  // does nothing if the file is missing
  // Makes sure that files which other code has written or moved here survive a loss of power.
  virtual void forceToDisk() = 0;

  virtual void createDirectory(std::string_view path) = 0;
  virtual bool directoryExists(std::string_view path) const = 0;
  virtual void removeDirectory(std::string_view path) = 0;          // including its contents
  virtual void removeFileDirectory(std::string_view fileName) = 0;  // removes the folder of this file

  // Full paths of what lies directly in a folder, and sizes in bytes. These functions raise an IoError if the
  // file or folder is missing.
  virtual std::vector<std::string> getFiles(std::string_view path) const = 0;
  virtual std::vector<std::string> getDirectories(std::string_view path) const = 0;
  virtual uint64_t fileSize(std::string_view path) const = 0;
  virtual uint64_t directorySize(std::string_view path) const = 0;
};

}  // namespace core
