/*
 * Fills one language tile and passes on its clicks. Init stores the code and the selected flag,
 * and the click handler, attached in Created, reads both at the time of the click.
 */
#include "gui/localisation/ChooseLanguageButton.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace gui {

void ChooseLanguageButton::Created() { _button->AddClickListener(this, &ChooseLanguageButton::OnClick); }

void ChooseLanguageButton::Init(std::string code, bool isSelected, bool useBold) {
  _code = std::move(code);
  _isSelected = isSelected;
  // Only the key uses lower case: for "EN" it ends in "/en", while `_code` keeps its case for the
  // icon and the event.
  _title->SetText(Localized("gui/window/settings/language/" + ToLower(_code)));
  _title->SetStyle(useBold ? TextStyle::bold : TextStyle::normal);
  if (_back && _selectedImg && _unSelectedImg) _back->SetSprite(isSelected ? _selectedImg : _unSelectedImg);
  _button->SetAnimationClickType(isSelected ? AnimationClickType::None : AnimationClickType::Simple);
  GUIConstants::LoadLanguageIcon(_icon, _code);
}

void ChooseLanguageButton::OnClick() {
  if (!_isSelected) OnChooseLang.Raise(std::string(_code));
}

}  // namespace gui
