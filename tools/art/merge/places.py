#!/usr/bin/env python3
"""Draws places/boatyard and what changes in it: Ebba's boat in five stages, the kittens, the lighthouse's light, the storm."""
from math import sin
from kit import *
from finds import cup, fish_sign, pot
from cats import part

NOTE = 'Has the size and pivot of the boat: stands at 1200, 600 of places/boatyard.'


LANTERNS = ((330, 1), (620, 1.1), (880, .9), (1560, .9), (1800, 1.1), (2080, 1))


def yard():
    s = Item('places/boatyard', 2480, 1024, '0.5 0.5', 'The boatyard, open to the harbour. Floor and horizon are those of places/teahouse; the middle 1820 is a 16:9 screen. The boat stands at 1200, 600.')
    s.corner = (-40, 0)
    s.p('M-40 0H2440V270H-40z', s.g('#28345E', '#5F5086', '#B06E90', '#F6AE8A', axis='v'))
    s.p(''.join(f'M{(i * 397 + 60) % 2000 + 200} {(i * 71 + 12) % 110 + 34}h.1' for i in range(40)), None, '#FFF0D2', 3.2, opacity=.7)
    cloud = s.sym(lambda p: p.p('M0 0H230Q236 -16 214 -20Q206 -40 170 -36Q150 -60 112 -46Q76 -58 62 -32Q20 -34 0 0z', '#D993A0', opacity=.5))
    s.use(cloud, 560, 170, 'scale(1.5 .8)').use(cloud, 1300, 142, 'scale(1.2 .7)').use(cloud, 1960, 190, 'scale(1.1 .7)')
    s.p('M0 262L300 226L560 244L760 206L960 236L1130 214L1330 246L1520 228L1700 262z', '#7C5A8C')
    s.p('M-40 262H2440V410H-40z', s.g('#74A9A6', '#2F7480', '#17505C', axis='v'))
    s.glow(1200, 264, 460, '#FFD9A0', .6, 52)
    s.p(''.join(f'M{1180 + int(sin(i * 2.3) * (40 + i * 22))} {272 + i * 9}h{64 - i * 2}' for i in range(11)), None, '#FFE6A3', 4, opacity=.7)
    s.p(''.join(f'M{(i * 271) % 2000 + 200} {276 + (i * 37) % 96}h{30 + i % 3 * 16}' for i in range(26)), None, '#9CD2CC', 3.5, opacity=.45)
    # the lighthouse, dark for forty years
    s.p('M1680 266q16 -24 50 -22q40 -14 66 6q30 0 44 16z', '#5A4170', '#3A2A54', 4)
    s.p('M1740 248L1746 162H1766L1772 248z', s.g('#E0C6C4', '#A88A9C', axis='h'), '#5A3F62', 4).p('M1745 188h22M1743 222h26', None, '#A8506A', 14, stroke_linecap='butt').p('M1747 160V138H1765V160z', '#6F6A92', '#3A2A54', 3.5).p('M1742 138L1756 124L1770 138z', '#7A3F62', '#3A2A54', 4)
    # the quay's edge and the yard
    s.p('M-40 392H2440V1024H-40z', s.g('#D9A27A', '#A87064', '#5A3C5C', axis='r', user='cx="1200" cy="700" r="1250" gradientUnits="userSpaceOnUse" gradientTransform="matrix(1 0 0 .62 0 270)"'))
    i = s.define('<path id="@" d="' + ''.join(f'M{1200 + (x - 1200) * .678:.0f} 404L{x} 1024' for x in range(-600, 3001, 120)) + '"/>')
    s.use(i, stroke='#4E2A40', stroke_width=4.5, opacity='.4').use(i, 5, stroke='#FFE0B0', stroke_width=2, opacity='.2')
    joints = ''
    for i in range(34):
        y = (440, 474, 512, 556, 606, 664, 730, 806, 890, 980)[i * 7 % 10]
        k = i + (i * 5) % 3 - 1
        w = .678 + .322 * (y - 404) / 620
        joints += f'M{1200 + (k * 108 - 1750) * w:.0f} {y}h{108 * w:.0f}'
    s.p(joints, None, '#4E2A40', 4.5, opacity=.35)
    s.p('M-400 392H2440', None, '#4E2F26', 24).p('M-400 387H2440', None, '#C98E5C', 9)
    # the slip: down into the water, with its greased rails
    s.p('M1010 404L1050 352H1350L1390 404L1560 640H840z', s.g('#3F7C84', '#6F5A70', '#8A5E5C', axis='v'), '#4E2F3A', 5)
    s.p('M1050 352H1350L1362 368H1038z', '#2F7480')
    s.p('M1022 404H1378M996 440H1404M966 482H1434M932 530H1468M892 586H1508', None, '#4E2F3A', 14, opacity=.75).p('M1022 401H1378M996 437H1404M966 479H1434M932 527H1468M892 583H1508', None, '#A8705C', 5)
    for a, b in ((1108, 1010), (1292, 1390)): s.p(f'M{a} 356L{b} 640', None, '#3A2530', 25).p(f'M{a} 356L{b} 640', None, '#C98E5C', 13).p(f'M{a - 3} 358L{b - 3} 638', None, '#FFE0B0', 3.5)
    s.p('M1040 358q14 -8 28 0t28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0', None, '#DDFBF2', 4.5, opacity=.8)
    for x, y, r, o in ((1200, 700, 700, .46), (470, 520, 300, .3), (1950, 520, 300, .3)): s.glow(x, y, r, '#FFD27A', o, r * .34)
    # walls of the open shed
    for f in (1, -1):
        s.open('' if f == 1 else 'matrix(-1 0 0 1 2400 0)')
        s.p('M-44 20H430V430H-44z', s.g('#4F6F86', '#3F5A78', '#54486E', axis='v'))
        s.p('M-70 230H430', None, '#2A3556', 420, stroke_dasharray='4 66', stroke_dashoffset=-26, stroke_linecap='butt', opacity=.45)
        s.p('M-44 414H430', None, '#33203A', 22).p('M430 0V432', None, '#3A2130', 44).p('M426 10V428', None, '#8C5A44', 28).p('M416 30V424', None, '#C98E5C', 5)
        s.p('M440 128L560 28', None, '#3A2130', 36).p('M440 124L556 26', None, '#8C5A44', 22)
        s.close()
    # left: Ebba's tools, each in its place
    s.glow(330, 170, 190, '#FFD27A', .42)
    s.p('M60 150H400', None, '#3A2130', 18).p('M60 147H400', None, '#C98E5C', 8)
    s.p('M318 156V262', None, M['wood'][3], 15).p('M318 156V262', None, '#C58A5A', 7).p('M296 262h44v24h-44z', s.g('steel'), M['steel'][3], 4)
    s.p('M356 160q34 -6 34 12v106l-34 -106z', s.g('steel'), M['steel'][3], 4).p('M350 156h44v20h-44z', s.g('wood'), M['wood'][3], 4)
    for r in (34, 24): s.e(256, 198, r * .8, r, None, M['rope'][3], 13).e(256, 198, r * .8, r, None, '#E6C48C', 6)
    s.p('M120 404L176 60M160 404L204 60', None, M['wood'][3], 18).p('M120 404L176 60M160 404L204 60', None, '#C58A5A', 9)
    for x, y in ((176, 66), (204, 66)): s.p('M-14 60Q-20 0 0 -8Q20 0 14 60z', s.g('coral'), M['coral'][3], 4.4, transform=f'translate({x - 8} {y - 4})rotate(9)')
    # right: a small boat that nobody finished, planks, a barrel
    s.open('translate(1944 462)')
    for x in (-60, 90): s.p(f'M{x - 26} 34L{x} -30L{x + 26} 34', None, M['dark'][3], 17).p(f'M{x - 26} 34L{x} -30L{x + 26} 34', None, '#8C5A44', 8)
    for i in range(6): s.p(f'M{-92 + i * 44} -50Q{-104 + i * 44} -92 {-98 + i * 45} -{126 - abs(i - 2.5) * 3:g}', None, M['pale'][3], 16).p(f'M{-92 + i * 44} -50Q{-104 + i * 44} -92 {-98 + i * 45} -{126 - abs(i - 2.5) * 3:g}', None, '#C99268', 7)
    h = 'M-140 -108Q20 -66 196 -116Q180 -40 140 -26H-90Q-130 -46 -140 -108z'
    s.vol(h, 'pale', 'M200 -120Q150 -50 -90 -40V0H200z', more=lambda: s.p('M-140 -80Q20 -40 190 -88M-120 -56Q20 -20 170 -60', None, '#8C5A3C', 4))
    s.p('M-140 -108Q20 -66 196 -116', None, M['wood'][3], 16).p('M-140 -108Q20 -66 196 -116', None, '#E0A871', 7).close()
    for y in (462, 446, 430): s.m(f'M2250 {y}H2440V{y + 16}H2250z', 'pale', 4)
    s.open('translate(510 438)').shadow(0, 34, 50, 10).m('M-36 -52Q-46 -10 -36 30Q0 42 36 30Q46 -10 36 -52z', 'wood').p('M-41 -30Q0 -18 41 -30M-41 10Q0 22 41 10', None, M['iron'][3], 12).p('M-41 -30Q0 -18 41 -30M-41 10Q0 22 41 10', None, '#8E93B4', 5).me(0, -52, 36, 11, 'dark').e(0, -52, 26, 6, '#221E3C').p('M8 -54L30 -112', None, M['wood'][3], 12).p('M8 -54L30 -112', None, '#E0A871', 5).close()
    # in front, outside the board
    s.open('translate(372 986)').shadow(10, 34, 120, 14)
    for y, r in ((20, 74), (0, 68), (-19, 60)): s.e(0, y, r, 22, M['rope'][2], M['rope'][3], 26).e(0, y, r, 22, None, '#D3AD76', 17).e(0, y, r, 22, None, M['rope'][2], 15, stroke_dasharray='4 11', stroke_linecap='butt', opacity=.7)
    s.e(0, -22, 44, 12, '#4E2F26').close()
    s.open('translate(2040 1000)').shadow(0, 22, 120, 14).m('M-84 -70H84V20H-84z', 'wood').p('M-84 -40H84M-84 -10H84', None, '#5E3729', 4.4).m('M-94 -90H94V-68H-94z', 'pale').p('M-82 -82H10', None, '#FFE6BC', 4).p('M-30 -48H30V4H-30z', '#FFF0D2', M['cream'][3], 4).p('M0 -2q-24 -18 0 -40q24 22 0 40', '#7FB069', '#2F5A48', 4)
    s.open('translate(34 -90)scale(.52)'); s.line = 8; pot(s); s.close(); s.open('translate(-46 -90)scale(.4)'); s.line = 10; cup(s); s.line = 4.6; s.close().close()
    # the beam and its lanterns
    s.p('M-40 0H2440V26H-40z', '#4A2A2B').p('M-400 30H2440', None, '#33191F', 9).p('M-400 21H2440', None, '#9A6250', 4)
    def lan(p):
        p.glow(0, 41, 140, '#FFC857', .75).p('M0 -6V14M0 66V84', None, '#5A3340', 4).p('M-15 16Q-30 26 -30 41T-15 66H15Q30 56 30 41T15 16z', p.g('#FFF7D6', '#FFD978', '#F2994A', axis='r'), '#B05F3D', 4)
        p.p('M-6 18Q-14 41 -6 64M8 18Q16 41 8 64M-28 34H28M-28 49H28', None, '#D9742F', 2, opacity=.45).p('M-15 15h30M-15 67h30', None, '#5A3340', 8).p('M-14 14h28M-14 66h28', None, '#A8683F', 3)
    lan = s.sym(lan)
    for x, k in LANTERNS: s.use(lan, x, 34, f'scale({k})')
    s.p('M-40 1024V896Q1200 1000 2440 896V1024z', '#2A1F4A', opacity=.18)
    s.save()


