/*
 * Fills the debug menu's pages for guilds, the bounty board, news and chat. The providers read
 * guild, town and resource services while the page is built, to make a row for each building, pack
 * or help request, so what a row shows is a snapshot. A click then calls a manager with the ident
 * or type captured for that row, or sends a developer command. The page "Chat" has two providers,
 * one to load the history and one to send a message.
 */
#include "core/commands/payloads/social/BountyBoardPayloads.h"
#include "core/commands/payloads/social/ChatEnums.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/commands/payloads/social/NewsPayloads.h"
#include "core/commands/payloads/town/TownPayloads.h"
#include "debug/pages/Cheats.h"
#include "game/chat/IChatManager.h"
#include "game/data/ResourceType.h"
#include "game/data/Reward.h"
#include "game/data/RewardType.h"
#include "game/data/guild/DealHelpType.h"
#include "game/data/player/IResourcePacksLibrary.h"
#include "game/data/player/ResourcePackTemplate.h"
#include "game/economy/prices/IRefillService.h"
#include "game/economy/prices/IResourceExchangeManager.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/guild/IGuildManager.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/town/ITownBuilding.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/shell/ShellGamePresenter.h"

namespace debug {
namespace {

void BuildingsGuildInvestmentDataProvider(DebugUIPage& page) {
  TextField building = "BuildingIdent";
  Field<int32_t> count;
  // The update goes through Dispatch, not Send, so the client handles it as if investments from
  // other guild members had come in, without asking the server for them.
  page.Item()
      .Input(building, "BuildingIdent")
      .Input(count, "InvestCount")
      .Button("SimulateGuildInvestings",
              [=] { Dispatch(RKTownOuterInvestmentsUpdatedCommand{.data = {*building, *count}}); });
}

void GuildTargetBuildingDataProvider(DebugUIPage& page) {
  // The handler copies the ident and does not hold on to the building, whose reference is only
  // used while the page is built.
  for (const auto& building : The<town::ITownBuildingsService>().GetBuildings())
    page.Item().Entry(building->ident(), [ident = building->ident()] {
      The<guild::IGuildManager>().ChooseGuildBuilding(ident);
    });
}

void RefillResourceByGuildCoin(DebugUIPage& page) {
  for (const auto* pack : The<IResourcePacksLibrary>().entries()) {
    std::optional<ResourceType> type = ParseEnum<ResourceType>(pack->name);
    // Skips packs whose name is not a ResourceType, and those with a guild coin price or minimum
    // price of 0. The type has to be checked first, because the calls below dereference it.
    if (!type || pack->guildcoin_price == 0 || pack->guildcoin_min_price == 0) continue;
    int64_t current = The<player::IResourceService>().GetResourceValue(*type);
    int64_t limit = The<player::IResourceLimitService>().GetResourceLimit(*type);
    // The price is for filling up to the limit: with 300 of 1000 it is worked out for 700. It is
    // only shown; the click passes just the type to the refill service, not this price.
    int32_t price =
        The<economy::IResourceExchangeManager>().CalculateResourceGuildCoinPrice(*type, limit - current);
    page.Row()
        .Label(Format("{0}/{1}  guild coin price: {2}", current, limit, price))
        .Entry(Format("{0}", *type), [=] { The<economy::IRefillService>().RefillByGuildCoin(*type); });
  }
}

void TestHelpRequestGuild(DebugUIPage& page) {
  // Uses the hkey stored in the request, both as text and for the call, and not the key of the
  // container. The handler copies it because the request may be gone by the time of the click.
  for (const auto& [key, request] : The<guild::IGuildHelpManager>().HelpRequests())
    page.Row().Label(request.hkey).Entry(request.hkey, [hkey = request.hkey] {
      The<guild::IGuildHelpManager>().ApplyGuildRequest(hkey, true, DealHelpType::deal_free, nullptr, {});
    });
}

void OpenShellGameDebugDataProvider(DebugUIPage& page) {
  page.Item().Opener("Open game", [] { NewPresenter<shell_gui::ShellGamePresenter>()->ShowStartGame(); });
}

// The two commands take different routes: the rebuild is sent to BackName::Clan, while completing
// quests uses the default of Send.
void BountyBoardDebugUIProvider(DebugUIPage& page) {
  page.Item()
      .Button("Complete Quest", [] { Send(RK_DEV_BountyBoardQuestsComplete()); })
      .Button("Rebuild Board", [] { Send(RK_DEV_RebuildBountyBoard(), BackName::Clan); });
}

// Covers several forms of reward in one list: currencies, a stack of 2 legendary items, the same
// common item as two separate entries of 1, and a booster. Only the booster sets its own icon.
std::vector<Reward> RewardsOfNews() {
  Reward common{
      .type = RewardType::inv_item, .item = "htorso_t4_b1", .count = 1, .args = {{"rarity", "common"}}};
  return {{.type = RewardType::resource, .item = "hard", .count = 100},
          {.type = RewardType::resource, .item = "soft", .count = 10000},
          {.type = RewardType::inv_item, .item = common.item, .count = 2, .args = {{"rarity", "legendary"}}},
          common,
          common,
          {.type = RewardType::inv_misc,
           .item = "booster_tier_01",
           .count = 5,
           .client = {.icon = "Content/Consumables/booster_tier_01"}}};
}

void NewsFeedDebugUIDataProvider(DebugUIPage& page) {
  TextField body = "empty";
  // Shared by both buttons, which differ in banner, title and rewards. The body is read from the
  // field on the click.
  auto send = [=](const char* banner, const char* title, std::vector<Reward> rewards) {
    Send(RK_DEV_RequesFakeNews{.banner_image = banner,
                               .type = "Новость",
                               .title = title,
                               .body = *body,
                               .rewards = std::move(rewards)});
  };
  page.Item()
      .Button("Activate", [=] { send("Content/NewsBanners/B2 (1)", "Fake News", {}); })
      .Button("Activate with rewards",
              [=] {
                // The path's own name says that this picture does not exist, so together with the
                // long title this button tries out the harder cases of the news window.
                send("Content/Base/BountyDifficulty/easy_not_exist", "Fake News some long title ...",
                     RewardsOfNews());
              })
      .Input(body);
}

void ChatHistoryDebugUIProvider(DebugUIPage& page) {
  page.Item().Button("Load history", [] { The<chat::IChatManager>().LoadGlobalHistory(); });
}

void ChatSendMessageDebugUIProvider(DebugUIPage& page) {
  TextField message = "Test Message";
  auto send = [=] {
    // The global channel is looked up on the click, so the message uses the channel list as it is
    // then, not as it was when the page was built.
    auto& chat = The<chat::IChatManager>();
    chat.SendMessage(*message, chat.channels().At(ChannelType::global));
  };
  page.Item().Button("Send msg", send).Input(message);
}

}  // namespace

void RegisterSocialPages(DebugUIMenu& menu) {
  menu.Add("Guild|Outer investments", BuildingsGuildInvestmentDataProvider);
  menu.Add("Guild|Select Building", GuildTargetBuildingDataProvider);
  menu.Add("Guild|Refill resource", RefillResourceByGuildCoin);
  menu.Add("Guild|Help requests", TestHelpRequestGuild);
  menu.Add("Guild|ShellGame", OpenShellGameDebugDataProvider);
  menu.Add("Bounty Board", BountyBoardDebugUIProvider);
  menu.Add("NewsFeed|Activate Fake", NewsFeedDebugUIDataProvider);
  menu.Add("Chat", ChatHistoryDebugUIProvider);
  menu.Add("Chat", ChatSendMessageDebugUIProvider);
}

}  // namespace debug
