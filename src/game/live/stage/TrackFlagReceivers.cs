/// <summary>Receives a number that is the same for all viewers of a live.</summary>
public interface ITrackFlagReceiver
{
    void OnReceive(int flag);
}

/// <summary>The older name of `TrackFlagActive`: templates may use both.</summary>
public class PellomaTrackFlagActive : Brevant.Live.TrackFlagActive;

/// <summary>Shows the number itself, 0 to 99: first the digits alone, then the tens, then the ones.</summary>
public class PellomaTrackFlagNumberActive : Component, ITrackFlagReceiver
{
    const int Tens = 10,
        Ones = 20;

    List<SceneObject> m_FlagSet;

    public void OnReceive(int flag)
    {
        foreach (var digit in m_FlagSet)
            digit.ActiveSelf = false;
        if (flag is < 0 or > 99)
            return;
        if (flag < 10)
            m_FlagSet[flag].ActiveSelf = true;
        else
            m_FlagSet[Tens + flag / 10].ActiveSelf = m_FlagSet[Ones + flag % 10].ActiveSelf = true;
    }
}
