/*
 * Starts an animator state whenever the name at the timeline's tick changes. Update seeks the
 * receiver, compares the name with the last one played and lets the blink controller choose
 * between a fade and a hard switch. Until Setup supplies an animator, Update does nothing.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Plays a performer's expressions, which are states of her animator.</summary>
public sealed class FacialTrackPlayer : TrackPlayer
{
    TrackDataReceiver<AnimatorMediaData> m_Receiver;
    Animator? m_animator;
    BlinkController? m_blink;
    string m_currentStateName = "";

    public void Setup(Animator animator, BlinkController? blink)
    {
        m_animator = animator;
        m_blink = blink;
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<AnimatorMediaData>();

    public override void Update()
    {
        if (!m_animator.Exists())
            return;
        m_Receiver.Seek(Timeline.Tick);
        if (m_Receiver.Current is not { StateName: { } name } || name == m_currentStateName)
            return;
        // Without this, the state would start anew in each Update.
        m_currentStateName = name;
        // ChangeAnim also starts or stops the blink, so it must run once per change.
        if (m_blink.Exists() && m_blink.ChangeAnim(name))
            m_animator.CrossFade(name, BlinkController.kCrossFadeSec);
        else
            m_animator.Play(name, 0);
    }
}
