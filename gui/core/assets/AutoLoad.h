#pragma once

#include <string>

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

// Components by which a template loads a picture for itself. Each has an address, loads the picture when it
// is created, and releases it with its object.
namespace gui {

// Loads the picture for the image beside it, which is invisible meanwhile. A sprite that code has set by then
// stays.
class AutoLoadImageComponent final : public Component {
 public:
  const std::string& spriteReference() const { return _spriteReference; }
  Event<> onImageLoaded;  // also when there was none

 private:
  void Created() override;

  SETTING(std::string, _spriteReference);
  SETTING(bool, _ignoreAlphaUpdate, false);
};

// The same for a raw image.
class AutoLoadRawImageComponent final : public Component {
  void Created() override;

  SETTING(std::string, _textureReference);
};

// Loads the picture for the material of the renderer beside it, and so for all renderers that share it.
class AutoLoadMaterialTextureComponent final : public Component {
  void Created() override;

  SETTING(std::string, _textureReference);
};

// Loads the picture only for the renderer beside it: a flat picture in the scene.
class AutoLoadSpriteRendererComponent final : public Component {
  void Created() override;

  SETTING(std::string, _spriteReference);
};

}  // namespace gui
