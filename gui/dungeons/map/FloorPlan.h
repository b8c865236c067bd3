#pragma once

#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Draws a room's map as a floor plan, into the RawImage of the same object: a chamber around the card of each
// skill check, and corridors between them. One unit of the image is one pixel.
class FloorPlan final : public Component {
 public:
  struct Prop {
    std::string icon;
    Vector2 at;  // from the centre
    float size = 80;
    FIELDS(icon, at, size)
  };

 private:
  void Created() override;
  void Destroyed() override;

  SETTING(Color, _wall);
  SETTING(Color, _floor);
  SETTING(Color, _tile);
  SETTING(Vector2, _roomSize, 450, 284);
  SETTING(std::vector<std::string>, _sights);  // an icon for each skill check
  SETTING(std::vector<Prop>, _props);

  Ref<Texture> _texture;
};

}  // namespace dungeons_gui
