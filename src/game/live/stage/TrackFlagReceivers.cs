/// <summary>Receives a number that is the same for all viewers of a live.</summary>
public interface ITrackFlagReceiver
{
    void OnReceive(int flag);
}

/// <summary>Shows the objects that are assigned to the number. If an object is listed twice, the later entry counts.</summary>
public class PellomaTrackFlagActive : Component, ITrackFlagReceiver
{
    List<FlagSet> m_FlagSet = [];

    [Serializable]
    public class FlagSet
    {
        public int Flag;
        public SceneObject Target;
    }

    public void SetFlag(int flag, SceneObject target) => m_FlagSet.Add(new FlagSet { Flag = flag, Target = target });

    public void OnReceive(int flag)
    {
        foreach (var set in m_FlagSet)
            set.Target.ActiveSelf = set.Flag == flag;
    }
}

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
