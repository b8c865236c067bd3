#pragma once

#include <string>
#include <vector>

#include "core/network/RKMessage.h"
#include "libs/base/Json.h"

namespace demo {

// Messages of a back end that leave together, so many seconds after the command that they answer.
struct Answer {
  double after = 0;
  RKMessageSequance messages;
};

// What the town tells its clients, as the files of a folder say; README.md there shows how to write them.
class TownData {
 public:
  // A broken file is logged and left out.
  explicit TownData(const std::string& folder);

  // The account service's answer to whoever logs in.
  const Json& login() const { return _login; }
  // All answers to a command; none when nobody has written any.
  std::vector<Answer> AnswersTo(const RKMessage& command) const;

 private:
  void Take(const Json& feature);
  Answer Write(const Json& answer, const RKMessage& command) const;

  Json _login;
  Json::Object _sync;                             // messages of the first sync, with their arguments
  OrderedMap<std::string, Json::Array> _answers;  // by command
};

}  // namespace demo
