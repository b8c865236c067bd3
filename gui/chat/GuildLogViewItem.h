#pragma once

#include "game/chat/GuildLogData.h"
#include "gui/chat/ChatViewItem.h"

namespace chat_gui {

// The layout for some kinds of entries in the guild's log.
class PatternGuildLog : public Component {
 public:
  virtual void Init(const GuildLogData& data) = 0;
};

// A log entry that is one sentence.
class EasyPatternGuildLog final : public PatternGuildLog {
  void Init(const GuildLogData& data) override;
  AUTHORED(Text, _text);
};

// The layout for log entries about an item or a piece of furniture.
class EasyMultiLinePatternGuildLog final : public PatternGuildLog {
  void Init(const GuildLogData& data) override;
  AUTHORED(Text, _title);
  AUTHORED(Text, _description);
};

// The layout for log entries about a new goal or a milestone.
class IconPatternGuildLog final : public PatternGuildLog {
  void Init(const GuildLogData& data) override;
  AUTHORED(Text, _title);
  AUTHORED(Text, _description);
  AUTHORED(SceneObject, _goalPicture);
  AUTHORED(SceneObject, _milestonePicture);
};

class RankPatternGuildLog final : public PatternGuildLog {
  void Init(const GuildLogData& data) override;
  AUTHORED(Text, _text);
  AUTHORED(Image, _rankIcon);
  AUTHORED(Text, _rankName);
};

// A log entry about a removed member, with his rank, name and level.
class KickPatternGuildLog final : public PatternGuildLog {
  void Init(const GuildLogData& data) override;
  AUTHORED(Text, _kickedText);
};

// An entry of the guild's log. The PatternGuildLog for its type shows the contents.
class GuildLogViewItem final : public BaseChatViewItem {
 public:
  void Init(const RKChatMessage& message, double now, bool isMine, int32_t clanLevel,
            std::optional<Rank> senderRank);
  const GuildLogData& entry() const { return _entry; }

 private:
  PatternGuildLog* PatternOf(GuildLogType type) const;

  AUTHORED(SceneObject, _characterLevelBack);
  AUTHORED(SceneObject, _guildLevelBack);
  AUTHORED(EasyPatternGuildLog, _easyPattern);
  AUTHORED(EasyMultiLinePatternGuildLog, _multiLinePattern);
  AUTHORED(IconPatternGuildLog, _iconPattern);
  AUTHORED(RankPatternGuildLog, _rankPattern);
  AUTHORED(KickPatternGuildLog, _kickPattern);

  GuildLogData _entry;
  Ref<PatternGuildLog> _pattern;  // the layout that is shown
};

}  // namespace chat_gui
