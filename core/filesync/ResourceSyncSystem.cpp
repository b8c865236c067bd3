#include "core/filesync/ResourceSyncSystem.h"

#include <filesystem>

#include "core/filesync/IBulkDownload.h"
#include "core/filesync/IBulkDownloadTaskDownloader.h"
#include "core/filesync/IFileHostSettings.h"
#include "core/logging/RovlogHelper.h"
#include "core/storage/FileUtility.h"
#include "core/storage/IWritableStorage.h"
#include "engine/device/Archive.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

constexpr const char* SyncFile = "file_sync.txt";
constexpr int ListAttempts = 3;

std::string ReportFailedFiles(const std::vector<std::string>& names) {
  std::string all;
  for (const std::string& name : names) {
    CustomLog::LogError(Format("Download error: {0} ", name));
    all += name + "; ";
  }
  RovlogHelper::SendFailConnectionLogs("sync_files_error", all);
  return Format("Files downloaded with {0} errors :: {1}", names.size(), all);
}

}  // namespace

ResourceSyncSystem::ResourceSyncSystem(Ref<IFileHostSettings> settings,
                                       ISmartFactory<IBulkDownloadTaskDownloader>& taskDownloaderFactory,
                                       ISmartFactory<IBulkDownload>& downloaderFactory,
                                       IWritableStorage& writableStorage)
    : _settings(std::move(settings)),
      _taskDownloaderFactory(taskDownloaderFactory),
      _downloaderFactory(downloaderFactory),
      _writableStorage(writableStorage) {}

IBrambleTask<InstructionResult> ResourceSyncSystem::SynResourcesBetweenServerAndClientAsync(
    std::string userABGroup) {
  RovlogHelper::AddConnectionStep("sync_files_started", "ab: " + userABGroup);
  std::optional<Tasks> tasks = co_await DownloadVersionsList();
  if (!tasks) co_return InstructionResult::FromFail("Version list download failed!");
  DropUnwantedFiles(*tasks);

  SyncFilesData data = ReadFileSyncData();
  CheckFileExistance(data);
  std::erase_if(data.checkList, [&](const SyncSourceData& known) {
    return std::ranges::find(*tasks, known.sourceName, &BulkDownloaderTask::fileName) == tasks->end();
  });

  std::shared_ptr<IBulkDownload> download = _downloaderFactory.Create();
  download->onProgress.Add(this, &ResourceSyncSystem::onBulkDownloadProgress);
  co_await download->DownloadAsync(*tasks, data);

  std::vector<std::string> failedNames = download->filesWithError(), renewedNames;
  if (failedNames.empty()) {
    for (const BulkDownloaderTask& task : download->newFilesDownloaded())
      if (!TakeFile(task, data, renewedNames)) failedNames.push_back(task.fileName);
  }
  // The files that did come are downloaded again next time, for nothing was noted down.
  if (!failedNames.empty()) co_return InstructionResult::FromFail(ReportFailedFiles(failedNames));

  RovlogHelper::AddConnectionStep("sync_files_success", Format("synced_count:{0}", renewedNames.size()));
  WriteSyncData(data);
  for (const std::string& name : renewedNames) onFileSynced.RaiseGuarded("a renewed file", name);
  onFilesLoaded.RaiseGuarded("the end of the file sync");
  co_return InstructionResult::FromSuccess();
}

void ResourceSyncSystem::onBulkDownloadProgress(float done) {
  onDownloadProgress.RaiseGuarded("progress of the file sync", done);
}

// ---- which files are wanted

IBrambleTask<std::optional<ResourceSyncSystem::Tasks>> ResourceSyncSystem::DownloadVersionsList() {
  std::shared_ptr<IBulkDownloadTaskDownloader> list = _taskDownloaderFactory.Create();
  std::string url = _settings->revisionPath();
  CustomLog::LogDebug("Downloading versions list at " + url);
  for (int i = 0; i < ListAttempts && !list->versionsResult(); ++i)
    co_await list->downloadBrambleTaskAsync(url);
  co_return list->versionsResult();
}

