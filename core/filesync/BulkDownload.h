#pragma once

#include <optional>

#include "core/filesync/IBulkDownload.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace core {

class IResourceDownloader;

class BulkDownload final : public IBulkDownload, public Tracked {
 public:
  explicit BulkDownload(IResourceDownloader& resourceDownloader);

  IBrambleTask<> DownloadAsync(const std::vector<BulkDownloaderTask>& filesToDownload,
                               const SyncFilesData& syncFilesData) override;
  const std::vector<BulkDownloaderTask>& newFilesDownloaded() const override { return _newFilesDownloaded; }
  const std::vector<std::string>& filesWithError() const override { return _filesWithError; }
  engine::WebFailure failure() const override { return _failure; }

 private:
  void onFileDownloadedHandler(const std::string& name) { OnOutcome(name, {}); }
  void onFileFailedHandler(const std::string& name, engine::WebFailure failure) { OnOutcome(name, failure); }
  void OnOutcome(const std::string& name, std::optional<engine::WebFailure> failure);

  IResourceDownloader& _resourceDownloader;
  std::vector<BulkDownloaderTask> _newFilesDownloaded;
  std::vector<std::string> _filesList;  // those that are still on their way
  std::vector<std::string> _filesWithError;
  engine::WebFailure _failure = engine::WebFailure::none;
  BrambleTaskCompletionSource<> _completion;
};

}  // namespace core
