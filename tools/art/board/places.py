#!/usr/bin/env python3
"""The market, early and late, behind the boards."""
from pen import *

HI, INK = '#FFFDF7', '#3A2530'
W, H = 1820, 1024  # of a 16:9 screen
X0, X1 = -330, 2150  # what wider ones see


def use(i, x, y, k=1, turn=0, flip=False, more=''):
    if k == 1 and not turn and not flip: return f'<use href="#{i}" x="{n(x)}" y="{n(y)}"{more}/>'
    t = f'translate({n(x)} {n(y)})' + (f'rotate({turn})' if turn else '') + (f'scale({-k if flip else k} {k})' if k != 1 or flip else '')
    return f'<use href="#{i}" transform="{t}"{more}/>'


def symbol(i, body): define(i, f'<g id="{i}">{body}</g>')


# lanterns as they hang on the title and the map
symbol('ln', '<path d="M0-8V10M0 66v16" stroke-width="5"/><ellipse cy="38" rx="29" ry="30" stroke-width="5"/><path d="M-11 10c-8 18-8 38 0 56M11 10c8 18 8 38 0 56" fill="none" stroke-width="3" opacity=".55"/><path d="M-13 10h26M-13 66h26" stroke-width="9"/>')
for nm, a, b, d, l in (('lc', '#FFC6A6', '#EE6C4D', '#B83B5E', '#5E2440'), ('lg', '#FFF3C4', '#FFC857', '#E58B3A', '#6E3A1E'), ('lb', '#D5F7F0', '#5FB7B0', '#1F6E78', '#123C47')):
    rad(nm + 'f', HI, f'{a} 1 .25', f'{b} 1 .7', d, at='r=".65"')
    define(nm, f'<g id="{nm}" fill="url(#{nm}f)" stroke="{l}"><use href="#ln"/></g>')
rad('halo', '#FFE6A3 .7 0', '#FFB94F .26 .42', '#F2994A 0')
symbol('ha', '<circle r="100" fill="url(#halo)"/>')
symbol('fs', '<path d="M-62 2c12-28 56-36 88-8l26-20c7 14 7 42 0 56L26 12C-6 38-50 32-62 2Z" stroke-width="5"/><path d="M-22-14c8 10 8 18 2 28" fill="none" stroke-width="4"/>' + s('M-50 10q34 16 66-2', '#FFF0E8', 6, ' fill="none" opacity=".8"') + '<circle cx="-40" cy="-3" r="6" fill="#FFFDF7" stroke-width="3.5"/>')
define('fi', '<g id="fi" fill="url(#blue)" stroke="#1F2F66"><use href="#fs"/></g>')
define('fr', '<g id="fr" fill="url(#coral)" stroke="#7F2233"><use href="#fs"/></g>')


