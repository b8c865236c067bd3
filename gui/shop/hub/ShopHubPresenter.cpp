/*
 * Connects the shop's main screen with the presenters that do the work behind it. The constructor
 * builds the presenters and links their events, ShowMenu loads the window and links its buttons,
 * and Dispose takes the screen down. Opening the build mode, its lists and its closing move
 * `_builderPresenter` from one screen mode to another, so each way in has a matching way back.
 * Static functions give other code access to the current hub. Badges are refreshed after a sync,
 * when the window opens and when the city feature changes.
 */
#include "gui/shop/hub/ShopHubPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "core/container/IoCUtility.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/roster/ChampionReadyToRankUpNotificationService.h"
#include "game/offers/OpenBank.h"
#include "game/player/IFeatureManager.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/walls/IWallItemsManager.h"
#include "gui/chat/ChatPresenter.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/IGUIManager.h"
#include "gui/craft/queue/CraftSlotQueuePresenter.h"
#include "gui/heroes/roster/CharacterWindowPresenter.h"
#include "gui/inventory/list/InventoryWindowPresenter.h"
#include "gui/shop/ShopBuilderPresenter.h"
#include "gui/shop/ShopItemsPresenter.h"
#include "gui/shop/design/DesignWindows.h"
#include "gui/shop/hub/InventoryButtonPresenter.h"
#include "gui/shop/hub/ShopGuiWindow.h"
#include "gui/shop/surfaces/SurfacesPresenter.h"
#include "libs/base/ResettableSingleton.h"

namespace shop_gui {
namespace {

// Holds the hub for the static functions. The constructor writes it, and a newer hub replaces an
// older one.
struct TheHub {
  Ref<ShopHubPresenter> instance;
};

// Creates a T whose constructor arguments come from `others` and, for the rest, from the game's
// container. The arguments are passed on as lvalues, so one reference can be given to several
// presenters.
template <class T, class... Others>
std::shared_ptr<T> Make(Others&&... others) {
  return IoCUtility::InstantiateWithDependencies<T>(TheGame::ioc(), others...);
}

}  // namespace

ShopHubPresenter::ShopHubPresenter(IGUIManager& guiManager, IRKCommandDispatcher& dispatcher,
                                   player::IFeatureManager& features,
                                   heroes::ICharacterManager& characterManager,
                                   Ref<IShopBuilderScreenView> view,
                                   Ref<IMapItemsInteractiveService> interactiveService)
    : shopView(std::move(view)),
      _guiManager(guiManager),
      _commandDispatcher(dispatcher),
      _characterManager(characterManager),
      _interactiveService(std::move(interactiveService)) {
  // From here on instance() finds this hub, but shopItemsPresenter() and shopBuilderPresenter()
  // still return null until their members are filled below.
  ResettableSingleton<TheHub>().instance = this;
  // Uses the members, because the constructor's parameters `view` and `interactiveService` have
  // been moved from by now.
  _shopItemsPresenter = Make<ShopItemsPresenter>(shopView, _interactiveService);
  _surfacesPresenter = Make<SurfacesPresenter>(shopView);
  _builderPresenter = Make<ShopBuilderPresenter>(shopView, _interactiveService);
  _inventoryButtonPresenter = Make<InventoryButtonPresenter>();
  _championBadges = Make<heroes::ChampionReadyToRankUpNotificationService>();

  _shopItemsPresenter->onMoveShopItem.Add(this, &ShopHubPresenter::OnMoveShopItem);
  _shopItemsPresenter->onOpenInventory.Add(this, &ShopHubPresenter::OpenInventory);
  _shopItemsPresenter->onChangeBuildView.Add(this, &ShopHubPresenter::OnChangeBuildView);
  // The way back from the window sections: OpenBuildMode switches to ShopScreenMode::Window before
  // it opens the sectors' list, and closing the list returns to Build.
  _surfacesPresenter->onCloseSectors.Add(
      this, [this] { _builderPresenter->ChangeScreenMode(ShopScreenMode::Build); });
  // UpdateNotifications does nothing before the sync is complete, so this event makes up for calls
  // that came too early.
  dispatcher.onSyncReady.Add(this, &ShopHubPresenter::UpdateNotifications);
  features.onFeatureStatusChanged.AddListener(this, &ShopHubPresenter::OnFeatureStatusChanged);
}

ShopHubPresenter::~ShopHubPresenter() = default;

Ref<ShopHubPresenter> ShopHubPresenter::instance() { return ResettableSingleton<TheHub>().instance; }

Ref<ShopItemsPresenter> ShopHubPresenter::shopItemsPresenter() {
  return instance() ? instance()->_shopItemsPresenter.get() : nullptr;
}

Ref<ShopBuilderPresenter> ShopHubPresenter::shopBuilderPresenter() {
  return instance() ? instance()->_builderPresenter.get() : nullptr;
}

void ShopHubPresenter::OpenFurniture(ShopItemType type) {
  if (!instance())
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        NavigationMenuNavigateTrigger{.toAreaType = NavigationAreaType::Shop});
  // The presenter is looked up after the navigation command, so that a hub created by it is found.
  // If there is still none, no list opens.
  if (Ref<ShopItemsPresenter> furniture = shopItemsPresenter()) furniture->OpenShopItemsList(type);
}

Ref<VisualMapItem> ShopHubPresenter::GetVisualShopItem(const std::string& id) const {
  return shopView->GetVisualShopItem(id);
}

