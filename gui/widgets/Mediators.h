#pragma once

#include <memory>
#include <string>

#include "libs/base/Ref.h"
#include "libs/base/Routine.h"

namespace core {
class ICoroutineState;
}
namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace gui {

// Shows a new value after `frameWait` frames, and only the latest one if it changes again meanwhile.
// ForceSetValue shows a value at once, and drops a waiting one.
class AbstractMediator : public Tracked {
 public:
  virtual ~AbstractMediator();

 protected:
  explicit AbstractMediator(int frameWait) : _frameCount(frameWait) {}
  virtual void SetCashedValue() = 0;
  void StartCashedValue();
  void StopCoroutine();

 private:
  Routine WaitChange();

  int _frameCount;
  std::shared_ptr<ICoroutineState> _currentCoroutine;  // null if no value is waiting
};

class ImageMediator final : public AbstractMediator {
 public:
  ImageMediator(Ref<Image> image, int frameWait) : AbstractMediator(frameWait), _image(std::move(image)) {}

  void SetValue(std::string spritePath);
  void ForceSetValue(std::string iconsPath);
  void ForceSetValue(const Ref<Sprite>& sprite);

 private:
  void SetCashedValue() override;

  Ref<Image> _image;
  std::string _currentSpritePath, _nextSpritePath;
};

class TextMediator final : public AbstractMediator {
 public:
  TextMediator(Ref<Text> text, int frameWait) : AbstractMediator(frameWait), _text(std::move(text)) {}

  void SetValue(std::string text);
  void ForceSetValue(std::string text);

 private:
  void SetCashedValue() override;

  Ref<Text> _text;
  std::string _nextText;
};

}  // namespace gui
