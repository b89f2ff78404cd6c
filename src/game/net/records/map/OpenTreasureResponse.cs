namespace Brevant.Net;

/// <summary>What lay in a treasure box, and the quests that it cleared.</summary>
[Serializable]
public abstract class OpenTreasureResponse : ResponseBase
{
    public CommonItem[] DropItems;
    public CommonItem[] UnacquiredDropItems;
    public Quest[] ClearedQuests;

    [NonSerialized]
    Quest[]? m_CachedClearedRewardLessQuests;

    [NonSerialized]
    Quest[]? m_CachedClearedRewardQuests;

    /// <summary>The cleared quests with rewards, always the same list; absent without cleared quests.</summary>
    public Quest[]? ClearedRewardQuests() =>
        m_CachedClearedRewardQuests ??= ClearedQuests?.Where(quest => quest.HasReward).ToArray();

    public Quest[]? ClearedRewardLessQuests() =>
        m_CachedClearedRewardLessQuests ??= ClearedQuests?.Where(quest => !quest.HasReward).ToArray();
}
