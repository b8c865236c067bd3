#pragma once

#include <vector>

#include "libs/logging/LogManager.h"

namespace logging {

// Writes the libraries' log into a ring of files. When a file is full, the next one is emptied and used.
class FileLogHandler : public ILogHandler {
 public:
  struct Settings {
    std::string FilesPath;  // the folder, which must exist
    std::string FileName;   // files are called FileName_0.log and so on
    std::string Header;     // written at the beginning of each file
    uint32_t MaxFileSize = 0;
    uint32_t MaxFilesCount = 2;
    std::string ToString() const;
  };
  explicit FileLogHandler(Settings settings) : _settings(std::move(settings)) {}

  void Init() override { MoveToNextFile(); }
  void Uninit() override { _currentFileIndex = -1; }
  void Log(std::string_view tag, LogLevel logLevel, std::string_view message) override;

  std::string GetFilePath(int64_t index) const;
  // The paths of all log files, also from earlier starts.
  std::vector<std::string> GetLogFiles() const;

 private:
  void MoveToNextFile();

  Settings _settings;
  int64_t _currentFileIndex = -1;
  size_t _sumLength = 0;
};

}  // namespace logging
