#!/usr/bin/env python3
"""Writes the figure files of people: one skeleton, one table of animations, for all of them.

    make-figures.py [NAME ...]
        people/NAME-s.svg (towards the player), -e (to the right), -n (away), -sit (seated) -> Figures/NAME-s.json ...
        Without names: every drawing that ends so. Things that hands hold are written into the drawings.
    make-figures.py --strip NAME-s walk OUT.svg [PICTURES [SPEED]]
        One round of an animation as a strip of pictures; with a speed in pixels a second it walks on.

A person is a drawing with these groups, each with data-pivot="x y": its joint, in shares of the drawing from the LOWER
left (x / width, 1 - y / height). Left and right are the viewer's. Where a group stands is when it is drawn; a joint inside
another one's group hangs on that, torso carries head and arms anyway.

    shadow  leg-left leg-right  torso  head  arm-left (forearm-left inside, first)  arm-right (forearm-right inside, first)
    Needed for moods, all on the head:  eyes  brows  mouth
    Better with:  face      nose, cheeks, glasses; holds eyes, brows and mouths: looks aside as a whole
                  hair      fringe, hat, beard: drawn over the face, in the head's group behind it
                  eyes-closed  drawn as sleeping lids (turned over they laugh)
                  mouth-sad    a small closed mouth, corners down (turned over it is content)
                  mouth-open   round: talks, eats
                  shin-left shin-right   knees, in the legs' groups, first; worth it in -e only
                  hand-right   inside forearm-right: an empty group, its joint is the palm
Without hand-right the palm is guessed, 27 px along the forearm; look whether the cup sits in the hand. The left one is guessed
too, unless forearm-left has data-palm="x y": arms that are drawn bent need it.
Any other group with a data-pivot (a satchel, a shawl) goes along with what it stands in. On the <svg>:
    data-worker=""     adds a tray
    data-pace="1.25"   takes quicker steps: for short legs, whose feet would slide otherwise
    data-seat="14"     how much lower the seated drawing is; less than 0 for who sits on a cushion (the drawing grows below)
Groups with data-standing="" (a backpack) are left out of the seated drawing.

Joints of a grown-up on 220 x 280 (x, y from the UPPER left; soles at 276). Others may differ: all movement is worked out
from each one's own joints, so long as arms hang down in the drawing.
          torso    head     shoulders (left, right)  elbows            palms             hips              eyes    mouth
    -s    110 218  110 104  96 124   124 124         82 147   138 147  73 172   147 172  99 218   121 218  110 78  110 94
    -sit  the same, 14 px lower, no legs and no shadow (a table hides what is below y = 160).
          Written from -s by this script, unless you draw one.
    -n    as -s without a face; arms stand before the torso in the file (they reach forward, behind the body)
    -e    110 218  112 104  114 124  106 124         118 148  102 148  124 172  108 172  112 218  108 218  119 78  121 94
          Order in -e: shadow, arm-left, leg-left, leg-right, torso, head, arm-right (left is the far side).
"""
import json, math, re, sys
from pathlib import Path
from people_kit import FIGURES, PEOPLE
import xml.etree.ElementTree as ET

SVG = '{http://www.w3.org/2000/svg}'
ET.register_namespace('', SVG[1:-1])
FACINGS = ('s', 'e', 'n', 'sit')
HANGS_ON = {'arm-left': 'torso', 'arm-right': 'torso', 'head': 'torso'}
FACE = ('eyes', 'eyes-closed', 'brows', 'mouth', 'mouth-sad', 'mouth-open')
KNOWN = {'shadow', 'leg-left', 'leg-right', 'shin-left', 'shin-right', 'torso', 'head', 'face', 'hair', 'arm-left', 'arm-right',
         'forearm-left', 'forearm-right', 'hand-right', 'tail', 'tail-left', 'tail-right', 'glasses', 'moustache', 'satchel', *FACE}

# What hands hold, drawn around the palm at 0 0. Each is a part that only its animations show.
THINGS = {
    'tray': '<ellipse cx="2" cy="-3" rx="31" ry="7.5" fill="#C98A3E" stroke="#7A4A2A" stroke-width="4"/><ellipse cx="2" cy="-5" rx="26" ry="4.6" fill="#F4C26A"/><path d="M-18-6q8-3 18-3" stroke="#FFE9B4" stroke-width="2.4"/>',
    'cup': '<path d="M9-12q9-1 8 5t-11 5" stroke="#B07B52" stroke-width="6"/><path d="M9-12q9-1 8 5t-11 5" stroke="#FFF0D2" stroke-width="2.2"/><path d="M-12-17h23q0 18-8 19h-7q-8-1-8-19z" fill="#FFF7E8" stroke="#B07B52" stroke-width="3.4"/><path d="M-10.5-9q10.5 3 20.5 0" stroke="#2F8F92" stroke-width="3.2"/>',
    'food': '<path d="M0 2L-4-11" stroke="#8C6A4A" stroke-width="5.4"/><path d="M0 2L-4-11" stroke="#F4E4C4" stroke-width="2.2"/><path d="M-12-13q0-9 8-9t8 9q-8 5-16 0z" fill="#F2994A" stroke="#9A5230" stroke-width="3.2"/><path d="M-9-16q4-4 9-2" stroke="#FFE0A0" stroke-width="2.4"/>',
    'coin': '<circle cx="2" cy="-9" r="9" fill="#FFC857" stroke="#A8672F" stroke-width="3.4"/><path d="M-2-9a4 4 0 0 1 4-4M5-6l1-3" stroke="#FFF0D2" stroke-width="2.4"/>',
    'cloth': '<path d="M-13-4q6-6 13-4t12-1q6 7 2 14q-7 3-13 0t-12 2q-6-5-2-11z" fill="#E6F2EA" stroke="#5E8E8A" stroke-width="3.2"/><path d="M-9 3q9-4 21 0" stroke="#5FB7B0" stroke-width="2.6"/>',
    'book': '<path d="M-24-18q11-4 22 1q11-5 22-1v23q-11-4-22 1q-11-5-22-1z" fill="#B83B5E" stroke="#6E2A45" stroke-width="4"/><path d="M-20-15q9-2 16 2v17M16-15q-9-2-16 2" stroke="#E48AA0" stroke-width="2.4"/><path d="M-2-17v22" stroke="#6E2A45" stroke-width="3"/>',
}
HOLDS = {'walkTray': 'tray', 'ambientTray': 'tray', 'idleTray': 'tray', 'drink': 'cup', 'eat': 'food', 'cash': 'coin', 'clean': 'cloth',
         'read': 'book'}
