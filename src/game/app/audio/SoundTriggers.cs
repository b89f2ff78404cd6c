using System.Collections;

namespace Brevant;

/// <summary>Plays its sound whenever a motion of its object sends the event "PlaySe". While the game stands still the sound waits.</summary>
public class AnimEventPlaySe : Component, IMotionEventReceiver
{
    SoundId.SE m_PlaySe;

    public SoundId.SE SEID => m_PlaySe;

    public void PlaySe() => Run(PlayWhenTimeRuns());

    void IMotionEventReceiver.OnMotionEvent(in MotionEvent motionEvent)
    {
        if (motionEvent.Name == nameof(PlaySe))
            PlaySe();
    }

    IEnumerator PlayWhenTimeRuns()
    {
        while (Clock.Scale <= 0)
            yield return null;
        if (SoundManager.IsValid())
            SoundManager.I.PlaySe(m_PlaySe);
    }
}
