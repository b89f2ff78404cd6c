/*
 * Lists the fastest players for either the normal or the special boss of an area. `IsSpecial`
 * picks the user list, the icon and the title together, and the scroll view fills its cells from
 * that list through the ranking item. Closing is left to the opener: the button and the back key
 * both just call `OnClose`, which must therefore be set.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The ranking of the players who beat one BOSS fastest.</summary>
public class UIMapMiniMapLimitedNamedAreaRanking : AppStackableUI<UIMapMiniMapLimitedNamedAreaRanking.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapLimitedNamedAreaRanking";
    const int CellBuffer = 12;

    public class Param : UIStacker.DefaultParam
    {
        public bool IsSpecial;
        public TimeLimitedNamedArea Data;
        public string AreaName = "";
        public Action OnClose;
    }

    Text m_Title;
    SceneObject m_NormalIcon;
    SceneObject m_SpecialIcon;
    SceneObject m_EmptyRoot;
    ScrollView m_RankingScrollView;
    UIMapMiniMapLimitedNamedAreaRankingItem m_RankingItemCell;

    protected override IEnumerator OnOpen(Param? param)
    {
        // The list is shown as it comes; the places are read from each user's own rank, not
        // counted here.
        var users = m_Param.IsSpecial
            ? m_Param.Data.RankingUsersForSpecialBoss
            : m_Param.Data.RankingUsersForNormalBoss;
        m_NormalIcon.ActiveSelf = !m_Param.IsSpecial;
        m_SpecialIcon.ActiveSelf = m_Param.IsSpecial;
        m_Title.Value =
            m_Param.AreaName
            + MessageDataManager.I.GetMessage(
                m_Param.IsSpecial
                    ? MessageId.MapData.LimitedNamedAreaBossSpecial
                    : MessageId.MapData.LimitedNamedAreaBossNormal
            );
        // An empty list shows the notice instead of rows; the list itself must not be null.
        m_EmptyRoot.ActiveSelf = users.Length == 0;
        m_RankingScrollView.Build(users, m_RankingItemCell.Object, CellBuffer);
        yield break;
    }

    public void OnClickClose() => m_Param.OnClose();

    protected override void OnBackKey() => OnClickClose();
}
