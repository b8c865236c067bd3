/*
 * Finds the reader for a received package by the hash of its message name, and builds packages to
 * send with the same hash. MessageData gives a reader the package together with the mapper, so
 * that a message can have its inner message read by the same readers. Registration must come
 * before the first package that needs it, since an unknown command goes to the fallback reader or
 * raises an error.
 */
#include "libs/wprotocol/packages/MessageToPackageMapper.h"

#include "libs/base/Text.h"
#include "libs/base/TypeNames.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"
#include "libs/wprotocol/packages/WPackageBuilder.h"

namespace wprotocol {

// typeid of a polymorphic object gives its actual type, so messages that don't override this show
// their own type's name.
std::string IWMessage::ToString() const { return NameOfType(typeid(*this)); }

ParsedParameters MessageData::ParseParameters(size_t expected) const {
  ParsedParameters parsed = ParseParametersFromData(package.data);
  // Only a minimum: after this check a reader may index the first `expected` parameters.
  if (parsed.parameters.size() < expected)
    throw MessageMappingException(
        Format("Expected {0} parameters but got {1}", expected, parsed.parameters.size()));
  return parsed;
}

WMessagePtr MessageData::ReadCarried(const WPackage& carried) const {
  // Allows one level of nesting, so received data can't drive the readers into deep recursion.
  if (isCarried) throw MessageMappingException("A message that is carried can't carry another");
  return mapper.Read({carried, mapper, true});
}

const std::string& MessageData::MessageName() const { return mapper.GetMessageName(package.commandId); }

void MessageToPackageMapper::Register(std::string_view messageName, Reader reader) {
  uint32_t id = JenkinsOneAtTimeCalculator::GetHashCode(messageName);
  // try_emplace keeps an existing entry, so the first reader stays in place when the error is
  // raised. Two different names with the same hash also clash here.
  bool isNew = _readersByCommand.try_emplace(id, Entry{std::string(messageName), std::move(reader)}).second;
  if (!isNew) throw MapperAlreadyRegisteredException(Format("Mapper for '{0}' is already registered", id));
}

void MessageToPackageMapper::RegisterFallback(Reader reader) {
  if (_fallbackReader) throw MapperAlreadyRegisteredException("Fallback mapper is already registered");
  _fallbackReader = std::move(reader);
}

WPackage MessageToPackageMapper::Serialize(const IWMessage& message) const {
  WPackageBuilder builder(*this);
  message.Write(builder);
  // The builder supplies data and flags. The command is set afterwards, from the message's name.
  WPackage package = builder.Build();
  package.commandId = JenkinsOneAtTimeCalculator::GetHashCode(message.MessageName());
  return package;
}

WMessagePtr MessageToPackageMapper::Read(const MessageData& data) const {
  uint32_t id = data.package.commandId;
  auto entry = _readersByCommand.find(id);
  // If no fallback was registered, this is an empty function, which the next line detects.
  const Reader& reader = entry != _readersByCommand.end() ? entry->second.reader : _fallbackReader;
  if (!reader) throw MapperNotExistException(Format("Cannot find mapper for '{0}'", id));
  return reader(data);
}

const std::string& MessageToPackageMapper::GetMessageName(uint32_t commandId) const {
  auto entry = _readersByCommand.find(commandId);
  // Messages read by the fallback have no entry, so a fallback reader that asks for MessageName
  // gets this exception.
  if (entry == _readersByCommand.end())
    throw MessageNotRegisteredException(Format("Command name not registered for hash '{0}'", commandId));
  return entry->second.messageName;
}

}  // namespace wprotocol
