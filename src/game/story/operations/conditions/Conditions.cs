using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// Answers at once.
public abstract class Condition : EventScriptOperation<EventContext>
{
    protected abstract bool IsTrue(EventContext ctx);

    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(IsTrue(ctx));
}

/// `SceneName` with its namespace, if it has one.
[EventScriptOperation("Condition/CurrentScene")]
public class ConditionCurrentScene : Condition
{
    public string SceneName = "";

    protected override bool IsTrue(EventContext ctx) =>
        AppGameSceneManager.Instance?.GetCurrentScene()?.GetType().FullName == SceneName;
}

/// The player hasn't done this step of the opening yet.
[EventScriptOperation("Condition/OpeningStep")]
public class ConditionOpeningStep : Condition
{
    public int OpeningStep;

    protected override bool IsTrue(EventContext ctx) =>
        SaveData.IsValid()
        && !SaveData.I.Tutorial.IsClearedOpeningStep((TutorialSaveData.OpeningTutorialStep)OpeningStep);
}

/// The story hasn't come further than this in the part that runs.
[EventScriptOperation("Condition/StoryProgress")]
public class ConditionStoryProgress : Condition
{
    public int Progress;

    protected override bool IsTrue(EventContext ctx) => Progress >= SaveData.I.Map.StoryProgress;
}

/// What the player chose in a dialog before.
[EventScriptOperation("Condition/TmpData")]
public class ConditionTmpData : Condition
{
    public int SaveDataIdx;
    public int TrueParam;

    protected override bool IsTrue(EventContext ctx) => ctx.Mgr?.GetTmpData(SaveDataIdx) == TrueParam;
}

[EventScriptOperation("Condition/StoryMapFirst")]
public class ConditionStoryMapFirst : Condition
{
    protected override bool IsTrue(EventContext ctx) => false;
}
