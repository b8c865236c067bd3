/*
 * Collects the buttons of the cards that are under the carousel's root at the moment of the call,
 * so a tutorial can find them by key.
 */
#include "gui/craft/list/BlueprintWindow.h"

#include "game/craft/blueprints/BlueprintItem.h"
#include "gui/craft/cards/BlueprintItemTalentView.h"
#include "gui/craft/cards/BlueprintItemView.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace craft_gui {

auto BlueprintWindow::GetElements() const -> Elements {
  Elements elements;
  Ref<SceneObject> root = carouselView->itemsRoot();
  // A card without a blueprint is skipped, as it has no ident to serve as key.
  for (const Ref<BlueprintItemView>& card : root->GetAllInChildren<BlueprintItemView>())
    if (card->blueprint()) elements.TryAdd(card->blueprint()->ident(), &card->ClickButtonTransform());
  for (const Ref<BlueprintItemTalentView>& card : root->GetAllInChildren<BlueprintItemTalentView>())
    elements.TryAdd(card->subtype(), &card->clickButtonTransform());
  return elements;
}

}  // namespace craft_gui
