from .game import Game, Piece
from .tables import family, rank


class Fair(Game):
    """Guests order what they would like, at most two things each. Delivered orders fill the day, and the next one begins."""
    coins, stars, chests = 5, 6, 7
    SIZES = {1: (5, 5), 2: (5, 5), 3: (5, 6), 4: (5, 6), 5: (6, 6), 6: (6, 6)}    # later 6 x 7
    LAST_WARE, LAST_SPECIAL = 50000, 90000    # the first numbers that are none any more
    SWEET, TICKET = 30103, 60101
    LAST_BOARD, GUESTS, BEST_RANK, CHEST_AFTER = 11, 3, 6, 20

    def __init__(self, tables, seed):
        self.day, self.points, self.merges = 1, 0, 0
        super().__init__(tables, seed, '_1')
        self.open_stalls()

    def board(self):
        return min(self.day, self.LAST_BOARD)

    def open_stalls(self):
        props = [prop for _, (prop, _, _) in sorted(self.tables.layout(f'_{self.board()}').items())]
        self.stalls = list(dict.fromkeys(family(prop) for prop in props if 0 < prop < self.LAST_WARE))
        self.orders = []
        while len(self.orders) < self.GUESTS:
            self.orders.append(self.order() if self.day > 1 or self.orders else [self.SWEET])

    # --- Orders

    def order(self, delivered=()):
        """Whoever comes next asks for what has been made to the end, if nobody else does."""
        taken = {prop for order in self.orders for prop in order} | set(delivered)
        there = [piece.prop for _, piece in sorted(self.pieces.items())] + self.store
        finished = [prop for prop in dict.fromkeys(there)
                    if prop < self.LAST_WARE and rank(prop) == self.BEST_RANK and prop not in taken]
        if len(finished) > 1:
            return finished[:2]
        wishes = finished
        for _ in range(min(2, self.draw_rank(3)) - len(finished)):
            wishes = wishes + [self.wish(taken, *wishes)]
        return wishes

    def wish(self, taken, other=0):
        """Not from the same stall as the other one."""
        stalls = [stall for stall in self.stalls if stall != family(other)]
        for _ in range(50):
            prop = self.chance.choice(stalls) * 10000 + 100 + self.draw_rank(4)
            if prop not in taken:
                return prop
        return self.SWEET

    def draw_rank(self, column):
        return 1 + self.tables.draw(self.chance, 'MergeTaskOrder', self.board(), column)

    def deliver(self):
        loose = {}
        for place, piece in self.pieces.items():
            if not piece.cover:
                loose.setdefault(piece.prop, []).append(place)
        for number, order in enumerate(self.orders):
            if all(len(loose.get(prop, [])) + self.store.count(prop) >= order.count(prop) for prop in order):
                for prop in order:
                    if loose.get(prop):
                        del self.pieces[loose[prop].pop()]
                    else:
                        self.store.remove(prop)
                    self.points += 15 * 2 ** (rank(prop) - 1)
                self.orders[number] = []
                self.orders[number] = self.order(order)
                return True
        return False

    # --- Merging

    def has_made(self, prop, place):
        if prop < self.LAST_WARE:
            self.merges = min(self.CHEST_AFTER, self.merges + 1)
        for extra in self.tables.numbers('MergeAdditionalOutput', prop, 3):
            if extra != self.TICKET or prop not in self.reached:
                self.put(extra, place)
        self.reached.setdefault(prop, self.boxes)

    def keeps(self, prop, places):
        """What a guest waits for, or what is on the way there and would go beyond it."""
        wanted = [wish for order in self.orders for wish in order]
        loose = len(self.loose(places))
        if prop in wanted and loose <= (2 if loose == len(places) else 1):
            return True
        alike = [wish for wish in wanted if family(wish) == family(prop)]
        return len(self.free()) > 2 and bool(alike) and prop < self.LAST_WARE and all(rank(wish) <= rank(prop) for wish in alike)

    # --- The days

    def play(self, most_boxes):
        while True:
            if self.deliver():
                self.end_day_if_due()
                continue
            if self.merge(self.keeps):
                continue
            self.cash(len(self.free()) < 3)
            free = self.free()
            if not free:
                if self.merge():
                    continue
                return False
            if self.merges == self.CHEST_AFTER and len(free) > 6:
                self.open_chest()
            elif self.store and len(free) > 4:
                self.put(self.store.pop())
            elif self.boxes < most_boxes:
                self.boxes += 1
                self.pieces[free[0]] = Piece(self.supply())
            else:
                break
        self.cash(True)
        return True

    def end_day_if_due(self):
        rows = self.tables['MergeStageRewardData']
        row = self.day if self.day < 11 else 11 + (self.day - 11) % (len(rows) - 10)
        if self.points < int(rows[row][3]):
            return
        self.win('MergeStageRewardData', row, 4)
        self.reached[f'stage {self.day}'] = self.boxes
        self.day, self.points = self.day + 1, 0
        in_bubble = 1
        self.store += [piece.prop for piece in self.pieces.values() if piece.cover != in_bubble]
        self.store = [prop for prop in self.store if self.LAST_WARE <= prop < self.LAST_SPECIAL]
        self.pieces = {}
        self.rows, self.columns = self.SIZES.get(self.day, (6, 7))
        self.lay(f'_{self.board()}')
        self.open_stalls()

    def open_chest(self):
        self.merges = 0
        for _ in range(5):
            luck = self.chance.random()
            self.put(self.chance.choice(self.stalls) * 10000 + (101 if luck < .6 else 102 if luck < .9 else 103))

    def supply(self):
        """From the stall that has what somebody waits for."""
        there = {piece.prop for piece in self.pieces.values() if not piece.cover}
        wanted = [family(wish) for order in self.orders for wish in order if wish not in there]
        stall = self.chance.choice([stall for stall in wanted if stall in self.stalls] or self.stalls)
        return stall * 10000 + 101 + self.tables.draw(self.chance, 'GeneratePropWeights', self.board())
