using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>One step of a lesson: a text beside the part of the screen that it explains.</summary>
public class UILiveTutorialContent : AppStackableUI<UILiveTutorialContent.Param>
{
    public class Param : UIStacker.DefaultParam
    {
        public string Title = "";
        public string Description = "";

        /// <summary>Called when the viewer touches the very thing that the step is about.</summary>
        public Action? OkCallback;
    }

    protected Text m_Title;
    protected Text m_Description;
    Button? m_Button;

    /// <summary>The lesson goes on by a tap alone.</summary>
    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Title.Value = param!.Title;
        m_Description.Value = param.Description;
        if (m_Button.Exists())
            m_Button.Clicked += () => param.OkCallback?.Invoke();
        SoundManager.I.PlaySe(SoundId.SE.NoticeAppeared);
        yield break;
    }
}

/// <summary>The step about the gift book's tab: all but the tab is dark, and the words stand on the side of it that has room.</summary>
public class UILiveTutorialContentsSelectYellTab : UILiveTutorialContent
{
    OuterFillImage m_OuterFillImage;

    /// <summary>Their pivots are the place that they point at.</summary>
    Box m_DialogTrans,
        m_RightDialogTrans;
    Text m_RightTitle,
        m_RightDescription;

    /// <summary>The tab on the screen, if there is one.</summary>
    public static UILiveGiftSelectTab? FindTab() =>
        SceneObject.FindAll<UILiveGiftSelectTab>().Find(tab => tab.CategoryType == LiveShopItemCategoryType.Book);

    protected override IEnumerator OnOpen(Param? param)
    {
        var tab = (Box)FindTab()!.Transform;
        var place = tab.PointToWorld(new Vector3(tab.Rect.Center, 0));
        m_OuterFillImage.SetPos(place);
        m_DialogTrans.Position = m_RightDialogTrans.Position = place;
        var screen = ((Box)m_DialogTrans.Object.Parent!.Transform).Rect;
        if (m_DialogTrans.Anchored.X + m_DialogTrans.Rect.Right > screen.Right)
            (m_Title, m_Description) = (m_RightTitle, m_RightDescription);
        m_RightDialogTrans.Object.ActiveSelf = m_Title == m_RightTitle;
        m_DialogTrans.Object.ActiveSelf = m_Title != m_RightTitle;
        return base.OnOpen(param);
    }
}
