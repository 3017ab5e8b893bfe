"""The pen of the board's drawings: materials of the kit, and an SVG that takes along only the gradients it uses."""
import math, os, re

HERE = os.path.join(os.path.abspath(__file__).split('/tools/art/')[0], 'content/Art')
SHADE = '#0E2B36'
# material: light, middle, dark, outline
M = {
    'brass': ('#FFEBB0', '#F7B84A', '#B5662A', '#5B3420'), 'wood': ('#E0A871', '#B97F52', '#8C5A3C', '#4E2F26'),
    'deep': ('#B0764B', '#94603F', '#6A402E', '#4E2F26'), 'iron': ('#8492CF', '#45528F', '#1F2750', '#161C40'),
    'steel': ('#EEF3FF', '#A9B6D6', '#5D6A99', '#2B3260'), 'coral': ('#FFB493', '#EE6C4D', '#C2364A', '#7F2233'),
    'berry': ('#F08CA6', '#C9426B', '#7E2350', '#4A1436'), 'leaf': ('#DDF39A', '#7FC05C', '#2F7448', '#1F4F39'),
    'plum': ('#DDB0EE', '#9A60B8', '#51307A', '#2E1844'), 'blue': ('#9CCBFF', '#5288E2', '#2C4C9C', '#1F2F66'),
    'cream': ('#FFFDF7', '#FFF0D2', '#E3BE90', '#8C5A3C'), 'mint': ('#D5FFF3', '#7FDCCB', '#1F8A8C', '#0C4C58'),
    'teal': ('#6FC7C0', '#2B8088', '#154E59', '#0B3440'), 'gold': ('#FFF3C4', '#FFC857', '#F08A2E', '#7E3416'),
    'kelp': ('#9CCB7A', '#3F8F66', '#1B5554', '#0E3A40'), 'snow': ('#FFFDF7', '#D8FAFA', '#8FCFE0', '#2A7288'),
    'rope': ('#FFE9C2', '#E0B988', '#A8754A', '#5B3420'), 'rose': ('#FFD9CF', '#F5A79E', '#C76A7C', '#7A3350'),
    'slate': ('#A99AC8', '#6B5C94', '#3A3060', '#231B40'), 'night': ('#6A74B8', '#3D4380', '#232650', '#161833'),
}
D = {}
for _n, _c in M.items():
    D[_n] = f'<linearGradient id="{_n}" x2=".7" y2="1"><stop offset="0" stop-color="{_c[0]}"/><stop offset=".45" stop-color="{_c[1]}"/><stop offset="1" stop-color="{_c[2]}"/></linearGradient>'
    D[_n + '-r'] = f'<radialGradient id="{_n}-r" cx=".34" cy=".3" r=".8"><stop offset="0" stop-color="{_c[0]}"/><stop offset=".42" stop-color="{_c[1]}"/><stop offset="1" stop-color="{_c[2]}"/></radialGradient>'


def lin(name, *stops, box='0 0 0 1'):
    x1, y1, x2, y2 = box.split()
    unit = ' gradientUnits="userSpaceOnUse"' if any(float(v) > 1 for v in (x1, y1, x2, y2)) else ''
    D[name] = f'<linearGradient id="{name}" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}"{unit}>{_stops(stops)}</linearGradient>'
    return f'url(#{name})'


def rad(name, *stops, at=''):
    D[name] = f'<radialGradient id="{name}"{(" " + at) if at else ""}>{_stops(stops)}</radialGradient>'
    return f'url(#{name})'


def _stops(stops):
    """Each: "colour", or "colour opacity", or "colour opacity offset"."""
    out = ''
    for i, s in enumerate(stops):
        c, *r = s.split()
        at = r[1] if len(r) > 1 else n(i / (len(stops) - 1), 2)
        out += f'<stop offset="{at}" stop-color="{c}"' + (f' stop-opacity="{r[0]}"' if r and r[0] != '1' else '') + '/>'
    return out


def define(name, text): D[name] = text; return name


def n(v, digits=1):
    t = f'{v:.{digits}f}'.rstrip('0').rstrip('.') if isinstance(v, float) else str(v)
    return '0' if t in ('-0', '') else t


def p(d, m='', w=4, line=None, more=''):
    """A shape of a material (or a colour), with the material's outline."""
    mat = m[:-2] if m.endswith('-r') else m
    fill = f' fill="url(#{m})"' if mat in M or m in D else (f' fill="{m}"' if m else '')
    line = line or (M[mat][3] if mat in M else None)
    return f'<path d="{d}"{fill}' + (f' stroke="{line}" stroke-width="{w}"' if line and w else '') + more + '/>'


