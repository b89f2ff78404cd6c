/*
 * Plays a sequence scene as one script operation and holds the script until it is over. `Do`
 * preloads the scene, fades out and lets `Begin` clear the stage behind the curtain; `Play` then
 * runs the scene, with its key and change events routed to one `SequenceHooks`. Both ends follow
 * the same order: fade out, switch what is shown, fade in. The operation's future succeeds only
 * after the scene has completed, and listeners hear of the steps through the manager's dispatcher.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Plays a cut-scene in the middle of a script.</summary>
[EventScriptOperation("Sequence/Start")]
public class SequenceStart : EventScriptOperation<EventContext>
{
    public enum Event
    {
        Start = 0,
        End = 1,
        ShowUI = 2,
        HideUI = 3,
        LoadScene = 4,
        DungeonDelete = 5,
    }

    [Serializable]
    public class KeyEvent
    {
        public string KeyName = "";
    }

    [Serializable]
    public class ChangeEvent
    {
        public string ChangeName = "";
    }

    const float SnapshotFade = 0.1f;

    public string AssetPath = "Sequence/Story",
        SequenceName = "";

    /// <summary>Hides the current scene's screens during the cut-scene.</summary>
    public bool IsResumeUI;
    public SequenceFade.FadeParam StartFade = new(),
        EndFade = new();
    public KeyEvent[] KeyEvents = [];
    public ChangeEvent[] ChangeEvents = [];

    /// <summary>The gift that the player throws himself during the cut-scene; 0 for none.</summary>
    public int YellModelId;
    public bool IsUICameraEnable,
        IsDungeonDelete;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // Kept in a local for the callbacks, which run later: `EventContext.Dispose` sets `Mgr` to
        // null.
        var manager = ctx.Mgr!;
        void Tell(Event what) => manager.Dispatcher?.Dispatch(what);
        // What can be loaded ahead is there before the curtain falls.
        SequenceManager.I.Preload(ScenePath).ObserveComplete(() => SequenceFade.FadeOut(StartFade, Begin));

        void Begin()
        {
            Tell(Event.Start);
            if (IsResumeUI)
                Tell(Event.HideUI);
            manager.ShowStage(false);
            if (!IsUICameraEnable)
                UIManager.I.EnableEventUICamera(false);
            if (IsDungeonDelete)
                Tell(Event.DungeonDelete);
            Play(manager, Tell, future);
        }
    }

    /// <summary>
    /// The name serves as folder and as asset: `Sequence/Story` with `A01` gives
    /// `Sequence/Story/A01/A01`.
    /// </summary>
    string ScenePath => $"{AssetPath}/{SequenceName}/{SequenceName}";

    void Play(EventManager manager, Action<Event> tell, IFuture<object?> future)
    {
        // Read before the change below, since it is what the end restores. Without a mixer it
        // falls back to `Map`.
        var snapshot = SoundManager.I.Mixer?.CurrentSnapshot ?? MainMixer.Snapshot.Map;
        SoundManager.I.ChangeSnapshot(MainMixer.Snapshot.CutScene, SnapshotFade);
        var events = new SequenceEvents
        {
            OnLoadScene = _ =>
            {
                tell(Event.LoadScene);
                Uncover(StartFade);
            },
            EndEvent = EventInjector.Convert(done => SequenceFade.FadeOut(EndFade, () =>
                    {
                        // The curtain is down here, so the stage comes back unseen; `done` follows
                        // once it stands.
                        UIManager.I.EnableEventUICamera(true);
                        manager.ShowStage(true);
                        done();
                    }), ""),
        };
        var hooks = new SequenceHooks(manager, YellModelId);
        foreach (var key in KeyEvents)
            events.AddKeyEvent(key.KeyName, holder => hooks.OnKey(key.KeyName, holder));
        // With a `YellModelId` below 1 no change event waits: `OnChange` succeeds its `process` at
        // once.
        foreach (var change in ChangeEvents)
            events.AddChangeEvent(change.ChangeName, (process, holder) =>
                hooks.OnChange(change.ChangeName, process, holder)
            );
        SequenceManager
            .I.Play(ScenePath, events)
            .ObserveComplete(() =>
            {
                Uncover(EndFade);
                if (IsResumeUI)
                    tell(Event.ShowUI);
                future.Success(null);
                // The script or another scene may have chosen a sound of its own.
                if (SoundManager.I.Mixer?.CurrentSnapshot == MainMixer.Snapshot.CutScene)
                    SoundManager.I.ChangeSnapshot(snapshot, SnapshotFade);
                // Told after the future has succeeded, so the next operation may already be under
                // way.
                tell(Event.End);
            });

        void Uncover(SequenceFade.FadeParam fade)
        {
            manager.EndLoading();
            SequenceFade.FadeIn(fade);
        }
    }
}
