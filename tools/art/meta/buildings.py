#!/usr/bin/env python3
"""Draws the places that open on the map, each dark, opening and lit: places/map-NAME-dark, -opening, -lit."""
from hand import *
from map import DEFS, OLD

GLASS = ('#FFF3BE', '#FFCB62', '#F09A48')
LIT = {'#FFF3BE', '#FFCB62', '#F09A48', '#FFD06A', '#FFF7D6', '#FFD978', '#F2994A', '#FFF3B8', '#FFE6A3', '#FFC857'}


class House(Item):
    def __init__(s, w=340, h=300):
        super().__init__('places/x', w, h, f'0.5 {40 / h:.3f}')
        s.line = 4.5

    def glass(s): return s.g(*GLASS, axis='v')

    def window(s, x, y, w=22, h=28, arch=False):
        r = w / 2
        d = f'M{x - r:g} {y}V{y - h + r:g}A{r:g} {r:g} 0 0 1 {x + r:g} {y - h + r:g}V{y}z' if arch else f'M{x - r:g} {y}V{y - h}H{x + r:g}V{y}z'
        return s.p(d, s.glass(), '#4E2F3A', 4).p(f'M{x} {y - h + 1}V{y}M{x - r:g} {y - h * .48:.0f}H{x + r:g}', None, '#4E2F3A', 2.6)

    def door(s, x, y, k=1, mat='#2F6F7A'):
        s.open(f'translate({x} {y})scale({k})').p('M-18 0V-44Q-18 -62 0 -62T18 -44V0z', mat, '#4E2F3A', 5).p('M-9 -30V-42Q-9 -52 0 -52T9 -42V-30z', s.glass()).e(10, -20, 2.5, fill='#FFC857')
        return s.close()

    def awning(s, x, y, w, n, mat='coral', h=22):
        step = w / n
        d = f'M{x - w / 2 + 8:g} {y}H{x + w / 2 - 8:g}L{x + w / 2:g} {y + h}' + f'a{step / 2:g} {step * .36:.1f} 0 0 1 {-step:g} 0' * n + 'z'
        s.m(d, mat, 4.2, axis='v')
        return s.p(''.join(f'M{x - w / 2 + 8 + (i + .5) * (w - 16) / n:.0f} {y + 3}L{x - w / 2 + (i + .5) * step:.0f} {y + h}' for i in range(0, n, 2)), None, '#FFF0D2', step * .42)

    def paper(s, x, y, k=1):
        """A lantern of the first map."""
        s.open(f'translate({x} {y})scale({k})').glow(0, 40, 100, '#FFD980', .7).p('M0 0V14M0 66V84', None, '#5A3340', 4).p('M-15 16Q-30 26 -30 41T-15 66H15Q30 56 30 41T15 16z', s.g('#FFF7D6', '#FFD978', '#F2994A', axis='r'), '#B05F3D', 4)
        return s.p('M-15 15h30M-15 67h30', None, '#5A3340', 8).p('M-14 14h28M-14 66h28', None, '#A8683F', 3).close()

    def ground(s, rx, y=4): return s.e(8, y, rx, rx * .17, '#2E3F58', opacity=.38)


def teahouse(s):
    s.ground(104)
    part = re.search(r'<g transform="translate\(736 812\)scale\(1.02\)">(.*?)</g>\n', OLD, re.S).group(1)
    todo = re.findall(r'#(\w+)["\)]', part)
    need = []
    while todo:
        k = todo.pop()
        if k in need or k not in DEFS: continue
        need.append(k); todo += re.findall(r'#(\w+)["\)]', DEFS[k])
    def short(t): return re.sub(r'(id="|url\(#|href="#)(\w+)', r'\1o\2', t)
    s.defs += [short(DEFS[k]) for k in DEFS if k in need]
    s.add(short(part))
    s.m('M34 -138V-166H54V-138z', 'roof', 4.2).p('M30 -168h28', None, '#733845', 9).p('M31 -169h26', None, '#DFA67D', 3.4)


