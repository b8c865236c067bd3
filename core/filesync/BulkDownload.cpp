/*
 * Picks the files whose version differs from the known one, queues them with the downloader, and
 * ends one task when the last of them has been reported. The downloader's events also carry other
 * users' files, so outcomes are matched by name against the files still pending.
 */
#include "core/filesync/BulkDownload.h"

#include "core/filesync/IResourceDownloader.h"
#include "core/filesync/SyncFilesData.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

BulkDownload::BulkDownload(IResourceDownloader& resourceDownloader)
    : _resourceDownloader(resourceDownloader) {
  resourceDownloader.onTaskDone.Add(this, &BulkDownload::onFileDownloadedHandler);
  resourceDownloader.onTaskFailed.Add(this, &BulkDownload::onFileFailedHandler);
}

IBrambleTask<> BulkDownload::DownloadAsync(const std::vector<BulkDownloaderTask>& filesToDownload,
                                           const SyncFilesData& syncFilesData) {
  onProgress.Raise(0);
  for (const BulkDownloaderTask& task : filesToDownload) {
    const SyncSourceData* known = syncFilesData.Find(task.fileName);
    // A file without a known version, or with a different one, is downloaded.
    if (known && known->zipSum == task.hashSum) continue;
    _newFilesDownloaded.push_back(task);
    _filesList.push_back(task.fileName);
  }
  if (_filesList.empty()) {
    CustomLog::LogDebug("No files should be upadted");
    onProgress.Raise(1);
    _completion.Resolve();
  }
  // Starts only after the lists are filled, so the first outcome can't look like the last.
  for (const BulkDownloaderTask& task : _newFilesDownloaded) {
    CustomLog::LogDebug(Format("File {0} will be downloaded to {1}", task.fileName, task.localName));
    _resourceDownloader.addTask(task.fileName, task.localName);
  }
  return _completion.Task();
}

void BulkDownload::OnOutcome(const std::string& name, bool success) {
  auto file = std::ranges::find(_filesList, name);
  if (file == _filesList.end()) return;  // a file of another BulkDownload
  _filesList.erase(file);
  if (!success) _filesWithError.push_back(name);

  BrambleTaskCompletionSource<> completion = _completion;  // a copy: a listener may destroy this object
  bool isLast = _filesList.empty();
  size_t total = _newFilesDownloaded.size();
  // With 4 requested files and 1 pending this gives 0.75. A failed file counts as finished too.
  onProgress.Raise(float(total - _filesList.size()) / float(total));
  if (isLast) completion.Resolve();
}

}  // namespace core
