/*
 * Defines how the step types in a run's log are converted from and to JSON, and collects the
 * experience of a run's team.
 */
#include "core/commands/payloads/heroes/RKDungeonRun.h"

const base::Codec& base::detail::CodecFor<payloads::LogTypes>::Get() {
  using payloads::LogTypes;
  static constexpr Codec codec{
      .kind = Codec::Kind::enumeration,
      .read =
          [](const Codec& self, void* value, JsonReader& in, const JsonStyle& style) {
            // Only text is read leniently, with -1 for a name that ParseEnum doesn't know; other
            // kinds of JSON go to ReadEnum.
            if (in.Peek() != JsonKind::text) return ReadEnum(self, value, in, style);
            *static_cast<LogTypes*>(value) = ParseEnum<LogTypes>(in.ReadText()).value_or(LogTypes(-1));
          },
      .write = WriteEnum,
      .copy = CopyEnum,
      .size = sizeof(LogTypes),
      .isSigned = true,
      .names = [] { return &EnumTableFor<LogTypes>(); }};
  return codec;
}

namespace payloads {

OrderedMap<uint32_t, int32_t> RKDungeonRun::charactersExp() const {
  OrderedMap<uint32_t, int32_t> exp;
  // The result is keyed by the uid inside each record, not by the team's own key. An empty team
  // gives an empty map.
  for (const auto& [key, character] : team.characters) exp.Set(character.uid, character.exp);
  return exp;
}

}  // namespace payloads
