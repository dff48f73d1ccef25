#pragma once
#include "music/tune.h"

constexpr Instrument zither{107, Touch::plucked, 25, 43, 91}, lute{106, Touch::rolled, 14, 50, 88},
    dulcimer{15, Touch::rolled, 17, 50, 93}, harp{46, Touch::plucked, 48, 40, 93},
    guitar{24, Touch::plucked, 33, 40, 81}, banjo{105, Touch::plucked, 24, 43, 79},
    stones{8, Touch::plucked, 13, 57, 98}, pipe{75, Touch::blown, 36, 62, 88}, flute{73, Touch::blown, 38, 67, 96},
    clay{79, Touch::blown, 62, 57, 84}, reed{68, Touch::blown, 44, 58, 84}, horn{60, Touch::blown, 46, 48, 77},
    shawm{111, Touch::blown, 38, 62, 88}, fiddle{110, Touch::bowed, 40, 55, 88},
    bass_fiddle{42, Touch::bowed, 54, 38, 72};

// Calm, out of doors and at home.
constexpr Band wide{pipe, fiddle, zither, zither, "a c d e", "ac de dc ed", "", 40, 137},
    day{flute, pipe, dulcimer, zither, "a cd c d", "ac dc ec dc", "", 30, 137},
    still{pipe, zither, zither, harp, "a c d c", "ac dc ed cd", "", 35, 151},
    water{pipe, fiddle, zither, harp, "ab cd ed cb", "ab cd ed cb", "", 40, 146},
    ride{flute, fiddle, lute, zither, "a cd bc d", "ac dc bc dc", "D 0w D ww", 30, 120},
    far{fiddle, flute, zither, guitar, "a cd ec d", "ac de cd ec", "", 45, 137},
    skip{flute, pipe, lute, guitar, "a c-d b c-d", "a c-d e d-c", "0 w 0 w-w", 0, 137},
    climb{lute, flute, zither, guitar, "a c b c", "ac dc bc dc", "d 0 w 0", 25, 137},
    bamboo{flute, clay, zither, harp, "a - d c", "a c d e", "0 w 0 0 | 0 w 0 ww", 30, 146},
    solo{zither, pipe, stones, harp, "a - c d", "a c d c", "", 30, 151},
    pair{zither, flute, pipe, zither, "a - c -", "a c d c", "", 25, 146},
    peak{pipe, clay, zither, harp, "a - - -", "a - c -", "", 55, 159},
    sea{zither, flute, dulcimer, harp, "ac d e", "ac de dc", "", 40, 137},
    rocking{flute, fiddle, zither, harp, "a c d", "a cd c", "", 35, 146},
    wonder{stones, flute, zither, harp, "ac de dc de", "ac de dc de", "", 45, 147},
    sparse{zither, pipe, stones, harp, "a - c d", "a c d c", "", 30, 205},
    cloud{pipe, zither, zither, harp, "a c d e", "ac de ed cd", "", 40, 146},
    blossom{flute, zither, dulcimer, harp, "a cd c d", "ac de dc ed", "", 25, 141},
    strum{lute, pipe, zither, guitar, "a cd b cd", "ac dc bc dc", "", 20, 137};

