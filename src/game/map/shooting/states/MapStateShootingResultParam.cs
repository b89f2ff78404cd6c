using Brevant.Net;

/// <summary>How a battle ended.</summary>
public class MapStateShootingResultParam
{
    public MapShootingManager.ResultPattern ResultPattern;
    public SceneObject UIEffect;
    public MapEnemy Enemy;
    public IMapUICreator UICreator;
    public IMapUIStacker UIStacker;
    public MapPelloma? Pelloma;

    /// <summary>The part of the story that runs.</summary>
    public MainEpisode? Episode;

    /// <summary>Called when the picture is free for the next screen.</summary>
    public Action? OnCameraReturnAction;
    public UserConsumableItem? UserConsumableItem;

    /// <summary>Bonuses that the player has earned in the battle.</summary>
    public ClearBonusFlag ClearBonus = new();

    /// <summary>Bonuses that were promised when the battle began.</summary>
    public BattleBonus[]? BattleBonuses;
    public BattleEndLog BattleEndLog;
    public SceneObject? StoryBossClearRef;

    /// <summary>The player has fought in his own room.</summary>
    public bool IsAR;
}
