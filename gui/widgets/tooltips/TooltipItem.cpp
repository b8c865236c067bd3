/*
 * Builds the views behind tooltip rows and works out their sizes. InstatiateTemplate of a data
 * type creates the matching view under a parent and fills it, mostly through Init. The row is then
 * measured in steps that rely on each other: GetPreferedWidth reads the filled texts, SetMaxWidth
 * wraps them at the common width, and GetPreferedHeight gives the height that results. The sizes
 * are kept in the rect transforms, which some of these calls change, so their order matters.
 */
#include "gui/widgets/tooltips/TooltipItem.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/scene/ComponentList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/IGUILoader.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr float WidthMax = Tooltip::WidthMax;

// A width below min gives min without a look at max, so unlike std::clamp this is also defined if
// min is greater than max.
float Limit(float width, float min, float max) { return width < min ? min : std::min(width, max); }
float WidestLine(const Ref<RichText>& text) { return GUIUtils::CalculateRichTextLineWidth(text, 3); }

// Wraps the text at `width`, and then makes the label only as wide as its widest line.
void FitText(const Ref<RichText>& text, float width) {
  // The order matters: the first width decides where lines break, the second trims the label to
  // the widest of these lines, and the height is read last because it depends on the wrapping.
  text->rectTransform().SetWidth(width);
  text->rectTransform().SetWidth(WidestLine(text));
  text->rectTransform().SetHeight(text->preferredHeight());
}

// Returns how much room the icon at the upper left corner of the text needs.
float RoomFor(const Ref<Image>& icon) {
  // An icon left of the text has a negative x, so the gap is added to its width: 45 wide at x =
  // -10 needs 55.
  return icon->rectTransform().width() - icon->rectTransform().anchoredPosition().x;
}
// Centres the icon on the first line by moving it down by half the line's height: an ascender of
// 30 and a descender of -10 give y = -20. The lines must be up to date, so call this after
// FitText. Without lines, the icon stays where it is.
void PutBesideFirstLine(const Ref<Image>& icon, const Ref<RichText>& text) {
  std::vector<TextLine> lines = text->lines();
  if (lines.empty()) return;
  RectTransform& rect = icon->rectTransform();
  rect.SetAnchoredPosition({rect.anchoredPosition().x, -(lines[0].ascender - lines[0].descender) / 2});
}

void SetX(const Ref<Graphic>& graphic, float x) {
  graphic->rectTransform().SetAnchoredPosition({x, graphic->rectTransform().anchoredPosition().y});
}

// Init is not virtual. The template arguments choose it at compile time, so Item must be the exact
// view class, and the row is filled before anyone can measure it.
template <class Item, class Data>
Ref<TooltipItem> Make(const Data& data, const Ref<SceneObject>& parent) {
  Ref<Item> item = LazyInjection<IGUILoader>()->LoadWidget<Item>(parent);
  item->Init(data);
  return item;
}

}  // namespace

// Rows that are already narrow enough keep their width. Views that must grow too, or wrap their
// texts again, override this.
void TooltipItem::SetMaxWidth(float width) {
  if (rectTransform().width() > width) rectTransform().SetWidth(width);
}

// ---- rows without an icon

class TooltipSpaceItem final : public TooltipItem {
 public:
  // Asks for the least width, so that a gap never makes the tooltip wider.
  float GetPreferedWidth(float min, float) override { return min; }
};

class TooltipTextItem final : public TooltipItem {
 public:
  // Font size and width are set before the row is measured, since WidestLine depends on where the
  // text wraps. Without a size, the label keeps its own.
  void Init(const TooltipTextData& data) {
    if (data.size) _text->SetFontSize(float(*data.size));
    _text->rectTransform().SetWidth(WidthMax);
    _text->SetText(data.text);
  }
  float GetPreferedWidth(float min, float max) override { return Limit(WidestLine(_text), min, max); }
  float GetPreferedHeight() const override { return _text->preferredHeight(); }

 private:
  AUTHORED(RichText, _text);
};

class TooltipProgressBarItem final : public TooltipItem {
 public:
  void Init(const TooltipProgressBarData& data) { _progressBar->SetProgress(data.current, data.max); }
  float GetPreferedWidth(float min, float) override { return min; }
  // Unlike the default, this also widens the row, so the bar takes the full common width although
  // it asked only for the minimum.
  void SetMaxWidth(float width) override { rectTransform().SetWidth(width); }

