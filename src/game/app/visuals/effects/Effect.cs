/*
 * Joins a loader, which the game hands to `Initialize`, with a player that is made there.
 * `PlayOnLoaded` loads an asset and passes it to the player, while `Play` needs only the player.
 * The `Context` of a `Param` goes along and decides when the effect ends. Before `Initialize`,
 * `PlayOnLoaded` returns a failed future and `Play` throws.
 */
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Plays effects by their names. The running game says where they come from.</summary>
public static class Effect
{
    /// <summary>What to play, and how long.</summary>
    public readonly record struct Param(string Asset, IEffectContext Context)
    {
        public static Param Loop(string asset) => new(asset, new EffectLoopContext(false));

        public static Param Duration(string asset, float duration, bool isAutoDestroy = true) =>
            new(asset, new EffectDurationContext(duration, isAutoDestroy));

        public static Param Alive(string asset, bool isCheckChildren = true, bool isAutoDestroy = true) =>
            new(asset, new EffectAliveContext(isCheckChildren, isAutoDestroy));

        public static Param Animation(
            string asset,
            EffectTargetAnimator.TargetInfo[] infos,
            bool isAutoDestroy = true
        ) => new(asset, new EffectAnimationPlayContext(infos, isAutoDestroy));
    }

    const string NoPlayer = "Playerが生成されていません";

    static IEffectLoader? Loader;
    static IEffectPlayer? Player;

    public static void Initialize(IEffectLoader loader)
    {
        Loader = loader;
        Player = new EffectPlayer();
    }

    public static IFuture<IEffect> PlayOnLoaded(Param param)
    {
        // The player is held in a local, so a load that ends after `Abort` has cleared the field
        // still has one to call.
        if (Loader is not null && Player is { } player)
            return Loader.LoadAsync(param.Asset, param.Context).Concat(loaded => player.Play(loaded, param.Context));
        var failed = new Future<IEffect>();
        failed.Fail(new InvalidOperationException(Loader is null ? "Loaderが生成されていません" : NoPlayer));
        return failed;
    }

    /// <summary>Plays an object that is there already.</summary>
    public static IEffect Play(SceneObject go, Param param) =>
        (Player ?? throw new InvalidOperationException(NoPlayer)).Play(go, param.Context);

    /// <summary>Stops all effects; none can be played until the next `Initialize`.</summary>
    public static IFuture<bool> Abort()
    {
        // Stays empty if nothing was initialized.
        var aborts = new List<IFuture>();
        if (Loader is not null)
            aborts.Add(Loader.Abort());
        if (Player is not null)
            aborts.Add(Player.Abort());
        // The fields are cleared when the combined future completes, not when this method returns.
        // An `Initialize` before that would lose its loader and player, so wait for the future
        // first.
        return FutureHelper.Combine(aborts).ObserveComplete(() => (Loader, Player) = (null, null));
    }
}
