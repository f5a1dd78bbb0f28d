from .game import Game, Piece
from .tables import CONTENT, family, rank, rows_of


class Scroll(Game):
    """A board that comes down when its lower rows are clear: Makeup and Halloween. Clouds hold it, and keys open them.

    Row 0 is the top of what is seen; layers are counted from the bottom of the whole board."""
    coins, stars, chests, bare = 3, 4, 5, (7, 8)
    LOCKED, PIN, TOOLS = 70201, 80101, 6

    def __init__(self, tables, seed):
        self.is_makeup = tables.theme == 'Makeup'
        rows, first, last, self.key = next(map(int, cells[2:]) for cells in rows_of(CONTENT / 'data/merge/ScrollingBoards.tsv')
                                           if cells[1] == tables.theme)
        self.board_size, self.cycle = (rows, 7), (first, last)
        self.ground = tables.layout()
        self.deepest = max(layer for layer, _ in self.ground)
        self.clouds_in_cycle = len({cloud for (layer, _), (_, _, cloud) in self.ground.items() if layer >= first and cloud})
        self.depth, self.open_clouds = 0, 0
        self.thread, self.sewn, self.chests_taken = 0, 0, 0
        self.to_sew = [] if self.is_makeup else [int(cells[5]) for cells in tables['CharacterDecorateItem'].values()]
        super().__init__(tables, seed)

    # --- The board

    def cell(self, layer, column):
        """Prop, cover and cloud. Below the last layer the rows of the cycle come again, with clouds of their own."""
        if layer <= self.deepest:
            return self.ground[layer, column]
        first, last = self.cycle
        times, row = divmod(layer - self.deepest - 1, last - first + 1)
        prop, cover, cloud = self.ground[first + row, column]
        return [prop, cover, cloud and cloud + self.clouds_in_cycle * (times + 1)]

    def layer_of(self, row):
        return self.depth + self.rows - 1 - row

    def lay(self, board):
        self.fill(range(self.rows))

    def fill(self, rows):
        for row in rows:
            for column in range(self.columns):
                prop, cover, _ = self.cell(self.layer_of(row), column)
                if prop:
                    self.pieces[row, column] = Piece(prop, cover)

    def is_usable(self, place):
        return self.cell(self.layer_of(place[0]), place[1])[2] <= self.open_clouds

    def clouds(self, layers):
        clouds = {self.cell(layer, column)[2] for layer in layers for column in range(self.columns)}
        return {cloud for cloud in clouds if cloud > self.open_clouds}

    def take(self, prop):
        """From the board, or else from the store. False: there is none."""
        place = next((place for place, piece in self.pieces.items() if piece.is_free(prop) and self.is_usable(place)), None)
        if place:
            del self.pieces[place]
        elif prop in self.store:
            self.store.remove(prop)
        else:
            return False
        return True

    def open_with_keys(self):
        while closed := self.clouds(range(self.depth, self.depth + self.rows)):
            if not self.take(self.key):
                return
            self.open_clouds = min(closed)
            self.come_down()

    # --- Coming down

    def come_down(self):
        if self.clouds(range(self.depth, self.depth + self.rows)):
            return
        box = 5
        clear = min((self.rows - 1 - row for (row, _), piece in self.pieces.items() if piece.cover >= box), default=self.rows)
        if clear < 5:
            return
        count = self.rows_to_go(clear)
        self.store += [piece.prop for (row, _), piece in self.pieces.items() if row >= self.rows - count and not piece.cover]
        self.pieces = {(row + count, column): piece for (row, column), piece in self.pieces.items() if row < self.rows - count}
        self.depth += count
        self.fill(range(count))
        self.store.sort(key=lambda prop: prop if family(prop) == self.TOOLS else 0)

    def rows_to_go(self, clear):
        """Until the lower rows are no longer clear, or a cloud comes; but no cloud is cut in two."""
        is_enough = False
        for count in range(1, self.rows + 1):
            top = self.depth + self.rows + count    # the layer that would come next
            is_enough = is_enough or bool(self.clouds([top - 1])) or self.clear_after(count, clear) <= 4
            if is_enough and not self.clouds(range(self.depth + count, top)) & self.clouds([top]):
                return count
        return self.rows

    def clear_after(self, count, clear):
        if clear < self.rows:
            return clear - count
        new = range(self.depth + self.rows, self.depth + self.rows + count)
        return next((self.rows - count + number for number, layer in enumerate(new)
                     if any(self.cell(layer, column)[1] >= 2 for column in range(self.columns))), self.rows)

    # --- Merging

    def has_made(self, prop, place):
        if family(prop) == 1:
            self.bring_all(prop, place)
        self.open_with_keys()
        self.come_down()
        self.open_with_keys()

    def bring_all(self, prop, place):
        is_first = self.is_new_best(prop)
        if self.chance.random() * 100 < self.extra('Key', prop):
            self.put(60101, place)
        self.thread += self.extra('Token', prop)
        if not self.is_makeup or rank(prop) - 1 >= self.best():
            self.bring_extras(prop, place, is_first)
        if self.is_makeup and is_first:
            self.take_chest(rank(prop))
        while self.to_sew and self.thread >= self.to_sew[0]:
            self.thread -= self.to_sew.pop(0)
            self.sewn += 1
            self.take_chest(self.sewn)

    def extra(self, kind, prop):
        return (self.tables.numbers(f'MergeAdditionalOutput_{kind}', prop, 3) or [0])[0]

    def take_chest(self, progress):
        table = 'StageChestRewards' if self.is_makeup else 'CharacterChestRewards'
        chest = self.tables[table].get(self.chests_taken + 1)
        if chest and progress >= int(chest[3]):
            self.chests_taken += 1
            self.win(table, self.chests_taken, 4)
            self.reached[f'chest {self.chests_taken}'] = self.boxes

    def tap(self, prop, place, is_tight):
        if prop == self.LOCKED and not self.take(self.PIN):
            return False
        if prop in self.tables['CanGenerateProp']:
            self.open(prop, place)
        return False

    def is_over(self):
        return not self.is_makeup and self.chests_taken == 3

    def supply(self):
        single = 10101
        if sum(piece.prop == single and self.is_usable(place) for place, piece in self.pieces.items()) == 1:
            return single
        return super().supply()
