/*
 * Fills the widgets that show what a town building gives at one level and at the next: production
 * speed, a numeric limit, a worker's level cap, or an effect on a reagent or dungeon. An Init
 * method reads the building's template and level, turns the values into localized text, and passes
 * it to the shared base, which handles arrows, icons and colours. The widgets don't watch the
 * building, so the caller has to run Init again after a level changes. Methods that adjust a
 * filled widget, such as those for locking, have to come after Init, which would overwrite their
 * text.
 */
#include "gui/town/bonuses/BonusWidgets.h"

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/player/IIndustryLibrary.h"
#include "game/dungeons/DungeonRoom.h"
#include "game/player/industries/IResourceFactory.h"
#include "game/player/workers/Worker.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/craft/info/MilestonePanel.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

namespace {

Color ChangeColor(bool isPositive) {
  const LevelUpColors& colors = GUIConstants::settings().levelUpColors;
  return isPositive ? colors.levelUpLevelColor : colors.levelDownColor;
}

// The key is built from the identifier, so a building "forge" needs a text under
// "building/forge/level_bonus".
std::string LevelBonusKey(const ITownBuilding& building) {
  return Format("building/{0}/level_bonus", building.ident());
}

}  // namespace

void BuildingInfoWidget::SetTextColor(const Color& color) { _currentValue->SetColor(color); }

void BuildingInfoWidget::ShowValues(std::string current, std::string next, const Color& color) {
  // Both tests on `next` have to stay above the line that moves it into the text, because a
  // moved-from string may be empty.
  _arrow->SetActive(!next.empty());
  _nextValue->object().SetActive(!next.empty());
  _currentValue->SetText(std::move(current));
  _nextValue->SetText(std::move(next));
  SetTextColor(color);
}

void BuildingInfoWidget::SetArrowSubIcon(bool show, bool isPositive) {
  _subIcon->object().SetActive(show);
  _subIcon->SetSprite(isPositive ? _positiveSubIcon : _negativeSubIcon);
}

// ---- factories

void BuildingFactoryWidget::InitCurrentValue(const ITownBuilding& building,
                                             const player::IResourceFactory& factory, int32_t fromLevel,
                                             bool fullData, bool asPositiveInfo, bool autoShowArrow) {
  // Passing the live production time makes Init show that speed and colour it by how it differs
  // from the level's own.
  Init(building, factory, fromLevel, fullData, asPositiveInfo, autoShowArrow, factory.ProductionTime());
}

void BuildingFactoryWidget::InitBaseValue(const ITownBuilding& building,
                                          const player::IResourceFactory& factory, int32_t fromLevel,
                                          bool fullData, bool asPositiveInfo, bool autoShowArrow) {
  // Without a live time, Init takes the speed from the level data alone and skips the comparison
  // with other effects.
  Init(building, factory, fromLevel, fullData, asPositiveInfo, autoShowArrow, std::nullopt);
}

void BuildingFactoryWidget::Init(const ITownBuilding& building, const player::IResourceFactory& factory,
                                 int32_t fromLevel, bool fullData, bool asPositiveInfo, bool autoShowArrow,
                                 std::optional<double> currentTime) {
  // The icon and name need only the resource type, so they are set even for a factory that the
  // library doesn't know. In that case the numbers stay as they were.
  GUIConstants::LoadResourceSprite(_resourceIcon, factory.resourceType());
  _description->SetText(Localized(LocalizationUtils::GetResourceNameKey(factory.resourceType())));
  const IndustryFactory* data = LazyInjection<IIndustryLibrary>()->TryGetValue(factory.Ident());
  if (!data) return;
  const double before = ProductionTimeAt(building, fromLevel, *data),
               after = ProductionTimeAt(building, fromLevel + 1, *data);
  // This is the time that the live one is compared with: the present level's for full data, the
  // next level's for a preview. Times are in milliseconds, so the smaller one is the faster.
  const double byLevel = fullData ? before : after;
  const bool isFaster = after < before;

  const ResourceColors& colors = GUIConstants::settings().resourceColors;
  Color color = currentTime && fullData ? colors.normalColor : DefaultColor;
  // A preview gets a change colour if the next level is faster, or if levels were lost, even when
  // the time stays the same. Base values use the level-up colours, live values the resource
  // colours.
  if (!fullData && (isFaster || !asPositiveInfo))
    color = !currentTime     ? ChangeColor(asPositiveInfo)
            : asPositiveInfo ? colors.positiveColor
                             : colors.negativeColor;
  // A difference means that other effects change the factory's speed, too. Below 1 ms it is rounding.
  if (currentTime && std::abs(*currentTime - byLevel) >= 1)
    color = *currentTime > byLevel ? colors.negativeColor : colors.positiveColor;

  const double now = currentTime.value_or(byLevel);
  // The next speed scales the live time by the ratio of the two levels, which keeps the other
  // effects. With 60000 ms before, 48000 ms after and a live time of 30000 ms, the next value is
  // for 24000 ms. The division happens only if the next level is faster.
  ShowValues(PerMinuteText(PerMinute(now)),
             fullData && isFaster ? PerMinuteText(PerMinute(now * after / before)) : "", color);
  SetArrowSubIcon(!fullData && autoShowArrow && (isFaster || !asPositiveInfo), asPositiveInfo);
}

