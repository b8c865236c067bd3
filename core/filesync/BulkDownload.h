/*
 * Declares the download of one batch of files. The lists and the completion are filled by
 * DownloadAsync and OnOutcome and never reset, so each batch needs an object of its own.
 */
#pragma once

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

 private:
  void onFileDownloadedHandler(const std::string& name) { OnOutcome(name, true); }
  void onFileFailedHandler(const std::string& name) { OnOutcome(name, false); }
  void OnOutcome(const std::string& name, bool success);

  IResourceDownloader& _resourceDownloader;
  // Keeps finished and failed files too, because its size is the total from which the progress is
  // computed.
  std::vector<BulkDownloaderTask> _newFilesDownloaded;
  std::vector<std::string> _filesList;  // files that haven't finished downloading
  std::vector<std::string> _filesWithError;
  // Resolved even if files have failed: callers must look at filesWithError.
  BrambleTaskCompletionSource<> _completion;
};

}  // namespace core
