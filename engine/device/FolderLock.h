#pragma once

#include <string>

namespace engine {

// A lock for a folder that only one program at a time may write to. The lock ends with this object, and also
// when the program crashes.
class FolderLock {
 public:
  explicit FolderLock(const std::string& folder);  // the folder must exist
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  // Returns false if another program has the lock. On a file system without locks it always returns true.
  bool Take();

 private:
  int _folder;
};

}  // namespace engine
