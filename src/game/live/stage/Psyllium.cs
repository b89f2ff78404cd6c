/// <summary>A light stick of the audience.</summary>
public class Psyllium : Component
{
    public enum AnimationType
    {
        None,
        Vertical,
        Horizontal,
        VerticalRotate,
    }

    /// <summary>Unknown types become `None`.</summary>
    public static AnimationType Convert(Brevant.Live.Service.PsylliumAnimationType type) =>
        Enum.IsDefined((AnimationType)type) ? (AnimationType)type : AnimationType.None;
}
