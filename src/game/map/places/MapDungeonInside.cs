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

    public string NamedAreaCommonId => "";

    /// Where the story plays in it.
    public Transform? EpisodePoint => null;

    /// What plays in it just now.
    public SoundId.BGM SoundId => global::SoundId.BGM.MapDungeon;
}
