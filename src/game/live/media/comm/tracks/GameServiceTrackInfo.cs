namespace Quorix.Pelloma.Media;

/// <summary>The base of what each game and service that runs inside a live tells of itself.</summary>
[LiveData(115)]
public abstract class GameServiceTrackInfo : TrackInfo
{
    [Key(11)]
    public int LiveGameSettingID;

    [Key(12)]
    public List<PreparedEffectInfo> PreparedEffects;

    [Key(13)]
    public float StartTick;
}

/// <summary>An effect that a game plays before it begins.</summary>
[LiveData(126)]
public class PreparedEffectInfo
{
    [Key(0)]
    public PreparedEffectType EffectType;

    [Key(1)]
    public string Param;
}

[LiveData(125)]
public enum PreparedEffectType
{
    Transition = 0,
    Comic = 1,
}

/// <summary>A reward of a game.</summary>
[LiveData(609)]
public class RewardItemInfo
{
    [Key(100)]
    public int ItemType;

    [Key(101)]
    public int ItemID;

    [Key(102)]
    public int ItemAmount;
}
