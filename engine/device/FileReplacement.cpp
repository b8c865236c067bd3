/*
 * Writes new content to a temporary file beside the target, which Finish renames over the target.
 * Until then the open descriptor `_file` shows which temporary file belongs to this object; -1
 * means that the destructor has nothing to clean up.
 */
#include "engine/device/FileReplacement.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <filesystem>

#include "libs/base/Errors.h"

namespace engine {

FileReplacement::FileReplacement(std::string path)
    : _path(std::move(path)), _beside(_path + std::string(Unfinished)) {
  std::error_code failure;
  std::filesystem::create_directories(std::filesystem::path(_path).parent_path(), failure);
  // Removes the temporary file that a killed program may have left. If another program is still writing that
  // file, its Finish will fail.
  unlink(_beside.c_str());
  // O_EXCL makes this fail if the file exists again by now, so two writers never share one file.
  _file = open(_beside.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
  // A failure to create the folders counts only if the file can't be opened either, and is then
  // the error to report.
  if (_file < 0 && failure) errno = failure.value();
  if (_file < 0) Fail("create");
}

FileReplacement::~FileReplacement() {
  if (_file < 0) return;
  if (IsOurs()) unlink(_beside.c_str());
  close(_file);
}

void FileReplacement::Write(std::string_view bytes) {
  // The system may accept only a part of the bytes, so the rest is offered again.
  while (!bytes.empty()) {
    ssize_t written = write(_file, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written < 0) Fail("write");
    _size += size_t(written);
    bytes.remove_prefix(size_t(written));
  }
}

void FileReplacement::Finish(bool outlastsPower) {
  // The sync must come before the rename, or a power failure could leave the new name with
  // incomplete content.
  if (outlastsPower && fsync(_file) != 0) Fail("write");
  if (!IsOurs()) throw IoError("Cannot replace " + _path + ": another program or thread is writing it");
  if (std::filesystem::file_size(_beside) != _size)
    throw IoError("Cannot write " + _path + ": the file is shorter than what was written");
  if (rename(_beside.c_str(), _path.c_str()) != 0) Fail("replace");
  close(_file);
  _file = -1;
}

bool FileReplacement::IsOurs() const {
  struct stat own, beside;
  // An inode number isn't reused while `_file` is open, so a file created anew under the same name
  // counts as different.
  return fstat(_file, &own) == 0 && stat(_beside.c_str(), &beside) == 0 && own.st_ino == beside.st_ino;
}

void FileReplacement::Fail(const char* what) const {
  throw IoError(std::string("Cannot ") + what + " " + _path + ": " + std::strerror(errno));
}

}  // namespace engine
