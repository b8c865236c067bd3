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

  // What is known of the files of earlier syncs.
  SyncFilesData ReadFileSyncData() const;
  void CheckFileExistance(SyncFilesData& data) const;
  bool IsSound(const std::string& path) const;
  static void ForgetUnwanted(SyncFilesData& data, const Tasks& tasks);
  bool WriteSyncData(const SyncFilesData& data);

  // The files whose version differs from the record, with the places where their downloads wait.
  static Tasks ChangedFiles(Tasks tasks, const SyncFilesData& data);
  // The downloaded files, with archives unpacked, not yet moved to their places. Damaged ones are left out,
  // and named in `failedNames` when there is no older version.
  std::vector<SyncSourceData> TakeSound(const Tasks& tasks, const SyncFilesData& data,
                                        std::vector<std::string>& failedNames) const;
  void PutInPlace(std::vector<SyncSourceData>& files);
  // Deletes waiting downloads of other versions, which would take up the room.
  void DropOutdatedFiles(const Tasks& wanted);
  void DropWaitingFiles();

  Ref<IFileHostSettings> _settings;
  ISmartFactory<IBulkDownloadTaskDownloader>& _taskDownloaderFactory;
  ISmartFactory<IBulkDownload>& _downloaderFactory;
  IWritableStorage& _writableStorage;
  // None until the first one comes.
  std::optional<OrderedMap<std::string, FileNameFilter>> _optionalFilesFilters;
};

}  // namespace core
