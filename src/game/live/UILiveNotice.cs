using Brevant.Live;
using Brevant.Net;

namespace Brevant;

/// <summary>One line for everybody who watches a live or plays in it. It stays until somebody takes it away.</summary>
public class UILiveNotice : Component
{
    static readonly NameId InState = "In",
        OutParameter = "Out";

    SceneObject m_root;
    Text m_text;
    Animator m_animator;
    AnimEventReceiver m_receiver;

    /// <summary>The id of the notice that shows; empty once it is to go.</summary>
    string m_currentId = Guid.NewGuid().ToString();
    bool m_isShow;

    protected override void OnCreated()
    {
        m_receiver.SetTrigger(name =>
        {
            if (name == "end" && m_currentId == "")
                Show(false);
        });
        Show(false);
    }

    public void RequestShow(string message) =>
        RequestShow(new GeneralNotification { GeneralNotificationId = $"{message.GetHashCode()}", Message = message });

    /// <summary>The same notice again changes nothing.</summary>
    public void RequestShow(GeneralNotification notification)
    {
        if (notification.GeneralNotificationId == m_currentId)
            return;
        m_currentId = notification.GeneralNotificationId;
        m_text.Value = notification.Message;
        Show(true);
        // The notice slides in anew, also when the last one is on its way out.
        m_animator.Play(InState);
        SoundManager.I.PlaySe(SoundId.SE.NoticeAppeared);
    }

    public void RequestHide()
    {
        if (!m_isShow)
            return;
        m_currentId = "";
        m_animator.SetTrigger(OutParameter);
    }

    void Show(bool isShow) => m_root.ActiveSelf = m_isShow = isShow;
}
