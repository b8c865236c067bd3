/*
 * Plays 1,200 frames of a battle between ten towers and ten hordes, and prints the mean time of a
 * frame. The towers and hordes are collected in one `GameState`, which is passed to their updates
 * together with the fixed time step. In each frame the frame loop steps first, then the hordes are
 * updated, then the towers. After that each horde's view is tested for visibility, drawn, and
 * asked to hand over its pending corpses. One corpse system shared by all hordes draws these last,
 * so it includes those of the current frame.
 */
#include <cstdio>

#include "bench/Timing.h"
#include "core/commands/RKMockCommandDispatcher.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/scene/characters/VertexAnimator.h"
#include "game/towndefence/TownDefenceComponents.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/ITownDefenceGameControls.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/battle/TownDefenceTowerManager.h"
#include "game/towndefence/battle/TownDefenceWaveManager.h"
#include "game/towndefence/field/HordeCorpsesSystem.h"
#include "game/towndefence/field/HordeEntity.h"
#include "game/towndefence/field/TowerView.h"
#include "libs/base/ResettableSingleton.h"

using namespace towndefence;

namespace {

// No hero leaves a tower in this battle.
struct Controls final : ITownDefenceGameControls {
  void ExtractHero(uint32_t, TownDefenderCharacterType, TownDefenceTower&, bool) override {}
};

// Measures a frame of a battle against 2,700 creatures, without the work of the graphics card.
void Measure() {
  constexpr int Frames = 1200;
  RegisterTownDefenceComponents(TheComponentList());
  TheComponentList().Add<scene::VertexAnimator>();
  const TownDefenceTemplate rules{
      .tower_attack_radius = 8, .tower_attack_speed = 0.2f, .tower_attack_damage = 1};
  const EnemyTemplate enemy{.attack_speed = 1,
                            .attack_damage_per_hp = 0.01f,
                            .count = {.value = 1},
                            .view_scale = 1,
                            .attack_radius = 2,
                            .attack_animation = "attack",
                            .move_animation = "walk",
                            .mesh = "shambler"};
  // The dispatcher and the controls are declared before `state`, so they outlive the towers and
  // hordes that receive them.
  RKMockCommandDispatcher dispatcher;
  Controls controls;
  towndefence::GameState state;
  // The battle advances by a sixtieth of a second however long a frame takes to compute, so 1,200
  // frames are 20 seconds of battle.
  state.deltaTime = 1.0f / 60;
  Ref<HordeCorpsesSystem> corpses = SceneObject::Create("corpses")->Add<HordeCorpsesSystem>();
  // Tower 3 stands at (30, 0, 30) and its horde starts at (30, 0, 0). That distance of 30 is
  // beyond the attack radius of 8, so the creatures have to walk before they come within reach.
  for (int i = 0; i < 10; ++i) {
    Ref<SceneObject> place = SceneObject::Create("tower"), spawn = SceneObject::Create("spawn");
    place->transform().SetPosition({float(i * 10), 0, 30});
    spawn->transform().SetPosition({float(i * 10), 0, 0});
    state.towers.push_back(std::make_shared<TownDefenceTower>(
        TowerTemplate{.hp = 1000}, *place->Add<TowerView>(), rules, 1, dispatcher));
    TownDefenceWave wave;
    // The wave has only a pointer to the transform, so the spawn object must exist for as long as
    // the wave's place is used.
    wave.spawnPoint = &spawn->transform();
    // 270 for each of ten hordes makes the 2,700 creatures of the result.
    wave.hp = 270;
    state.hordes.push_back(std::make_shared<TownDefenceHorde>(enemy, wave, nullptr, controls, dispatcher));
  }

  // One plane that faces up from 100 below the ground. The whole battlefield lies on its inner
  // side, so no horde is left out of the view.
  const Plane seesAll[] = {{Vector3::Up(), 100}};
  Stopwatch watch;
  for (int frame = 0; frame < Frames; ++frame) {
    TheFrameLoop().Step();
    for (const auto& horde : state.hordes) horde->Update(state, true);
    TownDefenceTowerManager::Update(state);
    for (const auto& horde : state.hordes) {
      // The answer isn't used here. The call is made because the test belongs to the cost of a
      // frame.
      horde->view->IsVisible(seesAll);
      horde->view->Draw(state.deltaTime);
      horde->view->AddPendingCorpses(*corpses);
    }
    corpses->Draw(state.deltaTime);
  }
  // Read before the creatures are counted. The printed time is this total divided by the frames, a
  // mean, so single slow frames do affect it.
  const double time = watch.milliseconds();
  int left = 0;
  for (const auto& horde : state.hordes) left += horde->view->drawCount();
  std::printf("a frame of 10 towers and 2700 creatures, of whom %d are left: %.3f ms (aim: 2000 below 1)\n",
              left, time / Frames);
}

}  // namespace

int main() {
  Measure();
  ResetRun();
}
