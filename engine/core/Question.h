#pragma once

#include "engine/core/Registration.h"

#include <list>
#include <stdexcept>
#include <string>

template <class Signature> class Question;

// Something that a lower folder asks and a later feature answers. Until then the usual answer holds.
//
//     static inline Question<bool()> IsCalendarLevel{[] { return false; }};      below: if (IsCalendarLevel()) …
//     ANSWER(LevelFirstWinUtil::IsCalendarLevel, [] { return … ; })              above, in the feature's .cpp
template <class Result, class... Arguments> class Question<Result(Arguments...)> {
public:
    using Function = std::function<Result(Arguments...)>;

    explicit Question(Function usual) : answers{std::move(usual)} {}

    Result operator()(Arguments... arguments) const
    {
        const Function answer = answers.back(); // it may be withdrawn while it is given
        return answer(std::forward<Arguments>(arguments)...);
    }

    // The newest answer serves, for as long as what this returns is kept.
    Registration Answer(Function function)
    {
        auto place = answers.insert(answers.end(), std::move(function));
        return Registration([this, place] { answers.erase(place); });
    }

    // That of a feature, for the whole run. With two of them the linker would choose.
    Registration AnswerForGood(const char* question, Function function)
    {
        if (answers.size() > 1)
            throw std::logic_error(std::string("Two features answer ") + question);
        return Answer(std::move(function));
    }

private:
    std::list<Function> answers;
};

#define ANSWER(question, ...)                                                                                          \
    [[maybe_unused]] static const ::Registration JOINED(answer, __LINE__) =                                            \
        (question).AnswerForGood(#question, __VA_ARGS__);
