#!/usr/bin/env python3
"""Gives the duellists what they do in a duel: one more set of animations in their figure files, which keep all others.

    make-duel.py                    the files beside the drawings
    make-duel.py FOLDER             those of another folder, such as the game's Figures
    make-duel.py --strip NAME ANIMATION OUT.svg [PICTURES]

Two who stand look at each other (-e, mirrored for the one on the right); who sits stays seated.
"""
import importlib.util, json, re, sys
from pathlib import Path

spec = importlib.util.spec_from_file_location('figures', Path(__file__).with_name('make-figures.py'))
figures = importlib.util.module_from_spec(spec)
spec.loader.exec_module(figures)
from people_kit import FIGURES, PEOPLE
DUELLISTS = ['heroine-e', 'helper-e', 'fishseller-e', 'lamplighter-e', 'child-e', 'courier-e', 'ferryman-sit']
SIDES = ('left', 'right')
MORE = {
    'e': {'fist': ((12, -21), (31, -6)), 'fist-high': ((13, -20), (33, -2)), 'fist-low': ((8, -24), (28, -14)), 'back': ((-20, -12), (-34, 6)),
          'throw': ((27, 1), (53, 7)), 'push': ((25, -7), (51, -3)), 'gather': ((10, -20), (24, 4)), 'above': ((26, 8), (46, 30)),
          'shield': ((20, 4), (30, 30)), 'flail': ((-16, 16), (-30, 38)), 'hug': ((12, -20), (6, 3)), 'hug-low': ((12, -20), (4, 0)), 'fan': ((14, -16), (34, 8)), 'fan-in': ((14, -16), (27, 16))},
    'sit': {'fist': ((18, -17), (-4, -14)), 'fist-high': ((18, -16), (-4, -9)), 'fist-low': ((18, -18), (-3, -20)), 'back': ((27, 2), (40, 22)),
            'throw': ((22, -10), (2, -26)), 'push': ((22, -8), (14, -28)), 'gather': ((21, -13), (2, -2)), 'above': ((21, 15), (24, 43)),
            'shield': ((22, 4), (8, 26)), 'flail': ((25, 6), (44, 24)), 'hug': ((17, -17), (-12, -4)), 'hug-low': ((17, -17), (-12, -8)), 'fan': ((23, -6), (24, 20)), 'fan-in': ((22, -8), (10, 18))},
}
for facing, poses in MORE.items(): figures.POSES_OF[facing].update(poses)


def droop(m):
    """How far somebody beaten leans: who sits is seen from the front, and only sinks."""
    return .3 if m.person.facing == 'sit' else 1


def both(m, *keys, behind=False):
    for side in SIDES: m.arm(side, *keys, behind=behind and side == 'left')


def shout(m, start, end):
    """The mouth is wide open between these shares."""
    m.scale('mouth', [start - .04, 1, 1], [start, 0, 0], [end, 0, 0], [end + .04, 1, 1])
    m.scale('mouth-open', [start - .04, 0, 0], [start, 1.35, 1.35], [end, 1.2, 1.2], [end + .04, 0, 0])
    m.scale('mouth-sad', [0, 0, 0])


def wince(m, start, end, squeeze=1):
    """Both eyes shut; what was sleeping lids is squeezed."""
    m.scale('eyes', [start - .02, 1, 1], [start, 0, 0], [end, 0, 0], [end + .04, 1, 1])
    m.scale('eyes-closed', [start - .02, 0, 0], [start, 1, squeeze], [end, 1, squeeze], [end + .04, 0, 0])


def ready(m):
    """It's my turn: on her toes, thinking, itching to begin."""
    m.mood('content', .3, .8)
    m.arm('right', [0, 'fist'], [.25, 'fist-high'], [.5, 'fist'], [.75, 'fist-high'], [1, 'fist'])
    m.arm('left', [0, 'fist-low'], [.25, 'fist'], [.5, 'fist-low'], [.75, 'fist'], [1, 'fist-low'])
    m.turn('torso', [0, -4], [.5, -6], [1, -4])
    m.at('torso', [0, 0, 0], [.125, 0, 3], [.25, 0, 0], [.375, 0, 3], [.5, 0, 0], [.625, 0, 3], [.75, 0, 0], [.875, 0, 3], [1, 0, 0])
    m.turn('head', [0, 4], [.5, 7], [1, 4])
    m.look([0, .5, -.3], [.4, .5, -.3], [.48, 1, .4], [.9, 1, .4], [1, .5, -.3])


