#pragma once

#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

// A character's name and class, and optionally his level. In templates it is `heroName`.
class NameWidgetView final : public UIElement {
 public:
  void SetName(std::string charName, std::string className);
  void SetIcon(const Character& character);
  void SetLevel(int32_t level);

 private:
  AUTHORED(Text, _nameText);
  AUTHORED(Text, _classText);
  AUTHORED(Image, _classIcon);
  AUTHORED(SceneObject, _levelRoot);
  AUTHORED(Text, _levelText);
};

class CharacterNameWidgetPresenter final : public ICharacterWidgetPresenter {
 public:
  explicit CharacterNameWidgetPresenter(Ref<NameWidgetView> view) : _view(std::move(view)) {}

  void Show(const CharacterPtr& character) override;
  void ShowLevel();  // call this after Show

 private:
  Ref<NameWidgetView> _view;
  CharacterPtr _character;
};

}  // namespace heroes_gui
