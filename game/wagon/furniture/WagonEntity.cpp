/*
 * Links a piece of furniture to its view in both directions. A press on the view goes through
 * Clicked to the delegate from BindInput, and the derived classes report the steps of their work,
 * which become animations of the view.
 */
#include "game/wagon/furniture/WagonEntity.h"

#include "engine/scene/SceneObject.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "game/wagon/player/WagonPlayer.h"

namespace wagon {

WagonInteractableEntity::WagonInteractableEntity(std::string furnitureId, Ref<WagonFurnitureView> view)
    : _furnitureId(std::move(furnitureId)), _furnitureView(std::move(view)) {
  // Bind also looks up the interaction points, so points() can be used as soon as the object is
  // constructed.
  _furnitureView->Bind({this, &WagonInteractableEntity::Clicked});
}

WagonFurnitureView& WagonInteractableEntity::furnitureView() const { return *_furnitureView; }

WagonPlayerInteractionPoints& WagonInteractableEntity::points() const { return _furnitureView->points(); }

Vector3 WagonInteractableEntity::GetUsePosition() const { return _furnitureView->transform().position(); }

void WagonInteractableEntity::OnInteraction() const {
  _furnitureView->SetAnimType(AnimationType::StartInteraction);
}

void WagonInteractableEntity::OnStartTimer() const { _furnitureView->SetAnimType(AnimationType::StartTimer); }

void WagonInteractableEntity::OnEndTimer() const { _furnitureView->SetAnimType(AnimationType::EndTimer); }

}  // namespace wagon
