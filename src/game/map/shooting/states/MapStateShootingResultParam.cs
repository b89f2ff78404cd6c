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

    /// Called when the picture is free for the next screen.
    public Action? OnCameraReturnAction;
    public UserConsumableItem? UserConsumableItem;

    /// Bonuses that the player has earned in the battle.
    public ClearBonusFlag ClearBonus = new();

    /// Bonuses that were promised when the battle began.
    public BattleBonus[]? BattleBonuses;
    public BattleEndLog BattleEndLog;
    public SceneObject? StoryBossClearRef;
}