ROWERS = ('sailor',)  # they have a figure file more, NAME-boat: the seated drawing, that can row as well
SITTING = ('ambient idle talk thinkabout order wait eat drink read happy sad angry sleep').split()
ONLY_SEEN_FROM = {'book': ('s', 'sit', 'e'), 'food': ('s', 'sit', 'e'), 'cup': ('s', 'sit', 'e'), 'coin': ('s', 'e'), 'cloth': ('s', 'e'),
                  'tray': ('s', 'e', 'n')}
SPEED = 180  # at which the feet of a walker stand on the ground, in the drawing's pixels a second


class Person:
    """A drawing and its joints, y up."""

    def __init__(self, file):
        self.name = file.stem
        self.facing = self.name.rsplit('-', 1)[-1]
        self.tree = ET.parse(file, ET.XMLParser(target=ET.TreeBuilder(insert_comments=True)))
        root = self.tree.getroot()
        self.width, self.height = map(float, root.get('viewBox').split()[2:])
        self.pace = float(root.get('data-pace', 1))
        self.parts, self.parent, self.groups = {}, {}, {}
        self.first = {}
        self.count = 0
        self.walk(root, None)
        self.order = sorted(self.parts, key=lambda name: self.first.get(name, 0))

    def walk(self, node, above):
        if not isinstance(node.tag, str) or node.tag == SVG + 'defs': return
        name = node.get('id')
        if node.tag == SVG + 'g' and name and node.get('data-pivot'):
            x, y = map(float, node.get('data-pivot').split())
            self.parts[name] = (x * self.width, y * self.height)
            self.parent[name] = above or HANGS_ON.get(name)
            self.groups[name] = node
            above = name
            if name in THINGS or not len(node): self.first[name] = self.count = self.count + 1
        elif above and node.tag != SVG + 'g':
            self.count += 1
            self.first.setdefault(above, self.count)
        for child in node: self.walk(child, above)

    def __contains__(self, part): return part in self.parts

    def at(self, part): return self.parts[part]

    def palm(self, side):
        if f'hand-{side}' in self: return self.at(f'hand-{side}')
        known = self.groups[f'forearm-{side}'].get('data-palm')
        if known: return tuple(float(v) * size for v, size in zip(known.split(), (self.width, self.height)))
        shoulder, elbow = self.at(f'arm-{side}'), self.at(f'forearm-{side}')
        x, y = elbow[0] - shoulder[0], elbow[1] - shoulder[1]
        length = math.hypot(x, y)
        return elbow[0] + x / length * 27, elbow[1] + y / length * 27


def angle(x, y): return math.degrees(math.atan2(y, x))


def near(turn, to): return turn + 360 * round((to - turn) / 360)


class Motion:
    """One animation of one person. Times are shares of its length."""

    def __init__(self, person, length):
        self.person, self.length, self.parts = person, length, {}

    def key(self, part, kind, keys):
        """Keys of [share, value, ...]."""
        if part in self.person:
            self.parts.setdefault(part, {})[kind] = [[round(k[0] * self.length, 3), *(round(v, 3) for v in k[1:])] for k in keys]

    def turn(self, part, *keys): self.key(part, 'turn', keys)

    def at(self, part, *keys): self.key(part, 'at', keys)

    def scale(self, part, *keys): self.key(part, 'scale', keys)

    def arm(self, side, *keys, level=0, behind=False):
        """Keys of [share, elbow, palm]: both from the shoulder, x away from the body (in -e: forward), y up, for an arm of
        54 px. A pose's name stands for both. The hand keeps what it holds upright, turned by `level`."""
        p, arm, fore = self.person, f'arm-{side}', f'forearm-{side}'
        if arm not in p: return
        shoulder, elbow, palm = p.at(arm), p.at(fore), p.palm(side)
        out = -1 if side == 'left' and p.facing != 'e' else 1
        upper = (elbow[0] - shoulder[0], elbow[1] - shoulder[1])
        lower = (palm[0] - elbow[0], palm[1] - elbow[1])
        size = (math.hypot(*upper) + math.hypot(*lower)) / 54
        turns, turns2, scales, scales2, hands = [], [], [], [], []
        for k in keys:
            e, h = POSES_OF.get(p.facing, POSES)[k[1]] if isinstance(k[1], str) else k[1:3]
            if e is None:
                a = f = 0
                s1 = s2 = 1
            else:
                if callable(h): h = h(p, side)
                ex, ey = e[0] * out * size, e[1] * size
                hx, hy = h[0] * out * size - ex, h[1] * size - ey
                s1 = min(max(math.hypot(ex, ey) / math.hypot(*upper), .66), 1.15)
                s2 = min(max(math.hypot(hx, hy) / math.hypot(*lower), .7), 1.25) / s1
                # Arms go up along the outside (in -e: before the body, or behind it); forearms bend over the chest, or forwards where that is aside.
                a = near(angle(ex, ey) - angle(*upper), -120 if behind else 60 * out)
                f = near(angle(hx, hy) - angle(*lower) - a, 60 if p.facing == 'e' else -50 * out)
            turns.append([k[0], a]); turns2.append([k[0], f])
            scales.append([k[0], s1, s1]); scales2.append([k[0], s2, s2])
            hands.append([k[0], level - a - f])
        self.turn(arm, *turns); self.turn(fore, *turns2)
        if any(k[1] != 1 for k in scales): self.scale(arm, *scales)
        if any(k[1] != 1 for k in scales2): self.scale(fore, *scales2)
        if side == 'right' and level is not None: self.turn('hand-right', *hands)

    def breathe(self, rounds=1, much=1.0):
        n = rounds * 2
        self.scale('torso', *[[i / n, 1, 1] if i % 2 == 0 else [i / n, 1 + .006 * much, 1 + .014 * much] for i in range(n + 1)])

    def look(self, *keys):
        """Keys of [share, right, up]: where the face points, in -1 .. 1."""
        self.at('face', *[[t, 5 * x, 4 * y] for t, x, y in keys])
        self.at('hair', *[[t, 1.5 * x, 1.5 * y] for t, x, y in keys])

    def mood(self, mood, *blinks):
        """Eyes, brows and mouth, as [x, y] scales; shown by 1, hidden by 0."""
        p = self.person
        eyes, closed, brows, lift, mouth, sad, opened = MOODS[mood]
        if 'eyes-closed' not in p and closed: eyes = .12
        if 'mouth-sad' not in p and sad: mouth = .5 if sad < 0 else -.6
        if 'mouth-open' not in p and opened: mouth = .8
        if blinks and eyes > .5:
            self.scale('eyes', *[k for t in blinks for k in ([t - .07 / self.length, 1, eyes], [t, 1, .1], [t + .09 / self.length, 1, eyes])])
        else:
            self.scale('eyes', [0, 1 if eyes else 0, eyes])
        self.scale('eyes-closed', [0, 1 if closed else 0, closed])
        self.scale('brows', [0, 1, brows]); self.at('brows', [0, 0, lift])
        self.scale('mouth', [0, abs(mouth), mouth])
        self.scale('mouth-sad', [0, 1 if sad else 0, sad])
        self.scale('mouth-open', [0, opened, opened])

    def speak(self, *times):
        """The mouth opens round at these shares, and closes between."""
        if 'mouth-open' not in self.person:
            return self.scale('mouth', *[k for t in times for k in ([t - .05, 1, 1], [t, .8, .4], [t + .05, 1, 1])])
        step = .04 / self.length
        mouth, opened = [], []
        for t in times:
            for at, shown in ((t - step, 0), (t, 1), (t + .14 / self.length, 1), (t + .14 / self.length + step, 0)):
                opened.append([at, shown * (1 if len(opened) % 8 < 4 else .8), shown])
                mouth.append([at, 1 - shown, 1 - shown])
        self.scale('mouth', *mouth); self.scale('mouth-open', *opened); self.scale('mouth-sad', [0, 0, 0])

    def hop(self, start, end, height):
        """All of the person leaves the ground."""
        middle = (start + end) / 2
        for part in ('torso', 'leg-left', 'leg-right'):
            self.at(part, [start, 0, 0], [middle, 0, height], [end, 0, 0])
        self.scale('shadow', [start, 1, 1], [middle, .72, .8], [end, 1, 1])


