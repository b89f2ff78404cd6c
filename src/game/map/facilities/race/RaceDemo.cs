/*
 * Replays a recorded race by feeding its commands to the course as their frames come up, one call
 * of `Drive` per frame.
 */
using static MapMiniGameRaceDemoData;

/// <summary>Drives a recorded run.</summary>
public class RaceDemo(RaceCourse course, RaceDemoInfo[] run)
{
    int m_PlayFrame,
        m_DemoIndex;

    public void Drive()
    {
        // The run must be sorted by `Frame`, as the loop stops at the first later entry. Entries
        // sharing a frame all run in the same call.
        for (; m_DemoIndex < run.Length && run[m_DemoIndex].Frame <= m_PlayFrame; m_DemoIndex++)
            Do(run[m_DemoIndex]);
        m_PlayFrame++;
    }

    void Do(RaceDemoInfo step)
    {
        switch (step.CommandType)
        {
            case RaceCommand.GoSign:
                course.IsWaiting = false;
                break;
            case RaceCommand.PlayerLeft:
                course.Shift(-1);
                break;
            case RaceCommand.PlayerRight:
                course.Shift(1);
                break;
            case RaceCommand.EnemyPop:
                // `MoveDis` shortens the distance: 50 places the car at 700 - 50 = 650.
                course.PlaceObstacle(
                    step.LaneIndex,
                    step.EnemyType,
                    step.EnemySpeed,
                    RaceCourse.Horizon - step.MoveDis
                );
                break;
            case RaceCommand.ItemPop:
                course.PlaceCoins(step.LaneIndex, step.ItemCount);
                break;
        }
    }
}
