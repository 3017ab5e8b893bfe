/*
 * Reads and writes the described float fields of whatever class derives from MechanicValues,
 * finding them by name through the type description. Values lists them as text.
 * SetDefaultValuesFromMasterValues goes the other way: it walks the rows of the master values and
 * uses FindValue to decide whether a row belongs to the component or to the rest.
 */
#include "game/mechanics/MechanicValues.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/Tables.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"

namespace Common {

DESCRIBE(MechanicValues) {}

OrderedMap<std::string, std::string> MechanicValues::Values() const {
    OrderedMap<std::string, std::string> values;
    // This is the type of the actual object, so the floats of the derived class are found although
    // the base describes none.
    const engine::Type& type = GetType();
    for (const engine::Field& field : type.AllFields())
        if (field.kind == &engine::KindOf<float>)
            values[field.name] = engine::text::FromFloat(*static_cast<const float*>(field.In(type.Whole(*this))));
    return values;
}

float* MechanicValues::FindValue(std::string_view name) {
    const engine::Field* const field = GetType().FindField(name);
    // A field of another kind, such as an int, counts as no value, so a row with its name ends up
    // among the rest.
    const bool isValue = field && field->kind == &engine::KindOf<float>;
    return isValue ? static_cast<float*>(field->In(GetType().Whole(*this))) : nullptr;
}

void MechanicValues::SetDefaultValuesFromMasterValues(Root::MechanicsEnum mechanic, MechanicValues* values,
                                                      OrderedMap<std::string, std::string>* restOfMasterValues) {
    // Both targets are needed; without either one nothing is taken at all.
    if (!values || !restOfMasterValues) return;
    const auto take = [&](const Root::MasterValuesSheet* sheet) {
        if (!sheet) return;
        for (const auto& [name, text] : sheet->Rows) {
            float* const value = values->FindValue(name);
            if (value)
                sheet->TryGetValue(name, *value, *value);
            else
                (*restOfMasterValues)[name] = text;
        }
    };
    // The game's sheet comes first because later rows replace earlier ones: an unknown name with
    // "1" here and "2" in the genre's sheet stays in the rest as "2".
    if (const Root::ROOT_MainSpreadSheet* const main = Root::tables::Main())
        take(main->gameMasterValuesSheet.get());
    const Mechanics::MechanicsModel* const model = Root::MechanicsConnector::GetMechanicsModel(mechanic);
    if (model && model->ConfigSpreadsheet) take(model->ConfigSpreadsheet->masterValuesSheet.get());
}

}  // namespace Common
