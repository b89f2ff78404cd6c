using Brevant.Net;

/// The boss of a dungeon that is there for some days, and its battle.
public class TimeLimitedNamedAreaBattleParam
{
    /// The battle's id, as the server gave it out.
    public string? UniqueID;
    public string PoiName = "";

    /// The boss is the rare one.
    public bool IsSpecial;
    public TimeLimitedNamedArea TimeLimitedNamedArea;
    public LimitedEnemyLocation LimitedEnemyLocation;
    public BattleBonus[]? BattleBonuses;
}
