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

    /// The part of the story that runs.
    public MainEpisode? Episode;

    /// The picture is free for the next screen.
    public Action? OnCameraReturnAction;
    public UserConsumableItem? UserConsumableItem;

    /// Earned in the battle.
    public ClearBonusFlag ClearBonus = new();

    /// Promised at its beginning.
    public BattleBonus[]? BattleBonuses;
    public BattleEndLog BattleEndLog;
    public SceneObject? StoryBossClearRef;
}
