// The rules of the tower.
#include "Script/AresPagoda/AresPagodaClimb.h"
#include "Script/Common/Kit.h"

namespace {
// Fills a scroll list with the seven rules, one text node each. The texts are found by number, so
// a change in how many there are needs `kRules` and the localized texts to change together.
class AresPagodaExplanationLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        constexpr int kRules = 7;
        onTap("closeBt", [this] { closeWithClick(); });
        // This frame serves here just for its width, at which the rules are laid out. Without it
        // the loop does not run and the list stays empty.
        const Sprite* box = frameOf(kPpveSheet, "map_ui_ppve_FRAME_PAGODA_EXPLANATION_TEXT");
        for (int rule = 1; box && rule <= kRules; ++rule)
            addRule(localized(numbered("M_PAGODA_EXPLANATION", rule)), box->getContentSize().width);
    }

    void addRule(const std::string& text, float width) {
        UIScrollList& rules = list("textList");
        HtmlNode* rule = HtmlNode::create(width);
        rule->begin();
        rule->addLabel(text, 20, KJLinXin, kWhite);
        // Comes before the size is read in the next line, as the text has to be complete to be
        // measured.
        rule->finish();
        rules.AddBaseItem(rule->getContentSize(), rule);
        // Set after the node is in the list, so that the height AddBaseItem gave it is kept and
        // just the horizontal place changes.
        rule->setPosition({rules.getViewSize().width / 2, rule->getPosition().y});
    }
};

const ScreenStyle AresPagodaExplanationLayer::style{.tag = UITagTable::AresPagodaExplanationLayer,
                                                    .file = "AresPagodaExplanationLayer",
                                                    .layout = "AresPagodaExplanationLayout",
                                                    .zOrder = 30,
                                                    .dim = 180,
                                                    .closesOn = ClosesOn::nothing};

const Route route{UITagTable::AresPagodaExplanationLayer, [] { openScreen<AresPagodaExplanationLayer>(); }};
}  // namespace
