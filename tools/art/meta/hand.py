"""What these drawings share: the item of the merge board, colours that change with the light, pieces of the other drawings."""
import re, sys
from pen import Pen, M, TOOLS, read
sys.path.append(TOOLS + '/merge')  # its things
from kit import Item, STAR
from math import cos, sin, pi, hypot, radians
import finds, boats, things

M.update({'navy': ('#7C93D6', '#3C4F96', '#252E63', '#1A1E47', '#C6D4FF'), 'wall': ('#B1908F', '#F0C296', '#F6C891', '#8C6865', '#FFF0D2'), 'mauve': ('#A47795', '#D998A0', '#E8AE97', '#82556A', '#FFE0D8'),
          'roof': ('#CD8268', '#B8574F', '#98494A', '#733845', '#DFA67D'), 'slate': ('#6D938A', '#2F7080', '#325C6F', '#35435B', '#A1B193'), 'copper': ('#BFF0DC', '#5FB7A4', '#2B7478', '#1C4C58', '#E9FFF4')})


def mix(a, b, k):
    a, b = ([int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (a, b))
    return '#' + ''.join(f'{round(u + (v - u) * k):02X}' for u, v in zip(a, b))


def recolour(text, how): return re.sub(r'#[0-9A-F]{6}\b', lambda m: how(m.group()), text)


def flat(text, color, line):
    """A silhouette with quiet lines in it."""
    text = re.sub(r' (opacity|fill-opacity|stroke-opacity)="[^"]*"', '', text)
    return re.sub(r'(fill|stroke)="(#[0-9A-F]{6}|url\(#\w+\))"', lambda m: f'{m.group(1)}="{color if m.group(1) == "fill" else line}"', text)


def take(s, name, x, y, k=1, drop=(), pose=(), flip=False, bare=False, how=None):
    """Another drawing inside this one, its middle (or pivot) at x, y. drop: parts that are left away; bare: without shadow and glow."""
    t, w, h, px, py = read(name)
    t = re.sub(r'<!--.*?-->', '', t, flags=re.S)
    for part in drop: t = cut(t, part)
    for part, turn in pose:
        m = re.search(rf'id="{part}" data-pivot="(\S+) (\S+)"', t)
        if m: t = t.replace(f'id="{part}"', f'id="{part}" transform="rotate({turn} {w * float(m.group(1)):.1f} {h * (1 - float(m.group(2))):.1f})"')
    defs = dict((m.group(2), m.group(0)) for m in re.finditer(r'<(linearGradient|radialGradient|clipPath|mask) id="([^"]+)".*?</\1>', t, re.S))
    defs.update((m.group(1), m.group(0)) for m in re.finditer(r'<g id="([^"]+)"(?:(?!</g>).)*</g>', re.search(r'<defs>.*?</defs>|$', t, re.S).group(), re.S))
    t = re.sub(r'<defs>.*?</defs>', '', t, flags=re.S)
    t = re.sub(r'^.*?<svg[^>]*>|</svg>\s*$', '', t, flags=re.S)
    t = re.sub(r'\s*\n\s*', '', t)
    t = re.sub(r' (id|data-pivot|data-palm)="[^"]*"', '', t)
    t = re.sub(r'<g>\s*</g>|<g/>', '', t)
    if bare:
        soft = {k for k, v in defs.items() if re.search(r'stop-opacity="\.?0"', v)}
        t = re.sub(r'<(?:ellipse|circle|path|rect)[^>]*fill="url\(#([^)]+)\)"[^>]*/>', lambda m: '' if m.group(1) in soft else m.group(), t)
        t = re.sub(r'<(?:ellipse|path)[^>]*fill="#(?:2E2148|3F1F3F|2E3F58)"[^>]*/>', '', t)
    used, todo = [], re.findall(r'#([\w-]+)["\)]', t)
    while todo:
        i = todo.pop(0)
        if i in used or i not in defs: continue
        used.append(i); todo += re.findall(r'#([\w-]+)["\)]', defs[i])
    names = {}
    for i in reversed(used):  # what is used by another one comes first
        text = re.sub(r'(url\(#|href="#)([\w-]+)', lambda m: m.group(1) + names.get(m.group(2), m.group(2)), defs[i])
        if how: text = recolour(text, how)
        names[i] = s.define(text.replace(f'id="{i}"', 'id="@"', 1))
    t = re.sub(r'(url\(#|href="#)([\w-]+)', lambda m: m.group(1) + names.get(m.group(2), m.group(2)), t)
    if how: t = recolour(t, how)
    t = re.sub(r'(\.\d)\d+', r'\1', t) if k < .7 else t
    if k < 1.4 and w >= 220: t = re.sub(r' d="[^"]*"', lambda m: re.sub(r'(\d\d)\.\d+', r'\1', m.group()), t)
    return s.add(f'<g transform="translate({x:g} {y:g})scale({-k if flip else k:g} {k:g})translate({-w * px:g} {-h * (1 - py):g})">{t}</g>')


def cut(t, name):
    m = re.search(rf'<g id="{name}"[^>]*?(/?)>', t)
    if not m: return t
    if m.group(1): return t[:m.start()] + t[m.end():]
    depth = 1
    for tag in re.finditer(r'<(/?)g\b[^>]*?(/?)>', t[m.end():]):
        if tag.group(2): continue
        depth += -1 if tag.group(1) else 1
        if depth == 0: return t[:m.start()] + t[m.end() + tag.end():]
    return t
