using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What the people of an event say. Camera, mouth, voice and the colour of the words tell who speaks.</summary>
public class UIEventTalk : AppStackableUI<UIEventTalk.Param>
{
    public const string AssetPath = "UI/UIEventTalk";

    public class Param : UIStacker.DefaultParam
    {
        public TalkData? TalkData;

        /// <summary>Returns true when the talk that opened the screen is over.</summary>
        public Func<bool>? CheckFinished;
    }

    Text m_AutoMessage;
    Text m_AutoLargeMessage;
    SceneObject m_MessageRoot;
    Box m_TelopRoot;
    Animator m_Animator;
    SceneObject? m_Telop;
    Func<bool>? m_CheckFinished;
    TalkData? m_TalkData;
    bool m_IsOver,
        m_IsClosing;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_TalkData = param?.TalkData;
        m_CheckFinished = param?.CheckFinished;
        SetTextMessage("", false, "");
        m_MessageRoot.ActiveSelf = false;
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        Run(CloseWhenOver());
        yield break;
    }

    // The talk may have ended before the screen was open.
    IEnumerator CloseWhenOver()
    {
        yield return WaitFor.While(() => Stacker.IsBusy);
        if (m_IsOver || m_CheckFinished?.Invoke() == true)
            Close();
    }

    protected override void OnBackKey() { }

    public void SetTalk(string message, string animation, string chara, bool isLarge)
    {
        if (!this.Exists())
            return;
        SetTextMessage(message, isLarge, chara);
        SetMessageActive(message != "");
        SetAnimation(animation);
    }

    public void SetTextMessage(string message, bool isLarge, string chara)
    {
        if (
            chara != ""
            && GetTextMeshMaterial(chara) is { } name
            && AppTextManager.GetTMPFontMaterial(name) is { } look
        )
            m_AutoMessage.Material = m_AutoLargeMessage.Material = look;
        m_AutoMessage.Value = m_AutoLargeMessage.Value = message;
        m_AutoMessage.Object.ActiveSelf = !isLarge;
        m_AutoLargeMessage.Object.ActiveSelf = isLarge;
    }

    public string? GetTextMeshMaterial(string chara) => m_TalkData?.GetTextMeshMaterial(chara);

    public void SetMessageActive(bool isActive) => m_MessageRoot.ActiveSelf = isActive;

    public void SetAnimation(string name)
    {
        if (!string.IsNullOrEmpty(name))
            m_Animator.Play(name, 0);
    }

    /// <summary>A picture in the place of words.</summary>
    public SceneObject CreatTelop(SceneObject template) => template.Copy(m_TelopRoot.Object);

    public void SetTelop(SceneObject telop, string animation, string userName)
    {
        if (!this.Exists())
            return;
        telop.GetInChildren<UIEventUserName>()?.SetUserName(userName);
        SetMessageActive(false);
        SetAnimation(animation);
        m_Telop = telop;
    }

    /// <summary>Hides the text at once. If another screen lies on top or is opening, this one is removed after that.</summary>
    public void Close()
    {
        if (m_IsClosing)
            return;
        m_IsOver = true;
        m_IsClosing = !Stacker.IsBusy && Stacker.Peek() == (IStackableUI)this;
        if (m_IsClosing)
            Stacker.Pop();
        else
        {
            m_MessageRoot.ActiveSelf = false;
            m_TelopRoot.Object.ActiveSelf = false;
        }
    }
}

/// <summary>The user's name in a picture of words.</summary>
public class UIEventUserName : Component
{
    Text m_Text;

    public void SetUserName(string name) => m_Text.Value = name;
}
