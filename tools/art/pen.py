"""The pen of this hand: materials, their outlines, and an SVG that keeps its gradients once."""
import os, re

TOOLS = os.path.dirname(os.path.abspath(__file__))
ROOT = os.path.dirname(os.path.dirname(TOOLS))
HERE = os.path.join(ROOT, 'content/Art')  # the folder of all pictures
# material: light, middle, dark, outline, highlight
M = {
    'cream': ('#FFFDF7', '#FFF0D2', '#E0B48C', '#A5714E', '#FFFDF7'),
    'white': ('#FFFDF7', '#F4F3EC', '#C3CFD2', '#6E7F92', '#FFFDF7'),
    'wood': ('#D9A06B', '#A56B45', '#6F4232', '#4E2F26', '#F0C490'),
    'pale': ('#F0C48E', '#D9A06B', '#B5784C', '#5E3830', '#FFE6BC'),
    'dark': ('#8C5A44', '#6E4032', '#4A2A2B', '#33191F', '#B07B56'),
    'teal': ('#6FBFB8', '#2F8088', '#1E5868', '#173F4A', '#BFE9E0'),
    'gold': ('#FFF0BE', '#F0B04A', '#B06C30', '#7A4622', '#FFFDF7'),
    'coral': ('#F8A583', '#EE6C4D', '#B94352', '#8A3542', '#FFD9C2'),
    'berry': ('#E27A92', '#B83B5E', '#7E2748', '#571937', '#FFC3CF'),
    'leaf': ('#B9DE8A', '#7FB069', '#47804F', '#2F5A48', '#E9F8C8'),
    'plum': ('#C79BDB', '#8A569F', '#54357A', '#37204F', '#F0DCFA'),
    'blue': ('#9CC4F7', '#4C7BD0', '#2F4F9A', '#23346E', '#E2EEFF'),
    'iron': ('#8E93B4', '#525783', '#2F2F58', '#221E3C', '#C6CFE6'),
    'bread': ('#FFE0A0', '#EFA95A', '#BC6C34', '#7A4020', '#FFF6D8'),
    'glass': ('#F2FFFC', '#BDE7E4', '#7FBFC4', '#3F7F8C', '#FFFDF7'),
    'ice': ('#F4FFFF', '#B5E6EE', '#6FB6D2', '#2F6E94', '#FFFDF7'),
    'brick': ('#D79B80', '#A8625A', '#6E3B4C', '#452536', '#F0C0A0'),
    'honey': ('#FFE38A', '#FFB938', '#D9742F', '#8A4A1E', '#FFFBE0'),
    'fire': ('#FFF7D6', '#FFC857', '#EE6C4D', '#9A3A30', '#FFFDF7'),
    'lemon': ('#FFF6A8', '#FFDB4D', '#E3A02F', '#8F5A20', '#FFFDF7'),
    'char': ('#6E5A66', '#43323F', '#2A1D2B', '#1C1220', '#9A8794'),
    'steel': ('#F0F5F7', '#AEC0CC', '#6F8499', '#3E4E66', '#FFFDF7'),
}
AXES = {'d': 'x1="0" y1="0" x2="1" y2="1"', 'v': 'x1="0" y1="0" x2="0" y2="1"', 'h': 'x1="0" y1="0" x2="1" y2="0"'}


def name(n):
    n, out = n + 1, ''
    while n:
        n, r = divmod(n - 1, 26)
        out = chr(65 + r) + out
    return out