def watch(m):
    """It's the other one's turn: hands on hips, and no interest at all."""
    m.breathe()
    m.mood('calm', .2, .55, .9)
    both(m, [0, 'hip'], [1, 'hip'])
    m.look([0, .2, .5], [.3, .2, .9], [.42, -1, .6], [.66, -1, .6], [.74, 1, -.2], [.94, 1, -.2], [1, .2, .5])
    m.turn('head', [0, -2], [.3, -4], [.42, 3], [.66, 3], [.74, -2], [1, -2])
    taps = [[i / 12, 0 if i % 2 == 0 or 4 < i < 8 else 4] for i in range(13)]
    m.at('leg-right', *[[t, 0, y] for t, y in taps])
    m.scale('leg-right', *[[t, 1, .94 if y else 1] for t, y in taps])


def strike(m):
    """Bells: leans back, and calls across the board."""
    m.mood('angry')
    m.arm('right', [0, 'fist'], [.25, 'back'], [.45, 'throw'], [.75, 'throw'], [1, 'fist'])
    m.arm('left', [0, 'fist-low'], [.25, 'gather'], [.45, 'fist-low'], [1, 'fist-low'])
    m.turn('torso', [0, -4], [.25, 9], [.45, -13], [.75, -11], [1, -4])
    m.turn('head', [0, 4], [.25, -4], [.45, 9], [.75, 8], [1, 4])
    shout(m, .4, .78)


def cast(m):
    """A spell: gathers it over the head, and lets go with both hands."""
    m.mood('content')
    both(m, [0, 'fist'], [.15, 'gather'], [.42, 'above'], [.52, 'above'], [.64, 'push'], [.86, 'push'], [1, 'fist'])
    m.turn('torso', [0, -4], [.15, -6], [.45, 7], [.52, 7], [.64, -15], [.86, -12], [1, -4])
    m.at('torso', [0, 0, 0], [.15, 0, -5], [.45, 0, 6], [.52, 0, 6], [.64, 0, -1], [1, 0, 0])
    m.turn('head', [0, 4], [.45, -6], [.64, 10], [.86, 8], [1, 4])
    m.look([0, .5, 0], [.3, .3, 1], [.5, .3, 1], [.64, 1, 0], [1, .5, 0])
    wince(m, .12, .4)
    shout(m, .6, .88)


def hit(m):
    """Ow: everything flies back, then she finds her feet."""
    m.mood('sad')
    both(m, [0, 'fist'], [.14, 'flail'], [.38, 'shield'], [.66, 'fist'], [1, 'fist'], behind=True)
    m.turn('torso', [0, 0], [.12, 17], [.36, 11], [.66, -5], [1, -2])
    m.at('torso', [0, 0, 0], [.12, -7, 5], [.36, -5, 0], [.66, 0, -2], [1, 0, 0])
    m.turn('head', [0, 0], [.12, -16], [.3, 8], [.45, -5], [.66, 2], [1, 2])
    m.at('hair', [0, 0, 0], [.12, 2, 4], [.3, -1, -1], [.5, 0, 0])
    m.scale('eyes', [0, 0, 0], [.7, 0, 0], [.76, 1, 1])
    m.scale('eyes-closed', [0, 1, 1.3], [.7, 1, 1.3], [.74, 0, 0])
    m.scale('mouth-sad', [0, 0, 0], [.5, 0, 0], [.54, 1, 1])
    m.scale('mouth-open', [0, 1.2, 1.2], [.5, 1.1, 1.1], [.54, 0, 0])


def hot(m):
    """Too hot: fans the mouth and can't stand still."""
    m.mood('sad')
    m.scale('mouth-sad', [0, 0, 0]); m.scale('mouth-open', [0, 1.3, 1.3], [.2, 1.1, 1.1], [.4, 1.3, 1.3], [.6, 1.1, 1.1], [.8, 1.3, 1.3], [1, 1.1, 1.1])
    m.arm('right', *[[i / 10, 'fan' if i % 2 else 'fan-in'] for i in range(11)])
    m.arm('left', [0, 'fist'], [.5, 'fist-low'], [1, 'fist'])
    for side, phase in zip(SIDES, (0, 1)):
        steps = [[i / 6, 0 if i % 2 == phase else 9] for i in range(7)]
        m.at(f'leg-{side}', *[[t, 0, y] for t, y in steps])
        m.scale(f'leg-{side}', *[[t, 1, .86 if y else 1] for t, y in steps])
    m.at('torso', *[[i / 12, 0, 0 if i % 2 else 4] for i in range(13)])
    m.turn('head', [0, -4], [.25, 4], [.5, -4], [.75, 4], [1, -4])


def frozen(m):
    """Hugs herself, and shivers on the spot."""
    m.mood('sad', .5)
    both(m, [0, 'hug'], [.5, 'hug-low'], [1, 'hug'])
    shiver = [[i / 24, 1.6 if i % 2 else -1.6] for i in range(25)]
    m.at('torso', *[[t, x, -3] for t, x in shiver])
    m.turn('head', *[[t, 5 + x] for t, x in shiver]); m.at('head', [0, 0, -5], [1, 0, -5])
    m.scale('mouth-sad', *[[t, 1, 1 if x > 0 else .45] for t, x in shiver])
    m.look([0, .2, -.6], [1, .2, -.6])


