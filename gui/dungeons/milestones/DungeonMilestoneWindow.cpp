/*
 * Fills the parts of the milestone window from view models: a cell for each level, the title with
 * the progress, and the row of bonus icons. A cell compares its level with the one reached and
 * with the next milestone to choose its background and how faint it is. The summary builds its
 * items anew on each call, and each item keeps its own copy of a bonus for the tooltip.
 */
#include "gui/dungeons/milestones/DungeonMilestoneWindow.h"

#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/dungeons/DungeonLevelInfoTemplate.h"
#include "game/dungeons/Dungeon.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/base/Text.h"

namespace dungeons_gui {

namespace {

constexpr float FarAheadAlpha = 0.3f, RunTimeIconSize = 84;

void ShowIcon(const Ref<Image>& image, const std::string& path, IconOptions options = {}) {
  // An empty path hides the image, so an earlier picture can't stay visible.
  SetShown(image, !path.empty());
  if (!path.empty()) GOUtils::LoadAddressableIcon(image, path, std::move(options));
}

}  // namespace

void DungeonMilestoneView::Init(const DungeonLevelUpViewModel& data, int32_t curRoomLvl,
                                int32_t nextOpenMilestone) {
  SetTexts(data);
  ShowIcon(_icon, data.rewardIconFullPath, {.isPool = true});
  ShowIcon(_subIcon, data.rewardSubIconFullPath, {.isPool = true});
  ShowIcon(_cornerIcon, data.rewardRightBottomCornerIconFullPath, {.isPool = true});

  // Exactly one of the three backgrounds is active below. With level 3 reached and 5 as the next
  // milestone, level 2 is open, 5 is next and 7 is closed.
  const bool isReached = curRoomLvl >= data.newLevel,
             isNext = !isReached && data.newLevel == nextOpenMilestone;
  _check->SetAlpha(isReached);
  _reqLvl->SetAlpha(!isReached);
  _needLvlTitle->SetText(Localized("gui/window/dungeon_milestone/need_level"));
  _needLvlCount->SetText(DungeonLevel::Wording(WrapWithColorTag(std::to_string(data.newLevel), "#FF6332")));
  // Levels more than one above the current one are faint: at level 3, level 4 keeps full alpha and
  // level 5 doesn't, even if it is the next milestone.
  for (const Ref<Graphic>& part :
       std::initializer_list<Ref<Graphic>>{_title, _desc, _needLvlTitle, _needLvlCount, _icon, _subIcon})
    part->SetAlpha(data.newLevel > curRoomLvl + 1 ? FarAheadAlpha : 1);
  _openBack->SetActive(isReached);
  _nextBack->SetActive(isNext);
  _closedBack->SetActive(!isReached && !isNext);
}

// If the icon is a reagent, one of the texts is its name.
void DungeonMilestoneView::SetTexts(const DungeonLevelUpViewModel& data) {
  using enum DungeonLevelInfoTemplate::Type;
  std::string title = ReplaceAll(data.rewardName, "\n", " "), description = data.rewardDescription;
  // Formatting the path with an empty name leaves the part that the reagents' icons share. Taking
  // it out of an icon's path then leaves the name for the localisation key.
  const std::string reagents = Format(GUIConstants::REAGENTS_SPRITE_PATH, "");
  if (data.rewardIconFullPath.find(reagents) != std::string::npos) {
    const std::string reagent =
        Localized(LocalizationUtils::GetReagentNameKey(ReplaceAll(data.rewardIconFullPath, reagents, "")));
    const auto type = data.levelInfo->type;
    // Must come before the title is replaced below, or the old title would be lost.
    if (type == unlock_dungeon) description = title;
    if (type == unlock_dungeon || type == unlock_room)
      title = WrapWithColorTag(reagent, "#" + GUIUtils::ColorToHexWithoutAlpha(
                                                  GUIConstants::settings().levelUpColors.levelUpLevelColor));
    else
      description = reagent;
  }
  _title->SetText(std::move(title));
  _desc->SetText(std::move(description));
}

void DungeonMilestoneTitleWidget::Init(const Dungeon& dungeon) {
  InitCustom(dungeon.ident(), DungeonLevel::Of(dungeon));
}

void DungeonMilestoneTitleWidget::InitCustom(const std::string& dungeonIdent, const DungeonLevel& level) {
  _dungeonName->SetText(Localized(LocalizationUtils::GetDungeonNameKey(dungeonIdent)));
  SetShown(_progress, !level.atMaxLevel);
  SetShown(_level, !level.atMaxLevel);
  SetShown(_nextLevel, !level.atMaxLevel);
  SetShown(_maxLevel, level.atMaxLevel);
  // At the maximum level the hidden parts keep their old texts, and no level beyond the last is
  // worded.
  if (level.atMaxLevel) return _maxLevel->SetText(level.maxLevelWording());
  _level->SetText(DungeonLevel::Wording(level.level));
  _nextLevel->SetText(DungeonLevel::Wording(level.level + 1));
  _progress->SetProgress(level.progress);
}

void DungeonMilestoneSummaryItemWidget::Created() {
  // The listener reads `_model` at the time of the tap, so it shows whatever Init stored last.
  _button->AddClickListener(this, [this] { TooltipLibrary::ShowDungeonBonusTooltip(&object(), _model); });
}

void DungeonMilestoneSummaryItemWidget::Init(DungeonBonusViewModel model) {
  _model = std::move(model);
  const bool isDrop = _model.groupName.starts_with("dl_drop");
  ShowIcon(_icon, _model.rewardIconFullPath);
  ShowIcon(_subIcon, isDrop ? "" : "Content/Icons/Dungeons/Rewards/resourse_up");
  // A drop's entry holds a single place, so its first row is the whole bonus. Other kinds may have
  // several rows, which are left to the tooltip.
  _bonusValue->SetText(isDrop && !_model.tooltipRows.empty() ? _model.tooltipRows.front().bonus : "");
  if (_model.groupName == "dl_run_time") _icon->rectTransform().SetSize({RunTimeIconSize, RunTimeIconSize});
}

void DungeonMilestoneSummaryWidget::Init(const std::vector<DungeonBonusViewModel>& bonuses) {
  object().SetActive(!bonuses.empty());
  // Removes the items of an earlier call, which would otherwise stay beside the new ones.
  GUIUtils::DestroyChildren(_contentRoot, true);
  for (const DungeonBonusViewModel& bonus : bonuses)
    LazyInjection<IGUILoader>()->LoadWidget<DungeonMilestoneSummaryItemWidget>(_contentRoot)->Init(bonus);
}

}  // namespace dungeons_gui
