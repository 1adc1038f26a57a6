/*
 * Holds the project's protobuf codec against the protobuf library, then checks its own interface.
 * For the comparison, one schema built at run time is given to both; random messages, damaged
 * copies of them and plain random bytes then go through expectSame, which demands the same verdict
 * and the same content. The later tests use messages of the real protocol to fix how fields are
 * read by name, how long nested messages live and what the errors say.
 */
#include <random>

#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/dynamic_message.h>
#include <google/protobuf/text_format.h>
#include <google/protobuf/util/message_differencer.h>

#include "runtime/protobuf/Message.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "tests/ClientTest.h"

namespace {

// A message with every type of field, single, repeated and packed; it nests in itself.
google::protobuf::FileDescriptorProto everyType() {
    google::protobuf::FileDescriptorProto file;
    file.set_name("every_type.proto");
    file.set_syntax("proto2");
    auto* kind = file.add_enum_type();
    kind->set_name("Kind");
    // The numbers have a gap, so damaged bytes can carry an enumeration value, such as 3, that the
    // schema doesn't know.
    for (int number : {0, 1, 7}) {
        auto* value = kind->add_value();
        value->set_name("KIND_" + std::to_string(number));
        value->set_number(number);
    }
    auto* message = file.add_message_type();
    message->set_name("EveryType");
    using Field = google::protobuf::FieldDescriptorProto;
    int number = 1;
    for (int type = Field::TYPE_DOUBLE; type <= Field::TYPE_SINT64; ++type) {
        // A group needs a nested type of its own, so it is added after the loop.
        if (type == Field::TYPE_GROUP) continue;
        for (int form = 0; form < 3; ++form) {  // single, repeated, packed
            const bool isText = type == Field::TYPE_STRING || type == Field::TYPE_BYTES || type == Field::TYPE_MESSAGE;
            // Only numbers, flags and enumerations can be packed; the library would reject a
            // packed text or message field.
            if (form == 2 && isText) continue;
            auto* field = message->add_field();
            field->set_name("f" + std::to_string(type) + "_" + std::to_string(form));
            // Strings get the numbers 1000 and 1001, far from the rest, so that large field
            // numbers are covered and the others still count up without a gap.
            field->set_number(type == Field::TYPE_STRING ? 1000 + form : number++);
            field->set_type(static_cast<Field::Type>(type));
            field->set_label(form == 0 ? Field::LABEL_OPTIONAL : Field::LABEL_REPEATED);
            // The type name is the message itself, which is what allows nesting to any depth.
            if (type == Field::TYPE_MESSAGE) field->set_type_name(".EveryType");
            if (type == Field::TYPE_ENUM) field->set_type_name(".Kind");
            if (form == 2) field->mutable_options()->set_packed(true);
        }
    }
    auto* group = message->add_nested_type();
    group->set_name("Grouped");
    auto* inner = group->add_field();
    inner->set_name("number");
    inner->set_number(1);
    inner->set_type(Field::TYPE_INT32);
    inner->set_label(Field::LABEL_OPTIONAL);
    auto* field = message->add_field();
    field->set_name("grouped");
    field->set_number(number++);
    field->set_type(Field::TYPE_GROUP);
    field->set_type_name(".EveryType.Grouped");
    field->set_label(Field::LABEL_REPEATED);
    return file;
}

// The protobuf library's own run-time message, against which ours is held.
class MessageFuzzTest : public ClientTest {
protected:
    // Both sides learn the schema from the same description: ours as a serialized descriptor set,
    // the library's through its own pool. A difference found later therefore lies in the reading,
    // not in the schema.
    MessageFuzzTest() {
        google::protobuf::FileDescriptorSet set;
        *set.add_file() = everyType();
        const std::string encoded = set.SerializeAsString();
        EXPECT_TRUE(ProtobufCodec::registerDescriptorSet(bytes(encoded.begin(), encoded.end())));
        type = pool.BuildFile(everyType())->FindMessageTypeByName("EveryType");
    }

    // The caller owns the message, but it must go before the factory, which holds the prototype
    // that it was made from.
    std::unique_ptr<google::protobuf::Message> fresh() {
        return std::unique_ptr<google::protobuf::Message>(factory.GetPrototype(type)->New());
    }

    // Gives 0 to end - 1. The end must be above 0, since the remainder by 0 is undefined.
    int below(int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); }

