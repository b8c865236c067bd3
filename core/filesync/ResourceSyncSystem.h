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

  void onBulkDownloadProgress(float done);
  IBrambleTask<std::optional<Tasks>> DownloadVersionsList();
  void DropUnwantedFiles(Tasks& tasks);

  // What is known of the files of earlier syncs.
  SyncFilesData ReadFileSyncData() const;
  void CheckFileExistance(SyncFilesData& data) const;
  void WriteSyncData(const SyncFilesData& data);

  // Downloads wait in a folder of their own until all of them have come and are sound.
  void MakeWaitingFolder();
  // What has come, archives unpacked, with the places where the files will lie. Names those that are no
  // archives.
  std::vector<SyncSourceData> Unpack(const Tasks& downloaded, std::vector<std::string>& failedNames) const;
  std::string PlaceOf(const std::string& waitingFile) const;
  void PutInPlace();

  Ref<IFileHostSettings> _settings;
  ISmartFactory<IBulkDownloadTaskDownloader>& _taskDownloaderFactory;
  ISmartFactory<IBulkDownload>& _downloaderFactory;
  IWritableStorage& _writableStorage;
  // None until the first one comes.
  std::optional<OrderedMap<std::string, FileNameFilter>> _optionalFilesFilters;
};

}  // namespace core
