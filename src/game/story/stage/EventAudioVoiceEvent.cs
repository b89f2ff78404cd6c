/*
 * Switches an animator's `EyesLight_On` parameter by the loudness of a voice. While a voice is
 * valid, `EventChara` calls `PlayVoiceEvent` each frame, and turns the light off when it ends.
 */
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>Eyes that light up with the voice.</summary>
public class EventAudioVoiceEvent : Component
{
    const float AudibleVolume = 0.02f;
    static readonly NameId EyesLight = "EyesLight_On";

    Animator? m_Animator;

    public static EventAudioVoiceEvent Attach(SceneObject obj, Animator? animator)
    {
        var lights = obj.Add<EventAudioVoiceEvent>();
        lights.Initialize(animator);
        return lights;
    }

    public void Initialize(Animator? animator) => m_Animator = animator;

    public bool IsEyesLightOn => m_Animator?.HasParameter(EyesLight) == true && m_Animator.GetBool(EyesLight);

    public void EnableLightOn(bool isOn)
    {
        // Writes only on a change; a volume of exactly 0.02 still counts as dark.
        if (IsEyesLightOn != isOn)
            m_Animator?.SetBool(EyesLight, isOn);
    }

    public void PlayVoiceEvent(ISoundPlayContext voice) => EnableLightOn(voice.OutPutVol > AudibleVolume);
}
