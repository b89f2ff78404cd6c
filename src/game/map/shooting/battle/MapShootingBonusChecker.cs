using Brevant.Net;
using static MapShootingBullet;

/// <summary>Determines the bonus for a marble's way to a pressure point.</summary>
public static class MapShootingBonusChecker
{
    /// <summary>The bonus for what the marble has hit before; null for a direct hit.</summary>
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
