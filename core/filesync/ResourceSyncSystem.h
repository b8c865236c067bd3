#pragma once

#include <optional>
#include <vector>

#include "core/container/IClassFactory.h"
#include "core/filesync/IResourceSyncSystem.h"
#include "core/filesync/SyncFilesData.h"

namespace core {

class IBulkDownload;
class IBulkDownloadTaskDownloader;
class IFileHostSettings;
class IWritableStorage;
struct BulkDownloaderTask;

class ResourceSyncSystem final : public IResourceSyncSystem, public Tracked {
 public:
  ResourceSyncSystem(Ref<IFileHostSettings> settings,
                     ISmartFactory<IBulkDownloadTaskDownloader>& taskDownloaderFactory,
                     ISmartFactory<IBulkDownload>& downloaderFactory, IWritableStorage& writableStorage);

  IBrambleTask<InstructionResult> SynResourcesBetweenServerAndClientAsync(std::string userABGroup) override;
  void AddOptionalFileNameFilterFromSync(std::string filterName, FileNameFilter filter) override;
  void RemoveOptionalFileNameFilterFromSync(std::string_view filterName) override;

 private:
  using Tasks = std::vector<BulkDownloaderTask>;

  IBrambleTask<InstructionResult> Synchronize();
  void onBulkDownloadProgress(float done);
  IBrambleTask<std::optional<Tasks>> DownloadVersionsList();
  void DropUnwantedFiles(Tasks& tasks);

  // The record of the files from earlier syncs.
  SyncFilesData ReadFileSyncData() const;
  void CheckFileExistance(SyncFilesData& data) const;
  bool IsSound(const std::string& path) const;
  static void ForgetUnwanted(SyncFilesData& data, const Tasks& tasks);
  bool WriteSyncData(const SyncFilesData& data);

  // Returns the files whose version differs from the record. Their `localName` is now in the folder for
  // unfinished syncs.
  static Tasks ChangedFiles(Tasks tasks, const SyncFilesData& data);
  // Checks the downloaded files, unpacks archives, and returns the undamaged files. They stay in the folder
  // for unfinished syncs. The names of damaged files are added to `failedNames`, unless the file is empty or
  // the player has an older version of it.
  std::vector<SyncSourceData> TakeSound(const Tasks& tasks, const SyncFilesData& data,
                                        std::vector<std::string>& failedNames) const;
  void PutInPlace(std::vector<SyncSourceData>& files);
  // Deletes the downloads of unfinished syncs, except the versions in `wanted`.
  void DropOutdatedFiles(const Tasks& wanted);
  void DropWaitingFiles();

  Ref<IFileHostSettings> _settings;
  ISmartFactory<IBulkDownloadTaskDownloader>& _taskDownloaderFactory;
  ISmartFactory<IBulkDownload>& _downloaderFactory;
  IWritableStorage& _writableStorage;
  // None until a filter is added.
  std::optional<OrderedMap<std::string, FileNameFilter>> _optionalFilesFilters;
};

}  // namespace core
