#!/usr/bin/env python3
"""Draws the map: places/map-west and -east, by the light of lamps. The game lays the dusk over them."""
import os, re
from random import Random
from math import sin
from pen import HERE, ROOT, TOOLS, read
from world import *

OLD = read(TOOLS + '/first/map-town')[0]  # houses and trees are those of the first map
DEFS = {re.search(r'id="(\w+)"', l).group(1): l for l in OLD.split('<defs>')[1].split('</defs>')[0].strip().split('\n')}


def save(name, note, parts, defs, east):
    body = '\n'.join(p for a, b, p in parts if b > (2400 if east else 0) and a < (4800 if east else 2400))
    need, todo = [], re.findall(r'#(\w+)["\)]', body)
    while todo:
        k = todo.pop()
        if k in need or k not in defs: continue
        need.append(k); todo += re.findall(r'#(\w+)["\)]', defs[k])
    shift = ' transform="translate(-2400 0)"' if east else ''
    text = (f'<svg xmlns="http://www.w3.org/2000/svg" width="2400" height="1024" viewBox="0 0 2400 1024" data-pivot="0.5 0.5">\n<!-- {note} -->\n<defs>\n'
            + '\n'.join(defs[k] for k in defs if k in need) + f'\n</defs>\n<g fill="none" stroke-linecap="round" stroke-linejoin="round"{shift}>\n{body}\n</g>\n</svg>\n')
    os.makedirs(HERE + '/places', exist_ok=True)
    open(f'{HERE}/places/{name}.svg', 'w').write(text)
    if len(text) > 20000: print(name, 'is too large:', len(text))


def stops(*s): return ''.join(f'<stop offset="{o:g}" stop-color="{c}"' + (f' stop-opacity="{a[0]:g}"' if a else '') + '/>' for o, c, *a in s)


def lin(i, x1, y1, x2, y2, *s): return f'<linearGradient id="{i}" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}" gradientUnits="userSpaceOnUse">{stops(*s)}</linearGradient>'


def rad(i, x, y, r, *s, more=''): return f'<radialGradient id="{i}" cx="{x}" cy="{y}" r="{r}" gradientUnits="userSpaceOnUse"{more}>{stops(*s)}</radialGradient>'


def wave(x, y, w): return f'M{x:.0f} {y:.0f}q{w / 2:.0f} -12 {w} 0q{-w / 2:.0f} -4 {-w} 0z'


