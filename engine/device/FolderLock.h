#pragma once

#include <string>

namespace engine {

// Keeps other programs out of a folder that is written by one at a time: of two that want its lock, the
// second doesn't get it. It ends with the object, and with the program, however that ends.
class FolderLock {
 public:
  explicit FolderLock(const std::string& folder);  // which must exist
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  // False while another has it. Where the file system has no locks, everybody gets it.
  bool Take();

 private:
  int _folder;
};

}  // namespace engine
