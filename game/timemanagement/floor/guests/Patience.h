#pragma once

namespace TimeManagement {

class TM_Customer;

/// What patience a guest has left, in hearts. They run down while it waits, and make its mood; whoever serves it or
/// cheers it up gives some back. Without any it leaves.
class Patience {
public:
    static constexpr float maxSatisfaction = 5;

    explicit Patience(TM_Customer& guest) : guest(guest) {}

    float Satisfaction() const { return satisfaction; }
    int Hearts() const;
    bool CurrentHeartIsFull() const;
    void SetSatisfaction(float value);
    void IncreaseSatisfaction();  ///< as for a whole order
    void IncreaseSatisfaction(float additionalSatisfaction) {
        SetSatisfaction(satisfaction + additionalSatisfaction);
    }
    void AddHeart();
    void RefillCurrentHeart();

    /// The bar of a "Fill" bubble. It runs out in place of the hearts while such a bubble shows the order.
    float SimpleServiceSatisfaction() const { return simpleServiceSatisfaction; }
    void SetSimpleServiceSatisfaction(float value);

    bool SatisfactionDropAllowed() const { return satisfactionDropAllowed; }
    void AllowSatisfactionDrop(bool allow) { satisfactionDropAllowed = allow; }
    /// It runs down again, after a worker has gone or hasn't brought everything.
    void GoOnWaiting();
    void AllowToLeave(bool allow) { isAllowedToLeave = allow; }
    /// In every frame.
    void Update();

private:
    bool IsWaitingWithFill() const;
    void RunDown();
    void ShowHearts() const;
    bool HasRunOut() const;
    void TimeOut() const;

    TM_Customer& guest;
    float satisfaction = 3.4F;
    float simpleServiceSatisfaction = 0;
    bool satisfactionDropAllowed = false;
    bool isAllowedToLeave = true;
    float secondsInQueue = 0;
    int previousHearts = 0;
};

}  // namespace TimeManagement