class Pen:
    def __init__(s, file, w, h, pivot='0.5 0.5', note='', cut='', scale=1, corner=(0, 0)):
        s.file, s.w, s.h, s.pivot, s.note, s.cut, s.scale, s.corner = file, w, h, pivot, note, cut, scale, corner
        s.defs, s.ids, s.body, s.line = [], {}, [], 5

    def define(s, text):
        if text not in s.ids:
            s.ids[text] = name(len(s.ids))
            s.defs.append(text.replace('@', s.ids[text], 1))
        return s.ids[text]

    def g(s, *stops, axis='d', user=''):
        """A gradient of (colour[, opacity]) stops, evenly spread; axis d, v, h or r."""
        if len(stops) == 1 and stops[0] in M:
            stops = M[stops[0]][:3]
        parts = []
        for i, c in enumerate(stops):
            at = i / (len(stops) - 1)
            if isinstance(c, tuple):
                if len(c) == 3:
                    at = c[2]
                parts.append(f'<stop offset="{at:g}" stop-color="{c[0]}" stop-opacity="{c[1]:g}"/>')
            else:
                parts.append(f'<stop offset="{at:g}" stop-color="{c}"/>')
        kind = 'radial' if axis == 'r' else 'linear'
        where = user or ('cx=".4" cy=".35" r=".7"' if axis == 'r' else AXES[axis])
        return 'url(#' + s.define(f'<{kind}Gradient id="@" {where}>{"".join(parts)}</{kind}Gradient>') + ')'

    def add(s, text):
        s.body.append(text)
        return s

    def p(s, d, fill=None, stroke=None, w=None, **more):
        a = f'<path d="{d}"'
        if fill: a += f' fill="{fill}"'
        if stroke: a += f' stroke="{stroke}" stroke-width="{w or s.line:g}"'
        for k, v in more.items():
            a += f' {k.replace("_", "-")}="{v}"'
        return s.add(a + '/>')

    def m(s, d, mat, w=None, axis='d', **more):
        """A shape of a material, with its outline."""
        return s.p(d, s.g(mat, axis=axis), M[mat][3], w or s.line, **more)

    def e(s, x, y, rx, ry=None, fill=None, stroke=None, w=None, **more):
        ry = rx if ry is None else ry
        a = f'<ellipse cx="{x:g}" cy="{y:g}" rx="{rx:g}" ry="{ry:g}"'
        if rx == ry: a = f'<circle cx="{x:g}" cy="{y:g}" r="{rx:g}"'
        if fill: a += f' fill="{fill}"'
        if stroke: a += f' stroke="{stroke}" stroke-width="{w or s.line:g}"'
        for k, v in more.items():
            a += f' {k.replace("_", "-")}="{v}"'
        return s.add(a + '/>')

    def me(s, x, y, rx, ry, mat, w=None, axis='d'):
        return s.e(x, y, rx, ry, s.g(mat, axis=axis), M[mat][3], w or s.line)

    def hi(s, d, w=None, c='#FFFDF7', o=.9):
        return s.p(d, None, c, w or s.line, **({'opacity': o} if o != 1 else {}))

    def shadow(s, x, y, rx, ry, o=.32):
        return s.e(x, y, rx, ry, '#3F1F3F', opacity=o)

    def glow(s, x, y, r, c='#FFD27A', o=.7, ry=None):
        f = s.g((c, o, 0), (c, o * .42, .38), (c, 0, 1), axis='r', user='cx=".5" cy=".5" r=".5"')
        return s.e(x, y, r, ry or r, f)

    def open(s, t='', **more):
        a = '<g' + (f' transform="{t}"' if t else '')
        for k, v in more.items():
            a += f' {k.replace("_", "-")}="{v}"'
        return s.add(a + '>')

    def close(s):
        return s.add('</g>')

    def clip(s, d):
        i = s.define(f'<clipPath id="@"><path d="{d}"/></clipPath>')
        return s.add(f'<g clip-path="url(#{i})">')

    def sym(s, draw, *args):
        """Draws something once, for use()."""
        keep, s.body = s.body, []
        draw(s, *args)
        text, s.body = ''.join(s.body), keep
        return s.define('<g id="@">' + text + '</g>')

    def use(s, i, x=0, y=0, t='', **more):
        a = f'<use href="#{i}"'
        if t: a += f' transform="translate({x:g} {y:g}){t}"'
        else:
            if x: a += f' x="{x:g}"'
            if y: a += f' y="{y:g}"'
        for k, v in more.items():
            a += f' {k.replace("_", "-")}="{v}"'
        return s.add(a + '/>')

    def save(s):
        t = f' transform="scale({s.scale:g})"' if s.scale != 1 else ''
        cut = f' data-slice="{s.cut}"' if s.cut else ''
        out = f'<svg xmlns="http://www.w3.org/2000/svg" width="{s.w}" height="{s.h}" viewBox="{s.corner[0]} {s.corner[1]} {s.w} {s.h}" data-pivot="{s.pivot}"{cut}>\n'
        if s.note: out += f'<!-- {s.note} -->\n'
        if s.defs: out += '<defs>\n' + '\n'.join(s.defs) + '\n</defs>\n'
        out += f'<g fill="none" stroke-linecap="round" stroke-linejoin="round"{t}>\n' + '\n'.join(s.body) + '\n</g>\n</svg>\n'
        out = re.sub(r'(?<=[ ,(\-"])0\.(\d)', r'.\1', out).replace('data-pivot=".', 'data-pivot="0.').replace(' .5"\n', ' 0.5"\n')
        out = re.sub(r'(<svg[^>]* data-pivot="\S+ )\.', r'\g<1>0.', out)
        path = os.path.join(HERE, s.file + '.svg')
        os.makedirs(os.path.dirname(path), exist_ok=True)
        with open(path, 'w') as f:
            f.write(out)
        if len(out) > 20000: print('too large:', s.file, len(out))


def read(name):
    """A drawing that is there already: its text, size and pivot."""
    with open(os.path.join(HERE, name + '.svg')) as f: text = f.read()
    left, top, *size = re.search(r'viewBox="(\S+) (\S+) (\S+) (\S+)"', text).groups()
    if left != '0' or top != '0': text = re.sub(r'(<svg[^>]*>)', rf'\1<g transform="translate({-float(left):g} {-float(top):g})">', text, count=1).replace('</svg>', '</g></svg>')
    pivot = re.search(r'<svg[^>]*data-pivot="(\S+) (\S+)"', text)
    return (text, *map(float, size), *map(float, pivot.groups() if pivot else (.5, .5)))
