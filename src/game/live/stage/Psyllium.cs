/// A light stick of the audience.
public class Psyllium : Component
{
    public enum AnimationType
    {
        None,
        Vertical,
        Horizontal,
        VerticalRotate,
    }

    /// Unknown types become `None`.
    public static AnimationType Convert(Brevant.Live.Service.PsylliumAnimationType type) =>
        Enum.IsDefined((AnimationType)type) ? (AnimationType)type : AnimationType.None;
}
