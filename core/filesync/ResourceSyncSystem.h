#pragma once

#include <optional>
#include <vector>

#include "core/IClassFactory.h"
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

  // Puts a downloaded file to use and notes it down. False when it is an archive that can't be unpacked.
  bool TakeFile(const BulkDownloaderTask& task, SyncFilesData& data, std::vector<std::string>& renewedNames);
  std::vector<std::string> Unpack(const std::string& archive);

  Ref<IFileHostSettings> _settings;
  ISmartFactory<IBulkDownloadTaskDownloader>& _taskDownloaderFactory;
  ISmartFactory<IBulkDownload>& _downloaderFactory;
  IWritableStorage& _writableStorage;
  std::optional<OrderedMap<std::string, FileNameFilter>>
      _optionalFilesFilters;  // none until the first one comes
};

}  // namespace core
