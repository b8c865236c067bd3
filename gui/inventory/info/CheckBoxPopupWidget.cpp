/*
 * Draws an on/off state and flips it on each click. Init draws without raising onValueChanged, so
 * listeners hear of clicks alone.
 */
#include "gui/inventory/info/CheckBoxPopupWidget.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/ButtonProxy.h"

namespace inventory_gui {

void CheckBoxPopupWidget::Created() { _button->onClick.Add(this, &CheckBoxPopupWidget::OnClick); }

void CheckBoxPopupWidget::Init(bool isLock, ButtonLockReasons reason) {
  _isLock = isLock;
  _reason = reason;
  _icon->SetSprite(isLock ? _spriteLock : _spriteUnlock);
  _icon->SetColor(isLock ? _lockColor : _unlockColor);
  Vector2 place = _icon->rectTransform().anchoredPosition();
  // Remembered once, because later the icon may already be lowered. With a height of 10 and an
  // offset of 4, locking gives 6 and unlocking 10 again, however often Init runs.
  if (!_unlockedIconPosition) _unlockedIconPosition = place.y;
  _icon->rectTransform().SetAnchoredPosition(
      {place.x, *_unlockedIconPosition - (isLock ? _lockedIconOffset : 0)});
  _lockBack->SetActive(!isLock);
  _unlockBack->SetActive(isLock);
  if (_activeButton) _activeButton->SetLock(reason, isLock);
  if (_buttonText) _buttonText->SetAlpha(isLock ? 0.5f : 1);
}

void CheckBoxPopupWidget::OnClick() {
  Init(!_isLock, _reason);
  onValueChanged.Raise(_isLock);
}

}  // namespace inventory_gui
