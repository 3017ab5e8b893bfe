#!/usr/bin/env python3
"""Draws what stands, lies and floats in the room: floor/room-*, dirt-*, payment-*, sign-*, timer-*, step-*, bubble-*, hud-*."""
from pen import Pen, M
from stations import cupful, mini, shine


def table():
    s = Pen('floor/room-table', 250, 170, '0.5 0.09', 'A cable drum for two. The guest sits behind it; goods stand at y 40 to 60.')
    s.shadow(125, 152, 118, 15, .38)
    s.p('M20 128Q20 158 125 158T230 128z', s.g('wood'), M['wood'][3]).me(125, 128, 105, 22, 'wood').hi('M34 126q10 -10 40 -14', 4, '#F0C490')
    s.m('M44 60H206V126Q206 142 125 142T44 126z', 'cream')
    s.p('M46 82Q125 102 204 82M46 96Q125 116 204 96M46 110Q125 130 204 110M46 123Q125 143 204 123', None, '#B98C64', 4.5)
    s.p('M60 80l10 12M84 86l10 12M108 89l9 13M134 90l8 13M158 88l8 12M182 84l7 11M72 107l10 12M98 112l9 13M124 115l8 13M150 113l8 12M174 109l8 11', None, '#CFA57E', 4)
    s.p('M44 62Q125 92 206 62V78Q125 104 44 78z', '#5E3830', opacity=.35)
    s.p('M8 46Q8 90 125 90T242 46V56Q242 98 125 98T8 56z', s.g('wood'), M['wood'][3])
    s.me(125, 46, 117, 36, 'pale').clip('M8 46A117 36 0 0 0 242 46A117 36 0 0 0 8 46z').p('M0 30H250M0 47H250M0 65H250', None, '#8C5A3C', 3.5, opacity=.6).close()
    s.e(125, 46, 18, 6, '#8C5A3C', M['wood'][3], 3.5).hi('M22 38Q40 20 98 14', 5, '#FFE6BC')
    s.save()


def chair():
    s = Pen('floor/room-chair-front', 150, 190, '0.5 0.03', 'Seen from the front: the guest sits before its back.')
    s.shadow(75, 180, 58, 9)
    s.p('M36 120V178M114 120V178', None, M['wood'][3], 17).p('M36 120V176M114 120V176', None, '#9A6240', 7)
    s.m('M22 122V56Q22 12 75 12T128 56V122z', 'wood').p('M38 112V60Q38 28 75 28T112 60V112z', s.g('coral'), M['coral'][3], 4).hi('M29 70V56Q31 26 62 19', 4, '#F0C490')
    s.p('M56 50h.1M94 50h.1M75 72h.1M56 94h.1M94 94h.1', None, M['coral'][3], 8).hi('M46 74V60Q47 42 62 37', 4, '#FFD9C2')
    s.m('M18 120Q20 104 75 104T132 120Q138 140 122 144Q75 154 28 144Q12 140 18 120z', 'coral').hi('M32 117q16 -5 34 -5', 4, '#FFD9C2')
    s.save()


def pillow(s, x, y, turn, mat, k=1):
    s.open(f'translate({x} {y})rotate({turn})scale({k})').m('M-24 -22Q0 -17 24 -22Q19 0 24 22Q0 17 -24 22Q-19 0 -24 -22z', mat, 4)
    s.p('M-12 -12L12 12M12 -12L-12 12', None, M[mat][4], 3.5, opacity=.65).hi('M-15 -12q1 -3 8 -4', 3.5).close()


