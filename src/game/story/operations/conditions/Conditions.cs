using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Answers at once.</summary>
public abstract class Condition : EventScriptOperation<EventContext>
{
    protected abstract bool IsTrue(EventContext ctx);

    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(IsTrue(ctx));
}

/// <summary>`SceneName` with its namespace, if it has one.</summary>
[EventScriptOperation("Condition/CurrentScene")]
public class ConditionCurrentScene : Condition
{
    public string SceneName = "";

    protected override bool IsTrue(EventContext ctx) =>
        AppGameSceneManager.Instance?.GetCurrentScene()?.GetType().FullName == SceneName;
}

/// <summary>True while the player hasn't finished this step of the opening.</summary>
[EventScriptOperation("Condition/OpeningStep")]
public class ConditionOpeningStep : Condition
{
    public int OpeningStep;

    protected override bool IsTrue(EventContext ctx) =>
        SaveData.IsValid()
        && !SaveData.I.Tutorial.IsClearedOpeningStep((TutorialSaveData.OpeningTutorialStep)OpeningStep);
}

/// <summary>True while the current part's saved story progress is at most `Progress`.</summary>
[EventScriptOperation("Condition/StoryProgress")]
public class ConditionStoryProgress : Condition
{
    public int Progress;

    protected override bool IsTrue(EventContext ctx) => Progress >= SaveData.I.Map.StoryProgress;
}

/// <summary>Compares what the player chose in an earlier dialog.</summary>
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