# eyes, eyes-closed, brows, lift of the brows, mouth, mouth-sad, mouth-open
MOODS = {
    'calm':    (1, 0, 1, 0, 1, 0, 0),
    'content': (1, 0, 1, 0, 0, -1, 0),
    'happy':   (0, -1, 1.2, 3, 1.22, 0, 0),
    'sad':     (.86, 0, 1.9, 1, 0, 1, 0),
    'angry':   (.9, 0, -1.7, -3, 0, 1, 0),
    'asleep':  (0, 1, 1, -1, 0, 0, .55),
    'thinks':  (1, 0, 1.3, 2, 0, -.6, 0),
    'chews':   (1, 0, 1, 1, 0, -1, 0),
}


def to_mouth(dx, dy):
    """A palm near the mouth, wherever that is."""
    def find(p, side):
        arm = f'arm-{side}'
        out = -1 if side == 'left' and p.facing != 'e' else 1
        mouth = p.at('mouth') if 'mouth' in p else (p.at('head')[0], p.at('head')[1] + 10)
        size = (math.dist(p.at(arm), p.at(f'forearm-{side}')) + math.dist(p.at(f'forearm-{side}'), p.palm(side))) / 54
        return (mouth[0] - p.at(arm)[0]) * out / size + dx, (mouth[1] - p.at(arm)[1]) / size + dy
    return find


def across(dx, dy, middle):
    """A palm no further from the middle of the body than that: broad people reach further in."""
    def find(p, side):
        arm = f'arm-{side}'
        size = (math.dist(p.at(arm), p.at(f'forearm-{side}')) + math.dist(p.at(f'forearm-{side}'), p.palm(side))) / 54
        return min(dx, (middle - abs(p.at(arm)[0] - p.at('torso')[0])) / size), dy
    return find


