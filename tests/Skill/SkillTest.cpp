/*
 * Drives the skill tables, slots and screens through a test client and checks what the player
 * would see and the server would receive. The fixture makes the hero one class and plays that
 * class's recording; a test then pushes server messages, taps or drags, and compares labels, log
 * lines and sent requests. Sent requests pile up until takeSent hands them over, so a test has to
 * drain them before the step it wants to judge. The skill data is shared by the screens, so one
 * message can change both a slot and an open panel.
 */
#include "Script/GameConfig/HeroTables.h"
#include "Script/Skill/SkillDataCenter.h"
#include "tests/ClientTest.h"

using namespace testing;
using namespace SkillDataCenter;

namespace {
using Lines = std::vector<std::string>;

// The Fighter has 4012101 at level 6, 4013101 at 4 and 4014101 at its top in the slots 1 to 3 of five; 4017101 and
// 4015101 in no slot, and 4016101 not learnt. The Paladin has the same with 410 for 401, and three awakened skills.
class SkillTest : public ClientTest {
protected:
    // Each test starts as class 1, the Fighter; a test for another class calls become again, which
    // replaces the hero's class before its data is played.
    SkillTest() { become(1); }

    // The class is set before the recording plays, so that the played rows meet the right class.
    // The last line throws away the requests caused by the set-up; otherwise they would show up in
    // a test's first expectation.
    void become(int heroClass) {
        client.hero("class", heroClass);
        client.play("classes/" + std::to_string(heroClass));
        client.takeSent();
    }
    // Opening a screen asks for figures of the selected skill. Those requests are marked as
    // answered and dropped here; a test that wants to see them opens the screen itself and keeps
    // the result of answerAll.
    void open(const std::string& screen) {
        client.open(screen);
        answerAll();
    }
    // Marks the three kinds of request as answered without supplying any content, then drains the
    // sent list. The content has to come from figures or from a handler call.
    Lines answerAll() {
        for (const char* request : {"CSUserSkillDiffReq", "CSAddUserSkillReq", "CSGetUserSkillReq"})
            client.answered(request);
        return client.takeSent();
    }
    // The argument holds five numbers: skill, level, coins, exploit and required hero level. With
    // "4102101 7 500 60 31" level 7 costs 500 coins and 60 exploit and needs hero level 31. The
    // fixed tail contains the 150 and 90 that the screen shows as "Damage 150%, Skill Attack +90".
    void figures(const std::string& skillLevelAndPrice) {
        client.run("call PushDiffInfoToLua " + skillLevelAndPrice + " 12 0 150 1 2 90 0 0 0 0 0 0 0 0 0 0 0 0 0");
    }
    // at(0) throws when the label has no text, so an absent label ends the test instead of
    // comparing as an empty string.
    std::string text(const std::string& label) const { return client.textsIn(label).at(0); }

    // Builds the exact line that takeSent returns, so the field names, their order and the spaces
    // all matter.
    static std::string request(const std::string& name, int skillId, int level) {
        return name + " skill_id: " + std::to_string(skillId) + " level: " + std::to_string(level);
    }
    static std::string diff(int skillId, int level) { return request("CSUserSkillDiffReq", skillId, level); }
    static std::string add(int skillId, int level) { return request("CSAddUserSkillReq", skillId, level); }
    // A skill_id of 0 stands for emptying the slot, as the drops below use it.
    static std::string slot(int number, int skillId) {
        return "CSSetSkillSlotReq slot: " + std::to_string(number) + " skill_id: " + std::to_string(skillId);
    }
};
}  // namespace

TEST_F(SkillTest, EveryClassListsItsSkillsByUnlockLevel) {
    // The order follows the unlock level and not the id, which is why 4017101 comes before
    // 4015101. Six skills at four to a page leave two for page 2; at six to a page, page 2 is
    // empty.
    EXPECT_THAT(GetOnePageIdList(1, 6), ElementsAre(4012101, 4013101, 4014101, 4017101, 4015101, 4016101));
    EXPECT_THAT(GetOnePageIdList(2, 4), ElementsAre(4015101, 4016101));
    EXPECT_THAT(GetOnePageIdList(2, 6), IsEmpty());
    EXPECT_THAT(*GetOneSkillAttruibte(4015101), ElementsAre("14", "4", "3"));
    // The range runs past both ends on purpose: 0, 13 and 14 must not yield a full table, while 1
    // to 12 must each have at least six skills.
    for (int type = 0; type <= 14; ++type) {
        client.hero("class", type);
        client.call("SkillDataCenterInitData");
        EXPECT_EQ(DataTable().size() >= 6, type >= 1 && type <= 12) << type;
        // Two neighbouring classes share the skills of the odd one: for class 8 the rows carry
        // role_type 7, as they do for class 7.
        for (const SkillBasicData& skill : DataTable())
            EXPECT_EQ(skills_ui[skill.SkillID].number("role_type"), type % 2 ? type : type - 1);
    }
    EXPECT_EQ(client.run("call GetOneSkillIconName 7"), client.run("call GetOneSkillIconName -1"));
    EXPECT_THAT(client.run("call GetOneSkillIconName 4951101"), HasSubstr("SKILL_THUNDER1"));
}

