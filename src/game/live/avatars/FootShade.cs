namespace Brevant.Live;

/// <summary>The round shade under a performer who stands in the viewer's room, where no light of ours falls.</summary>
public class FootShade : Component
{
    const string ARPlanePath = "Prefabs/ARPlane";

    Transform? m_Waist;

    /// <summary>Makes the shade below `waist`, on the floor of `stage`.</summary>
    public static FootShade Create(Transform stage, Transform waist)
    {
        var shade = ResourcesUtility.Instantiate(ARPlanePath, stage).Add<FootShade>();
        shade.m_Waist = waist;
        return shade;
    }

    protected override void OnLateFrame()
    {
        if (!m_Waist.Exists())
            return;
        var place = Object.Parent!.Transform.PointToLocal(m_Waist.Position);
        Transform.LocalPosition = place with { Y = 0 };
    }
}
