#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Writes the next version of a file beside the old one, which stays as it is until Finish puts the new one in
// its place. So a full disk or a killed program never leaves half a file. Disk errors raise an IoError.
class FileReplacement {
 public:
  // The end of the unfinished file's name. A killed program may leave such a file; the next write replaces
  // it.
  static constexpr std::string_view Unfinished = "~";

  // Makes missing folders.
  explicit FileReplacement(std::string path);
  ~FileReplacement();  // deletes an unfinished file
  FileReplacement(const FileReplacement&) = delete;
  FileReplacement& operator=(const FileReplacement&) = delete;

  void Write(std::string_view bytes);
  // If `outlastsPower` is set, the file also survives a power failure. That costs some milliseconds; files
  // that can be made again don't need it.
  void Finish(bool outlastsPower = true);

 private:
  // Whether the unfinished file is still the one that was made here.
  bool IsOurs() const;
  [[noreturn]] void Fail(const char* what) const;

  std::string _path, _beside;
  int _file = -1;
  uint64_t _size = 0;
};

}  // namespace engine
