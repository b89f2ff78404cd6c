using Quorix;

namespace Brevant;

/// An effect that plays.
public interface IEffect
{
    /// Completes with true when it was stopped, with false when it ended by itself.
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
