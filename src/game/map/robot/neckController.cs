/// <summary>Takes the turn out of a neck after each pose, while the head keeps its own.</summary>
public class neckController : Component
{
    public SceneObject headJointSel;

    /// <summary>How much of the neck's turn is taken out, from 0 to 1.</summary>
    public float rate = 1;

    protected override void OnLateFrame()
    {
        var head = headJointSel.Transform;
        var neck = Transform.LocalRotation;
        var left = Quaternion.Lerp(neck, Quaternion.Identity, rate);
        Transform.LocalRotation = left;
        head.LocalRotation = Quaternion.Inverse(left) * neck * head.LocalRotation;
    }
}
