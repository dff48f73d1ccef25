#include "tools/online/seals.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <array>
#include <cstdint>
#include <memory>
#include <stdexcept>

using Bytes = const unsigned char*;
static Bytes bytes_of(std::string_view text) { return reinterpret_cast<Bytes>(text.data()); }

std::string random_key() {
  std::array<unsigned char, 8> key{};
  if (RAND_bytes(key.data(), key.size()) != 1) throw std::runtime_error("no random numbers");
  return {key.begin(), key.end()};
}

// ---- The shared secret: Diffie and Hellman's exchange

static std::uint64_t number_of(std::string_view key) {
  if (key.size() != 8) throw std::runtime_error("a key has eight bytes");
  std::uint64_t number = 0;
  for (int i = 7; i >= 0; --i) number = number << 8 | std::uint8_t(key[std::size_t(i)]);
  return number;
}

static std::string power(std::uint64_t base, std::uint64_t exponent) {
  constexpr std::uint64_t modulus = -1469ULL;  // of 2 to the 64
  const auto times = [](std::uint64_t a, std::uint64_t b) {
    return std::uint64_t(static_cast<unsigned __int128>(a) * b % modulus);
  };
  std::uint64_t result = 1;
  for (; exponent > 0; exponent >>= 1, base = times(base, base))
    if (exponent & 1) result = times(result, base);
  std::string key;
  for (int i = 0; i < 8; ++i) key += char(result >> 8 * i);
  return key;
}

std::string public_value(std::string_view key) { return power(2, number_of(key)); }
std::string shared_secret(std::string_view others_public_value, std::string_view key) {
  return power(number_of(others_public_value), number_of(key));
}

// ---- Marks

std::string mark(std::string_view text, std::string_view secret) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> out{};
  HMAC(EVP_sha256(), secret.data(), int(secret.size()), bytes_of(text), text.size(), out.data(), nullptr);
  return {out.begin(), out.begin() + 8};
}
std::string digest(std::string_view text) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> out{};
  EVP_Digest(text.data(), text.size(), out.data(), nullptr, EVP_sha256(), nullptr);
  return {out.begin(), out.begin() + 8};
}

// ---- Seals: DES, which is triple DES with one key three times

static std::string des(std::string_view text, std::string_view secret, int seals) {
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> work(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  std::string key;
  for (int i = 0; i < 3; ++i) key += secret;
  std::string out(text.size() + 8, '\0');
  auto* to = reinterpret_cast<unsigned char*>(out.data());
  int most = 0, rest = 0;
  if (EVP_CipherInit_ex(work.get(), EVP_des_ede3_ecb(), nullptr, bytes_of(key), nullptr, seals) != 1 ||
      EVP_CipherUpdate(work.get(), to, &most, bytes_of(text), int(text.size())) != 1 ||
      EVP_CipherFinal_ex(work.get(), to + most, &rest) != 1)
    throw std::runtime_error("not sealed with this secret");
  out.resize(std::size_t(most + rest));
  return out;
}
std::string sealed(std::string_view text, std::string_view secret) { return des(text, secret, 1); }
std::string unsealed(std::string_view text, std::string_view secret) { return des(text, secret, 0); }

// ---- Base64

std::string to_base64(std::string_view bytes) {
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  text.resize(
      std::size_t(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes_of(bytes), int(bytes.size()))));
  return text;
}
std::string from_base64(std::string_view text) {
  std::string bytes(text.size() / 4 * 3 + 3, '\0');
  const int count = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), bytes_of(text), int(text.size()));
  const std::size_t filled = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
  if (count < int(filled)) throw std::runtime_error("not in base64");
  bytes.resize(std::size_t(count) - filled);
  return bytes;
}