 private:
  AUTHORED(CustomProgressBar, _progressBar);
};

// ---- centred rows with an icon

class TooltipTextIconItem final : public TooltipItem {
 public:
  static constexpr float SUBTITLE_SIZE = 30, IconSize = 45;

  // The sources of the icon have a fixed priority: the reward, then the path, then the sprite. If
  // all are missing, an error is logged and the row still shows its text.
  void Init(const TooltipTextIconData& data) {
    _text->SetText(data.text);
    if (data.reward) {
      // The gui:: is needed because the constant IconSize of this class hides the name from the
      // namespace.
      GUIConstants::LoadRewardSprite(_icon, data.reward->type, data.reward->item,
                                     gui::IconSize(data.reward->type == RewardType::resource));
    } else if (data.iconPath.empty()) {
      if (data.sprite)
        _icon->SetSprite(data.sprite);
      else
        CustomLog::LogError("Can't load icon in tooltip brick");
    } else if (data.isSubtitle) {
      GUIConstants::LoadFilterIcon(_icon, data.iconPath, false, {.isPool = true});
      _icon->SetColor(_grayIconColor);
      _text->SetFontSize(SUBTITLE_SIZE);
    } else {
      GOUtils::LoadAddressableIcon(_icon, data.iconPath);
    }
  }
  // Uses the width of the text without wrapping plus the icon's room: 300 and 55 ask for 355. The
  // cap is WidthMax, whatever maximum the tooltip passes.
  float GetPreferedWidth(float min, float) override {
    return Limit(_text->preferredWidth() + RoomFor(_icon), min, WidthMax);
  }
  void SetMaxWidth(float width) override {
    TooltipItem::SetMaxWidth(width);
    // The text wraps at what the icon leaves, so a common width of 400 gives it 355. The icon is
    // placed afterwards, because the new wrapping can change the first line.
    FitText(_text, width - IconSize);
    PutBesideFirstLine(_icon, _text);
  }
  float GetPreferedHeight() const override { return _text->preferredHeight(); }
  // The icon stands to the left of the text, so the row moves right by half the icon's width to
  // make both together look centred: 22.5 for an icon 45 wide.
  void SetPosition(Vector2 pos) override {
    TooltipItem::SetPosition(pos + Vector2{_icon->rectTransform().width() / 2, 0});
  }

 private:
  AUTHORED(RichText, _text);
  AUTHORED(Image, _icon);
  SETTING(Color, _grayIconColor);
};

class TooltipInvItem final : public TooltipItem {
 public:
  void Init(const TooltipInvItemData& data) {
    _title->SetText(data.type);
    // UpdateSize compares this width with the available room, so it must match the text from the
    // start.
    _title->rectTransform().SetWidth(_title->preferredWidth());
    _level->SetText(std::to_string(data.level));
    _shortDesc->SetText(data.shortDesc);
    GUIConstants::LoadFilterIcon(_itemIcon, data.subType, false, {.isPool = true});
  }
  float GetPreferedWidth(float min, float max) override {
    // The description has to be fitted before its width is read below. SetMaxWidth fits it again
    // once the common width is known.
    UpdateSize(max);
    return Limit(std::max(_title->preferredWidth() + RoomFor(_levelIcon),
                          _shortDesc->rectTransform().width() + RoomFor(_itemIcon)),
                 min, max);
  }
  void SetMaxWidth(float width) override {
    TooltipItem::SetMaxWidth(width);
    UpdateSize(width);
  }
  void SetPosition(Vector2 pos) override {
    TooltipItem::SetPosition(pos + Vector2{_levelIcon->rectTransform().width() / 2, 0});
  }

 private:
  // May run several times on one row. It takes the old height of the description off the row and
  // adds the new one, so the rest stays constant: 120 - 40 leaves 80, and a description of 70
  // makes the row 150; the next call starts from 150 - 70 = 80 again.
  void UpdateSize(float maxWidth) {
    float others = rectTransform().height() - _shortDesc->rectTransform().height();
    FitText(_shortDesc, maxWidth - RoomFor(_itemIcon));
    rectTransform().SetHeight(others + _shortDesc->rectTransform().height());
    PutBesideFirstLine(_itemIcon, _shortDesc);
    // The title is only ever made narrower. Once it doesn't fit beside the level icon, best fit
    // shrinks its font instead of letting it run out of the row.
    if (float room = maxWidth - RoomFor(_levelIcon); _title->rectTransform().width() > room) {
      _title->rectTransform().SetWidth(room);
      _title->SetBestFit(true);
    }
  }