TEST_F(SkillTest, ALevelPushKeepsTheTopLevelThatItDoesNotName) {
    // The first push names no top level. The skill must keep the one it had, 10, so level 9 is not
    // yet the top. 4042101 is no skill of this class, and its push must leave it unknown, with
    // level -1.
    client.run("call PushSkillItemToDataCenter 4012101 9\ncall PushSkillItemToDataCenter 4042101 3 10");
    EXPECT_FALSE(IsUptoMaxLevel(4012101));
    EXPECT_EQ(GetOneSkillLevel(4042101), -1);
    // A skill that is not learnt must not count as finished, although no level above it has been
    // named either.
    EXPECT_FALSE(IsUptoMaxLevel(4016101));
    client.run("call PushSkillItemToDataCenter 4016101 1");
    EXPECT_TRUE(IsUptoMaxLevel(4016101));
}

TEST_F(SkillTest, ASkillTakesTheFirstFreeSlotOnce) {
    client.run("call PushSkillSlotInfoToLua 5 4016101\ncall PushSkillSlotInfoToLua 5");  // without a skill: empty
    // Slots 1 to 3 are taken, so 4017101 gets slot 4 and 4015101 slot 5. 4012101 already sits in
    // slot 1, and for 4016101 no slot is left. All four calls return true, so only the requests
    // tell the cases apart.
    for (int skillId : {4012101, 4017101, 4015101, 4016101})
        EXPECT_THAT(client.call("EquipSkillToLeftSlot", {::Value(skillId)}), ElementsAre(::Value(true)));
    EXPECT_THAT(client.takeSent(), ElementsAre(slot(4, 4017101), slot(5, 4015101)));
}

TEST_F(SkillTest, TheMarkOfANewSkillLastsUntilTheScreenOpens) {
    // The data is loaded again right after the mark is set, to prove that a reload does not wipe
    // it.
    client.run("call SetNewSkillId 4016101\ncall SkillDataCenterInitData");
    EXPECT_EQ(getNewSkillId(), 4016101);
    client.call("onSkillUpgradeButtonClicked");
    EXPECT_EQ(getNewSkillId(), 0);
    // Setting and clearing use the same attribute key, first with the skill and then with 0, so
    // the server's copy follows the mark.
    EXPECT_THAT(client.takeSent(), ElementsAre("CSAttributesSetReq key: 1200010 value: 4016101",
                                               "CSAttributesSetReq key: 1200010 value: 0"));
}