SHEER = 'M90 322C250 392 680 400 940 286'
HULL = SHEER + 'C924 400 860 510 770 546H240C160 520 104 430 90 322z'
OLD = 'M0 200H560V402H500V440H590V478H460V512H540V600H0z'


def strakes(s, c='#8C5A3C', w=4.5, o=.8):
    return s.p(''.join(f'M80 {322 + i * 38}C250 {392 + i * 34} 680 {400 + i * 34} 950 {286 + i * 44}' for i in range(1, 6)), None, c, w, opacity=o)


def cradle(s):
    s.shadow(500, 598, 430, 17, .4)
    for x in (270, 720): s.m(f'M{x - 92} 596L{x - 78} 566H{x + 78}L{x + 92} 596z', 'dark').m(f'M{x - 82} 566L{x - 100} 486H{x - 70}L{x - 44} 548H{x + 44}L{x + 70} 486H{x + 100}L{x + 82} 566z', 'wood').p(f'M{x - 70} 578H{x + 20}', None, '#B07B56', 4)


def keel(s):
    for w, c in ((33, M['wood'][3]), (21, '#A8693F')): s.p('M100 352C112 440 166 528 242 550H768C862 516 926 410 944 268', None, c, w)
    s.p('M116 428C140 492 182 532 242 544H760', None, '#E0A871', 5)


