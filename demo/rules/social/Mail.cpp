#include "demo/rules/Rules.h"
#include "demo/rules/Shop.h"

// The fake servers keep mail and news. Each message is sent when the player has reached its level, and never
// removed.
namespace demo {
namespace {

struct Box {
  const char *data, *sync, *news, *date;
};
constexpr Box Mail{"mails", "xclient.sync.mail", "xclient.mail.new", "created_at"},
    News{"news", "xclient.sync.newsfeed", "xclient.newsfeed.activate", "date"};

void Deliver(RuleContext& context, const Box& box, bool tell) {
  const Json kept = context.Kept(box.sync);
  if (kept.isNull()) return;
  const int32_t level = context.levelOfPlayer();
  for (Json item : context.Data(box.data).items()) {
    const std::string id = item["id"].ToText();
    if (level < item["level"].AsWhole() || !kept["data"][id].isNull()) continue;
    item.membersToChange().Remove("level");
    item.Member(box.date) =
        context.now() + item["id"].AsReal() / 1000;  // keeps the order of messages that are sent together
    context.Change(box.sync).Member("data").Member(id) = item;
    if (tell) context.Say(box.news, Json::Object{{"data", item}});
  }
}

void MarkRead(RuleContext& context, const Box& box, const Json& id) {
  Json* item = context.Change(box.sync).Member("data").membersToChange().Find(id.ToText());
  if (!item) return;
  item->Member("status") = 1;
  GiveFurniture(context, Json((*item)["rewards"]));
}

void PublishForDeveloper(RuleContext& context) {
  Json item = context.args();
  // Goods from the developer menu that aren't in the data are replaced by the first good there.
  const Json& goods = context.Dictionary("inv_items");
  for (Json& reward : item.Member("rewards").itemsToChange())
    if (reward["type"].AsText() == "inv_item" && goods[reward["item"].AsText()].isNull())
      reward.Member("item") = goods.members().front().key;
  item.Member("id") = context.NewId();
  item.Member("date") = context.now();
  context.Change(News.sync).Member("data").Member(item["id"].ToText()) = item;
  context.Say(News.news, Json::Object{{"data", item}});
}

}  // namespace

void RegisterMailRules(Rules& rules) {
  for (const Box* box : {&Mail, &News}) {
    rules.OnStart([box](RuleContext& context) { Deliver(context, *box, false); });
    rules.OnReport([box](RuleContext& context) { Deliver(context, *box, true); });
  }
  rules.On("xserver.dev_fake_news", PublishForDeveloper);
  rules.On("xserver.read_mail",
           [](RuleContext& context) { MarkRead(context, Mail, context.args()["message_id"]); });
  rules.On("xserver.read_news", [](RuleContext& context) { MarkRead(context, News, context.args()["id"]); });
}

}  // namespace demo
