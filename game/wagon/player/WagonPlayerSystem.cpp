/*
 * Puts the player at the level's start and connects the kitchen's pieces to him, then passes
 * updates on. Create needs the grid, the wagon's root and the lists of furniture and customer
 * points to be ready, so the systems that fill them must run earlier.
 */
#include "game/wagon/player/WagonPlayerSystem.h"

#include <vector>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "engine/scene/Templates.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/furniture/WagonFurniture.h"
#include "game/wagon/player/WagonPlayer.h"
#include "game/wagon/player/WagonPlayerView.h"
#include "game/wagon/simulation/WagonGameState.h"
#include "game/wagon/simulation/WagonGridSystem.h"
#include "game/wagon/simulation/WagonSystems.h"

namespace wagon {

void WagonPlayerSystem::Create(const WagonGameSetup& setup) {
  WagonGameState& state = setup.gameState;
  const std::vector<int32_t>& start = setup.level.player_start_position;
  // The same start entry yields both the cell and the direction he faces.
  WagonPlayerModel model{.spawnPos = setup.systems.grid.GetGridPosition(WagonGridSystem::CellOf(start)),
                         .spawnDirection = WagonGridSystem::DirectionOf(start),
                         .walkSpeed = setup.sessionConfig.config.player_speed};
  state.player = std::make_shared<WagonPlayer>();
  state.player->Spawn(model, TheTemplates().Copy<WagonPlayerView>(RESOURCE_PATH, state.wagonRoot),
                      setup.debugConfig);

  auto bind = [&](const auto& pieces) {
    // Binds only the pieces that are in the lists now; one added later needs its own BindInput.
    // The delegate is built from a plain pointer to the player.
    for (const auto& piece : pieces) piece->BindInput({state.player.get(), &WagonPlayer::SetInput});
  };
  bind(state.workbenches);
  bind(state.dispensers);
  bind(state.shelves);
  bind(state.trashBins);
  bind(state.customerPoints);
}

void WagonPlayerSystem::Update(WagonGameState& gameState) { gameState.player->Update(); }

// Removes the figure but leaves gameState.player set. Update must not follow, as the player no
// longer has a view.
void WagonPlayerSystem::Clear(WagonGameState& gameState) { gameState.player->Despawn(); }

}  // namespace wagon
