/*
 * Declares the service that resets the scenes and the UI or loads the default scene, and finds
 * both helpers lazily through the container.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "core/start/IResyncService.h"

namespace core {

class IResyncedUI;
class ISceneController;

class ResyncService final : public IResyncService {
 public:
  explicit ResyncService(IIoC& ioc) : _sceneController(ioc), _ui(ioc) {}
  void Reset() override;
  void Load() override;

 private:
  LazyInjection<ISceneController> _sceneController;
  LazyInjection<IResyncedUI> _ui;
};

}  // namespace core
