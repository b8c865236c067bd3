#include "demo/rules/Rules.h"
#include "demo/rules/Shop.h"

// The town keeps mail and news. Each comes when the player has reached its level, and stays.
namespace demo {
namespace {

struct Box {
  const char *data, *sync, *news, *date;
};
constexpr Box Mail{"mails", "xclient.sync.mail", "xclient.mail.new", "created_at"},
    News{"news", "xclient.sync.newsfeed", "xclient.newsfeed.activate", "date"};

void Deliver(Turn& turn, const Box& box, bool tell) {
  const Json kept = turn.Kept(box.sync);
  if (kept.isNull()) return;
  const int32_t level = turn.levelOfPlayer();
  for (Json item : turn.Data(box.data).items()) {
    const std::string id = item["id"].ToText();
    if (level < item["level"].AsWhole() || !kept["data"][id].isNull()) continue;
    item.membersToChange().Remove("level");
    item.Member(box.date) =
        turn.now() + item["id"].AsReal() / 1000;  // mails that come together keep their order
    turn.Change(box.sync).Member("data").Member(id) = item;
    if (tell) turn.Say(box.news, Json::Object{{"data", item}});
  }
}

void MarkRead(Turn& turn, const Box& box, const Json& id) {
  Json* item = turn.Change(box.sync).Member("data").membersToChange().Find(id.ToText());
  if (!item) return;
  item->Member("status") = 1;
  GiveFurniture(turn, Json((*item)["rewards"]));
}

void PublishForDeveloper(Turn& turn) {
  Json item = turn.args();
  // The developer menu may name goods that this town doesn't have.
  const Json& goods = turn.Dictionary("inv_items");
  for (Json& reward : item.Member("rewards").itemsToChange())
    if (reward["type"].AsText() == "inv_item" && goods[reward["item"].AsText()].isNull())
      reward.Member("item") = goods.members().front().key;
  item.Member("id") = turn.NewId();
  item.Member("date") = turn.now();
  turn.Change(News.sync).Member("data").Member(item["id"].ToText()) = item;
  turn.Say(News.news, Json::Object{{"data", item}});
}

}  // namespace

void ListMailRules(Rules& rules) {
  for (const Box* box : {&Mail, &News}) {
    rules.OnStart([box](Turn& turn) { Deliver(turn, *box, false); });
    rules.OnReport([box](Turn& turn) { Deliver(turn, *box, true); });
  }
  rules.On("xserver.dev_fake_news", PublishForDeveloper);
  rules.On("xserver.read_mail", [](Turn& turn) { MarkRead(turn, Mail, turn.args()["message_id"]); });
  rules.On("xserver.read_news", [](Turn& turn) { MarkRead(turn, News, turn.args()["id"]); });
}

}  // namespace demo