  AUTHORED(Image, _levelIcon);
  AUTHORED(Text, _level);
  AUTHORED(RichText, _title);
  AUTHORED(Image, _itemIcon);
  AUTHORED(RichText, _shortDesc);
};

// ---- left-aligned rows with the full width

class WideTooltipItem : public TooltipItem {
 public:
  // Asks for WidthMax whatever its content is, so one such row is enough to make the tooltip that
  // wide.
  float GetPreferedWidth(float, float) override { return WidthMax; }
};

class TooltipTextIconItemLeftAlignment final : public WideTooltipItem {
 public:
  void Init(const TooltipTextIconDataLeftAlignment& data) {
    _description->SetText(data.text);
    GOUtils::LoadAddressableIcon(_icon, data.iconPath);
  }

 private:
  AUTHORED(Image, _icon);
  AUTHORED(RichText, _description);
};

class TooltipBoosterItem final : public WideTooltipItem {
 public:
  void Init(const TooltipBoosterData& data) {
    // The sprite is looked up by the item's name in lower case.
    GUIConstants::LoadMiscSprite(_icon, ToLower(data.item), IconSize(data.useSmallIcon));
    _description->SetText(data.description);
    _value->SetText(std::to_string(data.count));
    if (data.count == 0) _value->SetColor(_zeroColor);
  }

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _value);
  AUTHORED(RichText, _description);
  SETTING(Color, _zeroColor);
};

class TooltipSkillTitleItem : public WideTooltipItem {
 public:
  void Init(const TooltipTitleData& data) {
    GOUtils::LoadAddressableIcon(_icon, data.icon);
    _title->SetText(data.title);
    _shortDesc->SetText(data.shortDesc);
  }

 protected:
  AUTHORED(Image, _icon);
  AUTHORED(RichText, _title);
  AUTHORED(RichText, _shortDesc);
};

// Filled by the inherited Init. Its height follows the two texts, less a fixed overlap: 40 and 30
// give 62.
class TooltipDefenderItem final : public TooltipSkillTitleItem {
 public:
  static constexpr float CustomMargin = 8;
  float GetPreferedHeight() const override {
    return _title->preferredHeight() + _shortDesc->preferredHeight() - CustomMargin;
  }
};

class TooltipDungeonBonusItem : public WideTooltipItem {
 public:
  static constexpr float MultilineContentHeight = 102;

  void Init(const TooltipDungeonBonusData& data) {
    _percent->SetText(data.percent);
    _text->SetText(data.desc);
    // Lines can be counted only after the text is set. One line keeps the authored height, two
    // lines get the greater height, and from three on the font also shrinks to fit that height.
    size_t lines = _text->lines().size();
    if (lines > 1) SetHeight(MultilineContentHeight);
    _text->SetBestFit(lines > 2);
  }

 private:
  AUTHORED(RichText, _percent);
  AUTHORED(RichText, _text);  // always as high as the row
};

class TooltipSkillItem final : public TooltipDungeonBonusItem {
 public:
  // Hides the Init of the base class and calls it for the two texts. An empty icon is allowed, as
  // for effects without a picture, and leaves the image as it is.
  void Init(const TooltipSkillData& data) {
    if (!data.icon.empty()) GOUtils::LoadAddressableIcon(_icon, data.icon);
    TooltipDungeonBonusItem::Init(data);
  }

 private:
  AUTHORED(Image, _icon);
};

// ---- values side by side

class TooltipPropertiesItemElement final : public UIElement {
 public:
  // Places the icon and the text side by side from `x` on, and returns where the text ends.
  float Show(const TooltipPropertiesData::PropertyInfo& property, bool withBackground, float x,
             float imageSpacing) {
    // The element is a copy of the template, and would stay hidden if the template is inactive.
    object().SetActive(true);
    // With x = 100, a spacing of 8, an icon 40 wide and a text 50 wide, the icon is at 108, the
    // text at 148, and the result is 198. The background covers 100 to 198. Without an icon the
    // text starts at 100.
    float begin = x;
    _image->object().SetActive(!property.icon.empty());
    if (!property.icon.empty()) {
      GOUtils::LoadAddressableIcon(_image, property.icon);
      SetX(_image, x + imageSpacing);
      x += _image->rectTransform().width() + imageSpacing;
    }
    _text->SetText(property.text);
    _text->rectTransform().SetWidth(_text->preferredWidth());
    SetX(_text, x);
    x += _text->rectTransform().width();
    SetX(_background, begin);
    _background->rectTransform().SetWidth(x - begin);
    // The background becomes transparent instead of being switched off; height() reads its rect in
    // both cases.
    _background->SetColor(withBackground ? _normalColor : _transparentColor);
    return x;
  }
  float height() const { return _background->rectTransform().height(); }

