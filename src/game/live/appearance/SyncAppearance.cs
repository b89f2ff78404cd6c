/*
 * Picks and starts the visual effect for an instrument that is appearing or disappearing.
 * `PlayAppearance` checks the target and the state, lets `GetContext` choose the effect, and hands
 * it the values that `GetParam` reads from the track info. `AppearanceUtil` chooses a gift's
 * appearance type from its size. Nothing here keeps state between calls.
 */
using Brevant.Live;
using Brevant.Net;

namespace Brevant.Share;

/// <summary>Chooses the effect with which an object appears and disappears.</summary>
public static class SyncAppearance
{
    /// <summary>
    /// The arms are tried from top to bottom. The bingo types get no effect when they appear; when
    /// they disappear their guard fails, and they fall through to `GeneralDisappearaneCtx`.
    /// </summary>
    public static IAppearanceContext GetContext(AppearanceType type, bool isIn) =>
        type switch
        {
            AppearanceType.None => new NoneAppearance(),
            AppearanceType.YellLaunch => new YellLaunchAppearanceCtx(),
            AppearanceType.BingoMachine or AppearanceType.BingoSwitch or AppearanceType.BingoBall when isIn =>
                new NoneAppearance(),
            _ when isIn => new GeneralAppearaneCtx(type),
            _ => new GeneralDisappearaneCtx(type),
        };

    /// <summary>Plays the effect if the object appears or disappears in this state.</summary>
    public static void PlayAppearance(InstrumentTrackInfo info, SceneObject? target, long elapsedTick)
    {
        if (
            target.Exists()
            && info
                is {
                    StateInfo.State: InstrumentState.Appearance or InstrumentState.Disappearance,
                    Appearance: { } look
                }
        )
            GetContext(look.Appearance, info.StateInfo.State == InstrumentState.Appearance)
                .Play(GetParam(info, target, elapsedTick));
    }

    public static AppearanceCtxParam GetParam(InstrumentTrackInfo info, SceneObject target, long elapsedTick)
    {
        // A missing position counts as the origin. An appearing object is put at height 0, so (1,
        // 2, 3) becomes (1, 0, 3); a disappearing one keeps its height.
        var position = info.InitialPosition?.ToVector3() ?? default;
        return new AppearanceCtxParam
        {
            Position = info.StateInfo.State == InstrumentState.Appearance ? position with { Y = 0 } : position,
            Rotation = info.InitialRotation?.ToQuaternion() ?? Quaternion.Identity,
            Scale = new Vector3(info.Appearance.Scale),
            Target = target,
            ImgUrl = info.Appearance.ImgURL ?? "",
            ElapsedTick = elapsedTick,
        };
    }
}

/// <summary>
/// A small gift with an effect of its own gets `None`, as does a size that isn't listed.
/// </summary>
public static class AppearanceUtil
{
    /// <summary>`isEffect`: the gift has an effect of its own.</summary>
    public static AppearanceType GetYellAppearanceType(GiftItemObjectSize size, bool isEffect) =>
        size switch
        {
            GiftItemObjectSize.Medium or GiftItemObjectSize.Large or GiftItemObjectSize.ExtraLarge => isEffect
                ? AppearanceType.YellLaunch
                : AppearanceType.Yell,
            GiftItemObjectSize.Small or GiftItemObjectSize.ExtraSmall when !isEffect => AppearanceType.YellNoIcon,
            _ => AppearanceType.None,
        };
}
