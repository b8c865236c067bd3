/*
 * Downloads files one at a time through a queue of web requests. Start chains each request to the
 * one before it, and OnReceived takes the finished one from the front and raises onTaskDone or
 * onTaskFailed. downloadFileAsync is built on addTask and these same events. The order of the
 * queue must match the order in which the requests run.
 */
#include "core/filesync/ResourceDownloader.h"

#include "core/filesync/IFileHostSettings.h"
#include "core/storage/IWritableStorage.h"
#include "engine/net/WebRequest.h"
#include "libs/base/MainThread.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace core {
namespace {

constexpr std::string_view LogTag = "ResourceDownloader";

}  // namespace

ResourceDownloader::ResourceDownloader(Ref<IFileHostSettings> settings, IWritableStorage& writableStorage)
    : _settings(std::move(settings)), _writableStorage(writableStorage) {}
ResourceDownloader::~ResourceDownloader() = default;

void ResourceDownloader::addTask(std::string fileNameOnServer, std::string fileNameOnClient) {
  try {
    Start({fileNameOnServer, fileNameOnClient});
  } catch (const Error& error) {
    // The host's list contains an invalid file name, or the host's address is invalid.
    CustomLog::log().LogErrorFormat(LogTag, "Error downloading file '{0}'! {1}", fileNameOnServer,
                                    error.message());
    // Posted rather than raised here, so that a caller which is still queuing files doesn't get
    // the outcome in the middle of its loop. The Ref covers the case that the downloader is
    // destroyed before the post runs.
    MainThread::Post([downloader = Ref(this), fileNameOnServer] {
      if (downloader) downloader->onTaskFailed.Raise(fileNameOnServer);
    });
  }
}

IBrambleTask<bool> ResourceDownloader::downloadFileAsync(std::string fileNameOnServer,
                                                         std::string fileNameOnClient) {
  BrambleTaskCompletionSource<bool> outcome;
  auto tell = [&](bool hasCome) {
    return [outcome, fileNameOnServer, hasCome](const std::string& name) {
      // The events report the files of all callers, so others are skipped. TrySetValue allows for
      // a second report of the same name.
      if (name == fileNameOnServer) outcome.TrySetValue(hasCome);
    };
  };
  // Both subscriptions must exist before addTask and last until the outcome has come; they are
  // dropped when the coroutine ends.
  Subscription done = onTaskDone.Add(tell(true)), failed = onTaskFailed.Add(tell(false));
  addTask(fileNameOnServer, std::move(fileNameOnClient));
  co_return co_await outcome.ResultTask();
}

void ResourceDownloader::Start(ResourceDownloadInfo download) {
  // The address is read for each file, so a change in the settings applies to files added
  // afterwards.
  std::string url = Format("{0}/{1}", _settings->fileServer(), download.fileNameOnServer);
  CustomLog::log().LogFormat(LogTag, "Downloading '{0}' to '{1}'...", url, download.fileNameOnClient);
  download.request = std::make_unique<engine::WebRequest>(url);
  download.request->SaveTo(_writableStorage.fullPath(download.fileNameOnClient));
  download.request->onCompleted.Add(this, &ResourceDownloader::OnReceived);
  // With an empty queue nothing is running, so the request starts at once. Otherwise it waits for
  // the last one in the queue.
  if (_downloadQueue.empty())
    download.request->Send();
  else
    download.request->SendAfter(*_downloadQueue.back().request);
  // Comes last: if a step above throws, the queue is unchanged and addTask reports the failure.
  _downloadQueue.push_back(std::move(download));
}

void ResourceDownloader::OnReceived(engine::AsyncOperation&) {
  // Requests run in queue order, so the finished one is at the front. It is taken out before the
  // events are raised, because a listener may add a file, and Start must then not chain it to a
  // finished request. The local variable also keeps `name` valid for the listeners.
  ResourceDownloadInfo download = std::move(_downloadQueue.front());
  _downloadQueue.pop_front();
  const std::string& name = download.fileNameOnServer;
  int status = download.request->status();
  // One download may stall. If two in a row stall, the connection is dead.
  const engine::WebFailure failure = download.request->failure();
  const bool isSilent = failure == engine::WebFailure::silence;
  if (failure == engine::WebFailure::disk || (isSilent && _isSilent))
    for (ResourceDownloadInfo& next : _downloadQueue) next.request->Abort();
  // Any other outcome resets this: silence, success, silence aborts nothing, while two silences in
  // a row abort the rest.
  _isSilent = isSilent;
  if (status == 200) {
    CustomLog::log().LogFormat(LogTag, "File '{0}' received.", download.fileNameOnClient);
    onTaskDone.Raise(name);
    return;
  }
  // Without an HTTP status the request's own error text is logged instead.
  if (status == 0)
    CustomLog::log().LogErrorFormat(LogTag, "I/O error when downloading '{0}'! {1}", name,
                                    download.request->error());
  else
    CustomLog::log().LogErrorFormat(LogTag, "Error when downloading '{0}'! ({1})", name, status);
  onTaskFailed.Raise(name);
}

}  // namespace core
