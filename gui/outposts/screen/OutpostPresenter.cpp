/*
 * Runs a visit to an outpost from loading its scene to removing it. `Show` starts the load,
 * `OnSceneLoad` calls `Init`, and `Init` opens the window and builds the furniture presenters.
 * Every way out ends in `OnGUIClose`, either through the window's `onClosed` or directly if there
 * is no window. `_isLeaving` stops a visit that is ending from being entered or left again, and an
 * empty `_currentOutpostName` marks it as over.
 */
#include "gui/outposts/screen/OutpostPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneChangeObject.h"
#include "core/scenes/ISceneController.h"
#include "core/scenes/SceneHelper.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "game/ads/IAdManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostInterfaces.h"
#include "game/outposts/OutpostVisualHelper.h"
#include "game/outposts/shop/IOutpostServicesProvider.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/walls/IWallItemsManager.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "gui/inventory/showcases/StockPresenter.h"
#include "gui/outposts/furniture/OutpostFurnitureWindows.h"
#include "gui/outposts/furniture/OutpostShopItemsPresenter.h"
#include "gui/outposts/header/OutpostHeaderWidgetPresenter.h"
#include "gui/outposts/screen/OutpostGuiWindow.h"
#include "gui/shop/ShopBuilderPresenter.h"
#include "gui/shop/screen/ShopView.h"
#include "libs/base/CatchAndLog.h"