def cord(y0, sag, lanterns, kinds=('lc', 'lb', 'lg'), size=1.1):
    """Lanterns on cords from pole to pole."""
    out, lamps, glow = '', '', ''
    for x0, x1, count in lanterns:
        m = (x0 + x1) / 2
        out += s(f'M{x0} {y0}Q{m:.0f} {y0 + 2 * sag} {x1} {y0}', INK, 5)
        for i in range(count):
            t = (i + .5) / count
            x, y = x0 + (x1 - x0) * t, y0 + 4 * sag * t * (1 - t)
            glow += use('ha', x, y + 44, size)
            lamps += use(kinds[(i + int(x0) // 300) % 3], x, y + 6)
    return glow + out + lamps


def awning(x, w, y, h, a, b, line, lip=26, count=7):
    """A striped roof with a scalloped edge: all stripes of a colour are one shape."""
    d, step, top = ['', ''], w / count, (w - 72) / count
    for i in range(count):
        d[i % 2] += f'M{x + 36 + top * i:.0f} {y}h{top:.0f}L{x + step * (i + 1):.0f} {y + h}v{lip}a{step / 2:.0f} {step / 2:.0f} 0 0 1-{step:.0f} 0v-{lip}Z'
    return (f'<g stroke="{line}" stroke-width="5"><path d="{d[0]}" fill="url(#{a})"/><path d="{d[1]}" fill="url(#{b})"/></g>'
            + s(f'M{x + 4} {y + h}h{w - 8}', line, 4, ' opacity=".6"') + s(f'M{x + 48} {y + 12}h{w - 132}', HI, 6, ' opacity=".6"'))


lin('aw-c', '#FFB493', '#EE6C4D 1 .5', '#C2455A'); lin('aw-w', '#FFFDF7', '#FFF0D2 1 .5', '#E5BFA0'); lin('aw-t', '#8FD6CC', '#2F8F92 1 .5', '#1F5F70')


def crate(x, y, w, h, inside=''):
    return (f'<ellipse cx="{x + w / 2}" cy="{y + h}" rx="{w * .6:.0f}" ry="12" fill="#3F1F3F" opacity=".3"/>' + inside + p(rr(x, y, w, h, 8), 'wood', 5) + s(f'M{x + 4} {y + h / 3:.0f}h{w - 8}M{x + 4} {y + 2 * h / 3:.0f}h{w - 8}', '#4E2F26', 4) + s(f'M{x + 14} {y + 9}h{w * .5:.0f}', '#F6CB95', 5)
            + p(f'M{x + 6} {y + 4}h18v{h - 8}h-18ZM{x + w - 24} {y + 4}h18v{h - 8}h-18Z', 'deep', 4))


def part(name, body):
    """What scenes take by its name, to set people behind it."""
    return f'<g id="{name}" fill="none" stroke-linecap="round" stroke-linejoin="round">{body}</g>'


def stall(name, x, w, a, inside, wares, sign, line):
    """Posts, a dark inside, a counter with its wares, a sign on the front."""
    return (f'<ellipse cx="{x + w / 2}" cy="868" rx="{w * .56:.0f}" ry="26" fill="#3F1F3F" opacity=".35"/>' + p(f'M{x + 24} 330H{x + w - 24}V660H{x + 24}Z', 'stall-in', 5, '#2E2038') + inside
            + part(name, p(f'M{x + 14} 310h24v550h-24ZM{x + w - 38} 310h24v550h-24Z', 'wood', 5) + wares + p(rr(x - 8, 640, w + 16, 34, 10), 'wood', 5) + s(f'M{x + 10} 650h{w * .6:.0f}', '#F6CB95', 5)
            + p(f'M{x + 4} 674H{x + w - 4}V862H{x + 4}Z', 'deep', 5) + s(''.join(f'M{x + 4 + (w - 8) * i / 7:.0f} 676v184' for i in range(1, 7)), '#4E2F26', 4, ' opacity=".7"') + sign) + awning(x - 44, w + 88, 218, 120, a, 'aw-w', line))


lin('stall-in', '#3E2E50', '#5B4262 1 .6', '#75506A')


def far_side(color, lit):
    """The town across the harbour, where the stalls leave it to be seen: gables, a church, a dome, lamps along its quay. Low behind the board."""
    back = 'M430 492V424l30-22 26 14 34-44 26 30 44-12 30 28 60 6 40 22h120l60-14 90 16h130l50-34 36 10 44-40 30 26 40-20 60 36 40-16v80Z'
    front = 'M430 492V418l32-30 32 30v-12h14v-46l12-34 12 34v46h14v26l30-26 30 26v14h44v-20l24-18 24 18v26h40v10h60v-10l20-14 20 14v12h150v-12h40v10h130v-24l28-22 28 22v8h20v-30h8v-16q20-34 40 0v16h8v30h22v-22l30-28 30 28v58Z'
    return (f'<path d="{back}" fill="{color}" opacity=".5"/><path d="{front}" fill="{color}"/>'
            + use('wi', 0, 0, more=f' stroke="{lit}"'))


define('wi', '<path id="wi" d="M452 430h.1M472 430h.1M452 452h.1M520 384h.1M520 420h.1M570 450h.1M590 450h.1M660 450h.1M1190 458h.1M1216 458h.1M1272 422h.1M1272 448h.1M1332 440h.1M1352 440h.1" stroke-linecap="square" stroke-width="8"/>')


def base(sky, sun, far, lit, near, water, shine, floor, joint):
    lin('sky', *sky); lin('sea', *water); lin('floor', *floor)
    rad('sun', *sun, at='cx="910" cy="470" r="620" gradientUnits="userSpaceOnUse"')
    rows = [632, 672, 722, 786, 868, 968]
    stones = ''.join(f'M{X0} {y}H{X1}' for y in rows[1:])
    for i in range(len(rows) - 1):
        step = 124 + i * 34
        for k in range(-11, 12):
            x0 = 910 + (k + (i % 2) / 2) * step
            if X0 - 120 < x0 < X1 + 120: stones += f'M{x0:.0f} {rows[i]}l{(x0 - 910) * .035 * (i + 1):.0f} {rows[i + 1] - rows[i]}'
    return (f'<path d="M{X0} 0H{X1}V500H{X0}Z" fill="url(#sky)"/><path d="M{X0} 0H{X1}V700H{X0}Z" fill="url(#sun)"/>' + far_side(near, lit)
            + f'<path d="M{X0} 484H{X1}V640H{X0}Z" fill="url(#sea)"/>' + s('M620 508h150M812 504h210M1060 516h120M700 532h110M860 528h160M560 556h90M760 560h140M980 552h170M480 584h110M880 590h120M1150 580h100', shine, 5, ' opacity=".6"')
            + f'<path d="M{X0} 622H{X1}V{H}H{X0}Z" fill="url(#floor)"/>' + s(f'M{X0} 624H{X1}', joint, 6) + s(f'M{X0} 632H{X1}', shine, 4, ' opacity=".45"') + s(stones, joint, 4, ' opacity=".28"'))


def late(*holes):
    """A blue veil over everything, thin where the lamps are."""
    rad('hole', '#000 1 0', '#000 .8 .35', '#000 0')
    define('late', '<mask id="late">' + f'<path d="M{X0} 0H{X1}V{H}H{X0}Z" fill="#fff"/>' + ''.join(f'<circle cx="{x}" cy="{y}" r="{r}" fill="url(#hole)"/>' for x, y, r in holes) + '</mask>')
    return f'<path d="M{X0} 0H{X1}V{H}H{X0}Z" fill="#171C4C" fill-opacity=".6" mask="url(#late)"/>'


def glow(*lamps): return ''.join(use('ha', x, y, k, more=f' opacity="{o}"') for x, y, k, o in lamps)


MOON = '<circle cx="1010" cy="230" r="120" fill="url(#halo)" opacity=".5"/>' + p('M1024 172a58 58 0 1 0 40 96 66 66 0 0 1-40-96Z', '#FFF3CF')
STARS = s('M520 190h0M700 180h0M880 200h0M1130 180h0M1290 210h0M610 270h0M790 300h0M1210 280h0M560 340h0', HI, 5, ' opacity=".7"')
symbol('cr', '<ellipse cx="56" cy="84" rx="70" ry="12" fill="#3F1F3F" opacity=".3"/>' + p(rr(0, 0, 112, 84, 8), 'wood', 5) + s('M4 28h104M4 56h104', '#4E2F26', 4) + s('M16 9h56', '#F6CB95', 5) + p('M6 4h18v76h-18ZM88 4h18v76h-18Z', 'deep', 4))
symbol('bk', p('M-52 0h104l-12 40h-80Z', 'rope', 5) + s('M-46 13h92M-42 26h84', '#8C5A3C', 4))
symbol('pi', '<g stroke-width="4">' + ''.join(f'<circle cx="{x}" cy="{y}" r="19"/>' for x, y in ((-30, -10), (30, -10), (0, -14), (-15, -34), (15, -34))) + '</g>' + s('M-25-37q2-7 8-9M5-37q2-7 8-9', HI, 4, ' fill="none"'))
basket = lambda x, m: use('pi', x, 606, more=f' fill="url(#{m})" stroke="{M[m][3]}"') + use('bk', x, 606)
symbol('bg', c(0, 0, 19, 'gold', 4) + s('M-10-3q2-7 8-9', HI, 4))
symbol('gu', p('M-34 6C-40-14-16-30 4-22c14 6 30 18 58 18-20 16-44 24-62 20-16 0-30 0-34-10Z', 'snow', 4.5, '#5B5A80') + p('M0-12c16 0 30 8 56 8-14 12-40 16-54 6Z', 'slate', 4) + c(-26, -18, 15, 'snow', 4.5, '#5B5A80') + p('M-40-20-60-13-40-10Z', 'gold', 3.5) + c(-29, -21, 3, INK) + s('M-6 18v14M8 17v15', '#D98735', 5))

# --- the two stalls, wares and all
ice = p('M30 648q4-40 34-36 10-24 40-16 20-22 50-8 30-18 54 2 36-14 54 8 34-8 48 14 34-6 40 20l6 16Z', 'snow', 5, '#4F9DB8')
hang = lambda x, y, i: s(f'M{x} 336V{y - 56}', '#C9B08A', 4) + use(i, x, y, .8, 90)
scale = s('M318 336v40M318 434v20M282 454h72', '#8C5A3C', 5) + c(318, 408, 30, 'brass', 5) + c(318, 408, 20, 'cream', 3) + s('M318 408l10-11', '#B02E48', 4) + p('M280 454h76q-6 30-38 30t-38-30Z', 'brass', 5)
small = lambda *a: ''.join(use(i, x, 378, .62) for i, x in a)
LEFT, RIGHT = small(('lg', 236)), small(('lg', 1496), ('lc', 1574), ('lb', 1650), ('lg', 1728))
left = stall('fish-stall', 0, 420, 'aw-c', hang(90, 446, 'fi') + hang(158, 462, 'fr') + scale,
             ice + use('fi', 118, 604, 1, -8) + use('fr', 220, 600, 1, 6) + use('fi', 318, 608, 1, -4, True) + use('bg', 170, 632, .7) + use('bg', 276, 632, .7), p(rr(110, 704, 200, 118, 20), 'cream', 5) + use('fi', 212, 764, 1.25), '#7F2233')
shelf = ''.join(p(rr(1468 + i * 62, 446, 50, 58, 6), m, 4) + f'<rect x="{1478 + i * 62}" y="462" width="30" height="22" rx="4" fill="#FFF0D2"/>' for i, m in enumerate(('coral', 'teal', 'plum', 'gold', 'leaf')))
right = stall('lantern-stall', 1400, 420, 'aw-t', shelf + p('M1436 504h348v12h-348Z', 'wood', 4), basket(1480, 'plum') + basket(1610, 'gold') + basket(1740, 'leaf'), p(rr(1510, 704, 200, 118, 20), 'cream', 5) + use('lg', 1610, 724, 1), '#123C47')
define('ba', '<g id="ba">' + p('M-56-70H56c18 46 18 92 0 138H-56c-18-46-18-92 0-138Z', 'wood', 5) + s('M-28-66q-10 66 0 132M0-66v132M28-66q10 66 0 132', '#5E3729', 4) + s('M-67-34q67 12 134 0M-67 34q67 12 134 0', '#161C40', 18) + s('M-65-34q65 12 130 0M-65 34q65 12 130 0', '#6C7BC0', 9)
       + '<ellipse cy="-70" rx="57" ry="13" fill="#5E3729" stroke="#4E2F26" stroke-width="5"/></g>')
barrel = '<ellipse cx="478" cy="942" rx="76" ry="13" fill="#3F1F3F" opacity=".3"/>' + use('ba', 478, 874) + use('fi', 456, 782, .8, 80) + use('fr', 500, 786, .75, 104) + s('M422 804a57 13 0 0 0 112 0', '#4E2F26', 5) + p('M421 806a57 13 0 0 0 114 0l4 22q-60 14-122 0Z', 'wood', 0)
crates = use('cr', 1262, 850, 1.12) + use('cr', 1290, 770, .96)
symbol('pw', '<ellipse rx="9" ry="7"/><circle cx="-10" cy="-9" r="3.6"/><circle cx="-3" cy="-13" r="3.6"/><circle cx="5" cy="-13" r="3.6"/><circle cx="11" cy="-8" r="3.6"/>')
paws = '<g fill="#4E7F94" opacity=".5">' + ''.join(use('pw', x, y, 1.2, t) for x, y, t in ((576, 944, 70), (624, 962, 82), (676, 946, 78), (728, 966, 88), (780, 950, 84), (832, 970, 92))) + '</g>'
boat = p('M742 500h92l-14 24h-64Z', '#5B3A66') + p('M782 398v96h-40ZM794 412v82h34Z', '#E9C3B8') + s('M788 390v112', '#5B3A66', 5)
strings = [(-660, -60, 4), (-60, 560, 4), (560, 1260, 5), (1260, 1880, 4), (1880, 2480, 4)]
# Dark for forty years. Its light over the evening's market is floor/scenes'; at night it burns anyway.
light_house = lambda a, b, lamp='#6B4A6E', glow='': p('M1098 486l6-84h20l6 84Z', a) + s('M1102 430h24M1100 458h28', b, 9, ' stroke-linecap="butt"') + p('M1102 402h24v-18h-24Z', lamp) + p('M1098 386l16-14 16 14Z', b) + glow
scene = left + right + part('barrel', barrel) + part('crates', crates) + use('gu', 420, 196, 1.05, 0, True) + use('gu', 1402, 200, .9)

if __name__ == '__main__':
    save('market', base(('#4A5488', '#8A6A9C 1 .45', '#F2A488 1 .85', '#FFC9A0'), ('#FFE9B8 .95', '#FFC38A .5 .35', '#F2A488 0'), '#B98BA6', '#FFE6A3', '#8F6A96', ('#D99A92', '#5FA0A6 1 .35', '#2F7A86'), '#FFE6BC',
                        ('#C08E84', '#A57282 1 .4', '#6E4A6E'), '#5B3A58') + light_house('#E9C3B8', '#B8607E') + boat + scene + LEFT + RIGHT + paws + cord(44, 34, strings), X1 - X0, H, 'The fish market in the evening; calm between 480 and 1340. From 0 to 1820 it is a 16:9 screen.', folder='places', left=X0)

    veil = late((212, 470, 330), (1612, 470, 350), (212, 820, 260), (1612, 820, 260))
    lights = glow((236, 402, 1.7, .9), (1496, 402, 1.2, .8), (1574, 402, 1.2, .8), (1650, 402, 1.2, .8), (1728, 402, 1.2, .8), (1610, 764, 1.2, .8))
    save('market-night', part('quay', base(('#2A2F66', '#4A4280 1 .5', '#8A5E8C 1 .9', '#A8708C'), ('#C78AA0 .6', '#8A5E8C .3 .4', '#8A5E8C 0'), '#6A5488', '#FFD98A', '#4F4176', ('#5A5A8C', '#2C5F78 1 .35', '#1C4A60'), '#C9B4D8',
                              ('#8A6E8C', '#6E5478 1 .4', '#463A62'), '#33264F') + light_house('#C9A7B8', '#8A4A70', '#FFE6A3', use('ha', 1114, 392, .7)) + boat + scene) + part('night', veil + use('wi', 0, 0, more=' stroke="#FFD98A"') + MOON + STARS + lights + LEFT + RIGHT + use('lg', 1610, 724) + use('ha', 1114, 392, .9)
         + s('M630 520h60M1120 540h80M540 566h70M1200 572h60', '#FFD98A', 6, ' opacity=".55"') + cord(44, 34, strings, size=.8)), X1 - X0, H, 'The market at night; calm between 480 and 1340. From 0 to 1820 it is a 16:9 screen.', folder='places', left=X0)
