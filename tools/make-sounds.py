#!/usr/bin/env python3
"""Makes every sound of Lantern Quay from the recipes below.

    make-sounds.py [FOLDER [NAME ...]]

writes FOLDER/music/*.ogg and FOLDER/effects/*.ogg; FOLDER is content/Sounds unless
given, NAME picks single sounds. It needs Python 3 and oggenc (vorbis-tools).
The same recipe gives the same samples every time.

How to read it: a sound is a list of samples. A mono sound holds plain numbers, a
stereo sound complex ones, left in the real part and right in the imaginary part,
so that one line of arithmetic serves both ears. Four makers (struck, glide, rustle,
cloud) give all the colours, the instruments are short tables for them, and a recipe
lays sounds on a Tape. All pitched effects keep to the five notes D E F# A B, which
lie in the scale of every piece of music, so that they never rub against it.
"""

import cmath
import math
import os
import random
import re
import subprocess
import sys
import tempfile
import wave
from array import array
from functools import lru_cache
from itertools import accumulate, repeat
from multiprocessing import Pool
from operator import add, mul, sub

RATE = 44100
TURN = 2 * math.pi
chance = random.Random()          # seeded with the sound's name before its recipe runs


# ---------------------------------------------------------------- arithmetic on sounds

@lru_cache(None)
def circle(size):
    return [cmath.rect(1, -TURN * i / size) for i in range(size // 2)]


def fft(x):
    """The spectrum of a sound whose length is a power of two, at least 4."""
    size = len(x)
    if size == 4:
        a, b, c, d = x
        plus, minus, cross = a + c, a - c, -1j * (b - d)
        return [plus + b + d, minus + cross, plus - b - d, minus - cross]
    even, odd = fft(x[::2]), list(map(mul, circle(size), fft(x[1::2])))
    return list(map(add, even, odd)) + list(map(sub, even, odd))


def unfft(spectrum):
    x = fft(spectrum)
    x[1:] = x[:0:-1]
    return [s / len(x) for s in x]


def convolve(sound, reply, ring):
    """Every sample of the sound starts the reply once. On a ring the end rings on into the start."""
    size = 4
    while size < len(reply) + min(len(sound), 2 * len(reply)):
        size *= 2
    step = size - len(reply)
    answer = fft(reply + [0j] * step)
    result = [0j] * (len(sound) if ring else len(sound) + size)
    for start in range(0, len(sound), step):
        part = sound[start:start + step]
        part = unfft(list(map(mul, fft(part + [0j] * (size - len(part))), answer)))
        while part:
            start %= len(result)
            room_left = len(result) - start
            now, part = part[:room_left], part[room_left:]
            result[start:start + len(now)] = map(add, result[start:start + len(now)], now)
            start += len(now)
    return result[:len(sound)]


def loudness(sound, window=0.4):
    """Loudness of a stereo sound as the ear weighs it (ITU-R BS.1770): the gated mean, and the loudest window."""
    k = math.tan(math.pi * 1681.974 / RATE)
    high, q = 10 ** (3.99984 / 20), 0.7071752
    mid, d = high ** 0.4996668, 1 + k / q + k * k
    shelf = ((high + mid * k / q + k * k) / d, 2 * (k * k - high) / d, (high - mid * k / q + k * k) / d,
             2 * (k * k - 1) / d, (1 - k / q + k * k) / d)
    k, q = math.tan(math.pi * 38.13547 / RATE), 0.5003270
    d = 1 + k / q + k * k
    bass_cut = (1, -2, 1, 2 * (k * k - 1) / d, (1 - k / q + k * k) / d)
    for b0, b1, b2, a1, a2 in (shelf, bass_cut):
        one = two = 0j
        weighed = []
        for x in sound:
            y = b0 * x + one
            one = b1 * x - a1 * y + two
            two = b2 * x - a2 * y
            weighed.append(y)
        sound = weighed
    size, hop = int(window * RATE), int(window * RATE / 4)
    energy = [sum(s.real * s.real + s.imag * s.imag for s in sound[i:i + hop]) for i in range(0, len(sound), hop)]
    blocks = [sum(energy[i:i + 4]) / size for i in range(max(1, len(energy) - 3))]
    decibels = lambda power: 10 * math.log10(power + 1e-12) - 0.691
    heard = [b for b in blocks if decibels(b) > -70] or [0]
    gate = decibels(sum(heard) / len(heard)) - 10
    heard = [b for b in heard if decibels(b) > gate] or [0]
    return decibels(sum(heard) / len(heard)), decibels(max(blocks))


# ---------------------------------------------------------------- the four makers

def struck(hertz, partials, soft=0.001):
    """Something hit or plucked, then left alone: partials of (ratio, level, seconds until it is gone)."""
    total = [0j] * int(min(4.2, 1.2 * max(time for _, _, time in partials)) * RATE)
    for ratio, level, time in partials:
        if hertz * ratio < 9000:
            length = min(len(total), int(1.2 * time * RATE))
            turn = cmath.rect(10 ** (-3 / (time * RATE)), TURN * hertz * ratio / RATE)
            total[:length] = map(add, total, accumulate(repeat(turn, length - 1), mul, initial=-1j * level))
    sound = [s.real for s in total]
    rise, fall = int(soft * RATE), len(sound) // 5
    for i in range(rise):
        sound[i] *= 0.5 - 0.5 * math.cos(math.pi * i / rise)
    for i in range(fall):
        sound[-1 - i] *= i / fall
    return full(sound)


def glide(seconds, hertz, level, overtones=()):
    """A tone whose pitch and level are functions of the share of its time that has passed."""
    length = int(seconds * RATE)
    angle = list(accumulate(TURN * hertz(i / length) / RATE for i in range(length)))
    tone = list(map(math.sin, angle))
    for number, share in enumerate(overtones, 2):
        tone = [s + share * math.sin(number * a) for s, a in zip(tone, angle)]
    return full([s * level(i / length) for i, s in enumerate(tone)])


def rustle(seconds, hertz, width, level):
    """Noise through a band around a moving pitch: paper, cloth, steam, brushes."""
    length = int(seconds * RATE)
    low = band = soft = softer = 0.0
    sound = []
    for i in range(length):
        pull = 2 * math.sin(math.pi * min(hertz(i / length), 6500) / RATE)
        low += pull * band
        band += pull * (chance.uniform(-1, 1) - low - width * band)
        soft += 0.45 * (band - soft)
        softer += 0.45 * (soft - softer)                    # nothing sharp above some 5 kHz
        sound.append(softer * level(i / length))
    return full(sound)


def cloud(size, levels, seed):
    """Stereo, endless: a painted spectrum with random phases; `levels` by place, places are RATE / size hertz apart."""
    dice = random.Random(seed)
    spectrum = [0j] * size
    for place, level in levels.items():
        spectrum[place] = cmath.rect(level, dice.uniform(0, TURN))
        spectrum[-place] = cmath.rect(level, dice.uniform(0, TURN))
    sound = unfft(spectrum)
    power = math.sqrt(sum(abs(s) ** 2 for s in sound) / size)
    return [s / power for s in sound]


def full(sound):
    peak = max(map(abs, sound))
    return [s / peak for s in sound]


def across(sound, first=0.0, last=1.0):
    """A mono sound that moves, from the left (0) to the right (1) unless told otherwise."""
    return [s * cmath.rect(1, math.pi / 2 * (first + (last - first) * i / len(sound))) for i, s in enumerate(sound)]


# Shapes for levels and pitches, all functions of a share of time from 0 to 1.
def fading(speed=5, rise=0.01):
    return lambda t: min(1, t / rise) * math.exp(-speed * t) * min(1, (1 - t) * 12)


def swelling(peak=0.4):
    return lambda t: math.sin(math.pi / 2 * min(t / peak, (1 - t) / (1 - peak))) ** 2


def moving(first, last):
    return lambda t: first * (last / first) ** t


# ---------------------------------------------------------------- pitches, chords, tunes

STEPS = {'C': 0, 'D': 2, 'E': 4, 'F': 5, 'G': 7, 'A': 9, 'B': 11}
# Chords sing without their root, which the bass has: so a seventh never grinds against it.
COLOURS = {'maj7': (4, 7, 11, 14), 'm7': (3, 7, 10, 17), '6': (4, 7, 9, 14), 'sus': (5, 7, 10, 14)}


def key(name):
    """The number of a note such as F#4."""
    return STEPS[name[0]] + name.count('#') + 12 * int(name[-1]) + 12


def hertz(note):
    return 440 * 2 ** ((note - 69) / 12)


def tune(text, bar):
    """'A4:1 -:2 | D5:3' as (beat, note, beats). Every bar has to be full."""
    notes, start = [], 0
    for number, measure in enumerate(text.split('|')):
        start = number * bar
        for word in measure.split():
            name, beats = word.split(':')
            if name != '-':
                notes.append((start, key(name), float(beats)))
            start += float(beats)
        assert abs(start - (number + 1) * bar) < 1e-6, 'bar %d: %s' % (number + 1, measure)
    return notes


def chords(text, floor='A3'):
    """'Dmaj7 Gmaj7' as (root and fifth for the bass, voices from the floor up); the voices hardly move."""
    floor, result = key(floor), []
    for word in text.split():
        root, colour = re.fullmatch(r'([A-G]#?)(.*)', word).groups()
        root = key('D2') + (STEPS[root[0]] + root.count('#') - STEPS['D']) % 12
        result.append((root, root + 7 if root < key('A2') else root - 5,
                       sorted(floor + (root + step - floor) % 12 for step in COLOURS[colour])))
    return result


# ---------------------------------------------------------------- instruments

@lru_cache(None)
def string(note, force=0.7, ring=3.6):
    """A plucked gut string: two almost equal tunings, the treble gone first."""
    base, partials = hertz(note), []
    time = ring * (220 / base) ** 0.5
    for k in range(1, 30):
        level = math.sin(math.pi * k * 0.17) / k * math.exp(-base * k / (2200 + 5200 * force))
        stiff = k * math.sqrt(1 + 0.00012 * k * k)
        gone = time / (1 + 0.22 * (k - 1) + (base * k / 3300) ** 2)
        if abs(level) > 0.003:
            partials.append((stiff * 0.9995, 0.6 * level, gone))
            if k < 7:
                partials.append((stiff * 1.0006, 0.4 * level, 1.2 * gone))
    partials += [(196 / base, 0.07, 0.09), (415 / base, 0.06, 0.06), (730 / base, 0.04, 0.03)]      # the body
    return struck(base, partials, 0.002)


@lru_cache(None)
def bass(note, force=0.7):
    """A soft upright bass; its overtones carry it on small speakers."""
    return struck(hertz(note), ((1, 1, 1.5), (2.001, 0.7, 1.0), (3.004, 0.35, 0.6), (4.01, 0.12 * force, 0.4),
                                (5.02, 0.06 * force, 0.25)), 0.006)


@lru_cache(None)
def wood(note, force=0.7):
    """A wooden bar under a soft mallet."""
    base = hertz(note)
    time = 1.3 * (262 / base) ** 0.6
    return struck(base, ((1, 1, time), (1.0012, 0.3, time * 1.2), (3.94, 0.4 * force, time * 0.26),
                         (9.3, 0.14 * force, time * 0.09), (0.47, 0.1, 0.05)), 0.0015)


@lru_cache(None)
def metal(note, force=0.7):
    """A metal bar with slowly turning fans, like a breath in the tone."""
    base = hertz(note)
    time = 4 * (262 / base) ** 0.4
    sound = struck(base, ((0.9994, 0.6, time), (1.0006, 0.5, time), (3.99, 0.2 * force, time * 0.3),
                          (9.8, 0.05 * force, time * 0.08)), 0.003)
    return [s * (0.86 + 0.14 * math.cos(TURN * 4.1 * i / RATE)) for i, s in enumerate(sound)]


@lru_cache(None)
def bell(note, ring=1.8):
    """A small glass bell, rounder than a real one."""
    time = ring * (880 / hertz(note)) ** 0.4
    return struck(hertz(note), ((0.9993, 0.6, time), (1.0008, 0.5, time), (2.003, 0.22, time * 0.6),
                                (3.01, 0.1, time * 0.35), (4.17, 0.05, time * 0.2)), 0.002)


@lru_cache(None)
def breath(note, seconds):
    """A clay flute: almost a pure tone, a little late with its vibrato, and some air."""
    base = hertz(note)
    pitch = lambda t: base * (1 - 0.02 * math.exp(-t * seconds * 28)
                              + 0.0035 * min(1, t * seconds * 1.6) * math.sin(TURN * 4.9 * t * seconds))
    level = lambda t: min(1, t * seconds / 0.07, (1 - t) * seconds / 0.16) ** 1.5 * (1 - 0.25 * t)
    tone = glide(seconds, pitch, level, (0.09, 0.045, 0.012))
    return list(map(lambda s, air: s + 0.02 * air, tone, rustle(seconds, lambda t: base * 2, 0.5, level)))


@lru_cache(None)
def hum(note, seconds):
    """Somebody hums with closed lips, and not for an audience."""
    base = hertz(note)
    pitch = lambda t: base * (1 - 0.035 * math.exp(-t * seconds * 16)
                              + 0.005 * min(1, t * seconds * 1.2) * math.sin(TURN * 5.2 * t * seconds))
    level = lambda t: min(1, t * seconds / 0.09, (1 - t) * seconds / 0.14) ** 1.5 * (1 - 0.2 * t)
    return glide(seconds, pitch, level, (0.42, 0.2, 0.07, 0.03))


@lru_cache(None)
def choir(note, dark=900):
    """The ground of the pads: many soft voices, each a hair off, as an endless stereo sound."""
    size = 2 ** 17
    base, levels, gap = hertz(note), {}, RATE / size
    for k in range(1, 14):
        spread = base * k * 0.0055 + 0.4
        for place in range(int((base * k - 3 * spread) / gap), int((base * k + 3 * spread) / gap)):
            off = (place * gap - base * k) / spread
            levels[place] = (levels.get(place, 0) + math.exp(-off * off) / math.sqrt(spread)
                             * k ** -1.1 * math.exp(-base * k / dark))
    return cloud(size, levels, note)


@lru_cache(None)
def slope(length, rise, fall):
    """A level that rises and falls like a breath; two that overlap add up to an even sound."""
    rise, fall = int(rise * RATE), int(fall * RATE)
    return ([math.sin(math.pi / 2 * i / rise) for i in range(rise)] + [1.0] * (length - rise - fall)
            + [math.cos(math.pi / 2 * i / fall) for i in range(fall)])


def stretch(endless, seconds, rise, fall):
    """A piece of an endless sound, from anywhere in it."""
    length, start = int(seconds * RATE), chance.randrange(len(endless))
    piece = endless[start:start + length]
    while len(piece) < length:
        piece += endless[:length - len(piece)]
    return list(map(mul, piece, slope(length, rise, fall)))


def stop(sound, seconds, fall=0.25):
    """A hand on the string."""
    end, fall = int(seconds * RATE), int(fall * RATE)
    if len(sound) <= end + fall:
        return sound
    return sound[:end] + [s * (0.5 + 0.5 * math.cos(math.pi * i / fall)) for i, s in enumerate(sound[end:end + fall])]


@lru_cache(None)
def drum():
    return glide(0.32, lambda t: 52 + 75 * math.exp(-t * 14), fading(6, 0.02), (0.12,))


@lru_cache(None)
def shaker(variant):
    return rustle(0.09, moving(3400, 4300 + 150 * variant), 0.6, lambda t: min(1, t / 0.3) ** 2 * math.exp(-7 * t))


@lru_cache(None)
def brush(variant):
    return rustle(0.16, moving(2300 + 100 * variant, 1500), 1.0, fading(6, 0.06))


@lru_cache(None)
def tap(base, length=0.07):
    """A knuckle on wood."""
    return struck(base, ((1, 1, length), (1.61, 0.5, length * 0.8), (2.77, 0.35, length * 0.5),
                         (4.3, 0.15, length * 0.25)), 0.0007)


# ---------------------------------------------------------------- tape and room

@lru_cache(None)
def room(seconds):
    """What a room answers to a single clap: a few walls, then noise that dies away, treble first. At half the rate."""
    dice, length = random.Random('room'), int(seconds * RATE / 2)
    reply, dull, rumble = [], 0j, 0j
    for i in range(length):
        t = i / length
        dull += (0.09 + 0.6 * (1 - t) ** 3) * (complex(dice.uniform(-1, 1), dice.uniform(-1, 1)) - dull)
        rumble += 0.05 * (dull - rumble)
        reply.append((dull - rumble) * 10 ** (-2.6 * t) * min(1, i / (0.015 * RATE)) * (1 - t))
    for number, delay in enumerate((0.009, 0.014, 0.019, 0.027, 0.034, 0.043)):
        side = 0.5 + 0.57 * (number % 2)
        reply[int(delay * RATE / 2)] += cmath.rect(0.035 * math.sqrt(length) * 0.88 ** number, side)
    power = math.sqrt(sum(abs(s) ** 2 for s in reply))
    return tuned([s / power for s in reply])


def tuned(reply):
    """A room as it comes answers some notes four times as loudly as others. This one answers each alike."""
    length = len(reply)
    fade = [10 ** (-2.6 * i / length) * (1 - i / length) for i in range(length)]
    weight = sum(fade) / 2
    for note in 2 * list(range(key('A3'), key('E7'))):              # twice, since neighbours disturb each other
        turn = cmath.rect(1, -TURN * hertz(note) / (RATE / 2))
        wave = list(accumulate(repeat(turn, length - 1), mul, initial=1 + 0j))
        left = sum(s.real * w for s, w in zip(reply, wave))
        right = sum(s.imag * w for s, w in zip(reply, wave))
        left, right = ((side / abs(side) - side) / weight for side in (left, right))
        reply = [s + f * complex((left * w.conjugate()).real, (right * w.conjugate()).real)
                 for s, f, w in zip(reply, fade, wave)]
    return reply


class Tape:
    """A stretch of time to lay sounds on. A ring is a loop: what runs over its end goes on at its start; every
    other tape has half a second more, in which the last sound can die away."""

    def __init__(self, seconds, ring=False, hall=0.7):
        self.ring, self.room = ring, hall
        self.near = [0j] * (2 * round((seconds if ring else seconds + 0.5) * RATE / 2))
        self.far = self.near[:]

    def lay(self, sound, at=0.0, gain=1.0, pan=0.0, hall=0.2):
        if not isinstance(sound[0], complex):
            gain = gain * cmath.rect(1, (1 + max(-1, min(1, pan))) * math.pi / 4)
        start = round(at * RATE) % len(self.near) if self.ring else max(0, round(at * RATE))
        for track, level in ((self.near, gain), (self.far, gain * hall)):
            rest, place = sound, start
            while rest and place < len(track):
                under = track[place:place + len(rest)]
                track[place:place + len(under)] = [u + level * s for u, s in zip(under, rest)]
                rest, place = rest[len(under):] if self.ring else None, 0

    def heard(self):
        """Both tracks together, without any offset, ready to be levelled."""
        sent = [(a.real + a.imag + b.real + b.imag) / 2 for a, b in zip(self.far[::2], self.far[1::2])]
        answer = convolve(sent, room(self.room), self.ring)
        between = [(9 * (b + c) - a - d) / 16 for a, b, c, d in
                   zip(answer[-1:] + answer, answer, answer[1:] + answer[:1], answer[2:] + answer[:2])]
        sound = self.near[:]
        sound[::2] = map(add, sound[::2], answer)
        sound[1::2] = map(add, sound[1::2], between)
        if self.ring:
            middle = sum(sound) / len(sound)
            return [s - middle for s in sound]
        result, last, out = [], 0j, 0j
        for s in sound:
            out = s - last + 0.9965 * out
            last = s
            result.append(out)
        return result


# ---------------------------------------------------------------- playing

def play(tape, instrument, notes, beat, gain, pan=0.0, hall=0.3, ring=0.5, swing=0.5, at=0.0):
    """Plays (beat, note, beats) as a person would: never quite on time, never twice as loud."""
    for start, note, beats in notes:
        whole, part = divmod(start, 1)
        part = part * 2 * swing if part < 0.5 else swing + (part - 0.5) * 2 * (1 - swing)
        force = 0.8 if start % 1 == 0 and chance.random() < 0.6 else chance.choice((0.5, 0.65))
        tape.lay(stop(instrument(note, force), beats * beat + ring),
                 at + (whole + part) * beat + chance.gauss(0, 0.005),
                 gain * (0.72 + 0.35 * force) * chance.uniform(0.92, 1.08), pan, hall)


def rhythm(tape, sounds, pattern, step, bars, gain, pan=0.0, hall=0.15, late=0.0, at=0.0):
    """A pattern of steps for each bar: X strong, x plain, o faint. `late` delays every second step."""
    for number, mark in enumerate(pattern * bars):
        if mark in 'Xxo':
            tape.lay(chance.choice(sounds), at + number * step + (number % 2) * late + chance.gauss(0, 0.004),
                     gain * {'X': 1, 'x': 0.7, 'o': 0.4}[mark] * chance.uniform(0.85, 1.1), pan, hall)


def hold(tape, progression, seconds, gain, dark=900, hall=0.4):
    """Pads: one chord flows into the next."""
    for number, (_, _, voices) in enumerate(progression):
        for note in voices:
            tape.lay(stretch(choir(note, dark), seconds + 1.1, 1.1, 1.1), number * seconds - 0.35, gain, 0, hall)


def strum(tape, instrument, names, at, gain, gap=0.03, hall=0.35):
    """A chord, one string after the other, spread from left to right."""
    names = names.split()
    for number, name in enumerate(names):
        tape.lay(instrument(key(name)), at + number * gap, gain, -0.5 + number / max(1, len(names) - 1), hall)


SOUNDS = {}


def sound(folder, *levels):
    """Enters a recipe under its own name; with several levels, one sound for each, its step counted from 1."""
    def enter(recipe):
        name = recipe.__name__.strip('_').replace('_', '-')
        for step, level in enumerate(levels, 1):
            one = len(levels) == 1
            SOUNDS[name if one else '%s-%d' % (name, step)] = (folder, level, recipe, () if one else (step,))
        return recipe
    return enter


# ---------------------------------------------------------------- tunes that come back

def boat_song():
    """The title's tune, 32 bars of six beats: chords, and its three parts of 16, 8 and 8 bars."""
    bar = 6
    song = chords('Dmaj7 Gmaj7 Dmaj7 Gmaj7 Bm7 Em7 Gmaj7 Asus  Dmaj7 Gmaj7 F#m7 Bm7 Em7 Gmaj7 Dmaj7 Asus '
                  'Gmaj7 F#m7 Em7 Dmaj7 Gmaj7 Bm7 Cmaj7 Asus  Dmaj7 Gmaj7 Dmaj7 Bm7 Gmaj7 Em7 Asus Asus')
    first = tune('-:1 A4:1 C#5:1 F#5:3 | E5:2 D5:1 B4:3 | -:1 A4:1 C#5:1 E5:3 | F#5:2 D5:1 B4:3 |'
                 '-:1 B4:1 D5:1 A5:3 | G5:2 F#5:1 E5:3 | D5:2 E5:1 F#5:3 | E5:5 -:1 |'
                 '-:1 A4:1 C#5:1 F#5:3 | E5:2 D5:1 B4:3 | -:1 A4:1 C#5:1 E5:3 | D5:2 C#5:1 B4:3 |'
                 '-:1 G4:1 B4:1 E5:3 | F#5:2 E5:1 D5:3 | C#5:2 E5:1 A4:3 | -:3 D5:1 E5:1 A5:1', bar)
    second = tune('B5:3 A5:2 F#5:1 | A5:3 E5:3 | G5:3 F#5:2 D5:1 | F#5:5 -:1 |'
                  'B4:1 D5:1 F#5:1 B5:3 | A5:2 F#5:1 D5:3 | E5:2 G5:1 B5:3 | A5:3 E5:3', bar)
    third = tune('-:1 A4:1 C#5:1 F#5:3 | E5:2 D5:1 B4:3 | -:1 A4:1 C#5:1 E5:3 | F#5:2 E5:1 D5:3 |'
                 '-:1 B4:1 D5:1 F#5:3 | E5:2 D5:1 B4:3 | D5:2 B4:1 A4:3 | -:6', bar)
    return song, first, second, third


def lauritz(tape, at, beat, gain, shift=0):
    """L: the boat song's rise in the glass bells, and never the answer. The shift leads from D to another key."""
    for number, name in enumerate('A5 C#6 F#6'.split()):
        tape.lay(bell(key(name) + shift), at + number * beat, gain * (1, 0.85, 1.1)[number], 0.35 - 0.1 * number, 0.8)


def ebba(tape, at, beat, gain, shift=0):
    """Ebba: two notes down, and that's that. They are the boat song's answer without its middle."""
    for start, name in ((0, 'E5'), (2, 'B4')):
        tape.lay(wood(key(name) + shift), at + start * beat, gain, -0.25, 0.35)
        tape.lay(string(key(name) + shift - 12), at + start * beat + 0.006, gain * 0.7, -0.25, 0.35)


# ---------------------------------------------------------------- music

@sound('music', -20)
def title():
    """Title screen: a boat song. A seventh chord opens upwards, and the answer sinks back."""
    beat, bar = 0.4, 6
    song, first, second, third = boat_song()
    tape = Tape(32 * bar * beat, True, 2.4)
    hold(tape, song, bar * beat, 0.03)
    play(tape, string, first, beat, 0.5, 0.15, 0.33, 0.7)
    play(tape, string, second, beat, 0.36, 0.2, 0.35, 0.7, at=16 * bar * beat)
    for start, note, beats in second:
        tape.lay(breath(note, beats * beat + 0.12), (96 + start) * beat, 0.12, -0.1, 0.45)
    play(tape, string, third, beat, 0.5, 0.15, 0.33, 0.7, at=24 * bar * beat)
    for number, (root, fifth, voices) in enumerate(song):
        at = number * bar * beat
        strings = [root, root + 7] + voices
        order = (0, 1, 2, 4, 3, 2) if number % 2 else (0, 1, 3, 5, 4, 3)
        play(tape, string, [(step, strings[pick], 7 - step) for step, pick in enumerate(order)],
             beat, 0.23, -0.2, 0.3, 0.3, at=at)
        tape.lay(bass(root), at, 0.36, 0, 0.1)
        if number % 4 == 3:
            tape.lay(bell(voices[-1] + 24), at + 3 * beat, 0.05, 0.5, 0.9)
            tape.lay(bell(voices[-3] + 24), at + 5 * beat, 0.035, -0.5, 0.9)
    return tape


@sound('music', -20)
def map_():
    """Map: a light walk along the quay, strings off the beat, a clay flute in the middle."""
    beat, bar, swing = 60 / 104, 4, 0.57
    song = chords('G6 Em7 Cmaj7 Dsus G6 Bm7 Am7 Dsus  G6 Em7 Cmaj7 Dsus Em7 Am7 Dsus G6 '
                  'Cmaj7 Bm7 Am7 G6 Cmaj7 Bm7 Am7 Dsus  G6 Em7 Cmaj7 Dsus Em7 Cmaj7 Dsus G6', 'G3')
    first = tune('D5:1 E5:.5 G5:.5 -:.5 E5:.5 D5:1 | B4:1.5 A4:.5 B4:1 -:1 | E5:1 G5:.5 E5:.5 -:.5 D5:.5 B4:1 |'
                 'A4:2 -:1 A4:.5 B4:.5 | D5:1 E5:.5 G5:.5 -:.5 A5:.5 G5:1 | F#5:1.5 D5:.5 B4:1 -:1 |'
                 'C5:1 D5:.5 E5:.5 -:.5 G5:.5 E5:1 | D5:2 -:2 |'
                 'D5:1 E5:.5 G5:.5 -:.5 E5:.5 D5:1 | B4:1.5 A4:.5 B4:1 -:1 | E5:1 G5:.5 B5:.5 -:.5 A5:.5 G5:1 |'
                 'A5:1.5 G5:.5 E5:1 -:1 | G5:1 E5:.5 D5:.5 -:.5 B4:.5 D5:1 | E5:1 C5:.5 A4:.5 -:.5 C5:.5 E5:1 |'
                 'D5:1 A4:.5 C5:.5 -:.5 B4:.5 A4:1 | G4:2 -:2', bar)
    second = tune('G5:3 E5:.5 G5:.5 | F#5:2.5 D5:.5 B4:1 | E5:3 D5:.5 C5:.5 | B4:1.5 D5:.5 E5:2 |'
                  'G5:3 A5:.5 B5:.5 | A5:1.5 F#5:.5 D5:2 | C5:1 E5:1 G5:1 A5:1 | A5:3 -:1', bar)
    third = tune('D5:1 E5:.5 G5:.5 -:.5 E5:.5 D5:1 | B4:1.5 A4:.5 B4:1 -:1 | E5:1 G5:.5 E5:.5 -:.5 D5:.5 B4:1 |'
                 'A4:2 -:1 A4:.5 B4:.5 | G5:1 E5:.5 D5:.5 -:.5 E5:.5 B4:1 | E5:1 D5:.5 B4:.5 -:.5 D5:.5 E5:1 |'
                 'A4:1 C5:.5 E5:.5 -:.5 D5:.5 A4:1 | G4:1 B4:.5 D5:.5 G5:1 -:1', bar)
    tape = Tape(32 * bar * beat, True, 1.6)
    hold(tape, song, bar * beat, 0.022, 700)
    for part, at in ((first, 0), (third, 24)):
        play(tape, wood, part, beat, 0.42, 0.15, 0.3, 0.8, swing, at * bar * beat)
        play(tape, string, part, beat, 0.2, 0.3, 0.3, 0.5, swing, at * bar * beat)
    for start, note, beats in second:
        tape.lay(breath(note, beats * beat + 0.1), (64 + start) * beat, 0.14, -0.05, 0.4)
    play(tape, wood, [(start, note - 12, beats) for start, note, beats in second if beats >= 1],
         beat, 0.16, 0.3, 0.3, 0.5, swing, 16 * bar * beat)
    for number, (root, fifth, voices) in enumerate(song):
        at, following = number * bar * beat, song[(number + 1) % 32][0]
        walk = [(0, root, 1.4), (2, fifth, 1)]
        if number % 2:                                                 # a step of the scale leads on
            walk.append((3, following - (1 if following % 12 in (0, 7) else 2), 0.9))
        play(tape, bass, walk, beat, 0.36, 0, 0.1, 0.05, at=at)
        for off in (1, 3) if number % 4 != 3 else (1, 2.5, 3):
            for place, note in enumerate(voices[1:]):
                play(tape, string, [(off, note, 0.45)], beat, 0.18, -0.3 + 0.1 * place, 0.25, 0.1, swing,
                     at + 0.012 * place)
    rhythm(tape, [shaker(v) for v in range(4)], 'o.x.o.xo', beat / 2, 32, 0.24, 0.4, 0.15, 0.035)
    rhythm(tape, [tap(330), tap(345)], 'x...o...', beat / 2, 32, 0.34, -0.2, 0.25)
    rhythm(tape, [tap(440), tap(455)], '..o...x.', beat / 2, 32, 0.3, 0.2, 0.25)
    return tape


@sound('music', -20)
def teahouse():
    """Time management levels: busy wooden bars, a quiet hour by the window, then everybody calls at once."""
    beat, bar = 60 / 108, 4
    walk = 'A6 A6 Dmaj7 Dmaj7 F#m7 Bm7 Esus '
    song = chords(walk + 'Esus ' + walk + 'A6 Dmaj7 C#m7 Bm7 A6 Dmaj7 C#m7 Bm7 Esus ' + walk + 'A6 '
                  'F#m7 Dmaj7 A6 Esus F#m7 Dmaj7 Bm7 Esus Dmaj7 Esus C#m7 F#m7 Bm7 Esus A6 Esus ' + walk + 'A6', 'G3')
    opening = ('E5:.75 F#5:.75 A5:.5 F#5:.5 E5:.5 C#5:1 | B4:.75 C#5:.75 E5:.5 -:2 |'
               'F#5:.75 A5:.75 F#5:.5 E5:.5 C#5:.5 E5:1 | C#5:.75 E5:.75 A4:.5 -:2 |'
               'C#5:.75 E5:.75 F#5:.5 A5:.5 F#5:.5 E5:1 | D5:.75 F#5:.75 A5:.5 -:.5 F#5:.5 D5:1 |')
    first = tune(opening + 'E5:.75 F#5:.75 B5:.5 A5:.5 F#5:.5 E5:1 | B4:.75 D5:.75 E5:.5 -:2', bar)
    home = tune(opening + 'E5:.75 F#5:.75 A5:.5 B5:.5 A5:.5 F#5:1 | E5:.75 C#5:.75 A4:.5 -:2', bar)
    guests = tune('A5:1.5 C#6:.5 A5:1 F#5:1 | G#5:1.5 E5:.5 C#5:2 | F#5:1.5 A5:.5 F#5:1 D5:1 | E5:3 -:1 |'
                  'A5:1.5 C#6:.5 A5:1 F#5:1 | G#5:1.5 B5:.5 E5:2 | D5:.75 F#5:.75 A5:.5 B5:1 A5:1 | B5:2 -:2', bar)
    window = tune('C#5:3 E5:1 | F#5:2 E5:1 C#5:1 | B4:1 C#5:1 E5:2 | B4:3 -:1 |'
                  'C#5:3 E5:1 | A5:2 F#5:1 E5:1 | D5:1 E5:1 F#5:2 | E5:1.5 F#5:.5 B4:2', bar)
    calls = tune('A5:.75 F#5:.75 E5:.5 F#5:1 -:1 | B4:.75 E5:.75 F#5:.5 E5:1 -:1 | G#5:.75 E5:.75 C#5:.5 E5:1 -:1 |'
                 'A4:.75 C#5:.75 E5:.5 C#5:1 -:1 | F#5:.75 D5:.75 F#5:.5 A5:1 -:1 | B4:.75 E5:.75 A5:.5 F#5:1 -:1 |'
                 'E5:.75 F#5:.75 A5:.5 C#6:1 A5:1 | B5:2 -:2', bar)
    tape = Tape(56 * bar * beat, True, 1.2)
    hold(tape, song, bar * beat, 0.016, 700)
    for part, row in ((first, 0), (home, 1), (home, 3), (home, 6)):
        play(tape, wood, part, beat, 0.42, 0.1, 0.25, 0.6, at=row * 32 * beat)
        if row:
            play(tape, string, part, beat, 0.19, 0.3, 0.25, 0.4, at=row * 32 * beat)
    play(tape, metal, guests, beat, 0.3, 0.1, 0.3, 0.5, at=64 * beat)
    play(tape, string, window, beat, 0.46, 0.1, 0.35, 0.9, at=128 * beat)
    for start, note, beats in window:
        if start >= 16:                                                 # somebody whistles along
            tape.lay(breath(note, beats * beat + 0.1), (128 + start) * beat + 0.03, 0.12, -0.2, 0.45)
    for start, note, beats in calls:
        asks = start % 8 < 4 or start >= 24
        play(tape, wood if asks else string, [(start, note, beats)], beat, 0.42, -0.35 if asks else 0.4, 0.25, 0.4,
             at=160 * beat)
    for number, (root, fifth, voices) in enumerate(song):
        at, quiet = number * bar * beat, 32 <= number < 40
        walk = [(0, root, 1.6), (2.5, fifth, 1)] if quiet else [
            (0, root, 0.7), (1.5, root, 0.4), (2, fifth, 0.7), (3.5, max(root, fifth), 0.4)]
        play(tape, bass, walk, beat, 0.33, 0, 0.08, 0.05, at=at)
        left = ((0, 1), (1.5, 2), (2.5, 0), (3, 1)) if quiet else (
            (0, 1), (0.75, 2), (1.5, 1), (2, 0), (2.75, 2), (3.5, 1))
        right = ((0.5, 3), (1, 2), (1.25, 3), (2.5, 3), (3, 2), (3.25, 3))
        play(tape, wood, [(start, voices[pick], 0.4) for start, pick in left], beat, 0.2, -0.5, 0.2, 0.3, at=at)
        if number >= 8 and not quiet:
            play(tape, wood, [(start, voices[pick], 0.4) for start, pick in right], beat, 0.13, 0.55, 0.2, 0.3, at=at)
        if number % 2 and number not in (15, 23) and not 32 <= number < 48:
            answer = ((2.5, -1), (3, -2), (3.25, -1)) if number % 4 == 1 else ((2.5, -2), (3, -1), (3.5, -3))
            play(tape, bell_soft, [(start, voices[pick] + 12, 0.5) for start, pick in answer],
                 beat, 0.1, 0.45, 0.45, 0.8, at=at)
    for start, bars in ((0, 32), (40, 16)):
        at = start * bar * beat
        rhythm(tape, [shaker(v) for v in range(4)], 'xoxoXoxoxoxoXoxo', beat / 4, bars, 0.13, 0.35, 0.15, 0.012, at)
        rhythm(tape, [drum()], 'X.....o.x.......', beat / 4, bars, 0.3, 0, 0.05, at=at)
        rhythm(tape, [brush(v) for v in range(3)], '....X.......X..o', beat / 4, bars, 0.2, -0.15, 0.25, at=at)
        rhythm(tape, [tap(620), tap(640)], '..........x..x..', beat / 4, bars, 0.28, -0.45, 0.3, at=at)
    rhythm(tape, [shaker(v) for v in range(4)], 'x...o...x...o...', beat / 4, 8, 0.11, 0.35, 0.2, at=128 * beat)
    return tape


def bell_soft(note, force):
    return bell(note, 1.0)


@sound('music', -20)
def board():
    """Match and merge levels: thoughtful, flowing, 92 beats a minute, never in the way of a plan."""
    beat, bar = 60 / 92, 4
    song = chords('Em7 Cmaj7 G6 D6 Em7 Cmaj7 Am7 Bm7  Em7 Cmaj7 G6 D6 Cmaj7 Am7 Bm7 Em7 '
                  'Cmaj7 D6 Bm7 Em7 Cmaj7 D6 G6 Bm7  Em7 Cmaj7 G6 D6 Am7 Cmaj7 Bm7 Bm7', 'G3')
    first = tune('B4:3 D5:1 | E5:2 D5:1 B4:1 | A4:3 B4:1 | D5:2 A4:2 | B4:3 D5:1 | G5:2 E5:1 D5:1 | E5:3 C5:1 |'
                 'D5:3 -:1 | B4:3 D5:1 | E5:2 G5:1 E5:1 | D5:3 B4:1 | A4:2 F#4:2 | G4:1.5 B4:1.5 E5:1 |'
                 'C5:2 E5:1 G5:1 | F#5:2 D5:1 A4:1 | B4:3 -:1', bar)
    second = tune('E5:1.5 G5:1.5 B5:1 | A5:3 F#5:1 | F#5:2 D5:1 E5:1 | B4:1 E5:1 G5:2 |'
                  'E5:1.5 G5:1.5 B5:1 | A5:2 F#5:1 E5:1 | D5:3 B4:1 | A4:3 -:1', bar)
    third = tune('B4:3 D5:1 | E5:2 D5:1 B4:1 | A4:3 B4:1 | D5:2 A4:2 | C5:1.5 E5:1.5 G5:1 | E5:2 D5:1 B4:1 |'
                 'A4:2 F#4:1 A4:1 | -:4', bar)
    tape = Tape(32 * bar * beat, True, 2.2)
    hold(tape, song, bar * beat, 0.024, 800)
    play(tape, metal, first, beat, 0.34, 0.15, 0.35, 0.6)
    play(tape, metal, second, beat, 0.29, 0.15, 0.35, 0.6, at=16 * bar * beat)
    play(tape, string, second, beat, 0.24, 0.25, 0.35, 1.0, at=16 * bar * beat)
    play(tape, metal, third, beat, 0.34, 0.15, 0.35, 0.6, at=24 * bar * beat)
    for number, (root, fifth, voices) in enumerate(song):
        at = number * bar * beat
        strings = [root, root + 7] + voices + [voices[0] + 12]
        order = (0, 1, 4, 3, 5, 4, 6, 3) if number % 2 else (0, 1, 3, 5, 4, 3, 5, 4)
        play(tape, string, [(step / 2, strings[pick], 2.5) for step, pick in enumerate(order)],
             beat, 0.23, -0.2, 0.3, 0.2, at=at)
        if 8 <= number:
            play(tape, wood, [(start, voices[pick] + 12, 1) for start, pick in ((0.75, 1), (2.25, 2), (3.25, 0))],
                 beat, 0.15, 0.5, 0.4, 0.4, at=at)
        play(tape, bass, [(0, root, 2.6), (3, fifth, 0.8)], beat, 0.34, 0, 0.1, 0.2, at=at)
    rhythm(tape, [drum()], 'X..o....', beat / 2, 32, 0.13, 0, 0.1)
    rhythm(tape, [shaker(v) for v in range(4)], '..o...x.', beat / 2, 32, 0.16, 0.4, 0.2)
    return tape


@sound('music', -20)
def market():
    """Match-3 at the fish market: stalls that call to each other, the sun at noon, and two who haggle."""
    beat, bar = 0.2, 6
    walk, calls = 'D6 D6 Gmaj7 Gmaj7 Bm7 Em7 Asus ', 'Gmaj7 D6 Em7 Bm7 Gmaj7 F#m7 Em7 Asus '
    song = chords(walk + 'Asus ' + walk + 'D6 ' + calls + walk + 'D6 Bm7 Bm7 Gmaj7 Gmaj7 Em7 Em7 Asus Asus ' + calls
                  + 'Gmaj7 Gmaj7 D6 D6 Em7 Em7 Asus Asus Gmaj7 Gmaj7 F#m7 Bm7 Em7 Em7 Asus Asus '
                  + 'Bm7 Em7 Asus D6 Gmaj7 Em7 Asus Asus ' + walk + 'Asus ' + walk + 'D6')
    opening = ('F#5:1 -:1 A5:1 F#5:1 E5:1 D5:1 | E5:2 D5:1 A4:2 -:1 | B4:1 -:1 D5:1 G5:1 F#5:1 D5:1 |'
               'F#5:2 D5:1 B4:2 -:1 | D5:1 -:1 F#5:1 B5:1 A5:1 F#5:1 | G5:2 E5:1 D5:2 -:1 |')
    first = tune(opening + 'E5:1 D5:1 E5:1 G5:1 E5:1 D5:1 | E5:3 -:3', bar)
    home = tune(opening + 'E5:1 D5:1 B4:1 A4:1 B4:1 E5:1 | D5:3 -:3', bar)
    here = tune('D5:1 D5:1 B4:1 -:3 | -:6 | E5:1 E5:1 G5:1 B5:2 A5:1 | F#5:4 -:2 |'
                'D5:1 D5:1 B4:1 -:3 | -:6 | G5:1 F#5:1 E5:1 D5:1 E5:1 G5:1 | E5:4 -:2', bar)
    there = tune('-:6 | F#5:1 F#5:1 D5:4 | -:6 | -:6 | -:6 | A5:1 A5:1 F#5:4 | -:6 | -:3 E5:1 D5:1 E5:1', bar)
    afar = tune('-:6 | -:6 | F#5:1 F#5:1 D5:4 | -:6 | -:6 | -:6 | E5:1 E5:1 B4:4 | -:6', bar)
    noon = tune('B4:3 D5:3 | F#5:3 E5:2 D5:1 | A4:6 | -:3 D5:1 E5:1 F#5:1 | G5:3 F#5:2 E5:1 | B4:3 D5:3 | E5:6 | -:6 |'
                'B4:3 D5:3 | F#5:3 A5:2 F#5:1 | E5:3 C#5:3 | D5:3 B4:2 A4:1 | G4:3 B4:3 | E5:3 G5:3 | D5:3 E5:3 |'
                'E5:4 -:2', bar)
    asks = tune('B5:1 -:1 B5:1 A5:1 -:2 | -:6 | A5:1 -:1 A5:1 G5:1 -:2 | -:6 | F#5:1 -:1 F#5:1 D5:1 -:2 | -:6 |'
                'E5:1 D5:1 E5:1 G5:1 E5:1 D5:1 | E5:3 -:3', bar)
    offers = tune('-:6 | E4:1 -:1 E4:1 G4:1 -:2 | -:6 | F#4:1 -:1 F#4:1 A4:1 -:2 | -:6 | B4:1 -:1 B4:1 D5:1 -:2 |'
                  'E5:1 D5:1 E5:1 G5:1 E5:1 D5:1 | E5:3 -:3', bar)
    tape = Tape(88 * bar * beat, True, 1.2)
    hold(tape, song, bar * beat, 0.014, 700)
    # Counted in threes, so that every third is strong.
    thirds = lambda part: [(start / 3, note, beats / 3) for start, note, beats in part]
    for part, row in ((first, 0), (home, 1), (here, 2), (home, 3), (here, 5), (first, 9), (home, 10)):
        play(tape, wood, thirds(part), 3 * beat, 0.4, 0.1, 0.25, 0.4, at=row * 8 * bar * beat)
        if row != 1:
            play(tape, string, thirds(part), 3 * beat, 0.2, 0.25, 0.25, 0.25, at=row * 8 * bar * beat)
    play(tape, string, thirds(noon), 3 * beat, 0.42, 0.15, 0.35, 0.9, at=48 * bar * beat)
    for part, row, gain in ((there, 2, 0.2), (afar, 4, 0.15), (there, 5, 0.2), (noon[15:], 6, 0.12)):
        for start, note, beats in part:
            tape.lay(breath(note, beats * beat + 0.08), (row * 48 + start) * beat, gain, -0.5, 0.4)
    play(tape, wood, thirds(asks), 3 * beat, 0.4, -0.45, 0.25, 0.2, at=64 * bar * beat)
    play(tape, string, thirds(offers), 3 * beat, 0.42, 0.45, 0.25, 0.2, at=64 * bar * beat)
    for bars in (32, 36):
        lauritz(tape, bars * bar * beat, 2 * beat, 0.32)
    for number, (root, fifth, voices) in enumerate(song):
        at, quiet = number * bar * beat, 32 <= number < 40 or 48 <= number < 64
        play(tape, bass, [(0, root, 1)] + ([] if quiet else [(3, fifth, 0.8)]), beat, 0.32, 0, 0.08, 0.08, at=at)
        for off in (2, 5) if number % 4 != 3 else (2, 4, 5):
            for place, note in enumerate(voices[1:]):
                play(tape, string, [(off, note, 0.5)], beat, 0.13, -0.4 + 0.1 * place, 0.25, 0.08,
                     at=at + 0.008 * place)
        if not quiet and number < 64 or number >= 72:
            play(tape, wood, [(step, voices[pick] + 12, 0.5) for step, pick in ((0, 0), (2, 2), (3, 1), (5, 2))],
                 beat, 0.09, 0.6, 0.3, 0.2, at=at)
    for start, bars in ((0, 48), (64, 24)):
        rhythm(tape, [shaker(v) for v in range(4)], 'x.oX.o', beat, bars, 0.15, 0.35, 0.15, at=start * bar * beat)
        rhythm(tape, [tap(520), tap(540)], '..o..x', beat, bars, 0.2, -0.35, 0.25, at=start * bar * beat)
    rhythm(tape, [shaker(v) for v in range(4)], 'o..x..', beat, 16, 0.12, 0.35, 0.2, at=48 * bar * beat)
    return tape


WORK_SONG = ('D4:1.5 E4:.5 G4:2 | E4:1.5 G4:.5 E4:1 -:1 | D4:1.5 E4:.5 G4:1 B4:1 | A4:3 -:1 |'
             'B4:1.5 A4:.5 G4:2 | E4:1.5 G4:.5 E4:1 D4:1 |')


@sound('music', -20)
def boatyard():
    """Merge at the boatyard: wood, patience, somebody who hums at work, and a rest with a view of the water."""
    beat, bar = 60 / 84, 4
    planks = 'Em7 Bm7 Cmaj7 G6 Am7 Em7 Cmaj7 Dsus '
    song = chords('G6 Cmaj7 G6 Dsus Em7 Cmaj7 Am7 Dsus ' + planks + 'G6 Cmaj7 G6 Dsus Em7 Cmaj7 Dsus G6 '
                  'Cmaj7 Bm7 Am7 G6 Cmaj7 Bm7 Am7 Dsus ' + planks, 'G3')
    first = tune(WORK_SONG + 'C4:1 E4:1 G4:1 E4:1 | D4:3 -:1', bar)
    second = tune('B4:1 D5:.5 B4:.5 A4:1 G4:1 | A4:1.5 F#4:.5 D4:2 | E4:1 G4:.5 B4:.5 D5:1 B4:1 | B4:1 A4:1 G4:1 -:1 |'
                  'C5:1 A4:.5 G4:.5 E4:2 | B4:1 A4:.5 G4:.5 D4:2 | E4:1 G4:1 A4:1 B4:1 | A4:3 -:1', bar)
    third = tune(WORK_SONG + 'A4:1 G4:.5 E4:.5 D4:2 | G4:3 -:1', bar)
    rest = tune('G5:3 E5:1 | D5:3 B4:1 | C5:2 D5:1 E5:1 | D5:3 -:1 | G5:3 A5:1 | B5:2 A5:1 F#5:1 | E5:2 D5:1 C5:1 |'
                'A4:3 -:1', bar)
    tape = Tape(40 * bar * beat, True, 1.6)
    hold(tape, song, bar * beat, 0.016, 700)
    for part, row in ((first, 0), (third, 2)):
        for start, note, beats in part:
            tape.lay(hum(note, beats * beat + 0.1), (row * 32 + start) * beat + chance.uniform(0, 0.03),
                     0.26, 0.05, 0.35)
        play(tape, string, [(start, note + 12, beats) for start, note, beats in part], beat, 0.2, 0.3, 0.3, 0.5,
             at=row * 32 * beat)
    for start, note, beats in rest:
        tape.lay(breath(note, beats * beat + 0.1), (96 + start) * beat, 0.14, 0.1, 0.45)
    play(tape, wood, second, beat, 0.58, 0.15, 0.3, 0.6, at=32 * beat)
    play(tape, string, second, beat, 0.34, 0.3, 0.3, 0.6, at=32 * beat)
    play(tape, string, second, beat, 0.6, 0.15, 0.3, 0.7, at=128 * beat)
    play(tape, metal, [(start, note + 12, beats) for start, note, beats in second], beat, 0.24, 0.35, 0.35, 0.5,
         at=128 * beat)
    for bars in (7, 15, 23):
        ebba(tape, (bars * bar + 1) * beat, beat / 2, 0.3, -7)
    lauritz(tape, (11 * bar + 1) * beat, beat, 0.16, -7)
    for number, (root, fifth, voices) in enumerate(song):
        at = number * bar * beat
        strings = [root if root > key('F2') else root + 12] + voices
        order = (0, 2, 3, 1, 4, 2, 3, 2) if number % 2 else (0, 1, 3, 2, 4, 3, 2, 1)
        play(tape, string, [(step / 2, strings[pick], 1.2) for step, pick in enumerate(order)],
             beat, 0.17, -0.3, 0.3, 0.2, at=at)
        play(tape, bass, [(0, root, 1.6), (2, fifth, 1.2)], beat, 0.33, 0, 0.08, 0.1, at=at)
        for start, first, last in () if 24 <= number < 32 else ((1, 1000, 1700), (3, 1500, 900)):      # the plane
            tape.lay(rustle(0.42, moving(first, last), 0.8, swelling(0.4)), at + start * beat + chance.gauss(0, 0.01),
                     chance.uniform(0.09, 0.13), -0.5, 0.3)
    for start, bars in ((0, 24), (32, 8)):
        at = start * bar * beat
        rhythm(tape, [tap(230, 0.1), tap(245, 0.1)], 'x.....o.', beat / 2, bars, 0.3, 0.4, 0.25, at=at)
        rhythm(tape, [tap(390), tap(405)], '...o..xx', beat / 2, bars, 0.2, 0.5, 0.3, at=at)
        rhythm(tape, [shaker(v) for v in range(4)], 'o.x.o.xo', beat / 2, bars, 0.13, -0.3, 0.2, at=at)
    return tape


@sound('music', -20)
def duel():
    """A duel: tiptoe and a wink, one asks and the other answers, 116 beats a minute."""
    beat, bar = 60 / 116, 4
    round_ = 'Bm7 Bm7 Em7 Em7 Bm7 Bm7 Gmaj7 Asus '
    song = chords(round_ * 2 + 'Gmaj7 A6 F#m7 Bm7 Em7 A6 Dmaj7 Asus ' + round_, 'G3')
    first = tune('B4:.5 -:.5 D5:.5 E5:.5 F#5:.5 -:.5 F#5:1 | A5:.5 -:.5 F#5:.5 E5:.5 D5:.5 -:.5 B4:1 |'
                 'E5:.5 -:.5 G5:.5 F#5:.5 E5:.5 -:.5 B4:1 | D5:.5 -:.5 E5:.5 G5:.5 B5:1 -:1 |'
                 'B4:.5 -:.5 D5:.5 E5:.5 F#5:.5 -:.5 F#5:1 | A5:.5 -:.5 F#5:.5 A5:.5 B5:1 -:1 |'
                 'B5:.5 A5:.5 F#5:.5 D5:.5 G5:1 -:1 | E5:.5 -:.5 E5:.5 -:.5 A4:1 -:1', bar)
    second = tune('D5:3 F#5:1 | E5:3 C#5:1 | A4:1 C#5:1 E5:2 | D5:3 -:1 |'
                  'G5:3 B5:1 | A5:3 E5:1 | F#5:1 A5:1 F#5:2 | E5:3 -:1', bar)
    tape = Tape(32 * bar * beat, True, 1.1)
    hold(tape, song, bar * beat, 0.018, 600)
    for row in (0, 1, 3):
        asks = [note for note in first if note[0] // 4 % 2 == 0]
        answers = [note for note in first if note[0] // 4 % 2]
        play(tape, wood, asks, beat, 0.42, -0.45, 0.25, 0.15, at=row * 32 * beat)
        play(tape, string, answers, beat, 0.42, 0.45, 0.25, 0.15, at=row * 32 * beat)
        if row:
            play(tape, string, [(start, note - 12, beats) for start, note, beats in asks],
                 beat, 0.2, -0.3, 0.25, 0.1, at=row * 32 * beat)
            play(tape, metal, answers, beat, 0.13, 0.3, 0.3, 0.2, at=row * 32 * beat)
    play(tape, metal, second, beat, 0.3, 0.1, 0.3, 0.5, at=64 * beat)
    play(tape, wood, second, beat, 0.18, -0.2, 0.3, 0.5, at=64 * beat)
    for number, (root, fifth, voices) in enumerate(song):
        at = number * bar * beat
        play(tape, bass, [(0, root, 0.5), (1.5, root, 0.4), (3, fifth, 0.4)] + [(3.5, root + 12, 0.3)] * (number % 2),
             beat, 0.36, 0, 0.08, 0.04, at=at)
        for step in range(8):                                       # three, three and two: never quite at rest
            play(tape, string, [(step / 2, voices[0] if step in (0, 3, 6) else voices[2] - 12, 0.3)],
                 beat, 0.2 if step in (0, 3, 6) else 0.1, -0.15, 0.15, 0.05, at=at)
        if number % 8 == 7:
            for start, pick in ((2.5, 3), (3, 2), (3.5, 3)):
                tape.lay(bell(voices[pick] + 12, 0.8), at + start * beat, 0.09, 0.5, 0.5)
    rhythm(tape, [drum()], 'X..x..o.', beat / 2, 32, 0.3, 0, 0.05)
    rhythm(tape, [shaker(v) for v in range(4)], 'o.xoo.xo', beat / 2, 32, 0.16, 0.35, 0.12)
    rhythm(tape, [tap(700, 0.05), tap(730, 0.05)], '.......x...x..x.', beat / 2, 16, 0.22, -0.5, 0.3)
    return tape


@sound('music', -23)
def storm():
    """A storm, under a scene: wind, rain and low strings that wait; at the end somebody still has a light."""
    length, size = 48, 2 ** 18
    song = chords('Em7 Cmaj7 Am7 Bm7 Em7 Cmaj7 Am7 Bm7', 'G3')
    tape = Tape(length, True, 2.4)
    around = lambda middle, width: {place: math.exp(-(math.log(place * RATE / size / middle) / width) ** 2)
                                    for place in range(int(45 * size / RATE), int(6000 * size / RATE))}
    wind = [cloud(size, around(middle, 0.35), 'wind %d' % middle) for middle in (260, 380, 540)]
    rain, thunder = cloud(size, around(1900, 0.5), 'rain'), cloud(size, around(120, 0.6), 'thunder')
    for number in range(24):                                        # gusts
        tape.lay(stretch(wind[chance.randrange(3)], 5, 2.5, 2.5), number * 2, chance.uniform(0.02, 0.06), 0, 0.1)
        tape.lay(stretch(rain, 4, 2, 2), number * 2, chance.uniform(0.014, 0.022), 0, 0.05)
    for _ in range(260):
        pitch = chance.uniform(700, 1700)
        tape.lay(glide(0.03, moving(pitch, pitch * 1.3), fading(5, 0.08)), chance.uniform(0, length),
                 chance.uniform(0.01, 0.05), chance.uniform(-0.9, 0.9), 0.3)
    for at in (7.5, 27):                                            # thunder, far out
        for late, gain in ((0, 0.1), (0.8, 0.15), (2, 0.08)):
            tape.lay(stretch(thunder, 4.5, 0.4, 4), at + late, gain, 0, 0.4)
    hold(tape, song, 6, 0.055, 500)
    for number, (root, fifth, voices) in enumerate(song):
        tape.lay(bass(root), number * 6, 0.3, 0, 0.2)
        tape.lay(bass(root), number * 6 + 4.5, 0.16, 0, 0.2)
        play(tape, string, [(step, (root + 12, voices[0])[step % 4 == 3], 0.7) for step in range(16)],
             0.375, 0.12 + 0.04 * (number % 4), -0.2, 0.35, 0.1, at=number * 6)
    ebba(tape, 13.5, 0.75, 0.26, -7)
    ebba(tape, 31.5, 0.75, 0.26, -7)
    lauritz(tape, 42.75, 0.75, 0.2, -7)
    return tape


@sound('music', -26)
def night():
    """The tea house at night: a clock, the last embers, a few notes. Somebody puts a cup on the sill."""
    tape = Tape(50, True, 2.6)
    song = chords('Gmaj7 Bm7 Dmaj7 Gmaj7 Em7')
    hold(tape, song, 10, 0.02, 600, 0.6)
    for second in range(50):
        tape.lay(tap((410, 360)[second % 2], 0.05), second, 0.028, 0.55, 0.5)
    for _ in range(26):
        tape.lay(tap(chance.randrange(900, 1500), 0.02), chance.uniform(0, 50), chance.uniform(0.006, 0.03), -0.6, 0.4)
    for at, name in ((0.5, 'D4'), (4, 'B4'), (10.5, 'F#4'), (14, 'A4'), (17, 'D4'), (31, 'B3'), (35, 'D4'), (46, 'G3')):
        tape.lay(string(key(name), 0.4), at, 0.2, -0.15, 0.5)
    for number, (root, _, _) in enumerate(song):
        tape.lay(bass(root), number * 10, 0.12, 0, 0.3)
    lauritz(tape, 22, 0.8, 0.13)
    tape.lay(china(1480), 27, 0.045, 0.4, 0.6)
    ebba(tape, 41, 0.9, 0.15)
    return tape


@sound('music', -20)
def ending():
    """The launch: L asks, Ebba answers, and the title's tune arrives at last, with everybody in it."""
    beat, bar = 0.4, 6
    song, first, second, third = boat_song()
    song, first = song[:8] + song[:8] + song[16:], [note for note in first if note[0] < 48]
    tape = Tape(32 * bar * beat, True, 2.4)
    hold(tape, song[:8], bar * beat, 0.03)
    for number in range(8, 32):
        for note in song[number][2]:
            tape.lay(stretch(choir(note), bar * beat + 1.1, 1.1, 1.1), number * bar * beat - 0.35,
                     0.055 if number < 24 else 0.035, 0, 0.4)
    for bars in (0, 2, 4):
        lauritz(tape, (bars * bar + 1) * beat, beat, 0.2 + 0.02 * bars)
        ebba(tape, (bars + 1) * bar * beat, 1.5 * beat, 0.34 + 0.03 * bars)
    play(tape, string, tune('D5:1 E5:1 F#5:1 A5:3 | G5:1 E5:1 D5:1 A4:1 B4:1 E5:1', bar), beat, 0.4, 0.1, 0.35, 0.7,
         at=6 * bar * beat)
    for part, row in ((first, 1), (second, 2), (third, 3)):
        at = row * 8 * bar * beat
        play(tape, string, part, beat, 0.5 if row != 2 else 0.36, 0.15, 0.33, 0.7, at=at)
        if row < 3:
            play(tape, wood, part, beat, 0.22, 0.35, 0.33, 0.7, at=at)
            play(tape, bell_soft, [(start, note + 12, beats) for start, note, beats in part],
                 beat, 0.05, -0.4, 0.7, at=at)
            for start, note, beats in part:
                tape.lay(breath(note, beats * beat + 0.12), at + start * beat, 0.13, -0.1, 0.45)
                tape.lay(hum(note - 12, beats * beat + 0.12), at + start * beat + 0.02, 0.14, -0.35, 0.45)
    for number, (root, fifth, voices) in enumerate(song):
        at, broad = number * bar * beat, 8 <= number < 24
        strings = [root, root + 7] + voices
        order = (0, 2, 3, 5, 4, 3) if number % 2 else (0, 1, 3, 5, 4, 2)
        play(tape, string, [(step, strings[pick], 7 - step) for step, pick in enumerate(order)],
             beat, 0.22 if number > 3 else 0.13, -0.2, 0.3, 0.3, at=at)
        play(tape, bass, [(0, root, 2.8)] + [(3, fifth, 2), (5, root, 0.9)] * broad, beat, 0.38, 0, 0.1, 0.1, at=at)
        if broad:
            tape.lay(drum(), at, 0.3, 0, 0.1)
            tape.lay(drum(), at + 3 * beat, 0.16, 0, 0.1)
            for step in (2, 5):
                tape.lay(chance.choice([brush(v) for v in range(3)]), at + step * beat, 0.09, 0.3, 0.3)
    for number in range(14):                                        # lanterns along the quay, one after the other
        name = 'D6 E6 F#6 A6 B5'.split()[number * 3 % 5]
        tape.lay(bell(key(name)), (16 * bar + 6 * number / 2.5) * beat, 0.045, math.sin(number), 0.9)
    return tape


@sound('music', -20)
def credits():
    """Credits: everybody bows, the boat song on foot, the tea house, the boatyard, and the boat song again."""
    beat, bar, swing = 0.6, 4, 0.57
    boat = 'Dmaj7 Gmaj7 Dmaj7 Gmaj7 Bm7 Em7 Gmaj7 Asus '
    song = chords(boat + 'D6 D6 Gmaj7 Gmaj7 Bm7 Em7 Asus D6 D6 Gmaj7 D6 Asus Bm7 Gmaj7 Em7 Asus '
                  + boat[:-5] + 'D6', 'G3')
    opening = ('-:.5 A4:.5 C#5:.5 F#5:2.5 | E5:1 D5:.5 B4:2.5 | -:.5 A4:.5 C#5:.5 E5:2.5 | F#5:1 D5:.5 B4:2.5 |'
               '-:.5 B4:.5 D5:.5 A5:2.5 | G5:1 F#5:.5 E5:2.5 |')
    first = tune(opening + 'D5:1 E5:.5 F#5:2.5 | E5:3 -:1', bar)
    tea = tune('A4:.75 B4:.75 D5:.5 B4:.5 A4:.5 F#4:1 | E4:.75 F#4:.75 A4:.5 -:2 |'
               'B4:.75 D5:.75 B4:.5 A4:.5 F#4:.5 A4:1 | F#4:.75 A4:.75 D4:.5 -:2 |'
               'F#4:.75 A4:.75 B4:.5 D5:.5 B4:.5 A4:1 | G4:.75 B4:.75 D5:.5 -:.5 B4:.5 G4:1 |'
               'A4:.75 B4:.75 D5:.5 E5:.5 D5:.5 B4:1 | A4:.75 F#4:.75 D4:.5 -:2', bar)
    work = [(start, note + 7, beats) for start, note, beats in
            tune(WORK_SONG + 'C4:1 E4:1 G4:1 E4:1 | D4:3 -:1', bar)]
    last = tune(opening + 'D5:1 B4:.5 E5:2.5 | D5:3 -:1', bar)
    tape = Tape(32 * bar * beat, True, 1.6)
    hold(tape, song, bar * beat, 0.022, 700)
    for part, instrument, row in ((first, string, 0), (tea, wood, 1), (work, string, 2), (last, string, 3)):
        play(tape, instrument, part, beat, 0.42, 0.15, 0.3, 0.7, swing, row * 32 * beat)
    play(tape, metal, [(start, note + 12, beats) for start, note, beats in tea],
         beat, 0.12, 0.4, 0.3, 0.3, swing, 32 * beat)
    play(tape, wood, last, beat, 0.25, -0.2, 0.3, 0.5, swing, 96 * beat)
    for start, note, beats in work:
        tape.lay(hum(note - 12, beats * beat + 0.1), (64 + start) * beat, 0.18, -0.1, 0.35)
    for start, note, beats in last:
        tape.lay(breath(note, beats * beat + 0.1), (96 + start) * beat, 0.11, -0.3, 0.4)
    ebba(tape, (15 * bar + 2) * beat, beat, 0.3)
    lauritz(tape, (31 * bar + 1) * beat, beat, 0.2)
    for number, (root, fifth, voices) in enumerate(song):
        at = number * bar * beat
        play(tape, bass, [(0, root, 1.4), (2, fifth, 1)] + [(3.5, root, 0.4)] * (number % 2), beat, 0.35, 0, 0.1, 0.05,
             swing, at)
        for off in (1, 3) if number % 4 != 3 else (1, 2.5, 3):
            for place, note in enumerate(voices[1:]):
                play(tape, string, [(off, note, 0.5)], beat, 0.17, -0.35 + 0.1 * place, 0.25, 0.12, swing,
                     at + 0.012 * place)
    rhythm(tape, [shaker(v) for v in range(4)], 'o.x.o.xo', beat / 2, 32, 0.2, 0.4, 0.15, 0.04)
    rhythm(tape, [drum()], 'X...o...', beat / 2, 32, 0.24, 0, 0.08)
    rhythm(tape, [tap(440), tap(455)], '..o...x.', beat / 2, 32, 0.24, 0.2, 0.25)
    return tape


@sound('music', -18)
def level_won():
    """A level is won: the title's rising chord, quick and bright."""
    tape = Tape(4, hall=1.8)
    strum(tape, string, 'B2 F#3 D4 A4', 0.02, 0.34)
    strum(tape, string, 'A2 E3 B3 D4', 0.44, 0.34)
    strum(tape, string, 'D3 A3 D4 F#4 B4 E5', 0.98, 0.36, 0.035)
    for at, name, gain in ((0.02, 'D5', 0.4), (0.23, 'B4', 0.3), (0.44, 'E5', 0.4), (0.65, 'A4', 0.3),
                           (0.77, 'D5', 0.34), (0.98, 'F#5', 0.55), (1.4, 'A5', 0.42)):
        tape.lay(wood(key(name)), at, gain, 0.1, 0.3)
        tape.lay(bell(key(name) + 12), at, gain * 0.22, 0.3, 0.6)
    tape.lay(bass(key('D3')), 0.98, 0.5, 0, 0.1)
    for number, name in enumerate('D6 E6 A6 F#6'.split()):
        tape.lay(bell(key(name)), 1.75 + 0.13 * number, 0.1 - 0.012 * number, -0.6 + 0.4 * number, 0.9)
    for note in chords('D6')[0][2]:
        tape.lay(stretch(choir(note), 2.9, 0.5, 2.0), 0.95, 0.05, 0, 0.4)
    return tape


@sound('music', -20)
def level_lost():
    """A level is lost: three steps down onto a warm chord. Come again."""
    tape = Tape(3, hall=1.6)
    for at, name in ((0.02, 'B4'), (0.4, 'A4'), (0.82, 'F#4')):
        tape.lay(wood(key(name), 0.5), at, 0.42, 0.1, 0.35)
        tape.lay(string(key(name), 0.5), at + 0.008, 0.26, -0.1, 0.35)
    strum(tape, string, 'B2 F#3 D4', 0.03, 0.2, 0.02)
    strum(tape, string, 'D3 A3 E4 F#4', 0.84, 0.26, 0.05)
    tape.lay(metal(key('A4'), 0.5), 1.3, 0.2, 0.2, 0.5)
    for note in chords('D6')[0][2]:
        tape.lay(stretch(choir(note), 2.1, 0.5, 1.4), 0.8, 0.035, 0, 0.4)
    return tape


@sound('music', -20)
def story_moment():
    """A turn in the story: lanterns come on one by one, then the title's rise, slowly."""
    tape = Tape(7.5, hall=2.4)
    for at, name, seconds in ((0, 'Bm7', 3.6), (2.9, 'D6', 5.0)):
        for note in chords(name)[0][2]:
            tape.lay(stretch(choir(note), seconds, 1.2, 1.8), at, 0.075, 0, 0.4)
    tape.lay(bass(key('B2')), 0.1, 0.36, 0, 0.1)
    tape.lay(bass(key('D3')), 3.1, 0.36, 0, 0.1)
    at = 0.5
    for number, name in enumerate('B3 D4 E4 F#4 A4 B4 D5 F#5 A5 B5'.split()):
        tape.lay(string(key(name), 0.5), at, 0.2 + 0.012 * number, -0.6 + 0.12 * number, 0.5)
        at += 0.32 - 0.018 * number
    for at, name in ((3.1, 'A4'), (3.65, 'C#5'), (4.2, 'F#5'), (5.3, 'E5')):
        tape.lay(string(key(name), 0.65), at, 0.42, 0.1, 0.5)
        tape.lay(bell(key(name) + 12), at, 0.07, 0.3, 0.9)
    return tape


@sound('music', -26)
def harbour():
    """Map, between two walks: water, far gulls, a creaking boat."""
    length = 40
    tape = Tape(length, True, 2.0)
    size = 2 ** 18
    pitches = [(place, place * RATE / size) for place in range(int(70 * size / RATE), int(9000 * size / RATE))]
    deep = {place: (pitch / 250 + 0.4) ** -1.4 * math.exp(-pitch / 3000) * min(1, pitch / 200)
            for place, pitch in pitches}
    light = {place: math.exp(-(math.log(pitch / 1100) / 0.7) ** 2) for place, pitch in pitches}
    water, foam = cloud(size, deep, 'water'), cloud(size, light, 'foam')
    for number in range(16):                                           # the swell
        tape.lay(stretch((water, water[::-1])[number % 2], 5, 2.5, 2.5), number * 2.5, chance.uniform(0.05, 0.12), 0, 0.1)
    at = 0.0
    while at < length - 1:                                             # waves that lap at the quay
        side, strength = chance.uniform(-0.7, 0.7), chance.uniform(0.4, 1)
        tape.lay(stretch(foam, 1.7, 0.5, 1.2), at, 0.06 * strength, 0, 0.15)
        for _ in range(int(18 * strength)):
            pitch = chance.uniform(260, 950)
            drop = glide(chance.uniform(0.03, 0.09), moving(pitch, pitch * chance.uniform(1.1, 1.5)), fading(5, 0.08))
            tape.lay(drop, at + 0.3 + abs(chance.gauss(0, 0.35)), chance.uniform(0.04, 0.2) * strength,
                     side + chance.uniform(-0.25, 0.25), 0.25)
        at += chance.uniform(1.4, 3.0)
    for at, side, calls in ((5.2, -0.6, 4), (17.8, 0.5, 3), (29.5, -0.1, 5)):
        for call in range(calls):                                      # gulls, far out
            high = chance.uniform(1050, 1180) * (1 - 0.03 * call)
            cry = glide(0.42, lambda t: high * (0.72 + 0.34 * math.sin(math.pi * min(1, t * 1.25) ** 0.6)),
                        swelling(0.25), (0.35, 0.16, 0.06))
            tape.lay(cry, at + call * 0.5 + chance.uniform(0, 0.06), 0.022 * (1 - 0.13 * call), side, 2.0)
    for at, side in ((2.1, 0.5), (11.6, -0.4), (23.4, 0.45), (34.0, -0.5)):
        creak(tape, at, side, 0.22)
    return tape


def creak(tape, at, side, gain):
    """Wood that sticks and slips, slower and slower."""
    board_pitch, length = chance.uniform(270, 340), chance.uniform(0.7, 1.1)
    passed = 0.0
    while passed < length:
        share = passed / length
        tape.lay(tap(round(board_pitch * (1 + 0.12 * math.sin(3 * share))), 0.05), at + passed,
                 gain * swelling(0.35)(share) * chance.uniform(0.6, 1), side, 0.6)
        passed += (0.014 + 0.03 * share) * chance.uniform(0.85, 1.15)


# ---------------------------------------------------------------- effects: the interface

@sound('effects', -17)
def click():
    """Any button."""
    tape = Tape(0.25, hall=0.3)
    tape.lay(tap(587, 0.06), 0.001, 0.8, 0, 0.12)
    tape.lay(stop(wood(key('D5'), 0.5), 0.04, 0.12), 0.001, 0.3, 0, 0.12)
    return tape


@sound('effects', -17)
def back():
    """Back, cancel."""
    tape = Tape(0.3, hall=0.3)
    tape.lay(tap(430, 0.06), 0.001, 0.6, 0, 0.12)
    tape.lay(wood(key('A4'), 0.5), 0.001, 0.3, 0, 0.15)
    tape.lay(wood(key('E4'), 0.5), 0.06, 0.32, 0, 0.15)
    return tape


@sound('effects', -23)
def hover():
    """The pointer comes over a button."""
    tape = Tape(0.12, hall=0.3)
    tape.lay(tap(740, 0.03), 0.001, 0.5, 0, 0.1)
    tape.lay(rustle(0.05, moving(1800, 2600), 0.8, swelling(0.3)), 0, 0.25, 0, 0.1)
    return tape


@sound('effects', -16)
def popup_open():
    """A window unfolds."""
    tape = Tape(0.75, hall=0.6)
    tape.lay(rustle(0.26, moving(700, 2600), 0.8, swelling(0.6)), 0, 0.28, 0, 0.2)
    for number, name in enumerate('A4 D5 E5'.split()):
        tape.lay(string(key(name), 0.5), 0.09 + 0.05 * number, 0.3, -0.3 + 0.3 * number, 0.3)
    return tape


@sound('effects', -17)
def popup_close():
    """A window folds up."""
    tape = Tape(0.6, hall=0.5)
    tape.lay(rustle(0.22, moving(2400, 600), 0.8, swelling(0.35)), 0, 0.28, 0, 0.2)
    for number, name in enumerate('E5 A4'.split()):
        tape.lay(string(key(name), 0.5), 0.03 + 0.06 * number, 0.3, 0.2 - 0.4 * number, 0.3)
    return tape


@sound('effects', -17)
def toggle():
    """A switch."""
    tape = Tape(0.25, hall=0.3)
    tape.lay(tap(587, 0.04), 0.001, 0.45, -0.1, 0.1)
    tape.lay(tap(880, 0.05), 0.055, 0.7, 0.1, 0.1)
    return tape


@sound('effects', -16)
def error():
    """Not possible: two soft knocks, no reproach."""
    tape = Tape(0.5, hall=0.4)
    for at, name in ((0.001, 'B3'), (0.12, 'A3')):
        tape.lay(wood(key(name), 0.5), at, 0.5, 0, 0.2)
        tape.lay(tap(250, 0.06), at, 0.2, 0, 0.2)
    return tape


@sound('effects', -15)
def hint():
    """Look here."""
    tape = Tape(1.2, hall=1.0)
    for at, name in ((0.001, 'A5'), (0.16, 'F#5'), (0.32, 'B5')):
        tape.lay(bell(key(name), 1.2), at, 0.4, 0.2, 0.5)
        tape.lay(wood(key(name) - 12, 0.5), at, 0.25, -0.2, 0.3)
    return tape


@sound('effects', -17)
def countdown_tick():
    """A clock's last seconds."""
    tape = Tape(0.2, hall=0.3)
    tape.lay(tap(980, 0.035), 0.001, 0.6, 0, 0.15)
    tape.lay(stop(wood(key('A4'), 0.5), 0.04, 0.12), 0.001, 0.2, 0, 0.1)
    return tape


# ---------------------------------------------------------------- effects: rewards

@sound('effects', -14, -13, -12)
def star(step):
    """A star lands in the summary; each higher and fuller than the one before."""
    tape = Tape(1.5, hall=1.2)
    chord = ('D5 A5', 'F#5 B5 D6', 'A5 D6 E6 F#6')[step - 1].split()
    tape.lay(tap(360 + 60 * step, 0.08), 0.001, 0.3, 0, 0.2)
    for number, name in enumerate(chord):
        at = 0.002 + 0.045 * number
        tape.lay(bell(key(name), 1.4), at, 0.34, -0.3 + 0.3 * number, 0.4)
        tape.lay(string(key(name) - 12), at, 0.3, 0.2, 0.3)
    if step == 3:
        for number, name in enumerate('B5 D6 E6 A6'.split()):
            tape.lay(bell(key(name), 1.0), 0.26 + 0.07 * number, 0.12, -0.6 + 0.4 * number, 0.7)
    return tape


COINS = 1319, 1480, 1760, 1175                    # E6 F#6 A6 D6


@lru_cache(None)
def clink(base, ring=0.3):
    """A thick old coin."""
    return struck(base, ((1, 1, ring), (1.003, 0.5, ring * 1.2), (1.5, 0.55, ring * 0.7), (2.31, 0.3, ring * 0.4),
                         (2.9, 0.12, ring * 0.25)), 0.0006)


@sound('effects', -16, -16, -16)
def coin(step):
    """A coin is collected; three to choose from at random."""
    tape = Tape(0.6, hall=0.4)
    base = COINS[step - 1]
    for at, gain in ((0.001, 0.7), (0.062 + 0.006 * step, 0.3), (0.105 + 0.008 * step, 0.13)):
        tape.lay(clink(base), at, gain, 0.1, 0.2)
        base *= 1.012
    return tape


@sound('effects', -12)
def coins_pour():
    """Many coins at once: payday, a chest."""
    tape = Tape(1.5, hall=0.5)
    at = 0.001
    while at < 1.05:
        tape.lay(clink(chance.choice(COINS), 0.22), at,
                 chance.uniform(0.25, 0.6) * min(1, 0.4 + 4 * at) * (1.15 - at), chance.uniform(-0.6, 0.6), 0.2)
        at += chance.uniform(0.018, 0.06) * (1 + at)
    return tape


@sound('effects', -13)
def diamond():
    """A diamond is collected."""
    tape = Tape(1.4, hall=1.2)
    for number, name in enumerate('F#6 B5 D6 A6'.split()):
        tape.lay(bell(key(name), 1.3), 0.001 + 0.06 * number, 0.36 - 0.04 * number, -0.4 + 0.27 * number, 0.6)
    tape.lay(metal(key('F#5'), 0.5), 0.001, 0.2, 0, 0.4)
    return tape


@sound('effects', -13)
def unlock():
    """A place or an upgrade opens: a key turns, a chord lights up."""
    tape = Tape(1.5, hall=1.2)
    for at, pitch, gain in ((0.001, 700, 0.3), (0.07, 560, 0.35), (0.2, 330, 0.6)):
        tape.lay(tap(pitch, 0.06), at, gain, -0.1, 0.2)
    for number, name in enumerate('D4 A4 E5 F#5 B5'.split()):
        tape.lay(string(key(name)), 0.27 + 0.035 * number, 0.3, -0.4 + 0.2 * number, 0.4)
    tape.lay(bell(key('F#6')), 0.5, 0.12, 0.4, 0.8)
    return tape


# ---------------------------------------------------------------- effects: the board

LADDER = 'D5 E5 F#5 A5 B5 D6'.split()


@sound('effects', -19)
def piece_pick():
    """A piece is touched."""
    tape = Tape(0.25, hall=0.3)
    tape.lay(glide(0.07, moving(420, 700), fading(4, 0.05)), 0, 0.5, 0, 0.15)
    tape.lay(tap(880, 0.03), 0.002, 0.2, 0, 0.1)
    return tape


@sound('effects', -18)
def piece_swap():
    """Two pieces change places. It is heard as they arrive, so it leaves the notes to the match."""
    tape = Tape(0.3, hall=0.3)
    tape.lay(rustle(0.09, moving(900, 1700), 0.8, fading(4, 0.1)), 0, 0.22, 0, 0.15)
    tape.lay(tap(440, 0.05), 0.001, 0.5, -0.3, 0.15)
    tape.lay(tap(587, 0.05), 0.03, 0.4, 0.3, 0.15)
    return tape


@sound('effects', -17)
def wrong_swap():
    """They change back."""
    tape = Tape(0.5, hall=0.4)
    tape.lay(rustle(0.12, moving(1400, 700), 0.8, fading(4, 0.1)), 0, 0.18, 0, 0.2)
    tape.lay(wood(key('A4'), 0.5), 0.001, 0.34, 0.2, 0.2)
    tape.lay(wood(key('E4'), 0.5), 0.09, 0.38, -0.1, 0.2)
    return tape


@sound('effects', -16, -15, -14, -14, -13, -12)
def match(step):
    """Pieces vanish; one step higher for each match in a row."""
    tape = Tape(0.9, hall=0.7)
    note = key(LADDER[step - 1])
    under = key(('A4', 'B4', 'D5', 'E5', 'F#5', 'A5')[step - 1])
    tape.lay(glide(0.06, moving(300 + 40 * step, 620 + 60 * step), fading(4, 0.05)), 0, 0.25, 0, 0.1)
    tape.lay(wood(under), 0.002, 0.4, -0.2, 0.2)
    tape.lay(wood(note), 0.045, 0.5, 0.1, 0.25)
    tape.lay(bell(note + 12, 0.9), 0.047, 0.14, 0.3, 0.4)
    if step > 3:
        tape.lay(bell(key(LADDER[step - 4]) + 12, 0.8), 0.11, 0.05 * (step - 2), -0.4, 0.6)
    return tape


@sound('effects', -21)
def fall():
    """Pieces land."""
    tape = Tape(0.25, hall=0.3)
    tape.lay(tap(294, 0.06), 0.001, 0.6, -0.15, 0.12)
    tape.lay(tap(330, 0.05), 0.038, 0.35, 0.15, 0.12)
    return tape


@sound('effects', -13)
def power_up():
    """A power-up appears on the board."""
    tape = Tape(1.1, hall=0.9)
    tape.lay(rustle(0.35, moving(600, 3200), 0.5, swelling(0.8)), 0, 0.12, 0, 0.4)
    for number, name in enumerate('D5 F#5 A5 B5 E6'.split()):
        tape.lay(string(key(name)), 0.001 + 0.055 * number, 0.3, -0.3 + 0.15 * number, 0.35)
    tape.lay(bell(key('B5')), 0.28, 0.26, 0, 0.5)
    tape.lay(bell(key('F#6')), 0.28, 0.14, 0.3, 0.6)
    return tape


@sound('effects', -10)
def bomb():
    """A bomb clears its surroundings: round and deep, nothing sharp."""
    tape = Tape(1.3, hall=1.0)
    tape.lay(glide(0.7, lambda t: 46 + 110 * math.exp(-t * 11), fading(6, 0.006), (0.3, 0.12)), 0, 0.9, 0, 0.2)
    tape.lay(rustle(0.6, lambda t: 180 + 1100 * math.exp(-t * 9), 1.0, fading(7, 0.01)), 0, 0.6, 0, 0.35)
    for _ in range(9):
        tape.lay(tap(chance.randrange(260, 640), 0.05), 0.07 + abs(chance.gauss(0, 0.14)), chance.uniform(0.05, 0.14),
                 chance.uniform(-0.8, 0.8), 0.4)
    return tape


@sound('effects', -13)
def line_blast():
    """A whole line is swept away, from left to right."""
    tape = Tape(1.0, hall=0.8)
    tape.lay(across(rustle(0.55, moving(500, 2600), 0.45, swelling(0.35))), 0, 0.5, 0, 0.25)
    for number, name in enumerate('D4 A4 D5 E5 A5 B5 D6'.split()):
        tape.lay(string(key(name), 0.8), 0.01 + 0.04 * number, 0.26, -0.9 + 0.3 * number, 0.3)
    return tape


@sound('effects', -12)
def prism():
    """A prism takes every piece of one colour: light on all sides."""
    tape = Tape(1.5, hall=1.4)
    for number, name in enumerate('D5 A5 F#5 B5 E5 D6 A5 E6 B5 F#6 D6 A6 E6'.split()):
        tape.lay(bell(key(name), 1.0), 0.001 + 0.045 * number, 0.3 - 0.012 * number, math.sin(number * 2.1) * 0.8, 0.6)
    for note in chords('D6')[0][2]:
        tape.lay(stretch(choir(note + 12, 1600), 1.3, 0.25, 0.9), 0, 0.05, 0, 0.4)
    return tape


@sound('effects', -15)
def crate_break():
    """A crate breaks."""
    tape = Tape(0.7, hall=0.5)
    tape.lay(rustle(0.09, moving(1500, 500), 0.9, fading(5, 0.01)), 0, 0.5, 0, 0.2)
    tape.lay(tap(190, 0.12), 0.001, 0.7, 0, 0.2)
    for number in range(11):
        tape.lay(tap(chance.randrange(330, 1050), 0.05), 0.004 + 0.19 * chance.random() ** 1.6 + 0.006 * number,
                 chance.uniform(0.15, 0.4), chance.uniform(-0.7, 0.7), 0.25)
    return tape


@sound('effects', -15)
def net_break():
    """A net tears: threads, then a rope lets go."""
    tape = Tape(0.7, hall=0.5)
    for number in range(9):
        tape.lay(rustle(0.03, moving(2600, 1300), 0.7, fading(5, 0.05)), 0.002 + 0.022 * number,
                 0.14 + 0.02 * number, -0.5 + 0.12 * number, 0.15)
    for at, name, gain in ((0.03, 'A3', 0.2), (0.11, 'E4', 0.2), (0.21, 'D3', 0.6)):
        tape.lay(stop(string(key(name), 0.8, 1.5), 0.16, 0.2), at, gain, 0, 0.25)
    tape.lay(rustle(0.14, moving(900, 350), 0.8, fading(5, 0.02)), 0.21, 0.3, 0.1, 0.2)
    return tape


@sound('effects', -16)
def ice_break():
    """Ice breaks."""
    tape = Tape(0.9, hall=0.7)
    tape.lay(tap(420, 0.06), 0.001, 0.4, 0, 0.2)
    tape.lay(rustle(0.06, moving(2800, 1700), 0.7, fading(5, 0.02)), 0, 0.18, 0, 0.2)
    for number in range(13):
        chip = struck(chance.uniform(1100, 2200), ((1, 1, 0.16), (1.47, 0.4, 0.1), (1.93, 0.1, 0.06)), 0.0008)
        tape.lay(chip, 0.002 + 0.3 * chance.random() ** 1.8, chance.uniform(0.08, 0.3), chance.uniform(-0.7, 0.7), 0.3)
    return tape


@sound('effects', -16, -15, -14, -13, -12)
def merge(step):
    """Items become a better one; fuller for each level of the result."""
    tape = Tape(1.1, hall=0.8)
    chord = ('D4 A4 D5', 'E4 B4 E5', 'F#4 B4 D5 F#5', 'A4 D5 E5 A5', 'B4 D5 F#5 A5 B5')[step - 1].split()
    tape.lay(glide(0.11, moving(240 + 30 * step, 560 + 70 * step), fading(4, 0.06), (0.1,)), 0, 0.5, 0, 0.1)
    for number, name in enumerate(chord):
        tape.lay(string(key(name)), 0.05 + 0.035 * number, 0.36, -0.25 + 0.15 * number, 0.3)
        tape.lay(wood(key(name)), 0.05 + 0.035 * number, 0.2, 0.2, 0.2)
    tape.lay(bell(key(chord[-1]) + 12, 1.0), 0.17, 0.05 + 0.03 * step, 0.3, 0.6)
    return tape


@sound('effects', -16)
def producer():
    """A producer gives an item: a cork, and out it comes."""
    tape = Tape(0.6, hall=0.5)
    tape.lay(glide(0.05, moving(260, 820), fading(3, 0.04)), 0, 0.6, 0, 0.12)
    tape.lay(rustle(0.12, moving(800, 1800), 0.8, swelling(0.2)), 0.015, 0.15, 0, 0.2)
    for at, name in ((0.07, 'B4'), (0.13, 'E5')):
        tape.lay(wood(key(name), 0.5), at, 0.34, 0.1, 0.25)
    return tape


@sound('effects', -14)
def merge_three():
    """Three items become one: they gather, and hold together."""
    tape = Tape(1.0, hall=0.8)
    for number, name in enumerate('D5 F#5 A5'.split()):
        tape.lay(wood(key(name), 0.5), 0.001 + 0.05 * number, 0.3, (-0.6, 0.6, 0)[number], 0.2)
    tape.lay(glide(0.1, moving(260, 620), fading(4, 0.06), (0.1,)), 0.13, 0.4, 0, 0.1)
    for name in ('D4', 'A4', 'D5'):
        tape.lay(string(key(name)), 0.17, 0.34, 0, 0.3)
    return tape


@sound('effects', -13)
def merge_five():
    """Five items become two: a whole handful gathers, and two bells say that there is one more."""
    tape = Tape(1.5, hall=1.0)
    for number, name in enumerate('D5 E5 F#5 A5 B5'.split()):
        tape.lay(wood(key(name), 0.5), 0.001 + 0.045 * number, 0.3, (-0.8, 0.8, -0.4, 0.4, 0)[number], 0.2)
    tape.lay(glide(0.13, moving(240, 760), fading(4, 0.06), (0.1,)), 0.2, 0.45, 0, 0.1)
    for name in ('D4', 'A4', 'E5', 'F#5'):
        tape.lay(string(key(name)), 0.25, 0.32, 0, 0.3)
    for at, name, side in ((0.3, 'A5', -0.5), (0.48, 'D6', 0.5)):
        tape.lay(bell(key(name), 1.4), at, 0.3, side, 0.6)
    return tape


@sound('effects', -15)
def producer_empty():
    """A producer has nothing left: a knock on the lid, and one pea rolls about inside."""
    tape = Tape(0.6, hall=0.6)
    tape.lay(struck(185, ((1, 1, 0.16), (1.52, 0.6, 0.12), (2.4, 0.4, 0.06)), 0.001), 0.001, 0.6, 0, 0.35)
    for number in range(6):
        tape.lay(tap(730 - 30 * number, 0.03), 0.09 + 0.062 * number - 0.004 * number ** 2, 0.36 - 0.05 * number,
                 0.5 * math.sin(1.9 * number), 0.3)
    return tape


@sound('effects', -15)
def energy():
    """Energy comes back: a warm orb finds its way home."""
    tape = Tape(1.0, hall=0.9)
    tape.lay(glide(0.3, moving(294, 587), swelling(0.7), (0.15,)), 0, 0.2, -0.3, 0.4)
    for at, name in ((0.24, 'A4'), (0.3, 'D5')):
        tape.lay(metal(key(name), 0.5), at, 0.4, 0.1, 0.4)
        tape.lay(string(key(name), 0.5), at, 0.18, 0.1, 0.3)
    return tape


@sound('effects', -14)
def mist():
    """A closed part of the deck opens: the mist draws away, and there is light behind it."""
    tape = Tape(1.8, hall=1.6)
    draft = rustle(0.9, moving(500, 1500), 0.6, swelling(0.4))
    tape.lay(across(draft), 0, 0.26, 0, 0.5)
    for note in chords('D6')[0][2]:
        tape.lay(stretch(choir(note, 1400), 1.6, 0.5, 1.0), 0.1, 0.07, 0, 0.4)
    for number, name in enumerate('A4 D5 F#5 B5'.split()):
        tape.lay(string(key(name), 0.5), 0.45 + 0.09 * number, 0.26, -0.4 + 0.25 * number, 0.5)
    return tape


@sound('effects', -16)
def crate_open():
    """A crate is opened, not broken: the nails give way, the lid lifts, something glints."""
    tape = Tape(1.1, hall=0.7)
    for number in range(7):
        tape.lay(tap(300 + 12 * number, 0.05), 0.001 + 0.03 * number - 0.0012 * number ** 2, 0.16 + 0.02 * number,
                 -0.2, 0.3)
    tape.lay(tap(210, 0.12), 0.24, 0.7, 0, 0.25)
    tape.lay(rustle(0.16, moving(500, 1500), 0.8, swelling(0.3)), 0.22, 0.22, 0, 0.2)
    for at, name in ((0.36, 'F#5'), (0.43, 'B5')):
        tape.lay(bell(key(name), 1.0), at, 0.28, 0.2, 0.6)
    return tape


@sound('effects', -15, -14)
def rock(step):
    """A rock cracks, then it breaks."""
    tape = Tape(1.0, hall=0.6)
    stone = ((1, 1, 0.12), (1.71, 0.7, 0.08), (2.9, 0.4, 0.05), (4.6, 0.2, 0.03))
    tape.lay(struck(165, stone, 0.0008), 0.001, 0.8, 0, 0.2)
    tape.lay(rustle(0.1, moving(1500, 600), 0.9, fading(6, 0.01)), 0, 0.35, 0, 0.2)
    for _ in range(4 if step == 1 else 20):
        tape.lay(tap(chance.randrange(420, 1300), 0.03), 0.03 + 0.42 * (step - 0.5) * chance.random() ** 1.5,
                 chance.uniform(0.1, 0.32), chance.uniform(-0.7, 0.7), 0.25)
    if step == 2:
        tape.lay(glide(0.3, moving(120, 62), fading(5, 0.02), (0.3,)), 0.02, 0.6, 0, 0.15)
    return tape


@sound('effects', -15)
def harvest():
    """A tree gives its wood again: leaves, and two logs that fall onto each other."""
    tape = Tape(1.0, hall=0.6)
    for at, first, last in ((0, 1200, 2100), (0.13, 2000, 1100)):
        tape.lay(rustle(0.2, moving(first, last), 1.0, swelling(0.4)), at, 0.22, -0.3 + 3 * at, 0.25)
    for at, pitch, gain in ((0.3, 262, 0.6), (0.42, 330, 0.5), (0.48, 300, 0.2)):
        tape.lay(tap(pitch, 0.13), at, gain, 0.1, 0.25)
    tape.lay(wood(key('A4')), 0.43, 0.3, 0.1, 0.3)
    return tape


@sound('effects', -14)
def catch():
    """Something that flew is caught: wings, two hands, and it is in them."""
    tape = Tape(0.9, hall=0.7)
    for number in range(5):
        tape.lay(rustle(0.045, moving(900 + 120 * number, 1500 + 120 * number), 0.8, swelling(0.3)), 0.042 * number,
                 0.16 + 0.03 * number, -0.7 + 0.15 * number, 0.25)
    tape.lay(tap(350, 0.05), 0.23, 0.5, 0, 0.2)
    for at, name in ((0.235, 'F#5'), (0.3, 'B5')):
        tape.lay(wood(key(name)), at, 0.4, 0.1, 0.3)
    tape.lay(bell(key('F#6'), 0.9), 0.3, 0.1, 0.3, 0.6)
    return tape


@sound('effects', -15)
def sold():
    """An item is sold: a stamp, and coins in the palm."""
    tape = Tape(0.9, hall=0.5)
    tape.lay(tap(240, 0.09), 0.001, 0.6, -0.1, 0.2)
    for number, base in enumerate((1480, 1760, 1319)):
        tape.lay(clink(base, 0.2), 0.11 + 0.055 * number, 0.28 - 0.05 * number, 0.1 + 0.1 * number, 0.2)
    for at, name in ((0.12, 'E5'), (0.2, 'A5')):
        tape.lay(string(key(name)), at, 0.3, 0, 0.3)
    return tape


# ---------------------------------------------------------------- effects: what lies in the way

@lru_cache(None)
def link(base):
    """Iron on iron, an old chain."""
    return struck(base, ((1, 1, 0.11), (1.41, 0.6, 0.09), (2.13, 0.4, 0.05), (2.76, 0.2, 0.03)), 0.0007)


@sound('effects', -16, -15)
def chain(step):
    """A chain: first it only rattles, then it gives way."""
    tape = Tape(1.0, hall=0.6)
    for number in range(6 + 6 * (step - 1)):
        tape.lay(link(chance.choice((587, 659, 740, 880))), 0.001 + 0.036 * number + chance.uniform(0, 0.012),
                 0.5 - 0.03 * number, 0.5 * math.sin(number * 1.3), 0.2)
    if step == 2:
        tape.lay(link(440), 0.002, 0.8, 0, 0.25)
        tape.lay(tap(190, 0.1), 0.44, 0.5, 0, 0.2)
        tape.lay(wood(key('D5')), 0.04, 0.35, 0, 0.3)
    return tape


@sound('effects', -15, -14)
def lamp(step):
    """A lamp on the board: a match beside it and it glows, another one and it burns."""
    tape = Tape(1.2, hall=1.0)
    tape.lay(rustle(0.14, moving(1300, 2300), 0.7, swelling(0.3)), 0, 0.2, 0, 0.25)
    tape.lay(glide(0.16 * step, moving(170, 320), swelling(0.3), (0.2,)), 0.06, 0.2, 0, 0.2)
    for number, name in enumerate(('A4 E5', 'A4 E5 A5 B5')[step - 1].split()):
        tape.lay(metal(key(name), 0.5), 0.09 + 0.06 * number, 0.32, -0.1 + 0.1 * number, 0.45)
    return tape


@sound('effects', -15, -14)
def oyster(step):
    """An oyster opens, and then it lets its pearl go."""
    tape = Tape(1.2, hall=0.8)
    if step == 1:
        for number in range(5):
            tape.lay(tap(430 + 45 * number, 0.04), 0.001 + 0.03 * number, 0.3, 0, 0.2)
        tape.lay(rustle(0.12, moving(500, 1300), 0.8, swelling(0.4)), 0.05, 0.2, 0, 0.2)
        tape.lay(wood(key('E5')), 0.15, 0.4, 0, 0.3)
    else:
        tape.lay(glide(0.07, moving(380, 990), fading(3, 0.05)), 0, 0.45, 0, 0.15)
        for at, name, gain in ((0.06, 'E6', 0.34), (0.2, 'B5', 0.3), (0.3, 'B5', 0.16), (0.37, 'B5', 0.08)):
            tape.lay(bell(key(name), 1.0), at, gain, at, 0.5)
    return tape


@sound('effects', -18)
def seaweed():
    """Seaweed spreads: something wet creeps onto the next cell."""
    tape = Tape(0.8, hall=0.5)
    tape.lay(rustle(0.5, moving(350, 800), 0.7, swelling(0.6)), 0, 0.35, -0.1, 0.2)
    for number in range(7):
        pitch = 190 + 36 * number
        tape.lay(glide(0.07, moving(pitch, pitch * 1.35), fading(4, 0.12), (0.2,)), 0.05 + 0.058 * number,
                 0.2 + 0.02 * number, -0.3 + 0.1 * number, 0.2)
    return tape


@sound('effects', -15)
def seaweed_cut():
    """Seaweed is cleared: it tears, and slips back into the water."""
    tape = Tape(0.8, hall=0.5)
    for at, first, last in ((0, 1900, 900), (0.07, 1600, 600)):
        tape.lay(rustle(0.1, moving(first, last), 0.7, fading(4, 0.05)), at, 0.34, -0.2 + 4 * at, 0.2)
    for number in range(5):
        pitch = 560 - 60 * number
        tape.lay(glide(0.08, moving(pitch * 0.8, pitch * 1.2), fading(4, 0.1)), 0.14 + 0.045 * number, 0.3, 0.1, 0.25)
    tape.lay(wood(key('E5'), 0.5), 0.08, 0.34, 0, 0.3)
    return tape


@sound('effects', -17)
def fog():
    """Fog lifts from a cell: one breath, and a note that was there all along."""
    tape = Tape(1.0, hall=1.2)
    tape.lay(rustle(0.55, moving(700, 1700), 0.8, swelling(0.3)), 0, 0.26, 0, 0.5)
    tape.lay(breath(key('A4'), 0.5), 0.08, 0.2, 0.1, 0.5)
    tape.lay(metal(key('E5'), 0.5), 0.2, 0.24, -0.1, 0.5)
    return tape


# ---------------------------------------------------------------- effects: duels and their spells

@sound('effects', -12)
def duel_hit():
    """A duellist is hit: a round thump, and a plate that trembles on the shelf."""
    tape = Tape(0.8, hall=0.6)
    tape.lay(glide(0.3, lambda t: 70 + 130 * math.exp(-t * 10), fading(6, 0.01), (0.35, 0.15)), 0, 0.9, 0, 0.2)
    tape.lay(tap(330, 0.09), 0.001, 0.9, 0, 0.2)
    tape.lay(stop(string(key('D3'), 0.9, 1.2), 0.15, 0.2), 0.002, 0.7, 0, 0.25)
    for number in range(4):
        tape.lay(china(1320, 0.08), 0.13 + 0.05 * number, 0.24 - 0.05 * number, 0.4, 0.3)
    return tape


@sound('effects', -13)
def duel_shielded():
    """The shield takes a hit: a pan lid, and nobody minds."""
    tape = Tape(0.9, hall=0.7)
    tape.lay(tap(260, 0.07), 0.001, 0.5, 0, 0.2)
    lid = ((1, 1, 0.5), (1.007, 0.6, 0.55), (1.5, 0.5, 0.3), (2.3, 0.3, 0.18), (3.4, 0.12, 0.1))
    tape.lay(struck(hertz(key('A4')), lid, 0.001), 0.002, 0.6, 0.1, 0.35)
    tape.lay(rustle(0.16, moving(1400, 2300), 0.7, swelling(0.2)), 0.02, 0.12, 0.3, 0.3)
    return tape


@sound('effects', -14)
def your_turn():
    """The player's turn: the wooden bars ask, as in the duel's tune."""
    tape = Tape(0.8, hall=0.6)
    for at, name in ((0.001, 'D5'), (0.08, 'E5'), (0.16, 'A5')):
        tape.lay(wood(key(name)), at, 0.42, -0.35, 0.3)
    return tape


@sound('effects', -15)
def their_turn():
    """The opponent's turn: the strings answer, lower."""
    tape = Tape(0.8, hall=0.6)
    for at, name in ((0.001, 'A4'), (0.08, 'F#4'), (0.16, 'B3')):
        tape.lay(stop(string(key(name)), 0.2, 0.25), at, 0.42, 0.35, 0.3)
    return tape


@sound('effects', -12)
def duel_won():
    """A duel is won: the duel's question, run up to the top, and a bow."""
    tape = Tape(2.4, hall=1.5)
    for number, name in enumerate('B4 D5 E5 F#5 A5 B5'.split()):
        tape.lay(wood(key(name)), 0.001 + 0.085 * number, 0.4, -0.4 + 0.12 * number, 0.3)
        tape.lay(string(key(name) - 12), 0.003 + 0.085 * number, 0.26, 0.3, 0.3)
    tape.lay(drum(), 0.6, 0.6, 0, 0.2)
    strum(tape, string, 'D3 A3 D4 F#4 A4 E5', 0.6, 0.32, 0.02)
    for at, name, gain in ((0.62, 'D6', 0.3), (0.86, 'A5', 0.2), (1.1, 'D6', 0.26)):
        tape.lay(bell(key(name), 1.3), at, gain, 0.3, 0.6)
        tape.lay(wood(key(name) - 12), at, gain, 0, 0.3)
    return tape


@sound('effects', -14)
def spell_charged():
    """A spell is ready: the ring closes."""
    tape = Tape(0.9, hall=0.9)
    tape.lay(glide(0.2, moving(440, 880), swelling(0.7), (0.1,)), 0, 0.16, 0, 0.3)
    for at, name in ((0.16, 'E5'), (0.2, 'A5'), (0.24, 'E6')):
        tape.lay(bell(key(name), 1.0), at, 0.3, 0, 0.5)
    return tape


@sound('effects', -11)
def spell_bomb():
    """Spell: a short fuse, then a round thud that shakes the board."""
    tape = Tape(1.2, hall=1.0)
    tape.lay(rustle(0.22, moving(1300, 2300), 0.7, lambda t: 0.3 + 0.7 * t), 0, 0.16, -0.2, 0.2)
    tape.lay(glide(0.6, lambda t: 50 + 120 * math.exp(-t * 10), fading(6, 0.01), (0.3, 0.12)), 0.22, 0.9, 0, 0.2)
    tape.lay(rustle(0.4, lambda t: 200 + 1000 * math.exp(-t * 8), 1.0, fading(7, 0.01)), 0.22, 0.5, 0, 0.35)
    tape.lay(string(key('D3'), 0.9), 0.225, 0.4, 0, 0.3)
    return tape


@sound('effects', -13)
def spell_column():
    """Spell: a whole column is cleared, from the top down to the planks."""
    tape = Tape(1.2, hall=0.9)
    tape.lay(rustle(0.4, moving(2400, 500), 0.5, swelling(0.5)), 0, 0.3, 0, 0.25)
    for number, name in enumerate('D6 B5 A5 F#5 E5 D5 A4'.split()):
        tape.lay(wood(key(name)), 0.001 + 0.05 * number, 0.34, 0, 0.3)
    tape.lay(tap(170, 0.14), 0.36, 0.6, 0, 0.25)
    return tape


@sound('effects', -13)
def spell_row():
    """Spell: a whole row is cleared, plucked from one side to the other."""
    tape = Tape(1.2, hall=0.9)
    for number, name in enumerate('A4 E5 A4 E5 A4 E5 A4 A5'.split()):
        tape.lay(stop(string(key(name), 0.8), 0.04, 0.06), 0.001 + 0.055 * number, 0.4, -0.9 + 1.8 * number / 7, 0.3)
    sweep = rustle(0.42, moving(900, 1900), 0.6, swelling(0.6))
    tape.lay(across(sweep), 0, 0.24, 0, 0.3)
    return tape


@sound('effects', -12)
def spell_damage():
    """Spell: straight at the other one, three knocks with a run-up."""
    tape = Tape(1.1, hall=0.8)
    tape.lay(rustle(0.25, moving(500, 1900), 0.6, swelling(0.85)), 0, 0.26, -0.4, 0.2)
    for at, name, gain in ((0.2, 'D4', 0.5), (0.3, 'A3', 0.6), (0.42, 'D3', 0.8)):
        tape.lay(stop(string(key(name), 0.9), 0.25, 0.3), at, gain, 0.2, 0.25)
        tape.lay(tap(210, 0.08), at, gain * 0.7, 0.2, 0.2)
    return tape


@sound('effects', -13)
def spell_double():
    """Spell: everything counts twice. Everything counts twice."""
    tape = Tape(1.3, hall=0.9)
    for again, side in ((0, -0.5), (0.3, 0.5)):
        for number, name in enumerate('D5 F#5 B5'.split()):
            tape.lay(wood(key(name)), 0.001 + again + 0.06 * number, 0.36, side, 0.25)
            if again:
                tape.lay(bell(key(name) + 12, 0.8), again + 0.06 * number, 0.14, side, 0.5)
    return tape


@sound('effects', -13)
def spell_burn():
    """Spell: soup, straight from the stove: it hisses, and somebody fans the tongue."""
    tape = Tape(1.4, hall=0.8)
    tape.lay(rustle(0.5, moving(900, 3200), 0.8, swelling(0.25)), 0, 0.3, -0.2, 0.25)
    for number, name in enumerate('D5 E5 F#5 A5'.split()):
        tape.lay(string(key(name), 0.8), 0.001 + 0.07 * number, 0.36, -0.4 + 0.25 * number, 0.25)
    for number in range(4):
        tape.lay(rustle(0.09, moving(1400, 800), 0.6, swelling(0.4)), 0.5 + 0.12 * number, 0.2 - 0.03 * number, 0.3, 0.2)
    return tape


@sound('effects', -14)
def duel_frozen():
    """A duellist is frozen: the ice closes, and then only teeth are heard."""
    tape = Tape(1.5, hall=1.2)
    for number, name in enumerate('A6 E6 B5'.split()):
        tape.lay(bell(key(name), 1.1), 0.001 + 0.05 * number, 0.3, 0.4 - 0.4 * number, 0.6)
    for number in range(11):
        tape.lay(wood(key('B5' if number % 2 else 'A5')), 0.35 + 0.06 * number, 0.2 - 0.012 * number, 0.1, 0.2)
    return tape


@sound('effects', -13)
def spell_freeze():
    """Spell: the other one stands still; frost climbs up the window."""
    tape = Tape(1.7, hall=1.5)
    for number, name in enumerate('E6 B5 F#6 E6 B5 A6'.split()):
        tape.lay(bell(key(name), 1.2), 0.001 + 0.07 * number * (1 + 0.12 * number), 0.3 - 0.02 * number,
                 -0.6 + 0.24 * number, 0.7)
    for _ in range(14):
        tape.lay(struck(chance.uniform(1500, 2600), ((1, 1, 0.05), (1.47, 0.4, 0.04)), 0.0008), 0.9 * chance.random(),
                 chance.uniform(0.03, 0.12), chance.uniform(-0.8, 0.8), 0.4)
    tape.lay(glide(0.8, moving(587, 494), swelling(0.2), (0.1,)), 0.1, 0.1, 0, 0.6)
    return tape


@sound('effects', -13)
def spell_heal():
    """Spell: strength comes back, like tea on a cold day."""
    tape = Tape(1.7, hall=1.4)
    for note in chords('D6')[0][2]:
        tape.lay(stretch(choir(note, 1200), 1.4, 0.35, 1.0), 0, 0.09, 0, 0.4)
    for number, name in enumerate('D4 F#4 A4 D5 F#5'.split()):
        tape.lay(string(key(name), 0.5), 0.05 + 0.1 * number, 0.34, -0.2 + 0.1 * number, 0.4)
    return tape


@sound('effects', -13)
def spell_recolour():
    """Spell: pieces change their colour: two strokes of a wet brush, and each has a new note."""
    tape = Tape(1.2, hall=0.9)
    for at, first, last, side in ((0, 700, 1800, -0.4), (0.24, 1900, 800, 0.4)):
        tape.lay(rustle(0.22, moving(first, last), 0.9, swelling(0.45)), at, 0.34, side, 0.2)
    for number, (old, new) in enumerate((('B4', 'D5'), ('E5', 'F#5'), ('A5', 'B5'))):
        for at, name in ((0.1, old), (0.34, new)):
            tape.lay(metal(key(name), 0.6), at + 0.06 * number, 0.26, -0.5 + 0.5 * number, 0.4)
    return tape


@sound('effects', -13)
def spell_shield():
    """Spell: a shield goes up, like a shell that closes."""
    tape = Tape(1.3, hall=1.1)
    tape.lay(glide(0.3, moving(147, 294), swelling(0.8), (0.4, 0.2)), 0, 0.4, 0, 0.25)
    tape.lay(tap(330, 0.08), 0.29, 0.5, 0, 0.2)
    for name, side in (('D4', -0.5), ('A4', 0.5), ('E5', 0)):
        tape.lay(metal(key(name)), 0.292, 0.4, side, 0.4)
    return tape


@sound('effects', -13)
def spell_shuffle():
    """Spell: the board is mixed like a pack of cards."""
    tape = Tape(1.2, hall=0.7)
    for number in range(18):
        at = 0.001 + 0.6 * (number / 18) ** 0.8
        tape.lay(rustle(0.03, moving(2100, 1400), 0.8, fading(4, 0.08)), at, 0.2, (-0.5, 0.5)[number % 2], 0.15)
        if number % 2:
            tape.lay(wood(key(chance.choice(LADDER)), 0.5), at, 0.2, chance.uniform(-0.7, 0.7), 0.25)
    for at, pitch in ((0.68, 330), (0.76, 300)):
        tape.lay(tap(pitch, 0.07), at, 0.6, 0, 0.2)
    return tape


@sound('effects', -13)
def spell_steal():
    """Spell: something changes its owner, on tiptoe."""
    tape = Tape(1.1, hall=0.7)
    for number, name in enumerate('B4 F#4 B4 E5'.split()):
        tape.lay(stop(string(key(name)), 0.05, 0.08), 0.001 + 0.1 * number, 0.44, 0.7 - 0.35 * number, 0.25)
    tape.lay(rustle(0.2, moving(700, 2000), 0.6, swelling(0.7)), 0.36, 0.26, 0.2, 0.2)
    for number, base in enumerate((1480, 1760)):
        tape.lay(clink(base, 0.18), 0.54 + 0.06 * number, 0.3, -0.5, 0.25)
    return tape


@sound('effects', -13)
def spell_turn():
    """Spell: one more turn: a wheel runs round once and clicks home."""
    tape = Tape(1.2, hall=0.8)
    for number in range(10):
        tape.lay(tap(500 + 22 * number, 0.03), 0.001 + 0.052 * number - 0.0016 * number ** 2, 0.3,
                 math.sin(TURN * number / 10), 0.2)
    for at, name in ((0.4, 'A4'), (0.46, 'D5'), (0.52, 'A5')):
        tape.lay(wood(key(name)), at, 0.36, 0, 0.3)
    tape.lay(bell(key('D6'), 1.1), 0.52, 0.24, 0, 0.5)
    return tape


@sound('effects', -13)
def spell_wind():
    """Spell: a gust from the sea, and somebody whistles in it."""
    tape = Tape(1.6, hall=1.2)
    gust = rustle(1.2, lambda t: 500 + 1300 * math.sin(math.pi * t) ** 2, 0.35, swelling(0.25))
    tape.lay(across(gust), 0, 0.6, 0, 0.35)
    for at, name, length in ((0.1, 'E5', 0.3), (0.32, 'B5', 0.55)):
        tape.lay(breath(key(name), length), at, 0.26, -0.2 + at, 0.6)
    return tape


# ---------------------------------------------------------------- effects: the teahouse

@sound('effects', -16)
def door_bell():
    """A customer comes in: the small bell over the door."""
    tape = Tape(1.4, hall=0.8)
    brass = ((1, 1, 0.9), (1.004, 0.5, 1.0), (1.51, 0.3, 0.5), (2.24, 0.3, 0.35), (2.98, 0.1, 0.2))
    small = struck(1175, brass, 0.001)
    for at, gain in ((0.02, 0.55), (0.15, 0.32), (0.24, 0.42), (0.37, 0.2), (0.47, 0.13)):
        tape.lay(small, at, gain, 0.15, 0.35)
    tape.lay(tap(240, 0.07), 0.001, 0.2, -0.1, 0.2)
    return tape


@sound('effects', -21)
def steps():
    """Somebody walks over planks."""
    tape = Tape(1.3, hall=0.5)
    for number in range(3):
        at = 0.005 + 0.4 * number + chance.uniform(-0.015, 0.015)
        tape.lay(tap((147, 165)[number % 2], 0.09), at, 0.6, -0.15 + 0.15 * number, 0.2)
        tape.lay(rustle(0.07, moving(900, 500), 1.0, fading(5, 0.1)), at + 0.012, 0.16, -0.15 + 0.15 * number, 0.2)
        tape.lay(tap(247, 0.05), at + 0.075, 0.22, -0.15 + 0.15 * number, 0.2)
    return tape


@sound('effects', -17)
def order():
    """A customer knows what to have: pencil on paper, and a question."""
    tape = Tape(0.8, hall=0.6)
    for number in range(3):
        tape.lay(rustle(0.055, moving(2100, 2900), 0.7, swelling(0.4)), 0.002 + 0.07 * number, 0.12, -0.2, 0.15)
    for at, name in ((0.12, 'A4'), (0.23, 'D5')):
        tape.lay(wood(key(name)), at, 0.4, 0.1, 0.3)
        tape.lay(metal(key(name), 0.5), at, 0.16, 0.1, 0.4)
    return tape


@lru_cache(None)
def china(base, ring=0.22):
    """Good porcelain."""
    return struck(base, ((1, 1, ring), (1.006, 0.4, ring), (1.73, 0.45, ring * 0.6), (2.52, 0.15, ring * 0.35)), 0.0008)


@sound('effects', -14)
def serve():
    """Served: the cup is on the table, and it is the right one."""
    tape = Tape(0.9, hall=0.6)
    tape.lay(tap(230, 0.08), 0.001, 0.4, 0, 0.2)
    tape.lay(china(1760), 0.012, 0.22, 0.1, 0.25)
    for at, name in ((0.09, 'D5'), (0.17, 'F#5'), (0.25, 'A5')):
        tape.lay(wood(key(name)), at, 0.36, 0.1, 0.3)
    return tape


@sound('effects', -16)
def cash_register():
    """A customer pays: keys, a bell, the drawer."""
    tape = Tape(1.3, hall=0.6)
    for at, pitch, gain in ((0.001, 600, 0.35), (0.06, 680, 0.3), (0.15, 210, 0.7), (0.33, 170, 0.45)):
        tape.lay(tap(pitch, 0.07), at, gain, -0.15, 0.2)
    tape.lay(bell(key('E6'), 1.2), 0.16, 0.42, 0.15, 0.35)
    tape.lay(rustle(0.18, moving(500, 900), 0.8, swelling(0.6)), 0.16, 0.16, -0.1, 0.2)
    for _ in range(4):
        tape.lay(clink(chance.choice(COINS), 0.2), 0.34 + 0.2 * chance.random(), 0.13, 0.2, 0.2)
    return tape


@sound('effects', -19)
def cup():
    """A cup is taken or put down."""
    tape = Tape(0.45, hall=0.4)
    tape.lay(china(1480), 0.001, 0.5, 0, 0.2)
    tape.lay(china(1760, 0.16), 0.045, 0.24, 0.1, 0.2)
    tape.lay(tap(310, 0.05), 0.001, 0.25, 0, 0.15)
    return tape


@sound('effects', -17)
def kettle():
    """The water boils: bubbles, steam, and the beginning of a whistle."""
    tape = Tape(1.5, hall=0.6)
    tape.lay(rustle(1.45, moving(1500, 2600), 1.0, swelling(0.65)), 0, 0.2, 0, 0.2)
    pitch = lambda t: 880 * (1 + 0.12 * min(1, t * 2.2)) * (1 + 0.006 * math.sin(TURN * 9 * t))
    tape.lay(glide(1.0, pitch, swelling(0.6), (0.12, 0.04)), 0.45, 0.15, 0.1, 0.4)
    for _ in range(22):
        low = chance.uniform(300, 700)
        tape.lay(glide(0.045, moving(low, low * 1.5), fading(4, 0.1)), chance.uniform(0, 1.1),
                 chance.uniform(0.05, 0.2), chance.uniform(-0.4, 0.4), 0.2)
    return tape


@sound('effects', -15)
def customer_happy():
    """A customer is delighted: a short hum that goes up."""
    tape = Tape(0.9, hall=0.6)
    for at, name, length in ((0.0, 'F#5', 0.16), (0.13, 'A5', 0.16), (0.26, 'D6', 0.34)):
        tape.lay(breath(key(name), length), at, 0.34, 0, 0.3)
        tape.lay(wood(key(name) - 12, 0.5), at + 0.01, 0.26, 0.15, 0.25)
    return tape


@sound('effects', -16)
def customer_impatient():
    """A customer waits too long: fingers on the table, and a sigh."""
    tape = Tape(1.3, hall=0.5)
    for row in (0, 0.36):
        for number, gain in enumerate((0.3, 0.36, 0.42, 0.6)):
            tape.lay(tap(420 - 35 * number, 0.05), 0.001 + row + 0.06 * number + chance.uniform(0, 0.006), gain,
                     -0.2 + 0.1 * number, 0.2)
    tape.lay(glide(0.4, moving(hertz(key('A4')), hertz(key('F#4'))), swelling(0.3), (0.2, 0.08)), 0.68, 0.16, 0, 0.3)
    return tape


@sound('effects', -17)
def clean():
    """A table is wiped, and shines."""
    tape = Tape(1.2, hall=0.7)
    for at, first, last, side in ((0.0, 900, 1900, -0.3), (0.2, 1700, 900, 0.3), (0.4, 1000, 2200, -0.1)):
        tape.lay(rustle(0.21, moving(first, last), 0.9, swelling(0.45)), at, 0.3, side, 0.2)
    tape.lay(bell(key('B5'), 1.0), 0.58, 0.22, 0, 0.5)
    tape.lay(bell(key('E6'), 1.0), 0.65, 0.14, 0.2, 0.6)
    return tape


@sound('effects', -21)
def sizzle():
    """Something goes into the oven, the grill or the pot: it hisses, and calms down."""
    length, size = 3.4, 2 ** 17
    tape = Tape(length, hall=0.5)
    hiss = cloud(size, {place: math.exp(-(math.log(place * RATE / size / 1500) / 0.55) ** 2)
                        for place in range(900, int(6000 * size / RATE))}, 'hiss')
    calm = lambda at: math.exp(-0.6 * at)
    tape.lay(stretch(hiss, 1, 0.03, 0.5), 0, 0.12, 0, 0.15)
    for number in range(1, 6):
        at = 0.5 * number
        tape.lay(stretch(hiss, 1, 0.5, 0.5), at, chance.uniform(0.1, 0.14) * calm(at), 0, 0.15)
    for _ in range(75):
        at = chance.uniform(0, length - 0.2)
        if chance.random() < 0.6:
            tape.lay(tap(chance.randrange(800, 1700), 0.014), at, chance.uniform(0.08, 0.4) * calm(at),
                     chance.uniform(-0.5, 0.5), 0.2)
        else:
            low = chance.uniform(260, 600)
            tape.lay(glide(0.04, moving(low, low * 1.5), fading(4, 0.1)), at, chance.uniform(0.08, 0.3) * calm(at),
                     chance.uniform(-0.5, 0.5), 0.2)
    return tape


@sound('effects', -15)
def kettle_whistle():
    """The kettle calls: it climbs up to its note and holds it, patiently."""
    tape = Tape(1.7, hall=0.8)
    pitch = lambda t: hertz(key('A5')) * (0.84 + 0.16 * min(1, t * 4)) * (1 + 0.006 * math.sin(TURN * 12 * t))
    tape.lay(glide(1.5, pitch, swelling(0.45), (0.14, 0.05)), 0, 0.4, 0, 0.35)
    tape.lay(glide(1.2, lambda t: pitch(t) * 0.7492, swelling(0.5), (0.1,)), 0.25, 0.16, 0.1, 0.35)
    tape.lay(rustle(1.5, moving(1500, 2300), 0.9, swelling(0.5)), 0, 0.14, 0, 0.2)
    return tape


@sound('effects', -14)
def cooked():
    """A dish is done: a spoon on the rim, twice."""
    tape = Tape(1.1, hall=0.7)
    for at, name, gain in ((0.001, 'A5', 0.4), (0.13, 'D6', 0.5)):
        tape.lay(bell(key(name), 0.9), at, gain, 0.1, 0.4)
        tape.lay(china(1480, 0.1), at, 0.24, 0.1, 0.2)
    tape.lay(string(key('D5')), 0.135, 0.26, -0.1, 0.3)
    return tape


@sound('effects', -24)
def done_waits():
    """A dish waits to be fetched: the spoon again, softly, and time to come; a loop."""
    tape = Tape(4, True, 0.7)
    for at, name, gain in ((0.001, 'D6', 0.4), (0.16, 'A5', 0.3)):
        tape.lay(bell(key(name), 0.7), at, gain, 0.1, 0.5)
    return tape


@sound('effects', -15)
def burnt():
    """A dish is burnt: a puff of smoke, and two notes that shrug."""
    tape = Tape(1.0, hall=0.6)
    tape.lay(rustle(0.45, moving(1500, 350), 0.9, fading(4, 0.05)), 0, 0.5, 0, 0.25)
    for _ in range(8):
        tape.lay(tap(chance.randrange(600, 1300), 0.02), 0.3 * chance.random(), chance.uniform(0.08, 0.25),
                 chance.uniform(-0.4, 0.4), 0.2)
    for at, name in ((0.2, 'F#4'), (0.34, 'B3')):
        tape.lay(wood(key(name), 0.5), at, 0.45, 0, 0.25)
    return tape


@sound('effects', -17)
def pour():
    """Tea is poured: the cup sings higher as it fills."""
    tape = Tape(1.2, hall=0.5)
    tape.lay(rustle(1.0, moving(650, 1500), 0.5, swelling(0.3)), 0, 0.2, 0, 0.2)
    for number in range(34):
        share = number / 34
        pitch = (300 + 520 * share) * chance.uniform(0.85, 1.2)
        tape.lay(glide(0.05, moving(pitch, pitch * 1.4), fading(4, 0.12)), 0.01 + 0.95 * share,
                 chance.uniform(0.15, 0.4) * swelling(0.4)(share), chance.uniform(-0.2, 0.2), 0.2)
    return tape


@sound('effects', -19)
def cup_down():
    """A full cup is put down on its saucer, with care."""
    tape = Tape(0.6, hall=0.4)
    tape.lay(tap(240, 0.07), 0.001, 0.45, 0, 0.2)
    tape.lay(china(1175, 0.26), 0.003, 0.5, 0, 0.2)
    for at, gain in ((0.07, 0.2), (0.115, 0.12), (0.145, 0.07)):
        tape.lay(china(1319, 0.12), at, gain, 0.1, 0.2)
    return tape


@sound('effects', -17)
def broom():
    """Somebody sweeps: there, back, and there."""
    tape = Tape(1.2, hall=0.5)
    for at, first, last, side in ((0, 700, 1500, -0.4), (0.36, 1300, 650, 0.3), (0.72, 750, 1700, -0.2)):
        for late, gain in ((0, 0.4), (0.025, 0.25), (0.05, 0.18)):                  # many bristles
            tape.lay(rustle(0.28, moving(first * (1 + 4 * late), last * (1 + 4 * late)), 0.9, swelling(0.3)),
                     at + late, gain, side, 0.2)
        tape.lay(tap(200, 0.04), at + 0.01, 0.1, side, 0.2)
    return tape


@sound('effects', -16, -16, -15, -14, -13)
def payment(step):
    """A customer's money is taken from the table: from a coin to a fistful."""
    tape = Tape(1.2, hall=0.5)
    coins = (1, 2, 4, 7, 12)[step - 1]
    for number in range(coins):
        tape.lay(clink(COINS[number % 4], 0.24), 0.001 + 0.5 * number / (coins + 3),
                 0.5 * 0.93 ** number, 0.5 * math.sin(2.4 * number), 0.2)
    tape.lay(wood(key('D5 E5 F#5 A5 B5'.split()[step - 1])), 0.03, 0.26, 0, 0.25)
    if step > 3:
        tape.lay(bell(key(('E6', 'F#6')[step - 4]), 1.0), 0.34, 0.2, 0.2, 0.5)
    return tape


@sound('effects', -15)
def customer_leaves():
    """A customer has had enough: a chair, a sigh, the door. No reproach."""
    tape = Tape(1.4, hall=0.6)
    for number in range(8):
        tape.lay(tap(230 + 6 * number, 0.05), 0.001 + 0.022 * number, 0.2 + 0.02 * number, -0.2, 0.25)
    for at, name, length in ((0.26, 'A4', 0.24), (0.46, 'E4', 0.4)):
        tape.lay(hum(key(name), length), at, 0.42, 0, 0.3)
    tape.lay(tap(175, 0.14), 0.98, 0.6, 0.4, 0.3)
    tape.lay(tap(420, 0.04), 1.05, 0.25, 0.4, 0.3)
    return tape


@sound('effects', -16)
def order_accepted():
    """An order is taken on: a tick on the pad, and off."""
    tape = Tape(0.7, hall=0.5)
    tape.lay(rustle(0.05, moving(2300, 1700), 0.7, swelling(0.3)), 0, 0.14, -0.2, 0.15)
    tape.lay(rustle(0.1, moving(1600, 2800), 0.7, swelling(0.5)), 0.05, 0.18, -0.1, 0.15)
    for at, name in ((0.11, 'E5'), (0.17, 'B5')):
        tape.lay(wood(key(name)), at, 0.42, 0.1, 0.3)
    return tape


@sound('effects', -14)
def queue_bell():
    """Somebody rings at the counter, once, and then a little."""
    tape = Tape(1.2, hall=0.7)
    dome = ((1, 1, 0.8), (1.003, 0.5, 0.9), (2.01, 0.35, 0.4), (2.74, 0.15, 0.2))
    for at, gain in ((0.002, 0.6), (0.2, 0.22)):
        tape.lay(tap(480, 0.03), at, 0.4 * gain, 0, 0.15)
        tape.lay(struck(hertz(key('E6')), dome, 0.0012), at + 0.004, gain, 0, 0.3)
    return tape


@sound('effects', -20)
def step_planned():
    """One more thing on the worker's list."""
    tape = Tape(0.4, hall=0.4)
    tape.lay(tap(659, 0.04), 0.001, 0.4, 0, 0.12)
    tape.lay(stop(string(key('A5'), 0.5), 0.08, 0.12), 0.004, 0.4, 0, 0.2)
    return tape


@sound('effects', -20)
def step_cancelled():
    """One thing less: it is rubbed out."""
    tape = Tape(0.4, hall=0.4)
    for at, first, last in ((0, 1500, 1000), (0.07, 1000, 1500)):
        tape.lay(rustle(0.08, moving(first, last), 0.8, swelling(0.4)), at, 0.3, 0, 0.15)
    tape.lay(stop(string(key('D5'), 0.5), 0.08, 0.12), 0.08, 0.4, 0, 0.2)
    return tape


# ---------------------------------------------------------------- effects: minigames

@sound('effects', -14)
def place():
    """A part is where it belongs: it clicks home."""
    tape = Tape(0.6, hall=0.5)
    tape.lay(tap(460, 0.05), 0.001, 0.5, 0, 0.15)
    tape.lay(tap(300, 0.07), 0.03, 0.6, 0, 0.2)
    for at, name in ((0.032, 'A4'), (0.036, 'E5')):
        tape.lay(wood(key(name)), at, 0.36, 0, 0.3)
    return tape


@sound('effects', -16)
def place_wrong():
    """A part doesn't belong here: it slides back."""
    tape = Tape(0.5, hall=0.4)
    tape.lay(tap(230, 0.08), 0.001, 0.5, 0, 0.2)
    tape.lay(rustle(0.2, moving(1200, 500), 0.7, swelling(0.3)), 0.05, 0.26, 0, 0.2)
    tape.lay(wood(key('F#4'), 0.5), 0.06, 0.36, 0, 0.2)
    return tape


@sound('effects', -18)
def gear():
    """Gears turn: a loop without a seam, eight wooden teeth in a second."""
    tape = Tape(2, True, 0.4)
    for number in range(16):
        tape.lay(tap((330, 370, 330, 410)[number % 4], 0.06), 0.125 * number + chance.uniform(0, 0.004),
                 chance.uniform(0.5, 0.6), -0.3 if number % 2 else 0.3, 0.2)
        tape.lay(tap(760, 0.025), 0.125 * number + 0.06, 0.13, 0.1, 0.2)
        tape.lay(rustle(0.1, moving(500, 700), 0.9, swelling(0.5)), 0.125 * number + 0.01, 0.06, 0, 0.2)
    return tape


@sound('effects', -17)
def brush_stroke():
    """A stroke of varnish: wet, and along the grain."""
    tape = Tape(0.6, hall=0.4)
    stroke = rustle(0.45, moving(480, 820), 0.45, swelling(0.25))
    tape.lay(across(stroke, 0.2, 0.8), 0, 0.5, 0, 0.2)
    for number in range(4):
        tape.lay(glide(0.06, moving(280 + 50 * number, 520 + 60 * number), fading(4, 0.1)), 0.005 + 0.09 * number,
                 0.3 - 0.04 * number, -0.3 + 0.2 * number, 0.2)
    return tape


@sound('effects', -17)
def trace():
    """A stitch: the needle goes in, and the thread follows."""
    tape = Tape(0.4, hall=0.4)
    tape.lay(tap(880, 0.025), 0.001, 0.4, 0, 0.12)
    tape.lay(rustle(0.15, moving(1100, 2200), 0.6, swelling(0.6)), 0.02, 0.24, 0, 0.15)
    tape.lay(stop(string(key('E5'), 0.5), 0.05, 0.1), 0.13, 0.32, 0, 0.2)
    return tape


@sound('effects', -15)
def near_miss():
    """Just past it: a draught on the ear, and a small oh."""
    tape = Tape(0.8, hall=0.5)
    past = rustle(0.3, lambda t: 1700 - 900 * t, 0.5, swelling(0.45))
    tape.lay(across(past), 0, 0.5, 0, 0.2)
    oh = glide(0.24, moving(hertz(key('B4')), hertz(key('A4'))), swelling(0.25), (0.3, 0.12, 0.05))
    tape.lay(oh, 0.24, 0.28, 0.3, 0.3)
    return tape


@sound('effects', -13)
def dial():
    """The hand of the dial stops in its zone."""
    tape = Tape(0.9, hall=0.7)
    for number in range(3):
        tape.lay(tap(820 + 60 * number, 0.03), 0.001 + 0.035 * number, 0.3 + 0.1 * number, 0, 0.15)
    tape.lay(metal(key('F#5')), 0.075, 0.4, 0, 0.35)
    tape.lay(bell(key('B5'), 1.0), 0.078, 0.34, 0.1, 0.45)
    return tape


@sound('effects', -15)
def star_lost():
    """A star is lost: it drops, rolls, and lies there. There are others."""
    tape = Tape(1.1, hall=0.8)
    for at, name, gain in ((0.001, 'A5', 0.4), (0.11, 'E5', 0.36), (0.24, 'B4', 0.34)):
        tape.lay(metal(key(name), 0.5), at, gain, 0.1, 0.35)
    for at, gain in ((0.25, 0.5), (0.38, 0.28), (0.46, 0.16), (0.51, 0.08)):
        tape.lay(tap(310, 0.06), at, gain, 0.1 + at / 2, 0.2)
    return tape


@sound('effects', -15, -15, -15, -15, -15, -15)
def ship_bell(step):
    """The six bells of the quay, to be rung in their order."""
    tape = Tape(1.4, hall=1.0)
    bronze = ((0.5, 0.35, 1.0), (1, 1, 1.1), (1.003, 0.5, 1.2), (1.5, 0.16, 0.5), (2.0, 0.35, 0.5), (3.01, 0.12, 0.25))
    tape.lay(struck(hertz(key(LADDER[step - 1])), bronze, 0.0015), 0.002, 0.7, -0.25 + 0.1 * (step - 1), 0.4)
    tape.lay(tap(420, 0.03), 0.001, 0.12, -0.25 + 0.1 * (step - 1), 0.2)
    return tape


# ---------------------------------------------------------------- effects: the quay, presents, the cat

@sound('effects', -13)
def lantern():
    """A lantern on the map is lit: a match, a flame, and the first and last note of L's figure."""
    tape = Tape(2.0, hall=1.6)
    tape.lay(rustle(0.13, moving(1500, 2600), 0.7, swelling(0.3)), 0, 0.24, -0.1, 0.2)
    tape.lay(rustle(0.35, moving(300, 700), 0.7, swelling(0.25)), 0.12, 0.34, 0, 0.3)
    for number, name in enumerate('D4 A4 E5'.split()):
        tape.lay(string(key(name), 0.5), 0.26 + 0.05 * number, 0.3, -0.2 + 0.2 * number, 0.4)
    for at, name in ((0.36, 'A5'), (0.6, 'F#6')):
        tape.lay(bell(key(name)), at, 0.34, 0.2, 0.8)
    return tape


@sound('effects', -20)
def quay_steps():
    """Somebody walks along the quay: leather on stone, and a little sand."""
    tape = Tape(1.3, hall=0.7)
    for number in range(3):
        at, side = 0.005 + 0.42 * number + chance.uniform(-0.004, 0.015), -0.2 + 0.2 * number
        heel = ((1, 1, 0.035), (2.3, 0.6, 0.02), (3.7, 0.3, 0.012))
        tape.lay(struck(310 + 25 * (number % 2), heel, 0.0007), at, 0.6, side, 0.3)
        tape.lay(rustle(0.09, moving(1300, 1900), 1.0, fading(5, 0.2)), at + 0.01, 0.2, side, 0.25)
        tape.lay(struck(440, ((1, 1, 0.025), (2.1, 0.5, 0.015)), 0.0007), at + 0.09, 0.3, side, 0.3)
    return tape


@sound('effects', -16)
def page_turn():
    """A page is turned."""
    tape = Tape(0.6, hall=0.4)
    for at, length, first, last in ((0, 0.18, 900, 2300), (0.14, 0.2, 2400, 1000), (0.3, 0.06, 800, 500)):
        tape.lay(rustle(length, moving(first, last), 0.9, swelling(0.5)), at, 0.32, 0.5 - 2.5 * at, 0.2)
    return tape


@sound('effects', -12)
def achievement():
    """An achievement: a fan of strings opens, and a little crown of bells stands on it."""
    tape = Tape(2.2, hall=1.5)
    for number, name in enumerate('D4 A4 D5 E5 F#5 A5'.split()):
        tape.lay(string(key(name)), 0.001 + 0.045 * number, 0.32, -0.5 + 0.2 * number, 0.35)
    tape.lay(drum(), 0.3, 0.45, 0, 0.2)
    for at, name, gain in ((0.3, 'B5', 0.34), (0.42, 'A5', 0.24), (0.54, 'D6', 0.36), (0.66, 'F#6', 0.2)):
        tape.lay(bell(key(name), 1.4), at, gain, -0.3 + at, 0.6)
        tape.lay(wood(key(name) - 12), at, gain, 0.1, 0.3)
    return tape


@sound('effects', -12)
def chest():
    """A chest opens: the lock, a long lid, and it is full."""
    tape = Tape(2.0, hall=1.2)
    for at, pitch, gain in ((0.001, 640, 0.35), (0.08, 250, 0.5)):
        tape.lay(tap(pitch, 0.07), at, gain, -0.1, 0.2)
    passed = 0.0
    while passed < 0.42:                                            # the hinge
        tape.lay(tap(round(300 + 160 * passed), 0.05), 0.15 + passed, 0.24 * swelling(0.5)(passed / 0.42), -0.2, 0.3)
        passed += 0.026 - 0.03 * passed
    for number, name in enumerate('A4 D5 F#5 A5 E6'.split()):
        tape.lay(bell(key(name), 1.4), 0.5 + 0.05 * number, 0.26, -0.5 + 0.25 * number, 0.6)
    for _ in range(7):
        tape.lay(clink(chance.choice(COINS), 0.2), 0.6 + 0.4 * chance.random(),
                 chance.uniform(0.08, 0.2), chance.uniform(-0.5, 0.5), 0.25)
    return tape


@sound('effects', -13)
def gift():
    """A present is unwrapped: the bow, the paper, and a tune that jumps out."""
    tape = Tape(1.5, hall=0.9)
    tape.lay(rustle(0.14, moving(800, 2400), 0.6, swelling(0.7)), 0, 0.24, -0.3, 0.2)
    for number in range(5):
        tape.lay(rustle(0.07, moving(chance.uniform(1200, 2200), 1600), 0.9, swelling(0.3)), 0.17 + 0.05 * number,
                 chance.uniform(0.2, 0.34), chance.uniform(-0.5, 0.5), 0.2)
    for number, name in enumerate('D5 A5 F#5 B5 D6'.split()):
        tape.lay(wood(key(name)), 0.44 + 0.075 * number, 0.36, -0.2 + 0.1 * number, 0.3)
        tape.lay(bell(key(name), 0.9), 0.44 + 0.075 * number, 0.12, 0.3, 0.5)
    return tape


@sound('effects', -20)
def cat_purr():
    """The cat purrs: a loop without a seam, in and out, twice."""
    tape = Tape(4.4, True, 0.4)
    throat = ((1, 1, 0.035), (2, 1, 0.03), (3.1, 0.9, 0.025), (4.6, 0.5, 0.02), (6.7, 0.2, 0.015))
    breaths = ((0, 1, 25, 150), (1.08, 1.1, 22.5, 132), (2.2, 0.98, 25.5, 152), (3.26, 1.1, 22, 130))
    for start, length, rate, base in breaths:
        for number in range(int(length * rate)):
            share = number / (length * rate)
            level = 0.5 * swelling(0.4)(share) * chance.uniform(0.85, 1)
            tape.lay(struck(base * (1 + 0.02 * (number % 3)), throat, 0.003),
                     start + number / rate + chance.uniform(0, 0.002), level, 0, 0.15)
        tape.lay(rustle(length, moving(600, 800), 0.9, swelling(0.4)), start, 0.03, 0, 0.15)
    return tape


@lru_cache(None)
def mrrp(first, last, seconds=0.32):
    """A cat that says hello: a rolled r on its way up."""
    pitch = lambda t: first * (last / first) ** (t ** 1.6)
    roll = lambda t: 1 - 0.75 * max(0, 1 - 1.5 * t) * (0.5 + 0.5 * math.cos(TURN * 27 * t * seconds))
    return glide(seconds, pitch, lambda t: swelling(0.55)(t) ** 0.7 * roll(t), (0.6, 0.45, 0.22, 0.1))


@sound('effects', -14)
def cat_mrrp():
    """Mrrp."""
    tape = Tape(0.6, hall=0.4)
    tape.lay(mrrp(330, 587), 0, 0.6, 0, 0.2)
    return tape


@sound('effects', -14)
def cat_steal():
    """The cat takes a fish: four paws, a snatch, and gone."""
    tape = Tape(1.2, hall=0.6)
    for number in range(4):
        tape.lay(tap(240 + 20 * (number % 2), 0.04), 0.001 + 0.07 * number, 0.22 + 0.05 * number,
                 -0.8 + 0.2 * number, 0.2)
    tape.lay(rustle(0.13, moving(700, 2000), 0.6, swelling(0.6)), 0.27, 0.4, 0, 0.2)
    tape.lay(glide(0.07, moving(520, 240), fading(4, 0.05), (0.3,)), 0.37, 0.4, 0, 0.2)
    tape.lay(mrrp(390, 660, 0.24), 0.44, 0.34, 0.2, 0.25)
    for number in range(5):
        tape.lay(tap(250 + 20 * (number % 2), 0.04), 0.66 + 0.055 * number, 0.3 - 0.05 * number,
                 0.3 + 0.15 * number, 0.25)
    return tape


# ---------------------------------------------------------------- from recipe to file

def master(tape, folder, level):
    """Sets the loudness and gives single sounds silent ends."""
    mix = tape.heard()
    if tape.ring:                                           # begins shortly before its first beat, out of near silence
        start = min(range(len(mix) - RATE // 12, len(mix) - RATE // 50), key=lambda i: abs(mix[i]))
        mix = mix[start:] + mix[:start]
    else:
        floor = 0.003 * max(map(abs, mix))
        end = len(mix)
        while abs(mix[end - 1]) < floor:
            end -= 1
        del mix[end:]
        last = min(len(mix) // 3, int((0.9 if folder == 'music' else 0.12) * RATE))
        for i in range(last):
            mix[-1 - i] *= 0.5 - 0.5 * math.cos(math.pi * i / last)
        mix[:0] = [0j] * 130                                # the encoder starts from rest
    if folder == 'music':
        mix = air(mix)
    mean, loudest = loudness(mix + [0j] * (0 if tape.ring else RATE // 10), 0.4 if folder == 'music' else 0.1)
    gain = 10 ** ((level - (mean if folder == 'music' else loudest)) / 20)
    return [complex(ceiling(s.real * gain), ceiling(s.imag * gain)) for s in mix]


def air(mix):
    """Opens the window: what lies above some 1500 hertz gains up to 5 decibels. The end leads into the start."""
    pull, low, result = 1 - math.exp(-TURN * 1500 / RATE), 0j, []
    for s in mix[-RATE // 20:]:
        low += pull * (s - low)
    for s in mix:
        low += pull * (s - low)
        result.append(s + 0.7 * (s - low))
    return result


def ceiling(x):
    """Leaves everything below half alone and bends the rest, so that no knock passes -2 decibels."""
    return x if -0.5 < x < 0.5 else math.copysign(0.5 + 0.26 * math.tanh((abs(x) - 0.5) / 0.26), x)


def make(job):
    name, target = job
    folder, level, recipe, step = SOUNDS[name]
    chance.seed(name)
    mix = master(recipe(*step), folder, level)
    samples = array('h', [0]) * (2 * len(mix))
    samples[0::2] = array('h', [round(32767 * s.real) for s in mix])
    samples[1::2] = array('h', [round(32767 * s.imag) for s in mix])
    if sys.byteorder == 'big':
        samples.byteswap()
    os.makedirs(os.path.join(target, folder), exist_ok=True)
    with tempfile.TemporaryDirectory() as scratch:
        plain = os.path.join(scratch, name + '.wav')
        with wave.open(plain, 'wb') as file:
            file.setparams((2, 2, RATE, len(mix), 'NONE', ''))
            file.writeframes(samples.tobytes())
        subprocess.run(['oggenc', '-Q', '-q', '4', '--serial', '1', plain,
                        '-o', os.path.join(target, folder, name + '.ogg')], check=True)
    return '%-8s %-20s %6.2f s' % (folder, name, len(mix) / RATE)


def main():
    sounds = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'content', 'Sounds')
    target = sys.argv[1] if len(sys.argv) > 1 else sounds
    names = sys.argv[2:] or list(SOUNDS)
    unknown = [name for name in names if name not in SOUNDS]
    if unknown:
        sys.exit('No such sound: %s. There are: %s' % (', '.join(unknown), ', '.join(SOUNDS)))
    # A fresh process for each sound: none can hear what another one left in the caches.
    with Pool(maxtasksperchild=1) as pool:
        for line in pool.imap_unordered(make, [(name, target) for name in names], chunksize=1):
            print(line, flush=True)


if __name__ == '__main__':
    main()
