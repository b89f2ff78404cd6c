/*
 * Plays the trail animation and reports its progress. Play picks the variant by the number of the
 * PointType and starts the animator; the animation's events then reach OnTrigger by name, which
 * calls the stored callbacks.
 */
namespace Brevant.Live;

/// <summary>The trail of won points to their display.</summary>
public class UILivePointUp : Component
{
    public const string AssetPath = "Live/Effect/UILivePtUp_Trail";
    const string CompleteTriggerName = "EffectEnd",
        AddPointTriggerName = "WindowEffectOn";

    static readonly NameId PointTypeParamHash = "Type",
        TriggerParamHash = "Trigger";

    public enum PointType
    {
        None = 0,
        Yell = 1,
        Costume = 2,
        Game = 3,
        Intangible = 4,
    }

    AnimEventReceiver m_receiver;
    Animator? m_animator;
    Action? m_onAddPoint,
        m_onComplete;

    /// <summary>`onAddPoint` comes when the trail arrives, `onComplete` when nothing of it is left.</summary>
    public void Play(PointType type, Action? onAddPoint, Action? onComplete)
    {
        // Looked up at the first play and kept for later ones.
        m_animator ??= m_receiver.Object.Get<Animator>()!;
        SoundManager.I.PlaySe(SoundId.SE.GiftThrowPointAppear);
        m_animator.SetInt(PointTypeParamHash, (int)type);
        m_animator.SetTrigger(TriggerParamHash);
        m_receiver.UpdateTrigger(OnTrigger);
        // A new Play replaces both callbacks, so events still to come from an earlier trail call
        // the new ones.
        m_onAddPoint = onAddPoint;
        m_onComplete = onComplete;
    }

    void OnTrigger(string name)
    {
        // The names must match the events in the animation clip, otherwise the callbacks don't
        // come.
        if (name == CompleteTriggerName)
            m_onComplete?.Invoke();
        if (name != AddPointTriggerName)
            return;
        SoundManager.I.PlaySe(SoundId.SE.GiftThrowPointGet);
        m_onAddPoint?.Invoke();
    }
}
