using System.Collections;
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

    Text m_Title;
    Text m_Description;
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
