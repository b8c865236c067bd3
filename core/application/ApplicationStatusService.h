/*
 * Implements the status interface by raising its inherited events; the one value it keeps is the
 * start of the latest pause, needed to compute the length on return.
 */
#pragma once

#include "core/application/IApplicationStatusService.h"

namespace core {

class ApplicationStatusService final : public IApplicationStatusService, public Tracked {
 public:
  ApplicationStatusService();

  void OnApplicationPause(bool pauseStatus) override;
  void OnApplicationFocus(bool hasFocus) override;
  void OnApplicationQuit() override;
  void OnApplicationSaveData() override;
  void OnApplicationGoingToBackground() override;

 private:
  void OnLowMemory();

  double _pauseStartTime = 0;  // Unix seconds; 0 until the first pause
};

}  // namespace core
