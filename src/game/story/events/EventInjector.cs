using Quorix;

namespace Brevant;

/// <summary>What happens at a named point of a cut-scene; that waits until the process is over.</summary>
public class EventInjector
{
    public string Name = "";
    public Action<IHasLockable>? OnFire;

    /// <summary>None when nobody waits for it.</summary>
    public IFuture<bool>? Process;

    /// <summary>The action gets what it calls when it is done.</summary>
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
