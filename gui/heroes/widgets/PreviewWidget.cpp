/*
 * Sets the widget's frame for a hero or a champion, then hands the character's looks to the stage.
 */
#include "gui/heroes/widgets/PreviewWidget.h"

#include "game/heroes/Character.h"
#include "gui/controls/PreviewConnector.h"

namespace heroes_gui {

void PreviewWidget::SetMode(CharacterType mode, Vector2 position, Vector2 size) {
  rectTransform().SetAnchoredPosition(position);
  rectTransform().SetSizeDelta(size);
  // An unset mode counts as unchanged, so the first call doesn't reinitialise the connector; going
  // from hero to champion or back does.
  if (std::exchange(_mode, mode).value_or(mode) != mode) _previewConnector->ReInit();
}

void PreviewPresenter::Show(const CharacterPtr& character) {
  if (character->characterType() == CharacterType::hero)
    _widget->SetHeroMode();
  else
    _widget->SetChampionMode();
  _stage.Show(scene::CharacterPreviewViewModel(character->looks()));
}

}  // namespace heroes_gui
