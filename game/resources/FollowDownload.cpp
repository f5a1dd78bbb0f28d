#include "game/resources/FollowDownload.h"

#include "game/framework/events/DownloadEventArgs.h"

namespace {

template <class News, class Answer> void Listen(Borrower& borrower, const std::string& key, Answer answer)
{
    borrower.SubscribeEvent(News::EventId, [key, answer = std::move(answer)](Object*, GameEventArgs& e) {
        const auto& news = static_cast<const News&>(e);
        if (news.DownloadKey == key)
            answer(news);
    });
}

} // namespace

void FollowDownload(Borrower& borrower, const std::string& key, DownloadAnswers answers)
{
    Listen<DownloadUpdateEventArgs>(borrower, key,
                                    [answer = std::move(answers.onUpdate)](const auto& e) { answer(e.Percent); });
    Listen<DownloadSuccessEventArgs>(borrower, key, [answer = std::move(answers.onSuccess)](const auto&) { answer(); });
    Listen<DownloadFailureEventArgs>(borrower, key, [answer = std::move(answers.onFailure)](const auto&) { answer(); });
}