def ground(d):
    d['wa'] = lin('wa', 300, 0, 4900, 900, (0, '#2F8792'), (.25, '#237483'), (.5, '#1F6A7C'), (.75, '#237888'), (1, '#3F9098'))
    d['la'] = lin('la', 350, 0, 4900, 300, (0, '#9DB873'), (.25, '#7DAE72'), (.5, '#6BA37A'), (.75, '#7DB27A'), (1, '#A4CC88'))
    d['br'] = '<linearGradient id="br" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#D9A06B"/><stop offset="1" stop-color="#9A6240"/></linearGradient>'
    out = [(0, W, f'<rect width="{W}" height="{H}" fill="url(#wa)"/>')]
    coast = ['<use href="#ld" y="14" stroke="#6CC3BA" stroke-width="120" opacity=".22"/>', '<use href="#ld" y="18" stroke="#8FD8CA" stroke-width="66" opacity=".3"/>',
             '<use href="#ld" y="40" stroke="#DDF5E8" stroke-width="6" opacity=".7" stroke-dasharray="80 26 30 22"/>', '<use href="#ld" y="36" fill="#3F3A62" stroke="#2E2A50" stroke-width="8"/>',
             '<use href="#ld" y="20" fill="#75628A" stroke="#75628A" stroke-width="8"/>', '<use href="#ld" fill="url(#la)" stroke="#3F3A62" stroke-width="30"/>', '<use href="#ld" stroke="#E8C596" stroke-width="21"/>']
    out += [(0, W, c) for c in coast]
    # tea fields in the west, a vineyard in the east
    rows = ['M120 590Q300 560 470 600', 'M100 650Q290 620 490 664', 'M90 712Q290 684 480 730', 'M70 776Q270 750 460 796', 'M60 842Q250 816 440 866', 'M50 908Q230 884 410 936', 'M40 974Q200 950 350 1004']
    far = ['M4400 330Q4600 300 4840 350', 'M4390 390Q4600 360 4840 410', 'M4380 450Q4590 420 4840 470', 'M4370 510Q4560 484 4760 530']
    for r, a, b in ((''.join(rows), 0, 520), (''.join(far), 4340, 4860)):
        out.append((a, b, f'<path d="{r}" stroke="#3F6F5E" stroke-width="34" stroke-dasharray=".1 27" transform="translate(3 8)"/><path d="{r}" stroke="#5F9A5A" stroke-width="30" stroke-dasharray=".1 27"/><path d="{r}" stroke="#A6CE7C" stroke-width="11" stroke-dasharray=".1 27" transform="translate(-5 -6)"/>'))
    out.append((0, W, '<use href="#wy" y="5" stroke="#3F5F58" stroke-width="58" opacity=".4"/><use href="#wy" stroke="#B98A6A" stroke-width="52"/><use href="#wy" stroke="#F3D9AC" stroke-width="42"/><use href="#wy" stroke="#D9AE80" stroke-width="6" stroke-dasharray=".1 22"/>'))
    for x, y, a in BRIDGES:
        if a > 60: a = 88
        l = 74 if a < 60 else 82
        out.append((x - 120, x + 120, f'<g transform="translate({x:.0f} {y:.0f})rotate({a:.0f})"><path d="M{-l} 26H{l}M{-l} -26H{l}" stroke="#2E2A50" stroke-width="10" opacity=".5" transform="translate(0 16)"/><rect x="{-l}" y="-28" width="{2 * l}" height="56" rx="6" fill="url(#br)" stroke="#4E2F26" stroke-width="6"/>'
                    f'<path d="M{8 - l} 0H{l - 6}" stroke="#6A4032" stroke-width="50" stroke-dasharray="4 13" stroke-linecap="butt"/><path d="M{-l} -28H{l}M{-l} 28H{l}" stroke="#4E2F26" stroke-width="13"/><path d="M{-l} -30H{l}M{-l} 26H{l}" stroke="#E8B884" stroke-width="5"/></g>'))
    jetty = ''
    for x, y, dx, dy in ((1020, 720, 110, 0), (1000, 844, 110, 0), (1180, 404, 0, 84), (2690, 800, 0, 70), (4010, 716, 0, 190), (4300, 786, 0, 70)):
        w = 28 if y != 716 else 44
        e = f'M{x} {y}' + (f'h{dx}' if dx else f'v{dy}')
        out.append((x - 40, x + 150, f'<path d="{e}" stroke="#2E2A50" stroke-width="{w - 4}" opacity=".5" stroke-linecap="butt" transform="translate(0 10)"/><path d="{e}" stroke="#4E2F26" stroke-width="{w}" stroke-linecap="butt"/><path d="{e}" stroke="#C48A58" stroke-width="{w - 10}" stroke-dasharray="11 3" stroke-linecap="butt"/>'))
    r, waves = Random(4), ([], [])
    for i in range(2000):
        x, y = r.randint(1040, 4780), r.randint(460, 1010)
        if inside(x, y) or inside(x + 70, y) or shore(x + 30, y) < 84: continue
        if any(abs(x - a) < 130 and abs(y - b) < 66 for k in waves for a, b in k): continue
        waves[x > 2400].append((x, y))
    for k in (0, 1): out.append((k * 2400 + 1, k * 2400 + 2399, f'<path d="{"".join(wave(x, y, 44 + (x + y) % 38) for x, y in waves[k] if not 2325 < x < 2400)}" fill="#8FD8CA" opacity=".6"/>'))
    out.append((3400, W, '<path d="M4480 800h120M4560 826h150M4500 850h90M4640 872h130M4530 900h170M4660 700h110M4600 930h90M4700 770h80M4440 960h120" stroke="#FFE2B0" stroke-width="6" opacity=".5"/>'))
    return out


