/*
 * Follows champions through hiring, promotion and the rewards that raise their rank. Each case
 * starts its own game, brings up a window or widget through a presenter, the reward service or a
 * show script, and then plays it to the end. The texts on screen are checked along the way, and in
 * the hiring and reward cases the roster's rank or the count of handled rewards as well.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/heroes/card/CharacterInfoWindowPresenter.h"
#include "gui/heroes/champions/ChampionPresenters.h"
#include "gui/heroes/champions/RankWidgets.h"
#include "gui/heroes/widgets/CharacterLevelUpAnimation.h"
#include "tests/support/PlayedGame.h"

using namespace heroes_gui;

TEST_CASE("a champion can be hired, and promoted up to the highest rank") {
  demo::PlayedGame game("as veteran", "champions");
  auto& roster = game.Get<ICharacterManager>();
  NewPresenter<ChampionHireWindowPresenter>()->ShowWindow(roster.GetChampion("champ_2"));
  // The hire window uses the same updateRankButton as a promotion does on the card.
  game.Play(R"(shot hire
               tap updateRankButton
               expect ChampionUnlockedWindow/"Mayor Prudence"
               shot joined
               tap "Continue")");
  CHECK(roster.GetChampion("champ_2")->rank() == 1);

  // The points have to pay for two promotions, because the script takes champ_1 from rank 1 to
  // rank 3 without adding more. At rank 3 the button must be gone.
  roster.AddRankUpExp("champ_1", 50);
  NewPresenter<CharacterInfoWindowPresenter>()->ShowChampions(roster.champions(), 0);
  game.Play(R"(tap updateRankButton
               expect currentRank/"Rank 1"
               until ChampionRankUpWindow/"Continue"
               expect "+20% Main stat"
               shot promoted
               tap "Continue"
               tap updateRankButton
               tap "Continue"
               expect header/"Rank 3"
               expect no updateRankButton
               shot highest)");
}

TEST_CASE("a champion's skill tells which rank improves it") {
  demo::PlayedGame game("as veteran", "champion-skill");
  game.Play(R"(show { "use": "heroSkillInFull", "width": 900 })");
  // The widget exists only after the show script has run. Init then fills it from champ_1, whose
  // effect is +10% now and +20% at rank 2.
  SceneObject::FindByName("Showcase")
      ->GetInChildren<ChampionSkillWidget>()
      ->Init(*game.Get<ICharacterManager>().GetChampion("champ_1"));
  game.Play(R"(expect "Improves at rank 2"
               tap nextRankInfo
               hide
               expect currentRankEffect/"+10% Main stat"
               expect nextRankEffect/"+20% Main stat"
               shot next)");
}

TEST_CASE("the window of a promotion can be closed only when it has shown the champion's new stats") {
  demo::PlayedGame game("as veteran", "champion-stats");
  NewPresenter<ChampionRankUpWindowPresenter>()->Show(game.Get<ICharacterManager>().GetChampion("champ_1"),
                                                      true);
  Ref<SceneObject> window = SceneObject::FindByName("ChampionRankUpWindow");
  // Puts the window straight into its stats step: the skill part is hidden, the stat part is
  // shown, and the animation starts from the stat change.
  window->FindDeep("nextSkillContent")->SetActive(false);
  window->FindDeep("nextStatContent")->SetActive(true);
  window->Get<CharacterLevelUpAnimation>()->PlayAnimation(ModFunction::action_change_stats);
  // After 0.6 the stats are still changing, so there must be no way to continue yet. Once
  // "Continue" appears, the gain of +8 combat must already be readable.
  game.Play(R"(wait 0.6
               expect no "Continue" 0
               shot midway now
               until "Continue"
               expect combat/"+8" 0
               shot revealed)");
}

TEST_CASE("a champion's reward is acknowledged once, even if the champion is unknown") {
  demo::PlayedGame game("as veteran");
  auto& rewards = game.Get<economy::IRewardTaskService>();
  int shown = 0;
  // Counts handled rewards. The checks compare exact totals, so a reward reported twice fails just
  // like one that is never reported.
  Subscription told = rewards.onRewardHandled.Add([&](const auto&, const auto&) { ++shown; });
  auto show = [&](std::string champion) {
    rewards.HandleReward(
        std::make_shared<const Reward>(
            Reward{.type = RewardType::champion_rank, .item = std::move(champion), .count = 3}),
        {.handleContext = economy::RewardHandleContext::ForceShow, .handleRewardsByMyself = true});
  };
  // The count is the rank that has been reached, so 3 makes the window start from "Rank 2". It
  // comes from the reward and not from the roster, where champ_1 is still at rank 1 in this setup.
  show("champ_1");
  game.Play("expect currentRank/\"Rank 2\" \n until \"Continue\"");
  // Showing the window isn't enough: the reward counts as handled only after the player has tapped
  // "Continue".
  CHECK(shown == 0);
  game.Play("tap \"Continue\" \n wait 1");
  CHECK(shown == 1);
  show("champ_2");
  game.Play("expect skillLevel/\"3\" \n tap \"Continue\" \n wait 1 \n allow \"nobody\"");
  CHECK(shown == 2);
  // No champion has this name, so there is no window to close. The reward must still be reported,
  // or whoever waits for it would wait forever.
  show("nobody");
  game.Play("wait 0.1");
  CHECK(shown == 3);
}
