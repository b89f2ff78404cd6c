using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The player's place among a performer's fans, when a ranking has ended, and what it brings. She cheers above it.</summary>
public class UILiveRankingRewardList : UIRewardPages<UILiveRankingRewardList.Param>
{
    public const string AssetPath = "UI/UILiveRankingRewardList";

    /// <summary>Her picture, as she cheers.</summary>
    public const string CharaObjectName = "Chara";

    /// <summary>The last rank that gets confetti.</summary>
    const int ShowEffectLimitRank = 100;

    public class Param : UIStacker.DefaultParam
    {
        public PellomaRankingResult RankingResult;

        /// <summary>The highest that this place has won.</summary>
        public UILiveRewardListItemParam? Medal;
        public Action? OnClose;
    }

    UILiveRankingRewardListItem[] m_ListItems = [];
    SceneObject m_MedalCard;
    UILiveRewardListItem m_Medal;
    Box m_CharaRoot;
    SceneObject m_EffectRoot;
    Text m_TitleText;
    Text m_TermText;
    Text m_RankText;

    protected override int RewardCount => m_Param.RankingResult.RewardItems.Length;
    protected override int RowCount => m_ListItems.Length;

    /// <summary>Each performer has a copy in her colour.</summary>
    public static string GetAssetPath(int pellomaId) => $"{AssetPath}_{pellomaId:D3}";

    /// <summary>What cheers on it.</summary>
    public static string GetCharaAssetPath(int pellomaId) => $"Live/Effect/LiveRankingRewardList/Chara_{pellomaId:D3}";

    static string GetTermText(DateTime start, DateTime end) => $"{start:yyyy年M月d日H:mm} ～ {end:yyyy年M月d日H:mm}";

    protected override IEnumerator OnOpen(Param? param)
    {
        var result = m_Param.RankingResult;
        // The player sees his place also when she can't be loaded.
        ResourceManager
            .I.Load<SceneObject>(GetCharaAssetPath(result.PellomaId))
            .AddOwner(this)
            .ManualHandling()
            .ObserveSuccess(template => template.Copy(m_CharaRoot.Object).Name = CharaObjectName);
        m_EffectRoot.ActiveSelf = result.Rank <= ShowEffectLimitRank;
        m_MedalCard.ActiveSelf = m_Param.Medal is not null;
        m_Medal.Setup(m_Param.Medal);
        m_TitleText.Value = result.Title;
        m_TermText.Value = GetTermText(result.StartAt, result.EndAt);
        m_RankText.Value = result.Rank.ToString();
        ShowPage();
        yield break;
    }

    protected override Component ShowRow(int row, int reward)
    {
        m_ListItems[row].Setup(m_Param.RankingResult.RewardItems.ElementAtOrDefault(reward));
        return m_ListItems[row];
    }

    protected override void OnClosed() => m_Param.OnClose?.Invoke();
}