# elbow and palm, from the shoulder
POSES = {
    'rest': (None, None),
    'limp': ((10, -25), (11, -52)),
    'up': ((20, 15), (27, 43)), 'up-out': ((21, 13), (32, 41)),
    'wave-out': ((23, 8), (40, 32)), 'wave-in': ((23, 8), (24, 37)),
    'hip': ((27, -12), (7, -36)),
    'mouth': ((15, -12), to_mouth(5, -17)), 'mouth-high': ((15, -10), to_mouth(5, -13)),
    'chin': ((13, -14), to_mouth(8, -13)), 'chin-high': ((13, -14), to_mouth(9, -11)),
    'wrist': ((17, -17), (-6, -15)),
    'busy-high': ((17, -19), (-2, -20)), 'busy-low': ((17, -20), (0, -34)),
    'wipe-out': ((17, -19), (18, -36)), 'wipe-near': ((16, -19), (0, -40)), 'wipe-in': ((14, -19), (-16, -34)), 'wipe-far': ((16, -19), (0, -30)),
    'plate': ((17, -19), (0, -30)),
    'book': ((17, -19), across(3, -22, 19)), 'book-high': ((17, -19), across(3, -20, 19)), 'page': ((17, -16), across(-8, -12, 7)),
    'offer': ((17, -17), (36, -10)), 'offer-high': ((18, -15), (38, -6)),
    'tell-low': ((15, -19), (30, -24)), 'tell-high': ((17, -17), (36, -10)), 'shrug': ((15, -20), (34, -30)),
    'tray': ((20, -15), (34, 4)), 'tray-high': ((20, -15), (34, 6)),
    'reach-high': ((25, 5), (36, 30)), 'reach-low': ((26, -4), (42, 14)),
}
POSES_SIDE = {
    'rest': (None, None),
    'limp': ((1, -26), (4, -52)),
    'up': ((25, 6), (46, 27)), 'up-out': ((25, 5), (49, 24)),
    'cheer': ((28, 4), (53, 29)), 'cheer-out': ((28, -4), (57, 12)), 'cheer-back': ((-27, 4), (-47, 32)), 'cheer-back-out': ((-27, -6), (-54, 14)),
    'wave-out': ((25, 2), (52, 14)), 'wave-in': ((25, 2), (45, 24)),
    'hip': ((-17, -17), (2, -36)),
    'mouth': ((12, -16), to_mouth(2, -17)), 'mouth-high': ((13, -15), to_mouth(2, -13)),
    'chin': ((10, -18), to_mouth(1, -13)), 'chin-high': ((10, -18), to_mouth(2, -11)),
    'wrist': ((8, -24), (30, -14)),
    'busy-high': ((10, -23), (35, -15)), 'busy-low': ((6, -25), (31, -32)),
    'wipe-out': ((14, -21), (40, -26)), 'wipe-near': ((6, -24), (30, -36)), 'wipe-in': ((2, -25), (20, -36)), 'wipe-far': ((9, -23), (32, -28)),
    'plate': ((4, -25), (28, -26)),
    'book': ((4, -25), (30, -20)), 'book-high': ((4, -25), (30, -18)), 'page': ((8, -23), (34, -8)),
    'offer': ((13, -20), (39, -10)), 'offer-high': ((14, -19), (40, -6)),
    'tell-low': ((7, -24), (32, -22)), 'tell-high': ((11, -22), (37, -10)), 'shrug': ((6, -24), (32, -26)),
    'tray': ((15, -19), (42, -17)), 'tray-high': ((15, -19), (42, -15)),
    'reach-high': ((18, 4), (44, 16)), 'reach-low': ((18, -10), (42, 2)),
}
POSES_SEATED = {**POSES,
    'plate': ((18, -14), (2, -20)),
    'book': ((17, -14), across(3, -10, 19)), 'book-high': ((17, -14), across(3, -8, 19)), 'page': ((17, -13), across(-8, 0, 7)),
    'hip': ((24, -14), (0, -20)),
    'limp': ((14, -20), (2, -24)),
    'oar-far': ((18, -18), (9, -38)), 'oar-near': ((26, -8), (6, -12)),
}
POSES_OF = {'e': POSES_SIDE, 'sit': POSES_SEATED}


def idle(m, tray=False):
    m.breathe()
    m.mood('calm', .75)
    m.turn('head', [0, -1], [.5, 1.5], [1, -1])
    m.look([0, 0, 0], [.3, 0, 0], [.42, .35, 0], [.62, .35, 0], [.74, 0, 0])
    m.turn('arm-left', [0, 0], [.5, -3], [1, 0])
    if tray: m.arm('right', [0, 'tray'], [.5, 'tray-high'], [1, 'tray'])
    else: m.turn('arm-right', [0, 0], [.5, 3], [1, 0])


def ambient(m, tray=False):
    m.breathe(2)
    m.mood('calm', .12, .36, .56)
    m.look([0, 0, 0], [.06, -1, 0], [.2, -1, 0], [.28, 1, .1], [.44, 1, .1], [.5, 0, 0])
    m.turn('head', [0, 0], [.06, 3], [.2, 3], [.28, -3], [.44, -3], [.5, 0], [.6, 0], [.66, 5], [.9, 5], [.97, 0])
    m.turn('torso', [.6, 0], [.66, -2], [.9, -2], [.97, 0])
    waving = 'left' if tray else 'right'
    m.arm(waving, [.6, 'rest'], [.66, 'wave-out'], [.7, 'wave-in'], [.74, 'wave-out'], [.78, 'wave-in'], [.82, 'wave-out'], [.86, 'wave-in'],
          [.9, 'wave-out'], [.97, 'rest'])
    if tray: m.arm('right', [0, 'tray'], [.5, 'tray-high'], [1, 'tray'])
    else: m.turn('arm-left', [0, 0], [.5, -3], [1, 0])


def stand(p, length):
    """How a leg turns and sinks while its foot stands still on the ground and rolls from heel to toe: [share, degrees, y]."""
    hip = p.at('leg-right')[1]
    long = hip - (p.at('shadow')[1] - 2 if 'shadow' in p else 4)
    heel, toe = -.1 * long, .2 * long

    def contact(turn):
        c, s, x = math.cos(math.radians(turn)), math.sin(math.radians(turn)), heel if turn > 0 else toe
        return x * c + long * s, x * s - long * c
    way = SPEED * length / 2
    steps = []
    for i in range(5):
        body = way * (i / 4 - .5)  # how far the hip is past the standing foot
        low, high = -44, 44
        for _ in range(30):
            turn = (low + high) / 2
            past = -contact(turn)[0] + (heel if turn > 0 else toe)
            low, high = (turn, high) if past > body else (low, turn)
        steps.append([i / 8, turn, -contact(turn)[1] - long])
    return steps, steps[0][1], (steps[0][2] + steps[-1][2]) / 2