def rug(s, x, y, w, h):
    """A blanket over somebody's knees, whose lap is at x, y: seated people are drawn without legs."""
    d = f'M{x - w} {y + 12}Q{x - w + 2} {y - 10} {x - w * .45:g} {y - 9}Q{x} {y - 2} {x + w * .45:g} {y - 9}Q{x + w - 2} {y - 10} {x + w} {y + 12}L{x + w + 5} {y + h}Q{x} {y + h + 9} {x - w - 5} {y + h}z'
    s.p(''.join(f'M{x + i * w / 5:g} {y + h + 2}v9' for i in range(-5, 6)), None, M['teal'][3], 7).p(''.join(f'M{x + i * w / 5:g} {y + h + 2}v8' for i in range(-5, 6)), None, '#FFE6A3', 3)
    s.m(d, 'teal').clip(d).p(f'M{x - w - 9} {y + h * .36:g}Q{x} {y + h * .46:g} {x + w + 9} {y + h * .36:g}M{x - w - 9} {y + h * .76:g}Q{x} {y + h * .86:g} {x + w + 9} {y + h * .76:g}M{x - w * .5:g} {y - 12}L{x - w * .54:g} {y + h + 9}M{x + w * .5:g} {y - 12}L{x + w * .54:g} {y + h + 9}', None, '#EE6C4D', 8, opacity=.85)
    s.p(f'M{x} {y - 4}L{x} {y + h + 9}M{x - w - 9} {y + h * .56:g}Q{x} {y + h * .66:g} {x + w + 9} {y + h * .56:g}', None, '#FFE6A3', 3, opacity=.9).p(f'M{x - 4} {y + 6}q4 {h * .5:g} -2 {h}', None, M['teal'][3], 4, opacity=.4).close()
    return s.hi(f'M{x - w + 8} {y + 4}Q{x - w + 10} {y - 3} {x - w * .5:g} {y - 3}', 4.5)


def sofa(front=False):
    if front: s = Pen('floor/room-sofa-front', 420, 270, '0.5 0.06', 'Its armrests, and a blanket for the knees of somebody who sits on the middle seat. Lies over them, exactly over room-sofa.')
    else:
        s = Pen('floor/room-sofa', 420, 270, '0.5 0.06', 'A corner of the room: seats at x 190, 280, 370 and one on the left wing.')
        s.shadow(210, 252, 204, 15, .36)
        s.m('M40 130Q36 30 74 24H378Q412 30 408 130V180H40z', 'berry')
        s.p('M156 34V130M272 34V130', None, M['berry'][3], 4, opacity=.7).p('M98 66h.1M126 92h.1M212 62h.1M188 92h.1M240 92h.1M330 62h.1M306 92h.1M356 92h.1', None, M['berry'][3], 8).hi('M62 60q4 -22 22 -25H140M176 34H250M292 34H350', 5, '#FFC3CF')
        s.m('M120 206V144Q120 124 140 124H388V206z', 'berry').p('M120 158H388', None, M['berry'][3], 4).p('M254 126V156', None, M['berry'][3], 4).hi('M170 136H236M272 136H340', 4.5, '#FFC3CF').p('M126 164H384V200H126z', M['berry'][2], opacity=.45)
    if front: rug(s, 280, 134, 56, 66)
    s.m('M366 222V128Q366 108 389 108T412 128V222z', 'berry').hi('M375 150V130q2 -12 12 -13', 4.5, '#FFC3CF')
    s.m('M16 250V124Q16 100 40 100Q62 100 62 124V250z', 'berry').m('M56 250V156Q56 136 76 136H152Q172 136 172 156V250z', 'berry')
    s.p('M56 206H172', None, M['berry'][3], 4).p('M62 212H167V244H62z', M['berry'][2], opacity=.45).hi('M26 150V126q2 -14 14 -16M70 160q2 -13 14 -13H120', 5, '#FFC3CF')
    s.p('M30 252v8M158 252v8M388 226v14', None, M['gold'][3], 13).p('M30 252v7M158 252v7M388 226v13', None, '#F0B04A', 5)
    s.p('M14 250H174M366 222H412' + ('' if front else 'M122 206H364'), None, M['berry'][3], 5)
    pillow(s, 108, 118, -12, 'teal', 1.1)
    if not front: pillow(s, 338, 112, 10, 'honey'); pillow(s, 300, 116, -8, 'cream', .8)
    s.save()