def write(lamps, extra):
    """build/map.json: for whoever builds the pages in content/Templates/map."""
    way, at = {}, None
    for i, p in enumerate(ROAD[:-1]):
        if isinstance(p[2], int): at = p[2]; way[at] = []
        if at: way[at] += samples(WAY[i], 5)[0 if not isinstance(p[2], int) else 1:]
    r = lambda p: f'[{round(p[0])}, {round(p[1])}]'
    out = []
    for k, (x, y) in SPOTS.items():
        more = ''
        if k in extra: more += ', "sides": [' + ', '.join(r(p) for p in extra[k]) + ']'
        if k < 30: more += ', "way": [' + ', '.join(r(p) for p in way[k]) + ']'
        out.append(f'    {{ "id": "{LEVELS[k - 1]}", "x": {x}, "y": {y}, "lantern": {r(lamps[k])}{more} }}')
    views = [sum(SPOTS[k][0] for k in range(e * 5 + 1, e * 5 + 6)) / 5 for e in range(6)]
    places = [f'    {{ "id": "{k}", "picture": "places/map-{k}-lit", "x": {x}, "y": {y}, "episode": {e + 1} }}' for e, (k, (x, y, _, _)) in enumerate(BUILDINGS.items())]
    boats, q = [], Random(3)
    for i in range(4000):
        x, y = q.randint(1000, 4740), q.randint(430, 970)
        if len(boats) < 12 and not inside(x, y) and shore(x, y) > 88 and not inside(x, y - 80) and shore(x, y - 80) > 50 and not built(x, y + 60, 110) and not built(x, y, 110, 60) and not (abs(x - 4010) < 90 and y < 960) and all(hypot(x - a, (y - b) * 1.5) > 300 for a, b in boats): boats.append((x, y))
    text = ('{\n  "size": [4800, 1024],\n  "boats": [' + ', '.join(r(b) for b in sorted(boats)) + '],\n  "views": [' + ', '.join(str(round(min(max(v, 910), 3890))) for v in views) + '],\n  "levels": [\n' + ',\n'.join(out) + '\n  ],\n  "places": [\n' + ',\n'.join(places) + '\n  ]\n}\n')
    os.makedirs(ROOT + '/build', exist_ok=True)
    open(ROOT + '/build/map.json', 'w').write(text)


