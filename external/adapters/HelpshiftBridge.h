#pragma once

#include "external/IHelpshiftBridge.h"
#include "libs/base/Json.h"
#include "libs/base/Ref.h"

namespace core {
class IIoC;
}

namespace external {

class HelpshiftBridge final : public IHelpshiftBridge, public Tracked {
 public:
  explicit HelpshiftBridge(IIoC& ioc) : _ioc(ioc) {}

  void Init(const Helpshift& settings) override;
  void ShowFaq() override;
  void ShowContactUs(const std::string& prefillMsg) override;

 private:
  void Prepare();
  Json GetCommonMetaData() const;
  void OnUnreadCount(int count);

  // Services are requested only when they are needed, so the support desk opens even if one of them fails.
  IIoC& _ioc;
};

}  // namespace external
