/*
 * Fills a scroll list with the notes of the given channels and keeps it current. At creation the
 * page registers with the chat store and shows the newest stored notes; afterwards each notice
 * adds a row at the end. The observer key is the object's address, which onGone() removes from the
 * store again.
 */
#include "Script/Chat/ChatShowPage.h"

#include <algorithm>
#include <deque>
#include <functional>

#include "Script/Chat/ChatListItem.h"
#include "Script/Chat/ChatMsg.h"
#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"

namespace {
constexpr size_t kRowsAtOpening = 10, kMostRows = 20;

class ChatShowPage : public Object {
public:
    ChatShowPage(UIScrollList& list, ChatPageStyle style) : list_(&list), style_(std::move(style)) {
        hold();
        std::deque<ChatNoteInfo> stored;
        for (const std::string& channel : style_.channels) {
            registerUINoteNotice(channel, std::bind_front(&ChatShowPage::onReceivedNewNote, this), this);
            if (const auto* notes = getNotesStore(channel)) stored.insert(stored.end(), notes->begin(), notes->end());
        }
        // The channels are stored apart, and noteIndex merges them in order of arrival. Three
        // channels of 10 notes give 30, of which the last 10 get rows.
        std::ranges::sort(stored, {}, &ChatNoteInfo::noteIndex);
        while (stored.size() > kRowsAtOpening) stored.pop_front();
        for (const ChatNoteInfo& note : stored) showSingleNote(note);
    }

private:
    void onGone() override { unregisterUINoteNotice(this); }

    void onReceivedNewNote(const ChatNoteInfo& note) {
        // The list is held weakly, as it may go before the page does.
        if (!list_) return;
        // A 21st note pushes out the oldest row, so the count stays at 20.
        if (rows_.size() == kMostRows) {
            list_->removeItem(rows_.front().get());
            rows_.pop_front();
        }
        showSingleNote(note);
    }

    void showSingleNote(const ChatNoteInfo& note) {
        Node* row = createChatListItem(note, list_->getContentSize().width / uiScale(), style_);
        rows_.emplace_back(list_->AddBaseItem(row->getContentSize(), row));
        // Scrolls to the newest row: a content height of 500 in a view of 300 gives an offset of
        // 200. Content that fits is not scrolled.
        const float beyondView = list_->getContentSize().height - list_->getViewSize().height;
        if (beyondView > 0) list_->setStartOffset({0, beyondView});
    }

    Weak<UIScrollList> list_;
    ChatPageStyle style_;
    std::deque<Weak<Control>> rows_;  // oldest first
};
}  // namespace

Object* createChatShowPage(Layout* layout, const ChatPageStyle& style) {
    return new ChatShowPage(Controls(layout).list(style.list), style);
}

void destroyChatShowPage(Object* page) { page->destroy(); }
