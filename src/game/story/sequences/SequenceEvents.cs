using Quorix;

namespace Brevant;

/// What who shows a cut-scene wants to hear of it.
public class SequenceEvents
{
    /// Called with the scene's root objects when it is set up and about to begin.
    public Action<IReadOnlyList<SceneObject>>? OnLoadScene;

    /// Processes for moments that the cut-scene names. All of a name run, and may hold the cut-scene.
    public EventInjector[] KeyEvents = [];

    /// Processes for the cut-scene's parts, run as each begins; the part goes on until its process is over.
    public EventInjector[] ChangeEvents = [];

    /// A process for the end: the cut-scene stays there until it is over.
    public EventInjector? EndEvent;
    public bool IsDisableSkip;

    public void AddKeyEvent(string name, Action<IHasLockable> onFire) =>
        KeyEvents = [.. KeyEvents, new EventInjector { Name = name, OnFire = onFire }];

    /// The callback ends the part by the first of what it gets.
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
