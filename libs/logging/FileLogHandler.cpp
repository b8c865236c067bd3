/*
 * Appends each record to the current file of a ring, and moves on when that file has grown past
 * its limit. An index of -1 means that no file is in use: Init moves from there to file 0, Uninit
 * returns to it, and logging needs an index of at least 0.
 */
#include "libs/logging/FileLogHandler.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/LogRecord.h"

namespace logging {

namespace {

void Write(const std::string& path, std::ios::openmode mode, std::string_view text) {
  // Binary mode keeps line ends as they are, so the counted length matches the bytes in the file.
  std::ofstream file(path, std::ios::binary | mode);
  if (!(file << text).flush()) throw IoError("Can't write " + path);
}

}  // namespace

void FileLogHandler::Log(std::string_view tag, LogLevel logLevel, std::string_view message) {
  if (_currentFileIndex < 0)
    throw InvalidOperationError("Uninited logHandler used. Call Init() before log anything");
  std::string line = LogRecord::ToLogLine(TheClock().localNow(), tag, logLevel, message);
  Write(GetFilePath(_currentFileIndex), std::ios::app, line);
  _sumLength += line.size();
  // Checked after writing, so the last line can exceed the limit: with a limit of 1000, 990 + 30
  // makes 1020, and then the file changes. The header isn't counted.
  if (_sumLength > _settings.MaxFileSize) MoveToNextFile();
}

std::string FileLogHandler::GetFilePath(int64_t index) const {
  return Format("{0}/{1}_{2}.log", _settings.FilesPath, _settings.FileName, index);
}

std::vector<std::string> FileLogHandler::GetLogFiles() const {
  std::vector<std::string> paths;
  for (const auto& file : std::filesystem::directory_iterator(_settings.FilesPath))
    if (std::string name = file.path().filename();
        name.starts_with(_settings.FileName + "_") && name.ends_with(".log"))
      paths.push_back(file.path());
  // Sorted as text, not by age or number: "game_10.log" comes before "game_2.log".
  std::ranges::sort(paths);
  return paths;
}

std::string FileLogHandler::Settings::ToString() const {
  return Format("FilePath: {0}; FileName: {1}; Header: {2}; MaxFileSize: {3}; MaxFilesCount: {4}", FilesPath,
                FileName, Header, MaxFileSize, MaxFilesCount);
}

void FileLogHandler::MoveToNextFile() {
  // From -1 the first index is 0; with 2 files it then goes 1, 0, 1. The lower bound of 1 prevents
  // a division by zero.
  _currentFileIndex = (_currentFileIndex + 1) % std::max(_settings.MaxFilesCount, 1u);
  _sumLength = 0;
  Write(GetFilePath(_currentFileIndex), std::ios::trunc, _settings.Header + "\n\n");
}

}  // namespace logging