def ribs(s, xs):
    for x in xs:
        top = 366 - ((x - 470) / 470) ** 2 * 84 - 22
        k = (x - 500) * .16
        d = f'M{x - k} 544C{x + 8} 500 {x + 14 + k * .3} 430 {x + 4 + k * .4} {top:.0f}'
        far = f'M{x - k - 14} 540C{x - 20} 500 {x - 26 + k * .3} 440 {x - 22 + k * .4} {top + 8:.0f}'
        s.p(far, None, M['dark'][3], 21).p(far, None, '#8C5A44', 11)
        s.p(d, None, M['pale'][3], 27).p(d, None, '#DDA56F', 16).p(d, None, '#FFE0B0', 4, transform='translate(-4 0)')


def heart(s, c='#4E2F26'):
    """What two people carved forty years ago."""
    s.open('translate(424 446)rotate(-3)').p('M0 44C-56 12 -54 -34 -26 -34Q-8 -34 0 -16Q8 -34 26 -34C54 -34 56 12 0 44z', None, c, 7).p('M-10 -14H-24V12H-10M-24 -1H-13M8 -14V12H23', None, c, 6.5)
    return s.p('M0 44C-56 12 -54 -34 -26 -34', None, '#FFE6BC', 2.6, transform='translate(4 2)', opacity=.8).close()


