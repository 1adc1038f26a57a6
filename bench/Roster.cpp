/*
 * Makes the sample roster and reads it back with the protobuf library's generated classes, as the
 * yardstick for the client's own reading. The values follow from the companion's number alone, so
 * equal counts give equal rosters. The large reply is built at its first use and shared by both
 * readers.
 */
#include "bench/Roster.h"

#include "bench/Measure.h"
#include "cs_core.pb.h"

bytes rosterReply(int companions) {
    CSGetFairyListRsp reply;
    reply.set_userid(100001);
    reply.set_reg_time(1700000000);
    reply.set_channel_id(701);
    for (int number = 0; number < companions; ++number) {
        FairyInfo* fairy = reply.add_fairy_infos();
        fairy->set_fairy_pos(100 + number);
        // There are 131 kinds: companion 130 gets 2131 and companion 131 begins again with 2001.
        fairy->set_fairy_id(2001 + number % 131);
        fairy->set_fairy_born_time(1700000000 + number);
        fairy->set_fairy_effectiveness(123456 + number);
        fairy->mutable_fairy_basic()->set_fairy_lv(number % 100);
        fairy->mutable_fairy_basic()->set_fairy_exp(number * 1000);
        for (int key = 1; key <= 7; ++key) {
            auto* value = fairy->add_fairy_attrs();
            value->set_key(key);
            value->set_value(number * key);
        }
        for (int fetter = 1; fetter <= 4; ++fetter) fairy->add_fairy_rel_ids(20011 + fetter);
        for (int skill = 0; skill < 3; ++skill) {
            auto* about = fairy->add_fairy_skills();
            // Companion 5 gets the skills 3005, 4005 and 5005.
            about->set_id(3000 + skill * 1000 + number);
            about->set_val(skill);
        }
    }
    const std::string data = reply.SerializeAsString();
    return bytes(data.begin(), data.end());
}

const bytes& largeReply() {
    static const bytes data = rosterReply(300);
    return data;
}

void parseLargeReply() {
    CSGetFairyListRsp reply;
    reply.ParseFromArray(largeReply().data(), static_cast<int>(largeReply().size()));
    sink = reply.fairy_infos_size();
}

int64_t readLargeReplyOnArena() {
    // The arena frees the whole message at once when the function ends, so only the sum may leave
    // it.
    google::protobuf::Arena arena;
    auto* reply = google::protobuf::Arena::CreateMessage<CSGetFairyListRsp>(&arena);
    reply->ParseFromArray(largeReply().data(), static_cast<int>(largeReply().size()));
    int64_t sum = reply->userid();
    for (const FairyInfo& fairy : reply->fairy_infos()) {
        // readByName adds up the same fields and the two sums are compared, so a change here needs
        // the same change there.
        sum += fairy.fairy_pos() + fairy.fairy_id() + fairy.fairy_effectiveness();
        sum += fairy.fairy_basic().fairy_lv() + fairy.fairy_basic().fairy_exp();
        for (const auto& value : fairy.fairy_attrs()) sum += value.key() + value.value();
        for (const auto& skill : fairy.fairy_skills()) sum += skill.id() + skill.val();
    }
    return sum;
}
