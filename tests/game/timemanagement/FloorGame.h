/*
 * Lets tests play a real level of the tea house through the same input a player gives. Begin loads
 * the level and waits until the main worker is ready; Tap and Do then press on places by name, and
 * the Await helpers run the game until workers or guests have got far enough. Tests read the
 * outcome from Tray, from the guest returned by AwaitOrderAt, or from the reached list, which
 * fills only after NoteWhereMaritComes.
 */
#pragma once

#include <initializer_list>
#include <string>
#include <vector>

#include "engine/scene/Search.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/ui/input/InputHold.h"
#include "tests/game/LevelGame.h"

namespace TimeManagement {

using Root::Managers;

/// Workers in the tea house itself, with its stations and guests.
class FloorGame : public Root::LevelGame {
protected:
    void Begin(const char* level) {
        PlayLevel(level);
        // A worker may exist before she can carry anything, and input may still be held, so all
        // three conditions must hold before the first tap.
        Await([] {
            const TM_Operative* const worker = TM_Managers::LevelManager()->GetMainOperative();
            return worker && worker->InventorySize > 0 && !Root::InputHold::InLevel();
        });
    }
    template <class T>
    static T& At(const char* name) {
        return engine::FindObject(name)->Need<T>();
    }
    static TM_Operative& Marit() { return *TM_Managers::LevelManager()->GetMainOperative(); }
    static TM_Operative& Jorn() { return *TM_Managers::LevelManager()->GetOperativeByRole(OperativeRole::Helper1); }
    static void Tap(const char* place) {
        TM_PlayerController::CallMouseEvent(*engine::FindObject(place), Root::ActionButtonEventType::ButtonDown, 0);
    }
    static void Balance(const char* name, float value) {
        // The first argument differs by value: 3 gives "r3.000000". std::to_string writes six
        // decimals, so values that differ only beyond them share it.
        Managers::BalanceManager()->AddTemporaryModifier("r" + std::to_string(value), name, "");
    }
    /// What lies in the tray, and after it what is promised.
    static std::vector<std::string> Tray(const TM_Operative& worker = Marit()) {
        std::vector<std::string> names;
        // The first slot without an item ends the list, so GetItemData must also answer for the
        // slot after the last filled one.
        for (int slot = 0; const Item* const item = worker.GetItemData(slot).item; ++slot)
            names.push_back(item->object->Name());
        return names;
    }
    void AwaitRest(const TM_Operative& worker = Marit()) {
        Await([&] { return !worker.IsBusy; });
    }
    void Do(std::initializer_list<const char*> places) {
        // The taps follow each other without a wait, so later ones arrive while Marit is busy with
        // the first. Only her rest is awaited, not that of a helper.
        for (const char* const place : places) Tap(place);
        AwaitRest();
    }
    void NoteWhereMaritComes() {
        Managers::EventManager()->PathWalkerReachedTarget.Connect(
            &Marit(), [this](Root::ROOT_PathWalker* walker, Root::ROOT_PathTarget* place) {
                // The event is raised for other walkers too, hence the comparison.
                if (walker == &Marit()) reached.push_back(place->object->Name());
            });
    }
    TM_Customer& AwaitOrderAt(const char* place) {
        const TM_OrderTarget& target = At<TM_OrderTarget>(place);
        // Customer is null until a guest takes the place, so it is tested first on each round.
        Await([&] { return target.Customer && target.Customer->CurrentAction() == TM_Customer::Action::Order; });
        return *target.Customer;
    }

    std::vector<std::string> reached;
};

}  // namespace TimeManagement