def town():
    d = dict(DEFS)
    out = ground(d)
    things = []

    def put(i, x, y, k=1): things.append((y, x, i, k))
    # houses: those of the first map in the west, two new quarters in the east
    for m in re.finditer(r'<use href="#(h\d)" transform="translate\((\d+) (\d+)\)(?:scale\((\S+?)\))?"/>', OLD):
        x, y = int(m.group(2)), int(m.group(3))
        if x < 1450 and not 940 < x < 1190: put(m.group(1), x, y, float(m.group(4) or 1))
    for i, x, y, k in (('h1', 1700, 200, 1), ('h3', 1850, 176, 1), ('h2', 1960, 222, .95), ('h2', 2106, 130, .9), ('h1', 2390, 124, 1), ('h3', 2520, 170, 1), ('h2', 2640, 240, .95), ('h1', 2700, 130, .95),
                       ('h2', 2960, 132, 1), ('h1', 3060, 170, 1), ('h3', 3020, 290, .92), ('h3', 3170, 140, 1), ('h1', 3440, 130, 1), ('h2', 3536, 176, .9), ('h1', 3430, 440, .95), ('h2', 3506, 500, .9), ('h3', 3440, 600, .95),
                       ('h2', 3790, 150, .95), ('h1', 4110, 130, 1), ('h3', 4240, 176, 1), ('h2', 4350, 150, 1), ('h1', 4460, 200, 1), ('h3', 4590, 190, 1), ('h2', 4700, 250, 1), ('h1', 4360, 300, .9), ('h2', 1790, 560, .9)): put(i, x, y, k)
    put('m', 816, 352); put('n', 1130, 352); put('m', 1210, 384, .9); put('n', 2960, 420, .9); put('m', 3060, 470, .9)
    # trees of the first map, and more where there is room
    houses = [(x, y) for y, x, i, k in things]
    trees = []
    lamps = lanterns(houses)
    extra = sides(lamps, houses)
    extras = [p for v in extra.values() for p in v]
    write(lamps, extra)
    # a house before which a lantern would stand moves aside; where there is no room it is left away
    for i, (y, x, picture, k) in enumerate(things):
        if not picture.startswith('h'): continue
        rest = [(b, a) for j, (a, b, p, _) in enumerate(things) if j != i and p]
        def hidden(u, v): return any(abs(a + 10 - u) < 84 * k and -104 < b - v < 128 for a, b in lamps.values())
        def room(u, v):
            return (not hidden(u, v) and v > 104 and all(inside(u + q, v + 6) and inside(u + q, v - 50) for q in (-72, 0, 72)) and shore(u, v) > 34 and road(u, v) > 56 and road(u - 50, v) > 44 and road(u + 50, v) > 44 and road(u, v - 60) > 60
                    and not built(u, v, 76, 40) and all(abs(a - u) > 124 or not -186 < b - v < 62 for a, b in (*SPOTS.values(), *extras)) and all(hypot(a - u, (b - v) * 1.5) > 128 for a, b in rest))
        if not hidden(x, y): continue
        new = sorted((hypot(u, v), x + u, y + v) for u in range(-150, 151, 10) for v in range(-110, 111, 10) if room(x + u, y + v))
        things[i] = (new[0][2], new[0][1], picture, k) if new else (y, x, '', k)
    # stalls stand between the levels of the market, not under their stars
    aside = {(816, 352): (882, 366), (1130, 352): (1202, 372), (1210, 384): (1092, 368)}
    things = [(*aside.get((x, y), (x, y))[::-1], i, k) for y, x, i, k in things if i]
    houses = [(x, y) for y, x, i, k in things]

    def free(x, y, big):
        return (inside(x, y) and all(abs(x - a) > 44 or not -90 < y - b < 70 for a, b in lamps.values()) and all(hypot(x - a, y - 30 - b) > 84 for a, b in extras) and shore(x, y) > 44 and road(x, y) > 52 and road(x, y - 40) > 40 and spot(x, y - 30) > 92 and not built(x, y, 26, 44) and all(abs(x - a) > 78 or not -150 < y - b < 70 for a, b in houses)
                and all(hypot(x - a, (y - b) * 1.4) > big for a, b in trees))
    for m in re.finditer(r'<use href="#([tc])" transform="translate\((\d+) (\d+)\)(?:scale\((\S+?)\))?"/>', OLD):
        x, y = int(m.group(2)), int(m.group(3))
        if x < 1450 and free(x, y, 28): trees.append((x, y)); put(m.group(1), x, y, float(m.group(4) or 1))
    r = Random(11)
    while len(trees) < 64:
        x, y = r.randint(1500, 4700), r.randint(60, 800)
        if x > 4370 and 250 < y < 560 or 3950 < x < 4080 and y > 640: continue
        near = trees and min(hypot(x - a, y - b) for a, b in trees)
        if near > 76 and r.random() < .6: continue  # in groups
        if free(x, y, 40): trees.append((x, y)); put('ttc'[r.randint(0, 2)], x, y, r.choice((1, .9, .8)))
    # grass, flowers
    grass = {0: [], 1: []}
    tufts = []
    for i in range(9000):
        if len(tufts) > 76: break
        x, y = r.randint(500, 4700), r.randint(90, 960)
        if not 2360 < x < 2440 and inside(x, y) and shore(x, y) > 40 and road(x, y) > 44 and all(hypot(x - a, y - b) > 34 for a, b in trees) and not built(x, y) and all(abs(x - a) > 84 or not -130 < y - b < 16 for a, b in houses) and all(hypot(x - a, y - b) > 74 for a, b in tufts) and not (x > 4370 and 280 < y < 560): tufts.append((x, y))
    for e in (0, 1):
        mine = [t for t in tufts if (t[0] > 2400) == e]
        a = ''.join(f'M{x} {y}q-2 -8 -7 -11m7 11v-14m0 14q2 -8 7 -11' for x, y in mine)
        f = ''.join(f'M{x + 20} {y}h.1m16 7h.1m-4 -14h.1' for x, y in mine[::2])
        out.append((e * 2400 + 1, e * 2400 + 2399, f'<path d="{a}" stroke="#3F7462" stroke-width="4"/><path d="{f}" stroke="#FFE6A3" stroke-width="8"/><path d="{f}" stroke="#EE6C4D" stroke-width="4"/>'))
    for y, x, i, k in sorted(things):
        s = f'scale({k:g})' if k != 1 else ''
        out.append((x - 82 * k, x + 82 * k, f'<use href="#{i}" transform="translate({x} {y}){s}"/>'))
    # the town's clock tower of the first map
    tower = re.search(r'<g transform="translate\(1060 214\)">.*?</g>', OLD).group().replace('1060 214', '936 190')
    out.append((830, 1050, tower))
    for e, names in ((False, ('tea', 'town', 'yard', 'light')), (True, ('yard', 'light', 'stage', 'hill'))):
        d['ld'] = '<g id="ld"><path d="' + ''.join(path(COASTS[k], True) for k in names) + '"/></g>'
        d['wy'] = '<g id="wy"><path d="' + path([p for p in WAY if (p[3][0] > 2300 if e else p[0][0] < 2500)]) + '"/></g>'
        save('map-' + ('east' if e else 'west'), 'The harbour by the light of lamps. Joins map-' + ('west on its left.' if e else 'east on its right.'), out, d, e)


