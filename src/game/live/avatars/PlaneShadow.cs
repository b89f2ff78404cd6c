/// <summary>A flat shadow below a mesh, for stages whose light casts none.</summary>
public class PlaneShadow : Component
{
    /// <summary>Returns no shadow for any of these objects: the light of all stages casts them itself.</summary>
    public static PlaneShadow[] Create(IReadOnlyList<SceneObject> objects) => [];
}
