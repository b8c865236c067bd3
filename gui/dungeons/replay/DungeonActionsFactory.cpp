/*
 * Turns each record of a dungeon run's log into an action that plays the record in the run window.
 * CreateFor picks a class by the record's type, and the class parses the record's arguments when
 * it is constructed. The action must be bound to a context before Process is called: the first
 * call runs Start, later calls run Continue, and Completed is returned once the action is
 * canceled. Animations end actions through callbacks that come back into the same action. One flag
 * is shared by all actions through the context: whether the consumable has already been broken.
 */
#include "gui/dungeons/replay/DungeonActionsFactory.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/GUISound.h"
#include "core/commands/payloads/heroes/DungeonLogArgs.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "game/data/dungeons/IHazardLibrary.h"
#include "game/dungeons/CheckMaths.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/core/IGUILoader.h"
#include "gui/dungeons/map/DungeonCheckView.h"
#include "gui/dungeons/map/DungeonMapPresenter.h"
#include "gui/dungeons/replay/DungeonRunRewards.h"
#include "gui/dungeons/replay/IDungeonLogicContextProvider.h"
#include "gui/dungeons/replay/IDungeonRunWindowAdaptor.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "gui/widgets/feedback/CheckWidgets.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

namespace {

using Piece = DungeonRunCheckRewardAnimation;

constexpr const char *GoodGlow = "Dungeon_Glow_Good", *OkGlow = "Dungeon_Glow_OK";

void PlaySound(GUISound sound) { AudioHelper::PlaySound(AudioHelper::SoundGroup::BaseAdventures, sound); }

// Null for an ident that the library doesn't know, so callers must check the result.
const HazardTemplate* FindHazard(const std::string& ident) {
  return LazyInjection<IHazardLibrary>()->TryGetValue(ident);
}

// Splits the rewards into single items.
std::vector<Reward> PiecesOf(std::span<const RewardNode> nodes) {
  std::vector<Reward> pieces;
  for (const RewardNode& node : nodes) {
    Reward piece{.type = node.type, .item = node.item, .count = 1};
    // The rarity is stored as text whatever its JSON type; a value that isn't text is converted
    // first.
    if (const Json* rarity = node.args.Find("rarity"))
      piece.args.Set("rarity", rarity->isText() ? rarity->AsText() : rarity->ToText());
    // A node with count 3 gives three pieces of count 1. A negative count gives none; without the
    // clamp, -1 would turn into a huge size_t.
    pieces.insert(pieces.end(), size_t(std::max(node.count, 0)), piece);
  }
  return pieces;
}
std::vector<Reward> PiecesOf(const std::string& reagent, int32_t count) {
  return PiecesOf(std::array{RewardNode{reagent, count, RewardType::reagent}});
}

// ---- base classes of the actions

// Shows one record of the log with an animation, which usually calls Cancel to complete the action. The
// animation may continue during the next record, so its callbacks hold a shared_ptr to the action.
class DungeonAction : public IDungeonActionPlayer, public std::enable_shared_from_this<DungeonAction> {
 public:
  // Canceled also means finished normally: there is no separate flag for success.
  bool canceled() const final { return _canceled; }
  void Cancel() final { _canceled = true; }
  void Bind(IDungeonLogicContextProvider& contextProvider) final { _context = &contextProvider; }

  // An action that cancels itself in Start is Completed within the same call. If a callback
  // cancels it between two calls, Continue still runs once more before Completed is returned, and
  // SpendStaminaAction relies on that.
  ActionPlayerState Process(int32_t logIndex) final {
    _logIndex = logIndex;
    Try([this] {
      if (std::exchange(_isStarted, true))
        Continue();
      else
        Start();
    });
    return _canceled ? ActionPlayerState::Completed : ActionPlayerState::InProgress;
  }

 protected:
  virtual void Start() = 0;
  virtual void Continue() {}

  // Wraps a step for use as an animation callback. The captured self keeps the action alive until
  // the callback is released, so steps may capture a plain `this`. It needs an action owned by a
  // shared_ptr, so it can't be called from a constructor.
  Delegate<> Later(std::function<void()> step) {
    return {_context, [self = shared_from_this(), step = std::move(step)] { self->Try(step); }};
  }
  Delegate<> Done() {
    return Later([this] { Cancel(); });
  }