def windows():
    """What shines over each kind of house when a lantern near it is lit."""
    pane = '<g id="v"><path d="M-9 -1V-25H9V-1z" fill="url(#A)"/><path d="M0 -26V0M-10 -13H10" stroke="#A4582F" stroke-width="2.6"/></g>'
    door = '<path d="M-9 -30V-42Q-9 -52 0 -52T9 -42V-30z" fill="url(#A)" transform="translate({} 0)"/>'
    for i, panes, x in ((1, ((-36, -22), (36, -22)), 0), (2, ((-24, -24), (0, -64)), 14), (3, ((-30, -50), (0, -50), (30, -50), (-30, -12)), 14)):
        text = ('<svg xmlns="http://www.w3.org/2000/svg" width="200" height="180" viewBox="-100 -130 200 180" data-pivot="0.5 0.278">\n'
                f'<!-- Lit windows of the map\'s houses {i}, from the middle of their foot. -->\n<defs>\n'
                f'<linearGradient id="A" x1="0" y1="0" x2="0" y2="1">{stops((0, "#FFFDF0"), (.5, "#FFE9A0"), (1, "#FFC257"))}</linearGradient>\n'
                f'<radialGradient id="B" cx=".5" cy=".5" r=".5">{stops((0, "#FFD27A", .6), (.45, "#FFC35E", .26), (1, "#FFB648", 0))}</radialGradient>\n{pane}\n</defs>\n'
                '<g fill="none" stroke-linecap="round">\n<ellipse cy="-40" rx="98" ry="88" fill="url(#B)"/>\n'
                + ''.join(f'<use href="#v" x="{u}" y="{v}"/>' for u, v in panes) + door.format(x) + '\n</g>\n</svg>\n')
        open(f'{HERE}/places/map-windows-{i}.svg', 'w').write(text)


if __name__ == '__main__':
    town(); windows()
