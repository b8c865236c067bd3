/*
 * Shows the icon by loading its sprite and setting the alpha to 1; hiding changes the alpha alone.
 */
#include "gui/town/city/FactoryResourceView.h"

#include "engine/ui/Canvas.h"
#include "gui/controls/GUIConstants.h"

namespace town_gui {

void FactoryResourceView::Show(ResourceType resourceType) {
  GUIConstants::LoadResourceSprite(_image, resourceType, IconSize::small);
  _canvasGroup->SetAlpha(1);
}

void FactoryResourceView::Hide() { _canvasGroup->SetAlpha(0); }

}  // namespace town_gui
