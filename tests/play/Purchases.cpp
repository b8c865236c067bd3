#include <functional>

#include "core/network/RKMessage.h"
#include "core/start/GameConnection.h"
#include "demo/Town.h"
#include "demo/tour/Books.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/heroes/ICharacterManager.h"
#include "game/shop/grid/MapArithmetic.h"
#include "game/shop/items/IShopItemsManager.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace heroes;
using demo::Books;

namespace {

// A game that can go back to where it was: while `isKept` is false the town forgets what the client reports.
struct Till : demo::PlayedGame {
  Till() : PlayedGame("as veteran \n allow \"connection was lost\"") {
    Play("jump 1h \n wait 2");  // what takes time is over
    stage().town().hall().standIn = [this](const network::RKMessage& heard) { return AnswerTo(heard); };
  }

  std::optional<std::vector<demo::Answer>> AnswerTo(const network::RKMessage& heard) const {
    if (heard.cmd_id == demo::TownHall::Report)
      return isKept ? std::nullopt : std::optional(std::vector<demo::Answer>());
    if (!refuses || heard.transaction_id == 0) return std::nullopt;
    auto refusal = std::make_shared<network::RKMessage>();
    refusal->cmd_id = "xclient.transaction_rollback";
    refusal->transaction_id = heard.transaction_id;
    refusal->session_id = heard.session_id;
    refusal->args.text = R"({"error_msg": "no", "fatal": 0})";
    demo::Answer answer;
    answer.messages.messages = {refusal};
    return std::vector{answer};
  }

  void Connect() {
    Play("trouble {}");
    Get<core::GameConnection>().SoftReconnect();
    Play("wait 0.2 \n until ready");
    Chance().Seed(1);
    taps = 0;
  }

  bool isKept = true, refuses = false;
  int taps = 0;  // since it has connected
};

struct Purchase {
  const char* name;
  std::function<void(Till&)> prepare, buy;
};

ICharacterManager& Roster(Till& game) { return game.Get<ICharacterManager>(); }
const RolledPerks& Offer(Till& game) { return Roster(game).rolledPerks().at(0); }
void RollPerks(Till& game) { Roster(game).CreateReRollHeroPerkRequest(0, *Roster(game).GetHero(1)); }

const Purchase purchases[] = {
    {"a recruit",
     {},
     [](Till& game) {
       auto hero = Roster(game).CreateHeroPreview(*game.Get<data::IHeroClassLibrary>()["scout_class_1"]);
       Roster(game).BuyHero(*hero, "Ida", false, {}, 3);
     }},
    {"furniture",
     {},
     [](Till& game) {
       auto& furniture = game.Get<shop::IShopItemsManager>();
       const auto& kind = *game.Get<data::IMapItemLibrary>().TryGetValue("fern");
       const std::string salt = std::to_string(game.taps++);
       furniture.AddShopItem(furniture.GenerateNewMapItem(
           kind, {20, 12}, 0, shop::MapArithmetic::NewItemId(kind.name, salt), 1, salt));
     }},
    {"perks to choose from", {}, RollPerks},
    {"other perks", RollPerks, [](Till& game) { Roster(game).RefreshHeroPerk(Offer(game).requestId); }},
    {"a perk", RollPerks,
     [](Till& game) { Roster(game).FinishPerkSelection(Offer(game).requestId, Offer(game).perks.at(0)); }},
};

}  // namespace

TEST_CASE("whatever the line does, each purchase is paid once and got once, or neither") {
  Till game;
  for (const Purchase& purchase : purchases) {
    CAPTURE(std::string(purchase.name));
    game.isKept = true;
    game.Connect();
    if (purchase.prepare) purchase.prepare(game);
    game.Play("wait 2.5");
    const Books before = Books::OfGame();
    auto differences = [](const Books& expected) {
      return Join(expected.DifferencesTo(Books::OfGame()), "\n");
    };

    game.isKept = false;
    game.Connect();
    purchase.buy(game);
    game.TakeRewards();
    const Books after = Books::OfGame();
    CHECK(differences(before) != "");

    game.Connect();
    purchase.buy(game);
    purchase.buy(game);
    game.TakeRewards();
    CHECK(differences(after) == "");

    game.Connect();
    game.Play(R"(trouble {"delay": 2})");
    purchase.buy(game);
    game.Play("wait 1");
    purchase.buy(game);
    game.Play("wait 2");
    game.TakeRewards();
    CHECK(differences(after) == "");

    game.Connect();
    game.refuses = true;
    purchase.buy(game);
    game.Play("wait 1");
    game.refuses = false;
    CHECK(differences(before) == "");

    game.isKept = true;
    for (const char* trouble : {R"({"silent": true})", R"({"delay": 900})"}) {
      game.Connect();
      game.Play(Format("trouble {0}", trouble));
      purchase.buy(game);
      game.Play("wait 2.5");
      game.Connect();
      CHECK(differences(before) == "");
    }
  }
}
