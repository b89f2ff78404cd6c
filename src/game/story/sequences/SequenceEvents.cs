using Quorix;

namespace Brevant;

/// <summary>Callbacks for whoever plays a cut-scene.</summary>
public class SequenceEvents
{
    /// <summary>Called with the scene's root objects when it is set up and about to begin.</summary>
    public Action<IReadOnlyList<SceneObject>>? OnLoadScene;

    /// <summary>Processes for named moments. All with the moment's name run, and can pause the cut-scene.</summary>
    public EventInjector[] KeyEvents = [];

    /// <summary>Processes for the cut-scene's parts, run as each begins; the part goes on until its process is over.</summary>
    public EventInjector[] ChangeEvents = [];

    /// <summary>A process for the end: the cut-scene stays there until it is over.</summary>
    public EventInjector? EndEvent;
    public bool IsDisableSkip;

    public void AddKeyEvent(string name, Action<IHasLockable> onFire) =>
        KeyEvents = [.. KeyEvents, new EventInjector { Name = name, OnFire = onFire }];

    /// <summary>The callback gets a future, which it completes to end the part, and a lock that pauses the cut-scene.</summary>
    public void AddChangeEvent(string name, Action<IFuture<bool>, IHasLockable> onFire)
    {
        var process = new Future<bool>();
        ChangeEvents =
        [
            .. ChangeEvents,
            new EventInjector
            {
                Name = name,
                OnFire = holder => onFire(process, holder),
                Process = process,
            },
        ];
    }
}
