from .game import Game
from .tables import family, rank

MAIN_PRIZE = 10111


class Plain(Game):
    """One line leads to the prize: Ocean, Lily, Save Dog, Thanksgiving, Valentine, and Easter with some more."""
    finished = 0    # how often the line has come to its end

    def pays_when_made(self):
        return self.tables.theme in ('SaveDog', 'Valentine')

    def has_made(self, prop, place):
        if family(prop) != 1:
            return
        self.bring_extras(rank(prop), place, self.is_new_best(prop))
        if prop == MAIN_PRIZE and self.pays_when_made():
            self.finish()

    def finish(self):
        self.finished += 1
        rows = self.tables['MergeFinalChestRewardData']
        row = min(2, self.finished) if self.tables.theme == 'Ocean' else self.finished
        if self.tables.theme != 'SaveDog' or self.finished == 1:
            self.win('MergeFinalChestRewardData', row if row in rows else max(rows))

    def tap(self, prop, place, is_tight):
        if prop != MAIN_PRIZE:
            return False
        if self.pays_when_made():
            self.open(prop, place)
            return False
        self.finish()
        return True


class Easter(Plain):
    """Eggs fill a bar of prizes, the last of which come again and again."""
    board_size = 6, 6
    EGGS, POINTS = 5, [0, 1, 3, 7, 16, 36, 80]
    points, row = 0, 1

    def supply(self):
        return 50101 if self.chance.random() < .5 else super().supply()

    def tap(self, prop, place, is_tight):
        if family(prop) != self.EGGS:
            return super().tap(prop, place, is_tight)
        if rank(prop) < (3 if is_tight else 6):
            return False
        self.points += self.POINTS[rank(prop)]
        while self.points >= self.wanted():
            self.points -= self.wanted()
            self.win('EasterRewardData', self.row, 4)
            self.reached[f'prize {self.row}'] = self.boxes
            self.row = self.next_row()
        return True

    def wanted(self):
        return int(self.tables['EasterRewardData'][self.row][3])

    def next_row(self):
        endless = [row for row, cells in self.tables['EasterRewardData'].items() if cells[6] == '1']
        return self.chance.choice(endless) if self.row in endless else self.row + 1
