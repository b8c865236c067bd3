/*
 * Keeps materials that come and go with their holders in step with the current light. A holder
 * finds its settings asset when it is created and reports it by command; the manager counts the
 * holders of each asset and drops the record with the last one. Apply stores the light group, so
 * that assets registered later get it too.
 */
#include "game/scene/render/DynamicMaterialSettings.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

void ApplyTo(const DynamicMaterialRenderingSettings& asset, RenderSettingsGroup group) {
  if (!MaterialsSettings::Apply(asset.settings, group))
    CustomLog::LogError(Format("unable to find settings with name {0}", group));
}

}  // namespace

void DynamicMaterialRenderingSettingsHolder::Created() {
  _held = FindAsset<DynamicMaterialRenderingSettings>(_renderingSettings);
  // _held stays empty on failure, so Destroyed sends no unregister command for settings that were
  // never registered.
  if (!_held) return CustomLog::LogError("RenderingSettings " + _renderingSettings + " not found");
  _dispatcher->DispatchCommand(RegisterDynamicMaterialRenderSettingsCommand{.renderingSettings = _held});
}

void DynamicMaterialRenderingSettingsHolder::Destroyed() {
  if (Ref<IRKCommandDispatcher> dispatcher = _dispatcher.safeInstance(); dispatcher && _held)
    dispatcher->DispatchCommand(UnregisterDynamicMaterialRenderSettingsCommand{.renderingSettings = _held});
}

void DynamicMaterialSettingsManager::BindHandlers(Handlers& on) {
  constexpr OwnerCreation create = CreateInIoC<IDynamicMaterialSettingsManager>;
  on(&DynamicMaterialSettingsManager::OnRegisterDynamicMaterial, create);
  on(&DynamicMaterialSettingsManager::OnUnregisterDynamicMaterial, create);
}

void DynamicMaterialSettingsManager::Apply(RenderSettingsGroup group) {
  for (const Record& record : _settings) ApplyTo(*record.settings, group);
  _renderSettingsGroup = group;
}

void DynamicMaterialSettingsManager::OnRegisterDynamicMaterial(
    const RegisterDynamicMaterialRenderSettingsCommand& command) {
  auto known = std::ranges::find(_settings, command.renderingSettings, &Record::settings);
  // Known settings have already had the current group applied, so only the count goes up.
  if (known != _settings.end()) {
    ++known->useCounter;
    return;
  }
  _settings.push_back({&*command.renderingSettings, 1});
  // Before the first Apply there is no group to use; that call will then cover this record as
  // well.
  if (_renderSettingsGroup) ApplyTo(*command.renderingSettings, *_renderSettingsGroup);
}

void DynamicMaterialSettingsManager::OnUnregisterDynamicMaterial(
    const UnregisterDynamicMaterialRenderSettingsCommand& command) {
  auto known = std::ranges::find(_settings, command.renderingSettings, &Record::settings);
  if (known == _settings.end())
    return CustomLog::LogError("RenderingSettings " + command.renderingSettings->name + " not found");
  // With two holders, the first call takes the count from 2 to 1 and the record stays; the second
  // brings it to 0.
  if (--known->useCounter > 0) return;
  _settings.erase(known);
  // Frees unused assets. The materials in these settings stay loaded, because templates may use them.
  TheAssets().onUnloadUnused.Raise();
}

}  // namespace scene
