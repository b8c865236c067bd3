/*
 * Keeps one layout for heroes and one for champions in the template and switches between them by
 * the character's type. The presenter picks the mode, then drives a stage that it holds by value,
 * so the stage lives exactly as long as the presenter.
 */
#pragma once

#include <optional>

#include "game/data/CharacterType.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace gui {
class PreviewConnector;
}

namespace heroes_gui {

// Shows a character in 3D on his card. The widget's position and size are different for heroes and champions.
class PreviewWidget final : public UIElement {
 public:
  // Both modes go through SetMode, so the position, the size and the remembered type change
  // together.
  void SetHeroMode() { SetMode(CharacterType::hero, _heroPosition, _heroSize); }
  void SetChampionMode() { SetMode(CharacterType::champion, _championPosition, _championSize); }

 private:
  void SetMode(CharacterType mode, Vector2 position, Vector2 size);

  AUTHORED(PreviewConnector, _previewConnector);
  SETTING(Vector2, _heroPosition);
  SETTING(Vector2, _heroSize);
  SETTING(Vector2, _championPosition);
  SETTING(Vector2, _championSize);
  // Empty until the first mode is set, which lets SetMode tell a first call from a change.
  std::optional<CharacterType> _mode;
};

class PreviewPresenter final : public ICharacterWidgetPresenter {
 public:
  explicit PreviewPresenter(Ref<PreviewWidget> widget) : _widget(std::move(widget)) {}

  void Show(const CharacterPtr& character) override;

 private:
  Ref<PreviewWidget> _widget;
  CharacterStage _stage;
};

}  // namespace heroes_gui
