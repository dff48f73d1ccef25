#pragma once
#include <string>
#include <string_view>

// How the game and its servers know each other and seal what they say. Keys, secrets and marks have eight bytes, a
// number's lowest one first.

std::string random_key();
// Whoever has the other's public value and his own key shares a secret with him.
std::string public_value(std::string_view key);
std::string shared_secret(std::string_view others_public_value, std::string_view key);

// Proves that one knows the secret.
std::string mark(std::string_view text, std::string_view secret);
std::string digest(std::string_view text);

std::string sealed(std::string_view text, std::string_view secret);
// Throws when it isn't sealed with this secret.
std::string unsealed(std::string_view text, std::string_view secret);

std::string to_base64(std::string_view bytes);
std::string from_base64(std::string_view text);
