/*
 * Fills and shows the window with the rewards of a dungeon's levels. Load makes a view model for
 * each level from 1 to the maximum, keeps those with something to show, loads the window and gives
 * the list to its carousel. Summarize then groups the bonuses already reached, taking that list
 * back from the carousel, so it must run after Load. With custom data there is no summary, and the
 * level comes from the caller.
 */
#include "gui/dungeons/milestones/DungeonMilestonePresenter.h"

#include <charconv>
#include "game/data/dungeons/DungeonLevelInfoTemplate.h"
#include "game/dungeons/Dungeon.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Text.h"

namespace dungeons_gui {

namespace {

// How the names of bonuses begin, in the order of the summary.
constexpr std::array<std::string_view, 4> BonusTypes{"dl_drop", "dl_rest_time", "dl_run_time", "dl_exp"};

// Returns 15 for "+15%", and 0 if the text isn't a whole percentage.
int64_t Percents(const std::string& bonus) {
  const std::string plain = ReplaceAll(bonus, "%", "");
  std::string_view digits = Trim(plain);
  // std::from_chars accepts a minus sign but no plus sign, so "+15" has to become "15" first.
  if (digits.starts_with('+')) digits.remove_prefix(1);
  int32_t number = 0;
  const char* end = digits.data() + digits.size();
  // The number counts only if the whole text was read: "1.5" stops at the point and gives 0. For
  // an empty text, or digits too large for int32_t, the end is reached too, but `number` is then
  // still 0.
  return std::from_chars(digits.data(), end, number).ptr == end ? number : 0;
}

void AddRow(DungeonBonusViewModel& bonus, const std::string& value, const std::string& text) {
  auto row = std::ranges::find(bonus.tooltipRows, text, &DungeonBonusTooltipRowViewModel::text);
  // The first value of a place is kept as written. From the second on, the row becomes a sum:
  // "+10%" and "+5%" give "+15%", and a negative sum brings its own minus sign.
  if (row == bonus.tooltipRows.end()) return bonus.tooltipRows.push_back({value, text});
  const int64_t sum = Percents(row->bonus) + Percents(value);
  row->bonus = Format("{0}{1}%", sum > 0 ? "+" : "", sum);
}

}  // namespace

void DungeonMilestonePresenter::ShowDungeonMilestoneInfo(const DungeonListItemData& dungeonData) {
  const Dungeon& dungeon = *dungeonData.dungeon();
  Load(dungeon, DungeonLevel::Of(dungeon));
  _window->summaryWidget->Init(Summarize(_milestones.items(), dungeon.level()));
  _window->Show();
}

void DungeonMilestonePresenter::ShowDungeonMilestoneInfoWithCustomFakeData(
    const DungeonListItemData& dungeonData, const DungeonLevel& level) {
  Load(*dungeonData.dungeon(), level);
  _window->Show();
}

void DungeonMilestonePresenter::Load(const Dungeon& dungeon, const DungeonLevel& level) {
  std::vector<DungeonLevelUpViewModel> milestones;
  int32_t next = 0;
  for (int32_t number = 1; number <= dungeon.maxLvl(); ++number) {
    DungeonLevelUpViewModel milestone = _service.CreateViewModel(dungeon, number);
    if (milestone.dungeonIdent.empty()) continue;
    // Levels start at 1, so 0 means not found yet. At level 3, if level 4 has no reward and level
    // 5 has one, `next` is 5.
    if (next == 0 && number > level.level) next = number;
    milestones.push_back(std::move(milestone));
  }
  _window = LoadWindow<DungeonMilestoneWindow>();
  _window->dungeonTitleWidget->InitCustom(dungeon.ident(), level);
  _milestones.Init(
      _window->carouselView,
      [reached = level.level, next](DungeonMilestoneView& view, const DungeonLevelUpViewModel& milestone) {
        view.Init(milestone, reached, next);
      });
  _milestones.Show(std::move(milestones));
}

std::vector<DungeonBonusViewModel> DungeonMilestonePresenter::Summarize(
    std::span<const DungeonLevelUpViewModel> milestones, int32_t dungeonLevel) {
  std::vector<DungeonBonusViewModel> summary;
  for (size_t order = 0; order < BonusTypes.size(); ++order) {
    for (const DungeonLevelUpViewModel& milestone : milestones) {
      const DungeonLevelInfoTemplate& info = *milestone.levelInfo;
      if (milestone.newLevel > dungeonLevel || !milestone.room) continue;
      if (info.type != DungeonLevelInfoTemplate::Type::bonus || !info.name.starts_with(BonusTypes[order]))
        continue;

      const std::string& place = milestone.room->group();
      // Only drops get the place in their name and so one entry for each place, while "dl_exp"
      // from two places makes one entry with two rows.
      const std::string name = std::string(BonusTypes[order]) + (order == 0 ? "_" + place : "");
      auto bonus = std::ranges::find(summary, name, &DungeonBonusViewModel::groupName);
      if (bonus == summary.end())
        bonus = summary.insert(bonus, {int32_t(order),
                                       name,
                                       milestone.rewardIconFullPath,
                                       milestone.rewardSubIconFullPath,
                                       milestone.rewardRightBottomCornerIconFullPath,
                                       Localized(info.l10n),
                                       {}});
      AddRow(*bonus, info.count_override, Localized(LocalizationUtils::GetDungeonGroupNameKey(place)));
    }
  }
  return summary;
}

}  // namespace dungeons_gui
