import pathlib

CONTENT = pathlib.Path(__file__).parents[3] / 'content'


def family(prop):
    """30105 is the fifth of its line in the family 3."""
    return prop // 10000


def rank(prop):
    return prop % 100


def split(line):
    """Spreadsheets put some cells in quotes; the game reads them as if there were none."""
    return [cell[1:-1] if len(cell) > 1 and cell[0] == cell[-1] == '"' else cell for cell in line.rstrip('\n').split('\t')]


def rows_of(file):
    with open(file, encoding='utf-8') as lines:
        return [split(line) for line in lines if line[0] != '#']


class Tables:
    """What the designers have written for a theme. Columns are counted from 0: the second is the row's number."""

    def __init__(self, theme):
        self.theme = theme
        ending = '' if theme == 'Ocean' else '_' + theme
        self.tables = {file.stem.replace(ending, '', 1) if ending else file.stem: {int(cells[1]): cells for cells in rows_of(file)}
                       for file in (CONTENT / 'data/merge' / theme).glob('*.tsv')}
        self.next, self.last = {}, set()    # what two of a kind become, and the ends of all lines
        for cells in self['PropMergeData'].values():
            line = [int(cell) for cell in cells[3:] if cell]
            self.next.update(zip(line, line[1:]))
            self.last.add(line[-1])
        self.covers = {number: cells[3].split('_')[0] for number, cells in self['AttachmentData'].items()}

    def __getitem__(self, name):
        return self.tables.get(name, {})

    def numbers(self, name, row, column, kind=int):
        cells = self[name].get(row)
        return [] if not cells or cells[column] in ('0', '') else [kind(number) for number in cells[column].split('_')]

    def things(self, name, row, column=3):
        """What two columns side by side give, each as often as the second one says."""
        pairs = zip(self.numbers(name, row, column), self.numbers(name, row, column + 1))
        return [thing for thing, count in pairs for _ in range(count)]

    def draw(self, chance, name, row, column=3):
        """A place in a list of odds, by chance."""
        left = chance.random()
        for place, odds in enumerate(self.numbers(name, row, column, float)):
            left -= odds
            if left <= 0:
                return place
        return 0

    def layout(self, board=''):
        """What lies where at the beginning: prop, cover and cloud."""
        return {(row, column): ([int(part) for part in cell.split('/')] + [0, 0])[:3]
                for row, cells in self['PropDistributedMap' + board].items() for column, cell in enumerate(cells[2:])}
