/*
 * Defines the device storage as a thin layer over one FileRoot, which does the work on the disk
 * and is the only state. Plain requests are forwarded right here, while the methods that add
 * logging, error handling or a walk through subfolders are in the source file.
 */
#pragma once

#include "core/storage/IWritableStorage.h"
#include "engine/device/FileRoot.h"

namespace core {

class IPlatformStuff;

class WritableStorage final : public IWritableStorage {
 public:
  explicit WritableStorage(IPlatformStuff& platform);

  // Unlike readText, this keeps a byte-order mark and logs nothing itself if the file is missing.
  std::optional<std::string> readFile(std::string_view fileName) const override;
  // Logs an error if the file is missing.
  std::optional<std::string> readText(std::string_view fileName) const override;
  bool fileExists(std::string_view fileName) const override { return _files.Exists(fileName); }

  const std::string& writablePath() const override;
  std::string fullPath(std::string_view fileName) const override { return _files.PathOf(fileName); }
  bool writeFile(std::string_view fileName, std::string_view bytes) override;
  bool writeText(std::string_view fileName, std::string_view text) override {
    // Text is written as it is, without a byte-order mark, and a failure is logged and reported as
    // for bytes.
    return writeFile(fileName, text);
  }
  void removeFile(std::string_view fileName) override { _files.Remove(fileName); }
  void forceToDisk() override { _files.ForceToDisk(); }

  void createDirectory(std::string_view path) override { _files.CreateFolder(path); }
  bool directoryExists(std::string_view path) const override { return _files.FolderExists(path); }
  void removeDirectory(std::string_view path) override { _files.RemoveFolder(path); }
  void removeFileDirectory(std::string_view fileName) override;

  std::vector<std::string> getFiles(std::string_view path) const override { return _files.Files(path); }
  std::vector<std::string> getDirectories(std::string_view path) const override {
    return _files.Folders(path);
  }
  uint64_t fileSize(std::string_view path) const override { return _files.Size(path); }
  uint64_t directorySize(std::string_view path) const override;

 private:
  engine::FileRoot _files;
};

}  // namespace core
