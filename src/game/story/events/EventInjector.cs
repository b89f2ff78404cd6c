using Quorix;

namespace Brevant;

/// <summary>Runs a process at a named point of a cut-scene, which waits until the process is over.</summary>
public class EventInjector
{
    public string Name = "";
    public Action<IHasLockable>? OnFire;

    /// <summary>None when nobody waits for it.</summary>
    public IFuture<bool>? Process;

    /// <summary>The action gets a callback, which it must call when it is done.</summary>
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