    // Puts up to 7 randomly picked fields into the message, calling itself for nested ones. The
    // same field may come up twice: a repeated one then grows, a single one is overwritten or
    // merged.
    void fill(google::protobuf::Message& message, int depth) {
        const auto* reflection = message.GetReflection();
        for (int count = below(8); count > 0; --count) {
            const auto* field = type->field(below(type->field_count()));
            // A group has a descriptor of its own, and the field just picked belongs to EveryType,
            // so using it through the group's reflection would be an error. Groups therefore stay
            // empty.
            if (message.GetDescriptor() != type) return;
            if (field->cpp_type() == google::protobuf::FieldDescriptor::CPPTYPE_MESSAGE) {
                // The outermost message has depth 0, so the deepest one filled has depth 4;
                // without a limit the recursion could run on for long.
                if (depth < 4)
                    fill(field->is_repeated() ? *reflection->AddMessage(&message, field)
                                              : *reflection->MutableMessage(&message, field),
                         depth + 1);
                continue;
            }
            // Values are written in the library's text format, which spares a setter for each
            // type. Numbers stay below 2000000000, so they fit a signed 32-bit field as well as
            // the wider ones.
            const std::string value = field->cpp_type() == google::protobuf::FieldDescriptor::CPPTYPE_STRING
                                          ? "\"a" + std::to_string(below(1000)) + "\""
                                      : field->cpp_type() == google::protobuf::FieldDescriptor::CPPTYPE_BOOL ? "true"
                                      : field->cpp_type() == google::protobuf::FieldDescriptor::CPPTYPE_ENUM
                                          ? "KIND_7"
                                          : std::to_string(random() % 2000000000u);
            // Parsing clears its target, so each value goes into a message of its own and is then
            // merged into the one being filled.
            auto part = fresh();
            ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(field->name() + ": " + value, part.get()));
            message.MergeFrom(*part);
        }
    }

    // Both take the bytes or both refuse them, and both find the same in them.
    void expectSame(const bytes& data) {
        auto library = fresh();
        const bool libraryTakes = library->ParsePartialFromArray(data.data(), static_cast<int>(data.size()));
        auto ours = ProtobufCodec::decode("EveryType", data);
        // The bytes are printed on failure, since they are all that is needed to repeat the case.
        ASSERT_EQ(ours.has_value(), libraryTakes) << testing::PrintToString(data);
        if (!ours) return;
        // The library keeps fields that the schema doesn't know, and the comparison would count
        // them as differences; only known fields are to be compared.
        library->DiscardUnknownFields();
        // Our result is encoded again and read by the library, so that two messages of the same
        // kind can be compared. This puts our encoder to the test along with the decoder.
        const bytes encoded = ProtobufCodec::encode("EveryType", ours->fields());
        auto found = fresh();
        ASSERT_TRUE(found->ParseFromArray(encoded.data(), static_cast<int>(encoded.size())));
        google::protobuf::util::DefaultFieldComparator comparator;
        // Random bytes in a float or double field can form a NaN, which isn't equal even to itself
        // and would fail the comparison although both sides read the same.
        comparator.set_treat_nan_as_equal(true);
        google::protobuf::util::MessageDifferencer differencer;
        differencer.set_field_comparator(&comparator);
        ASSERT_TRUE(differencer.Compare(*found, *library)) << testing::PrintToString(data);
    }

    google::protobuf::DescriptorPool pool;
    // Declared after the pool because it takes its address. Members are destroyed in reverse
    // order, so the factory goes first, while the descriptors it uses still exist.
    google::protobuf::DynamicMessageFactory factory{&pool};
    const google::protobuf::Descriptor* type;
    // The fixed seed makes each run try the same cases, so a failure comes back when the test is
    // repeated.
    std::mt19937 random{20260101};
};
}  // namespace

TEST_F(MessageFuzzTest, ReadsWholeAndDamagedBytesAsTheLibraryDoes) {
    for (int round = 0; round < 3000; ++round) {
        auto message = fresh();
        fill(*message, 0);
        const std::string whole = message->SerializeAsString();
        bytes data(whole.begin(), whole.end());
        // An ASSERT inside a helper leaves only that helper. This wrapper ends the test as well,
        // so one fault isn't followed by thousands of reports.
        ASSERT_NO_FATAL_FAILURE(expectSame(data));
        // Damage adds up: three rounds each overwrite one byte, and the fourth cuts the end off.
        // The place is below the size, so the cut removes at least one byte and may leave none.
        for (int damage = 0; damage < 4 && !data.empty(); ++damage) {
            const auto place = static_cast<size_t>(below(static_cast<int>(data.size())));
            if (damage == 3)
                data.resize(place);
            else
                data[place] = static_cast<unsigned char>(below(256));
            ASSERT_NO_FATAL_FAILURE(expectSame(data));
        }
    }
}

TEST_F(MessageFuzzTest, ReadsRandomBytesAsTheLibraryDoes) {
    for (int round = 0; round < 30000; ++round) {
        bytes data(static_cast<size_t>(below(24)));
        // Three bytes in four can be anything, the fourth is below 40. Small values serve as low
        // field tags and short lengths, so more of the data gets past the first few bytes.
        for (auto& byte : data) byte = static_cast<unsigned char>(below(4) ? below(256) : below(40));
        ASSERT_NO_FATAL_FAILURE(expectSame(data));
    }
}