def market(s):
    s.ground(108)
    for x in (-84, 84):
        s.m(f'M{x - 17} 0V-104H{x + 17}V0z', 'mauve', axis='v').m(f'M{x - 25} -100Q{x - 10} -120 {x} -146Q{x + 10} -120 {x + 25} -100z', 'slate').p(f'M{x} -146v-12', None, '#35435B', 4.5).e(x, -160, 5, fill='#FFC857', stroke='#7A4622', w=3.4)
        s.window(x, -62, 18, 24, True).window(x, -12, 18, 26, True)
    s.m('M-70 0V-82H70V0z', 'wall', axis='v')
    s.m('M-78 -78Q-74 -148 0 -148T78 -78z', 'copper').p('M-50 -80Q-48 -126 -16 -144M50 -80Q48 -126 16 -144M-26 -80V-142M26 -80V-142M0 -80V-147', None, '#1C4C58', 3.4, opacity=.7).hi('M-62 -96Q-54 -124 -30 -134', 4, o=.75)
    s.p('M-52 -80Q-50 -118 0 -118T52 -80z', s.glass(), '#1C4C58', 4.2).p('M0 -118V-80M-28 -112V-80M28 -112V-80', None, '#4E2F3A', 3)
    s.p('M-82 -79H82', None, '#35435B', 12).p('M-80 -81H80', None, '#A1B193', 4)
    for x in (-46, 0, 46): s.p(f'M{x - 17} 0V-34Q{x - 17} -52 {x} -52T{x + 17} -34V0z', s.glass(), '#4E2F3A', 4.5)
    s.p('M-60 -13H-32M-14 -13H14M32 -13H60', None, '#4E2F3A', 12).p('M-60 -14H-32M-14 -14H14M32 -14H60', None, '#B97F52', 5)
    s.p('M-54 -22h.1M-42 -22h.1', None, '#4C7BD0', 9).p('M-7 -22h.1M6 -22h.1', None, '#EE6C4D', 9).p('M40 -22h.1M52 -22h.1', None, '#7FB069', 9)
    s.awning(0, -60, 152, 8)
    s.open('translate(-27 -96)scale(.34)'); s.line = 11; s.e(80, 0, 62, fill='#FFF0D2', stroke='#7A4622', w=12); s.open('translate(28 0)scale(.64)'); finds.fish(s, 'blue'); s.close(); s.line = 4.5; s.close()


def boatyard(s):
    s.ground(100)
    # the slip into the water
    s.p('M30 -18L150 36V58L30 6z', s.g('wood', axis='h'), '#4E2F26', 4.5).p('M52 -8V14M74 2V24M96 12V34M118 22V44', None, '#6A4032', 4).p('M34 -14L150 38', None, '#E8B884', 5)
    s.m('M-96 0V-92L-20 -132L56 -92V0z', 'teal', axis='v').p('M-80 -4V-98M-62 -4V-108M-44 -4V-118M24 -4V-108M42 -4V-98', None, '#173F4A', 3, opacity=.5)
    s.p('M-66 0V-66Q-66 -100 -20 -100T26 -66V0z', '#5A3340', '#33191F', 5).p('M-58 0V-64Q-58 -90 -20 -90T18 -64V0z', s.glass(), opacity=.9)
    s.p('M-112 -82Q-52 -116 -20 -146Q12 -116 72 -82', None, '#733845', 26).p('M-112 -82Q-52 -116 -20 -146Q12 -116 72 -82', None, '#B8574F', 16).p('M-110 -88Q-52 -122 -22 -150', None, '#DFA67D', 4.5)
    # a hull on its cradle, half out of the door
    for x in (-34, 34): s.p(f'M{x - 12} 4L{x} -18L{x + 12} 4', None, '#33191F', 11).p(f'M{x - 12} 4L{x} -18L{x + 12} 4', None, '#8C5A44', 5)
    h = 'M-60 -48Q0 -26 72 -56Q66 -8 26 -6H-26Q-52 -12 -60 -48z'
    s.vol(h, 'pale', 'M80 -60Q56 -14 -30 -10V10H90z', more=lambda: s.p('M-60 -32Q0 -10 72 -38M-54 -18Q0 2 60 -22', None, '#8C5A3C', 3.4)).p('M-61 -49Q0 -27 73 -57', None, '#4E2F26', 10).p('M-60 -50Q0 -28 72 -58', None, '#EE6C4D', 4.6)
    # the crane
    s.p('M86 2V-122M86 -118L128 -146M86 -96L112 -134', None, '#4E2F26', 13).p('M86 2V-122M86 -118L128 -146M86 -96L112 -134', None, '#C58A5A', 5.5).p('M127 -144V-96', None, '#4E2F26', 3.6).p('M127 -96q-9 8 0 14q8 0 7 -8', None, '#4E2F26', 5)
    s.window(-20, -108, 18, 18)