// Halls, houses and streets.
constexpr Band hall{fiddle, pipe, zither, zither, "a c a d", "ac d ac de", "D 0 0 d | D 0 d d", 40, 129},
    temple{pipe, clay, zither, guitar, "a - c -", "a c d c", "b 0 w 0 | 0 0 w 0", 35, 159},
    chant{clay, reed, stones, harp, "a - - -", "a - c -", "w w w w | w w w b", 50, 146},
    power{shawm, fiddle, lute, zither, "a a c a", "aa c aa d", "D 0 D dd | D 0 d D", 45, 128},
    earth{bass_fiddle, lute, banjo, guitar, "a c b c", "a cd b cd", "D d 0d d", 0, 137},
    swords{pipe, fiddle, lute, zither, "a c b c", "ac dc bc dc", "D 0 0 0 | D 0 w 0", 35, 135},
    prayer{flute, stones, zither, harp, "a c d", "ac d c", "b 0 0 | 0 0 0 | 0 0 0 | 0 0 0", 35, 146},
    jade{zither, clay, stones, harp, "a - c -", "a - d c", "", 45, 155},
    wild{shawm, bass_fiddle, banjo, guitar, "a -c a c", "ac -c ad c", "D d 0d D | D dd 0d D", 30, 138},
    venom{reed, clay, banjo, guitar, "a 0c 0 c", "a 0c b c", "w 0d 0 d | w 0d dd d", 30, 170},
    street{dulcimer, flute, lute, zither, "a c b c", "ac dc bc dc", "w 0w W w", 0, 139},
    feast{shawm, flute, lute, dulcimer, "a cd b cd", "ac dc bc dc", "D dd Dd d | D dd Dd c", 0, 126},
    flirt{pipe, shawm, lute, banjo, "a cd b cd", "ac dc bc dc", "d 0d w d", 0, 133},
    desert{reed, fiddle, banjo, guitar, "a -c b c", "ac -c bc d", "D -d 0 d | D -d dd d", 30, 150};

// Stories.
constexpr Band grief{fiddle, pipe, zither, zither, "a - d c", "a c d c", "", 45, 144},
    dark{clay, fiddle, zither, guitar, "a - - c", "a - c b", "D 0 0 0 | 0 0 d 0", 50, 154},
    patient{zither, clay, pipe, guitar, "a - c b", "a c b c", "0 0 0 w | 0 0 d 0", 35, 180},
    cave{bass_fiddle, clay, stones, harp, "a - - -", "a - - b", "", 60, 146},
    creep{zither, clay, stones, guitar, "a - - -", "a - b -", "0 0 0 w | 0 0 0 0", 25, 210},
    vow{fiddle, shawm, zither, zither, "a - d c", "a a c a", "D 0 0 0 | D 0 d d", 45, 129},
    oath{bass_fiddle, fiddle, zither, zither, "a - c -", "a c a d", "D 0 0 0 | D 0 0 d", 60, 148},
    war{shawm, horn, lute, zither, "a a c a", "aa ca ba ca", "D dd D dd | D dd Dd dddd", 45, 128},
    danger{bass_fiddle, clay, lute, zither, "aa aa aa aa", "aa aa aa ba", "D- dd D- dd", 60, 120};

// Battles and games.
constexpr Band fight{lute, fiddle, zither, zither, "aa ca ba ca", "aa ca da ca", "D-d- D--d D-d- D-dd", 40, 100},
    duel{shawm, lute, zither, zither, "a -a - c", "ac ac ba cd", "D -D - d | D -D - dd", 40, 120},
    plucked{banjo, lute, dulcimer, zither, "aa ca ba ca", "ac dc bc dc", "d-dd D-d- w-ww D-d-", 0, 120},
    master{bass_fiddle, shawm, lute, zither, "aa aa ca ba", "ac da ca ba", "D 0 dd D | D 0 dd dddd", 45, 125},
    pride{shawm, horn, lute, zither, "a ca b ca", "ac da bc da", "D d Dd d | D d Dd c", 40, 120},
    breathless{lute, shawm, zither, zither, "aa c aa c a", "aa c da c b", "D d D d d", 40, 107},
    last{fiddle, shawm, lute, zither, "aa ca da ca", "ac dc ec dc", "D-dd D-d- D-dd D-d- | D-dd D-d- D-dd dddd",
         45,     107},
    hooves{fiddle, shawm, lute, zither, "a-a c-a b-a c-a", "a-a d-a c-a d-a", "D-d D-d D-d D-d", 45, 112},
    hunt{horn, shawm, lute, guitar, "a-a c-a b-a c-a", "a-a c-a d-a c-a", "D-d d-d D-d d-d", 25, 128},
    swarm{fiddle, lute, zither, zither, "aa aa aa aa", "aa aa ca aa", "", 60, 115},
    game{banjo, dulcimer, zither, guitar, "a c b c", "a cd b cd", "w w W w", 0, 139},
    comic{lute, reed, banjo, guitar, "a c b c", "a c b cd", "w 0w W 0w", 0, 137};
