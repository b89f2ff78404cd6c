/*
 * Prepares the rows of one tab, either comment levels or rewards, depending on whether Setup or
 * SetupReward was called. Both go through Fill, which only stores the data; Open then builds the
 * scroll view from it, so a set-up has to come before Open. AddPoint events keep the current
 * total, but rows that are already made keep the total they were made with until the next
 * SetupReward.
 */
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>What points bring: comment levels in one tab, the rewards of this live in the other.</summary>
public class UILivePointAchievement : Component, IUILivePointTab
{
    ScrollView m_ScrollView;
    UILivePointAchievementItem m_ItemPrefab;
    SceneObject m_EmptyRoot;

    [NonSerialized]
    List<UILivePointAchievementItem.Param> m_ItemList = [];

    [NonSerialized]
    LiveDataSet m_LiveDataSet;
    int m_CurrentLivePoint,
        m_PellomaId;

    public void Initialize(IDispatcher dispatcher, LiveDataSet dataSet, int pellomaId)
    {
        m_LiveDataSet = dataSet;
        m_PellomaId = pellomaId;
        m_CurrentLivePoint = dataSet.LivePoint;
        dispatcher.Bind(this);
    }

    /// <summary>The comment levels.</summary>
    public void Setup()
    {
        var setting = m_LiveDataSet.LivePointSetting;
        Fill(
            (setting?.CommentLevelSettings ?? []).Select(
                (_, i) =>
                    new UILivePointAchievementItem.Param
                    {
                        AchivementItemType = UILivePointAchievementItem.Param.ItemType.CommentLevel,
                        PointSetting = setting,
                        PellomaId = m_PellomaId,
                        ItemIndex = i,
                    }
            ),
            UILivePointAchievementItem.Param.ItemType.CommentTitle
        );
    }

    /// <summary>
    /// The array must not be null; UILivePointInfo passes an empty one when the server sends no
    /// rewards.
    /// </summary>
    public void SetupReward(LiveGaugeReward[] rewards)
    {
        // Found once for all rows. It is -1 when no card has been reached, which matches no row,
        // so no bingo card can then be marked as gained. Rewards of other kinds aren't held back
        // by it.
        var bingo = GetMyBingoCardIndex(rewards);
        Fill(
            rewards.Select(
                (reward, i) =>
                    new UILivePointAchievementItem.Param
                    {
                        AchivementItemType = UILivePointAchievementItem.Param.ItemType.RewardItem,
                        Reward = reward,
                        CurrentLivePoint = m_CurrentLivePoint,
                        PellomaId = m_PellomaId,
                        ItemIndex = i,
                        CanShowGetIcon = reward.Type != LiveGaugeRewardType.BingoCardFinalized || i == bingo,
                    }
            ),
            UILivePointAchievementItem.Param.ItemType.RewardTitle
        );
    }

    void Fill(IEnumerable<UILivePointAchievementItem.Param> rows, UILivePointAchievementItem.Param.ItemType title)
    {
        m_ItemList = [.. rows];
        // Judged before the heading is added, which would otherwise make an empty list look
        // filled.
        m_EmptyRoot.ActiveSelf = m_ItemList.Count == 0;
        // The heading shifts the rows by one in the list, but their ItemIndex still counts from 0
        // without it; the comment levels are looked up by that index.
        if (m_ItemList.Count > 0)
            m_ItemList.Insert(0, new UILivePointAchievementItem.Param { AchivementItemType = title });
    }

    /// <summary>The player holds one card: the best that his points have reached.</summary>
    public int GetMyBingoCardIndex(LiveGaugeReward[] rewards)
    {
        // With enabled cards at 100, 300 and 500 points and a total of 350, the card at 300 wins.
        // Disabled cards don't count, however few points they need.
        var mine = rewards
            .Where(reward =>
                reward is { Type: LiveGaugeRewardType.BingoCardFinalized, Enable: true }
                && reward.Point <= m_CurrentLivePoint
            )
            .MaxBy(reward => reward.Point);
        // With no match MaxBy gives null, which isn't found among the rewards, so the result is
        // -1.
        return Array.IndexOf(rewards, mine);
    }

    public void Open()
    {
        Object.ActiveSelf = true;
        m_ScrollView.Build(m_ItemList, m_ItemPrefab.Object, initialPosition: Vector2.UnitY);
    }

    public void Close() => Object.ActiveSelf = false;

    [EventHandler(LivePointEffectController.Event.AddPoint)]
    void OnAddLivePoint(int total) => m_CurrentLivePoint = total;
}
