#pragma once

#include "engine/net/LoopbackListener.h"
#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// Where the browser on this machine comes at the end of a login. A time-out is a failed result, a
// cancellation rejects the task; both stop the listener.
class IKinswayHttpListener : public Tracked {
 public:
  virtual ~IKinswayHttpListener() = default;

  // Called again, it changes the paths. A port in use raises an IoError.
  virtual void Start(std::vector<std::string> paths, int port) = 0;
  // The full address of the next request. It holds the login's code: no log may show it.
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
  // False when the time is up first.
  IBrambleTask<bool> EndsInTime(IBrambleTask<> operation, float minutes, CancellationToken token,
                                const char* whenCancelled);

  LoopbackListener _httpListener;
};

}  // namespace social_sdk
