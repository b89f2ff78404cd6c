using Brevant.Live;
using Brevant.Net;

namespace Brevant.Share;

/// Which effect a thing comes and goes with.
public static class SyncAppearance
{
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
}

public static class AppearanceUtil
{
    /// `isEffect`: the gift has an effect of its own.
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
