namespace Brevant.Live;

/// <summary>Shows the objects that are assigned to the number; when it isn't exclusive, it switches them to and fro instead. If an object is listed twice, the later entry counts.</summary>
public class TrackFlagActive : Component, ITrackFlagReceiver
{
    bool m_IsExclusive = true;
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
            if (m_IsExclusive)
                set.Target.ActiveSelf = set.Flag == flag;
            else if (set.Flag == flag)
                set.Target.ActiveSelf = !set.Target.ActiveSelf;
    }
}
