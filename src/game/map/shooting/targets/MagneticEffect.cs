using System.Collections;

/// <summary>Lightning between two things, one bolt after another.</summary>
public class MagneticEffect : Component
{
    const float Interval = 0.1f;

    LightningBolt[] m_LightningBolt = [];

    /// <summary>`offset` is where the bolts begin and end, as each of the two sees it.</summary>
    public void Initialize(SceneObject owner, SceneObject target, Vector3 offset)
    {
        foreach (var bolt in m_LightningBolt)
        {
            bolt.StartObject = owner;
            bolt.StartPosition = offset;
            bolt.EndObject = target;
            bolt.EndPosition = offset;
            bolt.Object.ActiveSelf = false;
        }
        Run(Strike());
    }

    IEnumerator Strike()
    {
        foreach (var bolt in m_LightningBolt)
        {
            bolt.Object.ActiveSelf = true;
            yield return WaitFor.Seconds(Interval);
        }
    }
}
