#include "libs/logging/FileLogHandler.h"

#include <fstream>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"
#include "libs/logging/LogRecord.h"

namespace logging {

namespace {

void Write(const std::string& path, std::ios::openmode mode, std::string_view text) {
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
  if (_sumLength > _settings.MaxFileSize) MoveToNextFile();
}

std::string FileLogHandler::GetFilePath(int64_t index) const {
  return Format("{0}/{1}_{2}.log", _settings.FilesPath, _settings.FileName, index);
}

void FileLogHandler::MoveToNextFile() {
  _currentFileIndex = (_currentFileIndex + 1) % std::max(_settings.MaxFilesCount, 1u);
  _sumLength = 0;
  Write(GetFilePath(_currentFileIndex), std::ios::trunc, _settings.Header + "\n\n");
}

}  // namespace logging
