using Brevant;
using Brevant.Net;

public class MapDungeonInside
{
    public enum Event
    {
        DisableMove = 0,
        StoryArea = 1,
        QuestArea = 2,
        ExpireTimeLimitedNameArea = 3,
        OnEnterDeliveryArea = 4,
        OnExitDeliveryArea = 5,
        StartAlterDirection = 6,
        FinishAlterDirection = 7,
        OnDeliverComplete = 8,
    }

    /// What the server tells of it.
    public NamedAreaCommon Data { get; }

    /// Where the boss stands, or what the quest asks for.
    public Transform? QuestPoint { get; }
    public string NamedAreaCommonId => Data.NamedAreaCommonId;

    /// Where the story plays in it.
    public Transform? EpisodePoint => null;

    /// What plays in it just now.
    public SoundId.BGM SoundId => global::SoundId.BGM.MapDungeon;

    // Its places by their numbers; none when it has fewer.
    public Vector3? GetItemPosition(int index) => null;

    public Vector3? GetTreasurePosition(int index) => null;

    public Vector3? GetEnemyPosition(int index) => null;
}
