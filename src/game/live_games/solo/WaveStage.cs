using System.Collections;

namespace Brevant.Live.Service;

/// <summary>Runs the waves of a game, each faster than the last, until the time is up.</summary>
public sealed class WaveStage(Component owner, Action speedUp)
{
    readonly List<RunningTask> m_Tasks = [];

    /// <param name="Seconds">Until "speed up".</param>
    /// <param name="Pause">From there until the next wave.</param>
    /// <param name="Pops">Each lets objects of one kind come, at their moments.</param>
    public readonly record struct Wave(float Seconds, float Pause, params IEnumerator[] Pops);

    public void Start(IEnumerable<Wave> waves) => m_Tasks.Add(owner.Run(Play([.. waves])));

    public void Stop()
    {
        m_Tasks.ForEach(task => task.Stop());
        m_Tasks.Clear();
    }

    IEnumerator Play(Wave[] waves)
    {
        for (var i = 0; i < waves.Length; i++)
        {
            if (i > 0)
            {
                yield return WaitFor.Seconds(waves[i - 1].Seconds);
                speedUp();
                yield return WaitFor.Seconds(waves[i - 1].Pause);
            }
            foreach (var pops in waves[i].Pops)
                m_Tasks.Add(owner.Run(pops));
        }
    }
}
