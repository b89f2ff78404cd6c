using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

/// <summary>Lies over the pages of a topic, names it, and leads back to the others at any time.</summary>
public class UIMapHelpTitle : AppStackableUI<UIMapHelpTitleParam>
{
    public const string AssetPath = "UI/UIMapHelpTitle";

    /// <summary>One for each `HelpType`.</summary>
    SceneObject[] m_TitleList;
    Button m_CloseButton;

    [NonSerialized]
    Action? m_OnClose;

    protected override IEnumerator OnOpen(UIMapHelpTitleParam? param)
    {
        for (var i = 0; i < m_TitleList.Length; i++)
            m_TitleList[i].ActiveSelf = i == (int)param!.Type;
        m_OnClose = param!.OnClose;
        m_CloseButton.Clicked += () => m_OnClose?.Invoke();
        yield break;
    }

    protected override void OnBackKey() => m_OnClose?.Invoke();
}

public class UIMapHelpTitleParam : UIStacker.DefaultParam
{
    public HelpType Type;
    public Action? OnClose;

    public UIMapHelpTitleParam() => canHideAnimation = false;
}
