/*
 * Builds a figure either by copying a loaded template or by creating a bare character and dressing
 * it with a champion's equipment and colours.
 */
#include "game/customers/spawn/QuestCustomers.h"

#include "core/assets/IInstantiateService.h"
#include "core/assets/IResourceManager.h"
#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "game/heroes/Champion.h"
#include "game/heroes/ICharacterManager.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/preview/CharacterPreviewViewModel.h"

namespace customers {

Ref<SceneObject> GetCustomerInstance(const std::string& id) {
  // "champ" may stand anywhere in the id, but only in lower case.
  if (id.find("champ") == std::string::npos) {
    Ref<SceneObject> figure = LazyInjection<IResourceManager>()->getResource<SceneObject>(id);
    return figure ? figure->Copy(nullptr) : nullptr;
  }
  scene::CharacterPreviewViewModel champion(
      LazyInjection<heroes::ICharacterManager>()->GetChampionByClass(id)->looks());
  Ref<SceneObject> figure = LazyInjection<IInstantiateService>()->InstantiateCharacter(champion.skeleton, {});
  // The constructor does the dressing, so the variable matters although nothing reads it: without
  // it the champion would stay undressed.
  if (figure)
    scene::CustomisableHumanView dressing(figure, champion.inventory, champion.customisations,
                                          champion.inventoryColor);
  return figure;
}

}  // namespace customers
