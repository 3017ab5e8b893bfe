#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"

namespace gallery {

/// A list that makes its rows when the player comes near them.
class GrowingList : public engine::Component {
    DESCRIBED(GrowingList, engine::Component)
public:
    engine::Ref<engine::ScrollView> view;
    engine::Template<engine::Object> row;

    void Created() override { AddRows(); }
    void Update() override;

protected:
    virtual int RowCount() const = 0;
    virtual void Fill(engine::Object& copy, int number) = 0;

private:
    void AddRows();

    int shown = 0;
};

}  // namespace gallery