TEST_F(SkillTest, DropsTellTheServerEachSlotInTheirOrder) {
    // The rows depend on each other: each drop starts from the slots that the one before left
    // behind, so they can't be reordered or removed singly. skillBtn_N is entry N of the list and
    // skillIconBtn_N is slot N.
    const struct {
        const char *from, *to;
        Lines sent;
    } drops[] = {
        {"skillBtn_2", "skillIconBtn_4", {slot(2, 0), slot(4, 4013101)}},
        {"skillBtn_4", "skillIconBtn_5", {slot(5, 4017101)}},
        {"skillBtn_4", "skillIconBtn_5", {}},
        {"skillBtn_1", "skillIconBtn_3", {slot(3, 4012101), slot(1, 4014101)}},
        {"skillBtn_5", "skillIconBtn_3", {slot(3, 4015101)}},
        {"skillIconBtn_1", "skillIconBtn_2", {slot(1, 0), slot(2, 4014101)}},
        {"skillIconBtn_2", "skillIconBtn_3", {slot(2, 4015101), slot(3, 4014101)}},
    };
    client.call("onSkillUpgradeButtonClicked");
    client.takeSent();
    // From slots 4012101, 4013101, 4014101, 0, 0, the first drop moves 4013101 from slot 2 to 4.
    // The fourth exchanges slots 1 and 3. The fifth puts 4015101 over 4012101, which then has no
    // slot. After the last one the slots hold 0, 4015101, 4014101, 4013101, 4017101.
    for (const auto& [from, to, sent] : drops) {
        client.drag(from, to);
        EXPECT_EQ(client.takeSent(), sent) << from << " on " << to;
    }
    EXPECT_THAT(client.textOf("skillIconBtn_1"), Not(HasSubstr("SKILL")));
    EXPECT_THAT(client.textOf("skillIconBtn_2"), HasSubstr("SWORDSMAN_IRON"));
    EXPECT_THROW(client.drag("skillIconBtn_1", "skillIconBtn_2"), ClientError);  // empty
    EXPECT_THROW(client.drag("skillBtn_6", "skillIconBtn_1"), ClientError);      // not learnt
    // Each pair names a place outside the six list entries or the five slots. Such calls still
    // return true, so the empty list of requests is the proof that nothing moved.
    for (const char* stray : {"ListItemDragToSLotItem 1 6", "ListItemDragToSLotItem 7 1", "ListItemDragToSLotItem 0 -1",
                              "SlotItemToSelf 2 2147483647"})
        EXPECT_EQ(client.run(std::string("call ") + stray), "result: true\n");
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(SkillTest, TheBaseScreenPagesItsListAndDescribesTheSelection) {
    become(5);
    open("SkillEquipLayer");
    EXPECT_EQ(text("skillExplainContent"), GetSkillDescription(4072101));
    EXPECT_THAT(client.textOf("skillBtn_6"), HasSubstr("ICON_UNLOCK"));
    // Six entries fill a page here, so the seventh skill stands alone on page 2. Its frame button
    // is still number 7, because the numbers run on through the whole list.
    client.swipe("skillItemsScrollPage", "next");
    EXPECT_THAT(client.textsIn("skillItemsScrollPage"), UnorderedElementsAre("Dagger Dance", "Lv35"));
    client.tap("skillFrameBtn_7");
    EXPECT_EQ(text("skillExplainContent"), GetSkillDescription(4078101));
    EXPECT_FALSE(client.sees("MoneyLabel"));
    client.run("event GM_NETWORK_DISCONNCT");
    EXPECT_FALSE(client.isOpen("SkillEquipLayer"));
}

TEST_F(SkillTest, AwakenedSkillsFollowThoseOfTheClass) {
    become(7);
    client.run("call updateEquipedAwakeSkill 4921101");
    open("SkillUpgradeLayer");
    EXPECT_THAT(client.textOf("skillIconBtn_6"), HasSubstr("SKILL_FIRE1"));
    // This screen shows four to a page: page 2 holds entries 5 to 8, the last two of them
    // awakened. With six class skills and three awakened ones, the ninth falls on page 3.
    client.swipe("skillItemsScrollPage", "next");
    EXPECT_THAT(
        client.textsIn("skillItemsScrollPage"),
        ElementsAre("Oath of Steel", "Lv1", "Sanctuary", "Lv0", "Judgement of Thunder", "Lv2", "Phoenix Fire", "Lv6"));
    client.tap("skillFrameBtn_7");
    EXPECT_EQ(text("skillExplainContent"), "Stronger lightning strikes the enemies.");
    EXPECT_EQ(text("LEVEL_NEXT_DETAIL"), "The lightning leaps from one enemy to the next.");
    client.tap("skillFrameBtn_8");
    EXPECT_EQ(text("LEVEL_NEXT_DETAIL"), "This skill is fully awakened.");
    EXPECT_FALSE(client.sees("LEVEL_NEXT"));
    // An awakened skill can't go into an ordinary slot, and its upgrade button leads to another
    // screen. Since open has drained the list, the empty result also shows that selecting awakened
    // skills asks for no figures.
    client.drag("skillBtn_8", "skillIconBtn_1");
    client.tap("UPGRADE_BTN");
    EXPECT_TRUE(client.isOpen("AwakeSkillLayer"));
    EXPECT_THAT(client.takeSent(), IsEmpty());
    client.run("call updateAwakeSkillSlot 4911101");
    EXPECT_THAT(client.textOf("skillIconBtn_6"), HasSubstr("SKILL_WATER1"));
}

TEST_F(SkillTest, ADragFromTheAwakenedSlotLosesNoSkill) {
    become(7);
    open("SkillUpgradeLayer");
    // Slot 6 shows the awakened skill and lies outside the five ordinary slots. Dragging from it
    // must not treat it as empty and so clear slot 1, which keeps 4102101.
    client.drag("skillIconBtn_6", "skillIconBtn_1");
    EXPECT_THAT(client.takeSent(), IsEmpty());
    EXPECT_EQ(GetOneSlotSkillId(1), 4102101);
    EXPECT_EQ(client.run("call UpgradeSlotItemToSelf 6 1"), "result: true\n");
}

TEST_F(SkillTest, TheUpgradeIsRefusedForLevelThenCoinsThenExploit) {
    become(7);
    // Both amounts lie one below the later price of 500 coins and 60 exploit, and are set before
    // the screen opens. The selected skill is at level 6, so the figures for 6 and 7 are asked
    // for.
    client.run("hero coin 499\nhero exploit 59\nopen SkillUpgradeLayer");
    EXPECT_THAT(answerAll(), ElementsAre(diff(4102101, 6), diff(4102101, 7)));
    client.tap("UPGRADE_BTN");  // no price is known yet
    EXPECT_THAT(client.takeSent(), ElementsAre(add(4102101, 7)));
    figures("4102101 7 500 60 31");
    EXPECT_EQ(text("LEVEL_NEXT_DETAIL"), "Damage 150%, Skill Attack +90");
    // Only the figures for level 7 have arrived, so the part for the level already reached stays
    // hidden.
    EXPECT_FALSE(client.sees("LEVEL_REACHED"));
    client.tap("UPGRADE_BTN");
    EXPECT_EQ(logged("message: Your hero's level is too low for this upgrade."), 1);
    // The required level drops from 31 to 30, which the hero meets, so the same tap now gets as
    // far as the coins, 499 of 500.
    figures("4102101 7 500 60 30");
    client.tap("UPGRADE_BTN");
    EXPECT_EQ(logged("message: You don't have enough Coins!"), 1);
    // The coins now suffice, but 59 exploit is short of 60. That opens a question instead of a
    // message, and "no" must leave nothing sent.
    client.run("hero coin 500\ntap UPGRADE_BTN\ntap no");
    EXPECT_THAT(client.takeSent(), IsEmpty());
    // Having exactly the price is enough.
    client.run("hero exploit 60\ntap UPGRADE_BTN");
    EXPECT_EQ(text("HOLD_MATERIAL_QUANTITY"), "60");
    EXPECT_THAT(client.takeSent(), ElementsAre(add(4102101, 7)));
    client.run("hero exploit 0\ntap UPGRADE_BTN\ntap yes");
    EXPECT_FALSE(client.isOpen("SkillUpgradeLayer"));
    EXPECT_EQ(logged("ShowHunterDungeonLayer true"), 1);
}

TEST_F(SkillTest, AtTheTopLevelThereIsNoNextOne) {
    become(7);
    open("SkillUpgradeLayer");
    client.tap("skillFrameBtn_3");
    // At level 10 of 10 only the current figures are asked for; a request for level 11 would be
    // wrong. The label for the next level then carries the same text as the refusal.
    EXPECT_THAT(answerAll(), ElementsAre(diff(4104101, 10)));
    client.tap("UPGRADE_BTN");
    EXPECT_EQ(logged("message: " + text("LEVEL_NEXT_DETAIL")), 1);
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(SkillTest, OnlyTheNextLevelIsTakenAsAnUpgrade) {
    become(7);
    open("SkillUpgradeLayer");
    // The skill is at level 4, so a reply with 6 is rejected and 5 accepted. The single sound at
    // the end shows that the rejected reply had no effect there.
    EXPECT_EQ(client.run("call handleMsgAddUserSkillRsp 4103101 6 10"), "result: false\n");
    EXPECT_EQ(client.run("call handleMsgAddUserSkillRsp 4103101 5 10"), "result: true\n");
    EXPECT_THAT(answerAll(), ElementsAre("CSGetUserSkillReq own: true", diff(4103101, 5), diff(4103101, 6)));
    EXPECT_THAT(client.textsIn("skillItemsScrollPage"), Contains("Lv5"));
    EXPECT_EQ(logged("playEffect 350006"), 1);
}

TEST_F(SkillTest, OnlyTheSelectedSkillFillsTheDetails) {
    become(7);
    client.hero("coin", 500);
    open("SkillUpgradeLayer");
    figures("4102101 6 0 0 0");
    figures("4102101 7 500 0 1");
    // Neither skill is the selected one. Their figures still arrive, but 4102101 must keep its
    // level 6, its texts and its price.
    client.run("call handleMsgAddUserSkillRsp 4103101 5 10\ncall handleMsgAddUserSkillRsp 4105101 2 2");
    answerAll();
    figures("4103101 5 0 0 0");
    figures("4103101 6 900 0 1");
    EXPECT_EQ(text("LEVEL_REACHED_LEVEL"), "Lv.6");
    EXPECT_EQ(text("LEVEL_NEXT_DETAIL"), "Damage 150%, Skill Attack +90");
    EXPECT_EQ(text("COST_GOLD_QUANTITY"), "500");
    // The hero has 500 coins: the selected skill's price allows the upgrade, while the 900 of the
    // other skill would refuse it.
    client.tap("UPGRADE_BTN");
    EXPECT_THAT(client.takeSent(), ElementsAre(add(4102101, 7)));

    // The old price disappears with the new level and returns only with the figures for level 8,
    // so 500 is never shown for the wrong step.
    client.run("call handleMsgAddUserSkillRsp 4102101 7 10");
    EXPECT_FALSE(client.sees("COST_GOLD_QUANTITY"));
    figures("4102101 8 700 0 1");
    EXPECT_EQ(text("COST_GOLD_QUANTITY"), "700");
}

TEST_F(SkillTest, DueSkillsAreAskedForUntilTheServerAnswers) {
    client.run("call PushSkillItemToDataCenter 4015101 0\nhero level 19\nhero level 20\nhero level 30");
    // The repeated entry is deliberate: two separate requests for 4015101 are needed, because no
    // reply came between levels 20 and 30. The matcher allows other requests and any order.
    EXPECT_THAT(client.takeSent(), IsSupersetOf({add(4015101, 1), add(4015101, 1), add(4016101, 1)}));
    // The reply ends the asking for 4015101, while the unanswered 4016101 is asked for again.
    client.run("call handleMsgAddUserSkillRsp 4015101 1 10\ncall CheckWhetherNewSkillUnLockWhenHeroLevelUp");
    EXPECT_THAT(client.takeSent(), ElementsAre(add(4016101, 1)));
    EXPECT_THAT(client.show(), HasSubstr("busy: CSAddUserSkillReq"));
}

TEST_F(SkillTest, TheLearnPanelLeadsAnAdvancedClassToItsOwnScreen) {
    become(7);
    client.call("BackToSkillLearnPanelBtnClick");
    answerAll();
    client.tap("equipBtn");
    EXPECT_TRUE(client.isOpen("SkillUpgradeLayer"));
    EXPECT_THAT(answerAll(), ElementsAre(diff(4102101, 6), diff(4102101, 7)));  // the mark of a new skill stays
}

TEST_F(SkillTest, TheLearnPanelLearnsUpgradesAndLeadsToTheSlots) {
    // At level 29 the sixth skill, unlocked at 30, is still out of reach, which the refusal below
    // relies on.
    client.hero("level", 29);
    client.takeSent();
    client.call("BackToSkillLearnPanelBtnClick");
    EXPECT_THAT(answerAll(), ElementsAre(diff(4012101, 6), diff(4012101, 7)));
    client.tap("upLevelBtn");
    // The success message comes twice, yet the list and the figures for levels 7 and 8 are
    // requested once.
    client.run("call handleMsgAddUserSkillRsp 4012101 7 10\ncall SkillLevelUpSucMessage\ncall SkillLevelUpSucMessage");
    EXPECT_THAT(answerAll(),
                ElementsAre(add(4012101, 7), "CSGetUserSkillReq own: true", diff(4012101, 7), diff(4012101, 8)));
    EXPECT_EQ(text("upgradeBtnLabel"), "Upgrade");

    EXPECT_THAT(client.textsIn("leftScrollList[5]"), ElementsAre("Lv30", "Invincible"));
    // List cells count from 0, so cell 5 is the sixth skill. It is not learnt, so there are only
    // figures for level 1 to ask for.
    client.run("swipe leftScrollList end\ntap leftScrollList[5]");
    EXPECT_THAT(answerAll(), ElementsAre(diff(4016101, 1)));
    // The tap at level 29 is refused. The level-up may then send requests of its own, which are
    // answered and dropped, so the next tap's request stands alone.
    client.run("tap upLevelBtn\nhero level 30");
    answerAll();
    client.tap("upLevelBtn");
    EXPECT_THAT(answerAll(), ElementsAre(add(4016101, 1)));
    client.tap("leftScrollList[2]");
    EXPECT_THAT(answerAll(), ElementsAre(diff(4014101, 10)));
    client.run("tap upLevelBtn\ntap equipBtn");
    EXPECT_EQ(logged("message: Your hero's level is too low to learn this skill."), 1);
    EXPECT_EQ(logged("message: This skill has reached its highest level."), 1);
    EXPECT_FALSE(client.isOpen("SkillSelectLayer"));
    EXPECT_TRUE(client.isOpen("SkillEquipLayer"));
}
