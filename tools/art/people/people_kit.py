"""Shapes that all people share, drawn as the first ones were: for scripts that draw people. See draw-workers.py."""
import math, re
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
CONTENT = TOOLS.parents[1] / 'content'
PEOPLE, FIGURES, FIRST = CONTENT / 'Art/people', CONTENT / 'Figures', TOOLS / 'first'

GLOW, SHADE = '#FFE6A3', '#3F1F3F'


def mix(a, b, share):
    a, b = ([int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (a, b))
    return '#' + ''.join(f'{round(u + (v - u) * share):02X}' for u, v in zip(a, b))


def light(color, share=.27): return mix(color, GLOW, share)


def dark(color, share=.24): return mix(color, SHADE, share)


def line(color): return mix(color, SHADE, .55)


def n(value):
    text = f'{value:.1f}'.rstrip('0').rstrip('.')
    return '0' if text == '-0' else text


def pts(*values): return ' '.join(n(v) for v in values)


def blob(points, round_=.5, closed=True):
    """A soft shape through points; one with a third value of 0 is a corner."""
    count = len(points)
    out = f'M{pts(*points[0][:2])}'

    def lean(i):
        if len(points[i]) > 2 and points[i][2] == 0: return 0, 0
        if not closed and i in (0, count - 1): return 0, 0
        a, b = points[i - 1], points[(i + 1) % count]
        return (b[0] - a[0]) / 2, (b[1] - a[1]) / 2

    for i in range(count if closed else count - 1):
        a, b = points[i], points[(i + 1) % count]
        length = math.dist(a[:2], b[:2])
        la, lb = lean(i), lean((i + 1) % count)

        def handle(l): # never longer than the way between both points
            size = math.hypot(*l) or 1
            f = min(1, length / size) * round_ * .74
            return l[0] * f, l[1] * f
        ha, hb = handle(la), handle(lb)
        out += f'C{pts(a[0] + ha[0], a[1] + ha[1], b[0] - hb[0], b[1] - hb[1], b[0], b[1])}'
    return out + ('z' if closed else '')


def curls(points, bulge=.62):
    """A closed shape of round locks from point to point."""
    out = f'M{pts(*points[0])}'
    for a, b in zip(points, points[1:] + points[:1]):
        r = math.dist(a, b) * bulge
        out += f'A{n(r)} {n(r)} 0 0 1 {pts(*b)}'
    return out + 'z'


# A face turned to the right, and the eyes, brows and nose on it; eyes at 111 and 138, mouth at 125 91.
FACE_ASIDE = blob([(92, 60), (104, 46), (124, 42), (142, 50), (149, 66), (149, 80), (144, 92), (132, 101), (118, 103.5), (102, 99), (93, 88), (89, 74)], .62)
FACE_FRONT = 'M75 72c-.4-8.3 0-15.3 5-22c7-9.4 18.3-10 30-10c11.7 0 23 .6 30 10c5 6.7 5.4 13.7 5 22c-.3 7.7-1.5 13.7-6 20c-4.5 6.2-9.7 9.5-17 12c-4.3 1.5-7.5 2-12 2c-4.5 0-7.7-.5-12-2c-7.3-2.5-12.5-5.8-17-12c-4.5-6.3-5.7-12.3-6-20z'
OPEN_MOUTH_ASIDE = '<path d="M117.5 91q8 2.6 15.5-.4q-.2 9.4-7.5 9.6t-8-9.2z" fill="#8E2F45" stroke="#793E40" stroke-width="2.4"/><path d="M121 97.5q4-3.4 8-.2q-3.8 3.6-8 .2" fill="#EE8A78"/>'


def eye(x, y, wide=5.2, high=7, iris='#7A4A32', lash=0):
    """lash: -1 and 1 for lashes to that side."""
    out = (f'<ellipse cx="{n(x)}" cy="{n(y)}" rx="{n(wide)}" ry="{n(high)}" fill="#3A2028"/><ellipse cx="{n(x)}" cy="{n(y + 3)}" rx="{n(wide * .61)}" ry="{n(high * .42)}" fill="{iris}"/>'
           f'<circle cx="{n(x - wide * .3)}" cy="{n(y - 2.5)}" r="{n(wide * .36)}" fill="#FFFDF7"/>')
    if lash: out += f'<path d="M{pts(x - lash * 3.8, y - 5.9)}q{pts(lash * 5.9, -4.8, lash * 9.5, 1)}l{pts(lash * 2.8, -1.8)}" stroke="#3A2028" stroke-width="2.5"/>'
    return out


class Drawing:
    def __init__(self, comment, width=220, height=280, worker=False):
        self.comment, self.width, self.height, self.worker = comment, width, height, worker
        self.defs, self.ids, self.body = [], {}, []

    def new_id(self, key):
        i = len(self.ids)
        self.ids[key] = (chr(65 + i) if i < 26 else 'Z' + chr(65 + i - 26))
        return self.ids[key]

    def take(self, svg):
        """The gradients and clips of an existing drawing, whose groups are reused."""
        for found in re.finditer(r'<(linearGradient|clipPath) id="(\w+)".*?</\1>', svg, re.S):
            self.defs.append(found.group(0)); self.ids['taken ' + found.group(2)] = found.group(2)

    def fill(self, color, box=None, stops=None):
        """The light from the upper left: over the shape, or over a box (x1 y1 x2 y2) that several shapes share."""
        key = (color, box, stops)
        if key not in self.ids:
            a, b, c = stops or (light(color), color, dark(color))
            where = 'x1="0" y1="0" x2="1" y2="1"' if not box else 'x1="{}" y1="{}" x2="{}" y2="{}" gradientUnits="userSpaceOnUse"'.format(*box)
            self.defs.append(f'<linearGradient id="{self.new_id(key)}" {where}><stop offset="0" stop-color="{a}"/><stop offset=".5" stop-color="{b}"/>'
                             f'<stop offset="1" stop-color="{c}"/></linearGradient>')
        return f'url(#{self.ids[key]})'

    def clip(self, d):
        if d not in self.ids: self.defs.append(f'<clipPath id="{self.new_id(d)}"><path d="{d}"/></clipPath>')
        return f'clip-path="url(#{self.ids[d]})"'

    def part(self, name, x, y, *content):
        return f'<g id="{name}" data-pivot="{x / self.width:.3f} {1 - y / self.height:.3f}">{"".join(content)}</g>'

    def add(self, *parts): self.body += parts

    def text(self):
        extra = ' data-worker=""' if self.worker else ''
        return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.width}" height="{self.height}" viewBox="0 0 {self.width} {self.height}" data-pivot="0.5 0.02"{extra}>\n'
                f'<!-- {self.comment} -->\n<defs>\n' + '\n'.join(self.defs) + '\n</defs>\n<g fill="none" stroke-linecap="round" stroke-linejoin="round">\n'
                + '\n'.join(self.body) + '\n</g>\n</svg>\n')

    # --- shapes
    def shape(self, d, color, width=4.2, stroke=None, box=None, stops=None, more=''):
        return f'<path d="{d}" fill="{self.fill(color, box, stops)}" stroke="{stroke or line(color)}" stroke-width="{width}"{more}/>'

    def stroke(self, d, color, width, edge=None, more=''):
        """A band; with an edge it has an outline."""
        under = f'<path d="{d}" stroke="{edge}" stroke-width="{width + 4.8:g}"{more}/>' if edge else ''
        return under + f'<path d="{d}" stroke="{color}" stroke-width="{width:g}"{more}/>'

    def shadow(self, x=110, y=274, rx=44, ry=6):
        return self.part('shadow', x, y, f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="#3F1F3F" opacity=".32"/>')

    def arm(self, side, shoulder, elbow, palm, skin, skin_line, sleeve, cuff=None, sleeve_line=None, box=None, wide=9.6, long=False, more='',
            aside=False, thumb=None, hand=None, fore=None, fist_size=1, fore_wide=None):
        """Sleeve, forearm and hand. The sleeve has no line where it grows out of the body. fore: another colour for a long forearm."""
        (sx, sy), (ex, ey), (px, py) = shoulder, elbow, palm
        out = -1 if side == 'left' else 1
        sl = sleeve_line or line(sleeve)
        dx, dy = ex - sx, ey - sy
        length = math.hypot(dx, dy)
        dx, dy = dx / length, dy / length
        nx, ny = (dy, -dx) if out > 0 else (-dy, dx)  # to the outer side
        r1, r2 = wide, wide - 1.6
        sweep = 1 if out > 0 else 0
        upper = (f'M{pts(sx + nx * r1, sy + ny * r1)}L{pts(ex + nx * r2, ey + ny * r2)}A{n(r2)} {n(r2)} 0 0 {sweep} {pts(ex - nx * r2, ey - ny * r2)}'
                 f'L{pts(sx - nx * r1, sy - ny * r1)}A{n(r1)} {n(r1)} 0 0 {sweep} {pts(sx + nx * r1, sy + ny * r1)}z')
        if aside:  # lies on the body: the back of the shoulder is its outline, the front grows out of the shirt
            back = 1 - sweep
            open_ = (f'M{pts(sx - dx * r1, sy - dy * r1)}A{n(r1)} {n(r1)} 0 0 {back} {pts(sx - nx * r1, sy - ny * r1)}L{pts(ex - nx * r2, ey - ny * r2)}'
                     f'A{n(r2)} {n(r2)} 0 0 {back} {pts(ex + nx * r2, ey + ny * r2)}L{pts(ex + nx * r2 * 1.03 - dx * length * .75, ey + ny * r2 * 1.03 - dy * length * .75)}')
        else:
            open_ = (f'M{pts(sx - dx * r1, sy - dy * r1)}A{n(r1)} {n(r1)} 0 0 {sweep} {pts(sx + nx * r1, sy + ny * r1)}L{pts(ex + nx * r2, ey + ny * r2)}'
                     f'A{n(r2)} {n(r2)} 0 0 {sweep} {pts(ex - nx * r2, ey - ny * r2)}L{pts(ex - nx * r2 * 1.05 - dx * length * .55, ey - ny * r2 * 1.05 - dy * length * .55)}')
        # the forearm, a little thinner towards the hand
        fx, fy = px - ex, py - ey
        flen = math.hypot(fx, fy)
        fx, fy = fx / flen, fy / flen
        mx, my = -fy, fx
        wx, wy = px - fx * 5, py - fy * 5
        color, edge = (fore or sleeve, line(fore) if fore else sl) if long else (skin, skin_line)
        a, b = (fore_wide, fore_wide * .84) if fore_wide else (8, 6.6) if long else (6.6, 4.8)
        fore = (f'M{pts(ex + mx * a, ey + my * a)}L{pts(wx + mx * b, wy + my * b)}A{n(b)} {n(b)} 0 0 0 {pts(wx - mx * b, wy - my * b)}'
                f'L{pts(ex - mx * a, ey - my * a)}A{n(a)} {n(a)} 0 0 0 {pts(ex + mx * a, ey + my * a)}z')
        turn = math.degrees(math.atan2(-fx, fy))
        flip = thumb or out
        glyph = ('M-4-5c-1.8-.3-2.9 1.5-4 3c-1.1 1.6-2.3 3.3-1.4 5c.6 1.1 1.4 1.8 2.6 2c1.9 .3 3-1.7 3.8-3.4c1-2.3 1.4-6.2-1-6.6z',
                 'M-5.4-5c1.4-1.6 3.3-1.7 5.4-1.6c2.2 .1 4.1 .5 5.6 2.2c1.6 1.8 1.4 4 1.2 6.4c-.2 2.5-.5 4.7-2.4 6.2c-1.6 1.3-3.4 1.6-5.4 1.2c-1.9-.4-3.3-1.4-4.4-3c-1.4-2-1.1-4-1-6.4c.1-1.9-.2-3.6 1-5z')
        f = self.fill(hand or skin, stops=self.skin_stops(hand or skin))
        el = line(hand) if hand else skin_line
        fist = (f'<g transform="translate({pts(px, py)})rotate({n(turn)})scale({flip * fist_size:g} {fist_size:g})"><path d="{glyph[0]}{glyph[1]}" fill="{f}" stroke="{el}" stroke-width="3.6"/>'
                f'<path d="{glyph[1]}" fill="{f}"/><path d="M1.6 9l.6-3.4" stroke="{el}" stroke-width="1.6"/></g>')
        hand_place = f'<g id="hand-right" data-pivot="{px / self.width:.3f} {1 - py / self.height:.3f}"/>' if side == 'right' else ''
        forearm = f'<path d="{fore}" fill="{self.fill(color, box if long else None, None if long else self.skin_stops(skin))}" stroke="{edge}" stroke-width="{4.2 if long else 3.6}"/>'
        if long and cuff: forearm += self.stroke(f'M{pts(wx + mx * b, wy + my * b)}L{pts(wx - mx * b, wy - my * b)}', cuff, 4, edge)
        cuffs = ''
        if cuff and not long:
            tx, ty = ex - dx * 1, ey - dy * 1
            cuffs = self.stroke(f'M{pts(tx + nx * (r2 - .6), ty + ny * (r2 - .6))}L{pts(tx - nx * (r2 - .6), ty - ny * (r2 - .6))}', cuff, 4.4, sl)
        return self.part(f'arm-{side}', sx, sy,
                         self.part(f'forearm-{side}', ex, ey, forearm, fist, hand_place),
                         f'<path d="{upper}" fill="{self.fill(sleeve, box)}"/><path d="{open_}" stroke="{sl}" stroke-width="4.2"/>', more, cuffs)

    @staticmethod
    def skin_stops(skin): return mix(skin, GLOW, .22), skin, mix(skin, '#C4607A', .2)

    def leg_aside(self, side, x, hip, knee, color, boot, wide=7.4, sole=276, hem=None, trousers=None, boot_top=256, tint=0, box=None):
        """A leg seen from the side, with its knee; the foot points to the right."""
        if tint: color, boot = dark(color, tint), dark(boot, tint)
        ll, bl = line(color), line(boot)
        box = box or (x - wide, hip, x + wide, sole)
        end = boot_top + 4
        shin = (f'<path d="M{pts(x - wide, knee)}L{pts(x - wide * .94, end)}H{n(x + wide * .94)}L{pts(x + wide, knee)}A{n(wide)} {n(wide)} 0 0 0 {pts(x - wide, knee)}z" '
                f'fill="{self.fill(color, box)}" stroke="{ll}" stroke-width="4.2"/>')
        b = wide + 1.2
        shoe = blob([(x - b, boot_top, 0), (x + b - 1, boot_top, 0), (x + b, sole - 12), (x + b + 7.5, sole - 8), (x + b + 10, sole - 1.5), (x + b + 7, sole, 0), (x - b - 1, sole, 0), (x - b - 2, sole - 7)], .62)
        foot = f'<path d="{shoe}" fill="{self.fill(boot)}" stroke="{bl}" stroke-width="4.2"/><path d="M{pts(x + b - 3, sole - 7)}q4-2.5 9 .5" stroke="{light(boot, .6)}" stroke-width="2.6"/>'
        low = ''
        if hem: low = self.stroke(f'M{pts(x - wide - .5, boot_top - 1)}h{n(wide * 2 + 1)}', dark(hem, tint) if tint else hem, 4.6, ll)
        if trousers:  # end at the knee, over a bare leg
            t, tw, cuff, low_end = trousers
            if tint: t, cuff = dark(t, tint), dark(cuff, tint)
            tl = line(t)
            thigh = (f'<path d="M{pts(x - tw, hip)}L{pts(x - tw + .4, low_end)}H{n(x + tw - .4)}L{pts(x + tw, hip)}z" fill="{self.fill(t, box)}" stroke="{tl}" stroke-width="4.2"/>'
                     + self.stroke(f'M{pts(x - tw + .6, low_end)}h{n(tw * 2 - 1.2)}', cuff, 4.8, tl))
        else:
            w = wide - 2.1
            thigh = (f'<path d="M{pts(x - wide, hip)}V{n(knee)}H{n(x - w)}A{n(w)} {n(w)} 0 0 0 {pts(x + w, knee)}H{n(x + wide)}V{n(hip)}z" fill="{self.fill(color, box)}"/>'
                     f'<path d="M{pts(x - wide, hip)}V{n(knee + 1)}M{pts(x + wide, hip)}V{n(knee + 1)}" stroke="{ll}" stroke-width="4.2"/>')
        return self.part(f'leg-{side}', x, hip, self.part(f'shin-{side}', x, knee, shin, foot, low), thigh)

    def mouths(self, x, y, skin_line, wide=8.5):
        """The two other mouths: a small closed one that is sad (turned over: content), and a round one."""
        w = wide
        return (self.part('mouth-sad', x, y + 3, f'<path d="M{pts(x - w * .62, y + 5)}q{pts(w * .62, -5, w * 1.24, 0)}" stroke="{mix(skin_line, "#5A2030", .5)}" stroke-width="3"/>')
                + self.part('mouth-open', x, y + 3, f'<ellipse cx="{x}" cy="{y + 3}" rx="{n(w * .5)}" ry="5.2" fill="#8E2F45" stroke="#793E40" stroke-width="2.4"/>'
                                                    f'<path d="M{pts(x - w * .3, y + 6.2)}q{pts(w * .3, -2.4, w * .6, 0)}q{pts(-w * .3, 2.2, -w * .6, 0)}" fill="#EE8A78"/>'))

    def leg_front(self, side, x, hip, color, boot, wide=7.4, sole=276, hem=None, boot_top=256, box=None, away=False):
        """A leg that stands towards the player or away."""
        out = -1 if side == 'left' else 1
        ll, bl, b = line(color), line(boot), wide + 1.4
        leg = f'<path d="M{pts(x - wide, hip)}V{n(boot_top + 6)}H{n(x + wide)}V{n(hip)}z" fill="{self.fill(color, box)}" stroke="{ll}" stroke-width="4.2"/>'
        shoe = blob([(x - out * b, boot_top, 0), (x + out * b, boot_top, 0), (x + out * b, sole - 11), (x + out * (b + 4.5), sole - 4), (x + out * (b + 3), sole, 0), (x - out * (b + .5), sole, 0), (x - out * (b + 1.2), sole - 5)], .6)
        leg += f'<path d="{shoe}" fill="{self.fill(boot)}" stroke="{bl}" stroke-width="4.2"/>'
        leg += (f'<path d="M{n(x)} {boot_top + 3}V{n(sole - 5)}" stroke="{bl}" stroke-width="2.2"/>' if away
                else f'<path d="M{pts(x - 4, sole - 6)}q3-4.5 8-4.6" stroke="{light(boot, .6)}" stroke-width="2.6"/>')
        if hem: leg += self.stroke(f'M{pts(x - wide - .5, boot_top - 1)}h{n(wide * 2 + 1)}', hem, 4.6, ll)
        return self.part(f'leg-{side}', x, hip, leg)

    def lids(self, left, right, y, color='#3A2028', wide=5.6):
        """Closed eyes, as when asleep."""
        d = ''.join(f'M{pts(x - wide, y)}q{pts(wide, 5.4, wide * 2, 0)}' for x in (left, right))
        return self.part('eyes-closed', (left + right) / 2, y + 1, f'<path d="{d}" stroke="{color}" stroke-width="3.2"/>')


def group(svg, name):
    """The inside of a group of an existing drawing, as text."""
    start = re.search(rf'<g id="{name}"[^>]*>', svg).end()
    depth, at = 1, start
    for tag in re.finditer(r'<(/?)g\b[^>]*?(/?)>', svg[start:]):
        if tag.group(2): continue
        depth += -1 if tag.group(1) else 1
        if depth == 0: return svg[start:start + tag.start()]
