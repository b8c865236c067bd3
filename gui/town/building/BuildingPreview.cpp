/*
 * Builds the 3D figure for a building and plays the building's sound. Show removes the old figure,
 * finds out which model to load, and then sets up the scene, the figure, its outfit and the
 * camera.
 */
#include "gui/town/building/BuildingPreview.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/SoundSettings.h"
#include "game/heroes/Champion.h"
#include "game/heroes/ICharacterManager.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/preview/CharacterPreviewViewModel.h"
#include "game/town/ITownBuilding.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

void BuildingPreview::Show(const ITownBuilding& building, bool isTablet) {
  // Comes first, so that a building without a preview doesn't keep the previous one's figure.
  Hide();
  const TownBuildingTemplate::ClientData& client = building.template_().client;
  if (client.preview_template.empty())
    return CustomLog::Log("No preview provided for building " + building.ident());
  // For champions, `preview_template` is the champion's ident, and the champion's own data contains the 3D
  // model.
  std::optional<scene::CharacterPreviewViewModel> looks;
  // If the champion isn't found, `looks` stays empty and `preview_template` itself is loaded as
  // the model.
  if (client.preview_type == CustomerModelType::Champion)
    if (auto champion = LazyInjection<heroes::ICharacterManager>()->GetChampion(client.preview_template))
      looks.emplace(champion->looks());

  _preview.ShowScene();
  Ref<SceneObject> figure =
      _preview.Setup3DPreview(looks ? looks->skeleton : client.preview_template, Rarity::common,
                              PreviewItemPresenter::InstantiateObjectType::Character);
  if (figure && looks)
    scene::CustomisableHumanView dressed(figure, looks->inventory, looks->customisations,
                                         looks->inventoryColor);
  _preview.SetCameraPos(isTablet ? scene::CameraPositions::Building : scene::CameraPositions::VeryClose);
}

void PlayBuildingSound(const std::string& buildingIdent) {
  AudioHelper::PlayGUISound(SoundSettings::GetBuildingSound(buildingIdent));
}

}  // namespace town_gui
