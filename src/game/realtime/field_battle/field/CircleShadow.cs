/*
 * Lays a loaded shadow object on the ground under its owner. `Create` loads the template, copies
 * it below the owner and adds this component, whose `OnFrame` casts a ray down and moves the
 * shadow to the point it meets.
 */
using Quorix.FutureEx;

namespace Brevant.Live.Service.FieldBattle;

/// <summary>A round shadow on the ground below something. What only warns or bumps casts none and takes none.</summary>
public sealed class CircleShadow : Component
{
    const int ObjectId = 3;
    const float Lift = 0.05f,
        Reach = 10000;

    public Transform? TargetTrns;

    public static void Create(Transform owner, float size)
    {
        var name = FieldBattleDefine.ObjectName(ObjectId);
        ResourceManager
            .I.Load<SceneObject>(FieldBattleDefine.EXT_RESOURCE_ROOT + name, name)
            .ManualHandling()
            .ObserveSuccess(template =>
            {
                // Loading ends later, and the owner may be gone by then.
                if (!owner.Exists())
                    return;
                var shadow = template.Copy(owner.Object);
                shadow.Add<CircleShadow>().TargetTrns = owner;
                shadow.Transform.Position = owner.Position;
                shadow.Transform.LocalScale = new Vector3(size);
            });
    }

    protected override void OnFrame()
    {
        // The ray starts slightly above the target, so that ground at the target's own height is
        // still met. If nothing is met, the shadow keeps its last place.
        if (
            !TargetTrns.Exists()
            || !Physics.Ray(
                TargetTrns.Position + Vector3.UnitY * Lift,
                -Vector3.UnitY,
                out var hit,
                Reach,
                triggersToo: false
            )
        )
            return;
        Transform.Position = hit.Point + hit.Normal * Lift;
        // `LookAt` needs an up direction that isn't parallel to the normal. On flat ground the
        // normal is (0, 1, 0), so Z serves; on steeper slopes Y does.
        Transform.LookAt(
            Transform.Position + hit.Normal,
            MathF.Abs(hit.Normal.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY
        );
    }
}