def walk(m, tray=False):
    p = m.person
    m.mood('calm')
    if p.facing == 'e':
        steps, swing, dip = stand(p, m.length)
        for side, phase in (('right', 0), ('left', .5)):
            def loop(keys):  # moves a round on by half of it
                if not phase: return keys
                keys = sorted([(k[0] + .5) % 1, *k[1:]] for k in keys[:-1])
                return [*keys, [1, *keys[0][1:]]]
            leg, shin = f'leg-{side}', f'shin-{side}'
            m.turn(leg, *loop([[u, turn] for u, turn, _ in steps] + [[.72, swing * .5], [1, steps[0][1]]]))
            m.at(leg, *loop([[u, 0, y] for u, _, y in steps] + [[.75, 0, 1 if shin in p else 6], [1, 0, steps[0][2]]]))
            if shin in p: m.turn(shin, *loop([[0, 0], [.5, 0], [.7, -62], [.86, -34], [1, 0]]))
            else: m.scale(leg, *loop([[0, 1, 1], [.5, 1, 1], [.75, 1, .82], [1, 1, 1]]))
            arm = swing * .9
            if side == 'right' and tray: continue
            m.turn(f'arm-{side}', *loop([[0, -arm], [.5, arm], [1, -arm]]))
            m.turn(f'forearm-{side}', *loop([[0, 8], [.5, 34], [1, 8]]))
        m.at('torso', [0, 0, dip], [.25, 0, 2], [.5, 0, dip], [.75, 0, 2], [1, 0, dip])
        m.turn('torso', [0, -3], [.5, -2], [1, -3])
        m.turn('head', [0, 2], [.25, 4], [.5, 2], [.75, 4], [1, 2])
        m.scale('shadow', [0, 1.06, 1], [.25, .94, 1], [.5, 1.06, 1], [.75, .94, 1], [1, 1.06, 1])
    else:  # towards the player the forward foot is the lower one; away it is the upper one
        near_y = -3 if p.facing == 's' else 3
        m.at('leg-left', [0, 0, near_y], [.5, 0, -near_y], [.75, 1.5, 8], [1, 0, near_y])
        m.at('leg-right', [0, 0, -near_y], [.25, -1.5, 8], [.5, 0, near_y], [1, 0, -near_y])
        m.scale('leg-left', [0, 1, 1], [.5, 1, .94], [.75, 1, .84], [1, 1, 1])
        m.scale('leg-right', [0, 1, .94], [.25, 1, .84], [.5, 1, 1], [1, 1, .94])
        m.at('torso', [0, 1.5, 0], [.25, 2.5, 4.5], [.5, -1.5, 0], [.75, -2.5, 4.5], [1, 1.5, 0])
        m.turn('torso', [0, 2], [.5, -2], [1, 2])
        m.turn('head', [0, -2], [.5, 2], [1, -2])
        m.turn('arm-left', [0, 6], [.5, -10], [1, 6])
        m.turn('forearm-left', [0, 10], [.5, -4], [1, 10])
        m.scale('arm-left', [0, 1, .9], [.5, 1, 1.03], [1, 1, .9])
        if not tray:
            m.turn('arm-right', [0, 10], [.5, -6], [1, 10])
            m.turn('forearm-right', [0, 4], [.5, -10], [1, 4])
            m.scale('arm-right', [0, 1, 1.03], [.5, 1, .9], [1, 1, 1.03])
        m.scale('shadow', [0, 1, 1], [.25, .92, 1], [.5, 1, 1], [.75, .92, 1], [1, 1, 1])
    if tray: m.arm('right', [0, 'tray'], [.25, 'tray-high'], [.5, 'tray'], [.75, 'tray-high'], [1, 'tray'])


def work(m):
    away = m.person.facing == 'n'
    m.mood('content', .3)
    high, low = ('reach-high', 'reach-low') if away else ('busy-high', 'busy-low')
    m.arm('left', [0, high], [.25, low], [.5, high], [.75, low], [1, high])
    m.arm('right', [0, low], [.25, high], [.5, low], [.75, high], [1, low])
    m.turn('torso', [0, -1.5], [.5, 1.5], [1, -1.5])
    m.look([0, -.3, -.8], [.5, .3, -.8], [1, -.3, -.8])
    m.turn('head', [0, 2], [.5, -2], [1, 2])
    m.at('head', [0, 0, -1.5], [.25, 0, 0], [.5, 0, -1.5], [.75, 0, 0], [1, 0, -1.5])


def row(m):
    m.mood('content', .7)
    for side in ('left', 'right'): m.arm(side, [0, 'oar-far'], [.4, 'oar-near'], [.55, 'oar-near'], [1, 'oar-far'])
    m.at('torso', [0, 0, -5], [.4, 0, 2], [.55, 0, 2], [1, 0, -5])
    m.scale('torso', [0, 1.02, .96], [.4, .99, 1.02], [.55, .99, 1.02], [1, 1.02, .96])
    m.at('head', [0, 0, -5], [.4, 0, 2], [.55, 0, 1], [1, 0, -5])
    m.look([0, 0, -.9], [.4, 0, .5], [.55, 0, .5], [1, 0, -.9])


def no(m):
    m.mood('sad')
    m.look([0, 0, 0], [.12, -1, 0], [.3, 1, 0], [.48, -1, 0], [.66, 1, 0], [.84, -.4, 0], [1, 0, 0])
    m.turn('head', [0, 0], [.12, 4], [.3, -4], [.48, 4], [.66, -4], [.84, 1], [1, 0])
    for side in ('left', 'right'): m.arm(side, [0, 'rest'], [.2, 'shrug'], [.75, 'shrug'], [1, 'rest'])


def talk(m):
    m.breathe()
    m.mood('calm', .52)
    m.speak(.06, .18, .3, .42, .62, .74, .86)
    m.turn('head', [0, 0], [.15, 3], [.35, -2], [.6, 2], [.8, -2], [1, 0])
    m.at('head', [0, 0, 0], [.12, 0, 2], [.24, 0, 0], [.6, 0, 0], [.7, 0, 2], [.82, 0, 0])
    m.arm('right', [0, 'tell-low'], [.22, 'tell-high'], [.45, 'tell-low'], [.7, 'tell-high'],
          [1, 'tell-low'])
    m.turn('arm-left', [0, 0], [.5, -4], [1, 0])


def happy(m):
    m.mood('happy')
    for side in ('left', 'right'):
        up, out = 'up', 'wave-out'
        if m.person.facing == 'e': up, out = ('cheer-back', 'cheer-back-out') if side == 'left' else ('cheer', 'cheer-out')  # wide open, else both arms would look like one
        m.arm(side, [0, 'rest'], [.2, up], [.38, out], [.56, up], [.76, out], [1, 'rest'], behind=up == 'cheer-back')
    if m.person.facing == 'sit':
        m.at('torso', [0, 0, 0], [.12, 0, -3], [.3, 0, 9], [.48, 0, 0], [.62, 0, 6], [.78, 0, 0])
    else:
        m.hop(.14, .56, 26)
        m.scale('torso', [0, 1, 1], [.12, 1.03, .95], [.26, .98, 1.03], [.56, 1, 1], [.64, 1.03, .95], [.78, 1, 1])
        m.turn('leg-left', [.14, 0], [.35, -12], [.56, 0]); m.turn('leg-right', [.14, 0], [.35, 12], [.56, 0])
    m.turn('head', [0, 0], [.25, -4], [.5, 4], [.75, -3], [1, 0])


