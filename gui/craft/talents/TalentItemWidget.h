#pragma once

#include "core/pools/PoolObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"

namespace engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace craft_gui {

// The line between a talent and its parent in the tree.
class TalentWidgetLink final : public PoolObject {
 public:
  void SetState(bool open);

 private:
  AUTHORED(Image, _line);
  AUTHORED(Image, _arrow);
  SETTING(Ref<Sprite>, _normalSprite);
  SETTING(Ref<Sprite>, _lockedSprite);
};

// Shows a talent's level as a ring and a number. Hidden until the talent is learnt.
class TalentItemLevelWidget final : public UIElement {
 public:
  void Init(int32_t currentLevel, int32_t maxLevel, bool opened);

 private:
  AUTHORED(Image, _progress);
  AUTHORED(Image, _progressBack);
  AUTHORED(Image, _progressTextBack);
  AUTHORED(Text, _progressText);
  // The rings for talents with one level, two levels and so on.
  SETTING(std::vector<Ref<Sprite>>, _progressVariants);
  SETTING(Ref<Sprite>, _maxTextBack);
  SETTING(Ref<Sprite>, _normalTextBack);
};

// One talent in its tree.
class TalentItemWidget final : public PoolObject {
 public:
  // The line to a parent `columnDiff` columns to the left and `rowDiff` rows below.
  struct LinkData {
    int32_t columnDiff = 0, rowDiff = 0;
    bool center = false;  // whether the talent is in the middle column
    std::string linkTemplate;
    FIELDS(columnDiff, rowDiff, center, linkTemplate)
  };

  Event<const std::string&> onClick;  // loses its listeners when the widget returns to its pool

  void Init(const std::string& talentId, const std::string& iconPath, bool open, int32_t lvl,
            int32_t maxLevel);
  // Shows the line to a parent. False if `_links` has none for it.
  bool EnableLink(int32_t columnDiff, int32_t rowDiff, bool open, bool center);

 private:
  void Created() override;
  void ReleaseImpl() override;

  AUTHORED(Image, _icon);
  AUTHORED(Image, _border);
  AUTHORED(CanvasGroup, _iconCanvasGroup);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(SceneObject, _linkAnchor);
  AUTHORED(TalentItemLevelWidget, _levelWidget);
  SETTING(std::vector<LinkData>, _links);

  std::vector<Ref<TalentWidgetLink>> _activeLinks;
  std::string _talentId;
};

}  // namespace craft_gui
