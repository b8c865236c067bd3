#include "core/filesync/ResourceSyncSystem.h"

#include <filesystem>
#include <set>

#include "core/filesync/IBulkDownload.h"
#include "core/filesync/IBulkDownloadTaskDownloader.h"
#include "core/filesync/IFileHostSettings.h"
#include "core/logging/RovlogHelper.h"
#include "core/storage/FileUtility.h"
#include "core/storage/IWritableStorage.h"
#include "engine/device/Archive.h"
#include "engine/device/FolderLock.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace core {

namespace {

constexpr const char* SyncFile = "file_sync.txt";
constexpr const char* WaitingFolder = "file_sync";
constexpr int ListAttempts = 3;
constexpr double LockPatience = 10;  // seconds

bool IsArchive(const std::string& name) { return name.find(".zip") != std::string::npos; }

// Unpacks the archive `names.front()`, and adds the paths of the unpacked files to `names`.
void Unpack(std::vector<std::string>& names) {
  std::string archive = names.front();
  std::ranges::move(engine::Unzip(archive, std::string(FileUtility::onlyFolderPath(archive))),
                    std::back_inserter(names));
}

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
  try {
    co_return co_await Synchronize();
  } catch (const IoError& error) {  // from the disk: failed downloads don't raise errors
    co_return InstructionResult::FromFail(error.message());
  }
}

IBrambleTask<InstructionResult> ResourceSyncSystem::Synchronize() {
  double began = TheClock().realTime();
  // Another copy of the game may be updating the same files. Waits for it, then downloads what is still
  // missing.
  engine::FolderLock lock(_writableStorage.writablePath());
  while (!lock.Take()) {
    // The sync can't go on without the lock: two programs would delete each other's unfinished files.
    if (TheClock().realTime() > began + LockPatience)
      co_return InstructionResult::FromFail("Another game on this device is still using the files");
    co_await NextFrame;
  }

  std::optional<Tasks> tasks = co_await DownloadVersionsList();
  if (!tasks) co_return InstructionResult::FromFail("Version list download failed!");
  DropUnwantedFiles(*tasks);

  SyncFilesData data = ReadFileSyncData();
  CheckFileExistance(data);
  ForgetUnwanted(data, *tasks);

  Tasks renewed = ChangedFiles(*tasks, data), missing = renewed;
  DropOutdatedFiles(renewed);
  std::erase_if(missing, [&](const auto& task) { return _writableStorage.fileExists(task.localName); });
  std::shared_ptr<IBulkDownload> download = _downloaderFactory.Create();
  download->onProgress.Add(this, &ResourceSyncSystem::onBulkDownloadProgress);
  co_await download->DownloadAsync(missing, data);

  std::vector<std::string> failedNames = download->filesWithError();
  std::vector<SyncSourceData> files;
  if (failedNames.empty()) files = TakeSound(renewed, data, failedNames);
  if (!failedNames.empty()) co_return InstructionResult::FromFail(ReportFailedFiles(failedNames));
  // The record doesn't contain these files until all of them are in place. If the game ends before that, the
  // next sync updates them again.
  for (const SyncSourceData& file : files) data.Forget(file.sourceName);
  if (!WriteSyncData(data) && !files.empty())
    co_return InstructionResult::FromFail("The record of the files can't be written");
  PutInPlace(files);
  std::vector<std::string> renewedNames;
  for (const SyncSourceData& file : files) {
    data.checkList.push_back(file);
    for (const std::string& path : file.fileNames)
      renewedNames.emplace_back(FileUtility::withoutExtension(FileUtility::onlyFileName(path)));
  }
  RovlogHelper::AddConnectionStep("sync_files_success", Format("synced_count:{0}", renewedNames.size()));
  if (!files.empty()) WriteSyncData(data);
  DropWaitingFiles();
  FirstError errors("new files");
  for (const std::string& name : renewedNames) onFileSynced.RaiseKeeping(errors, name);
  onFilesLoaded.RaiseKeeping(errors);
  errors.Throw();
  co_return InstructionResult::FromSuccess();
}

void ResourceSyncSystem::onBulkDownloadProgress(float done) { onDownloadProgress.Raise(done); }

// ---- which files to download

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

// ---- the record of downloaded files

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

// Removes missing and damaged files from the record, so that they are downloaded again.
void ResourceSyncSystem::CheckFileExistance(SyncFilesData& data) const {
  std::erase_if(data.checkList, [&](const SyncSourceData& known) {
    return !std::ranges::all_of(known.fileNames, [&](const std::string& path) { return IsSound(path); });
  });
}

// Whether the file exists and, if it is JSON, is complete. The end may be missing, or a proxy's error page
// may have been stored instead of the file.
bool ResourceSyncSystem::IsSound(const std::string& path) const {
  if (!_writableStorage.fileExists(path)) return false;
  if (!path.ends_with(".json") && !path.ends_with(".loc")) return true;
  try {
    std::string text = _writableStorage.readText(path).value();
    JsonReader in(text, JsonReader::relaxed);
    in.Skip();
    in.ExpectEnd();
    return true;
  } catch (const Error& error) {
    CustomLog::LogWarning(Format("{0} is damaged: {1}", path, error.message()));
    return false;
  }
}