void ResourceSyncSystem::DropUnwantedFiles(Tasks& tasks) {
  if (std::string tutorial = _settings->tutorialPath(); !tutorial.empty())
    AddOptionalFileNameFilterFromSync(
        "tutorial_sync", [tutorial](const std::string& fileName) { return fileName == tutorial; });
  if (!_optionalFilesFilters) return;
  std::erase_if(tasks, [&](const BulkDownloaderTask& task) {
    auto accepts = [&](const auto& filter) { return filter.value(task.fileName); };
    return !task.isRequired && std::ranges::none_of(*_optionalFilesFilters, accepts);
  });
}

void ResourceSyncSystem::AddOptionalFileNameFilterFromSync(std::string filterName, FileNameFilter filter) {
  if (!_optionalFilesFilters) _optionalFilesFilters.emplace();
  _optionalFilesFilters->Set(std::move(filterName), std::move(filter));
}

void ResourceSyncSystem::RemoveOptionalFileNameFilterFromSync(std::string_view filterName) {
  if (_optionalFilesFilters) _optionalFilesFilters->Remove(filterName);
}

// ---- what is known of them

SyncFilesData ResourceSyncSystem::ReadFileSyncData() const {
  if (!_writableStorage.fileExists(SyncFile)) {
    CustomLog::LogDebug("NO file_sync.txt found on machine");
    return {};
  }
  try {
    return FromJson<SyncFilesData>(_writableStorage.readText(SyncFile).value());
  } catch (const std::exception&) {
    CustomLog::LogDebug("Unable to open file_sync.txt, creating new");
    return {};
  }
}

void ResourceSyncSystem::CheckFileExistance(SyncFilesData& data) const {
  std::erase_if(data.checkList, [&](const SyncSourceData& known) {
    auto exists = [&](const std::string& path) { return _writableStorage.fileExists(path); };
    return !std::ranges::all_of(known.fileNames, exists);
  });
}

void ResourceSyncSystem::WriteSyncData(const SyncFilesData& data) {
  _writableStorage.writeText(SyncFile, ToJson(data));
}

// ---- what has come

bool ResourceSyncSystem::TakeFile(const BulkDownloaderTask& task, SyncFilesData& data,
                                  std::vector<std::string>& renewedNames) {
  SyncSourceData entry{.sourceName = task.fileName, .zipSum = task.hashSum, .tag = task.tag};
  std::string path = _writableStorage.fullPath(task.localName);
  if (task.fileName.find(".zip") == std::string::npos)
    entry.fileNames.push_back(path);
  else if (!Guarded("unpacking a downloaded archive", [&] { entry.fileNames = Unpack(path); }))
    return false;

  for (const std::string& file : entry.fileNames)
    renewedNames.emplace_back(FileUtility::withoutExtension(FileUtility::onlyFileName(file)));
  std::erase_if(data.checkList, [&](const SyncSourceData& old) { return old.sourceName == task.fileName; });
  data.checkList.push_back(std::move(entry));
  return true;
}

// The files of the archive take their places beside it only when all of them are sound.
std::vector<std::string> ResourceSyncSystem::Unpack(const std::string& archive) {
  std::string folder(FileUtility::onlyFolderPath(archive)), temporary = archive + "_temp";
  if (_writableStorage.directoryExists(temporary)) _writableStorage.removeDirectory(temporary);
  _writableStorage.createDirectory(temporary);
  engine::Unzip(archive, temporary);

  std::vector<std::string> files;
  for (const std::string& unpacked : FileUtility::filesTree(_writableStorage, temporary)) {
    std::string path = FileUtility::appendToPath(folder, FileUtility::pathRelativeTo(unpacked, temporary));
    _writableStorage.createDirectory(FileUtility::onlyFolderPath(path));
    std::filesystem::rename(unpacked, path);
    files.push_back(path);
  }
  _writableStorage.removeDirectory(temporary);
  return files;
}

}  // namespace core
