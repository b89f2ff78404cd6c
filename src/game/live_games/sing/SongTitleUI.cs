namespace Brevant.Live.Service;

/// <summary>The picture of a song's title. It goes when its motion tells "end".</summary>
public class SongTitleUI : Component
{
    static readonly NameId OutAnimationName = "UI_sing_out";

    Image m_TitleImage;
    Animator m_Animator;
    AnimEventReceiver m_Receiver;

    public void PlayIn(Sprite title)
    {
        Object.ActiveSelf = true;
        m_TitleImage.Sprite = title;
    }

    public void PlayOut() => m_Animator.Play(OutAnimationName);

    protected override void OnCreated() =>
        m_Receiver.SetTrigger(name =>
        {
            if (name == "end")
                Object.ActiveSelf = false;
        });
}
