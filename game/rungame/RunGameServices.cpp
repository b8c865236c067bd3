/*
 * Connects the run game to the program by filling the container and lists that the caller hands
 * in. The container gets the three managers under their interfaces, the subscriber list gets the
 * classes to subscribe, and the component list gets the views of the scene. RunGameFacadeManager
 * is entered in both of the first two, so a replacement must be made in both places.
 */
#include "game/rungame/RunGameServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "engine/scene/ComponentList.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/session/RunGameCharacterManager.h"
#include "game/rungame/session/RunGameFacadeManager.h"
#include "game/rungame/session/RunGameManager.h"
#include "game/rungame/session/RunGameMetaManger.h"
#include "game/rungame/stage/RunGameBattleVisualizeSystem.h"
#include "game/rungame/stage/RunGameCameraBehaviour.h"
#include "game/rungame/stage/RunGameCarVisualizeSystem.h"
#include "game/rungame/stage/RunGameHitEffect.h"
#include "game/rungame/stage/RunGameSound.h"
#include "game/rungame/stage/RunGameUnitView.h"

namespace rungame {

void RunGameServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IRunGameFacadeManager, RunGameFacadeManager>();
  ioc.Register<IRunGameCharacterManager, RunGameCharacterManager>();
  ioc.Register<IRunGameManager, RunGameManager>();
}

void RegisterRunGameSubscribers(commands::SubscriberList& list) {
  list.AtStart<IRunGameFacadeManager, RunGameFacadeManager>();
  list.OnDemand<RunGameMetaManger>();
}

void RegisterRunGameComponents(engine::ComponentList& list) {
  list.Add<RunGameTileView, RunGameColliderEventView, RunGameEncounterView, RunGameEventDetector>();
  list.Add<RunGameCameraBehaviour, RunGameCarView, RunGameBattleFieldView, RunGameHitEffect, SoundPresets>();
  list.Add<RunGameUnitView, RunGameCustomisableUnitView, RunGameUniqueUnitView, RunGameWeaponView>();
  // The string is the registered name and doesn't follow a renaming of the C++ method.
  list.AddMethod("PlaySingle", &SoundPresets::PlaySingle);
  list.AddMethod("PlaySound", &SoundPresets::PlaySound);
}

}  // namespace rungame
