using System.Collections;

namespace Brevant;

/// <summary>Plays a random one of several sounds now and then.</summary>
class MapEnvironmentRandomSoundController(Component owner)
{
    RunningTask? m_Task;
    SoundId.SE[] m_Ids = [];

    /// <summary>Waits are in seconds. Sounds that play already go on as they are.</summary>
    public void Play(SoundId.SE[] ids, float waitTimeMin, float waitTimeMax)
    {
        if (ids == m_Ids && m_Task is { IsRunning: true })
            return;
        Stop();
        m_Ids = ids;
        if (ids.Length > 0)
            m_Task = owner.Run(PlayAll(ids, waitTimeMin, waitTimeMax));
    }

    public void Stop()
    {
        m_Task?.Stop();
        m_Task = null;
    }

    static IEnumerator PlayAll(SoundId.SE[] ids, float waitTimeMin, float waitTimeMax)
    {
        while (true)
        {
            yield return WaitFor.Seconds(Dice.Range(waitTimeMin, waitTimeMax));
            SoundManager.I.PlaySe(ids[Dice.Range(0, ids.Length)]);
        }
    }
}
