#!/usr/bin/env python3
"""Bosse's ferry, nearly his, at night: the deck behind a duel. He brings the card table along."""
from places import *

lin('sky', '#2A2F66', '#4A4280 1 .5', '#8A5E8C 1 .9', '#A8708C'); lin('sea', '#5A5A8C', '#2C5F78 1 .3', '#1C4A60')
rad('sun', '#C78AA0 .6', '#8A5E8C .3 .4', '#8A5E8C 0', at='cx="1130" cy="440" r="620" gradientUnits="userSpaceOnUse"')
lin('deck', '#C79068', '#A56B4C 1 .4', '#6E4440')
far = g(far_side('#4F4176', '#FFD98A'), 'translate(0 -46)')
water = s('M420 470h170M900 462h330M1040 482h220M640 490h120M980 504h190M480 520h90M1080 528h130M700 534h140M420 548h70M900 556h110M1480 500h160M1700 530h190', '#C9B4D8', 5, ' opacity=".6"')
planks = ''.join(f'M{910 + k * 74} 700L{910 + k * 182} 1024' for k in range(-17, 18))
joints = 'M540 760h86M1012 742h80M820 820h104M1204 850h120M640 910h140M1010 940h150M360 852h120M1560 930h140M1820 800h120'
deck = f'<path d="M{X0} 696H{X1}V{H}H{X0}Z" fill="url(#deck)"/>' + s(planks, '#5B3434', 4, ' opacity=".4"') + s(joints, '#5B3434', 4, ' opacity=".35"') + s(f'M{X0} 698H{X1}', '#4E2F26', 8)
symbol('po', p('M-14 0h28v150h-28Z', 'wood', 5) + c(0, -6, 17, 'brass', 5) + s('M-6 14v120', '#F6CB95', 4, ' opacity=".6"'))
rail = (f'<path d="M{X0} 640H{X1}v14H{X0}Z" fill="url(#deep)" stroke="#4E2F26" stroke-width="5"/>' + ''.join(use('po', x, 552) for x in range(460, X1, 224)) + f'<path d="M{X0 - 10} 566H{X1 + 10}v24H{X0 - 10}Z" fill="url(#wood)" stroke="#4E2F26" stroke-width="5"/>' + s(f'M{X0} 573H{X1}', '#F6CB95', 4, ' opacity=".8"'))
ring_d = ring(0, 0, 46)
lifering = g(s(ring_d, '#7F2233', 36) + s(ring_d, '#FFF0D2', 27) + s(ring_d, '#EE6C4D', 27, ' stroke-dasharray="36.1 36.1" stroke-linecap="butt"') + s('M-44-28q12-20 34-27', HI, 6) + s('M-62-10q-14 34 8 58M62-10q14 34-8 58', '#E0B988', 5), 'translate(572 642)')
# it has lain here since Tuesday
weed = g(p('M-60-70c10-10 100-12 124 0 6 16-2 60-12 82-8 10-14-2-14-14s-8-26-14-12 0 52-10 58-14-14-13-34-8-34-14-18-6 32-16 34-12-22-12-42-8-22-12-8-8 14-12-4Z', 'kelp', 5) + s('M-36-54v52M-4-54v76M28-54v54', '#CDEB9C', 4, ' opacity=".7"') + p(star(40, -62, 24, 11, 5, -80), 'coral', 4.5) + use('bg', -40, -30, .5), 'translate(1246 632)')

# the wheelhouse
lin('wall', '#FFF7E8', '#F4DDB8 1 .5', '#C99A84'); lin('dark', '#7FA8B0', '#2F5F78 1 .5', '#1F3F5C')
rad('warm', '#FFFDF7', '#FFEDB0 1 .5', '#FFC857')
wheel = s(ring(196, 392, 30), '#7A4622', 8) + s('M196 340v104M144 392h104M159 355l74 74M159 429l74-74', '#7A4622', 7) + c(196, 392, 9, '#7A4622')
window = '<circle cx="196" cy="392" r="68" fill="url(#warm)" stroke="#5B3420" stroke-width="6"/>' + wheel + s('M142 366q10-26 34-34', HI, 8, ' opacity=".8"')
boards = ''.join(f'M{x} 250v620' for x in range(X0 + 54, 320, 64))
house = (f'<ellipse cx="0" cy="884" rx="440" ry="26" fill="#3F1F3F" opacity=".35"/>' + p(f'M{X0 - 20} 236H356V880H{X0 - 20}Z', 'wall', 6, '#6E4638') + s(boards, '#B98A70', 4, ' opacity=".55"') + p(f'M{X0 - 20} 700H356V880H{X0 - 20}Z', 'dark', 6, '#173F4A') + s(f'M{X0} 716H344', '#BFE9E0', 5, ' opacity=".7"')
         + c(196, 392, 88, 'brass', 6) + ''.join(c(196 + 78 * x, 392 + 78 * y, 5, '#8C4A1E') for x, y in ((.7, .7), (-.7, .7), (-.7, -.7), (.7, -.7)))
         + p(f'M{X0 - 20} 186H392c10 0 16 6 16 14v26c0 8-6 14-16 14H{X0 - 20}Z', 'berry', 6) + s(f'M{X0} 200H360', '#FFC3CF', 6) + p('M60 186V128h150v58Z', 'wall', 6, '#6E4638') + s('M80 158h110', '#2B8088', 16, ' stroke-linecap="butt"') + p('M50 112h170v20H50Z', 'iron', 5) + p('M84 116q6-26 52-26t52 26q-52 12-104 0Z', 'rope', 5) + s('M92 108l20 6M124 100l16 12M156 100l16 10M108 112l24-10', '#8C5A3C', 4) + use('gu', 140, 82, .95)
         + s('M168 760v76M148 776h40M128 800c2 24 18 36 40 36s38-12 40-36', '#FFF0D2', 9) + c(168, 752, 9, 'none', 7, '#FFF0D2')
         # four cards on a board: his name for her
         + p(rr(66, 532, 260, 96, 18), 'deep', 5) + s('M84 546h150', '#D9A06B', 5))
