using Quorix;

namespace Brevant;

/// <summary>What who shows a cut-scene wants to hear of it.</summary>
public class SequenceEvents
{
    /// <summary>Called with the scene's root objects when it is set up and about to begin.</summary>
    public Action<IReadOnlyList<SceneObject>>? OnLoadScene;

    /// <summary>Processes for moments that the cut-scene names. All of a name run, and may hold the cut-scene.</summary>
    public EventInjector[] KeyEvents = [];

    /// <summary>Processes for the cut-scene's parts, run as each begins; the part goes on until its process is over.</summary>
    public EventInjector[] ChangeEvents = [];

    /// <summary>A process for the end: the cut-scene stays there until it is over.</summary>
    public EventInjector? EndEvent;
    public bool IsDisableSkip;

    public void AddKeyEvent(string name, Action<IHasLockable> onFire) =>
        KeyEvents = [.. KeyEvents, new EventInjector { Name = name, OnFire = onFire }];

    /// <summary>The callback ends the part by the first of what it gets.</summary>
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
