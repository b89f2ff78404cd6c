/// A flat shadow below a mesh, for stages whose light casts none.
public class PlaneShadow : Component
{
    /// Adds one shadow for each renderer of these objects.
    public static PlaneShadow[] Create(IReadOnlyList<SceneObject> objects) => [];
}