def thaw(m):
    """Shakes it off like a dog."""
    m.mood('content')
    both(m, [0, 'hug'], [.3, 'hug'], [.42, 'fist-low'], [1, 'fist'])
    shake = [[.3 + i * .06, 0 if i in (0, 9) else (9 if i % 2 else -9)] for i in range(10)]
    m.turn('head', [0, 5], *shake, [1, 4])
    m.turn('torso', [0, 0], *[[t, -x * .5] for t, x in shake], [1, -4])
    m.at('hair', *[[t, x * .3, 0] for t, x in shake])
    wince(m, .26, .82)


def beaten(m):
    """Both hands up, and then the air goes out."""
    m.mood('sad')
    both(m, [0, 'fist'], [.2, 'above'], [.45, 'above'], [.72, 'limp'], [1, 'limp'])
    m.turn('torso', *[[t, x * droop(m)] for t, x in ([0, 0], [.2, 6], [.45, 5], [.72, -9], [.84, -7], [1, -8])])
    m.scale('torso', [0, 1, 1], [.45, 1, 1.02], [.72, 1, .94], [1, 1, .955])
    m.turn('head', *[[t, x * droop(m)] for t, x in ([0, 0], [.2, -8], [.45, -8], [.72, -14], [1, -12])]); m.at('head', [.45, 0, 0], [.72, 0, -8], [1, 0, -7])
    m.look([0, 0, 0], [.2, 0, 1], [.45, 0, 1], [.72, 0, -1], [1, 0, -1])


def down(m):
    """As `beaten` ends: a long breath, and a look from below."""
    m.mood('sad', .3)
    both(m, [0, 'limp'], [1, 'limp'])
    m.turn('torso', [0, -8 * droop(m)], [1, -8 * droop(m)]); m.scale('torso', [0, 1, .955], [.5, 1, .975], [1, 1, .955])
    m.turn('head', *[[t, x * droop(m)] for t, x in ([0, -12], [.5, -10], [1, -12])]); m.at('head', [0, 0, -7], [.5, 0, -5], [1, 0, -7])
    m.look([0, 0, -1], [.45, 0, -1], [.55, .6, .6], [.85, .6, .6], [1, 0, -1])


# What a battle animation's record names; the winner has `happy`. Loops: ready, watch, frozen, down.
ANIMATIONS = {'duelReady': (2.4, ready), 'duelWatch': (6, watch), 'duelStrike': (.9, strike), 'duelCast': (1.3, cast), 'duelHit': (.9, hit), 'duelHot': (1.2, hot),
              'duelFrozen': (1.6, frozen), 'duelThaw': (1.1, thaw), 'duelBeaten': (1.6, beaten), 'duelDown': (4, down)}


def mirrored(parts):
    """For who sits on the right and is seen from the front: what went to the right goes to the left, and the arms change their roles."""
    turned = {}
    for part, tracks in parts.items():
        if part == 'hand-right': continue  # it holds nothing here
        side = {'left': 'right', 'right': 'left'}.get(part.rpartition('-')[2]) if part.startswith(('arm', 'forearm')) else None
        turned[f'{part.rpartition("-")[0]}-{side}' if side else part] = {
            kind: keys if kind == 'scale' else [[k[0], -k[1] + 0.0, *k[2:]] for k in keys] for kind, keys in tracks.items()}
    return turned


def animations(name):
    person = figures.Person(PEOPLE / f'{name}.svg')
    made = {}
    for animation, (length, move) in ANIMATIONS.items():
        m = figures.Motion(person, length)
        for thing in figures.THINGS: m.scale(thing, [0, 0, 0])
        move(m)
        made[animation] = {'length': length, 'parts': mirrored(m.parts) if person.facing == 'sit' else m.parts}
    return person, made


def main(args):
    if args[:1] == ['--strip']:
        person, made = animations(args[1])
        data = figures.figure(person) | {'animations': made}
        Path(args[3]).write_text(figures.strip(person, data, args[2], int(args[4]) if len(args) > 4 else 10, 0))
        return
    for name in DUELLISTS:
        file = (Path(args[0]) if args else FIGURES) / f'{name}.json'
        comment, text = file.read_text().split('\n', 1)
        data = json.loads(text)
        data['animations'] = {k: a for k, a in data['animations'].items() if k not in ANIMATIONS} | animations(name)[1]
        figures.write(data, file, comment.removeprefix('// '))


if __name__ == '__main__': main(sys.argv[1:])