def nails(s, x0, x1): s.p(''.join(f'M{x} {392 + i * 36 - abs(x - 500) * .04:.0f}h.1' for i in range(4) for x in range(x0, x1, 92)), None, '#5B3420', 7)


def rail(s, d=SHEER):
    s.p(d, None, M['wood'][3], 32).p(d, None, '#C58A5A', 21).p(d, None, '#F3C996', 5.5, transform='translate(0 -5)')


def old_half(s):
    s.clip(OLD)
    s.vol(HULL, 'rust', 'M960 280Q860 520 90 500V600H960z', more=lambda: strakes(s, '#6B3A3A').p('M150 402q40 12 90 16M380 430q50 4 80 2M170 470q40 20 90 22M400 500h50M440 398h60', None, '#7D4238', 4, opacity=.7).p('M110 560Q150 480 210 512Q260 500 300 530Q380 510 420 560z', '#7FB069', opacity=.75))
    s.close().p('M560 396V402H500V440H590V478H460V512H540V546', None, M['rust'][3], 6)
    heart(s)


def stage(n):
    s = Item(f'places/boatyard-boat-{n}', 1000, 620, '0.5 0.032', ('Half a boat, found.', 'Ribs, and the first new planks.', 'She has sides.', 'Painted; the mast stands.', 'She floats: behind the edge of the quay.')[n - 1] + ' Stands at 1200, 600 of places/boatyard.')
    if n < 5: cradle(s)
    if n == 1:
        keel(s); ribs(s, (600, 690, 780, 866)); old_half(s)
        rail(s, 'M90 322C180 362 330 380 556 382')
        s.p('M556 372l16 8l-10 8l14 8', None, M['wood'][3], 6)
        s.p('M92 330L170 364M92 330L150 412M92 330L108 430M120 342Q118 360 100 372M148 354Q140 390 104 406', None, '#FFFDF7', 3.4, opacity=.8)
        s.p('M150 598q-10 -30 -24 -36M156 598q0 -36 10 -50M164 598q10 -20 24 -26M846 598q-8 -24 -20 -30M854 598q4 -28 14 -38', None, '#2F5A48', 9).p('M150 598q-10 -30 -24 -36M156 598q0 -36 10 -50M164 598q10 -20 24 -26M846 598q-8 -24 -20 -30M854 598q4 -28 14 -38', None, '#8CC463', 4)
    if n == 2:
        keel(s); ribs(s, (560, 640, 720, 800, 872))
        s.clip('M440 462C640 470 800 450 980 400V620H440z').vol(HULL, 'pale', 'M960 280Q860 520 90 510V600H960z', more=lambda: (strakes(s), nails(s, 600, 900))).close().p('M560 466C680 466 800 450 914 420', None, M['pale'][3], 5)
        old_half(s); rail(s, 'M90 322C180 362 330 380 556 382')
        s.open('translate(846 560)').m('M-44 -8H70V8H-44z', 'pale', 4.4).m('M-30 -24H84V-8H-30z', 'pale', 4.4).close()
    if n == 3:
        s.vol(HULL, 'pale', 'M960 280Q860 520 90 510V600H960z', more=lambda: (strakes(s), nails(s, 610, 920)))
        old_half(s); rail(s)
        s.p('M776 596L812 300M832 596L850 296', None, M['wood'][3], 20).p('M782 552H826M788 500H832M794 448H836M800 396H840M806 346H846', None, M['wood'][3], 17).p('M782 552H826M788 500H832M794 448H836M800 396H840M806 346H846', None, '#E0A871', 8).p('M776 596L812 300M832 596L850 296', None, '#D9A06C', 10)
        s.p('M560 598q30 -16 60 0q30 -12 56 0z', '#FFE0B0', M['pale'][3], 4).p('M640 584q8 -10 16 0', None, M['pale'][3], 4)
    if n == 4:
        mast(s, 520, 40, 380); cabin(s, False)
        painted(s); rail(s)
        s.open('translate(866 598)').m('M-26 -42H26L22 0H-22z', 'steel', 4.4).p('M-26 -40H26L24 -24Q14 -12 8 -24T-8 -22T-24 -26z', '#2F8088', M['teal'][3], 4).p('M-26 -44Q0 -80 26 -44', None, M['steel'][3], 4.4).p('M8 -46L34 -92', None, M['wood'][3], 12).p('M8 -46L34 -92', None, '#E0A871', 5).close()
    if n == 5:
        s.glow(520, 240, 420, '#FFD25E', .5, 250)
        s.clip('M0 0H1000V398H0z').open('translate(140 36)scale(.72)')
        s.open('matrix(1 0 0 .8 0 64)')
        s.p('M930 250L520 -70L110 300', None, '#4E2F26', 4)
        mast(s, 520, -90, 380)
        sail = 'M500 -60Q330 60 190 290Q340 330 500 312z'
        s.vol(sail, 'cream', more=lambda: s.p('M440 -40Q330 120 280 340H350Q400 120 500 -60zM500 40Q450 200 430 340H520V0zM340 20Q230 160 170 310L220 320Q280 160 400 0z', '#EE6C4D').p('M180 260Q340 310 510 270V350H180z', '#6B2A4A', opacity=.2))
        s.e(400, 196, 66, 54, s.g('cream'), M['cream'][3], 5); fish_sign(s, 398, 196, 1.5)
        s.p('M180 296Q340 338 512 318', None, M['wood'][3], 20).p('M180 294Q340 336 512 316', None, '#E0A871', 9)
        s.vol('M544 -40Q700 90 850 262Q690 300 544 290z', 'honey', 'M860 250L560 300V330H880z', 'M566 20Q640 90 700 160')
        s.open('translate(640 214)').p('M-30 -22H26Q26 20 -2 20T-30 -22zM26 -14q22 -2 18 12t-24 12', None, '#8A4A1E', 8).p('M-12 -34q-8 -8 0 -16t0 -14M10 -34q-8 -8 0 -16t0 -14', None, '#8A4A1E', 6).close()
        s.close()
        cabin(s, True); painted(s, True); rail(s)
        for x, y, k in ((520, 0, 1.9), (176, 318, 1.5), (862, 262, 1.5), (108, 262, 1.5), (938, 226, 1.5)): s.lamp(x, y, k, glow=44)
        s.close().close()
        s.p('M196 386H840L850 399H188z', '#3E8F94', opacity=.85)
        s.p('M190 392q14 -12 28 -4t28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 28 0 22 4', None, '#DDFBF2', 5.5)
    s.save()


