#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <set>
#include <thread>

#include "engine/pictures.h"
#include "tests/media_file.h"
#include "tests/world.h"

namespace {

// A sound card that writes into a file, and only while somebody listens: between two moments of the test no time goes
// by.
class SoundTest : public testing::Test {
 protected:
  void SetUp() override {
    ::setenv("SDL_AUDIODRIVER", "disk", 1);
    ::setenv("SDL_DISKAUDIOFILE", (scratch_.folder / "heard").c_str(), 1);
    ::setenv("SDL_DISKAUDIODELAY", "1", 1);
    ASSERT_EQ(open_sound(), "");
    SDL_PauseAudioDevice(card, true);
    Mix_SetPostMix(listen, this);
    // The players tune their instruments beside the game.
    for (int tries = 0; heard(0.05) == 0; ++tries) {
      ASSERT_LT(tries, 1000);
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
      update_sound();
      play_sound(sound::click);
    }
    heard(0.1);
  }
  void TearDown() override {
    Mix_SetPostMix(nullptr, nullptr);
    stop_music();
    close_sound();
  }

  // How loud the next moments are at most.
  int heard(double seconds) {
    top_ = 0;
    left_ = long(seconds * 44100);
    SDL_PauseAudioDevice(card, false);
    while (left_ > 0) std::this_thread::yield();
    return top_;
  }
  static void frames(int count) {
    for (; count > 0; --count) update_sound();
  }

 private:
  const Scratch scratch_;
  static constexpr SDL_AudioDeviceID card = 2;  // the first that is opened

  static void listen(void* self, Uint8* bytes, int size) {
    auto& test = *static_cast<SoundTest*>(self);
    const auto* samples = reinterpret_cast<const Sint16*>(bytes);
    for (int i = 0; i < size / 2; ++i) test.top_ = std::max<int>(test.top_, std::abs(samples[i]));
    if (test.left_ <= size / 4) SDL_PauseAudioDevice(card, true);
    test.left_ -= size / 4;
  }
  std::atomic<int> top_ = 0;
  std::atomic<long> left_ = 0;
};

TEST_F(SoundTest, ATuneBeginsAndEndsWithTheNextFrame) {
  EXPECT_EQ(heard(0.1), 0);
  play_music(0x49010016);
  frames(1);
  EXPECT_GT(heard(0.1), 1000);
  stop_music();
  frames(1);
  heard(5);  // what was struck dies away
  EXPECT_LT(heard(0.1), 20);
}

// A file in media/ in place of a tune: each second is louder than the last, so that one hears where it is.
class Recorded {
 public:
  const std::uint32_t id;
  static constexpr int in_second(std::uint32_t n) { return 1000 * int(n); }

  explicit Recorded(std::uint32_t number) : id(number) {
    std::ofstream wav(file_.path, std::ios::binary);
    const auto put = [&](std::uint32_t v, int bytes) { wav.write(reinterpret_cast<const char*>(&v), bytes); };
    constexpr std::uint32_t rate = 44100, samples = 10 * rate;
    wav << "RIFF", put(36 + samples * 2, 4), wav << "WAVEfmt ", put(16, 4), put(1, 2), put(1, 2), put(rate, 4);
    put(rate * 2, 4), put(2, 2), put(16, 2), wav << "data", put(samples * 2, 4);
    for (std::uint32_t i = 0; i < samples; ++i) put(std::uint32_t(in_second(1 + i / rate)), 2);
  }

 private:
  MediaFile file_{media_path(id) + ".wav"};
};

TEST_F(SoundTest, MusicGoesOnWhenItIsAskedForAgainAndUnderShortEffects) {
  const Recorded recorded(0x4901fffe);
  play_music(recorded.id);
  frames(1);
  EXPECT_EQ(heard(0.1), recorded.in_second(1));
  heard(1);
  stop_music();
  play_music(recorded.id);
  frames(1);
  EXPECT_EQ(heard(0.1), recorded.in_second(2));

  play_sound(sound::click);
  EXPECT_GT(heard(0.1), recorded.in_second(2));
  EXPECT_EQ(heard(0.1), recorded.in_second(2));
}

TEST_F(SoundTest, NoMusicRunsOnBelowAVictory) {
  const Recorded recorded(0x4901fffd);  // tests run side by side
  play_music(recorded.id);
  frames(1);
  heard(2.2);
  play_sound(sound::victory);
  frames(1);
  heard(3);
  EXPECT_EQ(heard(0.1), 0);
  frames(1);
  heard(0.2);
  EXPECT_EQ(heard(0.1), recorded.in_second(3));

  // What is asked for meanwhile begins when it is over. This tune's first note rings alone for two seconds.
  play_sound(sound::victory);
  frames(1);
  heard(0.5);
  play_music(music::menus);
  frames(1);
  heard(1.9);
  frames(1);
  EXPECT_GT(heard(0.1), 5000);
}

TEST_F(SoundTest, WhatHurtsHasThreeVoices) {
  std::set<int> voices;
  for (int blow = 0; blow < 20; ++blow) {
    play_sound(sound::hurt);
    voices.insert(heard(0.3));
  }
  EXPECT_EQ(voices.size(), 3);
}

TEST(SilentTest, WithoutASoundCardTheGameIsToldAndPlaysOn) {
  ::setenv("SDL_AUDIODRIVER", "nobody's", 1);
  EXPECT_NE(open_sound(), "");
  play_music(0x49010016);
  play_sound(sound::click);
  update_sound();
  stop_music();
  close_sound();
}

}  // namespace