  IDungeonLogicContextProvider& context() const { return *_context; }
  IDungeonRunWindowAdaptor& window() const { return _context->windowAdaptor(); }
  Ref<TweenAnimationWatcher> watcher() const { return _context->animationWatcher(); }
  Ref<SceneObject> mapParent() const { return &_context->map().parent()->object(); }
  // Throws if the check is absent or replaced. Steps run inside Try, so a record with a bad index
  // ends its action instead of stopping the replay.
  DungeonCheckView& Check(int32_t index) const {
    const Ref<DungeonCheckView> check = _context->map().GetCheck(index);
    if (!check || check->isReplaced()) throw OutOfRangeError(Format("The run has no check {0}", index));
    return *check;
  }

  // Shows an icon over a check. The action is complete when the icon's animation ends.
  void ShowResult(DungeonCheckView& check, float delay, std::string_view spritePath, std::string_view sprite,
                  const char* glow, GUISound sound) {
    const auto widget = AnimationHelper::AnimateCheck(mapParent(), watcher(), delay, spritePath, sprite, glow,
                                                      Done(), [sound] { PlaySound(sound); });
    widget->transform().SetPosition(check.checkAnimationRoot->transform().position());
    // Only a widget that came from a pool has a pool object to register with the window.
    if (widget->poolObject()) window().RegisterUsedPoolObject(widget->poolObject());
  }

  struct Dropping {
    Ref<SceneObject> parent;
    Vector3 position;
    float delayStep = 0.06f;
    Piece::Direction direction = Piece::Direction::All;
    // With the default 0 the first piece completes the action while the others are still flying.
    // The index must be below the number of pieces, or nothing completes the action.
    size_t decisive = 0;  // the action is complete when this reward is collected
  };
  // The rewards jump out of `how.position`, and fly one by one to the row of collected rewards.
  void Drop(const std::vector<Reward>& pieces, const Dropping& how) {
    // Without pieces no callback would ever complete the action, so it ends here.
    if (pieces.empty()) return Cancel();
    PlaySound(GUISound::adv_drop_spawned);
    for (size_t i = 0; i < pieces.size(); ++i) {
      const Ref<Piece> piece = _context->guiLoader().LoadWidget<Piece>(how.parent);
      piece->transform().SetPosition(how.position);
      piece->Show(pieces[i], _logIndex);
      // Each piece hands its reward to the window, but only the decisive one ends the action. If
      // this action broke the consumable, the end also waits for the consumable's closing
      // animation.
      auto onReady = [this, piece, decides = i == how.decisive] {
        if (decides) {
          if (_consumable)
            _consumable->AnimateBreakConsumable(Done());
          else
            Cancel();
        }
        window().TakeRewardFromWidget(*piece);
      };
      // The starts are staggered: with a step of 0.06 the third piece, index 2, starts after a
      // delay of 0.12.
      watcher()->RegisterTween(piece->Animate(Later(onReady), float(i) * how.delayStep, how.direction));
    }
  }

  // Shows how the consumable breaks, but only once in a replay, and then calls `then`.
  void UseConsumable(std::function<void()> then) {
    // The flag lives in the context, so it outlasts this action. A later action finds it set, goes
    // straight to `then`, and leaves its own _consumable null, which makes Drop finish without the
    // closing animation.
    if (std::exchange(_context->dungeonLogicData().isConsumableAnimationStarted, true)) return then();
    const Ref<Image> icon = window().GetConsumableIcon();
    _consumable = AnimationHelper::AnimateConsumableBreak(icon->object().parent(), watcher(), icon,
                                                          Later(std::move(then)));
    _consumable->transform().SetPosition(icon->transform().position());
  }

 private:
  // An exception in a step cancels the action; otherwise the replay would wait for a callback that
  // may never come.
  void Try(const std::function<void()>& step) {
    if (!CatchAndLog("a step of a run's replay", step)) Cancel();
  }

  // Not owned. It is null until Bind, and must outlive the action and its pending callbacks.
  IDungeonLogicContextProvider* _context = nullptr;
  // Set only in the action that itself started the consumable's animation.
  Ref<AnimatedBreakConsumableWidget> _consumable;
  int32_t _logIndex = 0;
  bool _isStarted = false, _canceled = false;
};

template <class Args>
class DungeonActionGenericPlayer : public DungeonAction {
 public:
  // The arguments are parsed here, so an exception from malformed ones reaches CreateFor, not the
  // replay.
  explicit DungeonActionGenericPlayer(const AnyRecord& raw) : args(FromJson<Args>(ToJson(raw))) {}

