using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Several pages of a picture and a text. Unless its parameter says otherwise, OK comes with the last page only, so that all are read.</summary>
public class UIScrollDialog : UIDialogBase
{
    public const string AssetPath = "UI/UIScrollDialog";
    public const string TreasureMapAssetPath = "UI/UITreasureMapScrollDialog";

    public class ImageInfo
    {
        public string AssetPath = "";
        public string Message = "";
    }

    /// <summary>The content of a dialog, for screens that prepare it before they open it.</summary>
    public class Param
    {
        public string[] ImagePaths = [];
        public Action? OnOkAction;
    }

    UIScrollImageContainer m_Images;
    Text m_Message;

    /// <summary>Leads to the next page.</summary>
    Button m_ArrowBtn;
    ScrollDialogParam m_ScrollParam;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    /// <summary>The back key turns the pages too, and is OK on the last one.</summary>
    protected override void OnBackKey()
    {
        if (m_Images.IsLastPage)
            OnClickOK();
        else
            m_Images.Turn(1);
    }

    protected override IEnumerator OnOpen(DialogParam? param)
    {
        m_ScrollParam = (ScrollDialogParam)param!;
        m_ArrowBtn.Clicked += () => m_Images.Turn(1);
        ShowButtons(m_ScrollParam);
        m_Images.Setup([.. m_ScrollParam.ImgInfos.Select(info => info.AssetPath)], OnVisible, m_ScrollParam.StartIndex);
        m_Images.Object.Get<UIDragThreshold>()!.Enabled = m_ScrollParam.ImgInfos.Length > 1;
        yield break;
    }

    protected virtual void OnVisible(int index, Image image)
    {
        m_Message.Value = m_ScrollParam.ImgInfos[index].Message;
        m_Message.Object.ActiveSelf = m_Message.Value != "";
        m_ArrowBtn.Object.ActiveSelf = !m_Images.IsLastPage && m_ScrollParam.RequireReadAllPage;
        OKRoot.ActiveSelf = m_Images.IsLastPage || !m_ScrollParam.RequireReadAllPage;
        m_ScrollParam.OnChangePage?.Invoke(index);
    }
}
