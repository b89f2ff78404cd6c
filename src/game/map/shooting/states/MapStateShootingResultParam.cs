using Brevant.Net;

/// How a battle ended.
public class MapStateShootingResultParam
{
    public MapShootingManager.ResultPattern ResultPattern;
    public SceneObject UIEffect;
    public MapEnemy Enemy;
    public IMapUICreator UICreator;
    public IMapUIStacker UIStacker;
    public MapPelloma? Pelloma;

    /// The picture is free for the next screen.
    public Action? OnCameraReturnAction;
    public UserConsumableItem? UserConsumableItem;

    /// Earned in the battle.
    public BattleBonus[] ClearBonus = [];

    /// Promised at its beginning.
    public BattleBonus[]? BattleBonuses;
    public BattleEndLog BattleEndLog;
    public SceneObject? StoryBossClearRef;

    public bool IsSpeedClear => ClearBonus.Any(bonus => bonus.Sloutly == BattleBonusType.Speed);
}
