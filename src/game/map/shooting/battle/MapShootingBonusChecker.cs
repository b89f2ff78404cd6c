using Brevant.Net;
using static MapShootingBullet;

/// <summary>What a marble's way to a pressure point is worth.</summary>
public static class MapShootingBonusChecker
{
    /// <summary>The bonus for what a marble has hit on its way; none when it flew straight.</summary>
    public static BattleBonusType? Check(IReadOnlyCollection<HitObjectType> hits)
    {
        var latest = hits.Take(2).ToArray();
        return latest switch
        {
            [HitObjectType.Body, HitObjectType.Ground] => BattleBonusType.ReflectGroundBody,
            [HitObjectType.Ground, ..] => BattleBonusType.ReflectGround,
            [HitObjectType.Body, ..] => BattleBonusType.ReflectBody,
            [HitObjectType.WeakPoint, ..] => BattleBonusType.ReflectDouble,
            _ => null,
        };
    }
}
