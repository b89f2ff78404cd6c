using Brevant.Net;

/// <summary>The boss of a dungeon that is there for some days, and its battle.</summary>
public class TimeLimitedNamedAreaBattleParam
{
    /// <summary>The battle's id, as the server gave it out.</summary>
    public string? UniqueID;
    public string PoiName = "";

    /// <summary>The boss is the rare one.</summary>
    public bool IsSpecial;
    public TimeLimitedNamedArea TimeLimitedNamedArea;
    public LimitedEnemyLocation LimitedEnemyLocation;
    public BattleBonus[]? BattleBonuses;
}
