/*
 * Plays the gate's sounds when its animation raises named events, which reach `OnEvent` through a
 * receiver found among the children or added here. Names without a case are ignored.
 */
using Brevant;
using Quorix.Pelloma.Media;

/// <summary>The sounds of the gate, as its motion tells.</summary>
public class SoundPellGate : Component
{
    ISoundPlayContext? m_LoopSe;

    protected override void OnCreated() =>
        (Object.GetInChildren<AnimEventReceiver>() ?? Object.Add<AnimEventReceiver>()).SetTrigger(OnEvent);

    protected override void OnDestroyed() => StopLoopSE();

    void OnEvent(string name)
    {
        switch (name)
        {
            case "preOpen":
                SoundManager.I.PlaySe(SoundId.SE.PrePellGateOpen);
                break;
            case "openToLoop":
                SoundManager.I.PlaySe(SoundId.SE.PellGateOpen);
                break;
            case "close":
                SoundManager.I.PlaySe(SoundId.SE.PellGateClose);
                break;
            case "loop":
                // `m_LoopSe` holds one context, so a loop that still plays must stop before its
                // handle is overwritten; otherwise nothing here could stop it.
                StopLoopSE();
                m_LoopSe = SoundManager.I.PlaySe(SoundId.SE.PellGateLoop, loop: true);
                break;
            case "stopLoop":
                StopLoopSE();
                break;
        }
    }

    public void StopLoopSE()
    {
        m_LoopSe?.Stop();
        m_LoopSe = null;
    }
}
