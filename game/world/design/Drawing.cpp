#include "world/design/Drawing.h"

#include "core/xml.h"

#include <map>
#include <sstream>

namespace {

constexpr int lineHeight = 18, head = 60, gap = 130;
constexpr Vector2 view{1600, 900};

using Lines = std::vector<std::string>;

Lines linesOf(const LevelEditor& level, const PlatformGroupNode& node) {
    Lines lines;
    for (const int layout : node.platforms) {
        const bool exists = layout >= 0 && layout < int(level.platformSODatas.size());
        lines.push_back(exists ? level.platformSODatas[std::size_t(layout)].name : "no layout");
    }
    return lines;
}

Lines linesOf(const LevelEditor&, const GrodokAttackPatternNode& node) {
    Lines lines;
    for (const GrodokAttackPattern& one : node.patterns) {
        std::string row;
        for (const EnemyAttackTypes thrown : {one.left, one.mid, one.right}) row += ".rRg"[int(thrown)];
        lines.push_back(row);
    }
    return lines;
}

struct Box {
    Vector2 corner{0, 0}, size{0, 0};
    Lines lines;
};

// How many links lead there from where a way begins.
template<class Node> std::vector<int> stepsTo(const std::vector<Node>& nodes) {
    std::vector<int> steps(nodes.size(), -1), reached;
    for (std::size_t i = 0; i < nodes.size(); ++i)
        if (nodes[i].isStart()) steps[i] = 0, reached.push_back(int(i));
    for (std::size_t next = 0; next < reached.size(); ++next)
        for (const int link : nodes[std::size_t(reached[next])].toNextOUT)
            if (steps[std::size_t(link)] < 0)
                steps[std::size_t(link)] = steps[std::size_t(reached[next])] + 1, reached.push_back(link);
    return steps;
}

// A column for each step.
template<class Node> std::vector<Box> arrange(const LevelEditor& level, const std::vector<Node>& nodes) {
    const std::vector<int> steps = stepsTo(nodes);
    std::map<int, float> filled;
    std::vector<Box> boxes;
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        Box box;
        box.lines = linesOf(level, nodes[i]);
        box.size = Vector2(kindOfNode(nodes[i])->width, head + lineHeight * int(box.lines.size()));
        float& top = filled[steps[i]];
        box.corner = {(320 + gap) * steps[i], top};
        top += box.size.y + 2 * lineHeight;
        boxes.push_back(std::move(box));
    }
    return boxes;
}

pugi::xml_node add(pugi::xml_node parent, const char* element,
                   std::initializer_list<std::pair<const char*, std::string>> attributes) {
    pugi::xml_node added = parent.append_child(element);
    for (const auto& [name, value] : attributes) added.append_attribute(name) = value.c_str();
    return added;
}

std::string text(float number) { return std::to_string(int(number)); }

void write(pugi::xml_node picture, Vector2 place, const char* colour, const std::string& words) {
    add(picture, "text", {{"x", text(place.x)}, {"y", text(place.y)}, {"fill", colour}}).text() = words.c_str();
}

void drawBox(pugi::xml_node picture, const Box& box, const CanvasNode& node, std::string_view title) {
    add(picture, "rect",
        {{"x", text(box.corner.x)},
         {"y", text(box.corner.y)},
         {"width", text(box.size.x)},
         {"height", text(box.size.y)},
         {"rx", "6"},
         {"fill", "#333"}});
    write(picture, box.corner + Vector2(12, 22), "grey", std::string(title));
    write(picture, box.corner + Vector2(12, 22 + lineHeight), "white", node.name);
    for (std::size_t i = 0; i < box.lines.size(); ++i)
        write(picture, box.corner + Vector2(12, head + lineHeight * int(i)), "silver", box.lines[i]);
}

// From the right side of one node to the left side of the other, or, on the way back, the other way round.
void drawLink(pugi::xml_node picture, const Box& from, const Box& to, bool ahead, const std::string& colour,
              bool isNear) {
    const Vector2 begin = from.corner + Vector2(ahead ? from.size.x : 0, head / 2);
    const Vector2 end = to.corner + Vector2(ahead ? 0 : to.size.x, head / 2);
    const float bend = ahead ? gap : -gap;
    const std::string path = "M" + text(begin.x) + " " + text(begin.y) + "C" + text(begin.x + bend) + " " +
                             text(begin.y) + " " + text(end.x - bend) + " " + text(end.y) + " " + text(end.x) + " " +
                             text(end.y);
    add(picture, "path", {{"d", path}, {"stroke", colour}, {"fill", "none"}, {"opacity", isNear ? "1" : "0.2"}});
}

template<class Node>
std::string drawGraph(const LevelEditor& level, const std::vector<Node>& nodes, std::size_t focus) {
    const std::vector<Box> boxes = arrange(level, nodes);
    const Vector2 corner = boxes[focus].corner + boxes[focus].size / 2.f - view / 2.f;
    pugi::xml_document document;
    const pugi::xml_node picture =
        add(document, "svg",
            {{"xmlns", "http://www.w3.org/2000/svg"},
             {"width", text(view.x)},
             {"height", text(view.y)},
             {"viewBox", text(corner.x) + " " + text(corner.y) + " " + text(view.x) + " " + text(view.y)},
             {"font-family", "sans-serif"},
             {"font-size", "14"},
             {"style", "background: #222"}});
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        const auto drawLinks = [&](const std::vector<int>& links, bool ahead, const std::string& colour) {
            for (const int link : links)
                drawLink(picture, boxes[i], boxes[std::size_t(link)], ahead, colour, i == focus || link == int(focus));
        };
        drawLinks(nodes[i].toNextOUT, true, Node::forwardColour);
        drawLinks(nodes[i].toPreviousOut, false, "yellow");
    }
    for (std::size_t i = 0; i < nodes.size(); ++i) drawBox(picture, boxes[i], nodes[i], kindOfNode(nodes[i])->title);
    std::ostringstream out;
    document.save(out);
    return out.str();
}

}   // namespace

std::string FocusOnNode(const LevelEditor& level, const std::vector<PlatformGroupNode>& nodes, std::size_t node) {
    return drawGraph(level, nodes, node);
}

std::string FocusOnNode(const LevelEditor& level, const std::vector<GrodokAttackPatternNode>& nodes, std::size_t node) {
    return drawGraph(level, nodes, node);
}
