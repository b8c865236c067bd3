/*
 * Defines a news item and the commands that carry it. The feed command brings a map of items and
 * the activation command a single one, both in the same RKNewsItem form. Marking an item as read
 * sends back nothing but its id.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/social/MailEnums.h"
#include "game/data/Reward.h"

// The news. All players get the same news items.
namespace payloads {

void RegisterNewsPayloads(CommandList& list);

struct RKNewsItem {
  using Status = NewsStatus;

  int64_t id = 0;
  int32_t position = 0;
  std::string title, body;
  double date = 0;
  std::vector<Reward> rewards;
  // An item that arrives without a status counts as not yet read.
  Status status = Status::active;
  std::string banner_image, type;
  FIELDS(id, position, title, body, date, rewards, status, banner_image, type)
};
struct RKSyncNewsFeedCommand : SyncCommand<"xclient.sync.newsfeed", SyncOrder::General> {
  // Keys are int32_t, although RKNewsItem::id is int64_t.
  std::optional<OrderedMap<int32_t, RKNewsItem>> data;  // none: no news item has changed
  FIELDS(data)
};
struct RKActivateNewsCommand : Command<"xclient.newsfeed.activate"> {
  RKNewsItem data;
  FIELDS(data)
};
struct RKNewsReadCommand : Command<"xserver.read_news"> {
  int64_t id = 0;
  FIELDS(id)
};
struct RK_DEV_RequesFakeNews : Command<"xserver.dev_fake_news"> {
  std::string banner_image, type, title, body;
  std::vector<Reward> rewards;
  FIELDS(banner_image, type, title, body, rewards)
};

}  // namespace payloads
