#!/usr/bin/env python3
"""Draws places/teahouse-garden: the terrace above the water, on the same floor as the tea house; and -front, what stands between
the water and the floor, for boats that pass behind it."""
from math import sin
from os.path import exists
from pen import HERE, M, Pen


def lamp(p, c, line, glow):
    p.glow(0, 36, 84, glow, .62).p('M0 -2V12M0 60V74', None, '#3F2338', 4).p('M-13 14Q-28 23 -28 36T-13 58H13Q28 49 28 36T13 14z', p.g(*c, axis='r'), line, 4)
    p.p('M-6 16Q-13 36 -6 56M7 16Q14 36 7 56', None, line, 2.5, opacity=.4).p('M-13 13h26M-13 59h26', None, '#3F2338', 8).p('M-12 12h24M-12 58h24', None, '#C98E6A', 3)


def sky(s):
    s.p('M-40 -150H2440V1H-40z', '#28345E').p('M-40 0H2440V270H-40z', s.g('#28345E', '#5F5086', '#B06E90', '#F6AE8A', axis='v'))
    s.p(''.join(f'M{(i * 397 + 60) % 1660 + 740} {(i * 71 + 12) % 118 + 6}h.1' for i in range(46)), None, '#FFF0D2', 3.2, opacity=.75)
    s.glow(1296, 46, 100, '#FFE6A3', .6).p('M1308 16a34 34 0 1 0 22 55a40 40 0 0 1 -22 -55z', '#FFF3C9')
    cloud = s.sym(lambda p: p.p('M0 0H230Q236 -16 214 -20Q206 -40 170 -36Q150 -60 112 -46Q76 -58 62 -32Q20 -34 0 0z', '#C98AA0', opacity=.55))
    s.use(cloud, 860, 150).use(cloud, 1660, 176, 'scale(1.3 .9)').use(cloud, 2060, 128, 'scale(.9)')
    s.p('M700 262L860 214L960 236L1080 196L1210 244L1330 224L1440 262z', '#7C5A8C').p('M1780 262V226l34 -22l34 22v-34l26 -26l26 26v40h30v-54l40 -28l40 28v26h50v-40l30 -24l30 24v34h40v-50l44 -30l44 30v38h66v76z', '#6B4A7A')
    s.p('M1862 206h.1M1876 206h.1M1940 196h.1M1974 214h.1M2002 196h.1M2062 210h.1M2100 186h.1M2120 204h.1M2196 190h.1M2226 208h.1M2262 190h.1M2330 220h.1M1812 234h.1', None, '#FFD27A', 8, stroke_linecap='square')
    s.p('M700 262H2440V410H700z', s.g('#6FA7A4', '#2F7480', '#17505C', axis='v'))
    s.glow(1330, 264, 330, '#FFD9A0', .6, 50)
    s.p(''.join(f'M{1330 + int(sin(i * 2.3) * (40 + i * 16))} {272 + i * 7}h{58 - i}' for i in range(9)), None, '#FFE6A3', 4, opacity=.75)
    s.p(''.join(f'M{(i * 271) % 1560 + 790} {276 + (i * 37) % 50}h{30 + i % 3 * 14}' for i in range(20)), None, '#9CD2CC', 3.5, opacity=.5)
    # the lighthouse on its rock, dark for forty years, and a boat on the way home
    s.p('M1640 266q16 -24 50 -22q40 -14 66 6q30 0 44 16z', '#5A4170', '#3A2A54', 4)
    s.p('M1700 248L1706 162H1726L1732 248z', s.g('#FFF3DC', '#D9B5A8', axis='h'), '#6A4A66', 4).p('M1705 188h22M1703 222h26', None, '#D9564A', 14, stroke_linecap='butt').p('M1707 160V138H1725V160z', '#4A3A5E', '#33244A', 3.5).p('M1702 138L1716 124L1730 138z', '#B83B5E', '#571937', 3.5)
    s.open('translate(-214 8)').p('M1412 286q48 14 104 0l-14 26h-74z', s.g('berry'), M['berry'][3], 4.5).p('M1460 284V196l-42 76zM1468 276V200q36 30 32 76z', '#FFE9C8', '#8A5A60', 4).p('M1414 318h96', None, '#BFE9E0', 4, opacity=.6).close()


