#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Replaces a file safely: the new content is written to a temporary file, and Finish replaces the old file
// with it. If the disk is full or the program is killed before that, the old file is unchanged. Disk errors
// raise an IoError.
class FileReplacement {
 public:
  // The end of the temporary file's name. If a killed program leaves such a file, the next FileReplacement
  // for the path removes it.
  static constexpr std::string_view Unfinished = "~";

  // Creates the folders in `path` that don't exist yet.
  explicit FileReplacement(std::string path);
  ~FileReplacement();  // deletes the temporary file if it isn't finished
  FileReplacement(const FileReplacement&) = delete;
  FileReplacement& operator=(const FileReplacement&) = delete;

  void Write(std::string_view bytes);
  // If `outlastsPower` is true, the new file survives a power failure, which costs some milliseconds. Pass
  // false for files that can be made again.
  void Finish(bool outlastsPower = true);

 private:
  // False if another program or thread has replaced the temporary file with its own.
  bool IsOurs() const;
  [[noreturn]] void Fail(const char* what) const;

  std::string _path, _beside;
  int _file = -1;
  uint64_t _size = 0;
};

}  // namespace engine
