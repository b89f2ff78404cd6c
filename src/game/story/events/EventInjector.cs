using Quorix;

namespace Brevant;

/// What happens at a named point of a cut-scene; that waits until the process is over.
public class EventInjector
{
    public string Name = "";
    public Action<IHasLockable>? OnFire;

    /// None when nobody waits for it.
    public IFuture<bool>? Process;

    /// The action gets what it calls when it is done.
    public static EventInjector Convert(Action<Action> action, string name)
    {
        var process = new Future<bool>();
        return new EventInjector
        {
            Name = name,
            Process = process,
            OnFire = _ => action(() => process.Success(true)),
        };
    }
}
