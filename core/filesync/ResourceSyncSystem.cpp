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
constexpr const char* WaitingFolder = "file_sync";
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

  MakeWaitingFolder();
  for (BulkDownloaderTask& task : *tasks)
    task.localName = FileUtility::appendToPath(WaitingFolder, task.localName);
  std::shared_ptr<IBulkDownload> download = _downloaderFactory.Create();
  download->onProgress.Add(this, &ResourceSyncSystem::onBulkDownloadProgress);
  co_await download->DownloadAsync(*tasks, data);

  std::vector<std::string> failedNames = download->filesWithError();
  std::vector<SyncSourceData> renewed;
  if (failedNames.empty()) renewed = Unpack(download->newFilesDownloaded(), failedNames);
  if (!failedNames.empty()) co_return InstructionResult::FromFail(ReportFailedFiles(failedNames));

  PutInPlace();
  std::vector<std::string> renewedNames;
  for (const SyncSourceData& file : renewed) {
    data.Replace(file);
    for (const std::string& path : file.fileNames)
      renewedNames.emplace_back(FileUtility::withoutExtension(FileUtility::onlyFileName(path)));
  }
  RovlogHelper::AddConnectionStep("sync_files_success", Format("synced_count:{0}", renewedNames.size()));
  WriteSyncData(data);
  FirstError errors("new files");
  for (const std::string& name : renewedNames) onFileSynced.RaiseKeeping(errors, name);
  onFilesLoaded.RaiseKeeping(errors);
  errors.Throw();
  co_return InstructionResult::FromSuccess();
}

void ResourceSyncSystem::onBulkDownloadProgress(float done) { onDownloadProgress.Raise(done); }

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

void ResourceSyncSystem::MakeWaitingFolder() {
  if (_writableStorage.directoryExists(WaitingFolder)) _writableStorage.removeDirectory(WaitingFolder);
  _writableStorage.createDirectory(WaitingFolder);
}

std::vector<SyncSourceData> ResourceSyncSystem::Unpack(const Tasks& downloaded,
                                                       std::vector<std::string>& failedNames) const {
  std::vector<SyncSourceData> files;
  for (const BulkDownloaderTask& task : downloaded) {
    std::string path = _writableStorage.fullPath(task.localName);
    std::vector<std::string> names = {path};
    if (task.fileName.find(".zip") != std::string::npos && !Guarded("a downloaded archive", [&] {
          names = engine::Unzip(path, std::string(FileUtility::onlyFolderPath(path)));
        })) {
      failedNames.push_back(task.fileName);
      continue;
    }
    for (std::string& name : names) name = PlaceOf(name);
    files.push_back({.sourceName = task.fileName,
                     .zipSum = task.hashSum,
                     .fileNames = std::move(names),
                     .tag = task.tag});
  }
  return files;
}

std::string ResourceSyncSystem::PlaceOf(const std::string& waitingFile) const {
  std::string folder = _writableStorage.fullPath(WaitingFolder);
  return _writableStorage.fullPath(FileUtility::pathRelativeTo(waitingFile, folder));
}

void ResourceSyncSystem::PutInPlace() {
  std::vector<std::string> places;
  for (const std::string& file : FileUtility::filesTree(_writableStorage, WaitingFolder)) {
    const std::string& place = places.emplace_back(PlaceOf(file));
    _writableStorage.createDirectory(FileUtility::onlyFolderPath(place));
    std::filesystem::rename(file, place);
  }
  // Or a loss of power could leave a short file beside a record that calls it current.
  _writableStorage.forceToDisk(places);
  _writableStorage.removeDirectory(WaitingFolder);
}

}  // namespace core
