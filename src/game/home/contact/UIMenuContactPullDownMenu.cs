using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIMenuContactPullDownMenuParam : UIStacker.DefaultParam
{
    /// <summary>The list's upper left corner in the world.</summary>
    public required Vector3 DialogPosition;
    public required string[] Texts;
    public required int DefaultId;

    /// <summary>Called only when something was chosen.</summary>
    public required Action<int> OnClose;
}

/// <summary>The list of a pull-down. Touching beside it leaves all as it was.</summary>
public class UIMenuContactPullDownMenu : AppStackableUI<UIMenuContactPullDownMenuParam>
{
    public const string AssetPath = "UI/UIMenuContactPullDownMenu";

    Box m_DialogRoot;
    Transform m_ItemRoot;
    UIMenuContactPullDownMenuItem m_ItemCell;

    protected override IEnumerator OnOpen(UIMenuContactPullDownMenuParam? param)
    {
        for (var id = 0; id < m_Param.Texts.Length; id++)
            m_ItemCell.Copy(m_ItemRoot).Setup(m_Param.Texts[id], id, OnClickItem, isSelected: id == m_Param.DefaultId);
        m_DialogRoot.Position = m_Param.DialogPosition;
        yield break;
    }

    void OnClickItem(int id) => OnEscape(() => m_Param.OnClose(id));

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}
