#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/ui/Sprite.h"
#include "game/data/Reward.h"
#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

// The rows of tooltips. Texts are already translated, and may contain tags.
namespace gui {

class TooltipItem;

// The content of a row. It also creates the view for this row.
struct TooltipData {
  virtual ~TooltipData() = default;
  virtual Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const = 0;
};

// Contains a row of any type, so that different types of rows can be in one list.
struct TooltipRow {
  template <std::derived_from<TooltipData> Data>
  TooltipRow(Data data) : data(std::make_shared<Data>(std::move(data))) {}
  std::shared_ptr<const TooltipData> data;
};
using TooltipRows = std::vector<TooltipRow>;

struct TooltipSpaceData final : TooltipData {
  explicit TooltipSpaceData(float space) : space(space) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  float space;
};

struct TooltipTextData final : TooltipData {
  explicit TooltipTextData(std::string text, std::optional<int32_t> size = {})
      : text(std::move(text)), size(size) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::string text;
  std::optional<int32_t> size;  // the font size
};

// With `isSubtitle`, `iconPath` is the type of an item, whose icon is shown, otherwise an icon's address.
struct TooltipTextIconData final : TooltipData {
  TooltipTextIconData(std::string text, std::string iconPath, bool isSubtitle = false)
      : text(std::move(text)), iconPath(std::move(iconPath)), isSubtitle(isSubtitle) {}
  TooltipTextIconData(std::string text, Reward reward) : text(std::move(text)), reward(std::move(reward)) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::string text, iconPath;
  std::optional<Reward> reward;
  Ref<Sprite> sprite;  // used if there is neither a reward nor a path
  bool isSubtitle = false;
};

struct TooltipTextIconDataLeftAlignment final : TooltipData {
  TooltipTextIconDataLeftAlignment(std::string text, std::string iconPath)
      : text(std::move(text)), iconPath(std::move(iconPath)) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::string text, iconPath;
};

struct TooltipProgressBarData final : TooltipData {
  TooltipProgressBarData(int64_t current, int64_t max) : current(current), max(max) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  int64_t current, max;
};

// The first row of an inventory item's tooltip: `type` is the title, `level` the tier.
struct TooltipInvItemData final : TooltipData {
  TooltipInvItemData(std::string type, int32_t level, std::string shortDesc, std::string subType)
      : type(std::move(type)), shortDesc(std::move(shortDesc)), subType(std::move(subType)), level(level) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::string type, shortDesc, subType;
  int32_t level;
};

// How many of an item, such as a loot box or a key, the player has.
struct TooltipBoosterData final : TooltipData {
  TooltipBoosterData(std::string item, int32_t count, std::string description, bool useSmallIcon)
      : item(std::move(item)),
        description(std::move(description)),
        count(count),
        useSmallIcon(useSmallIcon) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::string item, description;
  int32_t count;
  bool useSmallIcon;
};

// An icon with two lines of text beside it.
struct TooltipTitleData : TooltipData {
  TooltipTitleData(std::string icon, std::string title, std::string shortDesc)
      : icon(std::move(icon)), title(std::move(title)), shortDesc(std::move(shortDesc)) {}
  std::string icon, title, shortDesc;
};
struct TooltipSkillTitleData final : TooltipTitleData {
  using TooltipTitleData::TooltipTitleData;
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
};
struct TooltipDefenderData final : TooltipTitleData {
  using TooltipTitleData::TooltipTitleData;
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
};

// A value like "+10%", and what it is for.
struct TooltipDungeonBonusData : TooltipData {
  TooltipDungeonBonusData(std::string percent, std::string desc)
      : percent(std::move(percent)), desc(std::move(desc)) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::string percent, desc;
};
struct TooltipSkillData final : TooltipDungeonBonusData {
  TooltipSkillData(std::string icon, std::string percent, std::string desc)
      : TooltipDungeonBonusData(std::move(percent), std::move(desc)), icon(std::move(icon)) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::string icon;
};

// Short values side by side.
struct TooltipPropertiesData final : TooltipData {
  struct PropertyInfo {
    std::string icon, text;  // the icon may be empty
  };
  explicit TooltipPropertiesData(std::vector<PropertyInfo> properties, bool withBackground = true)
      : properties(std::move(properties)), withBackground(withBackground) {}
  Ref<TooltipItem> InstatiateTemplate(const Ref<SceneObject>& parent) const override;
  std::vector<PropertyInfo> properties;
  bool withBackground;
};

}  // namespace gui
