/*
 * Runs a state machine for an owner of class T. The constructor takes over the state objects and
 * initialises them, Start enters the first, and ChangeState leaves one and enters another. Update
 * then drives the current state until Shutdown ends them all. States receive the machine in every
 * call and use it to reach the owner, to change state and to share named data. FsmBase hides T, so
 * that machines of different owners can be kept together.
 */
#pragma once

#include "engine/core/Value.h"
#include "game/framework/TypeName.h"

#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

// What the manager knows of every state machine.
class FsmBase {
public:
    virtual ~FsmBase() = default;
    const std::string& Name() const { return name; }
    std::string FullName() const { return TypeNamePair(OwnerType(), name).ToText(); }
    virtual std::type_index OwnerType() const = 0;
    virtual int FsmStateCount() const = 0;
    virtual bool IsRunning() const = 0;
    bool IsDestroyed() const { return isDestroyed; }
    virtual std::string CurrentStateName() const = 0;
    float CurrentStateTime() const { return currentStateTime; } // scaled seconds
    virtual void Update(float elapseSeconds, float realElapseSeconds) = 0;
    virtual void Shutdown() = 0;

protected:
    std::string name;
    // Starts again from 0 whenever a state is entered, also when a state is changed to itself.
    float currentStateTime = 0;
    bool isDestroyed = false;
};

// Declared ahead because the states take the machine as a parameter.
template <class T> class Fsm;

// One state of a machine whose owner is a T. It lives as long as the machine.
template <class T> class FsmState {
public:
    virtual ~FsmState() = default;
    // Called from the machine's constructor, when only the states given earlier are there besides
    // this one. None is current yet, so ChangeState would throw.
    virtual void OnInit(Fsm<T>& fsm) {}
    virtual void OnEnter(Fsm<T>& fsm) {}
    virtual void OnUpdate(Fsm<T>& fsm, float elapseSeconds, float realElapseSeconds) {}
    // With isShutdown true no other state follows, and OnDestroy comes next.
    virtual void OnLeave(Fsm<T>& fsm, bool isShutdown) {}
    // Called by Shutdown for each state, whether or not it was ever entered. Deleting the machine
    // alone does not call it.
    virtual void OnDestroy(Fsm<T>& fsm) {}

protected:
    // The change happens at once. When a state calls this from OnUpdate, the rest of its OnUpdate
    // still runs after the next state has been entered, so it is best to return right away.
    template <class Next> void ChangeState(Fsm<T>& fsm) { fsm.template ChangeState<Next>(); }
    void ChangeState(Fsm<T>& fsm, std::type_index type) { fsm.ChangeState(type); }
};