def mast(s, x, top, foot):
    s.p(f'M{x} {foot}V{top}', None, '#4E2F26', 26).p(f'M{x} {foot}V{top}', None, '#C58A5A', 15).p(f'M{x - 4} {foot}V{top}', None, '#F3C996', 4)
    if top > 0: s.p(f'M{x} {top + 10}L150 336M{x} {top + 10}L884 300', None, M['rope'][3], 7).p(f'M{x} {top + 10}L150 336M{x} {top + 10}L884 300', None, '#E6C48C', 3).p(f'M{x} {top}q30 -14 50 4t44 0l-10 18l10 16q-24 16 -44 0t-50 2', s.g('coral'), M['coral'][3], 4.6)


def cabin(s, done):
    s.vol('M600 390V284Q600 274 610 274H778Q788 274 788 284V390z', 'cream', 'M750 270V400H800V270z', 'M614 290V340')
    s.p('M588 270H800', None, M['coral'][3], 26).p('M590 268H798', None, '#EE6C4D', 15).p('M594 264H720', None, '#FFD9C2', 4.4)
    s.e(744, 320, 20, fill='#FFD868' if done else '#6F7F98', stroke=M['brass'][3], w=7)
    if done: s.m('M628 390V310Q628 286 658 286T688 310V390z', 'teal').p('M642 318V312Q642 300 658 300T674 312V318z', '#FFE08A', M['teal'][3], 4).p('M640 332H676V346H640z', '#F7B84A', M['brass'][3], 3.6)
    else: s.p('M628 390V310Q628 286 658 286T688 310V390z', '#33203A', M['cream'][3], 5)


