/*
 * Builds one line of text from a notification's fields; its delivery time is written as day,
 * month, hour, minute and second, without the year.
 */
#include "external/IMobileNotificationsBridge.h"

#include "libs/base/Text.h"

namespace external {

std::string ToString(const LocalNotification& notification) {
  return Format("id: {0}, title: {1}, body: {2}, group: {3}, time: {4}, data: {5}", notification.id,
                notification.title, notification.body, notification.group,
                notification.deliveryTime.ToText("dd:MM:HH:mm:ss"), notification.data);
}

}  // namespace external
