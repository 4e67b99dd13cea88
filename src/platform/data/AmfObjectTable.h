#pragma once

#include <vector>

#include "platform/data/ByteReader.h"
#include "platform/data/Value.h"

namespace platform {

// The objects of one message, which may come again by number. An object can't hold itself, and chains of
// references count as nesting: what is read can be walked and let go without running out of stack.
class AmfObjectTable {
public:
    static constexpr int DEEPEST = 100;

    // The object takes its place in the table before its body is read.
    template <class Body> Value read(const ByteReader &in, Body body) {
        if (m_depth == DEEPEST) in.fail(u"the data is nested too deep"_s);
        ++m_depth;
        const size_t place = m_entries.size();
        m_entries.emplace_back();
        const int besides = std::exchange(m_height, 0);
        const Value value = body();
        m_entries[place] = {value, m_height + 1};
        m_height = besides;
        --m_depth;
        return refer(in, place);
    }

    const Value &refer(const ByteReader &in, size_t place) {
        if (place >= m_entries.size()) in.fail(u"there is no object %1"_s.arg(place));
        const Entry &entry = m_entries[place];
        if (entry.height == 0) in.fail(u"object %1 contains itself"_s.arg(place));
        m_height = std::max(m_height, entry.height);
        if (m_height > DEEPEST) in.fail(u"the data is nested too deep"_s);
        return entry.value;
    }

private:
    struct Entry {
        Value value;
        int height = 0; // levels down to its deepest part; 0 while it is being read
    };
    std::vector<Entry> m_entries;
    int m_depth = 0;
    int m_height = 0; // of what has been read of the object at hand
};

} // namespace platform
