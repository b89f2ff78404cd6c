using Quorix.Pelloma.Media;

namespace Quorix.Pelloma.Service;

/// <summary>Base of tracks with their own rules, such as games. They can't follow jumps in a recording.</summary>
public abstract class GameService<T> : TrackBase<T>
    where T : TrackInfo
{
    /// <summary>`OnUpdate` is called only while this is true.</summary>
    public bool IsInitialize { get; private set; }
    public override bool IsService => true;
    public override bool IsArchiveSeekable => false;
    public override bool IsArchiveSkipable => false;

    protected override void OnInitialize(T info)
    {
        OnInitializeImpl(info);
        IsInitialize = true;
    }

    protected abstract void OnInitializeImpl(T info);

    /// <summary>Called in each frame.</summary>
    protected virtual void OnUpdate() { }

    protected override void OnFrame()
    {
        if (IsInitialize)
            OnUpdate();
    }
}

/// <summary>The states of a game service. Disposing it disposes the one that is active, where that needs it.</summary>
public class ServiceStateManager<T>(T service) : StateManager<T>(service), IDisposable
{
    public void Dispose() => (ActiveChild as IDisposable)?.Dispose();
}

public abstract class ServiceState<T> : State<T>;