TEST_F(MessageFuzzTest, DeepNestingIsRefusedNotFollowed) {
    bytes data;
    const auto tag = static_cast<unsigned char>(type->FindFieldByName("f11_0")->number() << 3 | 2);
    for (int depth = 0; depth < 60; ++depth) data.insert(data.begin(), {tag, static_cast<unsigned char>(data.size())});
    expectSame(data);
    bytes endless(200000, static_cast<unsigned char>(type->FindFieldByName("grouped")->number() << 3 | 3));
    expectSame(endless);
}

class MessageTest : public ClientTest {};

TEST_F(MessageTest, FieldsHaveTheirNamesDefaultsAndLists) {
    const Fields fields{{"exchange_item_id", 2700}, {"from_item_pos", std::vector<int>{3, 5}}};
    auto message =
        ProtobufCodec::decode("CSEquipmentComposeReq", ProtobufCodec::encode("CSEquipmentComposeReq", fields)).value();
    EXPECT_EQ(message.number("exchange_item_id"), 2700);
    EXPECT_THAT(message.numbers("from_item_pos"), testing::ElementsAre(3, 5));
    // A field that wasn't sent can still be read and gives its default of 0; only has() tells it
    // from a 0 that was sent.
    EXPECT_FALSE(message.has("multi"));
    EXPECT_EQ(message.number("multi"), 0);
    // The unset field isn't listed, so the two that were encoded are all there is.
    EXPECT_EQ(message.fields().size(), 2u);
}

TEST_F(MessageTest, NestedMessagesOutliveTheOneTheyCameWith) {
    // The decoded message is a temporary inside the lambda and is gone when it returns. The list
    // has to keep alive what its elements and their nested messages refer to.
    MessageList announcements = [] {
        const bytes data = ProtobufCodec::fromText(
            "CSAnnouncementRsp", R"(content { title: "Hello" context { text: "a" fontsize: 20 } } content {})");
        return ProtobufCodec::decode("CSAnnouncementRsp", data)->messages("content");
    }();
    ASSERT_EQ(announcements.size(), 2u);
    EXPECT_EQ(announcements[0].text("title"), "Hello");
    EXPECT_EQ(announcements[0].messages("context")[0].number("fontsize"), 20);
    EXPECT_TRUE(announcements[1].messages("context").empty());
    // There are two elements, so index 2 is one past the end; it throws instead of reading beyond
    // the list.
    EXPECT_THROW(announcements[2], MessageError);
}

TEST_F(MessageTest, EnumerationsGoByTheirNamesBothWays) {
    const bytes data = ProtobufCodec::encode("CSMagicCardReq", {{"card_passwd", "x"}, {"type", "EXCHANGE"}});
    EXPECT_EQ(ProtobufCodec::decode("CSMagicCardReq", data)->text("type"), "EXCHANGE");
    // A name that the enumeration lacks is refused when encoding, so a typing mistake never
    // becomes a number on the wire.
    EXPECT_THROW(ProtobufCodec::encode("CSMagicCardReq", {{"type", "EXCHANGED"}}), MessageError);
}

TEST_F(MessageTest, AMistypedNameOrValueIsAnErrorThatNamesIt) {
    auto complaint = [](auto call) -> std::string {
        try {
            call();
        } catch (const MessageError& error) {
            return error.what();
        }
        return "none";
    };
    // No bytes at all are a valid message with nothing set. The complaints about reading thus come
    // from the schema alone, not from what was received.
    const Message reply = ProtobufCodec::decode("CSChangeNameRsp", {}).value();
    const std::pair<std::string, std::string> cases[] = {
        {complaint([&] { reply.flag("result"); }), "CSChangeNameRsp has no field result"},
        {complaint([&] { reply.text("res"); }), "CSChangeNameRsp has no text res"},
        {complaint([&] { reply.messages("nick_name"); }), "CSChangeNameRsp has no message nick_name"},
        {complaint([] {
             ProtobufCodec::encode("CSChangeNameReq", {{"name", "x"}});
         }),
         "CSChangeNameReq has no field name"},
        {complaint([] {
             ProtobufCodec::encode("CSChangeNameReq", {{"nick_name", 5}});
         }),
         "CSChangeNameReq.nick_name can't be a number"},
        {complaint([] {
             // The name and the kind are right here, but 1099511627776 is too large for the field;
             // it must be refused, not shortened.
             ProtobufCodec::encode("CSErrorCode", {{"errcode", int64_t{1} << 40}});
         }),
         "CSErrorCode.errcode can't be 1099511627776"},
        {complaint([] { ProtobufCodec::encode("CSNoSuchReq", {}); }), "the protocol has no message CSNoSuchReq"},
    };
    // Both strings are printed on a mismatch, so the case that failed can be told by its text.
    for (const auto& [said, expected] : cases) EXPECT_EQ(said, expected);
}