def s(d, color, w, more=''): return f'<path d="{d}" stroke="{color}" stroke-width="{w}"{more}/>'


def band(d, color, w, edge, e=4): return s(d, edge, w + 2 * e) + s(d, color, w)


def c(x, y, r, m, w=4, line=None, more=''):
    mat = m[:-2] if m.endswith('-r') else m
    fill = f'url(#{m})' if mat in M or m in D else m
    line = line or (M[mat][3] if mat in M else None)
    return f'<circle cx="{n(x)}" cy="{n(y)}" r="{n(r)}" fill="{fill}"' + (f' stroke="{line}" stroke-width="{w}"' if line and w else '') + more + '/>'


def g(body, t='', more=''): return f'<g{f" transform=%s" % chr(34) + t + chr(34) if t else ""}{more}>{body}</g>'


def shadow(*ds, y=7, a=.4, w=0):
    return f'<path d="{"".join(ds)}" transform="translate(0 {y})" fill="{SHADE}" fill-opacity="{a}"' + (f' stroke="{SHADE}" stroke-opacity="{a}" stroke-width="{w}"' if w else '') + '/>'


def ring(x, y, r): return f'M{n(x - r)} {n(y)}a{n(r)} {n(r)} 0 1 0 {n(2 * r)} 0a{n(r)} {n(r)} 0 1 0 {n(-2 * r)} 0z'


def rr(x, y, w, h, r): return f'M{n(x + r)} {n(y)}h{n(w - 2 * r)}a{n(r)} {n(r)} 0 0 1 {n(r)} {n(r)}v{n(h - 2 * r)}a{n(r)} {n(r)} 0 0 1 {n(-r)} {n(r)}h{n(2 * r - w)}a{n(r)} {n(r)} 0 0 1 {n(-r)} {n(-r)}v{n(2 * r - h)}a{n(r)} {n(r)} 0 0 1 {n(r)} {n(-r)}z'


def star(x, y, r, q, k, turn=-90):
    pts = []
    for i in range(2 * k):
        a = math.radians(turn + 180 * i / k)
        R = r if i % 2 == 0 else q
        pts.append(f'{n(x + R * math.cos(a))} {n(y + R * math.sin(a))}')
    return 'M' + 'L'.join(pts) + 'z'


def as_rect(m):
    x, y, w, r, h = (float(v) for v in m.groups())
    return f'<rect x="{n(x - r)}" y="{n(y)}" width="{n(w + 2 * r)}" height="{n(h + 2 * r)}" rx="{n(r)}"'


sizes = {}


def save(name, body, w=192, h=None, note='', root='', folder='match3', k=1, left=0):
    """k: the drawing's own scale; left: where its left edge lies."""
    h = h or w
    if k != 1: body = f'<g transform="scale({k})">{body}</g>'
    used, todo = [], re.findall(r'(?:url\(|href=")#([\w-]+)', body)
    while todo:
        k = todo.pop(0)
        if k in used or k not in D: continue
        used.append(k); todo += re.findall(r'(?:url\(|href=")#([\w-]+)', D[k])
    text = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{w}" height="{h}" viewBox="{left} 0 {w} {h}"{(" " + root) if root else ""}>\n'
            + (f'  <!-- {note} -->\n' if note else '') + ('  <defs>\n    ' + '\n    '.join(D[k] for k in used) + '\n  </defs>\n' if used else '')
            + f'  <g fill="none" stroke-linecap="round" stroke-linejoin="round">\n{body}\n  </g>\n</svg>\n')
    num = r'(-?[\d.]+)'
    text = re.sub(rf'<path d="M{num} {num}h{num}a{num} \4 0 0 1 \4 \4v{num}a\4 \4 0 0 1 -\4 \4h-\3a\4 \4 0 0 1 -\4 -\4v-\5a\4 \4 0 0 1 \4 -\4z"', as_rect, text)
    head, rest = text.split('>', 1)
    text = head + '>' + re.sub(r'(?<=[\s"(,-])0\.(?=\d)', '.', rest)
    os.makedirs(f'{HERE}/{folder}', exist_ok=True)
    open(f'{HERE}/{folder}/{name}.svg', 'w').write(text)
    sizes[f'{folder}/{name}'] = len(text)
    if len(text) > 20000: print('LARGE', name, len(text))
