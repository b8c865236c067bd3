/*
 * Turns the level's lists of furniture into objects in the scene and entities in the game state.
 * For each entry, it looks up the data, copies a view under the wagon's root, places it on the
 * grid, and wraps it in an entity that the state's list owns. Commands then announce workbenches,
 * dispensers and shelves, so that bubbles can be attached. An entry that can't be built is skipped
 * and the rest of the level is still created.
 */
#include "game/wagon/furniture/WagonFurnitureSpawnSystem.h"

#include <string>
#include <vector>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/furniture/WagonFurniture.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "game/wagon/simulation/WagonGameState.h"
#include "game/wagon/simulation/WagonGridSystem.h"
#include "game/wagon/simulation/WagonSystems.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon {
namespace {

// Puts a piece of furniture into the kitchen. Without a template of its own, it gets the template `usual`.
template <class View>
Ref<View> Place(const WagonGameSetup& setup, const WagonEntityConfig& config, const char* usual) {
  Ref<View> original = FindAsset<View>(WagonFurnitureSpawnSystem::RESOURCE_PATH + config.ident);
  if (!original) {
    CustomLog::LogWarning(Format("No wagon template for {0}; using {1} instead", config.ident, usual));
    original = FindAsset<View>(std::string(WagonFurnitureSpawnSystem::RESOURCE_PATH) + usual);
  }
  // Null tells the caller to skip the piece, as not even the usual template exists.
  if (!original) return {};
  const Ref<SceneObject>& root = setup.gameState.wagonRoot;
  Ref<View> view = Copy(original, root);
  view->object().SetName(config.ident);
  // The template's own scale is kept as a factor: 1.5 on a grid with scale 0.8 gives 1.2.
  view->transform().SetLocalScale(view->transform().localScale() * setup.systems.grid.scale());
  view->SetPositionAndRotation(setup.systems.grid.GetGridPosition(WagonGridSystem::CellOf(config.position)),
                               WagonGridSystem::DirectionOf(config.position), -root->transform().forward());
  return view;
}

// The product of a dispenser or workbench. Null if `maker` is null, or the product lacks data or a template.
template <class Maker>
const WagonProductTemplate* ProductOf(const Maker* maker, const WagonGameTemplate& library) {
  // `maker` may be null, so callers can pass the result of Find without checking it first.
  const WagonProductTemplate* product = maker ? library.products.Find(maker->product) : nullptr;
  return product && WagonProductSpawnComponent::CanSpawn(*product) ? product : nullptr;
}

void LeaveOut(const WagonEntityConfig& config) {
  CustomLog::LogError(Format("No data or product found for the wagon's {0}", config.ident));
}

}  // namespace

void WagonFurnitureSpawnSystem::Create(const WagonGameSetup& setup) {
  WagonGameState& state = setup.gameState;
  for (const WagonEntityConfig& config : setup.level.workbenches) AddWorkbench(setup, config);
  for (const WagonEntityConfig& config : setup.level.dispensers) AddDispenser(setup, config);
  for (const WagonEntityConfig& config : setup.level.shelves)
    if (auto view = Place<WagonShelfView>(setup, config, "shelf_0")) {
      state.shelves.push_back(std::make_shared<WagonShelf>(config.ident, view));
      // The command carries a plain pointer, which stays valid because the state's list already
      // owns the shelf.
      _dispatcher->DispatchCommand(WagonShelfBubbleBindCommand{.shelf = state.shelves.back().get()});
    }
  // Obstacles only stand in the way. They get no entity and their view is never bound, so a press
  // on them has no effect and Clear has nothing to do for them.
  for (const WagonEntityConfig& config : setup.level.obstacles)
    Place<WagonFurnitureView>(setup, config, "obstacle_0");
  for (const WagonEntityConfig& config : setup.level.trash_bins)
    if (auto view = Place<WagonTrashBinView>(setup, config, "trash_bin_0"))
      state.trashBins.push_back(std::make_shared<WagonTrashBin>(config.ident, view));
}

// All data is checked before Place is called, so a bench that is left out leaves no object in the
// scene. One unknown ingredient is enough to leave it out, because its recipe could never be
// completed.
void WagonFurnitureSpawnSystem::AddWorkbench(const WagonGameSetup& setup, const WagonEntityConfig& config) {
  const WagonProductTemplate* product =
      ProductOf(setup.library.workbenches.Find(config.ident), setup.library);
  if (!product) return LeaveOut(config);
  std::vector<WagonProductTemplate> recipe;
  for (const std::string& ident : product->ingredients) {
    const WagonProductTemplate* ingredient = setup.library.products.Find(ident);
    if (!ingredient) return LeaveOut(config);
    recipe.push_back(*ingredient);
  }
  auto view = Place<WagonWorkbenchView>(setup, config, "01_workbench");
  if (!view) return;
  auto bench = std::make_shared<WagonWorkbench>(config.ident, *product, std::move(recipe), view);
  // Whoever creates the bubble passes it back through `onBind`, which calls SetBubble on this
  // bench.
  _dispatcher->DispatchCommand(WagonWorkbenchBubbleBindCommand{
      .workbench = bench.get(), .onBind = {bench.get(), &WagonWorkbench::SetBubble}});
  setup.gameState.workbenches.push_back(bench);
}

void WagonFurnitureSpawnSystem::AddDispenser(const WagonGameSetup& setup, const WagonEntityConfig& config) {
  const WagonDispenserTemplate* template_ = setup.library.dispensers.Find(config.ident);
  const WagonProductTemplate* product = ProductOf(template_, setup.library);
  // A product was found only if `template_` isn't null, so this check covers both pointers.
  if (!product) return LeaveOut(config);
  auto view = Place<WagonDispenserView>(setup, config, "01_dispenser_resources");
  if (!view) return;
  // The view must already be in its place, because the constructor makes the dispenser create its
  // charge indicators at positions measured from the first one.
  auto dispenser = std::make_shared<WagonDispenser>(*template_, *product, view);
  setup.gameState.dispensers.push_back(dispenser);
  _dispatcher->DispatchCommand(WagonCreateDispenserBubbleCommand{.dispenser = dispenser.get()});
}

// Unbinds the input of each piece and clears the timers of workbenches and dispensers. The pieces
// themselves stay in the state's lists.
void WagonFurnitureSpawnSystem::Clear(WagonGameState& gameState) {
  for (const auto& piece : gameState.workbenches) piece->Clear();
  for (const auto& piece : gameState.dispensers) piece->Clear();
  for (const auto& piece : gameState.shelves) piece->Clear();
  for (const auto& piece : gameState.trashBins) piece->Clear();
}

}  // namespace wagon