def bench(front=False):
    if front: s = Pen('floor/room-bench-front', 380, 150, '0.5 0.07', 'Its armrests, and a blanket for the knees of somebody who sits in the middle. Lies over them, exactly over room-bench.')
    else:
        s = Pen('floor/room-bench', 380, 150, '0.5 0.07', 'Stands under the window: three seats, 120 apart.')
        s.shadow(190, 138, 184, 11)
        s.m('M14 66H366V128Q366 138 356 138H24Q14 138 14 128z', 'wood')
        for x in (30, 142, 254):
            s.p(f'M{x} 84H{x + 96}V124H{x}z', s.g('#8C5A3C', '#A8683F'), M['wood'][3], 4).e(x + 48, 104, 5, 5, '#FFC857', M['gold'][3], 3)
        for i, mat in enumerate(('teal', 'coral', 'teal')):
            x = 12 + i * 119
            s.m(f'M{x + 10} 34H{x + 108}Q{x + 118} 34 {x + 118} 50T{x + 106} 70H{x + 12}Q{x} 70 {x} 52T{x + 10} 34z', mat).p(f'M{x + 4} 55H{x + 114}', None, M[mat][3], 3.5, opacity=.6).hi(f'M{x + 14} 43H{x + 60}', 4.5, M[mat][4])
        pillow(s, 46, 26, -9, 'honey', .9); pillow(s, 336, 26, 10, 'plum', .9)
        s.p('M8 72H372', None, M['wood'][3], 13).p('M11 71H369', None, '#D9A06B', 5)
    if front:
        rug(s, 190, 44, 56, 72)
        for x in (14, 366):
            s.p(f'M{x} 134V22', None, M['wood'][3], 20).p(f'M{x} 133V24', None, '#B97F52', 10).p(f'M{x - 3} 122V36', None, '#F0C490', 3)
            s.m(f'M{x - 13} 28Q{x - 14} 8 {x} 8T{x + 13} 28z', 'pale').hi(f'M{x - 6} 20q1 -5 6 -6', 3.5)
    s.save()


def door():
    """Lies exactly over the door that is painted in the room."""
    s = Pen('floor/room-door-open', 290, 460, '0.5 0.15', "Lies over the room's painted door: the pivot is at 1640, 421 of places/teahouse.")
    s.open('translate(-1495 -30)')
    arch = 'M1534 408V190Q1534 78 1640 78T1746 190V408z'
    s.p(arch, '#4E2F26', '#4E2F26', 42).p(arch, None, '#B97F52', 26).p('M1523 400V190Q1523 67 1640 67', None, '#E0AE7A', 5)
    s.p(arch, s.g('#3A4672', '#8A5E8C', '#F2A488', axis='v'), '#143C46').clip(arch)
    s.p('M1530 268l36 -20l30 10l40 -26l40 22l80 -6v40h-226z', '#6B4A7A').p('M1530 276H1750V350H1530z', s.g('#4E8E92', '#1F6470', axis='v')).p('M1600 292h46M1626 306h50M1590 320h34', None, '#FFD58A', 4, opacity=.8)
    s.p('M1660 262l-4 -40l24 40zM1652 266h34l-6 10h-22z', '#FFE9C8').p('M1530 344H1750V410H1530z', s.g('#B98A7A', '#8A5E68', axis='v')).p('M1530 346H1750', None, '#5A3A50', 6).p('M1566 350l-20 58M1616 350l-8 58M1666 350l8 58M1714 350l20 58', None, '#5A3A50', 3, opacity=.5)
    s.glow(1640, 160, 90, '#FFD27A', .8).p('M1640 80V132', None, '#5A3340', 4).p('M1625 134Q1612 143 1612 156T1625 179H1655Q1668 170 1668 156T1655 134z', s.g('#FFF7D6', '#FFD978', '#F2994A', axis='r'), '#B05F3D', 4).p('M1626 133h28M1626 180h28', None, '#5A3340', 7).close()
    for m in ('', 'translate(3280 0)scale(-1 1)'):
        s.open(m).p('M1534 408V190Q1534 112 1572 96V428L1534 408z', s.g('#4FA3A2', '#1F6470'), '#143C46')
        s.p('M1543 262V196Q1544 146 1562 130V266z', s.g('#56598A', '#A86E90', '#F6B48C', axis='v'), '#143C46', 4).p('M1543 290L1562 294V394L1543 386z', s.g('#2C7F86', '#24707A', axis='v'), '#143C46', 4).p('M1567 272v24', None, '#7A4A20', 9).p('M1567 272v24', None, '#FFC857', 4).close()
    s.p('M1530 432L1750 432L1774 476H1506z', s.g('#7FA068', '#5E7E58', axis='v'), '#3F5A48').p('M1536 466H1744', None, '#C9DDA0', 4, stroke_dasharray='3 13')
    s.p('M1640 44v14', None, '#4E2F26', 5).open('rotate(-14 1640 56)').p('M1622 76q2 -22 18 -22t18 22z', s.g('#FFE6A3', '#E0A040'), '#8A5522', 4).e(1640, 79, 5, 5, '#8A5522').close()
    s.close().save()


