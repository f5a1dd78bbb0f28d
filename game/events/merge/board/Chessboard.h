#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Random.h"
#include "engine/core/Registration.h"
#include "game/events/merge/board/ChessboardWitness.h"
#include "game/events/merge/board/Prop.h"
#include "game/events/merge/data/MergeRows.h"

#include <functional>
#include <list>
#include <memory>
#include <span>
#include <vector>

// The board of a merge event with all that lies on it, and its rules: what merges, makes room, breaks open or comes out
// of something else. It knows no screen. Whatever changes is saved at once, and told to the witnesses.
class Chessboard {
public:
    Chessboard(const MergeActivityBase& activity, int rows, int cols, Random random = Random::FromEntropy());
    virtual ~Chessboard();
    Chessboard(const Chessboard&) = delete;

    [[nodiscard]] Registration Listen(ChessboardWitness& witness); // for as long as it is kept
    const MergeActivityBase& Activity() const { return *activity; }
    virtual bool IsOver() const; // its event has been settled: nothing of it counts any more
    Random& Chance() { return random; }

    // --- Squares
    int Rows() const { return rows; }
    int Cols() const { return cols; }
    std::span<Square> Squares() { return squares; }
    std::span<const Square> Squares() const { return squares; }
    Square* GetSquare(int row, int col); // null: beyond the edge
    Square* GetEmptySquare();            // the first from the top
    Square* GetNearestEmptySquare(const Square& start);
    Square* GetSupplySquare(); // where the next one out of a box goes; null: there is no room
    std::vector<Square*> GetSquaresWithinCross(const Square& center);

    // --- What lies there, row by row
    using Condition = std::function<bool(const Prop& prop)>;
    std::vector<Prop*> GetProps(const Condition& isWanted = nullptr) const;
    std::vector<Prop*> GetProps(int propId, bool isAvailable = true) const;
    Prop* GetProp(int propId, bool isAvailable = true) const; // the first; null: there is none

    // --- What the player does
    bool CanMerge(const Prop& moved, const Prop& onto) const;
    enum class Dropped { Back, There, Merged, TakenIn };
    Dropped Drop(Prop& prop, Square& target);
    Prop* OpenBox(Square& square, std::optional<Vec3> place = std::nullopt); // null: the player has none
    virtual int DrawProp();                                                  // what the next one holds
    void Select(Prop& prop);
    void Click(Prop& prop);
    void Update(DateTime now); // what has its time breaks

    // --- What props and themes do
    Prop* GenerateProp(int propId, Square& square, const PropEntry& entry = {}, int attachmentId = 0); // null: unknown
    bool GenerateNear(const Prop& source, int propId, int attachmentId = 0); // bouncing out of it; false: no room
    void GenerateOrStore(const Prop& source, int propId);
    Prop* ReplaceProp(Prop& prop, int propId); // null: there is no such prop, and the old one stays
    void MoveProp(Prop& prop, Square& square);
    void ReleaseProp(Prop& prop, PropExit exit = PropExit::Taken);
    void SetAttachment(Prop& prop, int attachmentId);                   // 0: it is free
    void BreakAttachment(Prop& prop);                                   // what was under it is left
    void OperationOccur(const Square& square, PropOperation operation); // its neighbours notice
    void Pay(Prop& prop, const std::vector<ItemData>& items);           // the player's from now on; the prop goes
    void PayGreatPrize(Prop& prop);
    template <class News, class... Arguments> void Tell(News news, Arguments&&... arguments)
    {
        for (ChessboardWitness* witness : std::vector(witnesses.begin(), witnesses.end()))
            (witness->*news)(arguments...);
    }

    // --- Saving
    void Load();                                               // as it was left; at first as the tables say
    void Lay(const std::vector<DRPropDistributedMap>& layout); // onto what is empty
    void Save();                                               // whoever changed something in a prop
    std::string SavedText() const;

protected:
    // Several changes that belong together are saved and told as one.
    class Change {
    public:
        explicit Change(Chessboard& board) : board(board) { ++board.depth; }
        ~Change();

    private:
        Chessboard& board;
    };

    virtual std::vector<DRPropDistributedMap> FirstLayout() const;
    void MoveDown(int layers); // or up, when it is negative; without a word to those that leave the board
    void NoteFind(Prop& prop); // it lies there for all to see
    virtual bool IsFound(const Prop& prop) const { return prop.AttachmentId() == 0; }
    virtual void StoreProp(int propId);

private:
    bool Knows(int propId) const;
    Prop* Place(int propId, Square& square, int attachmentId, const PropSavedData* data);
    void LoadSaved(const std::string& text);
    void Cover(Prop& prop, int attachmentId);
    int CoverUnder(const AttachmentKind& broken) const;
    Prop& Merge(Prop& moved, Prop& onto);
    void Discard(Prop& prop);

    std::shared_ptr<const MergeActivityBase> activity;
    int rows;
    int cols;
    std::vector<Square> squares;
    std::vector<std::unique_ptr<Prop>> props;
    std::vector<std::unique_ptr<Prop>> discarded; // until the change is over: somebody may still be in their code
    std::list<ChessboardWitness*> witnesses;
    Random random;
    int depth = 0; // of changes within changes
};
