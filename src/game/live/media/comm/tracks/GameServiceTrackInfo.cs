namespace Quorix.Pelloma.Media;

/// The base of what each game and service that runs inside a live tells of itself.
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

/// An effect that a game plays before it begins.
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

/// A reward of a game.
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
