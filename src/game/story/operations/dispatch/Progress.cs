using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>How far the part of the story is that runs; -1 when its end has been seen.</summary>
[EventScriptOperation("Save/StoryProgress")]
public class SaveStoryProgress : EventScriptOperation<EventContext>
{
    public int Progress;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // An old story, read again, changes nothing.
        if (ctx.Mgr?.IsAlbum != true || Progress < 0)
            SaveData.I.Map.SetStoryProgress(Progress);
        future.Success(true);
    }
}

/// <summary>The new player has come so far. The server hears of the steps that it counts.</summary>
[EventScriptOperation("Save/OpeningStep")]
public class SaveOpeningStep : EventScriptOperation<EventContext>
{
    public int OpeningStep;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var progress = SaveData.I.Tutorial;
        progress.SetOpeningStep((TutorialSaveData.OpeningTutorialStep)OpeningStep);
        SaveData.I.Save();
        UserStepToRegister.Request(
            OpeningStep switch
            {
                5 => UserStepToRegisterType.CutSceneAfterShooting,
                6 => UserStepToRegisterType.Movie,
                7 => UserStepToRegisterType.CutSceneAfterMovie,
                _ => progress.UserStepToRegisterType,
            }
        );
        future.Success(true);
    }
}

/// <summary>Gets things ready that are needed soon.</summary>
[EventScriptOperation("Flow/PreDownload")]
public class PreDownload : EventScriptOperation<EventContext>
{
    /// <summary>Separated by commas.</summary>
    public string Paths = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var paths = Paths.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (paths.Length == 0)
            future.Success(null);
        else
            ResourceManager
                .I.PreDownloader.PreDownload(paths, isForceNotConfirm: true)
                .ObserveComplete(() => future.Success(null));
    }
}

[EventScriptOperation("UI/EventScreen")]
public class EventScreen : EventScriptOperation<EventContext>
{
    public bool IsShow;

    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(null);
}
