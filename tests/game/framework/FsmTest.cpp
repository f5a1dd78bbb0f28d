/*
 * Follows state machines, and the procedures built on them, from their making through start and
 * changes of state to their end. The states append what happens to them to one shared text, and
 * Course takes that text out, so a check sees only the calls since the check before. Refused calls
 * are told apart by the message of their exception, which Complaint catches and returns.
 */
#include "game/framework/FsmComponent.h"
#include "game/framework/ProcedureComponent.h"
#include "tests/game/framework/FrameworkTest.h"

namespace {

std::string course;

struct Owner {};

template <char name> class Step : public FsmState<Owner> {
public:
    void OnInit(Fsm<Owner>&) override { course += Said("init"); }
    void OnEnter(Fsm<Owner>&) override { course += Said("enter"); }
    // The flag tells the end of the whole machine from a mere change of state, and the text keeps
    // the two apart as end and leave.
    void OnLeave(Fsm<Owner>&, bool isShutdown) override { course += Said(isShutdown ? "end" : "leave"); }
    void OnDestroy(Fsm<Owner>&) override { course += Said("destroy"); }

private:
    static std::string Said(const char* what) { return std::string(1, name) + " " + what + ", "; }
};

using B = Step<'b'>;

class A : public Step<'a'> {
public:
    void OnUpdate(Fsm<Owner>& fsm, float, float) override
    {
        // The time in a state adds up over the updates, so two steps of 0.5 reach the limit with
        // the second.
        if (fsm.CurrentStateTime() >= 1)
            ChangeState<B>(fsm);
    }
};

class FsmTest : public FrameworkTest {
protected:
    // The text outlives a single test, so what an earlier one left in it is thrown away first.
    FsmTest() { course.clear(); }
    std::string Course() { return std::exchange(course, {}); }

    template <class... States> static Fsm<Owner>::States Make()
    {
        // The fold below pushes the states in the order of the template arguments, which is also
        // the order in which they are initialised.
        Fsm<Owner>::States states;
        (states.push_back(std::make_unique<States>()), ...);
        return states;
    }
    static std::string Complaint(const Action& action)
    {
        try {
            action();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    }

    Owner owner;
    FsmManager& manager = GameFrameworkEntry::GetModule<FsmManager>();
};

} // namespace

TEST_F(FsmTest, goes_from_state_to_state_until_it_is_destroyed)
{
    Fsm<Owner>& fsm = manager.CreateFsm(owner, Make<A, B>(), "way");
    EXPECT_EQ(Course(), "a init, b init, ");
    // An update before the start moves nothing, although its full second would be enough for A to
    // leave.
    manager.Update(1, 1);
    fsm.Start<A>();
    EXPECT_EQ(Course(), "a enter, ");
    // The second time is 0 and the state still ages by 0.5, so its clock follows the first one.
    manager.Update(0.5f, 0);
    EXPECT_EQ(fsm.CurrentStateTime(), 0.5f);
    manager.Update(0.5f, 0);
    EXPECT_EQ(Course(), "a leave, b enter, ");
    EXPECT_EQ(fsm.CurrentStateTime(), 0);
    EXPECT_TRUE(manager.HasFsm<Owner>("way"));
    // The name is part of the key: a machine called way is not found without it.
    EXPECT_FALSE(manager.HasFsm<Owner>());
    EXPECT_TRUE(manager.DestroyFsm<Owner>("way"));
    EXPECT_FALSE(manager.DestroyFsm<Owner>("way"));
    // The current state is left before any state is destroyed, and it gets the shutdown flag.
    EXPECT_EQ(Course(), "b end, a destroy, b destroy, ");
}

TEST_F(FsmTest, refuses_what_makes_no_sense)
{
    Fsm<Owner>& fsm = manager.CreateFsm(owner, Make<A>());
    EXPECT_EQ(Complaint([&] { fsm.ChangeState<A>(); }), "Current state is invalid.");
    EXPECT_EQ(Complaint([&] { fsm.SetData("", 1); }), "Data name is invalid.");
    fsm.Start<A>();
    EXPECT_EQ(Complaint([&] { fsm.Start<A>(); }), "FSM is running, can not start again.");
    EXPECT_NE(Complaint([&] { fsm.ChangeState<B>(); }).find("which is not exist."), std::string::npos);
    // The first machine has no name either, so this one would have the same key.
    EXPECT_NE(Complaint([&] { manager.CreateFsm(owner, Make<A>()); }).find("Already exist FSM"), std::string::npos);
    EXPECT_NE(Complaint([&] { manager.CreateFsm(owner, Make<B, B>(), "x"); }).find("is already exist."),
              std::string::npos);
    EXPECT_EQ(Complaint([&] { manager.CreateFsm(owner, Make<>(), "x"); }), "FSM states is invalid.");
    // The refused attempts must leave nothing behind, so the first machine is still the only one.
    EXPECT_EQ(manager.Count(), 1);
}

TEST_F(FsmTest, keeps_named_data)
{
    Fsm<Owner>& fsm = manager.CreateFsm(owner, Make<A>());
    EXPECT_TRUE(fsm.GetData("level").IsEmpty());
    fsm.SetData("level", 3);
    fsm.SetData("level", 4);
    EXPECT_EQ(fsm.GetData("level").As<int>(), 4);
    EXPECT_TRUE(fsm.RemoveData("level"));
    EXPECT_FALSE(fsm.HasData("level"));
}

namespace {

class Launch : public ProcedureBase {
    std::string_view ProcedureName() const override { return "launch"; }
    void OnInit(ProcedureFsm&) override { course += "launch init, "; }
    void OnEnter(ProcedureFsm& fsm) override
    {
        ProcedureBase::OnEnter(fsm);
        course += "launch enter, ";
    }
};

class Menu : public ProcedureBase {
    std::string_view ProcedureName() const override { return "menu"; }
    void OnInit(ProcedureFsm&) override { course += "menu init, "; }
};

} // namespace

TEST_F(FsmTest, the_first_procedure_is_entered_at_the_end_of_the_frame)
{
    // The numbers and not the order of these calls decide who comes first: Launch has 1 and is
    // initialised before Menu.
    Registration menu = ProcedureComponent::Procedures.Add(2, "Menu", [] { return std::make_unique<Menu>(); });
    Registration launch = ProcedureComponent::Procedures.Add(1, "Launch", [] { return std::make_unique<Launch>(); });
    auto& procedure = scene.Root().AddChild("Procedure").Add<ProcedureComponent>();
    EXPECT_EQ(Complaint([&] { procedure.CurrentProcedure(); }), "You must initialize procedure first.");
    procedure.Begin();
    // The steps of Frame are written out here because a check has to come between them. After
    // Update the procedures are initialised but none is entered, and EndFrame enters the first.
    clock.BeginFrame(0.02f);
    scene.Update();
    EXPECT_EQ(Course(), "launch init, menu init, ");
    scene.EndFrame();
    EXPECT_EQ(Course(), "launch enter, ");
    EXPECT_EQ(procedure.CurrentProcedure(), procedure.GetProcedure<Launch>());
}