def sad(m):
    m.mood('sad', .6)
    m.scale('torso', [0, 1, .975], [.5, 1, .985], [1, 1, .975])
    m.turn('head', [0, 6], [.5, 3], [1, 6]); m.at('head', [0, 0, -4], [.5, 0, -3], [1, 0, -4])
    m.look([0, -.2, -1], [1, -.2, -1])
    for side in ('left', 'right'): m.arm(side, [0, 'limp'], [1, 'limp'])


def angry(m):
    m.mood('angry', .8)
    m.turn('torso', [0, 0], [.25, 1.5], [.5, 0], [.75, 1.5], [1, 0])
    m.turn('head', [0, -3], [.25, 2], [.5, -3], [.75, 2], [1, -3])
    for side in ('left', 'right'): m.arm(side, [0, 'hip'], [1, 'hip'])
    taps = [[i / 8, 0, 0] if i % 2 == 0 else [i / 8, 0, 5] for i in range(9)]
    m.at('leg-right', *taps)
    m.scale('leg-right', *[[t, 1, 1 if not y else .93] for t, x, y in taps])


def thinkabout(m):
    m.breathe()
    m.mood('thinks', .45)
    m.arm('right', [0, 'chin'], [.4, 'chin-high'], [.5, 'chin'], [.6, 'chin-high'], [.7, 'chin'], [1, 'chin'])
    m.arm('left', [0, 'wrist'], [1, 'wrist'])
    m.look([0, .9, 1], [.3, .9, 1], [.42, -.8, 1], [.85, -.8, 1], [1, .9, 1])
    m.turn('head', [0, -4], [.3, -4], [.42, 3], [.85, 3], [1, -4])


def order(m):
    m.mood('calm', .35)
    m.speak(.55, .7)
    m.arm('right', [0, 'up'], [.25, 'up-out'], [.5, 'up'], [.75, 'up-out'], [1, 'up'])
    m.turn('torso', [0, -2], [.5, -3], [1, -2])
    m.turn('head', [0, 2], [.5, 4], [1, 2])
    m.look([0, .2, .6], [.5, .4, .8], [1, .2, .6])


def wait(m):
    m.breathe()
    m.mood('content', .2, .7)
    m.arm('left', [0, 'rest'], [.3, 'rest'], [.4, 'wrist'], [.68, 'wrist'], [.78, 'rest'])
    m.look([0, 0, 0], [.1, 1, .2], [.26, 1, .2], [.4, -.6, -1], [.66, -.6, -1], [.78, 0, 0])
    m.turn('head', [0, 0], [.1, -3], [.26, -3], [.4, 5], [.66, 5], [.78, 0])
    m.turn('torso', [0, 1.5], [.3, 1.5], [.45, -1.5], [.85, -1.5], [1, 1.5])
    m.turn('arm-right', [0, 0], [.5, 4], [1, 0])


def eat(m):
    m.mood('chews', .5)
    m.arm('right', [0, 'plate'], [.16, 'mouth'], [.3, 'mouth'], [.46, 'plate'], [1, 'plate'], level=0)
    m.arm('left', [0, 'plate'], [1, 'plate'])
    m.at('head', [0, 0, 0], [.2, 0, -3], [.3, 0, -2], [.46, 0, 0])
    chew = [[.4 + i * .075, 1 if i % 2 == 0 else .7, -1 if i % 2 == 0 else -1.5] for i in range(8)]
    if 'mouth-sad' in m.person:
        m.scale('mouth-sad', [.1, 1, -1], [.14, 0, 0], [.26, 0, 0], [.3, 1, -1], *chew, [1, 1, -1])
        m.scale('mouth-open', [.1, 0, 0], [.14, 1, 1], [.26, 1, 1], [.3, 0, 0])
    else: m.scale('mouth', *[[t, x, abs(y) * .5] for t, x, y in chew])
    m.scale('food', [0, 1, 1], [.24, 1, 1], [.28, .7, .7], [.6, .7, .7], [.7, 1, 1])
    m.look([0, .1, -.9], [.16, 0, 0], [.5, 0, 0], [.8, .1, -.9], [1, .1, -.9])


def drink(m):
    m.breathe()
    m.mood('content', .1)
    m.arm('right', [0, 'plate'], [.2, 'mouth'], [.5, 'mouth-high'], [.62, 'mouth'], [.8, 'plate'], [1, 'plate'])
    m.turn('cup', [.2, 0], [.3, 22], [.5, 34], [.62, 0])
    m.turn('head', [0, 0], [.2, 0], [.35, -3], [.5, -4], [.62, 0])
    m.scale('eyes', [.2, 1, 1], [.26, 0, 0], [.56, 0, 0], [.62, 1, 1])
    m.scale('eyes-closed', [.2, 0, 0], [.24, 1, 1], [.58, 1, 1], [.62, 0, 0])
    if 'eyes-closed' not in m.person: m.scale('eyes', [.2, 1, 1], [.26, 1, .12], [.56, 1, .12], [.62, 1, 1])
    m.look([0, 0, -.6], [.2, 0, 0], [.5, 0, .5], [.62, 0, 0], [1, 0, -.6])
    m.turn('arm-left', [0, 0], [.5, -4], [1, 0])


def read(m):
    m.breathe(2)
    m.mood('content', .3, .85)
    m.arm('right', [0, 'book'], [.5, 'book-high'], [1, 'book'])
    m.arm('left', [0, 'book'], [.5, 'book-high'], [.6, 'book-high'], [.66, 'page'], [.74, 'book'], [1, 'book'])
    m.look([0, -.6, -.8], [.2, .5, -.8], [.24, -.6, -.9], [.46, .5, -.9], [.5, -.6, -1], [.7, .5, -1], [.76, -.6, -.8], [1, -.6, -.8])
    m.turn('head', [0, 2], [.5, -1], [1, 2]); m.at('head', [0, 0, -2], [1, 0, -2])


def cash(m):
    m.mood('calm', .7)
    m.arm('right', [0, 'offer'], [.3, 'offer-high'], [.6, 'offer'], [1, 'offer'])
    m.turn('torso', [0, -2], [.5, -3], [1, -2]); m.turn('head', [0, 2], [.5, 3], [1, 2])
    m.look([0, .5, 0], [1, .5, 0])
    m.turn('coin', [0, -6], [.3, 8], [.6, -6], [1, -6])


