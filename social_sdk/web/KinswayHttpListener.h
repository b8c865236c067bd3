#pragma once

#include "engine/net/LoopbackListener.h"
#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// Receives the browser's request at the end of a login. A time-out gives a failure, a cancellation rejects
// the task; both stop the listener.
class IKinswayHttpListener : public Tracked {
 public:
  virtual ~IKinswayHttpListener() = default;

  // Begins to listen, or changes the paths if it already does. A port in use raises an IoError.
  virtual void Start(std::vector<std::string> paths, int port) = 0;
  // Returns the full address of the next request. Don't log the address, because it contains a secret code.
  virtual IBrambleTask<Result<std::string>> Listen(float timeoutMinutes, CancellationToken token) = 0;
  virtual IBrambleTask<Result<>> SendResponse(std::string response, float timeoutMinutes,
                                              CancellationToken token) = 0;
  virtual void Stop() = 0;
};

class KinswayHttpListener final : public IKinswayHttpListener {
 public:
  void Start(std::vector<std::string> paths, int port) override;
  IBrambleTask<Result<std::string>> Listen(float timeoutMinutes, CancellationToken token) override;
  IBrambleTask<Result<>> SendResponse(std::string response, float timeoutMinutes,
                                      CancellationToken token) override;
  void Stop() override { _httpListener.Stop(); }

 private:
  // Returns false if the operation takes too long.
  IBrambleTask<bool> EndsInTime(IBrambleTask<> operation, float minutes, CancellationToken token,
                                const char* whenCancelled);

  LoopbackListener _httpListener;
};

}  // namespace social_sdk