def lighthouse(s):
    s.p('M-66 10Q-70 -16 -42 -18Q-26 -36 0 -28Q30 -38 44 -16Q70 -14 66 10Q0 26 -66 10z', s.g('stone'), '#37305A', 4.5).p('M-44 -4q14 -8 24 0M20 4q14 -8 26 0', None, '#C9BFD6', 4, opacity=.7)
    s.glow(0, -210, 120, '#FFE6A3', .95)
    s.m('M34 -14V-44H74V-14z', 'wall', 4.2, axis='v').m('M28 -40L54 -64L82 -40z', 'roof', 4.2).window(54, -18, 15, 16)
    s.p('M-32 -16L-19 -176H19L32 -16z', s.g('#FFF0DE', '#EBC7BE', '#B98498', axis='h'), '#6A3A50', 5)
    for a, b in ((52, 84), (116, 146)):
        l = lambda y: 33 - y * .081
        s.p(f'M{-l(a):.1f} {-a}L{-l(b):.1f} {-b}H{l(b):.1f}L{l(a):.1f} {-a}z', s.g('#E87A7E', '#C2506A', '#8E3050', axis='h'))
    s.p('M-32 -16L-19 -176H19L32 -16', None, '#6A3A50', 5).door(0, -16, .62, '#2F6F7A').window(0, -90, 12, 16, True).window(0, -150, 11, 14, True)
    s.p('M-30 -178h60', None, '#6A3A50', 13).p('M-28 -181h56', None, '#F3B9B4', 4)
    s.p('M-17 -184V-222H17V-184z', s.g('#FFFDF7', '#FFF3B8', '#FFC857', axis='r', user='cx=".5" cy=".55" r=".7"'), '#6A3A50', 4.5).p('M0 -222V-184M-17 -204H17', None, '#6A3A50', 2.6).p('M-28 -184v-12M28 -184v-12M-28 -196h11M28 -196h-11', None, '#6A3A50', 3.4)
    s.p('M-25 -220Q0 -226 0 -248Q0 -226 25 -220z', '#C2506A', '#6A3A50', 5).e(0, -250, 4.5, fill='#FFC857', stroke='#6A3A50', w=3)


def theatre(s):
    s.e(0, 10, 156, 20, '#0E2B40', opacity=.45)
    s.p('M-148 -34H148Q144 8 112 12H-112Q-144 8 -148 -34z', s.g('berry', axis='v'), '#4A1436', 5).p('M-146 -22H146', None, '#FFC857', 5).p('M-120 -8h.1M-80 -8h.1M-40 -8h.1M0 -8h.1M40 -8h.1M80 -8h.1M120 -8h.1', None, '#FFE6A3', 9)
    s.p('M-154 -36H154', None, '#4E2F26', 13).p('M-152 -38H152', None, '#D9A06B', 5)
    s.glow(0, -78, 150, '#FFC857', .5, 80)
    # the stage
    s.m('M-98 -42V-124H98V-42z', 'plum', axis='v')
    s.p('M-70 -42V-106H70V-42z', s.glass(), '#37204F', 5).p('M-70 -50H70', None, '#B97F52', 14, stroke_linecap='butt').p('M-40 -58Q0 -92 40 -58z', '#EE6C4D', opacity=.45)
    for f in (1, -1):
        s.open('' if f == 1 else 'scale(-1 1)').p('M-72 -106H-26Q-34 -74 -62 -66Q-56 -54 -60 -44H-72z', s.g('#E87A7E', '#B83B5E', '#7E2748', axis='h'), '#571937', 4).p('M-62 -100Q-62 -80 -66 -62M-48 -100Q-48 -84 -58 -72', None, '#571937', 3, opacity=.6)
        s.p('M-84 -42V-120', None, '#7A4622', 17).p('M-84 -44V-118', None, '#F7B84A', 8).p('M-87 -46V-116', None, '#FFF0BE', 3).close()
    s.m('M-112 -120Q-60 -128 -34 -152Q0 -176 34 -152Q60 -128 112 -120z', 'gold').hi('M-84 -126Q-52 -134 -32 -150', 4).p('M0 -148' + STAR.replace('c1 9', 'c1 9'), '#B83B5E', '#7A4622', 3, transform='translate(0 -6)')
    s.p('M-116 -119H116', None, '#7A4622', 12).p('M-114 -121H114', None, '#FFE6A3', 4.5)
    s.p('M-142 -36V-112M142 -36V-112', None, '#4E2F26', 8).p('M-142 -110Q-126 -96 -108 -116M142 -110Q126 -96 108 -116', None, '#4E2F26', 3.4)
    for x in (-142, 142): s.paper(x, -112, .42)
    s.p('M-166 8q14 -8 28 0t28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 22 0', None, '#DDFBF2', 4.5, opacity=.8)


