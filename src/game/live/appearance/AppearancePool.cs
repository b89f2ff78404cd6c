/*
 * Keeps ready-made effect instances for a live, so that an appearing object needn't wait for a
 * load. The constructor makes the parent object and publishes the pool as I; Setup then loads each
 * template and fills one ObjectPool per entry of AssetMap. Contexts call Get with a type and a
 * direction, and Release finds the same pool again through the context stored in the effect. Until
 * an entry has loaded, Get returns null for it, and the context plays no effect.
 */
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Share;

/// <summary>A pool of the effects with which objects appear on the stage and disappear.</summary>
public sealed class AppearancePool : IDisposable
{
    const string AssetPathRoot = "Live/Effect/Appearance/";

    /// <summary>Their files, and how many of each a live begins with.</summary>
    static readonly (PoolType Type, string Asset, int Count)[] AssetMap =
    [
        (PoolType.CommonIn, "Appearance_Common_In", 1),
        (PoolType.CommonOut, "Appearance_Common_Out", 1),
        (PoolType.YellIn, "Appearance_Yell_In", 20),
        (PoolType.YellNoIconIn, "Appearance_Yell_NoIcon_In", 10),
        (PoolType.YellLaunchIn, "Appearance_Yell_Launch_In", 20),
        (PoolType.YellOut, "Appearance_Yell_Out", 10),
        (PoolType.BingoMachineOut, "BingoMachine_OutEffect", 1),
        (PoolType.BingoSwitchOut, "BingoSwitch_OutEffect", 1),
        (PoolType.BingoBallOut, "BingoBall_OutEffect", 1),
    ];

    /// <summary>
    /// Gains an entry as each template finishes loading, so it may be partly filled while Setup
    /// runs.
    /// </summary>
    readonly Dictionary<PoolType, ObjectPool<Appearance>> m_PoolDict = [];

    /// <summary>
    /// One value for each asset, not for each appearance type: GetPool lets several types share a
    /// value.
    /// </summary>
    enum PoolType
    {
        CommonIn = 0,
        CommonOut = 1,
        YellIn = 2,
        YellNoIconIn = 3,
        YellLaunchIn = 4,
        YellOut = 5,
        BingoMachineOut = 6,
        BingoSwitchOut = 7,
        BingoBallOut = 8,
    }

    /// <summary>The pool of the live that runs.</summary>
    public static AppearancePool? I { get; private set; }

    public static bool IsValid() => I is not null;

    /// <summary>The parent of all effects.</summary>
    public Transform Parent { get; }

    public AppearancePool(Transform root)
    {
        Parent = new SceneObject("AppearancePool", root.Object).Transform;
        // The pool made last takes the place of an earlier one, even if that one isn't disposed
        // yet.
        I = this;
    }

    /// <summary>Succeeds when all effects are there.</summary>
    public IFuture<bool[]> Setup() =>
        Future.Combine(AssetMap.Select(entry => CreateAppearance(entry.Type, entry.Asset, entry.Count)));

    IFuture<bool> CreateAppearance(PoolType type, string asset, int count) =>
        ResourceManager
            .I.Load<SceneObject>(AssetPathRoot + asset)
            .ToFuture()
            .Concat(template =>
            {
                var pool = new ObjectPool<Appearance>();
                // OnCreate has to run on an instance before its first Init, which uses the
                // EffectBehaviour added there.
                pool.Setup(template.Get<Appearance>()!, Parent, count, appearance => appearance.OnCreate());
                // Entered only after its setup, so Get can't reach a pool that is still being
                // filled.
                m_PoolDict[type] = pool;
                return true;
            });

    public Appearance? Get(Live.AppearanceType type, bool isIn) => GetPool(type, isIn)?.Get();

    public void Release(Appearance appearance)
    {
        // A returned effect has no context any more, so a second Release of it does nothing. The
        // context is also the only record of which pool the effect came from.
        if (appearance.Context is not { } context || GetPool(context.Type, context.IsIn) is not { } pool)
            return;
        // Clears the context, so the pool must have been looked up before this.
        appearance.OnBackPool();
        pool.Release(appearance);
    }

    /// <summary>
    /// The order of the arms matters: the ranges with &lt;= would also take types that have an arm
    /// of their own above them. They follow the numeric order of AppearanceType, so a new value
    /// there may fall into a range unnoticed. For example, YellLaunch appears from its own pool of
    /// 20 but disappears with YellOut, which begins with 10, and BingoBall appears with CommonIn
    /// but has its own effect for disappearing.
    /// </summary>
    ObjectPool<Appearance>? GetPool(Live.AppearanceType type, bool isIn) =>
        (type, isIn) switch
        {
            (Live.AppearanceType.None, _) => null,
            (Live.AppearanceType.Yell, true) => Of(PoolType.YellIn),
            (Live.AppearanceType.YellNoIcon, true) => Of(PoolType.YellNoIconIn),
            (Live.AppearanceType.YellLaunch, true) => Of(PoolType.YellLaunchIn),
            (<= Live.AppearanceType.BingoBall, true) => Of(PoolType.CommonIn),
            (Live.AppearanceType.Common, false) => Of(PoolType.CommonOut),
            (<= Live.AppearanceType.YellLaunch, false) => Of(PoolType.YellOut),
            (Live.AppearanceType.BingoMachine, false) => Of(PoolType.BingoMachineOut),
            (Live.AppearanceType.BingoSwitch, false) => Of(PoolType.BingoSwitchOut),
            (Live.AppearanceType.BingoBall, false) => Of(PoolType.BingoBallOut),
            _ => null,
        };

    /// <summary>
    /// Null while the asset hasn't loaded, and again after Dispose.
    /// </summary>
    ObjectPool<Appearance>? Of(PoolType type) => m_PoolDict.GetValueOrDefault(type);

    public void Dispose()
    {
        foreach (var pool in m_PoolDict.Values)
            pool.Destroy();
        m_PoolDict.Clear();
        Parent.Object.Destroy();
        if (I == this)
            I = null;
    }
}
