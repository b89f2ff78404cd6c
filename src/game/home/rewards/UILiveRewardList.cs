/*
 * Shows the rewards of a live page by page. UIRewardPages does the paging, the buttons and the
 * closing; this class gives it the counts, fills single rows and passes the end on to OnClose.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What lives have brought the player.</summary>
public class UILiveRewardList : UIRewardPages<UILiveRewardList.Param>
{
    public const string AssetPath = "UI/UILiveRewardList";

    public class Param : UIStacker.DefaultParam
    {
        public UILiveRewardListItemParam[] ListItemParams = [];
        public Action? OnClose;
    }

    UILiveRewardListItem[] m_ListItems = [];

    protected override int RewardCount => m_Param.ListItemParams.Length;
    protected override int RowCount => m_ListItems.Length;

    protected override IEnumerator OnOpen(Param? param)
    {
        ShowPage();
        yield break;
    }

    protected override Component ShowRow(int row, int reward)
    {
        // With 7 rewards and 3 rows the third page asks for rewards 6, 7 and 8; the last two are
        // null and their rows hide.
        m_ListItems[row].Setup(m_Param.ListItemParams.ElementAtOrDefault(reward));
        return m_ListItems[row];
    }

    protected override void OnClosed() => m_Param.OnClose?.Invoke();
}