def clean(m):
    m.mood('content', .5)
    m.arm('right', [0, 'wipe-out'], [.25, 'wipe-near'], [.5, 'wipe-in'], [.75, 'wipe-far'], [1, 'wipe-out'])
    m.turn('torso', [0, -3], [.5, 3], [1, -3])
    m.look([0, .5, -.9], [.5, -.5, -.9], [1, .5, -.9])
    m.turn('arm-left', [0, -6], [.5, -12], [1, -6])


def sleep(m):
    m.breathe(1, 2.2)
    m.mood('asleep')
    m.turn('head', [0, 11], [.5, 8], [1, 11]); m.at('head', [0, -2, -5], [.5, -2, -2], [1, -2, -5])
    m.look([0, -.2, -.9], [1, -.2, -.9])
    m.scale('mouth-open', [0, .4, .4], [.5, .7, .7], [1, .4, .4])
    for side in ('left', 'right'): m.arm(side, [0, 'limp'], [1, 'limp'])


# name: seconds, movement. `no` and `happy` are played once.
ANIMATIONS = {
    'idle': (4, idle), 'ambient': (8, ambient), 'walk': (.72, walk), 'work': (1.2, work), 'no': (1.2, no), 'talk': (2.6, talk),
    'happy': (1.4, happy), 'sad': (3, sad), 'angry': (1.6, angry), 'thinkabout': (4, thinkabout), 'order': (2, order), 'wait': (5, wait),
    'eat': (3.2, eat), 'drink': (4, drink), 'read': (6, read), 'cash': (1.6, cash), 'clean': (1, clean), 'sleep': (4, sleep),
    'row': (1.8, row),
    'idleTray': (4, lambda m: idle(m, True)), 'ambientTray': (8, lambda m: ambient(m, True)), 'walkTray': (.72, lambda m: walk(m, True)),
}


def animate(person, more=()):
    names = [*SITTING, *more] if person.facing == 'sit' else [n for n in ANIMATIONS if n != 'row' and (not n.endswith('Tray') or 'tray' in person)]
    made = {}
    for name in names:
        length, move = ANIMATIONS[name]
        if name.startswith('walk') and person.pace != 1: length = round(length / person.pace, 3)
        m = Motion(person, length)
        for thing in THINGS: m.scale(thing, [0, 0, 0])
        if name in HOLDS: m.scale(HOLDS[name], [0, 1, 1])
        move(m)
        made[name] = {'length': length, 'parts': m.parts}
    return made


def add_things(person, file, worker):
    """Puts what hands hold into the drawing, after the arm, hanging on its hand."""
    if 'forearm-right' not in person: return person
    if 'hand-right' not in person:
        x, y = person.palm('right')
        hand = ET.SubElement(person.groups['forearm-right'], SVG + 'g', {'id': 'hand-right', 'data-pivot': f'{x / person.width:.3f} {y / person.height:.3f}'})
        person.groups['hand-right'], person.parts['hand-right'] = hand, (x, y)
    for name, node in person.groups.items():
        if name in THINGS:
            for above in person.tree.iter():
                if node in list(above): above.remove(node)
    hand = person.groups['hand-right']
    for node in list(hand): hand.remove(node)
    x, y = person.at('hand-right')
    outer = next(n for n in person.tree.getroot() if n.tag == SVG + 'g').get('transform', '')
    lower = float(re.findall(r'[\d.]+', outer)[-1]) if outer else 0
    for name, drawing in THINGS.items():
        if person.facing not in ONLY_SEEN_FROM[name] or (name == 'tray' and not worker): continue
        if person.facing == 'sit' and name in ('coin', 'cloth', 'tray'): continue
        shift = -19 if name == 'book' and person.facing != 'e' else 0  # between both hands
        inside = ET.fromstring(f'<g xmlns="{SVG[1:-1]}" id="{name}" data-pivot="{x / person.width:.3f} {y / person.height:.3f}">'
                               f'<g transform="translate({x + shift:.0f} {person.height - y - lower:.0f})">{drawing}</g></g>')
        inside.set('visibility', 'hidden')  # in a plain picture of the person; a figure asks for it by name
        hand.append(inside)
    for name in ('eyes-closed', 'mouth-sad', 'mouth-open'):
        if name in person: person.groups[name].set('visibility', 'hidden')
    text = ET.tostring(person.tree.getroot(), encoding='unicode')
    file.write_text(re.sub(r'(\.\d*?[1-9])0+(?=[^\d])', r'\1', text) + '\n')
    return Person(file)


def seat(file):
    """Writes the seated drawing from the one that stands towards the player, unless somebody drew one."""
    seated = file.with_name(file.stem[:-1] + 'sit.svg')
    if seated.exists() and 'data-made' not in seated.read_text()[:600]: return
    person = Person(file)
    root = person.tree.getroot()
    lower = float(root.get('data-seat', 14))
    height = person.height + max(-lower, 0)
    for above in list(root.iter()):
        for node in list(above):
            if node.get('id') in ('shadow', 'leg-left', 'leg-right', *THINGS) or node.get('data-standing') is not None: above.remove(node)
    for node in root.iter():
        if not isinstance(node.tag, str) or node is root: continue
        for joint in ('data-pivot', 'data-palm'):
            if not node.get(joint): continue
            x, y = map(float, node.get(joint).split())
            node.set(joint, f'{x:g} {(y * person.height - lower) / height:.3f}')
    if lower > 0: next(n for n in root if n.tag == SVG + 'g').set('transform', f'translate(0 {lower:g})')
    else: root.set('height', f'{height:g}'); root.set('viewBox', f'0 0 {person.width:g} {height:g}')
    root.set('data-made', '')
    for node in root:
        if not isinstance(node.tag, str): node.text = ' Seated. Written by make-figures.py from the one that stands. '
    seated.write_text(ET.tostring(root, encoding='unicode') + '\n')


HATS = {'s': 'towards', 'e': 'right', 'n': 'away', 'sit': 'seated'}


def skins(person):
    """The hats of people/hats-..., for those whose heads have an empty group of the same name."""
    file = PEOPLE / f'hats-{HATS[person.facing]}.svg'
    names = re.findall(r'<g id="(\w+)"', file.read_text()) if file.exists() else []
    return {name: {name: f'people/{file.stem}#{name}'} for name in names if name in person}


