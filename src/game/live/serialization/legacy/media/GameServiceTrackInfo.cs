/*
 * Holds the abstract base of the game service tracks, the effects it lists for preparation, and a
 * reward item record.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(115)]
public abstract class GameServiceTrackInfo : TrackInfo
{
    /// <summary>
    /// Keys 10 to 13 lie between TrackInfo's 0 to 8 and the 1001 and up of the derived service
    /// infos, so the three levels never collide.
    /// </summary>
    [Key(10)]
    public int ServiceID;

    [Key(11)]
    public int LiveGameSettingID;

    [Key(12)]
    public List<PreparedEffectInfo> PreparedEffects;

    [Key(13)]
    public float StartTick;
}

[OldLiveData(126)]
public class PreparedEffectInfo
{
    [Key(0)]
    public PreparedEffectType EffectType;

    [Key(1)]
    public string Param;
}

[OldLiveData(125)]
public enum PreparedEffectType
{
    Transition = 0,
    Comic = 1,
}

[OldLiveData(609)]
public class RewardItemInfo
{
    [Key(100)]
    public int ItemType;

    [Key(101)]
    public int ItemID;

    [Key(102)]
    public int ItemAmount;
}