def rope():
    s = Pen('floor/room-queue-rope', 260, 140, '0.5 0.08', 'Two posts, 216 apart: the next rope shares a post.')
    for x in (22, 238): s.shadow(x, 129, 20, 6)
    s.p('M22 42Q130 122 238 42', None, M['berry'][3], 18).p('M22 42Q130 122 238 42', None, '#D0577A', 9).p('M30 46Q130 118 230 46', None, '#FFC3CF', 3.5, stroke_dasharray='7 11')
    for x in (22, 238):
        s.p(f'M{x} 36V122', None, M['gold'][3], 15).p(f'M{x} 36V122', None, '#F0B04A', 6).p(f'M{x - 2} 50V112', None, '#FFF0BE', 2)
        s.m(f'M{x - 17} 130Q{x - 16} 118 {x} 118T{x + 17} 130z', 'gold', 4).me(x, 25, 12, 12, 'gold', 4).hi(f'M{x - 6} 23q1 -4 5 -5', 3.5).p(f'M{x - 9} 42h18', None, M['gold'][3], 9).p(f'M{x - 8} 42h16', None, '#FFDF8A', 3)
    s.save()


def dirt():
    s = Pen('floor/dirt-crumbs', 90, 50, '0.5 0.5', 'On tables and on the floor.')
    for x, y, r, c in ((26, 20, 8, 0), (42, 32, 10, 1), (62, 18, 7, 1), (70, 34, 8, 0), (50, 12, 5, 0), (16, 36, 5, 1), (80, 22, 4, 1)):
        s.p(f'M{x - r} {y + r * .4:g}L{x - r * .5:g} {y - r * .7:g}L{x + r * .6:g} {y - r * .6:g}L{x + r} {y + r * .5:g}L{x} {y + r * .8:g}z', ('#F3C079', '#D98F48')[c], '#7A4020', 3.2)
    s.p('M10 24h.1M34 42h.1M56 42h.1M36 10h.1M84 40h.1', None, '#A8602A', 5).save()
    s = Pen('floor/dirt-spill', 110, 60, '0.5 0.5', 'On tables and on the floor.')
    d = 'M12 32Q8 18 28 18Q36 6 56 10Q78 4 84 18Q104 20 98 34Q96 46 76 44Q62 56 46 48Q20 52 12 32z'
    s.p(d, s.g('#E0924A', '#A8562A', '#7E3A24'), '#6A3020', 4, fill_opacity=.92).hi('M24 28q6 -7 16 -7', 5).p('M64 38q14 0 18 -8', None, '#FFC98A', 4, opacity=.7)
    s.e(102, 48, 5, 3.5, '#A8562A', '#6A3020', 3).e(12, 50, 4, 3, '#A8562A', '#6A3020', 3).save()
    s = Pen('floor/dirt-plates', 110, 90, '0.5 0.16', 'On tables: the guests left it.')
    s.shadow(54, 76, 46, 8, .3)
    for x, y in ((54, 70), (50, 59), (57, 48)): s.me(x, y, 42, 13, 'white', 4).e(x, y, 28, 7, None, '#6FBFB8', 3)
    s.p('M42 46q8 -6 16 0t16 -2', None, '#A8602A', 5).e(44, 50, 3, 2, '#7A4020')
    s.p('M70 44L100 22', None, M['steel'][3], 10).p('M70 44L100 22', None, '#DCE6EA', 4)
    s.open('rotate(-10 44 40)'); cupful(s, 40, 48, .62); s.close().save()


