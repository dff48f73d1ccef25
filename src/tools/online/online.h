#pragma once
#include "runtime/command.h"

// Playing over the net: docs/online.md tells what a server says, and what is left to whoever runs one.

// Who somebody is to the login server. No log, trace or save ever shows it.
struct Access {
  std::string login_type, open_id, access_token;
};
template <>
inline Value to_value(const Access& who) {
  return who.access_token.empty() ? Value() : "***";
}
template <>
inline Access from_value(const Value& told) {
  const List texts = told.kind() == Value::Kind::list ? told.list() : List();
  if (texts.size() != 3) throw std::runtime_error("expected [login_type, open_id, access_token]");
  const auto text = [&](std::size_t i) {
    return texts[i].kind() == Value::Kind::text ? texts[i].text() : texts[i].shown();
  };
  return {text(0), text(1), text(2)};
}

extern const Command<void(std::string, std::string, Access)> net_open;
extern const Command<void()> net_close;

// A login that this machine remembers, in a file that only the player may read. Without one it is forgotten.
extern const Command<void(Access), 0> set_autologin_info;
extern const Command<Access()> get_autologin_info;

// Calls the gate once more; or does so each second, ten times, as after a loss.
extern const Command<void()> reconnect, setReconnectState;

// A message by its number. Without a connection it is dropped.
extern const Command<void(int, Value), 1> net_send;

// Calls what belongs to playing over the net and is written by whoever runs a server: the command of that name, if
// there is one.
extern const Command<void(std::string, Value, Value, Value, Value), 1> netMessage;

// The game plays with this server; without an address, by itself.
extern const Command<void(Value), 0> set_serverid;

// Whether a lost connection is taken up again.
inline bool CONNECT_IN_TOWN = true;