 protected:
  const Args args;
};

class EmptyAction final : public DungeonAction {
  void Start() override { Cancel(); }
};

// Fast forward doesn't shorten this wait.
class WaitForSecondsAction final : public DungeonActionGenericPlayer<double> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override { _startTime = TheClock().realTime(); }
  // The time is checked only when Process is called. A wait of 1.5 started at 10.0 ends on the
  // first call at 11.5 or later, and even a wait of 0 needs a second call.
  void Continue() override {
    if (TheClock().realTime() - _startTime >= args) Cancel();
  }

  double _startTime = 0;
};

// ---- the characters' skill checks

class CharacterToCheckAction final : public DungeonActionGenericPlayer<CharacterToCheckArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    // Canceling first completes the action in this call, whether or not the character is found;
    // nothing here is animated.
    Cancel();
    const RKTeamHero* member = context().team().characters.Find(args.character);
    if (!member) return CustomLog::LogError(Format("The run's team has no character {0}", args.character));
    if (const CharacterPtr character =
            context().characterManager().GetCharacter(args.character, member->type))
      Check(args.check)
          .SetCharacter(*character,
                        CheckMaths::GetCheckDifficulty(args.difficulty, args.character_stat_value), false);
  }
};

class StatCheckAction final : public DungeonActionGenericPlayer<StatCheckArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    using enum CheckDifficulty;
    DungeonCheckView& check = Check(args.check);
    check.SetStatus(CheckStatus::in_progress);
    const CheckDifficulty result = CheckMaths::GetCheckDifficulty(args.difficulty, args.character_stat_value);
    // Any result other than easy or normal gets an empty glow name.
    const char* glow = result == easy ? GoodGlow : result == normal ? OkGlow : "";
    ShowResult(check, GUIConstants::settings().dungeonRunWalkthrough.dungeonCheckScaleTime,
               GUIConstants::CHECK_RESULT_DIFFICULTY_PATH, NameOf(result), glow,
               GUISound::adv_difficulty_semaphore_check);
  }
};

class ThrowLuckAction final : public DungeonActionGenericPlayer<ThrowLuckArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    if (args.is_lucky != 1) return Cancel();
    ShowResult(Check(args.check), 0, GUIConstants::STAT_SPRITE_PATH, "luck", GoodGlow,
               GUISound::adv_luck_check);
  }
};

class SpendStaminaAction final : public DungeonActionGenericPlayer<SpendStaminaArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    const int32_t before = args.character_stamina_prev;
    // A base below 1 is replaced by the stamina before the check. For example, 80 before, a value
    // of 25 and a base of 0 animate from 80 to 55 with a base of 80.
    AnimationHelper::AnimateStaminaSpend(
        mapParent(), watcher(), before, args.base_stamina >= 1 ? args.base_stamina : before,
        before - args.value, Check(args.check).transform().position(), Later([this] { OnSpent(); }),
        [] { PlaySound(GUISound::adv_spend_stamina); });
  }
  // If the character died, the action goes on until the map has canceled that character's checks;
  // otherwise it ends with the stamina animation.
  void OnSpent() {
    if (args.is_death == 0) return Cancel();
    context().map().CancelChecksForCharacter(args.character, Check(args.check), watcher(), Done());
  }
  void Continue() override {
    // Cancel usually comes from a callback between two calls of Process, so this is the last call,
    // and the check is marked finished here.
    if (canceled()) Check(args.check).SetStatus(CheckStatus::finished);
  }
};

// ---- rewards

class ReagentRewardAction final : public DungeonActionGenericPlayer<ReagentRewardArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    Drop(PiecesOf(args.reagent, args.value), {mapParent(), Check(args.check).transform().position()});
  }
};

class AdditionalRewardAction final : public DungeonActionGenericPlayer<AdditionalRewardArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    Drop(PiecesOf(args.nodes), {mapParent(), Check(args.check).transform().position()});
  }
};

class IncreaseReagentsAction final : public DungeonActionGenericPlayer<IncreaseReagentsArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    // This guard comes before UseConsumable, so a record without extra items doesn't use up the
    // single breaking animation. It also keeps `extra - 1` below from wrapping around.
    if (args.extra < 1) return Cancel();
    UseConsumable([this, spawn = window().GetBonusReagentsSpawn()] {
      // The last piece is decisive here: 5 extra items make index 4 the one that completes the
      // action, so the next record waits until all are collected.
      Drop(PiecesOf(args.item, args.extra),
           {window().GetRewardRoot(), spawn, 0.02f, Piece::Direction::Left, size_t(args.extra) - 1});
    });
  }
};