def coin(p):
    p.p('M-15 0v5a15 6.5 0 0 0 30 0V0z', p.g('#F2A548', '#D9782F', '#9A4F1E', axis='h'), '#7A3F1D', 3).e(0, 0, 15, 6.5, p.g('#FFF3C4', '#FFC857', '#EE9C3C'), '#7A3F1D', 3).e(0, .5, 8.5, 3, None, '#D9782F', 2.2).p('M-10 -2q3 -2 8 -2.6', None, '#FFFDF7', 2.2)


def payment(n):
    s = Pen(f'floor/payment-{n}', 110, 92, '0.5 0.12', 'The tray that a paying guest leaves; five sizes.')
    s.shadow(55, 80, 50, 9, .3)
    s.p('M6 62Q6 82 55 82T104 62z', s.g('berry'), M['berry'][3], 4.5).me(55, 62, 49, 15, 'berry', 4.5).e(55, 64, 39, 10, M['berry'][2]).hi('M14 60q6 -7 20 -9', 3.5, '#FFC3CF')
    if n > 3: s.glow(55, 46, 54, '#FFE6A3', .75)
    i = s.sym(coin)
    if n < 4:  # few coins are large ones: they would drown in the tray
        for x, y, k in {1: ((55, 58, 1),), 2: ((38, 58, 1), (72, 60, 2)), 3: ((32, 56, 2), (78, 56, 3), (55, 63, 2))}[n]:
            for j in range(k): s.use(i, x + (0, 1.5, -1)[j], y - 8 * j, 'scale(1.5)')
    stacks = {4: ((54, 54, 6), (32, 60, 3), (78, 60, 4), (56, 68, 2)),
              5: ((44, 54, 8), (67, 53, 6), (30, 61, 4), (80, 61, 5), (55, 67, 4))}.get(n, ())
    for x, y, k in stacks:
        for j in range(k): s.use(i, x + (0, 1.5, -1, 1)[j % 4], y - 5.5 * j)
    if n >= 4: shine(s, 92, 26, .7)
    if n == 5: shine(s, 18, 30, .6); shine(s, 68, 12, .55)
    s.save()


