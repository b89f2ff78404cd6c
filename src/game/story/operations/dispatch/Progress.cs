using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Saves how far the player has come in the current part of the story; -1 when he has seen its end.</summary>
[EventScriptOperation("Save/StoryProgress")]
public class SaveStoryProgress : EventScriptOperation<EventContext>
{
    public int Progress;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // A story that is replayed from the album changes nothing.
        if (ctx.Mgr?.IsAlbum != true)
            SaveData.I.Map.SetStoryProgress(Progress);
        future.Success(true);
    }
}

/// <summary>Saves the new player's step in the opening, and reports some of the steps to the server.</summary>
[EventScriptOperation("Save/OpeningStep")]
public class SaveOpeningStep : EventScriptOperation<EventContext>
{
    public int OpeningStep;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var progress = SaveData.I.Tutorial;
        progress.SetOpeningStep((TutorialSaveData.OpeningTutorialStep)OpeningStep);
        SaveData.I.Save();
        UserStepToRegister.Request(UserStepToRegister.GetType((TutorialSaveData.OpeningTutorialStep)OpeningStep));
        future.Success(true);
    }
}

/// <summary>Downloads assets ahead that will be needed soon.</summary>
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
