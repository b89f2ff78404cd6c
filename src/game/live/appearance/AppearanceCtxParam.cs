namespace Brevant.Share;

/// <summary>Describes an object that appears on the stage or disappears.</summary>
public class AppearanceCtxParam
{
    public SceneObject? Target;

    /// <summary>Without a scale the effect is as wide as the object.</summary>
    public Vector3? Scale;
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;

    /// <summary>The sender's icon.</summary>
    public string ImgUrl = "";

    /// <summary>Milliseconds since the object appeared or disappeared.</summary>
    public long ElapsedTick;
}
