#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "tests/game/LevelGame.h"

namespace Root {

/// Ends when it is told to, once all of its parts have ended.
class Errand : public ROOT_AutoplayTask {
    DESCRIBED(Errand, ROOT_AutoplayTask)
public:
    using ROOT_AutoplayTask::AddSubTask;
    using ROOT_AutoplayTask::EndJobWithStatus;
    // Has to be filled before the task is started, since the coroutine adds the parts as its first
    // step.
    std::vector<std::shared_ptr<Errand>> parts;
    bool isValid = true;
    bool wentOn = false;

    bool IsTaskValid() const override { return isValid; }

protected:
    Routine StartJobCoroutine() override {
        for (const auto& part : parts) AddSubTask(part);
        co_await RunAllSubTasks();
        // A task that was paused meanwhile waits here until it is running again, so wentOn also
        // tells that it was resumed.
        co_await Until([this] { return CurrentStatus() == Status::Running; });
        wentOn = true;
        // Never comes true, so the job can't end by itself and the status is left to
        // EndJobWithStatus.
        co_await Until([] { return false; });
    }
};
DESCRIBE(Errand) {}

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Status = ROOT_AutoplayTaskStatusEnum;

class AutoplayTasksTest : public LevelGame {
protected:
    // Queues the task and its display with the same priority. The caller shares ownership, so the
    // errand can still be asked after the queue has dropped it.
    std::shared_ptr<Errand> Queue(int priority) {
        auto errand = std::make_shared<Errand>();
        mind.tasksQueue.emplace_back(errand, priority);
        mind.AddDisplay(std::make_unique<AutoplayTaskDisplay>(*errand, priority));
        return errand;
    }
    std::vector<int> ShownPriorities() const {
        std::vector<int> shown;
        for (const auto& display : mind.tasksVisualization) shown.push_back(display->priority);
        return shown;
    }

    ROOT_Autoplay& mind = *Managers::Autoplay();
};

TEST_F(AutoplayTasksTest, TheMostUrgentComesFirstAndOfEqualOnesTheOldest) {
    const auto low = Queue(0);
    const auto first = Queue(5);
    const auto second = Queue(5);
    const auto outdated = Queue(3);
    // Sorted upwards with the most urgent at the back: queued as 0, 5, 5, 3 and shown as 0, 3, 5,
    // 5.
    EXPECT_THAT(ShownPriorities(), ElementsAre(0, 3, 5, 5));
    mind.InvokeTasks();
    mind.InvokeTasks();  // one at a time
    EXPECT_EQ(mind.CurrentTask, first.get());
    EXPECT_EQ(second->CurrentStatus(), Status::NotRunning);

    first->EndJobWithStatus(Status::Success, true);
    mind.InvokeTasks();
    EXPECT_EQ(mind.CurrentTask, second.get());
    // Tasks no longer valid are passed over and their displays removed, so the turn comes to the
    // one with priority 0.
    second->isValid = outdated->isValid = false;  // whom they were about has left
    mind.InvokeTasks();
    mind.InvokeTasks();
    EXPECT_EQ(mind.CurrentTask, low.get());
    EXPECT_THAT(ShownPriorities(), ElementsAre(0));
}

TEST_F(AutoplayTasksTest, WhoeverWaitsForPartsGoesOnHoweverTheyEnd) {
    const auto whole = Queue(0);
    whole->parts = {std::make_shared<Errand>(), std::make_shared<Errand>(), std::make_shared<Errand>()};
    // Never ended by the test: an invalid part must not hold up the whole.
    whole->parts[2]->isValid = false;
    mind.InvokeTasks();
    Step(2);
    whole->parts[0]->EndJobWithStatus(Status::Success, false);
    Step(2);
    EXPECT_FALSE(whole->wentOn);
    // A failure counts as an end too, so now nothing is left to wait for.
    whole->parts[1]->EndJobWithStatus(Status::Fail, false);
    Step(2);
    EXPECT_TRUE(whole->wentOn);
    EXPECT_EQ(mind.CurrentTask, whole.get());
}

TEST_F(AutoplayTasksTest, APausedTaskGoesOnWhenAllThatItWaitsForIsDone) {
    const auto paused = Queue(0);
    const auto one = std::make_shared<Errand>();
    const auto other = std::make_shared<Errand>();
    mind.InvokeTasks();
    paused->EndJobWithStatus(Status::Paused, true);
    mind.AddTasksWhichPauseOtherTask({one, other}, *paused);
    mind.InvokePausedTasks();
    one->EndJobWithStatus(Status::Success, true);
    Step(2);
    // With one of the two done, the paused task is already current again but hasn't gone on; that
    // takes the second one.
    EXPECT_EQ(mind.CurrentTask, paused.get());
    EXPECT_FALSE(paused->wentOn);
    other->EndJobWithStatus(Status::Success, true);
    Step(3);
    EXPECT_TRUE(paused->wentOn);

    // Nothing is left of them when he is switched off
    mind.AddTasksWhichPauseOtherTask({std::make_shared<Errand>()}, *paused);
    // Leaves a task that is waited for unfinished, so that switching off has something to clear
    // away.
    mind.InvokePausedTasks();
    mind.AutoplayOff();
    EXPECT_FALSE(mind.CurrentTask);
    EXPECT_THAT(mind.tasksQueue, IsEmpty());
    EXPECT_THAT(mind.tasksVisualization, IsEmpty());
}

}  // namespace
}  // namespace Root
