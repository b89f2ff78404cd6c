using Quorix;

namespace Brevant;

/// What who shows a cut-scene wants to hear of it.
public class SequenceEvents
{
    /// With the scene's root objects: it is set up, and about to begin.
    public Action<IReadOnlyList<SceneObject>>? OnLoadScene;

    /// Of moments that the cut-scene names. All of a name hear it, and may hold the cut-scene.
    public EventInjector[] KeyEvents = [];

    /// Of its parts, as each begins; the part goes on until the event's process is over.
    public EventInjector[] ChangeEvents = [];

    /// It is over, and still there until this process is.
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
