public class MapCustomZoomUpCameraController
{
    public enum Event
    {
        StartZoom = 0,
        CustomPinch = 1,
    }
}
