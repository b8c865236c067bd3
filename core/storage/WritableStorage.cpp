/*
 * Builds the game's storage on an engine FileRoot whose folder is the platform's persistent path.
 * A write that raises an IoError becomes a log entry and false, while other kinds of error go on
 * to the caller. Folder sizes come from walking the tree through this same interface.
 */
#include "core/storage/WritableStorage.h"

#include "core/platform/IPlatformStuff.h"
#include "core/storage/FileUtility.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace core {
namespace {

constexpr std::string_view LogTag = "WritableStorage";

}  // namespace

WritableStorage::WritableStorage(IPlatformStuff& platform) : _files(platform.persistentPath()) {}

std::optional<std::string> WritableStorage::readFile(std::string_view fileName) const {
  return _files.Read(fileName);
}

std::optional<std::string> WritableStorage::readText(std::string_view fileName) const {
  std::optional<std::string> text = _files.Read(fileName);
  if (!text) {
    std::string path = FileUtility::appendToPath(_files.folder(), fileName);
    CustomLog::log().LogErrorFormat(LogTag, "readFile. File {0} doesn't exist!", path);
  } else if (text->starts_with("\xEF\xBB\xBF")) {  // a byte-order mark
    // A text that consists of nothing but the mark becomes empty, not none.
    text->erase(0, 3);
  }
  return text;
}

const std::string& WritableStorage::writablePath() const {
  _files.CreateFolder("");
  return _files.folder();
}

bool WritableStorage::writeFile(std::string_view fileName, std::string_view bytes) {
  try {
    _files.Write(fileName, bytes);
    return true;
  } catch (const IoError& error) {
    CustomLog::log().LogErrorFormat(LogTag, "Local storage writing error: {0}", error.message());
    return false;
  }
}

void WritableStorage::removeFileDirectory(std::string_view fileName) {
  // The copy is needed: onlyFolderPath returns a view into the path it is given, and that path
  // needn't outlive this statement.
  std::string folder(FileUtility::onlyFolderPath(_files.PathOf(fileName)));
  // If the file is directly in the storage's own folder, nothing is removed.
  if (folder != _files.folder() && directoryExists(folder)) removeDirectory(folder);
}

uint64_t WritableStorage::directorySize(std::string_view path) const {
  uint64_t size = 0;
  // getFiles lists one level only, so filesTree supplies the files of the subfolders.
  for (const std::string& file : FileUtility::filesTree(*this, path)) size += fileSize(file);
  return size;
}

}  // namespace core
