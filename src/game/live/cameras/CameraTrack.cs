/*
 * Names the cut event on which LiveCameraManager may return to the show's camera.
 */
namespace Brevant.Live;

public class CameraTrack
{
    public enum Event
    {
        ChangeCut = 0,
    }
}