def observatory(s):
    s.e(4, 6, 100, 17, '#2E3F58', opacity=.38)
    s.p('M-92 8Q-88 -26 -50 -28H52Q88 -26 92 8Q0 24 -92 8z', s.g('leaf'), '#2F5A48', 4.5)
    s.m('M-62 -14V-88H62V-14Q0 0 -62 -14z', 'wall', axis='h').p('M-62 -30Q0 -16 62 -30M-62 -56Q0 -44 62 -56', None, '#A5714E', 3, opacity=.4)
    for x in (-40, 40): s.window(x, -44, 18, 28, True)
    s.door(0, -10, .86, '#6B4A7A')
    # the telescope looks out of the dome
    s.open('translate(14 -128)rotate(-38)').m('M-6 -15H58V15H-6z', 'brass', 4.5).m('M54 -20H78V20H54z', 'brass', 4.5).e(79, 0, 6, 19, '#BFF0E6', '#5B3420', 4).p('M4 -7H48', None, '#FFF6D8', 4).close()
    d = 'M-70 -86Q-74 -166 0 -168T70 -86z'
    s.vol(d, 'copper', 'M80 -90Q70 -150 20 -168H90z', more=lambda: s.p('M-40 -88Q-44 -140 -10 -166M-66 -112Q0 -98 66 -112', None, '#1C4C58', 3.4, opacity=.55)).hi('M-56 -108Q-52 -138 -32 -152', 5, o=.8)
    s.p('M12 -88Q14 -140 4 -168Q34 -164 50 -138Q50 -110 44 -88z', '#28345E', '#1C4C58', 4).p('M24 -106h.1M36 -124h.1M22 -136h.1', None, '#FFE6A3', 4.5)
    s.open('translate(14 -128)rotate(-38)').m('M14 -15H58V15H14z', 'brass', 4.5).m('M54 -20H78V20H54z', 'brass', 4.5).e(79, 0, 6, 19, '#BFF0E6', '#5B3420', 4).p('M22 -7H48', None, '#FFF6D8', 4).close()
    s.p('M-78 -84H78', None, '#35435B', 13).p('M-76 -86H76', None, '#BFF0DC', 4.5)


def bunting(s, x, y, u, v, n, sag=16):
    s.p(f'M{x} {y}Q{(x + u) / 2} {(y + v) / 2 + sag * 2} {u} {v}', None, '#4E2F26', 3)
    for i in range(n):
        t = (i + .5) / n
        a, b = x + (u - x) * t, (1 - t) ** 2 * y + 2 * t * (1 - t) * ((y + v) / 2 + sag * 2) + t * t * v
        s.p(f'M{a - 6:.0f} {b:.0f}h12l-6 13z', ('#EE6C4D', '#FFC857', '#5FB7A4')[i % 3], '#5A3340', 2.4)


def alive(s, name):
    """What shows that somebody is in."""
    if name == 'teahouse': s.p('M44 -176q-13 -12 -2 -25t-1 -26q9 -10 2 -22', None, '#FFF7E8', 9, opacity=.55)
    if name == 'market': bunting(s, -84, -150, -8, -152, 4, 10); bunting(s, 8, -152, 84, -150, 4, 10)
    if name == 'boatyard': bunting(s, -20, -148, 86, -122, 6, 8)
    if name == 'theatre': bunting(s, -142, -112, 0, -162, 7, 4); bunting(s, 0, -162, 142, -112, 7, 4)
    if name == 'observatory': s.star(-70, -170, .8).star(-46, -196, .5).star(98, -196, .6).star(-92, -130, .4)


def night(c):
    if c in LIT: return mix(c, '#2B3564', .9)
    return mix(c, '#313A6C', .56)


def soon(c): return mix(c, '#E08A4A', .4) if c in LIT else mix(c, '#3A4272', .2)


def boards(s, x, y, k):
    s.open(f'translate({x} {y})scale({k})')
    for a in (-16, 14): s.p('M-34 0H34', None, '#2A2040', 16, transform=f'rotate({a})').p('M-33 0H33', None, '#6E5A70', 8, transform=f'rotate({a})').p('M-28 -2H14', None, '#A08CA0', 2.6, transform=f'rotate({a})')
    s.p('M-26 6h.1M26 -7h.1M-26 -7h.1M26 6h.1', None, '#2A2040', 4).close()


