#pragma once

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

class Bar;

/// One resource in the storehouse: its stock, its output and what raises that, and whether it can be plundered.
class StorageCell : public ListRow {
public:
    struct Resource {
        const char* name;  // a language key
        Int64 itemId;
        const char* attribute;  // of the stock; those of capacity and output begin with it
        Int32 wayToGet;
    };

    explicit StorageCell(const Resource& resource);

    void updateData();

private:
    Int64 attribute(std::string_view ending) const;
    String outputText() const;
    void updateBuffTime();
    void showInfo() const;

    Resource _resource;
    Ref<Text> _state, _output, _buffTime;
    Ref<Picture> _arrow;
    Ref<Bar> _bar;
};

}  // namespace ovri
