/*
 * Fills name, description and picture once on opening, then rewrites the remaining time in each
 * frame. The close button and the back key both end in the caller's OnClose, which may be null.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

/// <summary>What an item does that works just now, and for how long yet.</summary>
public class UIUsedItemDetail : AppStackableUI<UIUsedItemDetail.Param>
{
    public const string AssetPath = "UI/UIUsedItemDetail";

    public class Param : UIStacker.DefaultParam
    {
        public IRoboUsedItem UsedItem;
        public Action? OnClose;
    }

    Text m_ItemName;
    Text m_DescText;
    Text m_TimerText;
    ImageBundleHelper m_DetailHelper;
    Button m_CloseBtn;

    protected override IEnumerator OnOpen(Param? param)
    {
        var item = m_Param.UsedItem;
        m_ItemName.Value = item.GetName();
        m_DescText.Value = item.GetDescription();
        var (path, name) = item.GetDetailImgAssetPath();
        m_DetailHelper.Load(path, name);
        m_CloseBtn.Clicked += OnClickClose;
        yield break;
    }

    /// <summary>
    /// A frame without a parameter gives an empty text instead of failing. Ninety seconds left read
    /// 01:30.
    /// </summary>
    protected override void OnFrame() =>
        m_TimerText.Value = m_Param?.UsedItem.GetRemain().ToString(UIUsedItem.TimeFormat) ?? "";

    void OnClickClose() => m_Param?.OnClose?.Invoke();

    protected override void OnBackKey() => OnClickClose();
}
