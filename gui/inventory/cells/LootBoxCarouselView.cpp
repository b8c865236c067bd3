/*
 * Fills the card of one kind of loot box from a view model. Init keeps its own copy for model(),
 * shows the box count, and shows the key part just for boxes that take keys. Taps go out through
 * onClick, and OnDispose empties the kept model.
 */
#include "gui/inventory/cells/LootBoxCarouselView.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"

namespace inventory_gui {

void LootBoxCarouselView::OnCreated() { _selector->AddClickListener(this, onClick); }

void LootBoxCarouselView::Init(const LootboxViewModel& model) {
  _lootboxViewModel = model;
  const MiscItemTemplate& box = *model.template_;
  const GUISettings& settings = GUIConstants::settings();
  const ResourceIcons& colors = settings.resourceIcons;

  _title->SetText(Localized(box.client.title));
  _findDescription->SetText(Localized(box.client.description));
  GUIConstants::LoadMiscSprite(_icon, box.ident, {.isPool = true});

  // With no boxes left the card still shows "x0", greyed and in the colour for shortage.
  bool hasBoxes = model.boxCount > 0;
  _count->SetText(Format("x{0}", model.boxCount));
  _count->SetColor(hasBoxes ? colors.NormalBlackColor : colors.NoEnoughColor);
  _count->SetMaterial(hasBoxes ? settings.text_simple : settings.text_outline);
  _grayscaler->SetGrayscaleMode(!hasBoxes);

  bool takesKeys = box.boosterExtra && !box.boosterExtra->keys.empty();
  _keyGroup->SetActive(takesKeys);
  // Leaves before front(), which must not be called on an empty key list.
  if (!takesKeys) return;
  GUIConstants::LoadMiscSprite(_keyImage, box.boosterExtra->keys.front(), IconSize::small, {.isPool = true});
  _keyCount->SetText(std::to_string(model.keyCount));
  _keyCount->SetColor(model.keyCount > 0 ? colors.NormalDarkenColor : colors.NoEnoughColor);
}

void LootBoxCarouselView::OnDispose() {
  _lootboxViewModel = {};
  BaseScrollElement::OnDispose();
}

}  // namespace inventory_gui
