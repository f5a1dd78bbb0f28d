"""Writes an area's pictures for the album, for the party at its end and for the view behind levels: the same layers once more, in small."""
from looks import SpriteList, entries, more

VEIL = ('<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="1920" viewBox="0 0 1080 1920">'
        '<rect width="1080" height="1920" fill="#BFE6E0" fill-opacity=".42"/></svg>')


def write_album(out, area):
    n, backdrop = area.number, f'areas/backdrop_{area.number}.svg'
    people = [layer for person in area.people for layer in person.layers]
    before, after = (area.fixed + [layer for item in area.items for layer in item.looks[look] if not layer.drifts()] + people for look in ('before', 'after'))

    def small(key, layers, size, zoom):
        first = f'{backdrop} {2400 * zoom:.0f} 0 {(area.focus - 720) * zoom:.0f}'
        return f'{key}\t{first}\t{size}\n' + more(entries([layer for layer in layers if layer.side * zoom >= 4], (540, area.focus), zoom))

    def write(name, page, text):
        sprites = SpriteList(out, page)
        sprites.need(people)
        out.write(f'sprites/areas/{name}.tsv', sprites.text + text)

    # Everybody sees what is still to come; how it looks afterwards travels with the area.
    write(f'album_{n}', f'album_{(n + 7) // 8}', small(f'Area{n}_Before', before, '480 300', 480 / 1080))
    write(f'thumbnail_{n}', f'story_views_{(n + 39) // 40}', small(f'BGSmall[{1000 + n}]', after, '180 200', 180 / 1080))
    write(f'after_{n}', f'after_{n}', small(f'Area{n}_After', after, '960 600', 960 / 1080) + small(f'Area{n}_Round', after, '560 560', 0.56))
    write(f'story_view_{1000 + n}', 'view', f'BG_{1000 + n}\t{backdrop} 2400 0 240\t1080 1920\n' + more(
        entries(after, (540, 960)) + ['areas/veil.svg 1920 0 0']))
    out.write('art/areas/veil.svg', VEIL)
