using Quorix;

namespace Brevant;

/// <summary>An effect that plays.</summary>
public interface IEffect
{
    /// <summary>Completes with true when it was stopped, with false when it ended by itself.</summary>
    IFuture<bool> Future { get; }
    bool IsPlaying { get; }
    IFuture<bool> Stop();
    SceneObject Object { get; }
}

/// <summary>Makes effects from their names: each kind of game has its own.</summary>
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