suits = {'h': p('M0 14C-16 3-17-6-14-11c4-7 12-5 14 2 2-7 10-9 14-2 3 5 2 14-14 25Z', '#D2404A'), 's': p('M0-16C14-4 17 2 14 7c-3 6-9 5-12 2l3 9H-5l3-9C-5 12-11 13-14 7-17 2-14-4 0-16Z', INK), 'd': p('M0-17 13 0 0 17-13 0Z', '#D2404A'),
         'c': f'<g fill="{INK}"><circle cy="-8" r="7.5"/><circle cx="-8" cy="4" r="7.5"/><circle cx="8" cy="4" r="7.5"/><path d="M-5 18 0 0 5 18Z"/></g>'}
for k, v in suits.items(): symbol('k' + k, p(rr(-24, -33, 48, 66, 7), 'cream', 4, '#7A5A68') + v)
house += ''.join(use('k' + k, 106 + i * 60, 580, .98, t) for i, (k, t) in enumerate((('h', -5), ('s', 3), ('d', -3), ('c', 6))))
horn = s('M408 214h34', '#5B3420', 16) + s('M408 214h34', '#F7B84A', 8)

# the parasol, and the cushion he never leaves
cloth = ['', '']
for i, a in enumerate(range(1320, 1900, 83)): cloth[i % 2] += f'M1610 118Q{1610 + (a - 1610) * .66:.0f} 150 {a} 300a41 34 0 0 0 83 0Q{1610 + (a + 83 - 1610) * .66:.0f} 150 1610 118Z'
stripes = f'<path d="{cloth[0]}" fill="url(#plum)"/><path d="{cloth[1]}" fill="url(#aw-w)"/>'
parasol = p('M1600 130h20V860h-20Z', 'wood', 5) + s('M1610 110V64M330 190V64', INK, 8) + c(1610, 62, 8, 'brass', 4) + c(330, 62, 8, 'brass', 4) + f'<g stroke="#2E1844" stroke-width="5">{stripes}</g>' + c(1610, 114, 14, 'brass', 5) + s('M1412 236q40-44 96-68', HI, 6, ' opacity=".6"')
chair = g(p('M1676 560c0-26 16-40 40-40h68c24 0 40 14 40 40v210h-148Z', 'deep', 6) + s('M1702 552v190M1738 546v190M1776 546v190', '#4E2F26', 5) + p('M1664 764h172v30h-172Z', 'wood', 6) + s('M1680 800v110M1816 800v110', '#4E2F26', 22) + s('M1680 800v110M1816 800v110', '#B97F52', 12)
          + p('M1744 752l10-44 52 12-10 44Z', 'cream', 4) + s('M1755 711l18 24 30-12', '#B07B52', 3.5) + p('M1662 772c-14-8-12-34 4-38 30-8 130-8 164 0 14 4 16 30 2 38-40 10-130 10-170 0Z', 'coral', 6) + s('M1684 746q50-8 96-5', '#FFD9C2', 6) + s('M1722 754v10', '#7F2233', 5), 'translate(-34 6)')
coil = '<ellipse cx="430" cy="940" rx="100" ry="16" fill="#3F1F3F" opacity=".3"/>' + ''.join(f'<ellipse cx="430" cy="{924 - i * 19}" rx="{88 - i * 7}" ry="{24 - i * 2}" fill="#E0B988" stroke="#5B3420" stroke-width="5"/>' + s(f'M{352 + i * 7} {932 - i * 19}l12-10M{396} {944 - i * 19}l12-10M{446} {945 - i * 19}l12-10M{492 - i * 4} {936 - i * 19}l12-10', '#A8754A', 4) for i in range(4)) + '<ellipse cx="430" cy="862" rx="34" ry="9" fill="#6E4440"/>' + s('M510 930q60 30 130 10', '#5B3420', 20) + s('M510 930q60 30 130 10', '#E0B988', 11)

veil = late((196, 392, 380), (440, 262, 240), (1536, 366, 330), (1600, 740, 300))
lights = MOON + STARS + g(use('wi', 0, 0, more=' stroke="#FFD98A"'), 'translate(0 -46)') + window + glow((196, 392, 1.9, .7), (440, 256, 1.5, .9), (1536, 360, 1.7, .9)) + use('lg', 440, 218) + use('lg', 1536, 322, .9) + cord(66, 30, [(330, 1610, 7)], size=.9)
save('ferry', f'<path d="M{X0} 0H{X1}V460H{X0}Z" fill="url(#sky)"/><path d="M{X0} 0H{X1}V700H{X0}Z" fill="url(#sun)"/>' + far + f'<path d="M{X0} 440H{X1}V700H{X0}Z" fill="url(#sea)"/>' + water + rail + deck + lifering + weed + house + horn + parasol + chair + g(coil, 'translate(60 52)') + veil + lights,
     X1 - X0, H, 'On the ferry at night; calm between 480 and 1340. From 0 to 1820 it is a 16:9 screen.', folder='places', left=X0)