std::string BuildingFactoryWidget::PerMinuteText(double count) const {
  return Localized("building/resource_per_min", Format("<size={0}>{1}</size>", _valueFontSize, count));
}

// Locking replaces the values with a zero rate. Unlocking restores the icon and opacity but not
// the numbers, so Init has to be called again to bring them back.
void BuildingFactoryWidget::SetIsLockedSate(bool isLocked) {
  _lockSubIcon->SetActive(isLocked);
  _resourceIcon->SetAlpha(isLocked ? 0.5f : 1);
  _description->SetAlpha(isLocked ? 0.5f : 1);
  if (isLocked) ShowValues(PerMinuteText(0), {}, DefaultColor);
}

void BuildingFactoryWidget::SetLockedReqText(int32_t levelToUnlock) {
  ShowValues(Localized("gui/general/description/required_building_level", levelToUnlock), {},
             DefaultColor.WithAlpha(0.5f));
}

// ---- the guild's size, and the highest levels of heroes and workers

void BuildingAbsValueWidget::Init(const ITownBuilding& building, int32_t fromLevel, int32_t toLevel,
                                  bool fullData, bool asPositiveInfo) {
  const TownBuildingTemplate::ClientData& client = building.template_().client;
  _description->SetText(Localized(LevelBonusKey(building)));
  const LevelInfo current = ExtractLevelInfo(building, fromLevel), next = ExtractLevelInfo(building, toLevel);
  if (current || next) SetIcon(_mainIcon, client.buy_building_icon_1);
  // Both texts start from this one value, so the difference between them comes from the levels
  // alone.
  const double original = GetOriginalValue(next, current);
  auto textOf = [&](const LevelInfo& info) {
    return Localized(client.bonus_format, BuffedValue(original, info));
  };
  SetArrowSubIcon(true, asPositiveInfo);
  // The next value is left empty when the level doesn't change it, which also hides the arrow.
  if (fullData)
    ShowValues(textOf(current), Differ(current, next) ? textOf(next) : "", DefaultColor);
  else
    ShowValues(textOf(next), {}, ChangeColor(asPositiveInfo));
}

void BuildingAbsValueWidget::SetIcon(const Ref<Image>& icon, const std::string& iconPath) {
  icon->object().SetActive(!iconPath.empty());
  if (!iconPath.empty()) GOUtils::LoadAddressableIcon(icon, iconPath);
}

void BuildingMasterWidget::Init(const ITownBuilding& building, int32_t fromLevel, bool fullData,
                                bool asPositiveInfo, bool autoInitTitle) {
  if (autoInitTitle) _description->SetText(Localized("building/worker_mechanic/level_bonus"));
  const player::Worker* worker = WorkerOf(building);
  // A building without a worker hides the whole widget; a later call with a worker shows it again.
  object().SetActive(worker);
  if (!worker) return;
  _requirementWidgetView->SetValue(worker->ident(), worker->level());
  auto capAt = [&](int32_t level) {
    return Localized("gui/window/blueprint/requirement/crafter/level", WorkerLevelCap(*worker, level));
  };
  SetArrowSubIcon(!fullData, asPositiveInfo);
  // A preview falls back to `fromLevel` if the building has no data for the level above, so at the
  // top level it shows the cap already reached.
  if (fullData)
    ShowValues(capAt(fromLevel), capAt(fromLevel + 1), DefaultColor);
  else
    ShowValues(capAt(building.GetLevelData(fromLevel + 1) ? fromLevel + 1 : fromLevel), {},
               ChangeColor(asPositiveInfo));
}

void SubtypeWidget::Show(std::vector<Ref<SubtypeWidget>>& widgets, const player::Worker* worker) {
  std::vector<std::string> subtypes;
  if (worker) subtypes = player::WorkerHelpers::GetWorkerBpSubtype(*worker);
  MakeAsMany(widgets, subtypes.size());
  // The loop runs over the widgets, not the subtypes, to hide those left from an earlier call.
  // With 2 subtypes and 5 widgets, two get icons and three are hidden; without a worker all are
  // hidden.
  for (size_t i = 0; i < widgets.size(); ++i) {
    widgets[i]->object().SetActive(i < subtypes.size());
    if (i < subtypes.size()) GUIConstants::LoadFilterIcon(widgets[i]->_icon, subtypes[i]);
  }
}

// ---- dungeons

void DungeonBonusWidget::SetLocked(bool isLocked) {
  // The opacity is set on a CanvasGroup, which dims the children too. A widget without one ignores
  // the call.
  if (Ref<CanvasGroup> group = object().Get<CanvasGroup>()) group->SetAlpha(isLocked ? 0.5f : 1);
}