def painted(s, done=False):
    s.vol(HULL, 'pale', more=lambda: s.p('M80 372C250 438 680 446 950 336V640H80z', s.g('teal')).p('M80 372C250 438 680 446 950 336', None, '#FFF0D2', 13).p('M80 500C250 540 680 540 950 470V640H80z', '#A8455A').p('M960 280Q860 520 90 510V620H960z', '#3F1F3F', opacity=.2) and strakes(s, '#173F4A', 4, .45))
    s.p('M424 506C338 456 342 392 386 392Q414 392 424 414Q434 392 462 392C506 392 510 456 424 506z', s.g('pale'), '#FFF0D2', 6)
    heart(s)
    s.hi('M122 400Q134 440 156 470', 8, o=.8)
    if done: s.open('translate(828 420)rotate(-12)').p('M-26 -18H22Q22 18 -2 18T-26 -18zM22 -10q18 -2 15 10t-20 10', None, '#FFE6A3', 7).close()


def kittens():
    s = Item('places/boatyard-kittens', 1000, 620, '0.5 0.032', 'They look out of the boat, stages 1 to 4. ' + NOTE)
    for x, y, coat, r in ((188, 340, 'sprat', -8), (282, 356, 'ginger', 5), (378, 366, 'cream', -5), (474, 369, 'smoke', 8)):
        s.open(f'translate({x} {y})rotate({r})scale(.86)translate(-85 -92)'); part(s, 'head', coat); s.close()
        c = {'sprat': '#4B375B', 'ginger': '#8A4430', 'cream': '#8F6350', 'smoke': '#37466A'}[coat]
        for d in (-24, 24): s.e(x + d, y + 4, 11, 12, '#FFF0D2', c, 4).p(f'M{x + d - 3} {y + 8}v5M{x + d + 3} {y + 8}v5', None, '#B08A8A', 2.4)
    s.save()


