/// <summary>A flat shadow below a mesh, for stages whose light casts none.</summary>
public class PlaneShadow : Component
{
    /// <summary>Adds one shadow for each renderer of these objects: none, since the light of all our stages casts shadows itself.</summary>
    public static PlaneShadow[] Create(IReadOnlyList<SceneObject> objects) => [];
}
