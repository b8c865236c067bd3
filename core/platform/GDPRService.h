#pragma once

#include <optional>
#include <string>

#include "core/platform/IGDPRService.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace core {

class IAsyncHttpClient;

class GDPRService final : public IGDPRService, public Tracked {
 public:
  explicit GDPRService(IAsyncHttpClient& httpClient) : _httpClient(httpClient) {}

  IBrambleTask<bool> NeedToAskGDPR() override;
  IBrambleTask<GDPRResult> ShowGDPRCompliance() override;
  bool CheckGDPRAgreed() const override;
  // Once more: an agreement in it also answers whoever waits for the first.
  void ShowDialog();

 private:
  // The body of its answer; none when it doesn't work.
  IBrambleTask<std::optional<std::string>> Ask(std::string link);

  IAsyncHttpClient& _httpClient;
  UnsafeCompletionSource<> _gdprTask = BrambleTaskCompletionSource<>::Create();
};

}  // namespace core