def house(s):
    # the tea house from outside: door, and the hatch through which trays come
    s.p('M-44 0H780V408H-44z', s.g('#E8B896', '#C98A80', '#8A5A78'))
    s.p('M-44 356H780', None, '#7A4A5E', 100, stroke_linecap='butt', opacity=.55).p('M40 330h56M150 374h60M250 330h40M476 374h50M700 336h40M600 380h60M300 392h30', None, '#5A3450', 5, opacity=.5)
    s.p('M772 60V408', None, '#4E2F26', 26).p('M769 60V406', None, '#A56B45', 13)
    s.p('M330 406V214Q330 140 395 140T460 214V406z', '#4E2F26', '#4E2F26', 34).p('M330 406V214Q330 140 395 140T460 214V406z', s.g('teal'), '#B97F52', 14)
    s.p('M352 290V216Q352 164 395 164T438 216V290z', s.g('#FFF3B8', '#FFC857', '#F2994A', axis='v'), M['teal'][3]).p('M395 166V288M354 230H436', None, '#1D5A66', 7).p('M352 312H438V384H352z', None, M['teal'][3], 5).e(446, 322, 5, 5, '#FFC857', M['gold'][3], 3)
    s.p('M318 414H472L486 440H304z', s.g('#7FA068', '#5E7E58', axis='v'), '#3F5A48')
    s.p('M530 168H736V300H530z', s.g('#FFE9A0', '#F5B04E', '#C0703A', axis='v'), '#4E2F26', 16)
    pot = s.sym(lambda p: p.p('M20 -18q18 -4 20 -22l6 4q2 24 -22 34zM-24 0Q-34 -38 0 -38T24 0z', '#8A4A34').e(0, -44, 5, 5, '#8A4A34'))
    s.p('M546 214H722M700 176v24M568 176v20', None, '#A8602F', 7).p('M560 211v-28h24v28zM592 211v-28h24v28zM688 211v-28h24v28z', '#A8542F').use(pot, 648, 211).p('M566 292q0 -26 18 -26t18 26zM662 292v-30h34v30z', '#B8652F', opacity=.8)
    s.glow(633, 230, 190, '#FFD27A', .5)
    s.m('M508 296H758L770 322H496z', 'pale').p('M520 304h90', None, '#FFE6BC', 4).p('M530 326v26M736 326v26', None, '#4E2F26', 12)
    s.p('M514 92H752L778 164H488z', s.g('#FFF7E8', '#EBCFA6', axis='v'))
    for i in range(0, 8, 2):
        a, b, c, d = 514 + i * 29.75, 514 + (i + 1) * 29.75, 488 + (i + 1) * 36.25, 488 + i * 36.25
        s.p(f'M{a:.0f} 92H{b:.0f}L{c:.0f} 164H{d:.0f}z', s.g('#F8A583', '#EE6C4D', axis='v'))
    s.p('M488 164' + 'a18.1 16 0 0 0 36.25 0' * 8, s.g('#F8A583', '#D9564A', axis='v'), '#8A3542', 4).p('M514 92H752L778 164H488z', None, '#8A3542')
    s.p('M-50 -10H800L836 66H-50z', s.g('#3F8088', '#1E5868', axis='v'), '#173F4A', 6).p('M-46 28H812', None, '#173F4A', 4, stroke_dasharray='34 12').p('M-46 52H822', None, '#6FBFB8', 5, opacity=.6)


def deck(s):
    # the deck
    s.p('M-40 404H2440V1174H-40z', s.g('#D9A27A', '#A87064', '#5A3C5C', axis='r', user='cx="1200" cy="700" r="1250" gradientUnits="userSpaceOnUse" gradientTransform="matrix(1 0 0 .62 0 270)"'))
    lines = ''.join(f'M{1200 + (x - 1200) * .678:.0f} 404L{1200 + (x - 1200) * 1.0779:.0f} 1174' for x in range(-600, 3001, 120))
    i = s.define(f'<path id="@" d="{lines}"/>')
    s.use(i, stroke='#4E2A40', stroke_width=4.5, opacity='.45').use(i, 5, stroke='#FFE0B0', stroke_width=2, opacity='.2')
    joints = ''
    for i in range(30):
        y = (440, 474, 512, 556, 606, 664, 730, 806, 890, 980)[i * 7 % 10]
        k = i + (i * 5) % 3 - 1
        w = .678 + .322 * (y - 404) / 620
        x = lambda j: 1200 + (j * 120 - 1800) * w
        joints += f'M{x(k):.0f} {y}H{x(k + 1):.0f}'
    s.p(joints, None, '#4E2A40', 4.5, opacity=.45)
    s.p('M-40 404H2440V470H-40z', s.g(('#2A1F4A', .5), ('#2A1F4A', 0), axis='v'))
    # lamplight on the boards
    for x, y, r in ((1200, 690, 640), (633, 480, 260), (1720, 520, 300)): s.glow(x, y, r, '#FFD27A', .42 if r > 600 else .26, r * .34)