namespace outposts_gui {

namespace {

// Returns the name of the outpost's scene. If the outpost has no scene of its own, returns the scene for its
// SceneType.
std::string SceneOf(const std::string& outpost) {
  // `OnGUIClose` calls this again to find the scene to unload, so the same name must give the same
  // scene during the whole visit.
  return TheTemplates().Find("scenes/" + outpost)
             ? outpost
             : SceneHelper::GetSceneName(OutpostVisualHelper::GetSceneType(outpost));
}

}  // namespace

OutpostPresenter::OutpostPresenter(IOutpostsManager& outposts, IRKCommandDispatcher& dispatcher,
                                   ISceneController& scenes)
    : _outposts(outposts), _dispatcher(dispatcher), _sceneController(scenes) {}

// Defined here because the header only forward-declares the presenters, and `unique_ptr` needs
// their complete types to delete them.
OutpostPresenter::~OutpostPresenter() = default;

// ---- entering the outpost

void OutpostPresenter::Show() {
  // From here until `OnGUIClose` clears the name, `hasLeft()` is false.
  _currentOutpostName = _outposts.currentOutpost();
  _outposts.onStateUpdated.AddListener(this, &OutpostPresenter::OnOutpostsUpdated);
  // Without a shop view the service stays null, and the later calls that switch it off and on are
  // skipped.
  if (Ref<shop_gui::ShopView> shop = shop_gui::ShopView::Find())
    _mapInteractiveService = shop->interactiveService();
  // `OnSceneLoad` takes the blocker away again, whether or not entering succeeds.
  _dispatcher.DispatchCommand(SplashScreenShowScreenBlockerOpaqueTrigger());
  TheScenes().Load(SceneOf(_currentOutpostName), SceneMode::additive,
                   StayingFor(&OutpostPresenter::OnSceneLoad));
}

// Hides the black screen and shows the outpost. If that fails, the player leaves the outpost.
void OutpostPresenter::OnSceneLoad(bool isLoaded) {
  // The order matters: `Init` looks for objects in the scene, so it runs only if the scene is
  // loaded, nobody has called `Leave` meanwhile and the dispatcher has finished syncing.
  bool hasEntered = isLoaded && !_isLeaving && _dispatcher.syncComplete() &&
                    CatchAndLog("entering an outpost", [this] { Init(); });
  _dispatcher.DispatchCommand(SplashScreenHideScreenBlockerOpaqueTrigger{.withAnimation = true});
  if (hasEntered) return;
  // If `Init` got as far as opening the window, closing it leads to `OnGUIClose` through
  // `onClosed`. Otherwise there is nothing to close, and the cleanup is called directly.
  if (_window)
    _window->CloseWith({.withAnimation = false});
  else
    OnGUIClose();
}

void OutpostPresenter::Init() {
  _sceneRoot = TheGame::outpostIoC().Require<IOutpostServicesProvider>().outpostSceneRoot();
  const SceneType scene = OutpostVisualHelper::currentSceneType();
  // The scene's object is registered before the switch to its scene type. The listener is added
  // only after the switch, as it is meant for changes that come from elsewhere.
  _sceneController.AddSceneChangeObject(scene, _sceneRoot->Get<ISceneChangeObject>());
  _sceneController.ChangeScene(scene);
  _sceneController.onSceneChanged.Add(this, &OutpostPresenter::OnSceneChanged);
  if (_mapInteractiveService) _mapInteractiveService->SetActive(false);

  _window = NewPresenter<OutpostGUIWindowPresenter>()->Show();
  LiveWith(_window);
  _window->onClosed.Add(this, &OutpostPresenter::OnGUIClose);
  _window->onDesignClick.Add(this, &OutpostPresenter::ShowBuilderWindow);
  // Comes last, so that if it fails `_window` is already set and `OnSceneLoad` can close it.
  InitShop();
}

void OutpostPresenter::InitShop() {
  IIoC& ioc = TheGame::outpostIoC();
  auto& provider = ioc.Require<IOutpostServicesProvider>();
  Ref<shop_gui::ShopBuilderScreen> screen = provider.shopBuilderScreenView();
  Ref<IOutpostMapInteractiveService> interactive = provider.interactiveService();
  // The screen's parent object must carry the `ShopView`, which supplies the environment.
  screen->SetEnvironment(screen->object().parent()->Get<shop_gui::ShopView>()->environmentView());
  screen->CheckNeedHideStatic();
  Ref<shop::IShopBuilderScreenView> view = screen;

  // Must exist before the furniture presenter, which receives a reference to it.
  _headerWidgetPresenter = std::make_unique<OutpostHeaderWidgetPresenter>(_outposts, _dispatcher);
  _headerWidgetPresenter->Show(ioc);
  _outpostBuildingPresenter = std::make_unique<shop_gui::ShopBuilderPresenter>(
      ioc, ioc.GetClass<IOutpostBuildingManager>(), view, interactive);
  _shopItemsPresenter =
      std::make_unique<OutpostShopItemsPresenter>(ioc, view, interactive, *_headerWidgetPresenter);
  _shopItemsPresenter->onMoveShopItem.Add(
      this, [interactive](const Ref<shop::VisualMapItem>& piece) { interactive->SelectItem(piece); });
  _shopItemsPresenter->onChangeBuildView.Add(this, &OutpostPresenter::ChangeBuildView);
  // Gets a plain pointer to the furniture presenter, so it must be destroyed before that one.
  _outpostStockPresenter = std::make_unique<inventory_gui::StockPresenter>(
      ioc.GetClass<IOutpostStockService>(), _shopItemsPresenter.get(), view);

  // The managers of the furniture and of the walls must exist before Sync, because Sync asks them to place
  // what the outpost contains.
  ioc.Require<IOutpostShopItemsManager>();
  ioc.Require<IOutpostWallsItemManager>();
  ioc.Require<IOutpostBuildingManager>().Sync(_outposts.currentOutpostState()->mapData);
}

// ---- furniture

void OutpostPresenter::ShowBuilderWindow() {
  // Ignores the click unless the outpost window is the current one. A second click while the
  // builder is open therefore doesn't open another.
  if (guiManager().currentWindow().As<OutpostGuiWindow>() != _window) return;
  auto window = guiManager().LoadWindow<OutpostShopBuilderWindow>();
  window->InitForOutpost(*_outposts.currentOutpostState());
  _outpostBuildingPresenter->ChangeScreenMode(ShopScreenMode::Build);
  window->onOpenShopItemList.Add(_shopItemsPresenter.get(),
                                 [this] { _shopItemsPresenter->OpenShopItemsList(); });
  // Build mode lasts as long as the builder window; closing it by any means brings back Shop mode.
  window->onClosing.Add(_outpostBuildingPresenter.get(),
                        [this] { _outpostBuildingPresenter->ChangeScreenMode(ShopScreenMode::Shop); });
  window->Show();
}

void OutpostPresenter::ChangeBuildView(bool isHide) {
  // Hiding the build view restores the mode that was active before; showing it again returns to
  // Build.
  _outpostBuildingPresenter->ChangeScreenMode(isHide ? _outpostBuildingPresenter->lastScreenMode()
                                                     : ShopScreenMode::Build);
}

// ---- leaving the outpost

void OutpostPresenter::Leave(Delegate<> onLeft) {
  // Both fields are set before the window closes, because closing leads to `OnGUIClose`, which
  // calls `_onLeft`. The flag also keeps `OnSceneChanged` and `OnOutpostsUpdated` from calling
  // `Leave` again, which would replace `_onLeft` with an empty delegate.
  _isLeaving = true;
  _onLeft = std::move(onLeft);
  // Without a window the scene is still loading, and `OnSceneLoad` completes the departure when it
  // sees the flag.
  if (_window) _window->CloseWith({.withAnimation = false});
}

// Leaves the outpost if something else changes the scene, for example a quest.
void OutpostPresenter::OnSceneChanged(SceneType scene) {
  if (!_isLeaving && scene != OutpostVisualHelper::currentSceneType()) Leave();
}

// Leaves the outpost if the server closes it. Otherwise the player could still pay for its furniture, which
// he would never see again.
void OutpostPresenter::OnOutpostsUpdated() {
  if (_isLeaving || _outposts.currentOutpostState()->isOpened) return;
  Leave();
  // Also closes windows opened over the outpost, such as the furniture builder.
  guiManager().CloseWindowsInStack();
}

void OutpostPresenter::OnGUIClose() {
  // Needed here too, because the player can close the window without `Leave`. Otherwise the scene
  // change below would make `OnSceneChanged` start leaving again.
  _isLeaving = true;
  // False if something else has already changed the scene, for example a quest; that scene must
  // then stay.
  const bool isStillThere = _sceneController.ActiveScene() == OutpostVisualHelper::currentSceneType();
  // The presenters are null if entering failed before `InitShop` created them, hence the checks.
  if (_shopItemsPresenter) _shopItemsPresenter->Dispose();
  if (_outpostBuildingPresenter) _outpostBuildingPresenter->ChangeScreenMode(ShopScreenMode::Shop);
  if (_headerWidgetPresenter) _headerWidgetPresenter->Close();
  // Destroyed in reverse order of creation, since the later presenters point to the earlier ones.
  // The outpost's container is released only after them, as they were built from it.
  _outpostStockPresenter.reset();
  _shopItemsPresenter.reset();
  _outpostBuildingPresenter.reset();
  _headerWidgetPresenter.reset();
  TheGame::ReleaseOutpost();

  if (_sceneRoot) _sceneRoot->SetActive(false);
  // Emptying the name makes `hasLeft()` true. The scene is looked up first because it may never
  // have loaded.
  if (std::string scene = SceneOf(std::exchange(_currentOutpostName, {})); TheScenes().Find(scene))
    TheScenes().Unload(std::move(scene));
  if (_mapInteractiveService) _mapInteractiveService->SetActive(true);
  // The outpost's scene is still active if entering has failed, or if the player goes on to another outpost.
  if (isStillThere) _sceneController.ChangeScene(SceneType::shopScene);
  // Must stay last: the callback may enter the next outpost, and `OutpostSceneManager` then
  // replaces its reference to this presenter.
  _onLeft();
}

}  // namespace outposts_gui