// Removes files that are no longer in `tasks` from `data`, the record of downloaded files. A removed file may
// have overwritten another one with the same path, so that one is removed, too, and is downloaded again.
void ResourceSyncSystem::ForgetUnwanted(SyncFilesData& data, const Tasks& tasks) {
  std::set<std::string> left;
  std::set<std::string_view> wanted;  // a set, because searching the list for each file would take seconds
  for (const BulkDownloaderTask& task : tasks) wanted.insert(task.fileName);
  std::erase_if(data.checkList, [&](const SyncSourceData& known) {
    if (wanted.contains(known.sourceName)) return false;
    left.insert(known.fileNames.begin(), known.fileNames.end());
    return true;
  });
  std::erase_if(data.checkList, [&](const SyncSourceData& known) {
    return std::ranges::any_of(known.fileNames, [&](const std::string& path) { return left.contains(path); });
  });
}

bool ResourceSyncSystem::WriteSyncData(const SyncFilesData& data) {
  std::string text = ToJson(data);
  return _writableStorage.readFile(SyncFile) == text || _writableStorage.writeText(SyncFile, text);
}

// ---- downloaded files

// Each file is first downloaded into a folder that is named after its version. If some downloads fail, the
// next sync finds the finished ones there.
ResourceSyncSystem::Tasks ResourceSyncSystem::ChangedFiles(Tasks tasks, const SyncFilesData& data) {
  std::set<std::pair<std::string_view, std::string_view>> current;
  for (const SyncSourceData& known : data.checkList) current.emplace(known.sourceName, known.zipSum);
  std::erase_if(
      tasks, [&](const BulkDownloaderTask& task) { return current.contains({task.fileName, task.hashSum}); });
  for (BulkDownloaderTask& task : tasks)
    task.localName = FileUtility::appendToPath(WaitingFolder, task.hashSum, task.localName);
  return tasks;
}

std::vector<SyncSourceData> ResourceSyncSystem::TakeSound(const Tasks& tasks, const SyncFilesData& data,
                                                          std::vector<std::string>& failedNames) const {
  std::vector<SyncSourceData> files;
  for (const BulkDownloaderTask& task : tasks) {
    std::string path = _writableStorage.fullPath(task.localName);
    std::vector<std::string> names = {path};
    bool isDamaged = true;  // false if the archive is sound, but the disk has no room to unpack it
    auto unpack = [&] {
      try {
        Unpack(names);
      } catch (const IoError&) {
        isDamaged = false;
        throw;
      }
    };
    bool isSound = IsArchive(task.fileName) ? CatchAndLog("a downloaded archive", unpack) : IsSound(path);
    if (isSound) {
      files.push_back({task.fileName, task.hashSum, std::move(names), task.tag, {}});
      continue;
    }
    // The file may be damaged on the host itself. If the player has an older version, or if the file is
    // empty, he can play without it.
    const bool isEmpty = Trim(_writableStorage.readText(path).value_or("")).empty();
    if (isDamaged) _writableStorage.removeFile(path);
    if (!isEmpty && !data.Find(task.fileName)) failedNames.push_back(task.fileName);
  }
  return files;
}

void ResourceSyncSystem::PutInPlace(std::vector<SyncSourceData>& files) {
  if (files.empty()) return;
  std::set<std::string> moved;  // prevents a second move if the host lists a file twice
  for (SyncSourceData& file : files) {
    std::string waiting = _writableStorage.fullPath(FileUtility::appendToPath(WaitingFolder, file.zipSum));
    for (std::string& path : file.fileNames) {
      std::string place = _writableStorage.fullPath(FileUtility::pathRelativeTo(path, waiting));
      _writableStorage.createDirectory(FileUtility::onlyFolderPath(place));
      std::error_code error;
      if (moved.insert(path).second) std::filesystem::rename(path, place, error);
      if (error) throw IoError(Format("Cannot replace {0}: {1}", place, error.message()));
      path = place;
    }
    if (IsArchive(file.sourceName))
      file.fileNames.erase(file.fileNames.begin());  // the record names only the unpacked files
  }
  // Without this, files could be incomplete after a loss of power, although the record lists them as current.
  _writableStorage.forceToDisk();
}

void ResourceSyncSystem::DropOutdatedFiles(const Tasks& wanted) {
  if (!_writableStorage.directoryExists(WaitingFolder)) return;
  for (const std::string& version : _writableStorage.getDirectories(WaitingFolder)) {
    std::string_view hashSum = FileUtility::onlyFileName(version);
    if (std::ranges::find(wanted, hashSum, &BulkDownloaderTask::hashSum) == wanted.end())
      _writableStorage.removeDirectory(version);
  }
}

void ResourceSyncSystem::DropWaitingFiles() {
  if (_writableStorage.directoryExists(WaitingFolder)) _writableStorage.removeDirectory(WaitingFolder);
}

}  // namespace core
