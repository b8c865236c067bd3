/*
 * Binds the file sync interfaces to their classes in the container.
 */
#include "core/filesync/FileSyncServices.h"

#include "core/container/IClassFactory.h"
#include "core/filesync/BulkDownload.h"
#include "core/filesync/BulkDownloadTaskDownloader.h"
#include "core/filesync/DictSyncSystem.h"
#include "core/filesync/ResourceDownloader.h"
#include "core/filesync/ResourceSyncSystem.h"

namespace core {

void FileSyncServices::RegisterServices(IIoC& ioc) {
  // These two are registered as factories because their objects hold the state of a single use: a
  // BulkDownload, for example, never clears its lists and has just one completion.
  ioc.Register<ISmartFactory<IBulkDownloadTaskDownloader>,
               SmartFactory<IBulkDownloadTaskDownloader, BulkDownloadTaskDownloader>>();
  ioc.Register<ISmartFactory<IBulkDownload>, SmartFactory<IBulkDownload, BulkDownload>>();
  ioc.Register<IResourceDownloader, ResourceDownloader>();
  ioc.Register<IResourceSyncSystem, ResourceSyncSystem>();
  ioc.Register<IDictSyncSystem, DictSyncSystem>();
}

}  // namespace core