// A state machine: one state object for each state class, one of them current, and a bag of named data.
template <class T> class Fsm : public FsmBase {
public:
    using State = FsmState<T>;
    using States = std::vector<std::unique_ptr<State>>;

    Fsm(std::string machineName, T& owner, States given) : owner(&owner)
    {
        // Set before the checks, as their messages use FullName.
        name = std::move(machineName);
        if (given.empty())
            throw std::invalid_argument("FSM states is invalid.");
        for (std::unique_ptr<State>& state : given) {
            if (!state)
                throw std::invalid_argument("FSM states is invalid.");
            // Looks among the states taken so far. There can be one object for each class, since
            // the class is the key by which states are found.
            if (GetState(typeid(*state)))
                throw std::invalid_argument("FSM '" + FullName() + "' state '" + TypeName(typeid(*state)) +
                                            "' is already exist.");
            states.push_back(std::move(state));
            states.back()->OnInit(*this);
        }
    }

    T& Owner() const { return *owner; }
    std::type_index OwnerType() const override { return typeid(T); }
    int FsmStateCount() const override { return static_cast<int>(states.size()); }
    bool IsRunning() const override { return currentState != nullptr; }
    State* CurrentState() const { return currentState; }
    std::string CurrentStateName() const override { return currentState ? TypeName(typeid(*currentState)) : ""; }

    // The cast is right because GetState matches the exact class of the object.
    template <class Wanted> Wanted* GetState() const { return static_cast<Wanted*>(GetState(typeid(Wanted))); }
    template <class Wanted> bool HasState() const { return GetState(typeid(Wanted)); }
    State* GetState(std::type_index type) const
    {
        // A base class of a state does not match, only the class the object was created as.
        for (const std::unique_ptr<State>& state : states)
            if (typeid(*state) == type)
                return state.get();
        return nullptr;
    }
    bool HasState(std::type_index type) const { return GetState(type); }
    const States& GetAllStates() const { return states; }

    template <class First> void Start() { Start(typeid(First)); }
    void Start(std::type_index type)
    {
        // A machine is started once, and ChangeState takes it from there.
        if (IsRunning())
            throw std::logic_error("FSM is running, can not start again.");
        State* state = GetState(type);
        if (!state)
            throw std::invalid_argument("FSM '" + FullName() + "' can not start state '" + TypeName(type) +
                                        "' which is not exist.");
        Enter(*state);
    }

    template <class Next> void ChangeState() { ChangeState(typeid(Next)); }
    void ChangeState(std::type_index type)
    {
        // There is no current state before Start or after Shutdown.
        if (!currentState)
            throw std::logic_error("Current state is invalid.");
        // Looked up before anything is left, so an unknown class throws with the current state
        // still in place.
        State* state = GetState(type);
        if (!state)
            throw std::invalid_argument("FSM '" + FullName() + "' can not change state to '" + TypeName(type) +
                                        "' which is not exist.");
        // The old state is still the current one during OnLeave and can still read how long it
        // lasted.
        currentState->OnLeave(*this, false);
        Enter(*state);
    }

    bool HasData(const std::string& dataName) const { return datas.contains(Valid(dataName)); }
    // Gives a copy, or an empty Value if there is no data of that name, so changing the result
    // does not change the machine's data.
    Value GetData(const std::string& dataName) const
    {
        auto found = datas.find(Valid(dataName));
        return found == datas.end() ? Value() : found->second;
    }
    template <class Data> Data GetData(const std::string& dataName) const { return GetData(dataName).Or(Data()); }
    void SetData(const std::string& dataName, Value data) { datas[Valid(dataName)] = std::move(data); }
    bool RemoveData(const std::string& dataName) { return datas.erase(Valid(dataName)) > 0; }

    void Update(float elapseSeconds, float realElapseSeconds) override
    {
        if (!currentState)
            return;
        // Added before the call, so with steps of 0.02 the first OnUpdate of a state already sees
        // 0.02 and not 0.
        currentStateTime += elapseSeconds;
        currentState->OnUpdate(*this, elapseSeconds, realElapseSeconds);
    }

    void Shutdown() override
    {
        if (isDestroyed)
            return;
        // Set before the states are told, so that a state which destroys its machine while it ends
        // comes back here and returns at once.
        isDestroyed = true;
        if (currentState)
            currentState->OnLeave(*this, true);
        // From here on IsRunning is false, and OnDestroy finds no current state.
        currentState = nullptr;
        for (const std::unique_ptr<State>& state : states)
            state->OnDestroy(*this);
        // Cleared only now, as OnLeave and OnDestroy may still need the data.
        datas.clear();
        currentStateTime = 0;
    }

private:
    void Enter(State& state)
    {
        // Time and state are set before OnEnter because OnEnter may itself change state. The inner
        // change then leaves this state properly, and as nothing follows the call, its result
        // stands.
        currentStateTime = 0;
        currentState = &state;
        state.OnEnter(*this);
    }
    static const std::string& Valid(const std::string& dataName)
    {
        if (dataName.empty())
            throw std::invalid_argument("Data name is invalid.");
        return dataName;
    }

    // Not owned, so the owner must live until the machine has been shut down.
    T* owner;
    States states;
    // Points into states. It stays valid because the objects are held by pointer and none is
    // removed while the machine lives.
    State* currentState = nullptr;
    std::map<std::string, Value> datas;
};