def signs():
    s = Pen('floor/tray-full', 112, 104, '0.5 0.1', 'A whole order at once: a goal.')
    s.p('M5 78Q5 100 56 100T107 78z', s.g('gold'), M['gold'][3], 5).e(56, 76, 51, 16, s.g('gold'), M['gold'][3], 5)
    for good, x, y in (('plum-cake', 82, 74), ('green-tea', 32, 82)): mini(s, good, x, y, .86)
    s.save()
    s = Pen('floor/sign-locked', 280, 180, '0.5 0.08', 'A place that is bought later, under its dust sheet.')
    s.shadow(140, 160, 130, 16, .36)
    s.p('M52 42Q60 20 140 18T228 42Q240 70 250 112Q258 140 268 154Q252 168 236 156Q222 172 202 160Q184 174 164 161Q142 174 120 161Q100 174 82 159Q62 170 46 156Q28 168 12 154Q24 138 30 112Q40 70 52 42z', s.g('#E4DCF0', '#B6A8CE', '#7E6E9E'), '#4A3A66')
    s.p('M52 42Q74 58 140 58T228 42M72 62Q64 110 50 146M108 70Q104 118 96 150M172 70Q178 118 186 150M208 62Q216 108 232 146', None, '#6A5A8C', 4, opacity=.65).hi('M64 38Q88 28 128 27', 5).p('M44 104q-4 20 -12 36', None, '#FFFDF7', 4, opacity=.7)
    s.open('translate(140 102)').p('M-15 -4V-16Q-15 -32 0 -32T15 -16V-4', None, M['gold'][3], 17).p('M-15 -4V-16Q-15 -32 0 -32T15 -16V-4', None, '#F0E4C8', 7)
    s.m('M-22 -6H22Q28 -6 28 0V26Q28 34 20 34H-20Q-28 34 -28 26V0Q-28 -6 -22 -6z', 'gold').hi('M-19 4V18', 5).e(0, 10, 6, 6, M['gold'][3]).p('M0 12V22', None, M['gold'][3], 6).close().save()
    s = Pen('floor/sign-ebba', 72, 66, '0.5 0.12', "Stands on Ebba's table: nobody else sits there.")
    s.shadow(36, 58, 29, 6, .34).m('M50 10L66 54H54z', 'gold', 4).m('M14 10H50L56 56H8z', 'cream', 4.5)
    s.p('M24 21H40M24 33H37M24 45H41M24 21V45', None, M['berry'][3], 6).hi('M17 16L14 40', 3.5).save()
    s = Pen('floor/sign-exclamation', 48, 80, '0.5 0', 'Above a guest who has had enough of waiting.')
    s.p('M16 12Q24 6 32 12L29 46Q24 50 19 46z', M['coral'][3], M['coral'][3], 12).e(24, 64, 12.5, 12.5, M['coral'][3])
    s.p('M16 12Q24 6 32 12L29 46Q24 50 19 46z', s.g('#FFB694', '#EE6C4D', '#D14848', axis='v'), '#FFF7E8', 3).e(24, 64, 7.5, 7.5, '#E25C4A', '#FFF7E8', 3).hi('M20 16l1.5 14', 3.5).save()
    s = Pen('floor/sign-dots', 80, 28, '0.5 0.5', 'Thinks about the order; lies in a bubble.')
    for x, o in ((14, 1), (40, .8), (66, .55)): s.e(x, 14, 8, 8, '#8C5A3C', opacity=o).e(x - 2.5, 11.5, 2.2, 2.2, '#F0C490', opacity=o)
    s.save()


DIGITS = {1: 'M-5 -6L2 -11V11', 2: 'M-7 -5Q-6 -11 0 -11T7 -5Q7 -1 -7 11H8', 3: 'M-6 -11H6L-1 -3Q8 -3 7 4T-1 11T-7 8', 4: 'M3 11V-11L-8 4H8', 5: 'M6 -11H-5L-6 -2Q7 -5 7 4T-1 11T-7 8',
          6: 'M4 -11Q-7 -4 -7 4A7 7 0 1 0 -6 1', 7: 'M-7 -11H7L-2 11', 8: 'M0 -1A5 5 0 1 0 -.1 -1A6 6 0 1 0 .1 -1', 9: 'M-4 11Q7 4 7 -4A7 7 0 1 0 6 -1'}


def steps():
    def badge(file, mat, note):
        s = Pen(file, 48, 50, '0.5 0.5', note)
        s.e(24, 28, 21, 21, '#123C47', opacity=.3).e(24, 24, 22, 22, M[mat][3]).e(24, 23.5, 18.5, 18.5, '#FFFDF7').e(24, 23.5, 15.5, 15.5, s.g(mat)).hi('M13.5 20q2 -6 7 -8', 3, o=.85)
        return s
    for n, d in DIGITS.items():
        badge(f'floor/step-{n}', 'teal', 'The next things that the worker will do, in their order.').p(d, None, M['teal'][3], 7.5, transform='translate(24 24.5)scale(.82)').p(d, None, '#FFFDF7', 4.2, transform='translate(24 24)scale(.82)').save()


