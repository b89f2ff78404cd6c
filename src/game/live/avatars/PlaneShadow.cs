/// A flat shadow below a mesh, for stages whose light casts none.
public class PlaneShadow : Component
{
    /// One for each renderer of these things.
    public static PlaneShadow[] Create(IReadOnlyList<SceneObject> objects) => [];
}
