using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// One step of a lesson: some words beside the thing that they are about.
public class UILiveTutorialContent : AppStackableUI<UILiveTutorialContent.Param>
{
    public class Param : UIStacker.DefaultParam
    {
        public string Title = "";
        public string Description = "";
    }

    Text m_Title;
    Text m_Description;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    /// The lesson goes on by a tap alone.
    public override void OnEscape(Action? onComplete) => onComplete?.Invoke();

    protected override IEnumerator OnOpen(Param? param)
    {
        (m_Title.Value, m_Description.Value) = (param!.Title, param.Description);
        SoundManager.I.PlaySe(SoundId.SE.NoticeAppeared);
        yield break;
    }
}
