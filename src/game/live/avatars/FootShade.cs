namespace Brevant.Live;

/// The round shade under a performer who stands in the viewer's room, where no light of ours falls.
public class FootShade : Component
{
    const string ARPlanePath = "Prefabs/ARPlane";

    Transform? m_Waist;

    /// Makes the shade below `waist`, on the floor of `stage`.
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