 private:
  AUTHORED(Image, _background);
  AUTHORED(Image, _image);
  AUTHORED(RichText, _text);
  SETTING(Color, _normalColor);
  SETTING(Color, _transparentColor, 0, 0, 0, 0);
};

class TooltipPropertiesItem final : public TooltipItem {
 public:
  void Init(const TooltipPropertiesData& data) {
    Vector2 size;
    for (const TooltipPropertiesData::PropertyInfo& property : data.properties) {
      Ref<TooltipPropertiesItemElement> element = Copy(_elementTemplate, &_container->object());
      // Each element starts where the one before ended, plus the spacing: after an end at 98 the
      // next starts at 114.
      size.x = element->Show(property, data.withBackground, size.x, _imageSpacing) + _spacing;
      size.y = std::max(size.y, element->height());
    }
    _container->SetSize(size);
  }
  float GetPreferedWidth(float, float) override { return _container->width(); }
  // The values are on one line and can't wrap, so the row keeps the width of its content.
  void SetMaxWidth(float) override {}
  float GetPreferedHeight() const override { return _container->height() + 2 * _verticalPadding; }

 private:
  AUTHORED(RectTransform, _container);
  AUTHORED(TooltipPropertiesItemElement, _elementTemplate);
  SETTING(float, _spacing, 16);
  SETTING(float, _imageSpacing, 8);
  SETTING(float, _verticalPadding, 6);
};

// ---- the views of the rows

Ref<TooltipItem> TooltipSpaceData::InstatiateTemplate(const Ref<SceneObject>& parent) const {
  // A gap needs no widget. The height set here is what the default GetPreferedHeight returns.
  Ref<TooltipItem> item = SceneObject::Create("space", parent)->Add<TooltipSpaceItem>();
  item->SetHeight(space);
  return item;
}

// Each data type needs its own override, because *this has the static type of the class and so
// selects the right Init.
#define TOOLTIP_ROW(Data, Item)                                                     \
  Ref<TooltipItem> Data::InstatiateTemplate(const Ref<SceneObject>& parent) const { \
    return Make<Item>(*this, parent);                                               \
  }
TOOLTIP_ROW(TooltipTextData, TooltipTextItem)
TOOLTIP_ROW(TooltipProgressBarData, TooltipProgressBarItem)
TOOLTIP_ROW(TooltipTextIconData, TooltipTextIconItem)
TOOLTIP_ROW(TooltipInvItemData, TooltipInvItem)
TOOLTIP_ROW(TooltipTextIconDataLeftAlignment, TooltipTextIconItemLeftAlignment)
TOOLTIP_ROW(TooltipBoosterData, TooltipBoosterItem)
TOOLTIP_ROW(TooltipSkillTitleData, TooltipSkillTitleItem)
TOOLTIP_ROW(TooltipDefenderData, TooltipDefenderItem)
TOOLTIP_ROW(TooltipDungeonBonusData, TooltipDungeonBonusItem)
TOOLTIP_ROW(TooltipSkillData, TooltipSkillItem)
TOOLTIP_ROW(TooltipPropertiesData, TooltipPropertiesItem)
#undef TOOLTIP_ROW

void RegisterTooltipItems(ComponentList& list) {
  // Lists the classes that are created as components; WideTooltipItem is left out because it
  // serves only as a base.
  list.Add<TooltipSpaceItem, TooltipTextItem, TooltipProgressBarItem, TooltipTextIconItem, TooltipInvItem>();
  list.Add<TooltipTextIconItemLeftAlignment, TooltipBoosterItem, TooltipSkillTitleItem,
           TooltipDefenderItem>();
  list.Add<TooltipDungeonBonusItem, TooltipSkillItem, TooltipPropertiesItem, TooltipPropertiesItemElement>();
}

}  // namespace gui
