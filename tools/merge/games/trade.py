from .game import Game, Piece
from .tables import family, rank


class Trade(Game):
    """Somebody trades gifts for what is made: Gem Merchant, Xmas, Love Gift Battle."""
    board_size = 6, 7
    GOODS, LAST_GIFT = 10104, 7
    INVENTORY, GIFTS = 'MerchantInventoryData', 'MerchantRewardData'
    LAST_OF_LINE, FULL_TREE = 80108, 70110

    def __init__(self, tables, seed):
        super().__init__(tables, seed)
        self.gift, self.paid, self.parts = 1, 0, 0    # which one, what was paid for it, how much of it has come
        self.best_rank = 0
        self.line = 7 if tables.theme == 'Xmas' else 8

    def supply(self):
        return 10101

    def is_over(self):
        return self.gift > self.LAST_GIFT

    def has_made(self, prop, place):
        if family(prop) == self.line:
            is_first = rank(prop) - 1 > self.best_rank
            self.best_rank = max(self.best_rank, rank(prop) - 1)
            self.bring_extras(rank(prop), place, is_first)

    def tap(self, prop, place, is_tight):
        if prop == self.FULL_TREE and self.line == 7:
            self.win('MergeFinalChestRewardData', 1)
            self.reached['last'] = self.boxes
            return True
        if prop in self.tables['CanGenerateProp']:
            if prop == self.LAST_OF_LINE:
                self.reached['last'] = self.boxes
            self.open(prop, place)
        elif prop == self.GOODS and not self.is_over():
            self.trade(place)
        return False

    def trade(self, place):
        parts = self.tables.numbers(self.INVENTORY, self.gift, 3)
        self.paid += self.offer(sum(parts))
        due = sum(self.paid >= sum(parts[:count]) for count in range(1, 7))
        if self.tables.theme == 'Xmas':
            due = min(due, 5)
        del self.pieces[place]
        while self.parts < due:
            self.parts += 1
            self.put_all(self.tables.things(self.GIFTS, self.gift, 5), place)
        if self.paid >= sum(parts):
            self.reached[self.gift] = self.boxes
            self.put_all(self.tables.things(self.GIFTS, self.gift, 3), place)
            self.gift, self.paid, self.parts = self.gift + 1, 0, 0

    def offer(self, price):
        """What three throws bring. One of them may count twice, and the last one makes up for what is nearly enough."""
        low, high = self.tables.numbers(self.INVENTORY, self.gift, 4)
        luck = float(self.tables[self.INVENTORY][self.gift][5])
        offered, was_lucky = 0, False
        for throw in range(3):
            worth = self.chance.randrange(low, high)
            if not was_lucky and self.chance.random() * 100 < luck:
                worth, was_lucky = 2 * worth, True
            is_near = .98 * price <= self.paid + offered + worth < price
            if throw == 2 and is_near and self.tables.theme != 'LoveGiftBattle':
                worth = price - self.paid - offered
            offered += worth
        return offered

    def put_all(self, props, place):
        for prop in props:
            self.put(prop, place)

    def play(self, most_boxes):
        if not super().play(most_boxes):
            return False
        for _ in range(400 if self.is_over() else 0):    # the last gifts are still merged
            while self.merge():
                pass
            self.cash(True)
            if self.store and self.free():
                self.pieces[self.free()[0]] = Piece(self.store.pop())
            elif not self.pairs():
                break
        return True