void ShopHubPresenter::Dispose() {
  // The window may be null or already closed here, as Dispose can follow a hub whose menu was
  // never shown.
  if (isLoaded(_window)) _window->CloseWith({});
  // Needed besides OnWindowClosed, which doesn't run if there was no window to close.
  _craftSlot.reset();
  _shopItemsPresenter->Dispose();
  shopView->HideExtensionRegions();
  // Done last, since the presenters' own clean-up above may still depend on the current mode's
  // objects.
  _builderPresenter->ChangeScreenMode(ShopScreenMode::Shop);
}

// ---- the main screen

void ShopHubPresenter::ShowMenu() {
  _window = _guiManager.LoadWindow<ShopGuiWindow>();
  // The listeners are added before Show, so that events raised during the first showing reach
  // them.
  _inventoryButtonPresenter->Bind(_window->inventoryButtonWidget(), _window);
  _window->onDesignButtonClicked.Add(this, &ShopHubPresenter::OpenBuildMode);
  _window->onInventoryButtonClicked.Add(this, &ShopHubPresenter::OpenInventory);
  _window->onCharactersButtonClicked.Add(this, &ShopHubPresenter::OpenCharacters);
  _window->onChatButtonClicked.Add(this, &ShopHubPresenter::OpenChat);
  _window->onBankButtonClicked.Add(this, &ShopHubPresenter::OpenBank);
  _window->onOpened.Add(this, &ShopHubPresenter::UpdateNotifications);
  _window->onClosed.Add(this, &ShopHubPresenter::OnWindowClosed);
  _commandDispatcher.DispatchCommand(BindAchievementsIndicatorCommand{.window = _window});
  _window->Show();
  // The new presenter is made before the assignment releases the old one, so for a moment both
  // exist.
  _craftSlot = Make<craft_gui::CraftSlotQueuePresenter>();
  _craftSlot->Init(_window->craftQueue());
}

// The closed ShopGuiWindow may be older than `_window`, which still needs `_craftSlot`.
void ShopHubPresenter::OnWindowClosed() {
  if (!isLoaded(_window)) _craftSlot.reset();
}

void ShopHubPresenter::OnFeatureStatusChanged(const player::Feature& feature) {
  // Other features have no influence on the badges updated here.
  if (feature.type == FeatureType::city) UpdateNotifications();
}

void ShopHubPresenter::UpdateNotifications() {
  if (!_commandDispatcher.syncComplete()) return;
  _commandDispatcher.DispatchCommand(
      UpdateNotificationCommand{.pattern = NotificationHelper::READY_FOR_DUNGEON_RUN,
                                .checkFunc = GameNotificationCheckFunc::CanMakeRunNow});
  // The window is null until ShowMenu has run, while a sync or a feature change may come earlier.
  // The number is set before the characters' badge is updated below.
  if (_window) _window->SetCharactersCount(_characterManager.CountCharactersReadyForDungeon());
  _commandDispatcher.DispatchCommand(
      UpdateNotificationCommand{.pattern = NotificationHelper::CHARACTERS_READY_FOR_DUNGEON_RUN,
                                .checkFunc = GameNotificationCheckFunc::CanAnyCharacterMakeRunNow});
}

// ---- the buttons

void ShopHubPresenter::OpenBuildMode() {
  // Ignores the click if a window of another kind is the current one.
  if (!_guiManager.currentWindow().As<ShopGuiWindow>()) return;
  Ref<ShopBuilderWindow> window = _guiManager.LoadWindow<ShopBuilderWindow>();
  _builderPresenter->ChangeScreenMode(ShopScreenMode::Build);
  // A lambda, because OpenShopItemsList also takes a type, as in OpenFurniture. Here the call
  // leaves it out.
  window->onOpenShopItemList.Add(this, [this] { _shopItemsPresenter->OpenShopItemsList(); });
  window->onOpenSurfacesList.Add(_surfacesPresenter.get(), &SurfacesPresenter::OpenSurfacesList);
  window->onOpenWindowSectionsList.Add(this, [this] {
    // The mode changes before the list opens. `onCloseSectors`, connected in the constructor,
    // changes it back.
    _builderPresenter->ChangeScreenMode(ShopScreenMode::Window);
    _surfacesPresenter->OpenSectorsList();
  });
  window->onExpandShop.Add(_builderPresenter.get(), &ShopBuilderPresenter::ExpandShop);
  // Whatever mode was reached inside the builder window, closing it leads back to the normal shop
  // view.
  window->onClosing.Add(this, [this] { _builderPresenter->ChangeScreenMode(ShopScreenMode::Shop); });
  window->Show();
}

void ShopHubPresenter::OpenInventory() {
  NewPresenter<inventory_gui::InventoryWindowPresenter>()->ShowWindow();
}

void ShopHubPresenter::OpenCharacters() {
  NewPresenter<heroes_gui::CharacterWindowPresenter>()->ShowWindow();
}

void ShopHubPresenter::OpenChat() { NewPresenter<chat_gui::ChatPresenter>()->ShowWindow(); }

void ShopHubPresenter::OpenBank() { offers::OpenBank(); }

// ---- events of the furniture's presenter

void ShopHubPresenter::OnMoveShopItem(const Ref<VisualMapItem>& piece) {
  _interactiveService->SelectItem(piece);
}

void ShopHubPresenter::OnChangeBuildView(bool isHide) {
  // Hiding the build view restores the mode that the builder presenter remembers; showing it again
  // enters Build.
  _builderPresenter->ChangeScreenMode(isHide ? _builderPresenter->lastScreenMode() : ShopScreenMode::Build);
}

}  // namespace shop_gui