def figure(person, folder='', more=()):
    order = [p for p in person.order if p not in THINGS and p != 'hand-right']
    on_top = [p for p in (*THINGS, 'hand-right') if p in person]  # what is attached to the hand stands on the tray
    parts = []
    for name in order + on_top:
        x, y = person.at(name)
        part = {'name': name, 'pivot': [round(x / person.width, 4), round(y / person.height, 4)]}
        if person.parent[name]: part['parent'] = person.parent[name]
        parts.append(part)
    return {'class': 'FigureFile', 'drawing': folder + person.name, 'parts': parts, 'skins': skins(person), 'animations': animate(person, more)}


def write(data, file, comment):
    """What others have added to the file stays: duels, the faces of guests who wait, the coats of sailors."""
    if file.exists():
        before = json.loads(file.read_text().split('\n', 1)[1])
        data['animations'] |= {name: a for name, a in before['animations'].items() if name not in data['animations']}
        data['skins'] = before.get('skins', {}) | data.get('skins', {})

    def line(value): return json.dumps(value, separators=(', ', ': '))
    out = [f'// {comment}', '{', f'  "class": "FigureFile",', f'  "drawing": {line(data["drawing"])},', '  "parts": [']
    out.append(',\n'.join('    ' + line(part) for part in data['parts']))
    out += ['  ],', *([f'  "skins": {line(data["skins"])},'] if data.get('skins') else []), '  "animations": {']
    out.append(',\n'.join(f'    "{name}": {{ "length": {a["length"]}, "parts": {{\n' +
                          ',\n'.join(f'      "{part}": {line(track)}' for part, track in a['parts'].items()) + ' } }'
                          for name, a in data['animations'].items()))
    out += ['  }', '}', '']
    file.write_text('\n'.join(out))


# --- looking at it without the game -------------------------------------------------------------------------------

def value(keys, time, rest):
    if not keys: return rest
    if time < keys[0][0]: return keys[0][1:]
    for a, b in zip(keys, keys[1:]):
        if time < b[0]:
            s = (time - a[0]) / (b[0] - a[0])
            s = s * s * (3 - 2 * s)
            return [u + (v - u) * s for u, v in zip(a[1:], b[1:])]
    return keys[-1][1:]


def strip(person, data, animation, count, speed):
    import copy
    root = person.tree.getroot()
    defs = ''.join(ET.tostring(n, encoding='unicode') for n in root.iter(SVG + 'defs'))
    own = {}
    outer = next(n for n in root if n.tag == SVG + 'g').get('transform', '')
    for name, node in person.groups.items():
        node = copy.deepcopy(node)
        node.attrib.pop('visibility', None)
        for above in list(node.iter()):
            for child in list(above):
                if child is not node and child.get('id') in person.parts: above.remove(child)
        own[name] = f'<g transform="{outer}">{ET.tostring(node, encoding="unicode")}</g>'
    playing = data['animations'][animation]
    parts = {p['name']: p for p in data['parts']}
    w, h = person.width, person.height
    advance = speed * playing['length'] / count if speed else w
    frames = []
    for i in range(count):
        time = playing['length'] * i / count
        out = []
        for name in parts:
            place, at = '', name
            while at:
                t = playing['parts'].get(at, {})
                turn = value(t.get('turn'), time, [0])[0]
                x, y = value(t.get('at'), time, [0, 0])
                sx, sy = value(t.get('scale'), time, [1, 1])
                px, py = parts[at]['pivot'][0] * w, h - parts[at]['pivot'][1] * h
                place = f'translate({px + x:.2f} {py - y:.2f})rotate({-turn:.2f})scale({sx or 1e-4:.4f} {sy or 1e-4:.4f})translate({-px:.2f} {-py:.2f})' + place
                at = parts[at].get('parent')
            out.append(f'<g transform="{place}">{own[name]}</g>')
        row = f'<path d="M0 {h - 4}H{w}" stroke="#0002" fill="none"/>' if not speed else ''
        frames.append(f'<g transform="translate({i * advance:.1f} {(i * h * .0) if not speed else 0:.1f})">{row}{"".join(out)}</g>')
    width = advance * (count - 1) + w
    return (f'<svg xmlns="{SVG[1:-1]}" width="{width:.0f}" height="{h:.0f}" viewBox="0 0 {width:.0f} {h:.0f}">{defs}'
            f'<rect width="100%" height="100%" fill="#D9A877"/>'
            f'<g fill="none" stroke-linecap="round" stroke-linejoin="round">{"".join(frames)}</g></svg>')


def main(args):
    drawings, figures = PEOPLE, FIGURES
    if args and args[0] == '--strip':
        person = Person(drawings / (args[1] + '.svg'))
        count = int(args[4]) if len(args) > 4 else 10
        Path(args[3]).write_text(strip(person, figure(person, more=['row']), args[2], count, float(args[5]) if len(args) > 5 else 0))
        return
    names = args
    for file in sorted(drawings.glob('*-s.svg')):
        if '-' not in file.stem[:-2] and (not names or file.stem[:-2] in names): seat(file)
    for file in sorted(drawings.glob('*.svg')):
        name, _, facing = file.stem.rpartition('-')
        if facing not in FACINGS or (names and name not in names): continue
        if '-' in name: continue  # another coat, which the figure of its owner has as a skin
        person = Person(file)
        person = add_things(person, file, worker='data-worker' in person.tree.getroot().attrib)
        for part in person.parts:
            if part not in KNOWN and part not in THINGS and part not in skins(person): print(f'{file.name}: {part} only goes along with {person.parent[part] or "nothing: put it into the group that carries it"}')
        for part in ('torso', 'head', 'arm-left', 'forearm-left', 'arm-right', 'forearm-right'):
            if part not in person: print(f'{file.name}: has no {part}')
        write(figure(person, drawings.name + '/'), figures / (file.stem + '.json'), f'Written by make-figures.py from {drawings.name}/{file.name}.')
        if facing == 'sit' and name in ROWERS and (PEOPLE.parent / 'floor/boat-front.svg').exists():
            write(figure(person, drawings.name + '/', ['row']), figures / f'{name}-boat.json', f'Written by make-figures.py from {drawings.name}/{file.name}.')


if __name__ == '__main__': main(sys.argv[1:])
