/*
 * Bends the road by two global shader values and turns the backdrop to match. The bend system
 * moves worldBendX in the shared state from its last value to a target over time, and the backdrop
 * system reads that value to change the speed of its layers. Both load their biome's data in
 * Create and again whenever the segment system reports a new biome, and both must drop that
 * subscription in Clear.
 */
#include "game/rungame/road/RunGameBendSystems.h"

#include "engine/render/Camera.h"
#include "engine/render/ShaderValues.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/simulation/RunGameSystems.h"
#include "game/scene/camera/CameraManager.h"
#include "libs/base/Random.h"

namespace rungame {

namespace {

// The state and the shader are set together, because Update compares against the state to decide
// whether the shader needs a new value.
void Bend(WorldBending& bending, float x) {
  static const ShaderProperty curveX("_CurveX"), curveY("_CurveY");
  bending.worldBendX = x;
  TheShaderGlobals().SetFloat(curveX, x);
  TheShaderGlobals().SetFloat(curveY, WorldBending::worldBendY);
}

}  // namespace

void RunGameWorldBendSystem::Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems&,
                                    const RunGameSettingsTemplate&) {
  _segmentSystem = &systems.segmentSystem;
  _segmentSystem->onBiomChanged.Add(this, &RunGameWorldBendSystem::ResetBiom);
  ResetBiom(state);
  // The road starts straight, however it was bent when the scene was closed.
  state.worldBending = {.camera = &scene::CameraManager::instance()->MainCamera()->transform()};
  _lastBend = _targetBend = _bendingTime = 0;
  Bend(state.worldBending, 0);
}

void RunGameWorldBendSystem::Clear(RunGameState&) {
  _segmentSystem->onBiomChanged.Remove(this, &RunGameWorldBendSystem::ResetBiom);
}

// The current bend stays as it is, and the next change waits for the new biome's full
// worldBendTime.
void RunGameWorldBendSystem::ResetBiom(RunGameState& state) {
  _tileData = RunGameHelpers::GetBiomData(state.biome);
  _nextBendTimer = _tileData->worldBendTime;
}

void RunGameWorldBendSystem::Update(RunGameState& state) {
  WorldBending& bending = state.worldBending;
  if (bending.isBlocked) return;
  _nextBendTimer -= state.deltaTime;
  // No encounter counts as distance 0. The timer above has already run on, so a change that fell
  // due meanwhile starts as soon as this check passes.
  if ((state.encounter ? state.encounter->currentDistance : 0) < _tileData->unbendDistanceToEncounter) return;

  _bendingTime += state.deltaTime;
  if (_nextBendTimer < 0) {
    // Starting from the bend as it is now avoids a jump if the last change wasn't finished.
    _lastBend = bending.worldBendX;
    // Targets alternate between 0 and a full bend. With a maximum of 3 they may run 0, -3, 0, 3,
    // 0.
    bending.isXRising = _targetBend == 0;
    _targetBend = 0;
    if (bending.isXRising)
      _targetBend = _tileData->maxWorldBendX * (Chance().Range(0.0f, 1.0f) < 0.5f ? -1 : 1);
    _nextBendTimer = _tileData->worldBendTime;
    _bendingTime = 0;
  }
  // The comparison also avoids a division by zero: with a bendUbBandTime of 0 the change is done
  // at once.
  const float done = _bendingTime < _tileData->bendUbBandTime ? _bendingTime / _tileData->bendUbBandTime : 1;
  if (const float x = Lerp(_lastBend, _targetBend, done); x != bending.worldBendX) Bend(bending, x);
}

// ---- the backdrop

void RunGameBackLayerSystem::Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems&,
                                    const RunGameSettingsTemplate&) {
  _segmentSystem = &systems.segmentSystem;
  _segmentSystem->onBiomChanged.Add(this, &RunGameBackLayerSystem::ResetBiom);
  ResetBiom(state);
}

void RunGameBackLayerSystem::Clear(RunGameState&) {
  _segmentSystem->onBiomChanged.Remove(this, &RunGameBackLayerSystem::ResetBiom);
  DestroyLayers();
}

void RunGameBackLayerSystem::DestroyLayers() {
  // The list is emptied before the objects are destroyed. A layer whose template wasn't found has
  // no object.
  for (const Layer& layer : std::exchange(_layers, {}))
    if (layer.object) layer.object->Destroy();
}

void RunGameBackLayerSystem::ResetBiom(RunGameState& state) {
  DestroyLayers();
  const RunGameTileDataBase& data = *RunGameHelpers::GetBiomData(state.biome);
  auto place = [&](const std::string& path) {
    return PlaceScenery(path, *state.root, &state.root->object());
  };
  // Both speeds stay 0, so Update doesn't turn this layer.
  _layers.push_back({place(data.staticLayer)});
  for (const RunGameBackLayer& layer : data.layers)
    _layers.push_back({place(layer.template_), layer.rotateSpeedMax, layer.constantSpeed});
  _maxBendX = data.maxWorldBendX;
}

void RunGameBackLayerSystem::Update(RunGameState& state) {
  // Avoids the division by zero below. In a biome without bends the layers therefore stand still,
  // even those with a constantSpeed.
  if (_maxBendX == 0) return;
  // The bend as a share of the maximum, with its sign reversed. Maximum 4 and bend 2 give -0.5; a
  // layer with rotationSpeed 6 and constantSpeed 1 then turns by -3 + 1 = -2 degrees per second.
  const float lean = state.worldBending.isBlocked ? 0 : -state.worldBending.worldBendX / _maxBendX;
  for (const Layer& layer : _layers) {
    const float degrees = state.deltaTime * (lean * layer.rotationSpeed + layer.constantSpeed);
    if (layer.object && degrees != 0) layer.object->transform().Turn(Vector3::Up(), degrees);
  }
}

}  // namespace rungame
