/*
 * Keeps the owned kits, the three skins in use and the player's prestige in step. Sync replaces
 * the kits and skins with the server's state and books the difference in prestige. SetSurfaceKit
 * handles a choice made in the game: it sends a set or a buy command, then changes the local data
 * at once, without waiting for an answer. A change to the owned kits marks the catalogue dirty,
 * and FilledSurfaces builds it anew.
 */
#include "game/shop/walls/SurfaceKitsManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "engine/assets/Assets.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/data/shop/MapTemplate.h"
#include "game/economy/prices/Paying.h"
#include "game/player/IPlayerManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/Badges.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/logging/CustomLog.h"

namespace shop {
namespace {

constexpr char ResourceIcons[] = "Content/MainResources/{0}";

// The part of the asset "Settings/GUISettings" that is needed here.
struct PrestigeAnimation : SettingsAsset {
  struct Animations {
    float changePrestigeAnimationWidgetDelay = 0;
    FIELDS(changePrestigeAnimationWidgetDelay)
  } customAnimationSettings;
  FIELDS(customAnimationSettings)
};

// A type that passes is used as an index into _skins, so Floor to Window must stay within 0 to 2.
bool IsSkin(SurfaceItemType type) {
  return type >= SurfaceItemType::Floor && type <= SurfaceItemType::Window;
}

int32_t PrestigeOf(const SurfaceKitTemplate* skin) { return skin ? skin->prestige : 0; }

}  // namespace

SurfaceKitsManager::SurfaceKitsManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                                       Ref<player::IRequirementService> requirements,
                                       LazyInjection<IShopBuilderManager> layout,
                                       LazyInjection<player::IPlayerManager> player)
    : _dispatcher(dispatcher),
      _server(server),
      _requirementService(std::move(requirements)),
      _layout(std::move(layout)),
      _playerManager(std::move(player)) {}

void SurfaceKitsManager::BindHandlers(Handlers& on) { on(&SurfaceKitsManager::Sync); }

void SurfaceKitsManager::Sync(const RKSurfaceKitsCommand& command) {
  _data.surface_kits = command.surface_kits;
  // The old skins are set aside to find the difference: if the old floor had a prestige of 10 and
  // the new one has 25, the player gets 15. During a login the old floor counts as 0, and he gets
  // all 25.
  auto old = std::exchange(_skins, {});
  if (!_dispatcher.syncComplete()) old = {};  // a login has already set the player's prestige to 0
  // Builds the list from the new kits, so _data must be set first. currentApplied is true only for
  // skins, which keeps the index in range. If two kits of a type are applied, the first in the
  // list wins.
  for (const SurfaceItemData& entry : GetActualSurfacesList())
    if (entry.currentApplied && !_skins[size_t(entry.type())])
      _skins[size_t(entry.type())] = entry.surfaceKitTemplate;

  const SettingsTemplate& settings = _settings->template_();
  // Same order as the types Floor, Wall and Window, because the loop below uses one index for both
  // arrays.
  const std::string defaults[] = {settings.floor_params.default_, settings.walls_params.default_,
                                  settings.window_params.default_};
  for (size_t type = 0; type < _skins.size(); ++type) {
    if (!_skins[type]) _skins[type] = _library->GetEntryByName(defaults[type]);
    ChangePrestige(PrestigeOf(_skins[type]) - PrestigeOf(old[type]));
  }
}

// ---- the catalogue

const std::vector<SurfaceItemData>& SurfaceKitsManager::GetActualSurfacesList() {
  // Requirements can become met without any change in this class, so the stored results can't be
  // relied on.
  _surfaces.SetDirty();
  return _surfaces.GetItems();
}

std::vector<SurfaceItemData> SurfaceKitsManager::FilledSurfaces() const {
  std::vector<SurfaceItemData> list;
  for (const SurfaceKitTemplate* kit : _library->entries()) {
    const SurfaceKit* owned = _data.surface_kits.Find(kit->name);
    if (kit->client.only_storage == 1 && !owned) continue;
    auto failing = _requirementService ? _requirementService->FirstFailing(kit->reqs) : std::nullopt;
    list.push_back({.surfaceKitTemplate = kit,
                    .isBuyed = owned != nullptr,
                    .currentApplied = owned && !owned->applied_on.empty() && IsSkin(kit->type),
                    .isLocked = !owned && failing,
                    .notPassedRequirement = failing});
  }
  // False sorts before true, so owned kits come first, then low weight, then low prestige. Full
  // ties keep the library's order.
  std::ranges::stable_sort(list, {}, [](const SurfaceItemData& entry) {
    const SurfaceKitTemplate& kit = *entry.surfaceKitTemplate;
    return std::tuple(!entry.isBuyed, kit.client.sort_weight, kit.prestige);
  });
  return list;
}