def timers():
    s = Pen('floor/timer-ring-track', 76, 76, '0.5 0.5', 'timer-ring lies over it, filled clockwise. A good of 40 fits inside.')
    s.e(38, 41, 33, 33, '#123C47', opacity=.3).e(38, 38, 35, 35, M['gold'][3]).e(38, 38, 32, 32, s.g('gold', axis='v')).e(38, 38, 28.5, 28.5, M['gold'][3]).e(38, 38, 26, 26, '#17505B').e(38, 38, 18.5, 18.5, '#FFF7E8', M['gold'][3], 3).save()
    s = Pen('floor/timer-ring', 76, 76, '0.5 0.5')
    s.e(38, 38, 23, 23, None, '#8FCB62', 6.5).e(38, 38, 24.5, 24.5, None, '#DDF5A8', 1.8, opacity=.9).save()


def bubbles():
    paper = ('#FFFDF7', '#FFF7E8', '#F6E4C2')
    s = Pen('floor/bubble', 120, 120, '0.5 0', 'Text #3A2530. Goods in it are 40 to 72 pixels.', '44 44 44 48')
    s.line = 5
    s.p('M40 10H80Q112 10 112 42V78Q112 110 80 110H40Q8 110 8 78V42Q8 10 40 10z', '#4A2A4A', transform='translate(0 5)', opacity=.25)
    s.p('M40 6H80Q114 6 114 40V76Q114 110 80 110H40Q6 110 6 76V40Q6 6 40 6z', s.g(*paper, axis='v'), M['cream'][3]).hi('M15 42Q16 17 38 15', 5, o=1).save()
    s = Pen('floor/bubble-tip', 40, 34, '0.5 0', 'Speech: hangs from the lower edge of a bubble, 8 pixels over it. Mirror it for the other side.')
    s.p('M4 -4V8Q14 14 12 30Q30 24 36 8V-4z', '#F6E4C2').p('M4 7Q14 14 12 30Q30 24 36 7', None, M['cream'][3], 5).save()
    s = Pen('floor/bubble-tip-mind', 50, 44, '0.5 0', 'Thoughts: two small rounds below a bubble. Mirror it for the other side.')
    s.e(32, 14, 11, 10.5, s.g('#FFFDF7', '#F1DDB8'), M['cream'][3], 4.5).e(13, 33, 7, 6.8, s.g('#FFFDF7', '#F1DDB8'), M['cream'][3], 4).hi('M27 11q1 -3 4 -3', 2.8, o=1).save()
    heart = 'M0 12C-9 6 -13 1 -13 -5C-13 -11 -9 -14 -5.5 -14Q-2 -14 0 -10Q2 -14 5.5 -14C9 -14 13 -11 13 -5C13 1 9 6 0 12z'
    for full in (False, True):
        s = Pen('floor/hearts-full' if full else 'floor/hearts-empty', 160, 34, '0.5 0.5', "A guest's patience: hearts-full lies over hearts-empty, filled from the left by fifths.")
        def one(p):
            if full: p.p(heart, '#6B1F42', '#6B1F42', 5, transform='translate(0 1.5)').p(heart, p.g('#FF9A8A', '#EE5C5C', '#B83B5E')).p('M-8.5 -4q0 -5 3.5 -6', None, '#FFFDF7', 3)
            else: p.p(heart, '#2E2440', '#2E2440', 5, transform='translate(0 1.5)').p(heart, p.g('#33425E', '#50708A', axis='v'))
        i = s.sym(one)
        for k in range(5): s.use(i, 16 + 32 * k, 17)
        s.save()
    s = Pen('floor/bar-track', 120, 26, '0.5 0.5', 'A small progress above people and stations; bar-gold lies over it.', '16 0 16 0')
    s.p('M13 15H107', None, '#123C47', 20, opacity=.3).p('M13 12H107', None, M['gold'][3], 23).p('M13 12H107', None, '#E0A24A', 17.5).p('M13 12H107', None, '#123440', 13).save()
    s = Pen('floor/bar-gold', 120, 26, '0.5 0.5', '', '16 0 16 0')
    s.p('M13 7H107Q112 7 112 12T107 17H13Q8 17 8 12T13 7z', s.g('#FFF3C9', '#FFC857', '#F2994A', axis='v')).hi('M14 9.6H106', 2.2, o=.75).save()
    for down in (0, 1):
        s = Pen('floor/bubble-yes' + ('-pressed' if down else ''), 64, 68, '0.5 0.5')
        y = 4 * down
        s.e(32, 38, 28, 28, '#123C47', opacity=.3).e(32, 37, 29, 29, M['leaf'][3]).e(32, 32 + y, 29, 29, M['leaf'][3]).e(32, 35.5, 25.5, 25.5, M['leaf'][2]).e(32, 31 + y, 25.5, 25.5, s.g('leaf')).e(32, 31 + y, 22.5, 22.5, None, M['leaf'][4], 2, opacity=.35)
        s.open(f'translate(0 {y})').p('M18 32l9 9l18 -20', None, M['leaf'][3], 13, transform='translate(0 1)').p('M18 32l9 9l18 -20', None, '#FFFDF7', 6.5).hi('M13 27q2 -9 10 -13', 4).close().save()


