/*
 * Finds an outpost's lights and scene type in one constant table, which all the functions here
 * search by name.
 */
#include "game/outposts/OutpostVisualHelper.h"

#include "core/container/LazyInjection.h"
#include "game/outposts/IOutpostsManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace outposts {

namespace {

struct Look {
  std::string_view name;
  scene::LightSector sector;
  SceneType sceneType;
};
constexpr Look Looks[] = {{"outpost_1", scene::LightSector::Outpost, SceneType::outpost_1},
                          {"outpost_2", scene::LightSector::Outpost2, SceneType::outpost_2}};

// `wanted` is used only in the log message. The fallback is the first row, so the table must not
// be empty and its order matters.
const Look& LookOf(std::string_view outpostName, std::string_view wanted) {
  for (const Look& look : Looks)
    if (look.name == outpostName) return look;
  CustomLog::LogError(Format("{0} for {1} Not found (get default outpost sector)", wanted, outpostName));
  return Looks[0];
}

}  // namespace

scene::LightSector OutpostVisualHelper::GetLightSector(std::string_view outpostName) {
  return LookOf(outpostName, "Sector").sector;
}

SceneType OutpostVisualHelper::GetSceneType(std::string_view outpostName) {
  return LookOf(outpostName, "SceneType").sceneType;
}

// If no outpost has been visited, the name is empty and matches no row, so this logs an error and
// returns outpost_1.
SceneType OutpostVisualHelper::currentSceneType() {
  return GetSceneType(LazyInjection<IOutpostsManager>()->currentOutpost());
}

}  // namespace outposts