def railing(s):
    s.p('M796 330H2440M796 388H2440', None, '#3F2338', 22).p('M796 327H2440', None, '#C98E6A', 9).p('M796 386H2440', None, '#8C5A52', 9)
    s.p('M826 358H2440', None, '#3F2338', 46, stroke_dasharray='12 32', stroke_linecap='butt').p('M829 358H2440', None, '#A56B58', 44, stroke_dasharray='6 38', stroke_linecap='butt')
    post = s.sym(lambda p: p.p('M0 -8V-100', None, '#3F2338', 32).p('M0 -8V-100', None, '#8C5A4E', 20).p('M-5 -12V-98', None, '#D9A07A', 5).p('M-16 -106H16', None, '#3F2338', 20).p('M-14 -108H14', None, '#C98E6A', 8))
    for x in (800, 1120, 1480, 1840, 2200): s.use(post, x, 416)
    s.p('M1120 306V40M1480 306V40M1840 306V40M2200 306V40', None, '#3F2338', 15).p('M1118 300V42M1478 300V42M1838 300V42M2198 300V42', None, '#A8705A', 6)
    L = [s.sym(lamp, *a) for a in ((('#FFF7D6', '#FFD978', '#F2994A'), '#B05F3D', '#FFD27A'), (('#FFEFE0', '#F8A583', '#D9564A'), '#8A3542', '#FFA98A'), (('#F2FFFC', '#9CDED4', '#3F9AA0'), '#1E5868', '#A5EFE4'))]
    cord = 'M800 60Q960 150 1120 44Q1300 168 1480 44Q1660 168 1840 44Q2020 168 2200 44Q2300 130 2450 116'
    s.p(cord, None, '#2E1C38', 5)
    n = 0
    for x0, y0, xc, yc, x1, y1 in ((800, 60, 960, 150, 1120, 44), (1120, 44, 1300, 168, 1480, 44), (1480, 44, 1660, 168, 1840, 44), (1840, 44, 2020, 168, 2200, 44)):
        for t in (.2, .5, .8):
            if (x0, t) == (1480, .8): continue  # leaves the lighthouse free
            a, b, c = (1 - t) ** 2, 2 * t * (1 - t), t * t
            s.use(L[n % 3], round(a * x0 + b * xc + c * x1), round(a * y0 + b * yc + c * y1)); n += 1
    for x in (1120, 1480, 1840, 2200): s.e(x, 36, 10, 10, '#FFC857', M['gold'][3], 4)


def plants(s):
    leaf = s.sym(lambda p: p.p('M0 0Q-22 -14 -16 -44Q8 -30 0 0z', p.g('#9CC47C', '#4C8060'), '#2F5048', 2.2))
    tub = s.sym(lambda p: p.p('M-22 -34h44l-6 36h-32z', p.g('#E88A72', '#A84A52'), '#6A2A42', 2.6).p('M-26 -36h52', None, '#6A2A42', 11).p('M-25 -37h50', None, '#F4A383', 5))
    for x, y, k in ((888, 462, 1.5), (1990, 476, 2), (248, 470, 1.8), (2290, 474, 1.6)):
        s.shadow(x, y, 34 * k, 8 * k)
        for a, b in ((-70, 2.1), (84, 2), (-36, 2.6), (56, 2.5), (-8, 3), (26, 2.9)): s.use(leaf, x - 2, y - 36 * k, f'rotate({a})scale({b * k / 2:.2f})')
        s.use(tub, x, y, f'scale({k})')


if __name__ == '__main__':
    s = Pen('places/teahouse-garden', 2480, 1324, corner=(-40, -150), note="The tea house's terrace above the water. Floor and horizon are those of places/teahouse; the middle 1820 is a 16:9 screen.")
    for part in (sky, house, deck, railing, plants): part(s)
    s.p('M-40 -150H2440V1174H-40z', s.g(('#1F1840', 0, 0), ('#1F1840', 0, .6), ('#1F1840', .6, 1), axis='r', user='cx="1200" cy="560" r="1400" gradientUnits="userSpaceOnUse"'))
    s.save()

    class Plain(Pen):  # light and shadow lie in the painting below already
        def glow(s, *_): return s
        def shadow(s, *_): return s
    if not exists(HERE + '/floor/boat-front.svg'): exit()
    s = Plain('places/teahouse-garden-front', 2400, 1024, '0.5 0.5', 'Lies exactly over places/teahouse-garden, and over the boats behind the railing.')
    house(s.clip('M480 -20H860V410H480z'))
    railing(s.close())
    plants(s)
    s.save()
