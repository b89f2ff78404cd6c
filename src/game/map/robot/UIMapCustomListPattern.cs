/// <summary>
/// Declares the colour events; the garage answers OnCustomZoomUp by enlarging the robot.
/// </summary>
public class UIMapCustomListPattern
{
    public enum ColorEvent
    {
        SetColor = 0,
        Focus = 1,
        OnCustomZoomUp = 2,
    }
}