def hud():
    s = Pen('floor/hud-clock', 96, 100, '0.5 0.5', 'The level clock: hud-clock-time lies over it, filled clockwise; the hand turns about the middle.')
    s.p('M40 6H56M48 8V16M78 20l5 -5', None, M['gold'][3], 12).p('M40 6H56M48 8V14M78 20l5 -5', None, '#F0B04A', 5)
    s.e(48, 56, 41, 41, '#123C47', opacity=.35).e(48, 53, 43, 43, M['gold'][3]).e(48, 51, 39.5, 39.5, s.g('gold')).e(48, 51, 31.5, 31.5, M['gold'][3]).e(48, 51, 28.5, 28.5, s.g('#FFFDF7', '#FFF0D2'))
    s.p('M48 27v4M48 71v4M24 51h4M68 51h4', None, '#C98A50', 4).hi('M16 42q5 -18 22 -24', 5).save()
    s = Pen('floor/hud-clock-time', 96, 100, '0.5 0.5'); s.e(48, 51, 28, 28, s.g('#BFE9E0', '#5FB7B0', '#2F8088'), opacity=.8).save()
    s = Pen('floor/hud-clock-hand', 20, 40, '0.5 0.25'); s.p('M10 30V8', None, M['berry'][3], 9).p('M10 30V8', None, '#E27A92', 3.5).e(10, 30, 6.5, 6.5, s.g('gold'), M['gold'][3], 3).save()
    s = Pen('floor/hud-slot', 88, 92, '0.5 0.5', 'What a worker carries: a good of 60 in the middle.')
    r = lambda i: f'M{20 + i / 2} {4 + i}H{68 - i / 2}Q{84 - i} {4 + i} {84 - i} {20 + i / 2}V{68 - i / 2}Q{84 - i} {84 - i} {68 - i / 2} {84 - i}H{20 + i / 2}Q{4 + i} {84 - i} {4 + i} {68 - i / 2}V{20 + i / 2}Q{4 + i} {4 + i} {20 + i / 2} {4 + i}z'
    s.p(r(0), '#123C47', transform='translate(0 6)', opacity=.35).p(r(0), M['gold'][3], M['gold'][3], 4).p(r(2), s.g('wood')).p(r(8), M['wood'][3]).p(r(10.5), s.g('#FFF7E8', '#EBD3A8', axis='v'))
    s.p('M18 24Q19 18 26 17H62', None, '#C9A67C', 4, opacity=.7).save()


if __name__ == '__main__':
    table(); sofa(); sofa(True); bench(); bench(True); rope(); dirt(); signs(); steps(); timers(); bubbles(); hud(); chair(); door()
    for x in range(1, 6): payment(x)