def scaffold(s, w, h, y=0):
    """Poles, decks, a ladder, a pot of paint and a worker's lantern."""
    xs = (-w, -w * .1, w)
    poles = ''.join(f'M{x:.0f} {y + 4}V{y - h}' for x in xs)
    s.p(poles, None, '#4E2F26', 10).p(poles, None, '#D9A06B', 4.4)
    for i, t in enumerate((.42, .84)):
        yy = y - h * t
        s.p(f'M{-w - 12} {yy:.0f}H{w + 12}', None, '#4E2F26', 14).p(f'M{-w - 10} {yy - 1:.0f}H{w + 10}', None, '#F0C48E', 6).p(f'M{-w - 8} {yy - 2.6:.0f}H{w * .2:.0f}', None, '#FFE6BC', 2)
    s.p(f'M{-w} {y - 2}L{-w * .1:.0f} {y - h * .42 + 8:.0f}M{w} {y - h * .42:.0f}L{-w * .1:.0f} {y - h * .84 + 8:.0f}', None, '#4E2F26', 7).p(f'M{-w} {y - 2}L{-w * .1:.0f} {y - h * .42 + 8:.0f}M{w} {y - h * .42:.0f}L{-w * .1:.0f} {y - h * .84 + 8:.0f}', None, '#B5784C', 2.8)
    lx, top = w * .52, y - h * .42 - 14
    d = f'M{lx - 9:.0f} {y + 6}L{lx - 5:.0f} {top:.0f}M{lx + 13:.0f} {y + 6}L{lx + 9:.0f} {top:.0f}'
    r = ''.join(f'M{lx - 8 + i * .7:.0f} {y - 4 - i * 11}h{18 - i * 1.4:.0f}' for i in range(int(h * .42 / 11) + 1))
    s.p(d + r, None, '#4E2F26', 7.4).p(d + r, None, '#F0C48E', 3)
    s.open(f'translate({-w * .55:.0f} {y - h * .84 - 7:.0f})').m('M-9 -15H9L7 0H-7z', 'coral', 3.6).p('M-9 -15Q0 -28 9 -15', None, '#4E2F26', 3).close()
    s.open(f'translate({w * .5:.0f} {y - h * .42 + 6:.0f})scale(.8)'); s.lamp(0, 4, 1, glow=40); s.close()


SIZES = {'teahouse': (340, 300), 'market': (340, 300), 'boatyard': (400, 320), 'lighthouse': (300, 400), 'theatre': (400, 300), 'observatory': (340, 330)}
CLOSED = {'teahouse': (0, -26, .8), 'market': (0, -24, .8), 'boatyard': (-20, -40, 1.15), 'lighthouse': (0, -34, .55), 'theatre': (0, -74, 1.3), 'observatory': (0, -34, .75)}
FRAME = {'teahouse': (88, 128, 0), 'market': (104, 128, 0), 'boatyard': (88, 118, 0), 'lighthouse': (44, 168, -6), 'theatre': (116, 110, -38), 'observatory': (78, 132, 2)}
SAYS = {'dark': 'closed', 'opening': 'being done up', 'lit': 'open'}


def build(name, state):
    w, h = SIZES[name]
    s = House(w, h)
    s.file, s.note = f'places/map-{name}-{state}', f'On the map: {SAYS[state]}. Stands at its pivot.'
    if state == 'lit': s.glow(w / 2, h - 44, w * .46, '#FFC857', .6, 44)
    s.open(f'translate({w / 2:g} {h - 40})')
    globals()[name](s)
    if state == 'lit': alive(s, name)
    if state != 'lit':
        how = night if state == 'dark' else soon
        s.body, s.defs = [recolour(t, how) for t in s.body], [recolour(t, how) for t in s.defs]
        if state == 'dark':
            s.defs = [re.sub(r'stop-opacity="[^"]*"', 'stop-opacity="0"', t) for t in s.defs]
            boards(s, *CLOSED[name])
        else:
            s.defs = [re.sub(r'stop-opacity="([^"]*)"', lambda m: f'stop-opacity="{float(m.group(1)) * .4:.2g}"', t) for t in s.defs]
            s.ids = {}  # the scaffold has its own light
            n = len(s.defs)
            def define(text):
                if text not in s.ids: s.ids[text] = f'x{len(s.ids)}'; s.defs.append(text.replace('@', s.ids[text], 1))
                return s.ids[text]
            s.define = define
            scaffold(s, *FRAME[name])
    s.close().save()


if __name__ == '__main__':
    for name in SIZES:
        for state in SAYS: build(name, state)
