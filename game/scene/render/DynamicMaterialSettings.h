#pragma once

#include <optional>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Command.h"
#include "core/container/LazyInjection.h"
#include "game/scene/render/GlobalRenderSettings.h"

// Materials that are only loaded with a certain window or a part of a scene. They have settings for each kind
// of light, like the materials in GlobalRenderSettings.
namespace scene {

struct DynamicMaterialRenderingSettings : SettingsAsset {
  std::string name;
  std::vector<MaterialsSettings> settings;
  FIELDS(name, settings)
};

struct RegisterDynamicMaterialRenderSettingsCommand
    : Command<"client.dynamic_material_render_settings.register"> {
  Ref<DynamicMaterialRenderingSettings> renderingSettings;
};
struct UnregisterDynamicMaterialRenderSettingsCommand
    : Command<"client.dynamic_material_render_settings.unregister"> {
  Ref<DynamicMaterialRenderingSettings> renderingSettings;
};

// Registers the materials of one settings file while this component exists.
class DynamicMaterialRenderingSettingsHolder final : public Component {
 protected:
  void Created() override;
  void Destroyed() override;

 private:
  SETTING(std::string, _renderingSettings);  // the path of the settings file
  Ref<DynamicMaterialRenderingSettings> _held;
  LazyInjection<IRKCommandDispatcher> _dispatcher;
};

class IDynamicMaterialSettingsManager {
 public:
  virtual ~IDynamicMaterialSettingsManager() = default;
  // Applies the settings for this kind of light to all registered materials, and to those registered later.
  virtual void Apply(RenderSettingsGroup group) = 0;
};

class DynamicMaterialSettingsManager final : public IDynamicMaterialSettingsManager,
                                             public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);
  void Apply(RenderSettingsGroup group) override;

 private:
  struct Record {
    Ref<DynamicMaterialRenderingSettings> settings;
    int useCounter = 0;
  };

  void OnRegisterDynamicMaterial(const RegisterDynamicMaterialRenderSettingsCommand& command);
  void OnUnregisterDynamicMaterial(const UnregisterDynamicMaterialRenderSettingsCommand& command);

  std::vector<Record> _settings;
  std::optional<RenderSettingsGroup> _renderSettingsGroup;
};

}  // namespace scene
