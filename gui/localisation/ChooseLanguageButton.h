#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Sprite.h"
#include "libs/base/Event.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace gui {

class ButtonProxy;

// Shows a language's flag and name: in the list of languages, and on the button of the settings that opens
// this list.
class ChooseLanguageButton final : public Component {
 public:
  Event<const std::string&> OnChooseLang;  // the language's code; not raised for the current language

  void Init(std::string code, bool isSelected, bool useBold);

 private:
  void Created() override;
  void OnClick();

  AUTHORED(Text, _title);
  AUTHORED(Image, _icon);
  AUTHORED(ButtonProxy, _button);
  OPTIONAL(Image, _back);
  SETTING(Ref<Sprite>, _selectedImg);
  SETTING(Ref<Sprite>, _unSelectedImg);

  std::string _code;
  bool _isSelected = false;
};

}  // namespace gui
