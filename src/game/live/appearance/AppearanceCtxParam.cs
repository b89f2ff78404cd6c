namespace Brevant.Share;

/// Describes an object that appears on the stage or disappears.
public class AppearanceCtxParam
{
    public SceneObject? Target;

    /// Without a scale the effect is as wide as the object.
    public Vector3? Scale;
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;

    /// The sender's icon.
    public string ImgUrl = "";

    /// Milliseconds since the object appeared or disappeared.
    public long ElapsedTick;
}
