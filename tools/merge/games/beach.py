from .game import Game, Piece
from .tables import family, rank


class Beach(Game):
    """A hole that is dug deeper and deeper: boxes are pickaxes, and clods hold what there is."""
    chests, bare = None, (11, 10, 3, 5, 6)
    board_size = 8, 6
    CLODS, FALL_OPEN = 5, (11, 3, 10, 6)    # families
    FINDS = {7: 30, 8: 80, 9: 50}           # points for a whole one
    KEY, LOCKED, LAST_FOSSIL = 110101, 30101, 10112
    LAST_ROW, ROWS_AGAIN = 134, range(120, 135)

    def __init__(self, tables, seed):
        self.depth, self.digs_left, self.points, self.row = 0, {}, 0, 1
        super().__init__(tables, seed)
        self.ground = tables.layout()

    def has_made(self, prop, place):
        if family(prop) in (1, 6):
            self.bring_extras(prop, place, family(prop) == 1 and self.is_new_best(prop))

    def knock(self, place):
        web = 2
        for other in self.beside(place):
            if self.is_shut(other):    # one that fell open just now may have opened it
                kind = family(self.pieces[other].prop)
                self.pieces[other].cover = 0 if kind in self.bare else web
                if kind in self.FALL_OPEN:
                    self.knock(other)

    # --- Prizes

    def tap(self, prop, place, is_tight):
        if family(prop) in self.FINDS and prop % 10 == 4:
            return self.collect(self.FINDS[family(prop)], is_tight)
        if prop == self.LAST_FOSSIL:
            self.win('MergeFinalChestRewardData', 1)
            return True
        if prop == self.LOCKED:
            key = next((other for other, piece in self.pieces.items() if piece.is_free(self.KEY)), None)
            if key:
                del self.pieces[key]
                self.open(prop, place)
        elif prop in self.tables['CanGenerateProp']:
            self.open(prop, place)
        return False

    def collect(self, points, is_tight):
        rows = self.tables['MergeStageRewardData']
        if self.row not in rows:
            return is_tight
        self.points += points
        while self.row in rows and self.points >= int(rows[self.row][3]):
            self.points -= int(rows[self.row][3])
            self.win('MergeStageRewardData', self.row, 4)
            self.reached[f'prize {self.row}'] = self.boxes
            self.row += 1
        return True

    # --- Digging

    def play(self, most_boxes):
        while True:
            while self.merge():
                pass
            self.cash(len(self.free()) < 4)
            if self.pairs():
                continue
            if self.store and len(self.free()) > 6:
                self.put(self.store.pop())
                continue
            clods = [place for place, piece in self.pieces.items() if family(piece.prop) == self.CLODS and not piece.cover]
            if not clods:
                return False
            if self.boxes >= most_boxes:
                break
            self.boxes += 1
            self.dig(min(clods))
        self.cash(True)
        return True

    def dig(self, place):
        clod = self.pieces[place].prop
        left = self.digs_left.get(place, rank(clod))
        found = self.tables.numbers('DigOutputData', clod, 3 + rank(clod) - left)
        self.digs_left[place] = left - 1
        if left == 1:
            del self.digs_left[place]
            self.knock(place)
            del self.pieces[place]
        for prop in found:
            self.put(prop, place)
        rows = [row for (row, _), piece in self.pieces.items() if family(piece.prop) == self.CLODS]
        still_to_dig = self.rows - min(rows) if rows else 0
        if still_to_dig <= 2:
            self.go_down(4 - still_to_dig)

    def go_down(self, count):
        self.store += [piece.prop for (row, _), piece in self.pieces.items() if row < count]
        self.pieces = {(row - count, column): piece for (row, column), piece in self.pieces.items() if row >= count}
        self.digs_left = {(row - count, column): left for (row, column), left in self.digs_left.items() if row >= count}
        for new in range(count):
            layer = self.depth + self.rows + new
            if layer > self.LAST_ROW:
                layer = self.ROWS_AGAIN[(layer - self.LAST_ROW - 1) % len(self.ROWS_AGAIN)]
            for column in range(self.columns):
                prop, cover, _ = self.ground[layer, column]
                if prop:
                    self.pieces[self.rows - count + new, column] = Piece(prop, cover)
        self.depth += count
