/*
 * Reads the resources and their tags, then hands them to the resources manager as one source. Tag
 * columns are found from the header before rows are parsed, and the handover waits until all rows
 * are there.
 */
#include "game/data/sheets/ROOT_ResourcesSheet.h"

#include "game/core/Managers.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Root {

void ROOT_ResourcesSheet::PrepareColumnsIndices(const SheetRowAccessor& columnNames) {
    // Must come first, as the test below compares with the indices of the three fixed columns.
    RowBasedSheet::PrepareColumnsIndices(columnNames);
    for (int i = 0; i < columnNames.Count(); ++i) {
        const std::string_view name = columnNames.At(i).Raw();
        const bool isTag = name.starts_with('#') && i != codeNameIx && i != projectNameIx && i != initialValueIx;
        // The "#" is cut off: a header "#food" in column 4 is kept as 4 and "food".
        if (isTag) tags.emplace_back(i, name.substr(1));
    }
}

ResourceSheetDataRow ROOT_ResourcesSheet::ParseRow(const SheetRowAccessor& row, bool&) {
    ResourceSheetDataRow data;
    const std::optional<std::uint32_t> initialValue = row.At(initialValueIx).UnsignedInt();
    if (!initialValue)
        LogWarning("Couldn't parse #initial_value. It must be non negative integer number! Setting to zero.");
    data.initialValue = initialValue.value_or(0);
    // What the cell says doesn't matter; anything but a blank gives the row this tag.
    for (const auto& [column, tag] : tags)
        if (!row.At(column).IsBlank()) data.resourceTags.push_back(tag);
    data.resourceCodeName = row.At(codeNameIx).Trimmed();
    data.resourceProjectName = row.At(projectNameIx).Trimmed();
    return data;
}

void ROOT_ResourcesSheet::OnParsingCellsFinished() {
    ROOT_ResourcesManager* const manager = Managers::ResourcesManager();
    // Without a manager the rows stay readable here, but no resources are registered.
    if (!manager) return;
    const auto source = std::make_shared<ResourcesSource>();
    for (const ResourceSheetDataRow& row : Rows)
        if (!row.resourceCodeName.empty())  // an empty line declares nothing
            source->AddResource({row.resourceCodeName, row.resourceProjectName, row.initialValue,
                                 OrderedSet<std::string>(row.resourceTags)});
    manager->AddResourcesSource(source);
}

}  // namespace Root