def light():
    s = Item('places/boatyard-lighthouse-light', 1400, 300, '0.5 0.5', 'From the evening on which the lighthouse answers. Its middle lies at 1756, 150 of places/boatyard.')
    s.p('M700 150L0 40V190zM700 150L1400 60V220z', s.g(('#FFE6A3', 0), ('#FFE6A3', .5), ('#FFE6A3', 0), axis='h'))
    s.glow(700, 150, 130, '#FFE6A3', 1).p('M691 160V138H709V160z', '#FFFBDC', '#7A4622', 3.5).e(700, 149, 6, fill='#FFFDF7')
    s.save()


def lanterns_out():
    s = Item('places/boatyard-lanterns-out', 2400, 140, '0.5 1', 'Lies over the storm, its upper edge at that of places/boatyard: the lanterns have gone out.')
    def lan(p):
        p.p('M0 -6V14M0 66V84', None, '#2A1F3A', 4).p('M-15 16Q-30 26 -30 41T-15 66H15Q30 56 30 41T15 16z', p.g('#6F7F9F', '#46527A', '#2F3860'), '#221E3C', 5)
        p.p('M-6 18Q-14 41 -6 64M8 18Q16 41 8 64M-28 34H28M-28 49H28', None, '#222A4E', 2, opacity=.6).p('M-15 15h30M-15 67h30', None, '#221E3C', 8).p('M-20 32q2 -6 8 -9', None, '#B9C8E2', 3.4)
        p.p('M4 10q-8 -8 0 -16t-2 -14', None, '#B9C8E2', 3.4, opacity=.5)
    lan = s.sym(lan)
    for x, k in LANTERNS: s.use(lan, x, 34, f'scale({k})')
    s.save()


def storm():
    s = Item('places/storm', 2400, 1024, '0.5 0.5', 'Lies over the tea house or the boatyard. The rain may drift down along its slant.')
    s.p('M0 0H2400V1024H0z', s.g(('#121C3E', .78), ('#1B2A50', .5), ('#1B2448', .6), axis='v'))
    for w, c, o, n, l in ((4.5, '#BFD6F0', .5, 70, 62), (2.6, '#9FBBE0', .45, 90, 40)):
        s.p(''.join(f'M{(i * 613 + n) % 2440} {(i * 389 + n * 3) % 1010}l-{l * .3:.0f} {l}' for i in range(n)), None, c, w, opacity=o)
    s.p(''.join(f'M{(i * 517) % 2300 + 50} {(i * 211) % 500 + 500}q12 -8 24 0' for i in range(26)), None, '#DCEBFA', 4, opacity=.5)
    s.save()


if __name__ == '__main__':
    yard(); kittens(); light(); storm(); lanterns_out()
    for n in range(1, 6): stage(n)
