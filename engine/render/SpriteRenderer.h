#pragma once

#include "engine/render/Renderer.h"
#include "engine/ui/Sprite.h"

namespace engine {

// Shows a sprite in the scene: upright, centred on its object, and facing a camera that looks along z. It is
// visible from behind, too, and ignores the scene's light.
class SpriteRenderer : public Renderer {
 public:
  ~SpriteRenderer() override;

  const Ref<Sprite>& sprite() const { return _sprite; }
  void SetSprite(const Ref<Sprite>& sprite);
  const Color& color() const { return _color; }
  void SetColor(const Color& color);

  Ref<Mesh> shownMesh() const override { return _card; }

 protected:
  void Created() override;

 private:
  SETTING(Ref<Sprite>, _sprite);
  SETTING(Color, _color);
  Ref<Mesh> _card;
};

}  // namespace engine