// Only reagent and dungeon rest effects have a subject. For another effect, or a rest effect whose
// room isn't found, the result is empty and the icon stays unchanged.
std::optional<std::string> DungeonBonusWidget::ShowSubject(const BuffTemplate& buff) {
  if (buff.func_name == ModFunction::buff_dungeon_reagent_modifier) {
    GUIConstants::LoadReagentIcon(_mainIcon, ReagentOf(buff));
    return Localized(LocalizationUtils::GetReagentNameKey(ReagentOf(buff)));
  }
  if (buff.func_name != ModFunction::buff_dungeon_rest) {
    CustomLog::LogError(Format("Unsupported func: {0}", buff.func_name));
    return {};
  }
  const dungeons::DungeonRoom* room = RoomOf(buff);
  if (!room) return {};
  GUIConstants::LoadDungeonRoomIcon(_mainIcon, &room->template_());
  return Localized(LocalizationUtils::GetDungeonGroupNameKey(room->group()));
}

void BuildingDeltaWidget::InitLevelUp(const ITownBuilding& building, int32_t toLevel, bool fullData) {
  const LevelInfo info = ExtractLevelInfo(building, toLevel);
  if (!info || !info->buffTemplate) return CustomLog::LogError("buff template is null!");
  // A preview's caption depends on the building's own level: at level 3, info for level 3 is
  // called the current bonus and info for level 4 the next one. Without a subject the caption
  // isn't touched, but the value below is still set.
  if (std::optional<std::string> subject = ShowSubject(*info->buffTemplate))
    _description->SetText(fullData
                              ? *subject
                              : Localized(info->level == building.level() ? "building/current_level_bonus"
                                                                          : "building/next_level_bonus"));
  // For a preview the text is found in two steps: the identifier is put into the template's
  // format, and the result is the key that Localized fills with the bonus.
  _value->SetText(fullData
                      ? Localized(LevelBonusKey(building), "<size=48>" + BuffText(*info) + "</size>")
                      : Localized(FormatLoosely(building.template_().client.bonus_format, building.ident()),
                                  BuffText(*info)));
}

void BuildingDeltaWidget::InitWindowInfo(const ITownBuilding& building, int32_t fromLevel, bool fullData,
                                         bool asPositiveInfo) {
  InitLevelUp(building, fromLevel + 1, fullData);
  // InitLevelUp sets no colour, so it is chosen here.
  _value->SetColor(ChangeColor(asPositiveInfo));
}

// Call this after InitLevelUp or InitWindowInfo, since they write the same value text. If the next
// level has another kind of effect, their text stays.
void BuildingDeltaWidget::SetDungeonNameAsValue(const ITownBuilding& building) {
  const LevelInfo info = ExtractLevelInfo(building, building.level() + 1);
  if (!info || info->function() != ModFunction::buff_dungeon_rest) return;
  if (std::optional<std::string> place = ShowSubject(*info->buffTemplate)) _value->SetText(*place);
}

void CustomBuffSumBonusWidget::Init(const ITownBuilding& building) {
  const LevelInfo info = ExtractLevelInfo(building, building.level());
  if (!info || !info->buffTemplate) return CustomLog::LogError("not supported: none");
  const TownBuildingTemplate::ClientData& client = building.template_().client;
  _description->SetText(Localized(client.custom_bonus_title));
  // The effect at the current level decides what is counted: the bonuses with the same function
  // that the building has gathered so far.
  _value->SetText(Localized(client.custom_bonus_description,
                            Format("<size=42>{0}</size>", CountBonusesSoFar(building, info->function()))));
  // Called for the icon alone. The name it returns is dropped because the title comes from the
  // template.
  ShowSubject(*info->buffTemplate);
}

void CustomBuffSumBonusWidget::SetBuffState(bool active, bool isBuff) {
  const ResourceColors& colors = GUIConstants::settings().resourceColors;
  // `isBuff` matters only while `active` is true; otherwise the title gets the neutral colour.
  _description->SetColor(!active ? Rgb(0xE2CBC4) : isBuff ? colors.positiveColor : colors.negativeColor);
}

void DeltaValueBonusHistoryWidget::Init(const ITownBuilding& building, int32_t level) {
  const LevelInfo info = ExtractLevelInfo(building, level);
  if (!info || !info->buffTemplate)
    return CustomLog::LogError(Format("Can't get {0} for building: {1} at level: {2}",
                                      info ? "buffTemplate" : "levelInfo", building.ident(), level));
  // An effect without a subject clears the name, so that one from an earlier call doesn't stay
  // beside the new value.
  _description->SetText(ShowSubject(*info->buffTemplate).value_or(""));
  _value->SetText(Localized(LevelBonusKey(building), BuffText(*info)));
}

}  // namespace town_gui
