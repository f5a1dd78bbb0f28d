#pragma once

#include "engine/core/Ref.h"

#include <list>
#include <string>
#include <vector>

class UIForm;

// Hidden forms that wait for their end. Destroying many at once would be felt, so they go one by one, the oldest first.
// One that is wanted again before its turn is taken out, which saves loading it.
class RecycledForms {
public:
    // Whose forms they are.
    class Owner {
    public:
        virtual bool IsRegistered(const UIForm& form) const = 0;
        virtual void Forget(const std::string& name) = 0; // the next wish for such a form makes a new one
        virtual void Destroy(UIForm& form) = 0;

    protected:
        ~Owner() = default;
    };
    explicit RecycledForms(Owner& owner) : owner(owner) {}

    int Count() const { return static_cast<int>(waiting.size()); }
    bool Has(const UIForm& form) const;
    void Add(UIForm& form);
    bool Take(const UIForm& form); // false: it was not there
    void Update(float realElapseSeconds);
    void ReleaseAll(const std::vector<UIForm*>& keep);
    void Clear() { waiting.clear(); } // nothing is destroyed

    float interval = 2; // real seconds from one end to the next

private:
    static constexpr float StuckWarnSeconds = 10;

    struct Entry {
        Ref<UIForm> form;
        float waited = 0; // real seconds, without those in which an ad has the screen
    };
    using Entries = std::list<Entry>;

    void PurgeInvalid();
    void WarnOfStuck() const;
    void ReleaseOldest(const char* reason);
    void Drop(Entries::iterator entry, const char* reason);

    Owner& owner;
    Entries waiting;
    float sinceLast = 0;
};
