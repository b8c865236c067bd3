#pragma once

#include <functional>
#include <string>
#include <unordered_map>

#include "libs/wprotocol/IWMessage.h"
#include "libs/wprotocol/packages/BinaryHelpers.h"
#include "libs/wprotocol/packages/WPackage.h"

namespace wprotocol {

class MessageToPackageMapper;

// A received package that is being read as a message.
struct MessageData {
  const WPackage& package;
  const MessageToPackageMapper& mapper;
  bool isCarried = false;  // another message contains this one

  // The data as it was received, with parameters and body. May be empty.
  std::string_view Body() const { return package.data; }
  // Separates parameters and body. Raises an error if there are fewer than `expected` parameters.
  ParsedParameters ParseParameters(size_t expected) const;
  // Reads a message that is contained in this one. The inner message must not contain another message.
  WMessagePtr ReadCarried(const WPackage& carried) const;
  // Raises a MessageNotRegisteredException if the name was not registered.
  const std::string& MessageName() const;
};

class MessageMappingException : public Error {
  using Error::Error;
};
class MessageNotRegisteredException : public MessageMappingException {
  using MessageMappingException::MessageMappingException;
};
class MapperAlreadyRegisteredException : public MessageMappingException {
  using MessageMappingException::MessageMappingException;
};
class MapperNotExistException : public MessageMappingException {
  using MessageMappingException::MessageMappingException;
};

// Turns messages into packages and back. On the wire a message's name is only a hash, so all messages that
// may arrive must be registered. Messages that are only sent need no registration.
class MessageToPackageMapper {
 public:
  // May return null, which drops the package.
  using Reader = std::function<WMessagePtr(const MessageData& data)>;

  template <class Message>
  void Register() {
    Register(Message::messageName, [](const MessageData& data) {
      auto message = std::make_shared<Message>();
      message->Read(data);
      return message;
    });
  }
  void Register(std::string_view messageName, Reader reader);
  // `reader` will read all messages whose names aren't registered.
  void RegisterFallback(Reader reader);

  // Fills in the package's data, flags and command; the connection adds the rest.
  WPackage Serialize(const IWMessage& message) const;
  WMessagePtr Deserialize(const WPackage& package) const { return Read({package, *this}); }

  const std::string& GetMessageName(uint32_t commandId) const;

 private:
  struct Entry {
    std::string messageName;
    Reader reader;
  };
  friend MessageData;
  WMessagePtr Read(const MessageData& data) const;

  std::unordered_map<uint32_t, Entry> _readersByCommand;
  Reader _fallbackReader;
};

}  // namespace wprotocol
