/*
 * Delays a change of picture or text by some frames, so that several changes in a row cause a
 * single update. SetValue stores the new value and starts a countdown if none is running. When the
 * countdown ends, WaitChange calls SetCashedValue, which shows whatever was stored last.
 * ForceSetValue goes round the countdown and cancels it.
 */
#include "gui/widgets/Mediators.h"

#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

// The coroutine works on this object's members, so it mustn't outlive the object.
AbstractMediator::~AbstractMediator() { StopCoroutine(); }

void AbstractMediator::StartCashedValue() {
  // A running countdown isn't started again: with 3 frames to wait, a change in the second frame
  // still appears when the first countdown ends.
  if (!_currentCoroutine)
    _currentCoroutine = LazyInjection<IHomeThreadHelper>()->ExecuteCoroutine(WaitChange());
}

void AbstractMediator::StopCoroutine() {
  if (_currentCoroutine) std::exchange(_currentCoroutine, nullptr)->Cancel();
}

Routine AbstractMediator::WaitChange() {
  for (int frame = 0; frame < _frameCount; ++frame) co_yield NextFrame;
  // This must come before SetCashedValue. ImageMediator's version reaches StopCoroutine, which
  // would otherwise cancel the coroutine that is still running here.
  _currentCoroutine = nullptr;
  CustomLog::LogDebug("Change value");
  SetCashedValue();
}

void ImageMediator::SetValue(std::string spritePath) {
  _nextSpritePath = std::move(spritePath);
  StartCashedValue();
}

void ImageMediator::SetCashedValue() {
  // Setting the path that is already shown costs neither an asset lookup nor a new sprite.
  if (_image && _nextSpritePath != _currentSpritePath) ForceSetValue(_nextSpritePath);
}

void ImageMediator::ForceSetValue(std::string iconsPath) {
  _currentSpritePath = std::move(iconsPath);
  ForceSetValue(FindAsset<Sprite>(_currentSpritePath));
}

void ImageMediator::ForceSetValue(const Ref<Sprite>& sprite) {
  StopCoroutine();
  _image->SetSprite(sprite);
}

void TextMediator::SetValue(std::string text) {
  _nextText = std::move(text);
  StartCashedValue();
}

void TextMediator::SetCashedValue() {
  if (_text) _text->SetText(_nextText);
}

void TextMediator::ForceSetValue(std::string text) {
  StopCoroutine();
  _text->SetText(std::move(text));
}

}  // namespace gui
