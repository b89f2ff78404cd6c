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
}
