/*
 * Draws one quest as a side bar card whose look, badge, claim text and width depend on the widget
 * type. Init works out whether the quest is complete, then Fill sets everything from a QuestInfo.
 * Fill stores the type first, since its helpers read it from the field, and sets the width last,
 * since this depends on the texts.
 */
#include "gui/quests/bar/QuestItemSideBarWidget.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/goals/quests/Quest.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/quests/common/QuestIconWidget.h"
#include "gui/widgets/CustomProgressBar.h"

namespace quests_gui {

namespace {

// The quest `battlePassMain` stands for the battle pass's current day, and is complete with it. On the last
// day, it is complete if the free final reward can be claimed.
bool IsComplete(const Quest& quest) {
  LazyInjection<rewards::IBattlePassManager> manager;
  rewards::BattlePassPtr pass = manager->current();
  // Other quests, and the main one when no battle pass is running, use the quest's own flag.
  if (quest.questType() != QuestType::battlePassMain || !pass) return quest.completed();
  // current_day equals the number of days on the last one, for example 7 of 7.
  if (pass->current_day == std::ssize(pass->days)) return manager->CanClaimMainReward(false);
  // Without a current day, the quest counts as incomplete.
  return manager->currentDay() && manager->currentDay()->is_complete;
}

}  // namespace

QuestItemSideBarWidget::Type QuestItemSideBarWidget::DetermineQuestType(QuestType questType) {
  switch (questType) {
    case QuestType::story:
      return Type::Story;
    case QuestType::battlePassMain:
      return Type::BattlePassMain;
    case QuestType::battlePass:
      return Type::BattlePass;
    case QuestType::bountyBoard:
      return Type::Clan;
    // Every other quest type becomes Common, which has no badge and gets no extra width for one.
    default:
      return Type::Common;
  }
}

void QuestItemSideBarWidget::OnCreated() {
  // The authored size must be saved before Fill changes the width. Fill adds to this saved value,
  // so filling the card repeatedly doesn't make it grow.
  _defaultSize = rectTransform().size();
  _selector->AddClickListener(this, [this] { onClick.Raise(_index); });
}

void QuestItemSideBarWidget::Init(const Quest& quest, Type type, const std::string& iconOverride) {
  QuestInfo info(quest);
  // Replaces the quest's own flag, which isn't enough for the main battle pass quest, before Fill
  // reads it.
  info.isComplete = IsComplete(quest);
  Fill(info, type);
  // Must follow Fill, which sets the quest's normal icon.
  if (!iconOverride.empty()) _icon->InitIconOverride(iconOverride);
}

void QuestItemSideBarWidget::Fill(const QuestInfo& info, Type type) {
  _questWidgetType = type;
  SetLook(info);
  SetBadge();
  _iconBackground->object().SetActive(type != Type::BattlePassMain);
  _titleCanvasGroup->SetAlpha(info.isComplete ? _completeBattlePassAlpha : 1);
  _canvasGroup->SetAlpha(info.isComplete ? _completeAlpha : _normalAlpha);
  _icon->Init(info);
  _title->SetText(info.title);
  _claimRewardTitle->SetText(Localized(ClaimTextKey()));
  // The claim text and the progress bar exclude each other: a complete quest shows the text, an
  // incomplete one the bar.
  _claimRewardTitle->object().SetActive(info.isComplete);

  Ref<SceneObject> bar = _progress->object().parent();
  bar->SetActive(!info.isComplete);
  // With no maximum, the progress is made transparent rather than inactive.
  _progress->object().GetOrAdd<CanvasGroup>()->SetAlpha(info.maxProgress == 0 ? 0 : 1);
  _progress->SetProgress(info.currentProgress, info.maxProgress);

  // Measured after the texts are set. If the title needs 180, the claim text 220 and the default
  // width is 60, the title gets 180 and a complete Common card 60 + 220 = 280. Other types add
  // BadgeOffset.
  float width = ExtraTitlePreferedWidth();
  _title->rectTransform().SetWidth(width);
  bar->transform().rect()->SetWidth(width);
  if (info.isComplete) width = std::max(width, _claimRewardTitle->preferredWidth());
  rectTransform().SetWidth(_defaultSize.x + width + (type == Type::Common ? 0 : BadgeOffset));
}

float QuestItemSideBarWidget::ExtraTitlePreferedWidth() const {
  // The main battle pass card has a minimum width, however short its title is.
  return std::max(_title->preferredWidth(),
                  _questWidgetType == Type::BattlePassMain ? MIN_BATTLE_PASS_QUEST_WIDTH : 0);
}

void QuestItemSideBarWidget::SetLook(const QuestInfo& info) {
  bool isPass = _questWidgetType == Type::BattlePass || _questWidgetType == Type::BattlePassMain;
  const QuestsGuiSettings& masks = GUIConstants::settings().questsGuiSettings;
  Color paper = info.questType == QuestType::story ? masks.paperStoryQuestMask : masks.paperNormalQuestMask;
  // The battle pass has its own background. Other quests always keep the one chosen by their ident.
  if (isPass)
    _backgroundImage->SetSprite(_battlePassVariant);
  else if (!_backgroundVariants.empty())
    _backgroundImage->SetSprite(
        _backgroundVariants[std::hash<std::string>()(info.ident) % _backgroundVariants.size()]);
  // White leaves the battle pass sprite in its own colours; the paper colours tint the other
  // backgrounds.
  _backgroundImage->SetColor(isPass ? Color::White() : paper);
  _progressBackGround->SetSprite(isPass ? _progressBackBattlePass : _progressBackNormal);
  _progress->SetInProgressSprite(isPass ? _progressForegroundBattlePass : _progressForegroundNormal);
  _title->SetColor(isPass ? _textColorBattlePass : _textColorNormal);
  _title->SetMaterial(isPass ? _textMaterialBattlePass : _textMaterialNormal);
  _iconBackground->SetColor(isPass ? _iconBackColorBattlePass : _iconBackColorNormal);
}

void QuestItemSideBarWidget::SetBadge() {
  _badge->object().SetActive(_questWidgetType != Type::Common);
  auto data = std::ranges::find(_badgeDatas, _questWidgetType, &BadgeData::type);
  // A type without an entry gets a null sprite instead of reading past the end of the list.
  _badge->SetSprite(data == _badgeDatas.end() ? nullptr : data->badge);
}

// A battle pass task only reports completion. The main quest says that a reward is available when
// the day has a free claim but no premium one; with both, or with no current day, it uses the
// common claim text.
std::string_view QuestItemSideBarWidget::ClaimTextKey() const {
  if (_questWidgetType == Type::BattlePass) return QuestComplete;
  if (_questWidgetType != Type::BattlePassMain) return ClaimReward;
  const rewards::BattlePassDay* day = LazyInjection<rewards::IBattlePassManager>()->currentDay();
  return day && day->is_free_claim && !day->is_premium_claim ? RewardAvailable : ClaimReward;
}

}  // namespace quests_gui
