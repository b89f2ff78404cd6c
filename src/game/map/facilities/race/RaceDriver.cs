/// <summary>Drives the car in the demonstration. It drives well, but crashes in the end.</summary>
public class RaceDriver(RaceCourse course)
{
    /// <summary>The steps in which the light turns green, and after which the driver no longer steers.</summary>
    const int Green = 45,
        Tired = 420;

    /// <summary>How many steps it looks ahead.</summary>
    const float Foresight = 22;
    int m_Steps;

    public void Drive()
    {
        m_Steps++;
        if (m_Steps == Green)
            course.IsWaiting = false;
        if (m_Steps is < Green or > Tired || course.IsShifting)
            return;
        var here = Worth(course.Lane);
        var (side, best) = (0, here);
        foreach (var way in (ReadOnlySpan<int>)[-1, 1])
            if (course.Lane + way is >= 0 and < RaceCourse.Lanes && Worth(course.Lane + way) > best + 5)
                (side, best) = (way, Worth(course.Lane + way));
        if (side != 0)
            course.Shift(side);
    }

    /// <summary>Rates a lane: free road is good, coins are better.</summary>
    float Worth(int lane)
    {
        var sight = course.Speed * Foresight;
        var free = sight;
        var coins = 0;
        foreach (var thing in course.Things)
            if (thing.Lane == lane && thing.Ahead > -10 && thing.Ahead < sight)
                if (thing.IsCoin)
                    coins++;
                else
                    free = MathF.Min(free, thing.Ahead);
        return free < course.Speed * 3 ? -1000 : free + coins * 12;
    }
}
