#pragma once

#include <deque>
#include <memory>

#include "core/filesync/IResourceDownloader.h"

namespace engine {
class AsyncOperation;
class WebRequest;
}  // namespace engine

namespace core {

class IFileHostSettings;
class IWritableStorage;

class ResourceDownloader final : public IResourceDownloader, public Tracked {
 public:
  ResourceDownloader(Ref<IFileHostSettings> settings, IWritableStorage& writableStorage);
  ~ResourceDownloader();

  void addTask(std::string fileNameOnServer, std::string fileNameOnClient) override;
  IBrambleTask<bool> downloadFileAsync(std::string fileNameOnServer, std::string fileNameOnClient) override;

 private:
  struct ResourceDownloadInfo {
    std::string fileNameOnServer, fileNameOnClient;
    std::unique_ptr<engine::WebRequest> request;
  };
  void Start(ResourceDownloadInfo download);
  void OnReceived(engine::AsyncOperation&);

  Ref<IFileHostSettings> _settings;
  IWritableStorage& _writableStorage;
  std::deque<ResourceDownloadInfo> _downloadQueue;  // in the order in which they are downloaded
  bool _isSilent = false;                           // whether the previous download stalled
};

}  // namespace core
