using Quorix;

namespace Brevant;

/// An effect that plays.
public interface IEffect
{
    /// True when it was stopped, false when it ran out by itself.
    IFuture<bool> Future { get; }
    bool IsPlaying { get; }
    IFuture<bool> Stop();
    SceneObject Object { get; }
}

/// Makes effects from their names: each kind of game has its own.
public interface IEffectLoader
{
    IFuture<SceneObject> LoadAsync(string asset, IEffectContext context);
    IFuture<bool> Abort();
}

public interface IEffectPlayer
{
    IEffect Play(SceneObject obj, IEffectContext? context);
    IFuture<bool> Abort();
}