// ---- hazards

class HazardFlowAction final : public DungeonAction {
  void Start() override {
    std::vector<const HazardTemplate*> hazards;
    // Idents that the library doesn't know are left out, and the predicate accepts every hazard
    // that remains.
    for (const std::string& ident : context().hazards())
      if (const HazardTemplate* hazard = FindHazard(ident)) hazards.push_back(hazard);
    window().SetEffects(hazards, [](const HazardTemplate&) { return true; });
    Cancel();
  }
};

class ThrowHazardAction final : public DungeonActionGenericPlayer<ThrowHazardArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    const HazardTemplate* hazard = FindHazard(args.hazard);
    if (!hazard) return Cancel();
    const Vector3 place = Check(args.check).checkAnimationRoot->transform().position();
    // The first callback disables the effect in the window, the second completes the action.
    AnimationHelper::AnimateHazardDestroy(mapParent(), watcher(), 0, hazard->client.icon,
                                          Later([this, hazard] { window().DisableEffect(*hazard); }), Done())
        ->transform()
        .SetPosition(place);
  }
};

class HazardConsumedAction final : public DungeonActionGenericPlayer<HazardConsumedArgs> {
  using DungeonActionGenericPlayer::DungeonActionGenericPlayer;
  void Start() override {
    const HazardTemplate* hazard = FindHazard(args.hazard);
    if (!hazard) return Cancel();
    UseConsumable([this, hazard] { Shatter(*hazard); });
  }
  // The callbacks below run after this method has returned. They may refer to the hazard because
  // it is the library's template, not a local copy.
  void Shatter(const HazardTemplate& hazard) {
    const Vector3 place = window().GetConsumableHazardDeactivatePosition();
    // If other hazards are still active, the next one doesn't wait for the rewards of this one.
    auto disable = [this, &hazard] {
      window().DisableEffect(hazard);
      if (window().GetActiveHazardCount() != 0) Cancel();
    };
    // This may run after `disable` has already canceled the action. The rewards still drop, since
    // the callbacks keep the action alive and canceling again changes nothing.
    auto drop = [this, place] { Drop(PiecesOf(args.nodes), {mapParent(), place, 0.1f}); };
    const auto widget = AnimationHelper::AnimateHazardDestroy(mapParent(), watcher(), 0, hazard.client.icon,
                                                              Later(disable), Later(drop));
    watcher()->RegisterTween(
        TweenMove(widget, place, 0.2f).From(window().GetBonusReagentsSpawn()).SetEase(Ease::outCirc));
  }
};

// A new log type needs a case here, with a class whose argument type matches the record.
// HazardFlowAction takes no arguments, as it reads the hazards from the context.
std::shared_ptr<DungeonAction> ActionFor(const RKDungeonLog& log) {
  using enum LogTypes;
  switch (log.type) {
    case character_to_check:
      return std::make_shared<CharacterToCheckAction>(log.args);
    case stat_check:
      return std::make_shared<StatCheckAction>(log.args);
    case reagent_reward:
      return std::make_shared<ReagentRewardAction>(log.args);
    case add_rewards:
    case add_bonus_rewards:
      return std::make_shared<AdditionalRewardAction>(log.args);
    case spend_stamina:
      return std::make_shared<SpendStaminaAction>(log.args);
    case hazard_flow:
      return std::make_shared<HazardFlowAction>();
    case wait_for_seconds:
      return std::make_shared<WaitForSecondsAction>(log.args);
    case throw_luck:
      return std::make_shared<ThrowLuckAction>(log.args);
    case increase_reagents:
      return std::make_shared<IncreaseReagentsAction>(log.args);
    case throw_bonus_from_hazard:
      return std::make_shared<ThrowHazardAction>(log.args);
    case consumable_bonus_from_hazard:
      return std::make_shared<HazardConsumedAction>(log.args);
    default:
      CustomLog::LogWarning(Format("Unable to find action for {0}", log.type));
      return nullptr;
  }
}

}  // namespace

// Never returns null. A type without an action, or arguments that fail to parse, give an
// EmptyAction, which completes on its first Process, so the replay moves on to the next record.
std::shared_ptr<IDungeonActionPlayer> DungeonActionsFactory::CreateFor(const RKDungeonLog& log) {
  std::shared_ptr<DungeonAction> action;
  CatchAndLog("a record of a run's log", [&] { action = ActionFor(log); });
  return action ? action : std::make_shared<EmptyAction>();
}

}  // namespace dungeons_gui