bool SurfaceKitsManager::CanBuySurfaceKit(const std::string& id) const {
  const SurfaceKitTemplate* kit = _library->GetEntryByName(id);
  return kit && LazyInjection<economy::IPriceService>()->CanPay(kit->upgrade_price);
}

// ---- buying and using kits

void SurfaceKitsManager::AddSurfaceKit(const std::string& ident) {
  const SurfaceKitTemplate* kit = _library->GetEntryByName(ident);
  if (!kit) return;
  _dispatcher.DispatchCommand(NewBadgeFor(*kit));
  Own(*kit);
}

void SurfaceKitsManager::Own(const SurfaceKitTemplate& kit) {
  if (!_data.surface_kits.TryAdd(kit.name, {kit.name, kit.type}))
    return CustomLog::Log("SurfaceKit:" + kit.name + " already available");
  _surfaces.SetDirty();
}

bool SurfaceKitsManager::SetSurfaceKit(std::string id) {
  const SurfaceKitTemplate* kit = _library->TryGetValue(id);
  if (!kit) {
    CustomLog::LogError("unknown surface " + id);
    return false;
  }
  if (IsSurfaceBought(id))
    _server.SendTransactionToServer(
        RKMapSurfaceKitSetCommand{.map_id = _layout->mapTemplate().name, .name = id}, {});
  else if (!BuySurfaceKit(*kit))
    return false;

  // Only a skin replaces something: going from prestige 30 to 20 shows -10, and choosing the same
  // skin again gives 0 and no animation. A wall section has no predecessor here, so its full
  // prestige is added.
  const SurfaceKitTemplate* old = IsSkin(kit->type) ? std::exchange(_skins[size_t(kit->type)], kit) : nullptr;
  ApplySurfaceKit(*kit);
  if (old) ChangePrestige(-old->prestige);
  ChangePrestige(kit->prestige);
  ShowPrestigeAnimation(kit->prestige - PrestigeOf(old));
  return true;
}

// Pays first; on false, no command was sent and no kit was added. After that, the kit counts as
// owned before the server answers.
bool SurfaceKitsManager::BuySurfaceKit(const SurfaceKitTemplate& kit) {
  if (!economy::PayOrWarn(kit.upgrade_price)) return false;
  if (const PriceContainer* price = FirstPrice(kit.upgrade_price))
    _dispatcher.DispatchCommand(ScreenConsumeAnimationCommand{
        .icon = price->item, .iconPath = ResourceIcons, .count = -price->count});
  // When the server receives this command, it also applies the kit to the shop.
  _server.SendTransactionToServer(
      RKMapSurfaceKitBuyCommand{.name = kit.name, .map_id = _layout->mapTemplate().name},
      {.ifRefused = IfRefused::connectAnew});
  Own(kit);
  return true;
}

// The kit must be owned already, because At looks up its record. Clearing all kits of the type
// first leaves one kit per type in use.
void SurfaceKitsManager::ApplySurfaceKit(const SurfaceKitTemplate& kit) {
  for (auto& [name, owned] : _data.surface_kits)
    if (owned.type == kit.type) owned.applied_on.Clear();
  _data.surface_kits.At(kit.name).applied_on = {{_layout->mapTemplate().name, 1}};
  _surfaces.SetDirty();
}

void SurfaceKitsManager::ChangePrestige(int32_t delta) {
  if (_playerManager) _playerManager->ChangePrestige(delta);
}

void SurfaceKitsManager::ShowPrestigeAnimation(int32_t prestige) {
  if (prestige == 0) return;
  ScreenConsumeAnimationCommand command{.icon = "prestige", .iconPath = ResourceIcons, .count = prestige};
  // Delay and position are extras: without the asset or a camera, the command keeps its defaults.
  if (auto settings = FindAsset<PrestigeAnimation>("Settings/GUISettings"))
    command.delay = settings->customAnimationSettings.changePrestigeAnimationWidgetDelay;
  if (Ref<scene::CameraManager> camera = scene::CameraManager::instance())
    command.wPosition = camera->centerCameraTransformWorld() + Vector3::Up();
  _dispatcher.DispatchCommand(std::move(command));
}

}  // namespace shop
